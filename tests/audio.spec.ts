/*
 * Drives the audio programmes: playing through the episodes, seeking, speeds, the sleep timer,
 * other sounds that take over, and reviews. Most tests open the same programme through
 * openProgramme and read the state from the page: the pressed row, the slider and the time shown.
 * Where the page can't tell what sounds, noteSounds records the media elements. It has to be added
 * before the page loads, since it replaces the browser's play method.
 */
import { hold } from './chatting'
import { expect, test, type Phone } from './journey'

declare global {
  interface Window {
    /** Every sound and video that was played, the newest first. */
    sounds: HTMLMediaElement[]
  }
}

/**
 * Runs inside the page, so it can use nothing from this module. A sound that is played again moves
 * to the front instead of being listed twice, which makes sounds[0] the one started last, and
 * elements that aren't in the document are noted too.
 */
function noteSounds(): void {
  const { play } = HTMLMediaElement.prototype
  window.sounds = []
  HTMLMediaElement.prototype.play = function () {
    window.sounds = [this, ...window.sounds.filter((sound) => sound !== this)]
    return play.call(this)
  }
}

const target = { subjectType: '101', compulsory: '0' }

async function openProgramme(phone: Phone): Promise<void> {
  await phone.open('pages/home/xuebaAudio/list/list')
  await phone.press('推荐')
  // Waits until the other programme has gone from the list, so that the tap doesn't hit a row that
  // is about to move.
  await phone.dontSee('高等数学 · 睡前复盘')
  await phone.press('高等数学 · 考点带背')
  await phone.see('00:20')
}

const row = (phone: Phone, name: string) => phone.page.getByRole('button', { name: new RegExp(`^\\d+ ${name}`) })
const playing = (phone: Phone, name: string) => expect(row(phone, name)).toHaveAttribute('aria-pressed', 'true')
const slider = (phone: Phone) => phone.page.getByRole('slider')

/** Waits until the given seconds more of the episode have played. */
async function listen(phone: Phone, seconds: number): Promise<void> {
  // The slider's value is the position in seconds: from 3, listen(phone, 2) waits for 5. Seeking
  // or a change of episode during the wait would spoil the comparison.
  const position = async () => Number(await slider(phone).inputValue())
  const from = await position()
  await expect.poll(position, { timeout: 10000 }).toBeGreaterThanOrEqual(from + seconds)
}

test('a programme runs into its next episode, and the time listened is reported', async ({ phone }) => {
  test.slow()
  const [first, second] = ['先弄清考什么', '必背的核心概念']
  // Joins the last digit of each episode's id in the order of the calls: ids that end in 1, 1 and
  // 2 give 112. The two calls name the id differently, hence the two fields.
  const episodesOf = async (path: string) =>
    (await phone.calls(path)).map(({ args }) => String(args.auditId ?? args.id).at(-1)).join('')
  await phone.signIn('student', target)
  await openProgramme(phone)
  await phone.pressNamed('上一集')
  await phone.see('到头了~')
  await phone.press('节目')

  await phone.tap(row(phone, first))
  await listen(phone, 2)
  await phone.tap(row(phone, first))
  await expect.poll(() => episodesOf('/home/addAuditTime')).toBe('1')
  await phone.tap(row(phone, first))
  await listen(phone, 2)
  // Going on after a pause is not a new play, so the count stays at one although the row was
  // tapped three times.
  expect(await episodesOf('/home/addAudioPlayCount')).toBe('1')

  // One second before the end of an episode of 20, so that it runs out by itself and the next one
  // begins.
  await slider(phone).fill('19')
  await playing(phone, second)
  await phone.see('00:29')
  await listen(phone, 2)
  await phone.tap(row(phone, first))
  await phone.see('00:20')
  await playing(phone, first)
  await listen(phone, 2)
  await phone.back()
  // The time is reported whenever listening to an episode ends: at the pause (1), at its end (1),
  // at the change away from the second (2) and on leaving the page (1). Plays are counted at a
  // fresh start, hence 121.
  await expect.poll(() => episodesOf('/home/addAuditTime')).toBe('1121')
  expect(await episodesOf('/home/addAudioPlayCount')).toBe('121')
  expect((await phone.calls('/home/addAuditTime'))[0].args.endTime).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/)
  expect(await phone.page.evaluate('zembritPhone.done.keepAwake')).toBe(false)
})

