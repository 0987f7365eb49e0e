/* Money travels as a text with two decimals. */

export const yuan = (amount: number | string) => Number(amount).toFixed(2)

export const sumOf = (amounts: string[]) => yuan(amounts.reduce((sum, amount) => sum + Number(amount), 0))

export const less = (amount: string, off = '0') => yuan(Number(amount) - Number(off))
