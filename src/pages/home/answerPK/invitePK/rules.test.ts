import { expect, test } from 'vitest'
import { seatsOf, settingsFault, unlisted } from './rules'

test('a seat shows its first claimant, and nobody sits beyond the last', () => {
  const members = [2, '2', 4].map((orderNum, place) => ({ id: `${place}`, userId: `user${place}`, orderNum }))
  expect(seatsOf('3', members).map((member) => member?.userId)).toEqual([undefined, 'user0', undefined])
  expect(seatsOf(undefined, members)).toEqual([])
})

test.each([
  [{ questionNum: '20', homeTeamName: '🦁'.repeat(10), visitingTeamName: ' ' }, undefined],
  [{ questionNum: '21' }, '题目数量不能超过20'],
  [{ questionNum: '0', homeTeamName: '' }, '题目数量必须大于0'],
  [{ questionNum: '十' }, '题目数量必须大于0'],
  [{ visitingTeamName: '' }, '队伍名称不能为空'],
  [{ homeTeamName: '🦁'.repeat(11) }, '主队名称不能超过10个字符'],
  [{ visitingTeamName: '蓝'.repeat(11) }, '客队名称不能超过10个字符'],
])('the settings %o: %s', (typed, fault) => {
  expect(settingsFault({ questionNum: 10, homeTeamName: '红队', visitingTeamName: '蓝队', ...typed })).toBe(fault)
})

test('an older page brings no line twice, not even one that was sent from here', () => {
  const line = (id: string, userId: string, chatMessage: string) => ({ id, userId, chatMessage, chatType: '1' })
  const listed = [line('2', 'friend', '来了'), { ...line('own', 'student', '开始吧'), isLocal: true }]
  const page = [line('3', 'student', '开始吧'), line('2', 'friend', '来了'), line('1', 'friend', '开始吧')]
  expect(unlisted(page, listed).map(({ id }) => id)).toEqual(['1'])
})
