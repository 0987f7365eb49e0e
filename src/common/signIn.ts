import { currentAddress, openPage, usedPages, type Page } from '@/framework'
import { store } from './store'

const tabMark = 'tabBar:'

/** Opens the sign-in page, which leads back to the page on top. */
export function toLoginPage(): void {
  const { address, isTab } = currentAddress()
  store.set('loginPrevPage', (isTab ? tabMark : '') + address)
  openPage('pages/login/login')
}

/** What the user whose sign-in has ended finds again. Pages that were opened since are a guest's. */
let left = { pages: [] as Page[], bringBack: () => {} }

/** The same after the service has ended the sign-in: its user will want to go on with what he was doing. */
export function toLoginAgain(): void {
  const userId = store.get('userId')
  const endedUserId = userId || store.get('endedUserId')
  const bringBack = store.clear()
  if (userId) left = { pages: usedPages(), bringBack }
  toLoginPage()
  store.set('endedUserId', endedUserId)
}

/**
 * Where a sign-in leads, told once: to the address at which it began. For a user who returns what the phone had kept
 * is back, and his `pages` stay as he left them. Pages of somebody else are no address for him.
 */
export function takeWayBack(): { address: string; pages: Page[] } {
  const address = store.get('loginPrevPage').replace(tabMark, '')
  const endedUserId = store.get('endedUserId')
  const isReturn = !!endedUserId && endedUserId === store.get('userId')
  const { pages, bringBack } = left
  left = { pages: [], bringBack: () => {} }
  if (isReturn) bringBack()
  store.remove('loginPrevPage', 'endedUserId')
  return { address: endedUserId && !isReturn ? '' : address, pages: isReturn ? pages : [] }
}
