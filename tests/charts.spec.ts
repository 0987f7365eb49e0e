/*
 * Holds back the chart script, asks for a picture, and lets the script go once the waiting text is
 * on the screen. The picture that comes out is then decoded in the page, and the pixels in a
 * colour of the chart are counted. The table gives the way to the button, the button itself, the
 * way to get hold of the result, and the colour.
 */
import { expect, test, type Phone } from './journey'

/** How many pixels of a picture have this colour, or nearly. */
const count = (phone: Phone, picture: string, colour: number[]) =>
  phone.page.evaluate(
    async ([src, colour]) => {
      const bitmap = await createImageBitmap(await (await fetch(src)).blob())
      const canvas = new OffscreenCanvas(bitmap.width, bitmap.height).getContext('2d')!
      canvas.drawImage(bitmap, 0, 0)
      const { data } = canvas.getImageData(0, 0, bitmap.width, bitmap.height)
      let found = 0
      // Four bytes make a pixel, and a colour of three parts leaves the fourth, the opacity, out
      // of the comparison. A part may be off by up to 7, so 0x5c (92) accepts 85 to 99.
      for (let at = 0; at < data.length; at += 4) {
        if (colour.every((part, index) => Math.abs(part - data[at + index]) < 8)) found++
      }
      return found
    },
    [picture, colour] as const,
  )

interface Picture {
  open(phone: Phone): Promise<void>
  button: string
  take(phone: Phone): Promise<string>
  /** Only the chart has it. */
  colour: number[]
}

const pictures: Record<string, Picture> = {
  'the PDF of an analysis': {
    async open(phone) {
      await phone.signIn('teacher', { subjectType: '101', userInfo: JSON.stringify({ isTeacher: '1' }) })
      await phone.open('pages/question/simulatedExam/index/index')
      await phone.tap(phone.page.locator('article', { hasText: /联考/ }).first())
    },
    button: '生成PDF',
    async take(phone) {
      await expect.poll(() => phone.sent('downPdfByImg'), { timeout: 20000 }).toHaveLength(1)
      // Flattening takes both a single picture and a list of them, and gives the first.
      return [(await phone.sent('downPdfByImg'))[0].img].flat()[0] as string
    },
    colour: [0x5c, 0xc7, 0x71],
  },
  'the study poster': {
    async open(phone) {
      await phone.control('next', { path: '/home/getTaskStatistics', delay: 1500 })
      await phone.signIn('student')
      await phone.open('pages/home/studyRoom/dataCenter/dataCenter')
    },
    button: '立即分享',
    async take(phone) {
      await phone.press('发送给朋友')
      const share = () => phone.page.evaluate(() => window.zembritPhone?.done?.share as { picture: string } | undefined)
      await expect.poll(share).toBeTruthy()
      return (await share())!.picture
    },
    colour: [0x8f, 0xb8, 0xff],
  },
}

for (const [name, { open, button, take, colour }] of Object.entries(pictures)) {
  test(`${name} shows the charts, though it was asked for before they came`, async ({ phone }) => {
    test.slow()
    // The hold has to be in place before the page opens, or the script could load unnoticed.
    const arrive = await phone.hold(/assets\/charts-/)
    // A busy machine may take longer than the app waits.
    await phone.page.addInitScript(() => {
      // The built-in function is taken out first, or the replacement would call itself. A delay of
      // exactly 3000 becomes 30000, and other delays pass unchanged.
      const { setTimeout } = window
      Object.assign(window, { setTimeout: (run: () => void, ms = 0) => setTimeout(run, ms === 3000 ? 30000 : ms) })
    })
    await open(phone)
    await phone.press(button)
    await phone.see(/生成中~$/)
    arrive()
    expect(await count(phone, await take(phone), colour)).toBeGreaterThan(500)
  })
}
