// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { carryCallsWith } from './api/call'
import { CallFailure } from './request'
import { sendsWithPictures, uploadPictures } from './uploads'

carryCallsWith({ send: async () => ({}), upload: async () => ({}) })

const errorPage = new CallFailure('An error page', undefined, true)
const dead = new CallFailure('No reply')
const refused = new CallFailure('Refused', { success: 0 })
const expired = new CallFailure('Refused', { code: 403 })

/** A form whose records are numbered from 1, and whose first try loses the picture "b". */
function form({
  remove,
  failure = errorPage,
}: { remove?: (id: string) => Promise<unknown>; failure?: CallFailure } = {}) {
  const uploads: string[] = []
  let records = 0
  const send = sendsWithPictures(
    async (_: { text: string }) => ({ obj: String(++records) }),
    async (id, path, { orderNum }) => {
      if (uploads.push(`${id} ${path} ${orderNum}`) !== 2) return {}
      throw failure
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
  ['the lost picture was taken out', 'same', ['a', 'c'], [['1'], '2 a 0', '2 c 1']],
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

test.each([
  ['got no answer', dead],
  ['was refused for an ended sign-in', expired],
])('after a picture that %s the others wait for the next try', async (_, failure) => {
  const { send, uploads } = form({ failure })
  expect(await send({ text: '' }, ['a', 'b', 'c'])).toBe(false)
  expect(uploads).toEqual(['1 a 0', '1 b 1'])
  expect(await send({ text: '' }, ['a', 'b', 'c'])).toBe(true)
  expect(uploads.slice(2)).toEqual(['1 b 1', '1 c 2'])
})

test.each([
  ['an ended sign-in', expired, 'ab', 'bc'],
  ['a dead line', dead, 'abc', 'b'],
])(
  'of the pictures of a record that stands, %s leaves those that are still missing',
  async (_, failure, tried, lost) => {
    const send = vi.fn(async (picture: string) => {
      if (picture === 'b') throw failure
      return {}
    })
    expect((await uploadPictures([...'abc'], send)).join('')).toBe(lost)
    expect(send.mock.calls.join('')).toBe(tried)
  },
)

test('a record goes when a picture that may stand there is taken out, also after a removal without a reply', async () => {
  const remove = vi.fn(async () => {}).mockRejectedValueOnce(dead)
  const { send, uploads } = form({ remove, failure: dead })
  await send({ text: '' }, ['a', 'b'])
  await expect(send({ text: '' }, ['a'])).rejects.toBe(dead)
  await send({ text: '' }, ['a', 'b'])
  expect(remove.mock.calls).toEqual([['1'], ['1']])
  expect(uploads.slice(2)).toEqual(['2 a 0', '2 b 1'])
})

test('a record stays when a refused picture is taken out', async () => {
  const remove = vi.fn(async () => {})
  const { send } = form({ remove, failure: refused })
  await send({ text: '' }, ['a', 'b'])
  expect(await send({ text: '' }, ['a'])).toBe(true)
  expect(remove).not.toHaveBeenCalled()
})

test('the same text is a new record once the one before is whole', async () => {
  const { send, uploads } = form()
  await send({ text: 'same' }, [])
  await send({ text: 'same' }, ['a'])
  expect(uploads).toEqual(['2 a 0'])
})
