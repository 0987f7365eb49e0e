import type { UserRecord } from '@/common/api/account'
import type { ApiReply } from '@/common/api/call'
import { answers, streams } from '../answers'
import { refuse, signInFirst } from '../reply'
import { world } from '../world'
import type { ReceivedCall } from './calls'
import { streamOf } from './stream'
import { numbered, toJson, withAddresses } from './wire'

/** Guests may change this much, besides what merely accompanies them. */
const guestCalls = ['/home/postForward']

/** These work without a sign-in, and with one that has ended. */
const signInCalls = ['/home/login', '/home/telReg', '/home/accountLog', '/home/sendCode']

/** A shared link brings guests to these. They are offered the sign-in, as if theirs had ended. */
const invitingCalls = ['/home/addCouponUser']

const expired = { code: 403, success: 0, msg: '登录状态已过期，请重新登录~' }

export async function answerCall(call: ReceivedCall, host: string): Promise<Response> {
  if (streams[call.path]) return answerInPieces(call, host)

  const user = signInCalls.includes(call.path) ? guest() : callerOf(call.headers.authtoken)
  const reply: ApiReply = { code: 0, success: 1, ...(user ? await judge(call, user) : expired) }
  // What was created is told by its bare id.
  if (call.method === 'POST') reply.obj = numbered(reply.obj)
  return new Response(withAddresses(toJson(reply), host), {
    headers: { 'content-type': 'application/json' },
  })
}

/** A stream names its user and carries no token. */
function answerInPieces({ path, args, userId }: ReceivedCall, host: string): Response {
  const user = world.users.find(({ id }) => id === userId) ?? guest()
  const events = streams[path](args, { user })
  return events ? streamOf(events, host) : new Response('Busy', { status: 503 })
}

async function judge({ method, path, args, files }: ReceivedCall, user: UserRecord): Promise<ApiReply | void> {
  const answer = answers.get(`${method} ${path}`)
  if (!answer) return refuse(`服务暂不支持 ${path}`)

  const isForGuests =
    answer.form === 'query' || answer.custom.accompanies || [...guestCalls, ...signInCalls].includes(path)
  if (!user.id && !isForGuests) return { ...signInFirst, ...(invitingCalls.includes(path) && { code: 403 }) }
  if (answer.form === 'upload' && !files.length) return refuse('没有收到文件~')
  return answer.handler(args, { user, file: files[0] })
}

const guest = (): UserRecord => ({ id: '', name: '游客', head: '' })

/** The app sends the token "1" while nobody is signed in. */
function callerOf(token = '1'): UserRecord | undefined {
  if (token === '1') return guest()
  const id = world.signIns.get(token)
  return world.users.find((user) => user.id === id)
}
