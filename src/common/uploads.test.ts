// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { CallFailure } from './request'
import { store } from './store'
import { createsOnce, sendsWithPictures } from './uploads'

afterEach(() => vi.useRealTimers())

/** A form whose records are numbered from 1, and whose first try loses the picture "b" after so many ms. */
function form({ remove, wait = 0 }: { remove?: (id: string) => Promise<unknown>; wait?: number } = {}) {
  const uploads: string[] = []
  let records = 0
  const send = sendsWithPictures(
    async (_: { text: string }) => ({ obj: ++records }),
    async (id, path, { orderNum }) => {
      if (uploads.push(`${id} ${path} ${orderNum}`) !== 2) return {}
      vi.setSystemTime(Date.now() + wait)
      throw new CallFailure('lost')
    },
    remove,
  )
  return { send, uploads }
}

test.each([
  ['nothing has changed', 'same', ['a', 'b', 'c'], ['1 b 1']],
  ['a picture before it was taken out', 'same', ['b', 'c'], ['1 b 1']],
  ['it was replaced', 'same', ['a', 'c', 'd'], ['1 d 3']],
  ['the text is another', 'other', ['a', 'b'], ['2 a 0', '2 b 1']],
])('the second try after a lost picture, when %s', async (_, text, paths, sent) => {
  const { send, uploads } = form()
  expect(await send({ text: 'same' }, ['a', 'b', 'c'])).toBe(false)
  expect(await send({ text }, paths)).toBe(true)
  expect(uploads).toEqual(['1 a 0', '1 b 1', '1 c 2', ...sent])
})

test.each([
  ['nothing has changed', 'same', ['a', 'b', 'c'], [[], '1 b 1']],
  ['the lost picture was taken out', 'same', ['a', 'c'], [[]]],
  ['another was taken out', 'same', ['b'], [['1'], '2 b 0']],
  ['the text is another', 'other', ['c'], [['1'], '2 c 0']],
])('a record that can be removed makes way for a new one: %s', async (_, text, paths, [removed, ...sent]) => {
  const remove = vi.fn(async () => {})
  const { send, uploads } = form({ remove })
  await send({ text: 'same' }, ['a', 'b', 'c'])
  expect(await send({ text }, paths)).toBe(true)
  expect(remove.mock.calls.flat()).toEqual(removed)
  expect(uploads.slice(3)).toEqual(sent)
})

test('after a picture that has run out of time the others wait for the next try', async () => {
  vi.useFakeTimers()
  const { send, uploads } = form({ wait: 60000 })
  expect(await send({ text: '' }, ['a', 'b', 'c'])).toBe(false)
  expect(uploads).toEqual(['1 a 0', '1 b 1'])
  expect(await send({ text: '' }, ['a', 'b', 'c'])).toBe(true)
  expect(uploads.slice(2)).toEqual(['1 b 1', '1 c 2'])
})

test('the same text is a new record once the one before is whole', async () => {
  const { send, uploads } = form()
  await send({ text: 'same' }, [])
  await send({ text: 'same' }, ['a'])
  expect(uploads).toEqual(['2 a 0'])
})

/**
 * The service with a record "old" that is older than the form. Each try is sent over a line that does one of these: it
 * "works", loses the "request" or the "reply", or breaks while the service still needs 3 s to make the record ("early").
 * Gives what became of the tries, and the records in the end.
 */
async function tries(
  steps: [line: string, words: string][],
  { change = false, isListed = true, userId = 'student' } = {},
) {
  vi.useFakeTimers()
  store.set('userId', userId)
  const records = [{ id: 'old', words: 'same' }]
  let line = ''
  const send = createsOnce({
    async create({ words }: { words: string }) {
      const id = `${words} ${records.length}`
      if (line === 'refused') throw new CallFailure('refused', { success: 0 })
      if (line === 'early') setTimeout(() => records.unshift({ id, words }), 3000)
      else if (line !== 'request') records.unshift({ id, words })
      if (line !== 'works') throw new CallFailure('lost')
      return { obj: id }
    },
    async list() {
      if (!isListed) throw new CallFailure('error page', undefined, true)
      return { data: [...records] }
    },
    isOf: (record, { words }) => record.words === words,
    change: change
      ? async ({ id }) =>
          void records.splice(
            records.findIndex((one) => one.id === id),
            1,
          )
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
