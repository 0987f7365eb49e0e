type Operation =
  | 'alipay'
  | 'appleiap'
  | 'appSettings'
  | 'askPermission'
  | 'backgroundAudio'
  | 'camera'
  | 'capture'
  | 'chooseImage'
  | 'chooseVideo'
  | 'keepAwake'
  | 'keyboardBar'
  | 'miniProgram'
  | 'notices'
  | 'openDocument'
  | 'openLink'
  | 'pay'
  | 'phoneCall'
  | 'record'
  | 'saveImage'
  | 'share'
  | 'signIn'
  | 'sound'
  | 'statusBarText'
  | 'userInfo'
  | 'vibrate'
  | 'writeClipboard'
  | 'wxpay'

/** What the browser plays of the phone, open to tests and demonstrations as `window.zembritPhone`. */
export interface BrowserPhone {
  /** What the phone or its user refuses. */
  deny: Set<Operation>
  /** What each operation was last given. */
  done: Partial<Record<Operation, unknown>>
  /** Plays Android's first start, which waits for the user's consent. */
  isFirstRun?: boolean
  /** The copy on the web speaks to the real service and to real users, who would take what is played for true. */
  isPublic?: boolean
  /** Plays a provider that can't say yet whether the money is taken. The window's event "payment" brings its answer. */
  isPaymentOpen?: boolean
  /** Plays a screen recording. The window's event "screenrecording" tells the app of a change. */
  isRecorded?: boolean
}

declare global {
  interface Window {
    zembritPhone?: Partial<BrowserPhone>
  }
}

/** What the copy on the web can't do. */
const playedOnly: Operation[] = ['alipay', 'appleiap', 'miniProgram', 'share', 'signIn', 'wxpay']

function phone(): BrowserPhone {
  const { isPublic = import.meta.env.MODE === 'phone' } = window.zembritPhone ?? {}
  const now: BrowserPhone = { isPublic, deny: new Set(isPublic ? playedOnly : []), done: {}, ...window.zembritPhone }
  window.zembritPhone = now
  return now
}

/** Notes that an operation was asked for; throws when it is denied. */
export function play(operation: Operation, detail: unknown = true): void {
  const { deny, done } = phone()
  if (deny.has(operation)) throw new Error(`${operation}: denied`)
  done[operation] = detail
}

export const isDenied = (operation: Operation) => phone().deny.has(operation)
export const isFirstRun = () => !!phone().isFirstRun
export const isPublic = () => !!phone().isPublic
export const isPaymentOpen = () => !!phone().isPaymentOpen
export const isRecorded = () => !!phone().isRecorded
export const allow = (operation: Operation) => phone().deny.delete(operation)
