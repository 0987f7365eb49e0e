// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import type { StoredRecord } from '@/common/api/battle'
import type { QuestionRecord } from '@/common/api/question'
import { answered, onlyWrong, readCards, toCard } from './cards'
import { battleClock, dividerOf, formatTime, secondsUntil } from './figures'
import { readMessage } from './messages'
import { bannerOf, rowsOf, scoreOf } from './resultCard'
import { homeFirst, liveStanding, storedStanding } from './standing'

const question = (answer: string, id = '1'): QuestionRecord => ({
  id,
  questType: '2',
  name: '题',
  answer,
  optionA: '甲',
  optionG: '庚',
})

test.each([
  ['AC', 'CA', true],
  ['CA', 'AC', true],
  ['a、c', 'AC', true],
  ['AC', 'ACD', false],
  ['AC', 'A', false],
  ['', '', false],
])('the answer "%s", chosen as "%s": %s', (answer, chosen, correct) => {
  expect(answered(toCard(question(answer)), [...chosen]).correct).toBe(correct)
})

test('a review holds what was answered and what was never reached', () => {
  const given = (id: string, letter: string) => ({
    ...question('A', id),
    ...answered(toCard(question('A', id)), [letter]),
  })
  const answerJson = JSON.stringify([given('1', 'A'), given('2', 'G'), question('A', '3')])
  expect(readCards(onlyWrong(answerJson))).toMatchObject([
    { id: '2', submit: true, selected: ['G'] },
    { id: '3', submit: false, selected: [], exam_option: [{ key: 'A' }, { key: 'G' }] },
  ])
  expect(readCards('null')).toEqual([])
})

test('clocks, times and the divider', () => {
  expect([90, 6000].map(battleClock)).toEqual(['01 : 30', '100 : 00'])
  expect([undefined, '125', 5400].map(formatTime)).toEqual(['0′00', '2′05', '90′00'])
  const now = Date.parse('2026-03-01T23:58:29.400+08:00')
  expect(['2026-03-02 00:00:00', '2026-03-02', '2026-03-01', '', '稍后'].map((end) => secondsUntil(end, now))).toEqual([
    90, 90, 0, 0, 0,
  ])
  expect([dividerOf(0, 0), dividerOf(10, 0), dividerOf(3, 97), dividerOf(10, 30)]).toEqual([50, 85, 15, 25])
})

const record: StoredRecord = {
  id: '9',
  type: '3',
  result: '2',
  team: '2',
  score: 30,
  otherScore: '50.5',
  right: 3,
  otherRight: 5,
  myScore: 20,
}

test.each([
  ['stored', storedStanding(homeFirst(record))],
  ['live', liveStanding({ pkType: '3', myObj: { ...record, myScore: 20 }, otherObj: { score: 50, right: 5 } })],
])('a visitor stands on the right of a %s result', (_, standing) => {
  expect([scoreOf(standing, '1'), scoreOf(standing, '2')]).toEqual([50, 30])
  expect(rowsOf(standing)).toEqual([
    ['答对题数', 5, 3],
    ['我的得分', '', 20],
  ])
  expect(bannerOf(standing)).toMatchObject({ title: '再接再厉', mark: { team: '2' } })
})

test("a teacher's record tells which team has won", () => {
  const standing = storedStanding(homeFirst({ ...record, type: '5' }))
  expect(bannerOf(standing)).toMatchObject({ title: '恭喜客队获得胜利', mark: { team: '2' } })
  expect(rowsOf(standing)).toEqual([['答对题数', 3, 5]])
})

test('an open record of two players shows only the own side', () => {
  const standing = storedStanding({ ...record, type: '2', result: '', time: 61 })
  expect([scoreOf(standing, '1'), scoreOf(standing, '2')]).toEqual([30, undefined])
  expect(rowsOf(standing)).toEqual([
    ['答对题数', 3, '- -'],
    ['答题时间', '1′01', '- -'],
  ])
})

test('a kept match has whole questions only, as one that comes by the socket', () => {
  const kept = JSON.stringify({ messageType: 1, questList: [null, question('A')] })
  expect(readMessage('1', kept)?.questList).toEqual([question('A')])
})
