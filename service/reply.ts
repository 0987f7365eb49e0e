/** One page of a list, with the list's whole length. Beyond the end the last page comes again. */
export function pageOf<Row>(rows: Row[], page: string, limit: string) {
  const start = (Math.min(Number(page), Math.ceil(rows.length / Number(limit)) || 1) - 1) * Number(limit)
  return { data: rows.slice(start, start + Number(limit)), count: rows.length }
}

/** Refuses a call: the app shows the text as a toast and stays where it is. */
export const refuse = (msg: string) => ({ code: 1, success: 0, msg })

/** Declines what was asked: the app shows the text in a dialog and goes back a page. */
export const decline = (msg: string) => ({ success: 0, msg })

/** Calls that accompany reach their handlers from guests too. */
export const signInFirst = refuse('请先登录~')

/** Yes or no, as the service writes it. */
export const flag = (isSo: unknown) => (isSo ? '1' : '0')
