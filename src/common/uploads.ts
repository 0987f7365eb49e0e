import { hideLoading, toast } from '@/framework'
import { quietly, refusalText, type ApiReply, type CallOptions, type FileArgument } from './api/call'
import { generalApi } from './api/general'
import { keepLoading, showModal } from './dialogs'
import { isExpiry, isRefusal, tellFailure, type CallFailure } from './request'
import { isViewer, store } from './store'
import { sleep } from './timers'

const lineFault = '网络异常，请稍后再试'

/** Of a picture that did not get through; nothing when it did. */
async function failureOf(sending: Promise<unknown>): Promise<CallFailure | undefined> {
  try {
    await sending
    return undefined
  } catch (failure) {
    keepLoading()
    // An upload never asks the user to sign in again. Any other call does.
    if (isExpiry(failure)) generalApi.getUser({}, quietly).catch(() => {})
    return failure as CallFailure
  }
}

const reasonOf = ({ data }: CallFailure): string => (data ? refusalText(data) : lineFault)

/**
 * Sends the pictures of a record that exists already, in their order. Gives those that did not get
 * through, so that a second try sends only these; the user is told why.
 */
export async function uploadPictures<Picture extends FileArgument>(
  pictures: Picture[],
  send: (picture: Picture) => Promise<ApiReply>,
): Promise<Picture[]> {
  const lost: Picture[] = []
  let reason = ''
  // One after the other: nine photos at once would share a weak line until each runs out of time.
  for (const picture of pictures) {
    const failure = await failureOf(send(picture))
    if (!failure) continue
    lost.push(picture)
    reason = reasonOf(failure)
  }
  if (reason) toast(reason, { duration: 2000 })
  return lost
}

/** How a form finds a record whose reply was lost. */
interface Creation<Fields, Obj, Row extends { id: string }> {
  create(fields: Fields): Promise<ApiReply<Obj>>
  /** Records with the user's newest among them. */
  list(options?: CallOptions): Promise<ApiReply<unknown, Row>>
  /** Whether a record has these words; to be told where others can come at the same time. */
  isOf?(row: Row, fields: Fields): boolean
  /**
   * What becomes of a record that has arrived when the user has changed its fields since. Without a reply it is left
   * alone, and a new one is made.
   */
  change?(row: Row, fields: Fields): Promise<ApiReply<Obj | Row> | void>
}

/** For `isOf`, where others write too: these words are the user's own. */
export const isOwnWriting = <Row extends { id: string; userId: string; content: string }>(
  row: Row,
  { content }: { content: string },
): boolean => isViewer(row.userId) && (row.content ?? '') === content

/** ms; the service may still be at work when the line breaks. */
const workTime = 2000

/**
 * Creates a record once, although the reply may get lost on the way. Such a try counts as lost until its record is found
 * or a later one is accepted: so long each send looks first. Found is only what was not there before the first lost try.
 * `isLost` tells whether one is out.
 */
export function createsOnce<Fields, Obj, Row extends { id: string }>(creation: Creation<Fields, Obj, Row>) {
  const { create, list, isOf = () => true, change } = creation
  let lost: Fields[] = []
  let earlier: Set<string> | undefined

  /**
   * For a guest nothing is found: what the service lists may be of others. Nor is it after an error page in place of the
   * list, which must not keep the user from his record.
   */
  async function readEarlier(): Promise<Set<string> | undefined> {
    if (!store.get('userId')) return undefined
    return list(quietly).then(
      ({ data = [] }) => new Set(data.map(({ id }) => id)),
      (failure) => {
        if (failure.wasAnswered && !isExpiry(failure)) return undefined
        tellFailure(failure)
        throw failure
      },
    )
  }

  async function findLost(fields: Fields): Promise<ApiReply<Obj | Row> | undefined> {
    if (!earlier) return undefined
    const { data = [] } = await list()
    const isSame = (made: Fields) => JSON.stringify(made) === JSON.stringify(fields)
    let missing = lost
    let reply: ApiReply<Obj | Row> | undefined
    for (const row of data) {
      const tries = missing.filter((made) => isOf(row, made))
      if (!tries.length || earlier.has(row.id)) continue
      missing = missing.filter((made) => made !== tries[0])
      // Any of them may have made it.
      const isWanted = !reply && tries.every(isSame)
      const found = isWanted ? { obj: row } : await change?.(row, fields)
      reply = reply ?? found ?? undefined
    }
    // A look-up that has failed half-way begins anew.
    for (const { id } of data) earlier.add(id)
    lost = reply ? [] : missing
    return reply
  }

  async function send(fields: Fields): Promise<ApiReply<Obj | Row>> {
    if (!lost.length) earlier = await readEarlier()
    const found = lost.length ? await findLost(fields) : undefined
    if (found) return found
    try {
      const reply = await create(fields)
      lost = []
      return reply
    } catch (failure) {
      if (isRefusal(failure)) throw failure
      lost.push(fields)
      keepLoading()
      await sleep(workTime)
      const found = await findLost(fields)
      if (found) return found
      toast(lineFault, { duration: 3000 })
      throw failure
    }
  }

  return Object.assign(send, { isLost: () => lost.length > 0 })
}

