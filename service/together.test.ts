/*
 * Drives one service through the app's calls and checks that an act in one domain is visible in
 * another. Each test but the last signs in one or more accounts, and signIn ties get, post and buy
 * to the token of that account. Where money or membership is at stake, a test takes a reading,
 * acts and reads again, so it does not depend on the sums that the seeds hold. The last test makes
 * no calls of its own and compares the lists in world directly.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { courseById } from './course/catalogue'
import { startTestClient } from './testClient'
import { dateIn } from './time'
import { world } from './world'

/* What is done in one domain shows in the others, and so does what the seeds say has been done. */

const client = await startTestClient()
afterAll(client.stop)
// The arrow returns the promise, so vitest waits for the reply before it begins a test.
beforeEach(() => client.control('reset'))

/**
 * Calls through get ask for page 1 with up to 50 entries; args are spread last and can override
 * both.
 */
async function signIn(account: string) {
  const token = await client.signIn(account)
  const get = (name: string, args = {}) => client.get(`/home/${name}`, { page: '1', limit: '50', ...args }, token)
  const post = (name: string, args = {}) => client.post(`/home/${name}`, args, token)
  // A purchase takes two calls: the order number that wxPay answers is what wxPayBack needs.
  const buy = async (payType: string, memberId: string, couponId = '') =>
    post('wxPayBack', { orderNo: (await get('wxPay', { payType, memberId, couponId })).obj.orderNo })
  return { get, post, buy }
}

test("a purchase stands in the buyer's courses and orders, and in the institution's books", async () => {
  const [friend, institution] = [await signIn('friend'), await signIn('institution')]
  const today = { id: '701', classId: '', startTime: dateIn(0), endTime: dateIn(0) }
  const takings = async () => Number((await institution.get('getInstitutionTotalByPay', today)).obj.money)
  const before = await takings()
  await friend.buy('2', '600010')
  expect((await friend.get('getMyOpenClass')).data).toMatchObject([{ id: '600010' }])
  expect((await friend.get('getMyOrderList')).data).toMatchObject([
    { shopName: '高等数学 · 极限与连续', price: '99.00' },
  ])
  // Sums with cents are floats, so they are compared to within half a cent rather than exactly.
  expect(await takings()).toBeCloseTo(before + 99)
})

test.each([
  ['student', 2],
  ['', 0],
])('a reward coupon that was shared by "%s" pays the student %d yuan when it is used', async (shareId, reward) => {
  const [student, friend] = [await signIn('student'), await signIn('friend')]
  const paidOut = async () => Number((await student.get('getWithdrawalTotal')).obj.success)
  const before = await paidOut()
  await friend.post('addCouponUser', { couponId: '902', shareId })
  // Claiming the coupon must not pay yet. Only the purchase below may raise the total, by 2 when
  // "student" shared it and by 0 when nobody did.
  expect(await paidOut()).toBe(before)
  expect(await friend.buy('2', '600010', '902')).toMatchObject({ success: 1 })
  expect(await paidOut()).toBe(before + reward)
})

test("a battle's wrong answer stands in the wrong-question book", async () => {
  const friend = await signIn('friend')
  const [{ id }] = (await friend.get('getQuestList', { pointId: '1001' })).data!
  await friend.post('addErrorQuest', { questId: id, type: '1' })
  expect((await friend.get('getErrorQuestList', { id: '1' })).data).toContainEqual(expect.objectContaining({ id }))
})

test("a question reaches the teacher's list, and its answer the student's notices", async () => {
  const [friend, teacher] = [await signIn('friend'), await signIn('teacher')]
  const { obj } = await friend.post('addAnswer', { typeId: '101', subjectId: '1', content: '什么是夹逼准则？' })
  const id = String(obj)
  expect((await teacher.get('getTeacherAnswerList', { isAnswer: '2' })).data![0].id).toBe(id)
  await teacher.post('answerAnswer', { id, apply: '两边夹住，中间也跑不掉。' })
  const [notice] = (await friend.get('noticeList')).data!
  expect(notice).toMatchObject({ relationId: id, content: expect.stringContaining('夹逼准则') })
})

