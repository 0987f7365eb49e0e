/*
 * Answers requests about people: their homes, follows, blocks, reports and medals. Follows and
 * blocks are rows that pair two ids, changed through `setRow` and turned into people only when a
 * list is read. Homes and lists are seen through the signed-in user's eyes, so the same person can
 * come back with different flags for different viewers. Medals are computed from the user's id at
 * each request.
 */
import type { communityApi } from '@/common/api/community'
import type { userApi } from '@/common/api/user'
import type { Handler, Handlers } from '../handlers'
import { decline, flag, pageOf, refuse, signInFirst } from '../reply'
import { newId, world } from '../world'
import { litMedalsOf, medalsOf } from './medals'
import { fansOf, followsOf, hasBlocked, isFollowing, personOf, setRow, userOf } from './people'
import { deed } from './seeds'

const noSuchUser = '用户不存在~'

/** A list of people that its owner can keep from others by a switch. */
function listing(
  idsOf: (id: string) => string[],
  isShown: 'isShowCollectUser' | 'isShowFan',
): Handler<typeof userApi.getMyFanList> {
  return ({ id, name = '', page, limit }, { user }) => {
    // Owners see their own list whatever the switch says. Only "0" hides it; a switch that was
    // never set leaves it open.
    const isHidden = id !== user.id && userOf(id)?.[isShown] === '0'
    // `isCollect` tells whether the viewer follows the person, not whether the list's owner does.
    // Names are filtered after the lookup, because the lists hold ids alone, and before paging, so
    // that pages are cut from the matches.
    const rows = (isHidden ? [] : idsOf(id))
      .map((one) => ({ ...personOf(one), isCollect: flag(isFollowing(user.id, one)) }))
      .filter((row) => row.name.includes(name))
    return pageOf(rows, page, limit)
  }
}

export const peopleHandlers = {
  // The switches are passed on as they are and don't affect the counts. Likes of comments are left
  // out of `likeCount`.
  getUserHomeById: ({ id }, { user }) => {
    const owner = userOf(id)
    if (!owner) return decline(noSuchUser)
    const { sex, schoolName, tag, isShowCollect, isShowLike, isShowCollectUser, isShowFan } = owner
    return {
      obj: {
        ...personOf(id),
        ...{ sex, schoolName, tag, isShowCollect, isShowLike, isShowCollectUser, isShowFan },
        backImg: world.homeCovers.get(id) ?? '',
        postCollectCount: followsOf(id).length,
        fansCount: fansOf(id).length,
        likeCount: world.marks.filter(({ toId, kind }) => toId === id && kind !== 'commentLike').length,
        isCollect: flag(isFollowing(user.id, id)),
        isBlack: flag(hasBlocked(user.id, id)),
        institutionType: world.institutions.find(({ userId }) => userId === id)?.type ?? '',
      },
    }
  },

  uploadBack: (_, { user, file }) => void world.homeCovers.set(user.id, file.url),

  // Changes the user's record in place; a request without a tag clears it.
  editTag: ({ tag = '' }, { user }) => void (user.tag = tag),

  getMyCollectUserList: listing(followsOf, 'isShowCollectUser'),
  getMyFanList: listing(fansOf, 'isShowFan'),

  userCollect: ({ authorId, type }, { user }) => {
    if (!user.id) return signInFirst
    if (!userOf(authorId)) return refuse(noSuchUser)
    if (authorId === user.id) return refuse('不能关注自己~')
    // Zero minutes ago, so it starts out unread and is news to the person followed. Appending it
    // keeps `world.follows` oldest first.
    const follow = deed(user.id, authorId, 0)
    // Rows are matched by the pair of ids: following twice keeps the first row with its time, and
    // unfollowing someone who isn't followed does nothing.
    setRow(world.follows, type, ({ userId, toId }) => userId === user.id && toId === authorId, follow)
  },

  blackList: ({ page, limit }, { user }) => {
    const blocked = world.blocks.filter(({ userId }) => userId === user.id)
    return pageOf(blocked.map(({ otherId }) => personOf(otherId)).reverse(), page, limit)
  },

  addBlack: ({ otherId, type }, { user }) => {
    if (!userOf(otherId)) return refuse(noSuchUser)
    const block = { userId: user.id, otherId }
    setRow(world.blocks, type, (one) => one.userId === user.id && one.otherId === otherId, block)
  },

  addSuggestionUser: ({ content, otherId }, { user }) => {
    const id = newId()
    world.userReports.push({ id, userId: user.id, otherId, content, pictures: [] })
    // The id goes back so that pictures can be added to this report afterwards, one per upload.
    return { obj: id }
  },

  addSuggestionUserImg: ({ id }, { user, file }) => {
    // Also matches the user, so only the one who made the report can add pictures to it.
    const report = world.userReports.find((one) => one.id === id && one.userId === user.id)
    if (!report) return refuse('举报不存在~')
    report.pictures.push(file.url)
  },

  getMyMedalList: ({ userId }) => ({ data: litMedalsOf(userId) }),

  getAllMedalList: ({ type, userId }) => {
    // Counts lit medals of all kinds, even when `type` narrows the list below to one.
    const count = litMedalsOf(userId).length
    // Three lit medals give 39. Eight, the most that `medalsOf` lights, would give 104 and are
    // capped at 99.
    return { obj: { count, exceed: Math.min(99, count * 13) }, data: medalsOf(userId, type) }
  },

  getMedalById: ({ id, userId }) => {
    // Searches the medals of all kinds, lit or not, so one that is not yet earned can be opened
    // too.
    const obj = medalsOf(userId).find((medal) => medal.id === id)
    return obj ? { obj } : decline('勋章不存在~')
  },
} satisfies Partial<Handlers<typeof userApi> & Handlers<typeof communityApi>>
