// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { createsOnce } from './createsOnce'
import { CallFailure } from './request'
import { store } from './store'
import { sleep } from './timers'

afterEach(() => vi.useRealTimers())

/** ms that the service still needs to make a record after the line has broken. The user tries again every 5 s. */
const stillAtWork: Record<string, number> = { 'early': 3000, 'very early': 8000 }

/**
 * The service with a record "old" that is older than the form. Each try is sent over a line that does one of these: it
 * "works", loses the "request" or the "reply", breaks while the service is `stillAtWork`, or loses the "removal" of what
 * was changed. Gives what became of the tries, and the records in the end.
 */
async function tries(
  steps: [line: string, words: string][],
  { change = false, isListed = true, hasWords = true, userId = 'student' } = {},
) {
  vi.useFakeTimers()
  store.set('userId', userId)
  const records = [{ id: 'old', words: 'same' }]
  let line = ''
  function make(words: string): string {
    const id = `${words} ${records.length}`
    records.unshift({ id, words })
    return id
  }
  const send = createsOnce({
    async create({ words }: { words: string }) {
      if (line === 'refused') throw new CallFailure('refused', { success: 0 })
      if (line === 'works') return { obj: make(words) }
      if (line === 'reply') make(words)
      if (line in stillAtWork) setTimeout(make, stillAtWork[line], words)
      throw new CallFailure('lost')
    },
    async list() {
      if (!isListed) throw new CallFailure('error page', undefined, true)
      return { data: [...records] }
    },
    isOf: hasWords ? (record, { words }) => record.words === words : undefined,
    change: change
      ? async (record) => {
          if (line === 'removal') throw new CallFailure('lost')
          records.splice(records.indexOf(record), 1)
        }
      : undefined,
  })

  const outcomes: string[] = []
  for (const [way, words] of steps) {
    line = way
    const sending = send({ words }).then(
      ({ obj }) => (typeof obj === 'object' ? `found ${obj.id}` : `made ${obj}`),
      ({ message }) => message,
    )
    await vi.advanceTimersByTimeAsync(5000)
    outcomes.push(await sending)
  }
  return { outcomes, records: records.map(({ id }) => id).reverse(), isLost: send.isLost() }
}

test.each<[string, [string, string][], string[], string[]]>([
  ['the reply', [['reply', 'same']], ['found same 1'], ['old', 'same 1']],
  [
    'the request',
    [
      ['request', 'same'],
      ['works', 'same'],
    ],
    ['lost', 'made same 1'],
    ['old', 'same 1'],
  ],
  [
    'the line, too early',
    [
      ['early', 'same'],
      ['works', 'same'],
    ],
    ['lost', 'found same 1'],
    ['old', 'same 1'],
  ],
  [
    'the line again and again',
    [
      ['early', 'same'],
      ['refused', 'same'],
      ['request', 'same'],
    ],
    ['lost', 'found same 1', 'lost'],
    ['old', 'same 1'],
  ],
  [
    'the request, after one that was accepted',
    [
      ['works', 'same'],
      ['request', 'same'],
      ['works', 'same'],
    ],
    ['made same 1', 'lost', 'made same 2'],
    ['old', 'same 1', 'same 2'],
  ],
  [
    'nothing: a refused one can’t be found',
    [
      ['refused', 'same'],
      ['works', 'same'],
    ],
    ['refused', 'made same 1'],
    ['old', 'same 1'],
  ],
])('a record is made once, though the line loses %s', async (_, steps, outcomes, records) => {
  expect(await tries(steps)).toEqual({ outcomes, records, isLost: outcomes.at(-1) === 'lost' })
})

