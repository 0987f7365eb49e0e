import { pageOf } from '../reply'
import { minutesAgo, timeText } from '../time'

/* The conversations with bots: for each user a list of rows, oldest first. */

interface Dated {
  createTime?: string
  /** Minutes since the row before. */
  lastTime?: number | string
}

export function addRow<Row extends Dated>(histories: Map<string, Row[]>, userId: string, row: Row): void {
  const rows = histories.get(userId) ?? []
  const pause = Date.now() - new Date(rows.at(-1)?.createTime ?? 0).getTime()
  histories.set(userId, [...rows, { ...row, createTime: timeText(), lastTime: Math.floor(pause / 60_000) }])
}

export const newestFirst = <Row>(rows: Row[] = [], page: string, limit: string) =>
  pageOf([...rows].reverse(), page, limit)

/** For seeds: dates each exchange an hour before the next. */
export const timeline = <Row>(exchanges: Row[][]): (Row & Dated)[] =>
  exchanges.flatMap((rows, place) =>
    rows.map((row, turn) => ({
      ...row,
      createTime: minutesAgo((exchanges.length - place) * 60 - turn),
      lastTime: turn ? 1 : 59,
    })),
  )
