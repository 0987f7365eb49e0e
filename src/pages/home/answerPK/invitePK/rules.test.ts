import { expect, test } from 'vitest'
import { seatsOf, settingsFault, unlisted, withTold } from './rules'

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

const line = (id: string, userId = 'student', chatMessage = '开始吧') => ({ id, userId, chatMessage, chatType: '1' })
const sent = { ...line('own'), isLocal: true }

test.each([
  ['newer lines', [line('3', 'friend'), sent], [line('3', 'friend'), line('4')], []],
  ['the oldest known line among them', [line('2', 'friend'), sent], [line('1'), line('2', 'friend'), line('3')], ['1']],
  [
    'only older lines, with words that were said again',
    [line('2', 'friend'), sent],
    [line('0'), line('1')],
    ['0', '1'],
  ],
  ['the first page, after a line was sent', [sent], [line('1', 'friend'), line('2')], ['1']],
])('a page of history brings no line twice and misses none: %s', (_, listed, rows, added) => {
  expect(unlisted(rows, listed).map(({ id }) => id)).toEqual(added)
})

test.each([
  ['the first of two equal ones', [sent, { ...sent, id: 'again' }], line('3'), ['3', 'again']],
  ['the second of them', [line('3'), { ...sent, id: 'again' }], line('4'), ['3', '4']],
  ['one that the history has brought', [line('3'), line('4', 'friend')], line('3'), ['3', '4']],
  ["the user's, said on another phone", [line('3'), line('4', 'friend')], line('5'), ['3', '4', '5']],
  ["another's with the same words", [sent], line('3', 'friend'), ['own', '3']],
])('a line that the service tells stands once: %s', (_, listed, told, lines) => {
  expect(withTold(listed, told).map(({ id }) => id)).toEqual(lines)
})
