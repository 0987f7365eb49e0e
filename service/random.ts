import { createHash } from 'node:crypto'

/** A number as if drawn at random, always the same for the same text, so that invented data stays as it is. */
export const numberOf = (text: string) => createHash('md5').update(text).digest().readUInt32BE()
