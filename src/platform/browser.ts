/**
 * What the browser plays of the phone, open to tests and demonstrations as `window.zembritPhone`.
 * Operations go by the names of this folder's functions.
 */
export interface BrowserPhone {
  /** Operations that the phone or its user refuses. */
  deny: Set<string>
  /** What each operation was last given. */
  done: Record<string, unknown>
  /** Plays Android's first start, which waits for the user's consent. */
  isFirstRun?: boolean
}

declare global {
  interface Window {
    zembritPhone?: Partial<BrowserPhone>
  }
}

function phone(): BrowserPhone {
  const now = { deny: new Set<string>(), done: {}, ...window.zembritPhone }
  window.zembritPhone = now
  return now
}

/** Notes that an operation was asked for; throws when it is denied. */
export function play(operation: string, detail: unknown = true): void {
  const { deny, done } = phone()
  if (deny.has(operation)) throw new Error(`${operation}: denied`)
  done[operation] = detail
}

export const isDenied = (operation: string) => phone().deny.has(operation)
export const isFirstRun = () => !!phone().isFirstRun
export const allow = (operation: string) => phone().deny.delete(operation)
