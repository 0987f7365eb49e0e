/*
 * Runs bargains for courses and for member cards, and shows buying groups. Both kinds of bargain
 * share `begin` and `cut` and differ in the list of `world` that holds them. An owner begins one,
 * friends cut it, and the cut that completes it grants the course or the card at once. For a
 * course the owner may then file one claim for the reward, which goes on in `cashBack.ts`.
 */
import type { generalApi } from '@/common/api/general'
import type { Bargain, Participant } from '@/common/api/promotion'
import type { userApi } from '@/common/api/user'
import { grantCourse } from '../course/access'
import { courseById, teacherNameOf } from '../course/catalogue'
import type { Handlers } from '../handlers'
import { grantMemberCard } from '../membership/membership'
import { yuan } from '../money'
import { userOf } from '../people/people'
import { cover } from '../pictures/addresses'
import { decline, flag, refuse } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'
import { bargainOf, cutsNeeded, isBargainedFor, isCompleted, isRunning } from './offers'
import { endOfPromotion, type KeptBargain } from './seeds'

/** In yuan: friends cut the whole price of a course and this much more, which its owner may claim. */
const reward = 12

/** The prizes of the activities on the home tab. */
const cards: Record<string, { memberName: string; tierId: string }> = {
  801: { memberName: '会员月卡', tierId: '2' },
  803: { memberName: '会员年卡', tierId: '3' },
}

/**
 * The id must belong to a known user, as there is nothing to take the fields from otherwise.
 */
function participant(userId: string): Participant {
  const { name, head, isMember } = userOf(userId)!
  return { userId, userName: name, head, isMember }
}

const byId = <Row extends { id: string }>(rows: Row[], id: string) => rows.find((row) => row.id === id)

/**
 * `rand` is the progress in percent: one cut of three gives "33.3".
 */
const recordOf = (bargain: KeptBargain, imgUrl: string): Bargain => ({
  ...participant(bargain.userId),
  imgUrl,
  rand: ((bargain.cuts.length / cutsNeeded) * 100).toFixed(1),
  endTime: bargain.endTime,
  isWithdrawal: flag(isCompleted(bargain)),
})

const cutsOf = ({ cuts }: KeptBargain) => cuts.map(({ userId, createTime }) => ({ ...participant(userId), createTime }))

/** Each friend cuts the same amount. */
const shareOf = ({ offerId }: KeptBargain) => (Number(courseById(offerId)!.money) + reward) / cutsNeeded

/**
 * Asking again while a bargain runs, or after it was completed, gives the id of the same one. One
 * that ran out unfinished isn't found, so a new one joins it in the list. `bargains` must be the
 * list in `world` itself, since the new one is pushed onto it.
 */
function begin(bargains: KeptBargain[], userId: string, offerId: string) {
  const bargain = bargainOf(bargains, userId, offerId) ?? {
    id: newId(),
    userId,
    offerId,
    endTime: endOfPromotion(),
    cuts: [],
  }
  if (!bargains.includes(bargain)) bargains.push(bargain)
  return { obj: bargain.id }
}

/** Gives the refusal, if there is one. The last cut hands the owner what was bargained for. */
function cut(bargain: KeptBargain | undefined, userId: string) {
  // Refusing completed bargains here also ensures that the grant below happens once, on the cut
  // that reaches `cutsNeeded`.
  if (!bargain || !isRunning(bargain) || isCompleted(bargain)) return refuse('砍价已结束~')
  if (bargain.userId === userId) return refuse('不能给自己砍价哦~')
  // A friend has one cut in each bargain.
  if (bargain.cuts.some((one) => one.userId === userId)) return refuse('您已经帮忙砍过了~')
  bargain.cuts.push({ userId, createTime: timeText() })
  if (!isCompleted(bargain)) return
  // The list that holds the very same object tells the kind, so callers must pass the stored
  // bargain. A copy of a course's bargain would be taken for a card's, and its `offerId` has no
  // entry in `cards`.
  if (world.courseBargains.includes(bargain)) grantCourse(bargain.userId, bargain.offerId)
  else grantMemberCard(bargain.userId, 'bargain', cards[bargain.offerId].tierId)
}

