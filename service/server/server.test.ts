/*
 * Runs the service over real HTTP and WebSocket connections against a small app folder in the
 * temporary directory. The tests act as the app through the client, and as the world outside
 * through the controls. They share one running service, so the world, the log, the scripts and the
 * waiting taps are reset before each of them.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { EventSourceParserStream } from 'eventsource-parser/stream'
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { streams } from '../answers'
import { startTestClient } from '../testClient'

const appFolder = mkdtempSync(join(tmpdir(), 'zembrit-'))
mkdirSync(join(appFolder, 'assets'))
writeFileSync(join(appFolder, 'index.html'), '<title>The app</title>')
// Each line has 27 characters, so the file has 5400, which the last test counts after unpacking.
writeFileSync(join(appFolder, 'assets/main-1a2b.js'), 'export const text = "long"\n'.repeat(200))

const client = await startTestClient({ appFolder })
const { url, get, post, control } = client
// The service stops before the folder it was given is removed.
afterAll(async () => {
  await client.stop()
  rmSync(appFolder, { recursive: true })
})
beforeEach(() => control('reset'))

const callsOf = async (path: string) => (await fetch(`${url}/_control/calls?path=${path}`)).json()

/**
 * Signs in anew for each upload and gives back the service's answer, whose obj holds the address
 * of the file.
 */
async function uploadFile(content: string, name: string) {
  const form = new FormData()
  form.set('file', new File([content], name, { type: 'text/plain' }))
  return post('/home/uploadFileToAddr', form, await client.signIn('student'))
}

test('every kind of body arrives, and the log of calls tells what came', async () => {
  const json = { quest: [{ id: 1, answer: ['A', 'B'] }] }
  await get('/home/getDict', { type: '5', areaId: '' })
  await post('/home/addTrack', { type: '8', time: '61' })
  await fetch(`${url}/app/home/addExamRecord`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(json),
  })
  await uploadFile('笔记', '第一章 笔记.txt')

  // An array matches only at equal length, so this also proves that the call was logged once.
  expect(await callsOf('/home/getDict')).toMatchObject([
    { method: 'GET', args: { type: '5', areaId: '' }, userId: '1' },
  ])
  expect(await callsOf('/home/addTrack')).toMatchObject([{ method: 'POST', args: { type: '8', time: '61' } }])
  expect(await callsOf('/home/addExamRecord')).toMatchObject([{ args: json }])
  // The size counts bytes, not characters: the two characters of the content take three bytes each
  // in UTF-8.
  expect(await callsOf('/home/uploadFileToAddr')).toMatchObject([{ files: [{ name: '第一章 笔记.txt', size: 6 }] }])
  await fetch(`${url}/_control/calls`, { method: 'DELETE' })
  expect(await callsOf('/home/getDict')).toEqual([])
})

test('an unknown call is refused by its name', async () => {
  expect(await get('/home/noSuchCall')).toMatchObject({
    code: 1,
    msg: expect.stringContaining('/home/noSuchCall'),
  })
})

// Ten digits make each byte its own position. The cases cover no range, a closed one, an open end,
// the last two bytes, an end beyond the content and a start beyond it.
test.each([
  [undefined, 200, '0123456789', null],
  ['bytes=0-3', 206, '0123', 'bytes 0-3/10'],
  ['bytes=7-', 206, '789', 'bytes 7-9/10'],
  ['bytes=-2', 206, '89', 'bytes 8-9/10'],
  ['bytes=8-99', 206, '89', 'bytes 8-9/10'],
  ['bytes=10-', 416, '', 'bytes */10'],
])('an uploaded file comes back, range %s', async (range, status, text, contentRange) => {
  // The address must come back absolute, since fetch in Node takes no bare path.
  const { obj } = await uploadFile('0123456789', 'digits.txt')
  const response = await fetch(obj.url, { headers: range ? { range } : {} })
  expect([response.status, await response.text(), response.headers.get('content-range')]).toEqual([
    status,
    text,
    contentRange,
  ])
})

test('the next calls of a path are delayed, dropped or answered as told, then the path is as before', async () => {
  const next = (script: object) => control('next', script)
  // Scripts for one path are used up in the order given: this one serves two calls, the drop the
  // third, the delay the fourth.
  await next({ path: '/home/getConfig', times: 2, reply: { code: 7, msg: '维护中' } })
  await next({ path: '/home/getConfig', drop: true })
  await next({ path: '/home/getConfig', delay: 120 })
  expect(await get('/home/getConfig')).toEqual({ code: 7, msg: '维护中' })
  expect(await get('/home/getConfig')).toEqual({ code: 7, msg: '维护中' })
  // A dropped call ends in a network error, not in a reply with an error code.
  await expect(get('/home/getConfig')).rejects.toThrow()
  const start = performance.now()
  expect(await get('/home/getConfig')).toMatchObject({ obj: { isPk: '1' } })
  // Ten milliseconds below the delay of 120, as leeway for the timers.
  expect(performance.now() - start).toBeGreaterThan(110)
  // Two scripted replies, one drop and one delayed answer: each was logged, whatever came back.
  expect(await callsOf('/home/getConfig')).toHaveLength(4)

  await next({ path: '/home/uploadFileToAddr', reply: { code: 0, success: 0, msg: '文件过大' } })
  expect(await uploadFile('x', 'x.txt')).toMatchObject({ success: 0, msg: '文件过大' })
  // A web page can be scripted as well, and a text is sent as it stands. The second fetch gets the
  // real page again.
  await next({ path: '/reportH5', reply: '<p>Other page</p>' })
  expect(await (await fetch(`${url}/reportH5?id=student`)).text()).toBe('<p>Other page</p>')
  expect(await (await fetch(`${url}/reportH5?id=student`)).text()).toContain('林小满')
})

