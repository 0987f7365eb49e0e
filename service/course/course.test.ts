/*
 * Runs the course, purchase and lesson requests against a started test service, through the same
 * client the whole time. The tests check that a purchase opens lessons, how group orders fill up,
 * and what happens with missing ids or a wrong signature.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { startTestClient } from '../testClient'

const client = await startTestClient()
// The tests share one service and buy things in it, so each must start from a fresh world.
beforeEach(() => client.control('reset'))
afterAll(() => client.stop())

/** Gives the refusal's words, if there is one. */
async function buy(token: string, order: Record<string, string>): Promise<string | undefined> {
  // Paying takes two requests: the first makes the order, the second reports it as paid. A refused
  // order has no obj, so the second step is skipped.
  const { obj, msg } = await client.get('/home/wxPay', { payType: '2', couponId: '', ...order }, token)
  if (obj) await client.post('/home/wxPayBack', { orderNo: obj.orderNo }, token)
  return msg
}

test('a lesson and its courseware are handed out only after the purchase, which is not made twice', async () => {
  const token = await client.signIn('friend')
  // Lesson 60001003 is the third of course 600010; the first two are free and would prove nothing.
  const places = async () => [
    (await client.get('/home/getSubsectionById', { id: '60001003' }, token)).obj.url,
    (await client.get('/home/getWaterUrl', { id: 'ware-60001003-0' }, token)).obj,
  ]
  expect(await places()).toEqual([undefined, undefined])
  expect(await buy(token, { memberId: '600010' })).toBeUndefined()
  const [video, document] = await places()
  expect(video).toMatch(/\.mp4$/)
  expect(await (await fetch(document)).text()).toMatch(/^%PDF/)
  expect(await buy(token, { memberId: '600010' })).toBe('您已购买该课程~')
})

test('a group takes each member once, and nobody when it is full', async () => {
  const [student, friend, staff] = await Promise.all(['student', 'friend', 'staff'].map((name) => client.signIn(name)))
  const order = { memberId: '600012', groupId: '8301' }
  const isSign = async () => (await client.get('/home/getOpenClassById', { id: '600012' }, student)).obj.isSign
  await buy(student, order)
  // A place in an unfinished group isn't the course yet, so isSign stays '0' until the friend
  // completes it.
  expect([await buy(student, order), await isSign()]).toEqual(['您已参与该课程的拼团~', '0'])
  await buy(friend, order)
  expect([await buy(staff, order), await isSign()]).toEqual(['该团人数已满~', '1'])
})

test.each([
  'getSubsectionById',
  'getSubsectionByShare',
  'getOpenClassBySubId',
  'getCourseWareList',
  'getCourseWareListByChannelId',
  'getOpenClassByChannel',
  'lineWatch',
])('%s answers without arguments as for an unknown lesson', async (name) => {
  // Sends both id and channelId because the requests differ in which one they read.
  const unknown = await client.get(`/home/${name}`, { id: 'none', channelId: 'none' })
  expect(await client.get(`/home/${name}`)).toEqual(unknown)
})

test('the live page shows no lesson under a wrong signature', async () => {
  const page = await fetch(`${client.url}/liveStreaming?channelId=880001&userid=student&ts=1&sign=0`)
  expect(await page.text()).toContain('签名无效')
})
