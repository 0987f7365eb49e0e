import { quietly, type ApiReply, type CallOptions } from './api/call'
import { inTime } from './calls'
import { keepLoading } from './dialogs'
import { isExpiry, isRefusal, tellFailure, type CallFailure } from './request'
import { isViewer, store } from './store'
import { sleep } from './timers'

/** Those that may have arrived, and the keys of what was there before the first of them, where those are known. */
export interface Tries<Fields> {
  lost: Fields[]
  earlier?: string[]
}

/** How a form finds a record whose reply was lost. */
interface Creation<Fields, Obj, Row extends { id: string }> {
  create(fields: Fields): Promise<ApiReply<Obj>>
  /** Records with the user's newest among them. */
  list(options?: CallOptions): Promise<ApiReply<unknown, Row>>
  /** What tells a record from all others, where its id alone doesn't. */
  keyOf?(row: Row): string
  /** Whether a record has these words; to be told where others can come at the same time. */
  isOf?(row: Row, fields: Fields): boolean
  /** There can be none before the first try, so that a record is found even if the list couldn't be read then. */
  isOnly?: boolean
  /**
   * What becomes of a record that has arrived when the user has changed its fields since; `lost` are those of the tries
   * that may have made it. Without a reply it is left alone, and a new one is made.
   */
  change?(row: Row, fields: Fields, lost: Fields[]): Promise<ApiReply<Obj | Row> | void>
  /** What `tries` told before the phone ended the app. */
  cutOff?: Tries<Fields>
}

/** For `isOf`, where others write too: these words are the user's own. */
export const isOwnWriting = <Row extends { id: string; userId: string; content: string }>(
  row: Row,
  { content }: { content: string },
): boolean => isViewer(row.userId) && (row.content ?? '') === content

/** ms; the service may still be at work when the line breaks. */
const workTime = 2000
/** ms that a reading may take which the user hasn't asked for. */
const patience = 8000

/**
 * Creates a record once, although the reply may get lost on the way. Such a try counts as lost until its record is found
 * or a later one is accepted; until then each send looks first. What was there before the first lost try isn't found.
 * `isLost` tells whether one is out.
 */
export function createsOnce<Fields, Obj, Row extends { id: string }>(creation: Creation<Fields, Obj, Row>) {
  const { create, list, keyOf = ({ id }) => id, isOf = () => true, isOnly, change, cutOff } = creation
  let lost = cutOff?.lost ?? []
  /** The keys of what was there before the first lost try. Nothing is found without them. */
  let earlier = Promise.resolve(cutOff?.earlier && new Set(cutOff.earlier))

  /**
   * For a guest nothing is found: what the service lists may be of others. A list that can't be read keeps no record
   * back; then nothing is found but what `isOnly`. One that comes late still counts.
   */
  async function readEarlier(): Promise<void> {
    if (!store.get('userId')) return void (earlier = Promise.resolve(undefined))
    const reading = list(quietly).then(({ data = [] }) => new Set(data.map(keyOf)))
    earlier = reading.catch(() => (isOnly ? new Set<string>() : undefined))
    await Promise.race([reading, sleep(patience)]).catch((failure) => {
      if (failure.wasAnswered && !isExpiry(failure)) return
      // The record would go the same way.
      tellFailure(failure)
      throw failure
    })
  }

  async function listNow(options?: CallOptions): Promise<Row[]> {
    return ((await earlier) && (await list(options)).data) ?? []
  }

  async function findLost(fields: Fields, rows: Row[]): Promise<ApiReply<Obj | Row> | undefined> {
    const known = await earlier
    if (!known) return undefined
    const isSame = (made: Fields) => JSON.stringify(made) === JSON.stringify(fields)
    let missing = lost
    let reply: ApiReply<Obj | Row> | undefined
    for (const row of rows) {
      const tries = missing.filter((made) => isOf(row, made))
      if (!tries.length || known.has(keyOf(row))) continue
      missing = missing.filter((made) => made !== tries[0])
      // Any of them may have made it.
      const isWanted = !reply && tries.every(isSame)
      const found = isWanted ? { obj: row } : await change?.(row, fields, tries)
      reply = reply ?? found ?? undefined
    }
    // A look-up that has failed half-way begins anew.
    for (const row of rows) known.add(keyOf(row))
    lost = reply ? [] : missing
    return reply
  }

  async function send(fields: Fields): Promise<ApiReply<Obj | Row>> {
    if (!lost.length) await readEarlier()
    const found = lost.length ? await findLost(fields, await listNow()) : undefined
    if (found) return found
    lost = [...lost, fields]
    try {
      const reply = await create(fields)
      lost = []
      return reply
    } catch (failure) {
      if (isRefusal(failure)) {
        lost = lost.filter((made) => made !== fields)
        throw failure
      }
      keepLoading()
      await sleep(workTime)
      const rows = await inTime(listNow(quietly), patience)
      const found = rows && (await findLost(fields, rows))
      if (found) return found
      tellFailure(failure as CallFailure)
      throw failure
    }
  }

  async function tries(): Promise<Tries<Fields>> {
    const known = await earlier
    return { lost, earlier: known && [...known] }
  }

  return Object.assign(send, { isLost: () => lost.length > 0, tries })
}