async function openSocket(userId: string) {
  const socket = new WebSocket(`${url.replace('http', 'ws')}/websocket/${userId}`)
  await new Promise((resolve) => socket.once('open', resolve))
  // Listens from the moment it is called, so call it before the step that sends the frame, or the
  // frame may be missed.
  const nextFrame = () => new Promise((resolve) => socket.once('message', (data) => resolve(JSON.parse(String(data)))))
  return { socket, nextFrame }
}

test('a chat message reaches the partner and counts as unread; the controls send frames and cut', async () => {
  const token = await client.signIn('friend')
  const unread = async () => (await get('/home/getReadCount', {}, token)).count
  // The count can be absent while nothing is unread.
  const before = (await unread()) ?? 0
  const [student, friend] = [await openSocket('student'), await openSocket('friend')]

  const arrived = friend.nextFrame()
  // The heartbeat must pass without a parse, or the complaint below would be counted twice.
  student.socket.send('socket')
  const complaint = vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  // Fails to parse and is logged; the connection has to survive it, as the chat message follows on
  // the same socket.
  student.socket.send('not a record')
  student.socket.send(
    JSON.stringify({
      messageType: '4',
      userId: 'student',
      otherId: 'friend',
      type: '1',
      content: '在吗',
      id: 'abcdefgh12345678',
    }),
  )
  // Seen from the receiver, otherId is now the sender, and the picture's path has become a full
  // address.
  expect(await arrived).toMatchObject({
    messageType: '12',
    id: 'abcdefgh12345678',
    content: '在吗',
    otherId: 'student',
    other: { id: 'student', name: '林小满', head: expect.stringMatching(/^http:/) },
  })
  expect(await unread()).toBe(before + 1)
  expect(complaint).toHaveBeenCalledOnce()

  const scripted = friend.nextFrame()
  await control('socket', { userId: 'friend', message: { messageType: '3', score: 20 } })
  expect(await scripted).toEqual({ messageType: '3', score: 20 })

  // Waits for the close event before the control cuts the connection, so that it can't be missed.
  const cut = new Promise((resolve) => friend.socket.once('close', resolve))
  await control('socket', { userId: 'friend', close: true })
  await cut
  student.socket.close()
})

test('a streamed answer knows its user, comes piece by piece and ends', async () => {
  // Registered for this test alone and deleted at its end, since the reset control doesn't touch
  // the streams.
  streams['/home/tellStory'] = async function* ({ topic }, { user }) {
    yield { answer: `${user.name}，` }
    yield { answer: `${topic}的故事` }
  }
  const headers = { userId: 'student' }
  const response = await fetch(`${url}/app/home/tellStory?topic=月亮`, { headers })
  expect(response.headers.get('content-type')).toBe('text/event-stream')
  // The bare colon is the comment that opens each stream; then each yielded record makes one
  // event.
  expect(await response.text()).toBe(':\n\ndata: {"answer":"林小满，"}\n\ndata: {"answer":"月亮的故事"}\n\n')
  delete streams['/home/tellStory']
})

test('push messages reach the phone of their user; a tap waits for a phone that is off', async () => {
  // No phone listens yet, so this one is lost, while the tap after it is kept. The first event
  // read below must therefore be the tap.
  await control('push', { userId: 'student', title: '只响铃', tap: false })
  await control('push', { userId: 'student', title: '上课提醒', payload: { channelId: '7' }, tap: true })
  const stream = await fetch(`${url}/_control/phone?userId=student`)
  const events = stream
    .body!.pipeThrough(new TextDecoderStream())
    .pipeThrough(new EventSourceParserStream())
    .getReader()
  const nextEvent = async () => JSON.parse((await events.read()).value!.data)
  // The channel id went in as text and comes out as a number, since its field name ends in "Id".
  expect(await nextEvent()).toEqual({ title: '上课提醒', payload: { channelId: 7 }, tap: true })

  // Were it delivered to the wrong phone, it would turn up as the next event here.
  await control('push', { userId: 'friend', title: '别人的' })
  await control('push', { userId: 'student', title: '新消息', content: '你好' })
  expect(await nextEvent()).toEqual({ title: '新消息', content: '你好' })
  // Closes the connection, which aborts the phone's listener in the service.
  await events.cancel()
})

// Paths without a file behind them get the app's page, a missing script doesn't. Doubled slashes
// are merged, and an unknown picture is still drawn.
test.each([
  ['/', 'The app'],
  ['/zembrit/', 'The app'],
  ['/pages/mine/index', 'The app'],
  ['/zembrit//wishing/nodata.png', '<svg'],
  ['/zembrit/who/knows/this.png', '<svg'],
  ['/missing.js', 'Not found'],
])('%s serves %s', async (path, text) => {
  expect(await (await fetch(url + path)).text()).toContain(text)
})

test('assets are packed and kept by the browser, the page itself is asked for again', async () => {
  const asset = await fetch(`${url}/assets/main-1a2b.js`, { headers: { 'accept-encoding': 'gzip, br' } })
  expect(asset.headers.get('content-encoding')).toBe('br')
  expect(asset.headers.get('cache-control')).toContain('immutable')
  // fetch has already unpacked the body, so this is the length of the original text.
  expect((await asset.text()).length).toBe(200 * 27)
  expect((await fetch(url)).headers.get('cache-control')).toBe('no-cache')
})
