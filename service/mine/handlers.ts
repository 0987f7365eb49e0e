/*
 * Serves what belongs to one user: profile figures, avatar, password, addresses, prizes,
 * suggestions and downloads. Rows of different users share lists in the world, and ownOf and
 * findOwn narrow them down to the caller. What they find are the stored rows themselves, so an
 * edit by assignment needs no writing back, whereas a removal replaces the whole list with a
 * filtered one.
 */
import { correctionStates, type ShippingAddress } from '@/common/api/mine'
import type { userApi } from '@/common/api/user'
import { postsOf } from '../community/posts'
import type { Handlers } from '../handlers'
import { inquiriesFor } from '../inquiry/teachers'
import { fansOf, followsOf } from '../people/people'
import { livelyAvatar } from '../pictures/addresses'
import { pageOf, refuse } from '../reply'
import { minutesEver } from '../studyRoom/focus'
import { newId, world } from '../world'
import type { Owned } from './seeds'

/**
 * Gives a new array of the same row objects, so a caller may sort it without disturbing the
 * world's list.
 */
const ownOf = <Row>(rows: Owned<Row>[], userId: string) => rows.filter((row) => row.userId === userId)

/**
 * Another user's row gives undefined, just like an id that doesn't exist.
 */
const findOwn = <Row extends { id: string }>(rows: Owned<Row>[], userId: string, id: string) =>
  ownOf(rows, userId).find((row) => row.id === id)

/**
 * Takes the mark from the user's other addresses once this one is the default. Nothing happens
 * otherwise, so a user may also have no default at all.
 */
function keepOneDefault({ id, userId, isDefault }: Owned<ShippingAddress>): void {
  if (isDefault !== '1') return
  for (const other of ownOf(world.shippingAddresses, userId)) if (other.id !== id) other.isDefault = '0'
}

const livelyHeads = 'rabbit fox panda cat koala tiger penguin unicorn'.split(' ').map(livelyAvatar)

export const mineHandlers = {
  // Study time is rounded to a tenth of an hour, and the conversion back to a number drops a
  // trailing zero: 95 minutes become "1.6h", 120 become "2h".
  getUserHome: (_, { user: { id } }) => ({
    obj: {
      postCount: postsOf(id).length,
      postCollectCount: followsOf(id).length,
      fansCount: fansOf(id).length,
      studyTime: `${Number((minutesEver(id) / 60).toFixed(1))}h`,
    },
  }),

  getTeacherTodo: (_, { user }) => {
    if (user.isTeacher !== '1') return {}
    // The waiting corrections are those of the whole world, while the inquiries are the ones meant
    // for this teacher that have no reply yet.
    const waiting = world.corrections.filter(({ status }) => status === correctionStates.waiting)
    const open = inquiriesFor(user).filter(({ apply }) => !apply)
    return { obj: { answerCount: open.length, errorRecoveryCount: waiting.length } }
  },

  getHeadList: () => ({ data: livelyHeads.map((url) => ({ url })) }),

  uploadHead: (_, { user, file }) => void (user.head = file.url),

  editOpenId: ({ openId }, { user }) => {
    // The user's own record is passed over, so binding the same openId again isn't refused.
    if (world.users.some((other) => other !== user && other.openId === openId)) return refuse('该微信已绑定其他账号~')
    user.openId = openId
  },

  // Whoever came by phone or WeChat has no account name, and signs in with the phone number as one.
  editPass: ({ password }, { user }) => {
    // An account without a name is skipped and keeps its password; the new one then goes into an
    // added account.
    const account = world.accounts.find(({ userId, name }) => userId === user.id && name)
    if (account) account.password = password
    else world.accounts.push({ userId: user.id, name: user.tel, password })
  },

  // '1' sorts before '0', which puts the default first. The sort is stable, so the other addresses
  // keep their order.
  getAddressList: (_, { user }) => ({
    data: ownOf(world.shippingAddresses, user.id).sort((one, other) => other.isDefault.localeCompare(one.isDefault)),
  }),

  addAddress: (fields, { user }) => {
    // The id and the owner come after the fields, so they win over anything of that name in the
    // request.
    const address = { ...fields, id: newId(), userId: user.id }
    world.shippingAddresses.unshift(address)
    keepOneDefault(address)
  },

  editAddress: (fields, { user }) => {
    const address = findOwn(world.shippingAddresses, user.id, fields.id)
    if (!address) return refuse('收货地址不存在~')
    // Object.assign returns the stored address with the new fields already in it, so the default
    // is judged by what was just sent.
    keepOneDefault(Object.assign(address, fields))
  },

  deleteAddress: ({ id }, { user }) => {
    // If nothing is found, the filter removes no row and the request still succeeds.
    const address = findOwn(world.shippingAddresses, user.id, id)
    world.shippingAddresses = world.shippingAddresses.filter((other) => other !== address)
  },

  getSubsectionLotteryRecordList: ({ businessId, page, limit }, { user }) => {
    const wins = ownOf(world.lotteryWins, user.id).filter((win) => !businessId || win.businessId === businessId)
    return pageOf(wins, page, limit)
  },

  editSubsectionLotteryRecord: ({ id, ...shipping }, { user }) => {
    const win = findOwn(world.lotteryWins, user.id, id)
    if (!win) return refuse('中奖记录不存在~')
    Object.assign(win, shipping)
  },

  // Sending a suggestion takes two steps: the text comes first, and the id returned here is what
  // addSuggestionImg needs to attach pictures, one per request.
  addSuggestion: ({ content }, { user }) => {
    const id = newId()
    world.suggestions.unshift({ id, userId: user.id, content, imgs: [] })
    return { obj: id }
  },

  addSuggestionImg: ({ id }, { user, file }) => {
    const suggestion = findOwn(world.suggestions, user.id, id)
    if (!suggestion) return refuse('意见不存在~')
    suggestion.imgs.push(file.url)
  },

  getUserDownList: ({ name = '', page, limit }, { user }) => {
    const found = ownOf(world.downloads, user.id).filter((download) => download.name.includes(name))
    return pageOf(found, page, limit)
  },

  deleteUserDownList: ({ id }, { user }) => {
    const download = findOwn(world.downloads, user.id, id)
    world.downloads = world.downloads.filter((other) => other !== download)
  },
} satisfies Partial<Handlers<typeof userApi>>
