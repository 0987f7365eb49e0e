import { toast } from '@/framework'
import { refusalText, type ApiReply, type FileArgument } from './api/call'
import { keepLoading } from './dialogs'
import { CallFailure } from './request'

/** One after the other: nine photos at once would share a weak line until each runs out of time. */
async function sendInTurn<Picture>(pictures: Picture[], send: (picture: Picture) => Promise<unknown>) {
  const lost: Picture[] = []
  let reason = ''
  for (const picture of pictures) {
    try {
      await send(picture)
    } catch (failure) {
      lost.push(picture)
      const refusal = failure instanceof CallFailure && failure.data
      reason = refusal ? refusalText(refusal) : '网络异常，请稍后再试'
      keepLoading()
    }
  }
  return { lost, reason }
}

/**
 * Sends the pictures of a record that exists already, in their order. Gives those that did not get
 * through, so that a second try sends only these; the user is told why.
 */
export async function uploadPictures<Picture extends FileArgument>(
  pictures: Picture[],
  send: (picture: Picture) => Promise<ApiReply>,
): Promise<Picture[]> {
  const { lost, reason } = await sendInTurn(pictures, send)
  if (reason) toast(reason, { duration: 2000 })
  return lost
}

/**
 * The way of a form to the service: its record is created, then its pictures (paths) go to the new id.
 * The function that it gives answers whether all has arrived. If not, the user is told, and while the
 * fields stay the same the next send adds only what is missing to the same record, unless its `forget`
 * has been told that this record was deleted.
 *
 *   const send = sendsWithPictures(userApi.addSuggestion, (id, path) => userApi.addSuggestionImg({ id }, path))
 *   const isWhole = await withLoading(() => send({ content }, paths), '提交中~')
 */
export function sendsWithPictures<Fields>(
  create: (fields: Fields) => Promise<ApiReply<string | number>>,
  upload: (id: string, path: string, about: { orderNum: number; fields: Fields }) => Promise<ApiReply>,
) {
  /** `order` holds every picture that the record was ever given, so that each keeps its first place. */
  let unfinished: { id: string; text: string; order: string[]; arrived: Set<string> } | undefined

  function forget(id: string): void {
    if (unfinished?.id === String(id)) unfinished = undefined
  }

  async function send(fields: Fields, paths: string[]): Promise<boolean> {
    const text = JSON.stringify(fields)
    if (unfinished?.text !== text) {
      const { obj } = await create(fields)
      unfinished = obj ? { id: String(obj), text, order: [], arrived: new Set() } : undefined
    }
    if (!unfinished) return true

    const { id, order, arrived } = unfinished
    order.push(...paths.filter((path) => !order.includes(path)))
    const { reason } = await sendInTurn(
      paths.filter((path) => !arrived.has(path)),
      async (path) => {
        await upload(id, path, { orderNum: order.indexOf(path), fields })
        arrived.add(path)
      },
    )
    if (reason) toast(`上传失败：${reason}`, { duration: 3000 })
    else unfinished = undefined
    return !reason
  }

  return Object.assign(send, { forget })
}
