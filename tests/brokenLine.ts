import type { Phone } from './journey'

/** The reply alone, the request too, or the line while the service is still at work: it ends after the first look-up. */
export const losses = ['reply', 'request', 'line'] as const

/**
 * Presses a button whose call is lost. What has arrived is found by the app itself; otherwise the user does something
 * `meanwhile`, and presses again.
 */
export async function pressOverBrokenLine(
  phone: Phone,
  loss: (typeof losses)[number],
  { button, call, lookUp }: { button: string; call: string; lookUp: string },
  meanwhile: () => Promise<unknown> = async () => {},
): Promise<void> {
  const { page } = phone
  await page.route(
    `**/${call}`,
    async (route) => {
      if (loss === 'reply') await route.fetch()
      await route.abort()
    },
    { times: 1 },
  )
  const failure = page.waitForEvent('requestfailed', (request) => request.url().endsWith(call))
  await phone.press(button)
  const request = await failure
  if (loss === 'reply') return
  await page.waitForResponse((response) => response.url().includes(lookUp))
  if (loss === 'line') await page.request.fetch(request)
  await phone.see('网络异常，请稍后再试')
  await meanwhile()
  await phone.press(button)
}
