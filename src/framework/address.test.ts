import { beforeAll, expect, test } from 'vitest'
import { decodeParam, encodeParam, readAddress, writeAddress } from './address'
import { page, pages } from './table'

beforeAll(() => {
  pages.table = {
    'pages/chat': page<{ otherId: string; otherName?: string }>(),
    'pages/rank': page<{ detail: object; examType?: string }>({ records: ['detail'] }),
  }
})

test.each([
  ['texts that would end a value', 'pages/chat', { otherId: '7', otherName: '数学&英语 #1 = 100%?' }],
  ['a text that looks like a record', 'pages/chat', { otherId: '7', otherName: '[2025]' }],
  ['a record with percent signs', 'pages/rank', { detail: { name: '提分50%25', list: ['a&b', '"'] }, examType: 'ai' }],
  ['a large record', 'pages/rank', { detail: { text: '题'.repeat(100000) } }],
])('%s arrives as it was given', (_, path, query) => {
  expect(readAddress(writeAddress({ path, query }))).toEqual({ path, query })
})

test('an address from outside is decoded once, and names a page of the table or nothing', () => {
  expect(readAddress('#/pages/chat?&otherId=7&otherName=%E5%BC%A0')?.query).toEqual({ otherId: '7', otherName: '张' })
  expect(readAddress('/pages/chat?otherName=50%&q=a=b')?.query).toEqual({ otherName: '50%', q: 'a=b' })
  expect(readAddress('#/pages/none?otherId=7')).toBeUndefined()
  expect(readAddress('')).toBeUndefined()
})

test('a record survives the one decoding of an address and its own', () => {
  const record = { name: '50% off & more', tags: ['%25'] }
  expect(decodeParam(decodeURIComponent(encodeParam(record)))).toEqual(record)
  expect(decodeParam('没有记录')).toBe('没有记录')
  expect(decodeParam('null')).toBeUndefined()
  expect(decodeParam('{"mine":null,"id":7}')).toStrictEqual({ id: '7' })
})
