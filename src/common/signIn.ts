import { currentAddress, openPage } from '@/framework'
import { store } from './store'

const tabMark = 'tabBar:'

/** Opens the sign-in page, which leads back to the page on top. */
export function toLoginPage(): void {
  const { address, isTab } = currentAddress()
  store.set('loginPrevPage', (isTab ? tabMark : '') + address)
  openPage('pages/login/login')
}

/** The address to return to after signing in, taken once. */
export function takeLoginPrevPage(): string {
  const address = store.get('loginPrevPage')
  store.remove('loginPrevPage')
  return address.replace(tabMark, '')
}
