/** A number as if drawn at random, always the same for the same text, so that invented data stays as it is. */
export const numberOf = (text: string) =>
  [...text].reduce((hash, sign) => Math.imul(hash ^ sign.charCodeAt(0), 16777619) >>> 0, 2166136261)