test.each([
  ['is another one', {}, ['old', 'same 1', 'other 2']],
  ['takes the place of the one that has arrived', { change: true }, ['old', 'other 1']],
  ['is another one where the service doesn’t tell what it has', { isListed: false }, ['old', 'same 1', 'other 2']],
  [
    'is another one for a guest, who may find those of others',
    { change: true, userId: '' },
    ['old', 'same 1', 'other 2'],
  ],
])('what was changed after a lost reply %s', async (_, options, records) => {
  const steps: [string, string][] = [
    ['early', 'same'],
    ['works', 'other'],
  ]
  expect(await tries(steps, options)).toMatchObject({ records, isLost: false })
})

test.each<[string, [string, string][]]>([
  ['with the same words', [['works', 'same']]],
  ['and were changed', [['works', 'other']]],
  [
    'and were changed, and a removal fails',
    [
      ['removal', 'other'],
      ['works', 'other'],
    ],
  ],
])('of tries that have all arrived in the end only one stays, when they arrive together %s', async (_, last) => {
  const words = last[0][1]
  const { records } = await tries([['very early', 'same'], ['early', words], ...last], { change: true })
  expect(records).toEqual(['old', expect.stringContaining(words)])
})

test('what any of several tries may have made is taken for none of them', async () => {
  const steps: [string, string][] = [
    ['request', 'one'],
    ['early', 'other'],
    ['works', 'one'],
  ]
  expect(await tries(steps, { hasWords: false })).toMatchObject({ records: ['old', 'other 1', 'one 2'] })
})

const old = { id: 'old' }
const made = { id: 'new' }
const errorPage = new CallFailure('error page', undefined, true)
const dead = new CallFailure('dead')
const expired = new CallFailure('expired', { code: 403 })

/** A reading that takes the given seconds. */
const after = (seconds: number, outcome: CallFailure | { id: string }[]) => async () => {
  await sleep(seconds * 1000)
  if (outcome instanceof CallFailure) throw outcome
  return { data: outcome }
}

test.each([
  ['hangs', 'works', [after(1e6, [])], 'made', 8],
  ['is an error page', 'works', [after(1, errorPage)], 'made', 1],
  ['tells of a dead line', 'works', [after(0, dead)], 'dead', 0],
  ['tells of an ended sign-in', 'works', [after(1, expired)], 'expired', 1],
  ['fails late', 'works', [after(9, dead)], 'made', 8],
  ['comes late, before a lost reply', 'is lost', [after(9, [old]), after(1, [made, old])], 'found new', 11],
  ['hangs after a lost reply', 'is lost', [after(0, [old]), after(1e6, [])], 'lost', 10],
  ['fails after a lost reply', 'is lost', [after(0, [old]), after(1, errorPage)], 'lost', 3],
])('a list that %s, while the record %s', async (_, line, readings, outcome, seconds) => {
  vi.useFakeTimers()
  store.set('userId', 'student')
  const start = Date.now()
  const send = createsOnce({
    async create() {
      if (line === 'is lost') throw new CallFailure('lost')
      return { obj: 'made' }
    },
    list: () => readings.shift()!(),
  })
  const sending = send({}).then(
    ({ obj }) => (typeof obj === 'object' ? `found ${obj.id}` : obj),
    ({ message }) => message,
  )
  const settled = sending.then((outcome) => [outcome, (Date.now() - start) / 1000])
  await vi.advanceTimersByTimeAsync(60_000)
  expect(await settled).toEqual([outcome, seconds])
})

test.each([
  ['is not told from older ones', false, 'lost'],
  ['is found where it must be the first', true, 'found new'],
])('after a list that couldn’t be read a record whose reply is lost %s', async (_, isOnly, outcome) => {
  vi.useFakeTimers()
  store.set('userId', 'student')
  const list = vi.fn(async () => ({ data: [made] })).mockRejectedValueOnce(errorPage)
  const send = createsOnce({ create: () => Promise.reject(new CallFailure('lost')), list, isOnly })
  const sending = send({}).then(
    ({ obj }) => `found ${(obj as typeof made).id}`,
    ({ message }) => message,
  )
  await vi.advanceTimersByTimeAsync(5000)
  expect(await sending).toBe(outcome)
})
