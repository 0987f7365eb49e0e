import { App } from '@capacitor/app'
import { ask } from './ask'
import { Phone } from './phone'
import { platform, readAppInfo } from './system'

type Listener = () => void

const showing = new Set<Listener>()
const hiding = new Set<Listener>()
const linked = new Set<Listener>()
let inFront = true
let launchLink = ''

function listen(listeners: Set<Listener>, run: Listener): () => void {
  listeners.add(run)
  return () => void listeners.delete(run)
}

function moved(toFront: boolean): void {
  if (toFront === inFront) return
  inFront = toFront
  for (const run of [...(toFront ? showing : hiding)]) run()
}

function openedWith(link: string): void {
  launchLink = link
  for (const run of [...linked]) run()
}

if (platform === 'web') {
  globalThis.document?.addEventListener('visibilitychange', () => moved(document.visibilityState === 'visible'))
  takeLinkOfAddress()
} else {
  App.addListener('appUrlOpen', ({ url }) => openedWith(url))
  // iOS calls the app inactive under every system dialog, so only 'pause' tells that it was left.
  App.addListener('appStateChange', ({ isActive }) => (isActive || platform === 'android') && moved(isActive))
  if (platform === 'ios') App.addListener('pause', () => moved(false))
}

function takeLinkOfAddress(): void {
  const address = new URL(globalThis.location?.href ?? 'about:blank')
  launchLink = address.searchParams.get('launch') ?? ''
  if (!launchLink) return
  // A reload must not follow the link again.
  address.searchParams.delete('launch')
  history.replaceState(history.state, '', address)
}

/** The app comes back to the front; its start doesn't count. */
export const onAppShow = (run: Listener) => listen(showing, run)

/** The app goes to the background. */
export const onAppHide = (run: Listener) => listen(hiding, run)

/** A link opens the app: soon after its start, or later and then before the show that it causes. */
export const onLaunchLink = (run: Listener) => listen(linked, run)

/** The link that the app was opened with, given once; '' when there is none. */
export function takeLaunchLink(): string {
  const link = launchLink
  launchLink = ''
  return link
}

/** Android's back key; the system does nothing more about it. */
export function onBackKey(run: Listener): void {
  if (platform === 'android') App.addListener('backButton', run)
}

export function leaveApp(): void {
  if (platform === 'android') App.minimizeApp()
}

export function quitApp(): void {
  if (platform === 'android') App.exitApp()
  else if (platform === 'web') location.replace('about:blank')
}

/** The launch screen covers the app until this is called. */
export async function closeLaunchScreen(): Promise<void> {
  if (platform !== 'web') await Phone.closeLaunchScreen()
}

let declinedVersion = ''

/** Offers a newer version where the build names its release record, a JSON `{ version, address }`. */
export async function checkUpdate(): Promise<void> {
  const record = import.meta.env.VITE_RELEASE_RECORD
  if (!record) return
  try {
    const { appVersion } = await readAppInfo()
    const release = await (await fetch(record)).json()
    const isNewer = release.version.localeCompare(appVersion, undefined, { numeric: true }) > 0
    if (!isNewer || release.version === declinedVersion) return
    declinedVersion = release.version
    const title = `发现新版本 ${release.version}`
    if (await ask({ title, answers: ['稍后再说', '立即更新'] })) window.open(release.address)
  } catch (error) {
    console.info('No release record', error)
  }
}
