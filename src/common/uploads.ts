import { hideLoading, toast } from '@/framework'
import { quietly, refusalText, type ApiReply, type FileArgument } from './api/call'
import { generalApi } from './api/general'
import { keepLoading, showModal } from './dialogs'
import { isExpiry, isRefusal, type CallFailure } from './request'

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
  const lost = new Set(pictures)
  let reason = ''
  // One after the other: nine photos at once would share a weak line until each runs out of time.
  for (const picture of pictures) {
    const failure = await failureOf(send(picture))
    if (!failure) lost.delete(picture)
    else reason = reasonOf(failure)
    if (isExpiry(failure)) break
  }
  if (reason) toast(reason, { duration: 2000 })
  return [...lost]
}

/** Of a record that was created, or found after its reply was lost. */
export const idOf = ({ obj = '' }: ApiReply<string | { id: string }>): string =>
  typeof obj === 'object' ? obj.id : obj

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
  create: (fields: Fields) => Promise<ApiReply<string | { id: string }>>,
  upload: (id: string, path: string, about: { orderNum: number; fields: Fields }) => Promise<ApiReply>,
  remove?: (id: string) => Promise<unknown>,
) {
  let unfinished: Unfinished | undefined

  function forget(id: string): void {
    if (unfinished?.id === id) unfinished = undefined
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
      // Only a refusal says that it isn't there.
      if (!isRefusal(failure)) sent.set(path, !failure)
      if (!failure) continue
      reason = reasonOf(failure)
      // Over a dead line the others would be as slow, and of several lost ones nobody could tell which has arrived.
      if (!failure.wasAnswered || isExpiry(failure)) break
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
