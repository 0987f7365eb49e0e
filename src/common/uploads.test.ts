// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { CallFailure } from './request'
import { store } from './store'
import { createsOnce, sendsWithPictures } from './uploads'

afterEach(() => vi.useRealTimers())

/** A form whose records are numbered from 1, and whose first try loses the picture "b", as a rule to an error page. */
function form({
  remove,
  wasAnswered = true,
}: { remove?: (id: string) => Promise<unknown>; wasAnswered?: boolean } = {}) {
  const uploads: string[] = []
  let records = 0
  const send = sendsWithPictures(
    async (_: { text: string }) => ({ obj: ++records }),
    async (id, path, { orderNum }) => {
      if (uploads.push(`${id} ${path} ${orderNum}`) !== 2) return {}
      throw new CallFailure('lost', undefined, wasAnswered)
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

test('after a picture that got no answer the others wait for the next try', async () => {
  const { send, uploads } = form({ wasAnswered: false })
  expect(await send({ text: '' }, ['a', 'b', 'c'])).toBe(false)
  expect(uploads).toEqual(['1 a 0', '1 b 1'])
  expect(await send({ text: '' }, ['a', 'b', 'c'])).toBe(true)
  expect(uploads.slice(2)).toEqual(['1 b 1', '1 c 2'])
})

test('a record goes when a picture that may stand there is taken out, also after a removal without a reply', async () => {
  const remove = vi.fn(async () => {}).mockRejectedValueOnce(new CallFailure('lost'))
  const { send, uploads } = form({ remove, wasAnswered: false })
  await send({ text: '' }, ['a', 'b'])
  await expect(send({ text: '' }, ['a'])).rejects.toThrow('lost')
  await send({ text: '' }, ['a', 'b'])
  expect(remove.mock.calls).toEqual([['1'], ['1']])
  expect(uploads.slice(2)).toEqual(['2 a 0', '2 b 1'])
})

test('the same text is a new record once the one before is whole', async () => {
  const { send, uploads } = form()
  await send({ text: 'same' }, [])
  await send({ text: 'same' }, ['a'])
  expect(uploads).toEqual(['2 a 0'])
})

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
