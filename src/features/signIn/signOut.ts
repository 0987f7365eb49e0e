import { forgetWaiting } from '@/common/outbox'
import { endPushes } from '@/common/push'
import { hushExpiry } from '@/common/request'
import { $ws, userAddress } from '@/common/socket'
import { store } from '@/common/store'
import { removeUnreadMessageBadge } from '@/common/tabPage'
import { forgetUnfinished } from '@/common/unfinished'
import { openPage, relaunch } from '@/framework'
import { listenAs } from '@/platform/push'

/** Forgets the user and shows the sign-in page. Below it the tabs begin anew, as a guest sees them. */
export function signOut(): void {
  endPushes()
  hushExpiry()
  forgetUnfinished()
  forgetWaiting()
  store.clear()
  removeUnreadMessageBadge()
  $ws.createWebSocket(userAddress())
  listenAs('')
  relaunch('pages/mine/index')
  openPage('pages/login/login')
}
