/** The amount after one more key: a digit or the point. It has two decimals at most. */
export function handleKeyPress(amount: string, key: string): string {
  if (key === '.') return amount.includes('.') ? amount : `${amount || '0'}.`
  return /\.\d\d/.test(amount) ? amount : amount + key
}
