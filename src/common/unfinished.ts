import { onScopeDispose } from 'vue'
import { currentPage, onPageHide, openOwnAddress, openPages, usePage, writeAddress, type Page } from '@/framework'
import { isViewer, store } from './store'

const keys = ['device.unfinished', 'device.unfinishedBasis'] as const

function ownEntry() {
  const entry = store.get('device.unfinished')
  return isViewer(entry?.userId) ? entry : undefined
}

/** The page whose work stands on the phone: the last to have written some. */
let keeper: Page | undefined

/**
 * Keeps what the user has begun on the page over the end of the app, which then starts with that page. `read` gives it,
 * or nothing while there is nothing to keep. It is written when the page hides, and with each `keep`: what was written
 * in the last two seconds may be lost. `readBasis` gives what is large and stays as it is, which is written once.
 */
export function keepUnfinished<Work, Basis = unknown>(read: () => Work | undefined, readBasis?: () => Basis) {
  const page = usePage() as Page
  const address = writeAddress({ path: page.path, query: { ...page.query } })
  const userId = store.get('userId')

  const entry = ownEntry()
  // A second page of the same address may be opened above the first, and begins anew.
  const isLeft = entry?.address === address && !openPages().includes(keeper!)
  const found = isLeft ? (entry.work as Work) : undefined
  const basis = found && (store.get('device.unfinishedBasis') as Basis | undefined)
  if (found) {
    keeper = page
    // Neither a refusal nor an ended sign-in may close it.
    page.isUsed = true
  }

  function forget(): void {
    if (keeper !== page) return
    keeper = undefined
    if (isViewer(userId)) store.remove(...keys)
  }

  /** With a large exam it takes a second to learn that: only a page that hides tries again. */
  let hasNoRoom = false

  function keep(): void {
    // A reply may come after the page has been closed.
    if (!isViewer(userId) || !openPages().includes(page)) return
    const work = read()
    if (!work) return forget()
    try {
      if (keeper !== page) store.set('device.unfinishedBasis', readBasis?.())
      keeper = page
      store.set('device.unfinished', { userId, address, work })
      hasNoRoom = false
    } catch (error) {
      console.warn('The phone is full: what is unfinished will not outlast the app', error)
      hasNoRoom = true
      forget()
    }
  }

  onPageHide(keep)
  onScopeDispose(forget)
  return { found, basis, keep: () => hasNoRoom || keep() }
}

/** Opens the page of the user's unfinished work, unless another page is in front already. */
export function openUnfinished(): void {
  const entry = ownEntry()
  if (entry && currentPage().row.tab) openOwnAddress(entry.address)
}

/** For a user who signs out. An ended sign-in leaves them what they have begun. */
export function forgetUnfinished(): void {
  if (ownEntry()) store.remove(...keys)
}
