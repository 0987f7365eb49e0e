import { onScopeDispose } from 'vue'
import { currentPage, onPageHide, openOwnAddress, openPages, usePage, writeAddress, type Page } from '@/framework'
import { isViewer, store } from './store'

function ownEntry() {
  const entry = store.get('device.unfinished')
  return isViewer(entry?.userId) ? entry : undefined
}

const write: typeof store.set = (...entry) => {
  try {
    store.set(...entry)
  } catch (error) {
    console.warn('The phone is full: what is unfinished will not outlast the app', error)
  }
}

/** The page that has written last, or was taken up: what stands on the phone is its own. */
let keeper: Page | undefined

/**
 * Keeps what the user has begun on the page over the end of the app, which then starts with that page. `read` gives it,
 * or nothing while there is nothing to keep. It is written when the page hides, and with each `keep`: what was written
 * in the last two seconds may be lost. What is large and stays as it is goes to `keepBasis`, once.
 */
export function keepUnfinished<Work, Basis = unknown>(read: () => Work | undefined) {
  const page = usePage() as Page
  const address = writeAddress({ path: page.path, query: { ...page.query } })
  const userId = store.get('userId')

  const entry = ownEntry()
  // A second page of the same address may be opened above the first, and begins anew.
  const isLeft = entry?.address === address && !openPages().includes(keeper!)
  const found = isLeft ? (entry.work as Work) : undefined
  const kept = found && store.get('device.unfinishedBasis')
  let basis = kept?.address === address ? (kept.basis as Basis) : undefined
  if (found) {
    keeper = page
    // Neither a refusal nor an ended sign-in may close it.
    page.isUsed = true
  }

  /** Only one page's work is kept: that of the last to write. */
  function takeOver(): void {
    keeper = page
    if (basis) write('device.unfinishedBasis', { address, basis })
  }

  function keep(): void {
    if (!isViewer(userId)) return
    const work = read()
    if (work) {
      if (keeper !== page) takeOver()
      write('device.unfinished', { userId, address, work })
    } else if (keeper === page) store.remove('device.unfinished')
  }

  function keepBasis(fresh: Basis): void {
    basis = fresh
    // The work of another page stands until this one has some, too.
    if (keeper === page || !store.get('device.unfinished')) takeOver()
  }

  onPageHide(keep)
  onScopeDispose(() => {
    if (keeper === page && isViewer(userId)) store.remove('device.unfinished', 'device.unfinishedBasis')
  })
  return { found, basis, keep, keepBasis }
}

/** Opens the page of the user's unfinished work, unless another page is in front already. */
export function openUnfinished(): void {
  const entry = ownEntry()
  if (entry && currentPage().row.tab) openOwnAddress(entry.address)
}

/** For a user who signs out. An ended sign-in leaves them what they have begun. */
export function forgetUnfinished(): void {
  // Without an entry the basis is of an exam that was only looked at.
  if (ownEntry() || !store.get('device.unfinished')) store.remove('device.unfinished', 'device.unfinishedBasis')
}
