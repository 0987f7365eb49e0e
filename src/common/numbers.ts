/** Money has 2 decimals. */
const rounded = (value: number): number => Number(value.toFixed(2))

export const numberAddition = (one: number | string, other: number | string): number =>
  rounded(parseFloat(String(one)) + parseFloat(String(other)))

export const numberSubtract = (one: number | string, other: number | string): number =>
  rounded(parseFloat(String(one)) - parseFloat(String(other)))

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
