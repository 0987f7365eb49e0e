type Amount = number | string | undefined

/** Nothing counts as 0. */
const amount = (value: Amount): number => parseFloat(String(value)) || 0

/** Money has 2 decimals. */
const rounded = (value: number): number => Number(value.toFixed(2))

export const numberAddition = (one: Amount, other: Amount): number => rounded(amount(one) + amount(other))

export const numberSubtract = (one: Amount, other: Amount): number => rounded(amount(one) - amount(other))

/** A count as the service sends it, as a number or as a text; 0 for what is neither. */
export const whole = (figure: unknown): number => parseInt(String(figure)) || 0

/** A whole number from min to max, both included. */
export function getRandomInt(min: number, max: number): number {
  const lowest = Math.ceil(min)
  return lowest + Math.floor(Math.random() * (Math.floor(max) - lowest + 1))
}

const letters = '0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ'

/** The id of a chat message. */
export const generateUUID16 = (): string =>
  Array.from({ length: 16 }, () => letters[getRandomInt(0, letters.length - 1)]).join('')
