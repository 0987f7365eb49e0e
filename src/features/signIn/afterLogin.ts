import type { LoginResult } from '@/common/api/account'
import { takePushes } from '@/common/push'
import { takeWayBack } from '@/common/signIn'
import { $ws, userAddress } from '@/common/socket'
import { store } from '@/common/store'
import { sleep } from '@/common/timers'
import { openUnfinished } from '@/common/unfinished'
import { reportAll } from '@/features/payment/outbox'
import { hideLoading, openPage, reopen, wayTo } from '@/framework'
import { listenAs } from '@/platform/push'

/** Keeps who has signed in. Nothing is known yet of the account's profile. */
export function keepSignIn({ token, id }: LoginResult): void {
  store.remove('wanshan')
  store.set('authToken', token)
  store.set('userId', id)
  void takePushes()
}

export const homeAddress = '/pages/home/index'

/** As `leadOn`, but an account without an exam year completes its profile first. */
export async function afterLogin(examYear: string | undefined, address?: string): Promise<void> {
  if (examYear) store.set('wanshan', '1')
  hideLoading()
  await sleep(300) // the overlay fades out
  if (!examYear) return openPage('pages/login/basicMess/basicMess')
  forgetDefaultTarget()
  leadOn(address)
}

/**
 * Leads on after a sign-in: whoever had begun something before the last one ended goes on from there, also by way of a
 * link opened since. Others come to the given address, else back to the page that the sign-in interrupted, else to the
 * home tab.
 */
export function leadOn(address?: string): void {
  const { way, work } = takeWayBack(address)
  $ws.createWebSocket(userAddress())
  listenAs(store.get('userId'))
  reopen(way.length ? way : wayTo(homeAddress)!, work)
  openUnfinished()
  // The report of a payment may have met the ended sign-in.
  reportAll()
}

/** A target that nobody chose gives way to that of the account's profile, which the next page reads. */
function forgetDefaultTarget(): void {
  if (store.get('isDefaultTarget') !== '1') return
  store.remove('isDefaultTarget', 'province', 'provinceName', 'business', 'businessName', 'compulsory')
  store.remove('subjectType', 'subjectTypeName', 'subjectTypeOptions')
}
