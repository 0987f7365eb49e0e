/*
 * Tries what the app does with the devices of a phone: scanning with the camera, choosing a
 * picture, playing a clip and recording a voice. `playDevices` is installed before the app loads
 * and puts a canvas in place of the camera. Tracks are added to `window.tracks` in the order they
 * were opened and are not taken out, so `expectDevices` compares the whole history of the page and
 * reveals a device that was left on.
 */
import { expect, test, type Phone } from './journey'

declare global {
  interface Window {
    /** Every track of a camera or a microphone that the app was given. */
    tracks: MediaStreamTrack[]
    /** Stands for the permission question: devices open once it has settled. */
    permission?: Promise<void>
    /**
     * Settles `permission`. It is set by the test that makes the question wait.
     */
    grant(): void
    /** What the camera sees. */
    scene: CanvasRenderingContext2D
  }
}

/**
 * Playwright sends the source of this function to the page, so it can't use anything from outside
 * its own body.
 */
function playDevices(): void {
  // Bound because browsers refuse `getUserMedia` when it is called apart from its `mediaDevices`.
  const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices)
  const canvas = Object.assign(document.createElement('canvas'), { width: 720, height: 1280 })
  window.scene = canvas.getContext('2d')!
  window.tracks = []
  navigator.mediaDevices.getUserMedia = async (wanted) => {
    // Awaiting an undefined `permission` goes on at once, so other tests need not set it.
    await window.permission
    // A request that includes video gets the canvas's picture alone; a request for sound goes to
    // the browser.
    const stream = wanted?.video ? canvas.captureStream() : await open(wanted)
    window.tracks.push(...stream.getTracks())
    return stream
  }
}

const expectDevices = (phone: Phone, states: MediaStreamTrackState[]) =>
  expect.poll(() => phone.page.evaluate(() => window.tracks.map((track) => track.readyState))).toEqual(states)

test.beforeEach(async ({ phone }) => {
  await phone.page.addInitScript(playDevices)
  await phone.signIn('member')
})

test('the camera reads a code, and is let go however the scanner ends', async ({ phone }) => {
  await phone.open('pages/mine/index')
  await phone.pressNamed('扫一扫')
  await expectDevices(phone, ['live'])
  await phone.pressNamed('返回')
  await expectDevices(phone, ['ended'])

  await phone.pressNamed('扫一扫')
  await expectDevices(phone, ['ended', 'live'])
  // Another app takes the camera for a while.
  await phone.page.evaluate(() => window.tracks[1].stop())
  // The third track shows that the scanner asked for the camera again by itself.
  await expectDevices(phone, ['ended', 'ended', 'live'])
  await phone.page.evaluate(async () => {
    const code = new Image()
    code.src = `/zembrit/qr.png?${new URLSearchParams({ text: '/zembrit/#/pages/mine/order/index' })}`
    await code.decode()
    // Tilts the code by 0.2 radians, about 11 degrees, as a hand would hold it.
    window.scene.rotate(0.2)
    // A captured canvas yields frames when it is painted, so the code is drawn again and again.
    setInterval(() => window.scene.drawImage(code, 300, 400, 320, 320), 50)
  })
  await phone.isOn('pages/mine/order/index')
  await expectDevices(phone, ['ended', 'ended', 'ended'])
})

test('a choice that was cancelled without a word ends, and a picture may come long after the app is back', async ({
  phone,
}) => {
  const { page } = phone
  // Fires the window's event, then moves the page's clock, which has to be installed before the
  // app sets its timers.
  const pass = async (event: 'focus' | 'blur', seconds: number) => {
    await page.evaluate((name) => dispatchEvent(new Event(name)), event)
    await page.clock.fastForward(seconds * 1000)
  }
  await page.clock.install()
  await phone.open('pages/mine/index')
  await phone.pressNamed('扫一扫')
  await phone.press('相册')
  // After 61 seconds in front without a file, the app gives up and removes its input.
  await pass('focus', 61)
  await expect(page.locator('input[type=file]')).toHaveCount(0)

  const chooser = page.waitForEvent('filechooser')
  await phone.press('相册')
  // 150 seconds pass in all, but no stretch in front is longer than 30. The time in the background
  // must not count.
  await pass('focus', 30)
  await pass('blur', 90)
  await pass('focus', 30)
  // The logo holds no code, so the message proves that the late picture still arrived.
  await (await chooser).setFiles('public/static/images/logo.png')
  await phone.see('未识别到二维码~')
})

