import { expect, test } from 'vitest'
import { writeMultipart } from './transfer'

test('a multipart body reads back as the form that went in', async () => {
  const fields = { 'postId': '7', '名"称': '第一行\r\n--第二行' }
  const bytes = new Uint8Array([0, 13, 10, 45, 45, 255])
  const { body, type } = writeMultipart(fields, new Blob([bytes], { type: 'image/png' }), '试卷 "一".png')

  const form = await new Response(body, { headers: { 'Content-Type': type } }).formData()
  const file = form.get('file') as File

  expect(Object.fromEntries([...form].filter(([name]) => name !== 'file'))).toEqual(fields)
  expect([file.name, file.type]).toEqual(['试卷 "一".png', 'image/png'])
  expect(new Uint8Array(await file.arrayBuffer())).toEqual(bytes)
})
