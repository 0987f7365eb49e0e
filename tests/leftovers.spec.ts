import { say } from './chatting'
import { expect, test, type Account, type Phone } from './journey'
import { allPages, leave, tabs, usualAddress, visitorOf } from './visit'

/** What a page starts ends with the page. */

declare global {
  interface Window {
    /** Names what runs just now: timers, listeners on the window, players, streams. */
    running(): { lasting: string[]; listeners: string[] }
    /** Names the answers that are being read, and what is open of microphone, camera and sound. */
    streams(): string[]
  }
}

function keepCount(): void {
  const timers = new Map<number, string>()
  const { setTimeout, setInterval, clearTimeout } = window
  const forget = (id: number) => {
    timers.delete(id)
    clearTimeout(id)
  }
  Object.assign(window, {
    clearTimeout: forget,
    clearInterval: forget,
    setInterval(run: () => void, ms: number) {
      const id = setInterval(run, ms)
      // The socket's heartbeat lasts for the run.
      if (ms !== 30000) timers.set(id, `every ${ms} ms: ${run}`)
      return id
    },
    setTimeout(run: () => void, ms = 0) {
      const id: number = setTimeout(() => {
        timers.delete(id)
        run()
      }, ms)
      // Toasts end by themselves, and the home tab's carousel turns for the run.
      if (ms > 4000) timers.set(id, `in ${ms} ms: ${run}`)
      return id
    },
  })

  let listeners: { target: EventTarget; type: string; run: unknown }[] = []
  for (const target of [window, document] as EventTarget[]) {
    const { addEventListener, removeEventListener } = target
    const others = (type: string, run: unknown) =>
      listeners.filter((one) => one.target !== target || one.type !== type || one.run !== run)
    target.addEventListener = (type, run, options) => {
      listeners = [...others(type, run), { target, type, run }]
      addEventListener.call(target, type, run, options)
    }
    target.removeEventListener = (type, run, options) => {
      listeners = others(type, run)
      removeEventListener.call(target, type, run, options)
    }
  }

  const players = new Set<HTMLMediaElement>()
  const { play } = HTMLMediaElement.prototype
  HTMLMediaElement.prototype.play = function () {
    players.add(this)
    return play.call(this)
  }

  window.running = () => {
    for (const player of players) if (player.paused) players.delete(player)
    return {
      lasting: [...timers.values(), ...[...players].map(({ src }) => `playing ${src}`), ...window.streams()],
      listeners: listeners.map(({ type }) => type),
    }
  }
}

function watchStreams(): void {
  const opened: { name: string; isOpen(): boolean }[] = []
  window.streams = () => opened.filter(({ isOpen }) => isOpen()).map(({ name }) => name)

  const { getReader } = ReadableStream.prototype
  Object.assign(ReadableStream.prototype, {
    getReader() {
      const reader = getReader.call(this)
      let isRead = true
      const end = () => (isRead = false)
      reader.closed.then(end, end)
      opened.push({ name: 'answer', isOpen: () => isRead })
      return reader
    },
  })

  const { getUserMedia } = MediaDevices.prototype
  MediaDevices.prototype.getUserMedia = async function (wanted) {
    const stream = await getUserMedia.call(this, wanted)
    for (const track of stream.getTracks())
      opened.push({ name: track.kind === 'audio' ? 'microphone' : 'camera', isOpen: () => track.readyState === 'live' })
    return stream
  }

  window.AudioContext = class extends AudioContext {
    constructor() {
      super()
      opened.push({ name: 'audio context', isOpen: () => this.state !== 'closed' })
    }
  }
}

test.use({ contextOptions: { reducedMotion: 'reduce' } })

test.beforeEach(async ({ page }) => {
  await page.addInitScript(keepCount)
  await page.addInitScript(watchStreams)
})

const pages = allPages.filter((path) => !tabs.includes(path))

