import { expect, test } from 'vitest'
import { isFullPage } from './api/call'
import { readReply } from './received'

test.each([
  [{ obj: null, data: null, count: null }, {}],
  [{ obj: { name: '张', tel: null, children: null } }, { obj: { name: '张' } }],
  [{ obj: { children: [null, { id: '1', tag: null }] } }, { obj: { children: [{ id: '1' }] } }],
  [{ obj: { scores: [90, null, 80], none: [null] } }, { obj: { scores: [90, null, 80], none: [] } }],
  [{ data: [null, { id: '1', list: [null] }] }, { data: [{ id: '1', list: [] }], rowCount: 2 }],
  [{ data: ['a', null] }, { data: ['a'], rowCount: 2 }],
  [{ obj: 12 }, { obj: '12' }],
  [
    { obj: { id: 12, roomId: 0, ids: [1], idCard: 5, list: [{ userId: 7 }] } },
    { obj: { id: '12', roomId: '', ids: [1], idCard: 5, list: [{ userId: '7' }] } },
  ],
])('the reply %j is read as %j', (sent, read) => {
  expect(readReply(JSON.stringify(sent))).toStrictEqual(read)
})

test.each(['data', 'list'])('a page that came full leads to the next one, though a row of its %s is null', (name) => {
  const reply = readReply(`{"${name}":[{"id":"1"},null]}`)
  expect([2, 3].map((limit) => isFullPage(reply, limit))).toEqual([true, false])
})