test('the sleep timer reads the clock, speeds are for members, and a lost sound is tried again and sought', async ({
  phone,
}) => {
  await phone.signIn('student', target)
  await openProgramme(phone)
  await phone.press('1.0 X')
  await phone.press('1.5 X')
  await phone.see('此项是会员特权，请先购买会员~')
  await phone.press('1.0 X')
  await phone.see('2.0 X')
  await phone.page.touchscreen.tap(200, 600)
  await phone.dontSee('2.0 X')

  await phone.page.route('**/tune-29.wav', (route) => route.abort())
  await phone.pressNamed('下一集')
  await phone.see('音频加载失败~')
  await phone.page.unrouteAll()
  await phone.pressNamed('播放')
  await phone.see('00:29')

  await phone.pressNamed('暂停')
  const { x, y, width, height } = (await slider(phone).boundingBox())!
  // Drags across half the width from near the left edge. Half of 29 seconds is 14.5, which with
  // the small offset falls between 14 and 17.
  await phone.swipe({ x: x + 10, y: y + height / 2 }, width / 2)
  await phone.see(/^00:1[4-7]$/)
  await listen(phone, 1)
  await phone.pressNamed('后退15秒')
  await phone.see(/^00:0\d$/)

  await phone.press('定时关闭')
  await phone.press('15分钟')
  await phone.see(/^14:5\d$/)
  // Puts the clock 15 minutes ahead while hardly any time passes. A timer that counted its own
  // ticks would still show over 14 minutes; one that reads the clock ends at once.
  await phone.page.evaluate(() => {
    const { now } = Date
    Date.now = () => now() + 15 * 60_000
  })
  await phone.see('定时结束，已暂停播放')
  await phone.see('定时关闭')
  await expect(phone.page.getByRole('button', { name: '播放', exact: true })).toBeVisible()
})

test("a member's speed holds for the next episode too", async ({ phone }) => {
  await phone.page.addInitScript(noteSounds)
  await phone.signIn('member', { ...target, userInfo: '{"isMember":"1"}' })
  await openProgramme(phone)
  await phone.press('1.0 X')
  await phone.press('2.0 X')
  await phone.pressNamed('下一集')
  await phone.see('00:29')
  await phone.see('2.0 X')
  // A media element goes back to its default rate when it loads another source, so the speed has
  // to be set anew for each episode. The label alone wouldn't show whether that was done.
  expect(await phone.page.evaluate(() => window.sounds[0].playbackRate)).toBe(2)
})

test('a programme gives way to what begins above it, but to no bell, and goes on from where its line broke', async ({
  phone,
}) => {
  test.slow()
  // The file names of the sounds that aren't paused, the newest first.
  const heard = () =>
    phone.page.evaluate(() => window.sounds.filter(({ paused }) => !paused).map(({ src }) => src.split('/').pop()))
  const chat = 'pages/message/groupChat/groupChat?otherId=1&otherName=冲刺群'
  const record = async () => {
    await phone.press('8″')
    await phone.see(/^[4-7]″$/)
    await phone.pressNamed('语音')
    await hold(phone, phone.find('按住说话'), () => phone.see('松手发送，上移取消'))
    await phone.see('继续播放')
  }
  await phone.page.addInitScript(noteSounds)
  await phone.signIn('student', target)
  await openProgramme(phone)

  // Each row gives a page, what begins to sound there, and what may still be heard afterwards. The
  // programme is missing from all four results, so it has paused; recording silences the voice
  // message as well.
  for (const [address, begin, others] of [
    [chat, () => phone.press('8″'), ['music.wav']],
    [chat, record, []],
    ['pages/home/course/singlePoint/singlePoint?subsectionId=60001001', () => phone.see('00:30'), ['60001001.mp4']],
    ['pages/home/liveRoom/liveRoom?channel=880001', () => phone.page.locator('iframe').waitFor(), []],
  ] as const) {
    // That starts it, and it doesn't come to its end on a busy machine.
    await slider(phone).fill('1')
    await phone.control('push', { userId: 'student', payload: { sound: '/zembrit/sound/bell.wav' } })
    // The bell sounds together with the programme, which goes on below it.
    await expect.poll(heard).toEqual(['bell.wav', 'tune-20.wav'])
    await phone.open(address)
    await begin()
    await expect.poll(heard).toEqual(others)
    await phone.back()
  }
  await phone.press('确定')

  await slider(phone).fill('12')
  await listen(phone, 0.1)
  // A made-up error event takes the place of a broken line. The seek to 12 has started the
  // programme again and so put it first in the list.
  await phone.page.evaluate(() => window.sounds[0].dispatchEvent(new Event('error')))
  await phone.see('音频加载失败~')
  await phone.pressNamed('播放')
  // The retry goes on from about where it was; a start from the beginning would show 00:00.
  await phone.see(/^00:1[3-9]$/)
})

test('a review is posted by a tap beside its field, not by leaving, and only own ones can be deleted', async ({
  phone,
}) => {
  await phone.signIn('teacher', target)
  await openProgramme(phone)
  await phone.type('说点什么', '讲得')
  await phone.pressNamed('返回')
  await phone.press('高等数学 · 考点带背')
  await phone.type('说点什么', '讲得很清楚')
  // Taking the focus from the field may not post the review, nor may the change to another tab
  // after it. The empty list of sent reviews below covers these and the earlier leaving of the
  // page.
  await phone.page.evaluate(() => (document.activeElement as HTMLElement).blur())
  await phone.press('节目')
  await phone.answered()
  expect(await phone.sent('addAudioApply')).toEqual([])

  await phone.type('说点什么', '讲得很清楚')
  await phone.press('评价')
  await phone.see('评论成功~')
  await phone.see('讲得很清楚')
  // One button to delete, for the review just written; those of others offer none.
  await expect(phone.page.getByRole('button', { name: '删除' })).toHaveCount(1)
  await phone.pressNamed('删除')
  await phone.press('确定')
  await phone.dontSee('讲得很清楚')
})
