import { onScopeDispose } from 'vue'
import { currentPage, onPageHide, openOwnAddress, usePage, writeAddress } from '@/framework'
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

/**
 * Keeps what the user has begun on the page over the end of the app, which then starts with that page. `read` gives it,
 * or nothing while there is nothing to keep. It is written when the page hides, and with each `keep`: what was written
 * in the last two seconds may be lost. What is large and stays as it is goes to `keepBasis`, once.
 */
export function keepUnfinished<Work, Basis = unknown>(read: () => Work | undefined) {
  const page = usePage()
  const address = writeAddress({ path: page.path, query: { ...page.query } })
  const userId = store.get('userId')
  const isOwn = (place: { address: string } | undefined) => place?.address === address

  const entry = ownEntry()
  const found = isOwn(entry) ? (entry!.work as Work) : undefined
  const kept = found && store.get('device.unfinishedBasis')
  const basis = isOwn(kept) ? (kept!.basis as Basis) : undefined
  // Neither a refusal nor an ended sign-in may close it.
  if (found) page.isUsed = true

  function forget(): void {
    if (isViewer(userId) && isOwn(ownEntry())) store.remove('device.unfinished')
  }

  function keep(): void {
    const work = read()
    if (!work) forget()
    else if (isViewer(userId)) write('device.unfinished', { userId, address, work })
  }

  let hasBasis = !!basis
  function keepBasis(basis: Basis): void {
    hasBasis = true
    write('device.unfinishedBasis', { address, basis })
  }

  onPageHide(keep)
  onScopeDispose(() => {
    forget()
    if (hasBasis && isViewer(userId)) store.remove('device.unfinishedBasis')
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
  if (ownEntry()) store.remove('device.unfinished', 'device.unfinishedBasis')
}
