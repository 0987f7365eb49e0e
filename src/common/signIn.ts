import { currentAddress, modal, openPage, openPages, pageBelow, relaunch, type Page } from '@/framework'
import { store } from './store'

const tabMark = 'tabBar:'

export const isSignInPage = ({ path }: { path: string }): boolean => path.startsWith('pages/login/')

/** The sign-in page is in front, or only its own pages and the agreements lie above it. */
export function isSigningIn(): boolean {
  const open = openPages()
  const place = open.map(({ path }) => path).lastIndexOf('pages/login/login')
  const isPartOf = (page: Page) => isSignInPage(page) || page.path === 'pages/common/richTextPage/index'
  return place >= 0 && open.slice(place).every(isPartOf)
}

/** Opens the sign-in page, which leads back to the page on top. */
export function toLoginPage(): void {
  if (isSigningIn()) return
  const { address, isTab } = currentAddress()
  store.set('loginPrevPage', (isTab ? tabMark : '') + address)
  openPage('pages/login/login')
}

const nothing = { work: [] as Page[], open: [] as Page[], bringBack: () => {} }

/**
 * What the user whose sign-in has ended finds again: his `work`, which are the pages that he had tapped or typed on, and
 * what the phone had kept. Nobody else goes on with any of the pages that were open.
 */
let left = nothing

/** As far as it is still open. */
const leftWork = (): Page[] => left.work.filter((page) => openPages().includes(page))

/** The pages on which the signed-in user would lose something. */
function ownWork(): Page[] {
  const others = leftWork()
  const isOwn = (page: Page) => page.isUsed && !page.row.tab && !others.includes(page)
  return store.get('userId') ? openPages().filter(isOwn) : []
}

export const hasWork = (): boolean => ownWork().length > 0

/** As `toLoginPage`, after the service has ended the sign-in: its user will want to go on with what he was doing. */
export function toLoginAgain(): void {
  if (isSigningIn()) return
  const userId = store.get('userId')
  const work = ownWork()
  const bringBack = store.clear()
  // Somebody whose work lies open already comes first.
  if (userId && !leftWork().length) {
    left = { work, open: openPages(), bringBack }
    store.set('device.endedUserId', userId)
  }
  toLoginPage()
}

export async function mayWorkBeLost(): Promise<boolean> {
  return (await modal({ content: '未提交的内容会丢失，确定放弃吗？' })).confirm
}

/** Closes all pages, for whoever doesn't want to go on with them. */
export function giveUpWork(): void {
  left = nothing
  store.remove('loginPrevPage', 'device.endedUserId')
  relaunch('pages/home/index')
}

/** For the sign-in page: whoever goes back from it must not come upon the work of somebody else. */
export async function mayLeaveSignIn(): Promise<boolean> {
  if (!leftWork().length || !left.open.includes(pageBelow.value!)) return true
  if (await mayWorkBeLost()) giveUpWork()
  return false
}

/**
 * Where a sign-in leads, told once: to the address at which it began. For a user who returns what the phone had kept
 * is back, and his `work` stays as he left it. Pages of somebody else are no address for him.
 */
export function takeWayBack(): { address: string; work: Page[] } {
  const address = store.get('loginPrevPage').replace(tabMark, '')
  const endedUserId = store.get('device.endedUserId')
  const isReturn = !!endedUserId && endedUserId === store.get('userId')
  const work = isReturn ? leftWork() : []
  if (isReturn) left.bringBack()
  left = nothing
  store.remove('loginPrevPage', 'device.endedUserId')
  return { address: endedUserId && !isReturn ? '' : address, work }
}