for (const account of new Set(pages.map(visitorOf))) {
  test(`the pages of ${account}, opened and closed twice, leave nothing behind`, async ({ phone }) => {
    test.setTimeout(20 * 60000)
    const { page } = phone
    const browser = await page.context().newCDPSession(page)
    const running = () => page.evaluate(() => window.running())
    const addresses = new Map<string, string>()
    for (const path of pages.filter((path) => visitorOf(path) === account)) {
      addresses.set(path, await usualAddress(phone.url, path))
    }
    await phone.signIn(account)
    await phone.open()
    await phone.answered()

    /** Gives the script memory afterwards. */
    async function round(isSecond: boolean): Promise<number> {
      for (const [path, address] of addresses) {
        const before = await running()
        await phone.open(address)
        await phone.answered()
        await leave(phone)
        await phone.answered()
        const fresh = async () => (await running()).lasting.filter((one) => !before.lasting.includes(one))
        await expect.soft.poll(fresh, `still running after ${path}`).toEqual([])
        // What a library sets up once, it has set up in the first round.
        if (isSecond)
          expect
            .soft((await running()).listeners.length, `listeners after ${path}`)
            .toBeLessThanOrEqual(before.listeners.length)
      }
      await browser.send('HeapProfiler.collectGarbage')
      return (await browser.send('Runtime.getHeapUsage')).usedSize
    }

    const first = await round(false)
    const growth = ((await round(true)) - first) / 1024 / 1024
    console.log(`${addresses.size} pages: the second round added ${growth.toFixed(1)} MB`)
    expect(growth).toBeLessThan(5)
  })
}

const ask = (phone: Phone) => say(phone, '怎么求极限')
const scan = (phone: Phone) => phone.pressNamed('扫一扫')

async function orderPaper(phone: Phone): Promise<void> {
  await phone.type('如：福建专升本(必填)', '专升本')
  await phone.type('如：语文(必填)', '高数')
  for (const text of ['请选择题型(必填)', '计算题']) await phone.press(text)
  await phone.front.getByLabel('题数').fill('2')
  for (const text of ['下一步', '点击发送', '实时生成']) await phone.press(text)
}

/** The finger stays down. */
async function speak(phone: Phone): Promise<void> {
  await phone.pressNamed('语音')
  await phone.find(/^按住 ?说话$/).hover()
  await phone.page.mouse.down()
}

async function speakInRoom(phone: Phone): Promise<void> {
  await phone.press(/人齐了就开/)
  await speak(phone)
}

/** A tapped push opens another page above. */
async function cover(phone: Phone): Promise<void> {
  await phone.control('push', { userId: 'student', payload: { clockId: '1', sound: '/zembrit/bell.mp3' }, tap: true })
  await phone.isOn('pages/home/studyRoom/alarmCock/list/list')
}

const back = (phone: Phone) => phone.back()
const chatWith = (id: string) => `pages/message/privateChat/privateChat?otherId=${id}&otherName=同学`
const recorder = ['audio context', 'microphone']

type Step = (phone: Phone) => Promise<void>
const interruptions: [name: string, Account, address: string, begin: Step, streams: string[], end: Step][] = [
  ['an answer that is left', 'student', 'pages/home/AIRequest/index/index', ask, ['answer'], leave],
  ["the AI user's answer that is left", 'student', `${chatWith('xiaozhi')}&isAiChat=1`, ask, ['answer'], leave],
  ['a paper that is left', 'teacher', 'pages/home/AIRequest/teacherAI/teacherAI', orderPaper, ['answer'], leave],
  ['a voice message that is left', 'student', chatWith('friend'), speak, recorder, leave],
  ['a voice message that is covered', 'student', chatWith('friend'), speak, recorder, cover],
  [
    "a battle room's voice line whose panel is closed",
    'friend',
    'pages/home/answerPK/invitePK/invitePK?roomId=7001&pkType=3',
    speakInRoom,
    recorder,
    back,
  ],
  ['a scan that is left', 'student', 'pages/mine/index', scan, ['camera'], back],
  ['a scan that is covered', 'student', 'pages/mine/index', scan, ['camera'], cover],
]

for (const [name, account, address, begin, streams, end] of interruptions) {
  test(`${name} midway leaves no stream open`, async ({ phone }) => {
    const open = () => phone.page.evaluate(() => window.streams())
    await phone.control('aiStream', { text: '慢'.repeat(20000), pause: 300 })
    await phone.signIn(account, { province: '41', business: '1', subjectType: '101' })
    await phone.open(address)
    await phone.front.waitFor()
    await phone.answered()
    await begin(phone)
    await expect.poll(open, { timeout: 20000 }).toEqual(streams)
    await end(phone)
    await expect.poll(open).toEqual([])
  })
}
