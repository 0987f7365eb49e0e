import type { Locator } from '@playwright/test'
import { expect, test, type Phone } from './journey'

/** Android draws letters, and with them lines, as large as the phone is set to. Lengths and icons stay as they are. */
async function enlargeLetters({ page }: Phone): Promise<void> {
  await page.route('**/*.css', async (route) => {
    const response = await route.fetch()
    const styles = await response.text()
    const larger = styles.replace(/(font(?:-size)?:)([\d.]+)rem/g, (_, name, size) => `${name}${2 * size}rem`)
    await route.fulfill({ response, body: `${larger} i { width: 0.5em !important; height: 0.5em !important }` })
  })
}

/** That all letters of a button are on the screen, and none is cut off at its side. */
async function seeWhole(text: Locator): Promise<void> {
  await text.waitFor()
  const isWhole = await text.evaluate((element) => {
    const range = document.createRange()
    range.selectNodeContents(element)
    const button = element.closest('button')!.getBoundingClientRect()
    const size = parseFloat(getComputedStyle(element).fontSize)
    // A line is higher than its letters.
    return [...range.getClientRects()].every(
      ({ right, bottom, height }) =>
        right <= Math.min(button.right + 1, innerWidth) && bottom - (height - size) / 2 <= innerHeight,
    )
  })
  expect(isWhole, `${await text.textContent()} is whole`).toBe(true)
}

test('in the largest letters a small phone’s user can agree to the terms, and finds the way', async ({ phone }) => {
  await enlargeLetters(phone)
  await phone.page.setViewportSize({ width: 360, height: 640 })
  await phone.page.addInitScript(() => (window.zembritPhone = { isFirstRun: true }))
  await phone.signIn('student')
  await phone.open()
  await phone.press('同意')
  for (const name of ['知识问答', '学情分析', '首页', 'AI题库']) await seeWhole(phone.find(name))
  await phone.press('社区')
  await seeWhole(phone.find('发帖'))
})

test('formulas fit the phone’s larger letters, and a picture of a page is still whole', async ({ phone }) => {
  const { page } = phone
  const formula = phone.front.locator('mjx-container')
  async function look() {
    await phone.control('next', { path: '/home/getAgreement', reply: { success: 1, obj: '<p>若 $x^2=4$</p>' } })
    await phone.open('pages/common/richTextPage/index?type=1')
    const width = Math.round((await formula.boundingBox())!.width)
    const fonts = await page.evaluate(() =>
      [...document.styleSheets]
        .flatMap(({ cssRules }) => [...cssRules])
        .filter((rule) => rule instanceof CSSFontFaceRule && /MJX/.test(rule.cssText))
        .map((rule) => (rule as CSSFontFaceRule).style.getPropertyValue('size-adjust') || '100%'),
    )
    await phone.open('pages/question/test')
    await phone.press('生成组卷图片')
    const picture = await phone.front.locator('img').getAttribute('src')
    return { width, fonts: [...new Set(fonts)], picture }
  }
  const usual = await look()

  // Android tells that letters are twice as large, while an `em` and a `rem` stay. Here all is drawn as before.
  await page.addInitScript(() => {
    const read = getComputedStyle
    window.getComputedStyle = (...of) => {
      const style = read(...of)
      const fontSize = `${2 * parseFloat(style.fontSize)}px`
      return new Proxy(style, {
        get(_, name) {
          const value = name === 'fontSize' ? fontSize : Reflect.get(style, name)
          return typeof value === 'function' ? value.bind(style) : value
        },
      })
    }
  })
  await page.reload()
  expect(await look()).toEqual({ ...usual, fonts: ['50%'] })
})
