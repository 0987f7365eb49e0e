/*
 * Starts a service and talks to it over HTTP, so that tests get replies as the app does. The
 * arguments of get travel in the query and those of post in the body, and both hand the response
 * to read for parsing. control gives back the bare response instead. Whoever starts a client has
 * to call stop at the end.
 */
import type { ApiReply } from '@/common/api/call'
import { startService } from './index'
import { isIdName } from './server/wire'

/** A service of its own for a test file, and the calls that the app would make of it. */
export async function startTestClient(options: Parameters<typeof startService>[0] = {}) {
  const service = await startService(options)
  const { url } = service

  async function read(response: Response) {
    // Like the app it takes ids for texts.
    const idsAsTexts = (name: string, value: unknown) =>
      typeof value === 'number' && isIdName(name) ? String(value) : value
    return JSON.parse(await response.text(), idsAsTexts) as ApiReply<any, any> // eslint-disable-line @typescript-eslint/no-explicit-any
  }
  const headers = (token: string) => ({ UserId: token === '1' ? '1' : 'someone', AuthToken: token })

  return {
    url,
    stop: service.stop,
    get: async (path: string, args: Record<string, string> = {}, token = '1') =>
      read(await fetch(`${url}/app/${path}?${new URLSearchParams(args)}`, { headers: headers(token) })),
    // fetch derives the content type from the body: form-encoded for URLSearchParams, multipart
    // with its boundary for FormData.
    post: async (path: string, args: Record<string, string> | FormData = {}, token = '1') =>
      read(
        await fetch(`${url}/app/${path}`, {
          method: 'POST',
          headers: headers(token),
          body: args instanceof FormData ? args : new URLSearchParams(args),
        }),
      ),
    control: async (name: string, args: object = {}) =>
      fetch(`${url}/_control/${name}`, { method: 'POST', body: JSON.stringify(args) }),
    // Has to be called on the client object, since it reaches post through this.
    async signIn(account: string): Promise<string> {
      const { obj } = await this.post('/home/accountLog', { account, password: 'zembrit' })
      return obj.token
    },
  }
}
