import { afterAll, expect, test } from 'vitest'
import { startTestClient } from '../testClient'
import { timeText } from '../time'
import { nextRing } from './alarms'

const client = await startTestClient()
afterAll(client.stop)

test.each([
  ['07:01', '0', '2026-03-04 07:01'],
  ['07:00', '0', '2026-03-05 07:00'],
  ['06:00', '3', '2026-03-11 06:00'],
  ['06:00', '1,7', '2026-03-08 06:00'],
])('on a Wednesday at seven, an alarm for %s on the days %s is due at %s', (time, day, due) => {
  expect(timeText(+nextRing({ time, day }, new Date(2026, 2, 4, 7)))).toBe(`${due}:00`)
})

test('a user has one room, and only its leader rules it', async () => {
  const student = await client.signIn('student')
  const outcome = async (call: string, args: Record<string, string>) =>
    (await client.post(`/home/${call}`, args, student)).success
  expect((await client.get('/home/getStudyRoom', { id: '702' }, student)).obj.password).toBe('')
  expect(await outcome('addRoomUser', { roomId: '701', password: '' })).toBe(1)
  expect([
    await outcome('addRoomUser', { roomId: '703', password: '' }),
    await outcome('addStudyRoom', { name: '二', content: '二', isPass: '0', password: '' }),
    await outcome('editStudyRoom', { id: '701', name: '我的' }),
    await outcome('changeUserRoom', { roomId: '701', id: 'student' }),
    await outcome('removeRoom', { roomId: '701', id: 'member' }),
  ]).toEqual([2, 2, 2, 2, 2])
  expect(await outcome('removeRoom', { roomId: '701', id: 'student' })).toBe(1)
})
