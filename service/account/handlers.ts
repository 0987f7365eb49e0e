/*
 * Answers the account calls: signing in by WeChat, Apple, password or phone code, editing the
 * profile, and sending in a student proof. Its state lives in the shared `world`, where a sign-in
 * is a random token mapped to a user id, so ending or moving a sign-in is a change to that map.
 * Handlers put their result in `obj` and report a bad request with `refuse` instead of throwing.
 * The controls at the end change the same state directly.
 */
import { randomUUID } from 'node:crypto'
import type { UserRecord } from '@/common/api/account'
import type { generalApi } from '@/common/api/general'
import type { Handlers } from '../handlers'
import { userOf } from '../people/people'
import { refuse } from '../reply'
import { nameChoices } from '../target/target'
import { newId, world } from '../world'
import { makeUser } from './seeds'

const isCodeRight = (code: string | undefined) => code === '12345'
const wrongCode = refuse('验证码错误，请重新输入~')

function signIn({ id, tel = '', examYear = '' }: UserRecord) {
  const token = randomUUID()
  world.signIns.set(token, id)
  const institutionId = world.institutions.find(({ userId }) => userId === id)?.id ?? ''
  return { obj: { token, id, tel, examYear, institutionId } }
}

function register(user: Partial<UserRecord>): UserRecord {
  const record = makeUser({ id: newId(), ...user })
  world.users.push(record)
  return record
}

/** Gives the sign-ins and the WeChat account of a user without a phone to the one who owns the phone. */
function mergeInto(owner: UserRecord, user: UserRecord) {
  // Setting a key that the Map already has neither moves nor repeats it, so the loop ends. The
  // tokens stay valid and speak for the owner from now on.
  for (const [token, id] of world.signIns) if (id === user.id) world.signIns.set(token, owner.id)
  for (const account of world.accounts) if (account.userId === user.id) account.userId = owner.id
  // The next WeChat sign-in looks for `openId` in the user records, so it has to survive the
  // removal below. An owner who has one keeps it.
  owner.openId ||= user.openId
  world.users.splice(world.users.indexOf(user), 1)
  return { obj: owner.id }
}

export const accountHandlers = {
  login: ({ openId, appleId, nickName, avatarUrl }) => {
    if (!openId && !appleId) return refuse('没有收到授权信息，请重试~')
    // Without the `appleId &&`, a call that has none would match the first account that has none,
    // as undefined equals undefined.
    const apple = world.accounts.find((account) => appleId && account.appleId === appleId)
    const known = world.users.find((user) => (openId ? user.openId === openId : user.id === apple?.userId))
    if (known) return signIn(known)

    const user = register({ openId, ...(nickName && { name: nickName }), ...(avatarUrl && { head: avatarUrl }) })
    if (appleId) world.accounts.push({ userId: user.id, appleId })
    return signIn(user)
  },

  accountLog: ({ account, password }) => {
    const found = world.accounts.find((one) => one.name === account && one.password === password)
    // If no account matched, `found?.userId` is undefined and equals no id, so an unknown name and
    // a wrong password end in the same refusal.
    const user = world.users.find(({ id }) => id === found?.userId)
    return user ? signIn(user) : refuse('账号或密码错误~')
  },

  telReg: ({ tel, verifyCode }) => {
    if (!isCodeRight(verifyCode)) return wrongCode
    // A right code from an unknown phone registers it: signing up and signing in are one call.
    return signIn(world.users.find((user) => user.tel === tel) ?? register({ tel }))
  },

  sendCode: ({ tel }) => (/^1\d{10}$/.test(tel) ? {} : refuse('手机号格式不正确~')),

  getUser: (_, { user }) => (user.id ? { obj: user } : {}),

  editUser: ({ id, tel, verifyCode, cids, referralUser, ...changes }, { user }) => {
    if (tel && tel !== user.tel) {
      if (!isCodeRight(verifyCode)) return wrongCode
      const owner = world.users.find((other) => other.tel === tel)
      // Taken if the caller already has a phone, or if both records have a WeChat account, since a
      // record holds just one `openId`. What remains is a caller without a phone, who can be
      // merged into the owner.
      const isTaken = owner && (user.tel || (owner.openId && user.openId))
      if (isTaken) return refuse('该手机号已绑定其他账号~')
      if (owner) return mergeInto(owner, user)
      user.tel = tel
    }
    // The names beside the codes are worked out from the edited record, so the changes go in
    // first.
    nameChoices(Object.assign(user, changes))
    return { obj: user.id }
  },

  addUserAudit: (_, { user }) => {
    const id = newId()
    world.proofs.set(id, user.id)
    Object.assign(user, { isAudit: '1', auditImgList: [] })
    return { obj: id }
  },

  addUserAuditImg: ({ id }, { user, file }) => {
    if (world.proofs.get(id) !== user.id) return refuse('认证申请不存在~')
    user.auditImgList?.push({ id: newId(), img: file.url })
  },
} satisfies Partial<Handlers<typeof generalApi>>

export const accountControls = {
  /** Ends the sign-ins of a user. */
  expire({ userId }: { userId: string }) {
    for (const [token, id] of world.signIns) if (id === userId) world.signIns.delete(token)
  },

  /** Judges a student proof: `isAudit` "2" approves and "3" refuses it. */
  proof({ userId, isAudit }: { userId: string; isAudit: string }) {
    const user = userOf(userId)
    if (user) user.isAudit = isAudit
  },
}
