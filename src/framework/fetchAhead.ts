import { watch } from 'vue'
import { readAddress } from './address'
import { usePage, type Page } from './page'
import { isLoaded, loadScreen } from './screens'
import { topPage } from './stack'
import { pages } from './table'

/** By page, the pages that its code names: the build writes them down. */
let roads: Record<string, string[]> = {}

const offers = new WeakMap<object, () => string[]>()

/** Names the addresses that the page leads to because the service says so, such as those of a menu. */
export function leadsTo(addresses: () => string[]): void {
  offers.set(usePage(), addresses)
}

function oneTapFrom(page: Page): string[] {
  const tabs = page.row.tab ? Object.keys(pages.table).filter((path) => pages.table[path].tab) : []
  const offered = (offers.get(page)?.() ?? []).flatMap((address) => readAddress(address)?.path ?? [])
  return [...tabs, ...(roads[page.path] ?? []), ...offered]
}

let scrolledAt = 0

/** The browser calls the gap between two frames of a scroll idle too, but a screen's code doesn't fit in there. */
async function whenIdle(): Promise<void> {
  do {
    await new Promise((resolve) =>
      'requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 200),
    )
  } while (performance.now() - scrolledAt < 200)
}

/** What is next is asked anew after each screen: the user may have gone on meanwhile. */
async function fetchAround(page: Page): Promise<void> {
  const tried = new Set<string>()
  for (;;) {
    await whenIdle()
    if (topPage.value !== page) return
    const path = oneTapFrom(page).find((one) => !isLoaded(one) && !tried.has(one))
    if (!path) return
    tried.add(path)
    await loadScreen(path)
  }
}

/** How long a page has the phone to itself, in ms. */
const grace = 600

/** Gets the code of the screens that are one tap away while the phone is idle, so that each opens at once. */
export async function fetchScreensAhead(): Promise<void> {
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  if (connection?.saveData || import.meta.env.DEV) return
  roads = await (await fetch('/roads.json')).json()
  addEventListener('scroll', () => (scrolledAt = performance.now()), { capture: true, passive: true })
  watch(
    topPage,
    (page, _, onLeave) => {
      // Whoever is offline by then fetches each screen when it is opened.
      const timer = setTimeout(() => fetchAround(page!).catch(() => {}), grace)
      onLeave(() => clearTimeout(timer))
    },
    { immediate: true },
  )
}
