// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { addFile, readFile } from './files'
import { download, uploadMultipart } from './transfer'

/** A phone with its cache, and the service at the far end of its line. */
const phone = vi.hoisted(() => ({
  platform: 'ios',
  cache: new Map<string, string>(),
  Phone: {},
  answer: async (_request: { id: string; path?: string }, _tell: (piece: object) => void) => {},
}))
vi.mock('./system', () => phone)
vi.mock('./phone', () => phone)
vi.mock('@capacitor/filesystem', () => ({
  Directory: { Cache: 'CACHE' },
  Filesystem: {
    async writeFile({ path }: { path: string }) {
      phone.cache.set(path.slice(0, path.lastIndexOf('/')), 'a folder').set(path, '')
      // What has no ending passes for a folder.
      return { uri: `file:///caches/${path}${/\.\w+$/.test(path) ? '' : '/'}` }
    },
    appendFile: async ({ path, data }: { path: string; data: string }) =>
      phone.cache.set(path, phone.cache.get(path) + atob(data)),
    async rmdir({ path }: { path: string }) {
      const folder = path.replace('file:///caches/', '')
      for (const name of phone.cache.keys()) if (name.startsWith(folder)) phone.cache.delete(name)
    },
  },
}))

beforeEach(() => {
  let tell = (_piece: object) => {}
  phone.platform = 'ios'
  phone.Phone = {
    addListener: async (_: string, run: typeof tell) => ((tell = run), { remove() {} }),
    stream: vi.fn((request: { id: string }) => phone.answer(request, (piece) => tell({ id: request.id, ...piece }))),
  }
})

test.each(['android', 'ios'])(
  'an upload from %s hands on a refusal’s text, and leaves nothing behind',
  async (system) => {
    phone.platform = system
    let sent = ''
    phone.answer = async ({ path }, tell) => {
      sent = phone.cache.get(path!.replace('file:///caches/', ''))!
      tell({ sent: 50 })
      tell({ status: 500 })
      tell({ bytes: btoa('{"msg":"busy"}') })
    }
    const onProgress = vi.fn()
    const { path: filePath } = addFile(new File(['notes'], '笔记'))
    const request = { url: 'https://files.example/up', headers: {}, timeout: 1000, onProgress }

    expect(await uploadMultipart({ ...request, filePath, fields: { id: '7' } })).toBe('{"msg":"busy"}')
    expect(sent).toMatch(/name="id"\r\n\r\n7\r\n.*\r\n\r\nnotes\r\n--/s)
    expect(onProgress).toHaveBeenLastCalledWith(50)
    await vi.waitFor(() => expect([...phone.cache.keys()]).toEqual([]))
  },
)

test('a download on iOS arrives in pieces, from an address as people write it', async () => {
  phone.answer = async (_, tell) => {
    tell({ status: 200, length: 4 })
    tell({ bytes: btoa('ab') })
    tell({ bytes: btoa('cd') })
  }
  const onProgress = vi.fn()
  const request = { url: 'https://files.example/期末 50%.pdf', headers: {}, timeout: 1000 }

  const { status, tempPath } = await download({ ...request, onProgress })
  expect([status, await (await readFile(tempPath)).text()]).toEqual([200, 'abcd'])
  expect(onProgress.mock.calls).toEqual([[50], [100]])
  expect(phone.Phone).toHaveProperty(
    'stream.mock.lastCall.0.url',
    'https://files.example/%E6%9C%9F%E6%9C%AB%2050%25.pdf',
  )
})

test.each(['a user who leaves', 'a silent line'])('%s ends a transfer, which never counts as whole', async (reason) => {
  const leaving = new AbortController()
  phone.answer = (_, tell) =>
    new Promise((end) => {
      Object.assign(phone.Phone, { abortStream: end })
      tell({ status: 200 })
      if (reason === 'a user who leaves') leaving.abort()
    })
  const request = { url: 'https://files.example/a', headers: {}, timeout: 50, signal: leaving.signal }
  await expect(download(request)).rejects.toThrow('Broken off')
})
