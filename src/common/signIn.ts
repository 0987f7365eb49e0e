import { currentAddress, openPage } from '@/framework'
import { store } from './store'

const tabMark = 'tabBar:'

/** Opens the sign-in page, which leads back to the page on top. */
export function toLoginPage(): void {
  const { address, isTab } = currentAddress()
  store.set('loginPrevPage', (isTab ? tabMark : '') + address)
  openPage('pages/login/login')
}

let bringBack = () => {}

/** The same after the service has ended the sign-in: its user will want to go on with what he was doing. */
export function toLoginAgain(): void {
  const userId = store.get('userId')
  const endedUserId = userId || store.get('endedUserId')
  const bringBackCleared = store.clear()
  if (userId) bringBack = bringBackCleared
  toLoginPage()
  store.set('endedUserId', endedUserId)
}

/**
 * Where a sign-in leads, told once: to the address at which it began. `isReturn`: the pages there are this user's, and
 * what the phone had kept for him is back. Pages of somebody else are no address for him.
 */
export function takeWayBack(): { address: string; isReturn: boolean } {
  const address = store.get('loginPrevPage').replace(tabMark, '')
  const endedUserId = store.get('endedUserId')
  const isReturn = !!endedUserId && endedUserId === store.get('userId')
  if (isReturn) bringBack()
  bringBack = () => {}
  store.remove('loginPrevPage', 'endedUserId')
  return { address: endedUserId && !isReturn ? '' : address, isReturn }
}
