// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest'
import { CallFailure } from './request'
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
  ['nothing has changed', 'same', ['a', 'b', 'c'], undefined, [[], '1 b 1']],
  ['the lost picture was taken out', 'same', ['a', 'c'], undefined, [[]]],
  ['another was taken out', 'same', ['b'], undefined, [['1'], '2 b 0']],
  ['the text is another', 'other', ['c'], undefined, [['1'], '2 c 0']],
  ['the record is gone already', 'other', ['c'], new CallFailure('refused', { success: 0 }), [['1'], '2 c 0']],
])('a record that can be removed makes way for a new one: %s', async (_, text, paths, failure, [removed, ...sent]) => {
  const remove = vi.fn(async () => {
    if (failure) throw failure
  })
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

const lost = new CallFailure('lost')
const refused = new CallFailure('refused', { success: 0 })

test.each([
  ['the record is there', lost, [{ obj: 'found' }], ['found']],
  ['it is not, and the next try makes it', lost, [undefined], [lost, 'new']],
  ['only the next try can tell', lost, [lost, { obj: 'found' }], [lost, 'found']],
  ['but a refusal leaves nothing to be found', refused, [], [refused, 'new']],
])('a creation without a reply: %s', async (_, failure, finds, outcomes) => {
  const find = vi.fn()
  for (const found of finds) find.mockImplementationOnce(() => (found === lost ? Promise.reject(lost) : found))
  const create = createsOnce(vi.fn().mockRejectedValueOnce(failure).mockResolvedValue({ obj: 'new' }), find)
  for (const outcome of outcomes) {
    if (typeof outcome === 'string') expect(await create({})).toEqual({ obj: outcome })
    else await expect(create({})).rejects.toBe(outcome)
  }
  expect(find).toHaveBeenCalledTimes(finds.length)
})
