// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { createOutbox, forgetWaiting } from './outbox'
import { CallFailure } from './request'
import { store } from './store'

const toasts = vi.hoisted((): string[] => [])
vi.mock('@/framework', async (original) => ({
  ...(await original<object>()),
  toast: (text: string) => toasts.push(text),
}))

const dead = new CallFailure('No reply')
const page = new CallFailure('An error page', undefined, true)
const refused = new CallFailure('Refused', { success: 0, msg: '不行' })
const busy = new CallFailure('Refused', { code: 500, msg: '系统繁忙' })
const expired = new CallFailure('Refused', { code: 403, msg: '过期' })
const hung = new Promise<never>(() => {})

/** The entries that have gone out, each before the user whose sign-in the service saw with it. */
let sent: string

/** An outbox over a line on which each entry first meets its failures. */
function outboxWith(failures: Record<string, (CallFailure | Promise<never>)[]>) {
  const left = new Map(Object.entries(failures).map(([entry, ofEntry]) => [entry, [...ofEntry]]))
  return createOutbox('letters', async (entry: string) => {
    sent += entry + store.get('userId')
    const failure = left.get(entry)?.shift()
    if (failure) throw await failure
  })
}

const signIn = (userId: string) => store.set('userId', userId)
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  sent = ''
  toasts.length = 0
})

const lost = '网络异常，请稍后再试'
const times = (count: number, failure: CallFailure) => Array<CallFailure>(count).fill(failure)

test.each([
  ['a dead line', { a: times(4, dead) }, 'aaaaabc', 'aaaaabc', [lost]],
  ['an ended sign-in', { a: times(2, expired) }, 'aaabc', 'abc', []],
  ['refusals', { a: [refused], b: [refused] }, 'abc', 'abc', ['不行', '不行']],
  ['an error page', { a: [page] }, 'aabc', 'abc', [lost]],
  ['a refusal that the service gives as its own trouble', { b: times(9, busy) }, 'abbbc', 'abc', ['系统繁忙']],
  ['an entry that the service fails on', { a: times(5, page) }, 'aaabcaaa', 'abc', [lost]],
  [
    'a service that fails on all',
    { a: times(7, page), b: times(5, page), c: times(3, page) },
    'aaabababc' + 'abc'.repeat(3),
    'abc',
    [lost],
  ],
])('%s', async (_, failures, ofUser, ofGuest, told) => {
  for (const [userId, expected] of Object.entries({ 1: ofUser, '': ofGuest })) {
    signIn(userId)
    sent = ''
    toasts.length = 0
    const outboxOf = outboxWith(failures)
    for (const entry of 'abc') outboxOf(userId).add(entry)
    await pass(60)
    expect(sent.replaceAll(userId, '')).toBe(expected)
    expect(toasts).toEqual(told)
  }
})

test.each([
  ['nobody hears of it', { a: [busy], b: times(2, busy) }, 'aabbbc', []],
  ['nothing is lost after an outage either', { a: [...times(3, page), busy], b: [page, busy] }, 'aaabaabbc', [lost]],
])('while a service is busy %s', async (_, failures, expected, told) => {
  signIn('1')
  const outboxOf = outboxWith(failures)
  for (const entry of 'abc') outboxOf('1').add(entry)
  await pass(60)
  expect(sent.replaceAll('1', '')).toBe(expected)
  expect(toasts).toEqual(told)
})

test.each([
  ['waits for its user, and holds up nobody else', '1', [dead], 'a1 b2 a1'],
  ['holds up nobody else while its call hangs', '1', [hung], 'a1 b2 '],
  ["is dropped when it is a guest's", '', [dead], 'a b2 '],
])('an entry that has not arrived when somebody else signs in %s', async (_, userId, failures, expected) => {
  const outboxOf = outboxWith({ a: failures })
  signIn(userId)
  outboxOf(userId).add('a')
  await pass(1)
  sent += ' '
  signIn('2')
  outboxOf('2').add('b')
  await pass(10)
  sent += ' '
  signIn(userId)
  await pass(10)
  expect(sent).toBe(expected)
})

test('a gap is kept before its entry, and whoever has signed in by then sends nothing', async () => {
  const outboxOf = outboxWith({})
  signIn('1')
  for (const [entry, gap] of Object.entries({ a: 0, b: 500, c: 1000 })) outboxOf('1').add(entry, gap)
  await pass(0.4)
  expect(sent).toBe('a1')
  await pass(0.2)
  expect(sent).toBe('a1b1')
  signIn('2')
  await pass(10)
  expect(sent).toBe('a1b1')
  expect(outboxOf('1').entries()).toEqual(['c'])
})

test.each([
  ['drops what belonged to it', undefined, ['b']],
  ['drops nothing when it is refused', refused, ['a1', 'b', 'a2']],
])('clearing waits for what is on the line, and %s', async (_, failure, left) => {
  let breakLine = () => {}
  const clear = vi.fn(async () => {
    if (failure) throw failure
  })
  const outbox = createOutbox(
    'letters',
    (_: string) => new Promise((_, reject) => (breakLine = () => reject(dead))),
  )('1')
  signIn('1')
  for (const entry of ['a1', 'b', 'a2']) outbox.add(entry)
  await pass(1)
  const clearing = outbox.clear(clear, (entry) => entry.startsWith('a')).catch(() => {})
  await pass(1)
  expect(clear).not.toHaveBeenCalled()
  breakLine()
  await clearing
  expect(outbox.entries()).toEqual(left)
})

const keepBroken = () => localStorage.setItem('device.waiting.1.letters.0', '{"entry":')

test.each([
  ['goes out in order, and once', '1', times(9, dead), () => {}, 'a1b1c1 '],
  ['waits for its user while somebody else is signed in', '1', times(9, dead), () => signIn('2'), ' a1b1c1'],
  ['is gone if its user has signed out', '1', times(9, dead), forgetWaiting, ' '],
  ["is gone if it was a guest's", '', times(9, dead), () => {}, ' '],
  ['goes out though something broken lies before it', '1', times(9, dead), keepBroken, 'a1b1c1 '],
  ['is gone if the service fails on it alone', '1', times(99, page), () => {}, ' '],
])('what waits when the app ends %s', async (_, userId, failures, meanwhile, expected) => {
  signIn(userId)
  const outboxOf = outboxWith({ a: failures })
  for (const entry of 'abc') outboxOf(userId).add(entry)
  await pass(20)
  vi.clearAllTimers()
  sent = ''
  meanwhile()
  outboxWith({})
  await pass(10)
  sent += ' '
  signIn('1')
  await pass(10)
  expect(sent).toBe(expected)
})

test('of two tabs only one sends what waits', async () => {
  signIn('1')
  const outbox = outboxWith({ a: [dead] })('1')
  for (const entry of 'ab') outbox.add(entry)
  await pass(1)
  sent = ''
  outboxWith({})
  await pass(10)
  expect(sent).toBe('a1b1')
})

test('a full phone holds back no entry', async () => {
  signIn('1')
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError')
  })
  outboxWith({ a: [dead] })('1').add('a')
  await pass(10)
  full.mockRestore()
  expect(sent).toBe('a1a1')
})