test('the clip plays, seeks, changes its rate and fills the screen', async ({ phone }) => {
  const video = phone.page.locator('video')
  const time = () => video.evaluate((one: HTMLVideoElement) => one.currentTime)
  await phone.open()
  await phone.answered()
  await phone.open('pages/home/course/singlePoint/singlePoint?subsectionId=60001001')
  await expect.poll(time).toBeGreaterThan(0)
  await phone.pressNamed('暂停')

  // A tap lands on the middle of the slider, so the clip jumps ahead.
  await phone.page.getByRole('slider', { name: '播放进度' }).tap()
  await expect.poll(time).toBeGreaterThan(13)
  await phone.press('倍速')
  await phone.press('0.5x')
  await expect(video).toHaveJSProperty('playbackRate', 0.5)

  await phone.pressNamed('播放')
  await phone.pressNamed('全屏')
  expect(await video.boundingBox()).toMatchObject({ width: 375, height: 812 })
  // The first step back leaves the full screen, not the page, and the clip plays on.
  await phone.back()
  await expect.poll(async () => (await video.boundingBox())?.height).toBeLessThan(300)
  await expect(video).toHaveJSProperty('paused', false)
})

test('a voice is an MP3 as the service wants it; a press under the permission question records nothing', async ({
  phone,
}) => {
  const { page } = phone
  await phone.open('pages/message/privateChat/privateChat?otherId=friend&otherName=同学')
  await phone.pressNamed('语音')
  await phone.find('按住说话').hover()

  // The press ends before permission is given. The microphone opens afterwards all the same, and
  // has to be let go at once.
  await page.evaluate(() => void (window.permission = new Promise((resolve) => (window.grant = resolve))))
  await page.mouse.down()
  await page.mouse.up()
  await page.evaluate(() => window.grant())
  await expectDevices(phone, ['ended'])

  await page.mouse.down()
  await expectDevices(phone, ['ended', 'live'])
  await page.waitForTimeout(2000) // the user speaks
  // Awaited from before the release, or a quick upload could be missed.
  const uploaded = page.waitForResponse(/uploadFileToAddr/)
  await page.mouse.up()
  const { obj } = await (await uploaded).json()
  await expectDevices(phone, ['ended', 'ended'])
  expect(await phone.calls('/home/uploadFileToAddr')).toHaveLength(1)

  // A frame's head: MPEG-2 layer III; 96 kbit/s at 16,000 Hz; one channel.
  const bytes = new Uint8Array(await (await fetch(obj.url)).arrayBuffer())
  // The masks drop bits that may differ between valid files: the checksum flag in the second byte,
  // padding and the private bit in the third. Both 0xf2 and 0xf3 pass as 0xf2, for example.
  expect([bytes[0], bytes[1] & 0xfe, bytes[2] & 0xfc, bytes[3] >> 6]).toEqual([0xff, 0xf2, 0xa8, 3])
  // Decoded in the page, which has an `AudioContext`. Loudness and length together rule out a
  // silent or cut recording.
  const sound = await page.evaluate(async (url) => {
    const decoded = await new AudioContext().decodeAudioData(await (await fetch(url)).arrayBuffer())
    return { seconds: decoded.duration, isHeard: decoded.getChannelData(0).some((sample) => sample > 0.05) }
  }, obj.url)
  expect(sound.isHeard).toBe(true)
  expect(sound.seconds).toBeGreaterThan(1)

  // Nothing of the recording keeps the chat in memory.
  const chat = await phone.front.evaluateHandle((element) => new WeakRef(element))
  await phone.pressNamed('返回')
  const memory = await page.context().newCDPSession(page)
  await expect
    .poll(async () => {
      await memory.send('HeapProfiler.collectGarbage')
      return chat.evaluate((reference) => !!reference.deref())
    })
    .toBe(false)
})
