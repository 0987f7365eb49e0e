// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { sendsWithPictures } from './uploads'

/** A form whose records are numbered from 1, and whose first try loses the picture "b". */
function form() {
  const uploads: string[] = []
  let records = 0
  const send = sendsWithPictures(
    async (_: { text: string }) => ({ obj: ++records }),
    async (id, path, { orderNum }) => {
      if (uploads.push(`${id} ${path} ${orderNum}`) === 2) throw new Error('lost')
      return {}
    },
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

test('the same text is a new record once the one before is whole', async () => {
  const { send, uploads } = form()
  await send({ text: 'same' }, [])
  await send({ text: 'same' }, ['a'])
  expect(uploads).toEqual(['2 a 0'])
})
