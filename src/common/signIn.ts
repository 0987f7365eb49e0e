import {
  currentAddress,
  currentPage,
  modal,
  openPage,
  openPages,
  pageBelow,
  relaunch,
  wayTo,
  type Page,
  type Target,
} from '@/framework'
import { store } from './store'

const tabMark = 'tabBar:'

const isSignInPage = ({ path }: { path: string }): boolean => path.startsWith('pages/login/')

/** The sign-in page is in front, or only its own pages and the agreements lie above it. */
export function isSigningIn(): boolean {
  const open = openPages()
  const place = open.map(({ path }) => path).lastIndexOf('pages/login/login')
  const isPartOf = (page: Page) => isSignInPage(page) || page.path === 'pages/common/richTextPage/index'
  return place >= 0 && open.slice(place).every(isPartOf)
}

/** Opens the sign-in page, which leads back to the page on top. `userId` tells whose that is, if not a guest's. */
export function toLoginPage(userId = ''): void {
  if (isSigningIn()) return
  const { address, isTab } = currentAddress()
  store.set('loginPrevPage', (isTab ? tabMark : '') + address)
  store.set('loginPrevUserId', userId)
  openPage('pages/login/login')
  // The user may go back before the page's own code has come.
  currentPage().listeners.backPress.add(mayLeaveSignIn)
}

const nothing = { userId: '', work: [] as Page[], open: [] as Page[], bringBack: () => {} }

/**
 * What the user whose sign-in has ended finds again: their `work`, which are the pages they had tapped or typed on, and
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

/** As `toLoginPage`, after the service has ended the sign-in: its user will want to go on with what they were doing. */
export function toLoginAgain(): void {
  if (isSigningIn()) return
  const userId = store.get('userId')
  // Whoever comes back without a sign-in keeps the target that they have chosen.
  if (!userId) return toLoginPage()
  const work = ownWork()
  const bringBack = store.clear()
  // Somebody whose work lies open already comes first.
  if (!leftWork().length) left = { userId, work, open: openPages().filter(({ row }) => !row.tab), bringBack }
  toLoginPage(userId)
}

export async function mayWorkBeLost(): Promise<boolean> {
  return (await modal({ content: '未提交的内容会丢失，确定放弃吗？' })).confirm
}

/** Closes all pages, for whoever doesn't want to go on with them. */
export function giveUpWork(): void {
  left = nothing
  store.remove('loginPrevPage', 'loginPrevUserId', 'device.unfinished', 'device.unfinishedBasis')
  relaunch('pages/home/index')
}

/**
 * Whoever goes back from the sign-in page must not come upon the work of somebody else. Who has signed in there is led on
 * by the page itself.
 */
async function mayLeaveSignIn(): Promise<boolean> {
  if (store.get('userId') || !leftWork().length || !left.open.includes(pageBelow.value!)) return true
  if (await mayWorkBeLost()) giveUpWork()
  return false
}

/**
 * Where a sign-in leads, told once: to the given address, else to the one at which it began, but to no page of somebody
 * else. For a user who returns what the phone had kept is back, and their `work` stays as they left it.
 */
export function takeWayBack(given?: string): { way: Target[]; work: Page[] } {
  const userId = store.get('userId')
  const isOwn = ['', userId].includes(store.get('loginPrevUserId'))
  const address = given ?? (isOwn ? store.get('loginPrevPage').replace(tabMark, '') : '')
  const isReturn = left.userId === userId
  const work = isReturn ? leftWork() : []
  const others: Target[] = isReturn ? [] : left.open
  if (isReturn) left.bringBack()
  left = nothing
  store.remove('loginPrevPage', 'loginPrevUserId')
  const open = work.length ? openPages() : (wayTo(address) ?? [])
  return { way: open.filter((page) => !isSignInPage(page) && !others.includes(page)), work }
}
