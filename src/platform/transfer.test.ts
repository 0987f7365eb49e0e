import { expect, onTestFinished, test, vi } from 'vitest'
import { addFile } from './files'
import { uploadMultipart, writeMultipart } from './transfer'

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

test('an upload goes on while it moves or waits for one that does, and ends when it has stalled', async () => {
  const sent: XMLHttpRequest[] = []
  class Request {
    upload = {}
    onabort = () => {}
    open() {}
    setRequestHeader() {}
    send = () => sent.push(this as never)
    abort = () => this.onabort()
  }
  vi.useFakeTimers()
  vi.stubGlobal('XMLHttpRequest', Request)
  onTestFinished(() => void vi.useRealTimers().unstubAllGlobals())

  const ended: string[] = []
  const { path } = addFile(new File(['…'], '录像.mp4'))
  for (const name of ['moving', 'stalled', 'waiting']) {
    uploadMultipart({ url: '/', headers: {}, fields: {}, filePath: path, timeout: 1000 }).catch(() => ended.push(name))
  }
  const move = (place: number) => sent[place].upload.onprogress!.call(sent[place], {} as ProgressEvent)
  await vi.advanceTimersByTimeAsync(0)
  move(1)
  for (let turn = 0; turn < 5; turn++) {
    await vi.advanceTimersByTimeAsync(900)
    move(0)
  }
  expect(ended).toEqual(['stalled'])
  await vi.advanceTimersByTimeAsync(1000)
  expect(ended.sort()).toEqual(['moving', 'stalled', 'waiting'])
})
