import { readReply } from '../src/common/received'
import { writeAddress } from '../src/framework/address'
import { pageTable } from '../src/pageTable'
import { expect, type Account, type Phone } from './journey'
import { usualQueries, visitors, type Ask } from './usualQueries'

export const allPages = Object.keys(pageTable)
export const tabs = allPages.filter((path) => pageTable[path as keyof typeof pageTable].tab)

export const visitorOf = (path: string): Account =>
  Object.entries(visitors).find(([beginning]) => path.startsWith(beginning))?.[1] ?? 'student'

/** Asks the stand-in service as this account. */
export function askAs(serviceUrl: string, account: Account): Ask {
  const send = async (call: string, args: object, method: string, headers = {}) => {
    const isRead = method === 'GET'
    const address = `${serviceUrl}/app${call}${isRead ? `?${new URLSearchParams(args as Record<string, string>)}` : ''}`
    const body = isRead ? undefined : JSON.stringify(args)
    const reply = await fetch(address, { method, headers: { 'content-type': 'application/json', ...headers }, body })
    return readReply(await reply.text(), isRead) as Awaited<ReturnType<Ask>>
  }
  return async (call, args = {}, method = 'GET') => {
    const { obj } = await send('/home/accountLog', { account, password: 'zembrit' }, 'POST')
    return send(call, args, method, { UserId: obj.id, AuthToken: obj.token })
  }
}

/** The address of a page with its usual query, as `Phone.open` takes it. */
export async function usualAddress(
  serviceUrl: string,
  path: string,
  change?: (name: string, value: unknown) => unknown,
): Promise<string> {
  const usual = (usualQueries as Record<string, object | undefined>)[path]
  const query = typeof usual === 'function' ? await usual(askAs(serviceUrl, visitorOf(path))) : { ...usual }
  return writeAddress({ path, query: JSON.parse(JSON.stringify(query), change) }).slice(1)
}

/** Leaves by the arrow on the screen and says yes to whatever is asked, until a tab shows. */
export async function leave(phone: Phone): Promise<void> {
  const front = phone.front
  const agree = phone.page.locator('.van-dialog__confirm').locator('visible=true')
  const arrow = front
    .getByRole('button', { name: '返回', exact: true })
    .or(front.locator('header').getByRole('button', { name: '取消', exact: true }))
  await expect(async () => {
    await phone.atRest()
    if (tabs.includes((await front.getAttribute('data-page'))!)) return
    const way = agree.or(arrow).last()
    // The live room's bar belongs to the web page in its frame.
    const framed = front.frameLocator('iframe').getByRole('button', { name: '返回', exact: true })
    await ((await way.count()) ? way : framed).dispatchEvent('click', {}, { timeout: 1000 })
    throw new Error('Still on a page')
  }, 'a way back').toPass({ intervals: [30], timeout: 15000 })
}