export const promotionHandlers = {
  // The id sent here is the course's; the answer carries the id of the bargain.
  addBargainingOrder: ({ bargainingId }, { user }) => {
    const course = courseById(bargainingId)
    return course && isBargainedFor(course) ? begin(world.courseBargains, user.id, course.id) : refuse('活动已结束~')
  },

  getBargainingOrder: ({ id }) => {
    const bargain = byId(world.courseBargains, id)
    if (!bargain) return decline('砍价订单不存在~')
    const { img, title } = courseById(bargain.offerId)!
    // For a course of 48 yuan a share is (48 + 12) / 3 = 20. After two cuts 40 is off and 20 is
    // left; the third takes the price to -12, the end that `bargainingMoneyEnd` announces.
    const share = shareOf(bargain)
    return {
      obj: {
        ...recordOf(bargain, img),
        bargainingName: '砍价 0 元学好课',
        subjectName: title,
        bargainingMoneyEnd: `${-reward}`,
        bargainingMoney: yuan(share * bargain.cuts.length),
        last: yuan(share * (cutsNeeded - bargain.cuts.length)),
      },
      data: cutsOf(bargain).map((one) => ({ ...one, price: yuan(share) })),
    }
  },

  joinBargainingOrder: ({ id }, { user }) => {
    const bargain = byId(world.courseBargains, id)
    // `cut` gives nothing on success, and only then is the share worked out. A missing bargain has
    // been refused by that point, which is why `bargain!` holds.
    return cut(bargain, user.id) ?? { obj: yuan(shareOf(bargain!)) }
  },

  addWithdrawal: ({ id: orderId }, { user }) => {
    const bargain = byId(world.courseBargains, orderId)
    // A missing bargain fails the comparison too, so an unknown id and somebody else's bargain get
    // the same refusal as an unfinished one.
    if (bargain?.userId !== user.id || !isCompleted(bargain)) return refuse('砍价还未完成~')
    // One claim for each bargain, whatever became of it: a rejected claim is sent again through
    // `editWith`, not filed anew.
    if (world.cashBackClaims.some((claim) => claim.orderId === orderId))
      return refuse('已提交过提现申请，请在“我的-提现”中查看~')
    const id = newId()
    world.cashBackClaims.push({
      id,
      userId: user.id,
      orderId,
      money: yuan(reward),
      type: '1',
      relationName: courseById(bargain.offerId)!.title,
      status: '0',
      imgs: [],
      createTime: timeText(),
    })
    return { obj: id }
  },

  // `id` is the activity's, not the bargain's. The status is "0" without a bargain, "1" while it
  // runs and "2" once complete; one that ran out unfinished counts as none.
  checkActive: ({ id }, { user }) => {
    const bargain = bargainOf(world.cardBargains, user.id, id)
    return { obj: { status: !bargain ? '0' : isCompleted(bargain) ? '2' : '1', id: bargain?.id ?? '' } }
  },

  // Only activities listed in `cards` may begin, because the last cut and `getActiveOrder` look
  // the prize up there without a check.
  addActiveOrder: ({ activeId }, { user }) =>
    cards[activeId] ? begin(world.cardBargains, user.id, activeId) : refuse('活动已结束~'),

  getActiveOrder: ({ id }) => {
    const bargain = byId(world.cardBargains, id)
    if (!bargain) return decline('砍价订单不存在~')
    const { memberName } = cards[bargain.offerId]
    return {
      obj: { ...recordOf(bargain, cover('crown-star', 40)), memberName, activeId: bargain.offerId },
      data: cutsOf(bargain),
    }
  },

  joinActiveOrder: ({ id }, { user }) => cut(byId(world.cardBargains, id), user.id),

  getGroupOrder: ({ id }, { user }) => {
    const group = byId(world.buyingGroups, id)
    if (!group) return decline('拼团不存在~')
    const { num, price, endTime, memberIds } = group
    const course = courseById(group.courseId)!
    const { id: classId, title: className, subtitle, img, money } = course
    const isJoin = flag(memberIds.includes(user.id))
    const teacherName = teacherNameOf(course)
    // The fields of the leader, who is the first member, describe the group as a whole, so a group
    // needs at least one member.
    return {
      obj: {
        ...participant(memberIds[0]),
        num,
        price,
        endTime,
        isJoin,
        classId,
        className,
        subtitle,
        img,
        money,
        teacherName,
      },
      data: memberIds.map(participant),
    }
  },
} satisfies Partial<Handlers<typeof generalApi> & Handlers<typeof userApi>>

/**
 * The joined list is new, but the bargains in it are the stored ones, so `cut` still recognises
 * their kind. A course's bargain wins if an id is in both lists. `void` drops a refusal, so a cut
 * that isn't allowed passes silently.
 */
export const promotionControls = {
  /** A friend cuts a bargain of either kind. */
  cut: ({ id, userId }: { id: string; userId: string }) =>
    void cut(byId([...world.courseBargains, ...world.cardBargains], id), userId),
}
