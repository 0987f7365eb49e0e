import { writeAddress } from '../src/framework/address'
import type { Account } from './journey'
import { usualQueries, visitors, type Ask } from './usualQueries'

export const visitorOf = (path: string): Account =>
  Object.entries(visitors).find(([beginning]) => path.startsWith(beginning))?.[1] ?? 'student'

/** The address of a page with its usual query, as `Phone.open` takes it. */
export async function usualAddress(serviceUrl: string, path: string): Promise<string> {
  const send = async (call: string, args: object, method: string, headers = {}) => {
    const fields = new URLSearchParams(args as Record<string, string>)
    const address = `${serviceUrl}/app${call}${method === 'GET' ? `?${fields}` : ''}`
    return (await fetch(address, { method, headers, body: method === 'GET' ? undefined : fields })).json()
  }
  const ask: Ask = async (call, args = {}, method = 'GET') => {
    const { obj } = await send('/home/accountLog', { account: visitorOf(path), password: 'zembrit' }, 'POST')
    return send(call, args, method, { UserId: obj.id, AuthToken: obj.token })
  }
  const usual = (usualQueries as Record<string, object | undefined>)[path]
  const query = typeof usual === 'function' ? await usual(ask) : { ...usual }
  return writeAddress({ path, query }).slice(1)
}