/** Of a record that was created, or found after its reply was lost. */
export const idOf = ({ obj = '' }: ApiReply<string | number | { id: string }>): string =>
  String(typeof obj === 'object' ? obj.id : obj)

interface Unfinished {
  id: string
  text: string
  /** Every picture that the record was ever given, so that each keeps its first place. */
  order: string[]
  /** Those that may stand there, and whether they surely do. */
  sent: Map<string, boolean>
}

/**
 * The way of a form to the service: its record is created, then its pictures (paths) go to the new id.
 * The function that it gives answers whether all has arrived. If not, the user is told, and while the
 * fields stay the same the next send adds only what is missing to the same record, unless its `forget`
 * has been told that this record was deleted.
 *
 *   const send = sendsWithPictures(userApi.addSuggestion, (id, path) => userApi.addSuggestionImg({ id }, path))
 *   const isWhole = await whileSending(() => send({ content }, paths), '提交中~')
 *
 * With `remove` an unfinished record makes way for a new one when its fields have changed, or when a
 * picture that may have arrived was taken out.
 */
export function sendsWithPictures<Fields>(
  create: (fields: Fields) => Promise<ApiReply<string | number | { id: string }>>,
  upload: (id: string, path: string, about: { orderNum: number; fields: Fields }) => Promise<ApiReply>,
  remove?: (id: string) => Promise<unknown>,
) {
  let unfinished: Unfinished | undefined

  function forget(id: string): void {
    if (unfinished?.id === String(id)) unfinished = undefined
  }

  async function makeWay(text: string, paths: string[]): Promise<void> {
    if (!unfinished || !remove) return
    if (unfinished.text === text && [...unfinished.sent.keys()].every((path) => paths.includes(path))) return
    // It may be gone although no reply comes.
    unfinished.text = ''
    await remove(unfinished.id)
    unfinished = undefined
  }

  async function send(fields: Fields, paths: string[]): Promise<boolean> {
    const text = JSON.stringify(fields)
    await makeWay(text, paths)
    if (unfinished?.text !== text) {
      const id = idOf(await create(fields))
      // A record that exists and was only changed keeps its id, and the pictures that it has.
      const { order, sent } = unfinished?.id === id ? unfinished : { order: [], sent: new Map<string, boolean>() }
      unfinished = id ? { id, text, order, sent } : undefined
    }
    if (!unfinished) {
      if (paths.length) await tellWithoutPictures()
      return true
    }

    const { id, order, sent } = unfinished
    order.push(...paths.filter((path) => !order.includes(path)))
    let reason = ''
    for (const path of paths.filter((path) => !sent.get(path))) {
      const failure = await failureOf(upload(id, path, { orderNum: order.indexOf(path), fields }))
      if (failure) reason = reasonOf(failure)
      if (failure?.wasAnswered) continue
      sent.set(path, !failure)
      // The line is dead. The others would be as slow, and of several lost ones nobody could tell which has arrived.
      if (failure) break
    }
    if (reason) toast(`上传失败：${reason}`, { duration: 3000 })
    else unfinished = undefined
    return !reason
  }

  return Object.assign(send, { forget })
}

/** The record can't take its pictures: its id is not known. */
async function tellWithoutPictures(): Promise<void> {
  // The overlay would keep the user from closing the modal.
  hideLoading()
  await showModal('内容已提交，但图片没有上传成功~')
}