test('a follow and its end show in chat, community and invitations', async () => {
  const student = await signIn('student')
  const isIt = ({ id }: { id: string }) => id === 'newcomer'
  // Five views of the same fact: three flags and two lists. The invitations must name the newcomer
  // in both states, because reading isCollect of a missing entry would throw.
  const everywhere = async () => [
    (await student.get('getOtherMsg', { otherId: 'newcomer' })).obj.isCollect === '1',
    (await student.get('getUserHomeById', { id: 'newcomer' })).obj.isCollect === '1',
    (await student.get('getInviteList')).data!.find(isIt).isCollect === '1',
    (await student.get('getMyCollectUserList', { id: 'student' })).data!.some(isIt),
    (await student.get('getPostUserList')).data!.some(isIt),
  ]
  // Following comes first, so that there is something to end: "1" expects true five times, "0"
  // false five times.
  for (const type of ['1', '0']) {
    await student.post('userCollect', { authorId: 'newcomer', type })
    expect(await everywhere()).toEqual(Array(5).fill(type === '1'))
  }
})

test('a membership, bought or from a card, opens lessons and documents and shows to others', async () => {
  const teacher = await signIn('teacher')
  const ways = {
    friend: (user: typeof teacher) => user.buy('1', '2'),
    student: (user: typeof teacher) => user.post('useMemberCar', { id: '811' }),
  }
  for (const [account, becomeMember] of Object.entries(ways)) {
    const user = await signIn(account)
    const documents = (await user.get('getInformation', { type: '1', typeId: '101' })).data!
    const { id } = documents.find(({ isCode }) => isCode === '1')
    const unlocked = async () => [
      (await user.get('getUser')).obj.isMember === '1',
      !!(await user.get('getSubsectionById', { id: '700013' })).obj.url,
      (await user.get('getWaterUrl', { id })).code === 0,
      (await teacher.get('getOtherMsg', { otherId: account })).obj.other.isMember === '1',
    ]
    // Without this reading, an account that was a member from the start would pass whatever
    // becomeMember did.
    expect(await unlocked()).toEqual(Array(4).fill(false))
    await becomeMember(user)
    expect(await unlocked()).toEqual(Array(4).fill(true))
  }
})

test('the seeds agree with each other', () => {
  const paid = world.orders.filter(({ paidTime }) => paidTime)
  const hasPaid = (userId: string, id: string) => paid.some((one) => one.userId === userId && one.memberId === id)
  const hasBargained = (userId: string, title: string) =>
    world.cashBackClaims.some((claim) => claim.userId === userId && claim.relationName === title)

  // A free course needs no proof, as its money becomes 0 and ends the condition. A priced one
  // needs a paid order, matched by course id, or a bargain, matched by course title; renaming a
  // course therefore means renaming it in the bargain seeds too.
  const unearned = world.enrolments.filter(({ userId, courseId }) => {
    const { money, title } = courseById(courseId)!
    return Number(money) && !hasPaid(userId, courseId) && !hasBargained(userId, title)
  })
  expect(unearned).toEqual([])
  for (const { courseId, memberIds } of world.buyingGroups)
    expect(memberIds.filter((userId) => !hasPaid(userId, courseId))).toEqual([])

  // User and coupon are joined into one key, and the empty array drops entries without a coupon or
  // a time of use. Both lists are sorted because their order does not matter, but repeats do: a
  // coupon used once must stand on exactly one paid order.
  const used = world.couponClaims.flatMap(({ userId, couponId, usedTime }) => (usedTime ? userId + couponId : []))
  expect(paid.flatMap(({ userId, couponId }) => (couponId ? userId + couponId : [])).sort()).toEqual(used.sort())
  // A set drops repeats, so equal sizes mean that no order number occurs twice.
  expect(new Set(world.orders.map(({ orderNo }) => orderNo)).size).toBe(world.orders.length)
})
