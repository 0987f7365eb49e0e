import { ask } from './ask'
import { showBanner } from './banner'
import { allow, isDenied } from './browser'
import { Phone } from './phone'
import { platform } from './system'

export interface Notice {
  title: string
  content: string
  /** Comes back when the notice is tapped. */
  payload: unknown
}

const plugin = () => import('@capacitor/local-notifications')

const tapListeners = new Set<(payload: unknown) => void>()
const banners = new Set<HTMLElement>()

/** Whether the system shows the app's notices; asks the user where the system still wants an answer. */
export async function areNoticesOn(): Promise<boolean> {
  if (platform === 'web') return !isDenied('notices')
  const { LocalNotifications } = await plugin()
  const { display } = await LocalNotifications.checkPermissions()
  const isOpen = display.startsWith('prompt')
  return (isOpen ? (await LocalNotifications.requestPermissions()).display : display) === 'granted'
}

export async function openNoticeSettings(): Promise<void> {
  if (platform !== 'web') return Phone.openNoticeSettings()
  if (await ask({ title: '通知', text: '允许 Zembrit 发送通知', answers: ['取消', '允许'] })) allow('notices')
}

// A notice takes the place of an earlier one with its number, also of one from an earlier run.
let lastNotice = Math.floor(Date.now() / 1000)

export async function showLocalNotice({ title, content, payload }: Notice): Promise<void> {
  if (platform !== 'web') {
    const { LocalNotifications } = await plugin()
    // Each notice would otherwise ask again for the permission, and on Android open the settings for exact alarms.
    if ((await LocalNotifications.checkPermissions()).display !== 'granted') return
    const notice = { id: ++lastNotice, title, body: content, extra: { payload }, isExactNotification: false }
    await LocalNotifications.schedule({ notifications: [notice] })
    return
  }
  if (isDenied('notices')) return
  const banner = showBanner({ title, text: content })
  const end = () => {
    banner.remove()
    banners.delete(banner)
  }
  banners.add(banner)
  banner.onclick = () => {
    end()
    for (const run of tapListeners) run(payload)
  }
  setTimeout(end, 6000)
}

export async function clearNotices(): Promise<void> {
  for (const banner of banners) banner.remove()
  if (platform === 'web') return
  const { LocalNotifications } = await plugin()
  await LocalNotifications.removeAllDeliveredNotifications()
}

export async function onNoticeTap(run: (payload: unknown) => void): Promise<void> {
  tapListeners.add(run)
  if (platform === 'web') return
  const { LocalNotifications } = await plugin()
  const event = 'localNotificationActionPerformed'
  await LocalNotifications.addListener(event, ({ notification }) => run(notification.extra?.payload))
}

/** The channel that the service's pushes name, with the app's own sound. Android only. */
export async function createNoticeChannel(): Promise<void> {
  if (platform !== 'android') return
  const { LocalNotifications } = await plugin()
  await LocalNotifications.createChannel({
    id: 'NORMAL',
    name: 'NORMAL',
    description: 'NORMAL渠道描述',
    sound: 'notice.wav',
    lights: true,
    vibration: true,
    importance: 3,
    visibility: 1,
  })
}
