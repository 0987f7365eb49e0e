import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import type { LiveAccess } from '@/common/api/live'
import { entryOf, livePath, type Visit } from './address'

const access = (isMember: string, watchTime: string, isWatch = '0'): LiveAccess => ({
  id: '5',
  isMember,
  watchTime,
  isWatch,
  isCourse: '1',
})

const visit: Visit = {
  channelId: '88',
  userId: '7',
  key: '密钥',
  ts: 1700000000000,
  access: access('1', '0'),
  hasCourses: true,
  navTitle: '高数',
  bars: { CustomBar: 74, StatusBar: 24 },
}

test.each([
  [access('1', '0', '1'), 'full'],
  [access('0', '60'), 'trial'],
  [access('0', '60', '1'), 'none'],
  [access('0', '0'), 'none'],
])('%j gives the entry %s', (record, entry) => expect(entryOf(record)).toBe(entry))

test('the address is signed over UTF-8, and a trial names its time in place of the courseware', () => {
  const sign = createHash('md5').update('密钥7密钥1700000000000').digest('hex')
  const [head, tail] = [
    `/liveStreaming?channelId=88&userid=7&ts=1700000000000&sign=${sign}`,
    'navTitle=高数&custombar=74&statusbar=24',
  ]
  expect(livePath(visit)).toBe(`${head}&showViewCourseBtn=1&isCourse=1&${tail}`)
  expect(livePath({ ...visit, access: access('0', '60'), hasCourses: false })).toBe(
    `${head}&watchTime=60&showViewCourseBtn=0&${tail}`,
  )
})

test.each([
  ['C#入门', 'C%23入门'],
  ['问&答 watchTime=1', '问%26答 watchTime=1'],
  ['C++', 'C%2B%2B'],
  ['100% 过', '100%25 过'],
  ['%E9%AB%98 (上)/下?', '%E9%AB%98 (上)/下?'],
])('the title %s stands in it as %s', (navTitle, written) => {
  expect(livePath({ ...visit, navTitle })).toContain(`&navTitle=${written}&custombar=`)
})
