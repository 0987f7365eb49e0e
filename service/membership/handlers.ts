/*
 * Handles memberships from purchase to gift cards, and registers their sale with the payment side
 * as the module loads. Cards, claims and invitations lie in the world and are picked out by user
 * id, while the membership itself is kept on the user's record. A claim starts in
 * addUserGrabMember and is decided by the memberClaim control; passing it puts a card into the
 * user's reserve, which useMemberCar later spends.
 */
import type { generalApi } from '@/common/api/general'
import { codeImgTypes } from '@/common/api/membership'
import type { userApi } from '@/common/api/user'
import type { Handlers } from '../handlers'
import { sell } from '../payment/sellers'
import { isFollowing, personOf } from '../people/people'
import { cover, poster, qrCode } from '../pictures/addresses'
import { flag, pageOf, refuse } from '../reply'
import { timeText } from '../time'
import { world } from '../world'
import { extendMembership, grantMemberCard, sellMembership } from './membership'
import { tierById, tiers } from './tiers'

const codeImgs = {
  [codeImgTypes.weChatGroup]: qrCode('Zembrit 微信社群'),
  [codeImgTypes.officialAccount]: qrCode('Zembrit 公众号'),
  [codeImgTypes.shortVideos]: qrCode('Zembrit 抖音号'),
  [codeImgTypes.benefits]: poster('crown', 28, '会员专属权益', [
    '会员课程与学习资料不限次',
    '更多组卷导出与 AI 问答次数',
    '动态头像、隐私与隐身设置',
  ]),
  [codeImgTypes.poster]: poster('wrapped-gift', 217, '分享朋友圈 免费领会员', [
    '保存这张海报，发到朋友圈',
    '上传朋友圈截图',
    '审核通过，周卡会员到账',
  ]),
}

const cardsOf = (userId: string) => world.memberCards.filter((card) => card.userId === userId)

const inviteesOf = (id: string) =>
  world.invitations
    .filter(({ inviterId }) => inviterId === id)
    .map(({ userId, createTime }) => ({ ...personOf(userId), createTime, isCollect: flag(isFollowing(id, userId)) }))

// An offer is either the goods with their price or a text that says why there are none. grant
// doesn't check the tier again, so it needs a memberId that offer would accept.
sell('1', {
  offer({ memberId }) {
    const tier = tierById(memberId)
    return tier ? { name: tier.name, money: tier.money, img: cover('crown-star', 28) } : '该会员已下架~'
  },
  grant: ({ memberId }, user) => ({ endTime: sellMembership(user, tierById(memberId)!) }),
})

export const membershipHandlers = {
  getMemberList: () => ({ data: tiers }),

  getCodeImg: ({ type }) => ({ obj: codeImgs[type] ?? '' }),

  getMyMemberCarList: ({ page, limit }, { user }) => {
    // A stored card knows just its tier, and the name, length and kind are looked up here. The
    // card's own `type` tells how it was earned, so the tier's type travels as `memberType`. Each
    // card's tier has to exist, which grantMemberCard checks before it adds one.
    const cards = cardsOf(user.id).map(({ userId, tierId, ...card }) => {
      const { name, month, type } = tierById(tierId)!
      return { ...card, memberName: name, month, memberType: type }
    })
    return pageOf(cards, page, limit)
  },

  useMemberCar: ({ id }, { user }) => {
    const card = cardsOf(user.id).find((one) => one.id === id)
    // A missing card has no status and lands here too, so the text depends on whether one was
    // found. Another user's card counts as missing.
    if (card?.status !== '0') return refuse(card ? '该会员卡已使用~' : '会员卡不存在~')
    Object.assign(card, { status: '1', updateTime: timeText() })
    // A member keeps the tier that was paid for.
    const lengthen = user.isMember === '1' ? extendMembership : sellMembership
    // A member of tier '4' who spends a week's card gets 7 more days and stays in tier '4'.
    // Someone without a membership becomes a holder of the card's own tier.
    lengthen(user, tierById(card.tierId)!)
  },

  getUserGrabMember: (_, { user }) => ({ obj: world.memberClaims.get(user.id) }),

  addUserGrabMember: (_, { user, file }) => {
    // A claim in review ('1') or passed ('2') blocks a new one. After a refusal ('3') the user may
    // try again, and the new claim replaces the old.
    const status = world.memberClaims.get(user.id)?.status
    if (status === '1' || status === '2') return refuse('您已参加过本次活动~')
    world.memberClaims.set(user.id, { status: '1', img: file.url, remark: '截图已收到，将在 1 个工作日内审核' })
  },

  // carCount covers the cards earned by invitations, spent ones included.
  getInviteTotal: (_, { user }) => ({
    obj: {
      inviteSum: inviteesOf(user.id).length,
      carCount: cardsOf(user.id).filter(({ type }) => type === '1').length,
    },
  }),

  getInviteList: ({ page, limit }, { user }) => pageOf(inviteesOf(user.id), page, limit),
} satisfies Partial<Handlers<typeof generalApi> & Handlers<typeof userApi>>

export const membershipControls = {
  /** Decides a claim in review: `status` "2" passes it and grants a card, "3" refuses it. */
  memberClaim({
    userId,
    status,
    remark = '截图中没有看到活动海报',
  }: {
    userId: string
    status: string
    remark?: string
  }) {
    const claim = world.memberClaims.get(userId)
    // Only a claim in review can be decided, so a second call for the same claim grants no second
    // card.
    if (claim?.status !== '1') return
    // Changes the stored claim in place. A passed claim drops its remark, even if one was given.
    Object.assign(claim, { status, remark: status === '2' ? '' : remark })
    if (status === '2') grantMemberCard(userId, 'claim')
  },
}
