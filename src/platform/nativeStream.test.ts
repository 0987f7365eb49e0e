// @vitest-environment happy-dom
import { Filesystem } from '@capacitor/filesystem'
import { beforeEach, expect, test, vi } from 'vitest'
import { addFile, readFile, saveImageToAlbum } from './files'
import { download, uploadMultipart } from './transfer'

/** A phone with its cache, and the service at the far end of its line. */
const phone = vi.hoisted(() => ({
  platform: 'ios',
  cache: new Map<string, string>(),
  Phone: {},
  answer: async (_request: { id: string; path?: string }, _tell: (piece: object) => unknown) => {},
}))
vi.mock('./system', () => phone)
vi.mock('./phone', () => phone)
vi.mock('@capacitor/filesystem', () => ({
  Directory: { Cache: 'CACHE' },
  Filesystem: {
    async writeFile({ path }: { path: string }) {
      if (path.split('/').some((name) => name.length > 255)) throw new Error('File name too long')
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

const listeners: ((piece: object) => void)[] = []

/** As an iPhone does: one listener after the other, while the page runs on and may take one away. */
async function tell(piece: object): Promise<void> {
  for (let place = 0; place < listeners.length; place++) {
    listeners[place](piece)
    await new Promise((resolve) => setTimeout(resolve))
  }
}

beforeEach(() => {
  phone.platform = 'ios'
  phone.Phone = {
    async addListener(_: string, run: (typeof listeners)[0]) {
      listeners.push(run)
      return { remove: () => listeners.splice(listeners.indexOf(run), 1) }
    },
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

test('an upload that a full phone can’t copy leaves nothing behind', async () => {
  vi.spyOn(Filesystem, 'appendFile').mockRejectedValueOnce(new Error('No space left'))
  const { path: filePath } = addFile(new File(['notes'], 'a.txt'))
  const request = { url: 'https://files.example/up', headers: {}, timeout: 1000, fields: {}, filePath }
  await expect(uploadMultipart(request)).rejects.toThrow('No space left')
  await vi.waitFor(() => expect([...phone.cache.keys()]).toEqual([]))
})

test.each([
  ['image/png', 'image/png'],
  ['application/octet-stream', 'image/jpeg'],
])('a picture without a name, served as %s, gets into the album as %s', async (served, type) => {
  const saveImage = vi.fn(async () => {})
  phone.Phone = { saveImage }
  await saveImageToAlbum(`data:${served};base64,${'A'.repeat(400)}`)
  expect(saveImage).toHaveBeenCalledExactlyOnceWith({ path: expect.stringMatching(/\/\d+\.(png|jpeg)$/), type })
})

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

test('of two downloads at once, the one that ends first costs the other nothing', async () => {
  const request = { url: 'https://files.example/a', headers: {}, timeout: 1000 }
  let end = () => {}
  phone.answer = () => new Promise((resolve) => (end = resolve))
  const first = download(request)
  await vi.waitFor(() => expect(phone.Phone).toHaveProperty('stream.mock.calls.length', 1))
  phone.answer = async (_, tell) => {
    await tell({ status: 200 })
    const telling = tell({ bytes: btoa('ab') })
    end()
    await telling
  }
  const { tempPath } = await download(request)
  expect(await (await readFile(tempPath)).text()).toBe('ab')
  await first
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
