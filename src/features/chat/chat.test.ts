import { describe, expect, test, vi } from 'vitest'
import type { PageOf } from '@/common/api/call'
import { afterReload } from './history'
import { useMessageLog } from './messageLog'
import { fromGroupRow, fromPrivateRow, toMessage, type ChatMessage } from './messages'
import { cutDecimals, judgeAmount } from './packets'

vi.mock('@/framework', () => ({ toast: vi.fn() }))
vi.mock('@/platform/audio', () => ({}))

test.each([
  [
    { type: '1', message: '旧', send: '2', sendType: '1' },
    { message: '旧', sendType: '2', markup: 'markdown' },
  ],
  [
    { type: '1', content: '*我*', send: '1', userHead: 'h' },
    { markup: undefined, head: 'h' },
  ],
  [{ type: '6', content: '说过的话' }, { message: '' }],
  [
    { type: '3', content: '8#a.mp3#你好#1' },
    { url: 'a.mp3', time: 8 },
  ],
  [
    { type: '3', content: 'a.mp3', time: 3 },
    { url: 'a.mp3', time: 3 },
  ],
  [
    { type: '7', content: 'page#cover#C# 入门' },
    { url: 'page', cover: 'cover', title: 'C# 入门' },
  ],
  [
    { type: '7', content: 'page' },
    { url: 'page', cover: '', title: '' },
  ],
  [
    { type: '9', isLive: '1', money: '2' },
    { isLive: '1', money: '2', id: expect.stringMatching(/^\w{16}$/) },
  ],
])('the row %j', (row, message) => expect(fromPrivateRow(row)).toMatchObject(message))

test("a group's row is the user's by its sender", () => {
  expect(['12', '13'].map((userId) => fromGroupRow({ userId }, '12').sendType)).toEqual(['1', '2'])
})

const said = (id: string, more: Partial<ChatMessage> = {}) => ({
  ...toMessage({ id, type: '1', content: id }, '2'),
  ...more,
})
const local = (id: string, message: string, more = {}) => said(id, { message, isLocal: true, ...more })
const ids = (list: ChatMessage[]) => list.map(({ id }) => id).join(' ')

describe('a reload', () => {
  const [a, b, c] = ['a', 'b', 'c'].map((id) => said(id))

  test.each([
    ['replaces what was there', [a, b], 'a b', [b, c], 'b c'],
    ['keeps what came since, once', [a, b, c], 'a', [a, b], 'a b c'],
    ['takes the rows for local entries', [a, local('x', 'b'), local('y', 'c')], 'a x', [a, b, c], 'a b c'],
    ['keeps a question that it has missed', [a, local('x', '问')], 'a', [a], 'a x'],
    ['keeps the dots', [local('x', '', { isGrowing: true })], 'x', [a], 'a x'],
    ['shows an answer that is being typed once', [local('x', 'b', { isGrowing: true })], 'x', [a, said('bb')], 'a x'],
  ])('%s', (_, list, askedWith, rows, after) => {
    expect(ids(afterReload(list, rows, new Set(askedWith.split(' '))))).toBe(after)
  })

  test('undoes no withdrawal and no claim', () => {
    const list = [said('a', { type: '6' }), said('b', { isLive: '1' })]
    expect(afterReload(list, [a, b], new Set(['a', 'b']))).toMatchObject([{ type: '6' }, { isLive: '1' }])
  })
})

describe('paging', () => {
  function conversation(length: number) {
    const kept = Array.from({ length }, (_, index) => said(String(index)))
    const history = vi.fn(async ({ page, limit }: PageOf) => ({
      data: kept.slice(Math.max(0, kept.length - page * limit), Math.max(0, kept.length - (page - 1) * limit)),
    }))
    return { kept, history, log: useMessageLog(history) }
  }

  test.each([
    ['by socket', (message: ChatMessage) => message],
    ['as local entries', (message: ChatMessage) => local(`local ${message.id}`, message.message)],
  ])('shows each message once and in order, through a failed page and 40 messages that come %s', async (_, asShown) => {
    const { kept, history, log } = conversation(50)
    await log.reload()
    history.mockRejectedValueOnce(new Error())
    await log.loadOlder()
    for (let index = 50; index < 90; index++) log.add(asShown(kept[kept.push(said(String(index))) - 1]))
    await log.loadOlder()
    expect(log.chatMessList.value.length).toBeGreaterThan(55)
    while (log.hasMore.value) await log.loadOlder()
    expect(ids(log.chatMessList.value)).toBe(ids(kept))
  })

  test('returns to a group, each with a new connection, ask for a page more and not for twice as much', async () => {
    const { log } = conversation(5000)
    await log.reload()
    for (let times = 0; times < 5; times++) {
      await log.reload(log.chatMessList.value.length)
      await log.reloadShown()
    }
    expect(log.chatMessList.value).toHaveLength(90)
  })

  test('a page that a clearing has overtaken is dropped, and a withdrawal that overtakes its page holds', async () => {
    const { log } = conversation(2)
    const overtaken = log.reload()
    log.clear()
    expect([await overtaken, log.chatMessList.value]).toEqual([false, []])
    const reloading = log.reload()
    log.markWithdrawn('1')
    await reloading
    expect(log.chatMessList.value.map(({ type }) => type)).toEqual(['1', '6'])
  })
})

test.each([
  ['12.345', 1, '12.34'],
  ['12.', 1, '12'],
  ['1.2.3', 1, '1.2'],
  ['007.50', 1, '7.5'],
  ['200.00', 1, '200'],
  ['0.35', 35, '0.35'],
  ['0.29', 29, '0.29'],
  ['1e2', 1, '1'],
  ['0.34', 35, undefined],
  ['200.01', 1, undefined],
  ['0.001', 1, undefined],
  ['-5', 1, undefined],
  ['.', 1, undefined],
  ['5', 0, undefined],
])('%s yuan in %i packets travel as %s', (typed, count, money) => {
  expect(judgeAmount(cutDecimals(typed), count)).toBe(money)
})
