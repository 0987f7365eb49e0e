import { platform } from './system'

const prefix = 'secret.'
const isKept = `${prefix}kept`
const secrets = new Map<string, string>()

type Keychain = typeof import('capacitor-secure-storage-plugin').SecureStoragePlugin

async function inKeychain(run: (keychain: Keychain) => Promise<unknown>): Promise<void> {
  const { SecureStoragePlugin } = await import('capacitor-secure-storage-plugin')
  await run(SecureStoragePlugin)
}

const loadFromPhone = () =>
  inKeychain(async (keychain) => {
    // The keychain of iOS outlives the app; what an earlier installation left there is not this one's.
    if (!localStorage.getItem(isKept)) await keychain.clear()
    const { value: keys } = await keychain.keys()
    // A secret that a restored backup brought along can't be read any more and counts as absent.
    const read = (key: string) =>
      keychain.get({ key }).then(
        ({ value }) => secrets.set(key, value),
        () => undefined,
      )
    await Promise.all(keys.map(read))
  })

function loadFromBrowser(): void {
  for (const [key, value] of Object.entries(localStorage)) {
    if (key.startsWith(prefix)) secrets.set(key.slice(prefix.length), value)
  }
}

/** Texts for this app's eyes only: in the phone's keychain or keystore, and in memory from `load` on. */
export const secretStore = {
  async load(): Promise<void> {
    if (platform === 'web') loadFromBrowser()
    else await loadFromPhone().catch((error) => console.warn('The keychain does not answer', error))
  },
  get: (key: string) => secrets.get(key) ?? '',
  set(key: string, value: string): void {
    secrets.set(key, value)
    if (platform === 'web') return localStorage.setItem(prefix + key, value)
    localStorage.setItem(isKept, '1')
    inKeychain((keychain) => keychain.set({ key, value }))
  },
  remove(key: string): void {
    secrets.delete(key)
    if (platform === 'web') localStorage.removeItem(prefix + key)
    else inKeychain((keychain) => keychain.remove({ key }).catch(() => undefined))
  },
  clear(): void {
    for (const key of [...secrets.keys()]) secretStore.remove(key)
  },
}
