import { expect, test } from 'vitest'
import type { QuizItem } from '../words/quiz'
import { outcomeOf, readRun, standingOf } from './rules'

test.each([
  ['no reply', undefined, 0, 0],
  ['no record', { num: '', status: '1' }, 0, 0],
  ['failed at 5', { num: 5, status: '2', maxNum: 5, maxStatus: '2' }, 5, 4],
  ['passed 90, told in texts', { num: '90', status: '1', maxNum: '90', maxStatus: '1' }, 91, 90],
  ['an early level played again', { num: 3, status: '1', maxNum: 12, maxStatus: '2' }, 4, 11],
  ['all passed', { num: 91, status: '1', maxNum: 91, maxStatus: '1' }, 91, 91],
  ['played again after the last level', { num: 7, status: '1', maxNum: 91, maxStatus: '1' }, 7, 91],
])('the standing: %s', (_, progress, currentLevelNum, successLevelNum) => {
  expect(standingOf(progress)).toEqual({ currentLevelNum, successLevelNum })
})

test.each([
  ['2220', 3, '2'],
  ['2200', 3, undefined],
  ['2211', 3, '1'],
  ['2212', 3, '2'],
  ['2000', 1, '2'],
  ['2220', 0, undefined],
  ['2222', 0, '1'],
])('answers %s with the error limit %i end in %s', (answers, limit, outcome) => {
  expect(
    outcomeOf(
      [...answers].map((doingStatus) => ({ doingStatus }) as QuizItem),
      limit,
    ),
  ).toBe(outcome)
})

test.each([
  ['[{"type":"1"},null,{"type":"3"},{"type":"2"}]', 2],
  [[{ type: '2' }], 1],
  ['[{"type":', 0],
  ['{"type":"1"}', 0],
  [undefined, 0],
])('the recorded run %j has %i questions', (answerStatus, length) => {
  expect(readRun(answerStatus)).toHaveLength(length)
})
