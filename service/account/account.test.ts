/*
 * Exercises the account calls through a test client: signing in, editing the profile, binding a
 * phone and sending in a student proof. The client is started once and stopped after the last
 * test, while `control('reset')` runs before each test so that they don't lean on one another's
 * changes. Refusals come back as ordinary replies with `code` 1 and an ended sign-in as `code`
 * 403, so the tests compare replies instead of expecting a rejected promise.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { startTestClient } from '../testClient'

const client = await startTestClient()
const { get, post, control } = client
afterAll(client.stop)
beforeEach(() => control('reset'))

const userOf = async (token: string) => (await get('/home/getUser', {}, token)).obj

test('a sign-in lasts until it expires, and guests are never told that theirs has', async () => {
  // Two sign-ins of one user and one of another: expiry must end both of the first and leave the
  // third alone.
  const [token, otherPhone, friend] = [
    await client.signIn('student'),
    await client.signIn('student'),
    await client.signIn('friend'),
  ]
  expect(await userOf(token)).toMatchObject({ id: 'student', areaName: '河南省', typeName: '会计学' })

  await control('expire', { userId: 'student' })
  expect(await get('/home/getUser', {}, token)).toMatchObject({ code: 403 })
  expect(await get('/home/getUser', {}, otherPhone)).toMatchObject({ code: 403 })
  // A token that was never handed out gets the same answer as an expired one.
  expect(await get('/home/getUser', {}, 'made-up')).toMatchObject({ code: 403 })
  expect(await userOf(friend)).toMatchObject({ id: 'friend' })

  // Without a token the caller is a guest: reading succeeds without an `obj`, while editing is
  // refused with a request to sign in.
  expect(await get('/home/getUser')).toEqual({ code: 0, success: 1 })
  expect(await post('/home/editUser', { name: '游客改名' })).toMatchObject({ code: 1, msg: '请先登录~' })
  // The dead token is sent along on purpose. If it blocked this call too, a phone that still holds
  // one could never get a new one.
  expect(await post('/home/accountLog', { account: 'student', password: 'zembrit' }, token)).toMatchObject({
    code: 0,
  })
})

test.each([
  ['/home/accountLog', { account: 'student', password: 'wrong' }],
  ['/home/accountLog', { account: 'nobody', password: 'zembrit' }],
  ['/home/telReg', { tel: '13800000001', verifyCode: '54321' }],
  ['/home/login', {}],
  ['/home/sendCode', { tel: '13800000001' }],
])('%s refuses %o', async (path, args: Record<string, string>) => {
  const reply = await post(path, args)
  expect(reply.code).toBe(1)
  expect(reply.msg).toBeTruthy()
  // Whatever the reason for the refusal, no token may slip out with it.
  expect(reply.obj).toBeUndefined()
})

test('an edit changes the named fields only, and the names beside codes follow', async () => {
  const token = await client.signIn('student')
  const before = await userOf(token)
  await post(
    '/home/editUser',
    {
      id: 'student',
      province: '33',
      business: '4',
      typeId: '407',
      isNight: '1',
      schoolId: '-1',
      schoolName: '育英学堂',
    },
    token,
  )
  // Spreading `before` makes this an exact comparison, so a field that changes without being
  // listed here fails the test. `areaName`, `businessName`, `compulsory` and `typeName` weren't
  // sent; they follow from the codes, as province 33 gives 浙江省.
  expect(await userOf(token)).toEqual({
    ...before,
    province: '33',
    areaName: '浙江省',
    business: '4',
    businessName: '义务教育',
    compulsory: '1',
    typeId: '407',
    typeName: '七年级',
    isNight: '1',
    schoolId: '-1',
    schoolName: '育英学堂',
  })
})

test('a WeChat account without a phone binds one of its own, or becomes the account that owns it', async () => {
  const { obj: fresh } = await post('/home/login', { openId: 'wx-1', nickName: '小鱼' })
  expect(fresh).toMatchObject({ tel: '', examYear: '' })
  expect(await post('/home/editUser', { tel: '13912345678', verifyCode: '1' }, fresh.token)).toMatchObject({
    code: 1,
  })
  await post('/home/editUser', { tel: '13912345678', verifyCode: '12345' }, fresh.token)
  expect(await userOf(fresh.token)).toMatchObject({ id: fresh.id, name: '小鱼', tel: '13912345678' })
  // This account has a phone by now, so it can't merge into the owner of another one.
  expect(await post('/home/editUser', { tel: '13800000001', verifyCode: '12345' }, fresh.token)).toMatchObject({
    code: 1,
  })

  const { obj: second } = await post('/home/login', { openId: 'wx-2' })
  expect(await post('/home/editUser', { tel: '13800000001', verifyCode: '12345' }, second.token)).toMatchObject({
    obj: 'student',
  })
  // The token from before the merge now belongs to the owner, and so does a later sign-in with
  // `wx-2`.
  expect(await userOf(second.token)).toMatchObject({ id: 'student', name: '林小满' })
  expect((await post('/home/login', { openId: 'wx-2' })).obj.id).toBe('student')

  // `student` took over `wx-2` above, so a third WeChat account finds the phone taken.
  const { obj: third } = await post('/home/login', { openId: 'wx-3' })
  expect(await post('/home/editUser', { tel: '13800000001', verifyCode: '12345' }, third.token)).toMatchObject({
    code: 1,
  })
})

test('a student proof is under review with its pictures', async () => {
  const token = await client.signIn('newcomer')
  const { obj: id } = await post('/home/addUserAudit', {}, token)
  const form = new FormData()
  form.set('id', id)
  form.set('file', new File(['picture'], '学生证.png', { type: 'image/png' }))
  await post('/home/addUserAuditImg', form, token)
  const { isAudit, auditImgList } = await userOf(token)
  expect(isAudit).toBe('1')
  expect(await (await fetch(auditImgList[0].img)).text()).toBe('picture')

  const stranger = await client.signIn('student')
  // The same form and proof id, now from a user who didn't open that proof.
  expect(await post('/home/addUserAuditImg', form, stranger)).toMatchObject({ code: 1 })
})
