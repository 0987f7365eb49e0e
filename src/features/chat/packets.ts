/** Who sent a red packet. */
export interface PacketSender {
  head?: string
  userName?: string
}

/** What the page that opens a red packet is told. */
export interface PacketQuery {
  id: string
  money?: string
  /** "1": the user's own packet. */
  isMy: string
  /** "1": there is nothing to open any more. */
  isLive: string
  userObj: PacketSender
}

/** yuan */
const maxAmount = 200

/** An amount while it is typed: a third decimal is cut off, with all behind it. */
export const cutDecimals = (text: string): string => text.replace(/^([^.]*\.[^.]{2})[^.][^]*$/, '$1')

/** The whole cents of the number that a text begins with. */
export const centsOf = (text: string): number => Math.round(Number(/^\s*\d*(\.\d{0,2})?/.exec(text)![0]) * 100) || 0

/** The amount as it travels, where it gives each of the packets a cent and is not too large. */
export function judgeAmount(text: string, count = 1): string | undefined {
  const cents = centsOf(text)
  return count > 0 && cents >= count && cents <= maxAmount * 100 ? String(cents / 100) : undefined
}
