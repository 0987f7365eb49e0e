import { computed, shallowReactive, shallowRef, watch } from 'vue'
import { leaveApp, onAppHide, onAppShow, onBackKey } from '@/platform/app'
import { readAddress, writeAddress, type Target } from './address'
import { toast } from './dialogs'
import { followStack, startHistory, type Entry } from './history'
import { closeTopOverlay, hasOverlay } from './overlays'
import { makePage, tell, type Page } from './page'
import { pages, type HandBack, type PagePath, type QueryOf } from './table'

/** What an address line should hold at most; a longer query stays in memory and in the tab's storage. */
const longestAddress = 2000

/** The pages in front of each other; the first is a tab page, or a page entered by its address. */
const stack = shallowReactive<Page[]>([])

/** Tab pages are made when they are first shown and live as long as the app. */
const tabPages = shallowReactive<Page[]>([])

/** How a page that comes moves. One that goes is gone at once. */
export const motion = shallowRef<'slide' | 'none'>('none')

export const topPage = computed<Page | undefined>(() => stack[stack.length - 1])
export const pageBelow = computed<Page | undefined>(() => stack[stack.length - 2])
export const livePages = computed(() => [...new Set([...tabPages, ...stack])].filter((page) => page.awake))

const isTab = (path: string): boolean => !!pages.table[path]?.tab
const homePath = (): string => Object.keys(pages.table).find(isTab)!

function tabPage(path: string): Page {
  let page = tabPages.find((one) => one.path === path)
  if (!page) {
    page = makePage(path, {}, path)
    tabPages.push(page)
  }
  return page
}

const knownEntries = new WeakMap<Page, Entry>()

/** Made once for each page: a record can be large, and every step of the history names the whole stack. */
function entryOf(page: Page): Entry {
  let entry = knownEntries.get(page)
  if (!entry) {
    const address = writeAddress(page)
    const isLong = address.length > longestAddress
    if (isLong) keepQuery(page)
    entry = { key: page.key, address: isLong ? `/${page.path}` : address, isLong }
    knownEntries.set(page, entry)
  }
  return entry
}

const queryPlace = (key: string) => `page ${key}`

function keepQuery({ key, query }: Page): void {
  try {
    sessionStorage.setItem(queryPlace(key), JSON.stringify(query))
  } catch (error) {
    console.warn('A reload will not find the record of this page', error)
  }
}

const overlayKey = 'overlay'

/** From the only page the browser's back would leave the app, so what lies over that page gets a step of its own. */
function historyEntries(): Entry[] {
  const entries = stack.map(entryOf)
  return entries.length === 1 && hasOverlay() ? [...entries, { ...entries[0], key: overlayKey }] : entries
}

const isOfPage = ({ key }: Entry): boolean => key !== overlayKey

function pageOf({ key, address, isLong }: Entry): Page | undefined {
  const target = readAddress(address)
  const kept = isLong && sessionStorage.getItem(queryPlace(key))
  if (!target || (isLong && !kept)) return undefined
  return isTab(target.path) ? tabPage(target.path) : makePage(target.path, kept ? JSON.parse(kept) : target.query, key)
}

/** Every change of the stack goes through here: pages learn that they show or hide, the history follows. */
function become(next: Page[], move: 'slide' | 'none'): void {
  const before = topPage.value
  const top = next[next.length - 1]
  motion.value = move
  top.awake = true
  if (before !== top && before) {
    before.shown = false
    tell(before, 'hide')
  }
  const left = stack.filter((page) => !next.includes(page))
  left.forEach(({ key }) => sessionStorage.removeItem(queryPlace(key)))
  stack.splice(0, stack.length, ...next)
  if (before !== top) {
    top.shown = true
    tell(top, 'show')
    tell(top, 'enter')
  }
  void followStack()
}

function show(target: Target, how: 'open' | 'redirect' | 'relaunch' | 'switchTab'): boolean {
  if (!pages.table[target.path] || (isTab(target.path) !== (how === 'switchTab') && how !== 'relaunch')) {
    console.error(`No page to ${how}: ${target.path}`)
    return false
  }
  if (how === 'relaunch') tabPages.length = 0
  const page = isTab(target.path) ? tabPage(target.path) : makePage(target.path, target.query)
  if (how === 'open') become([...stack, page], 'slide')
  else if (how === 'redirect') become([...stack.slice(0, -1), page], 'none')
  else become([page], 'none')
  return true
}

type QueryArgument<Path extends PagePath> =
  object extends QueryOf<Path> ? [query?: QueryOf<Path>] : [query: QueryOf<Path>]

/** Puts a page on top of the stack. Values are texts or records; they arrive as they are given. */
export function openPage<Path extends PagePath>(path: Path, ...[query]: QueryArgument<Path>): void {
  show({ path, query: { ...(query as object) } }, 'open')
}

/** Puts a page in the place of the top one. */
export function redirectPage<Path extends PagePath>(path: Path, ...[query]: QueryArgument<Path>): void {
  show({ path, query: { ...(query as object) } }, 'redirect')
}

/** Closes every page, tab pages too, and opens this one alone. */
export function relaunch<Path extends PagePath>(path: Path, ...[query]: QueryArgument<Path>): void {
  show({ path, query: { ...(query as object) } }, 'relaunch')
}

/** Closes the pages above the tabs and shows one of the tab pages. */
export function switchTab(path: PagePath): void {
  show({ path, query: {} }, 'switchTab')
}

/** The open pages up to the one with this address, or else that one alone; nothing when the address names no page. */
export function wayTo(address: string): Target[] | undefined {
  const target = readAddress(address)
  if (!target) return undefined
  // An address doesn't tell all that a query holds.
  const told = (page: Page) => writeAddress(readAddress(writeAddress(page))!)
  const place = stack.map(told).lastIndexOf(writeAddress(target))
  if (place >= 0) return stack.slice(0, place + 1)
  return isTab(target.path) ? [target] : [{ path: homePath(), query: {} }, target]
}

/**
 * Makes these the open pages, each anew as a reload does: after signing in nothing stays of what a guest or another
 * user saw. Only those of `kept` stay as they are.
 */
export function reopen(targets: Target[], kept: Page[] = []): void {
  tabPages.length = 0
  become(
    targets.map((page) => {
      if (isTab(page.path)) return tabPage(page.path)
      return kept.find((one) => one === page) ?? makePage(page.path, page.query)
    }),
    'none',
  )
}

const enter = (target: Target): boolean => show(target, isTab(target.path) ? 'switchTab' : 'open')

function isInner({ path, query }: Target): boolean {
  const { isInner, records = [] } = pages.table[path]
  return isInner ? isInner(query) : records.some((name) => name in query)
}

/**
 * Opens an address that anybody may have written, such as a link; false when it names no page for that. Over other pages
 * a tab is none: it would close them, with what the user has begun there. A page unknown here may be one of a newer app.
 */
export function openAddress(address: string): boolean {
  const target = readAddress(address)
  if (!target && /^\/*pages\//.test(address)) toast('请更新到最新版本后查看~')
  if (!target || isInner(target) || (isTab(target.path) && !isTab(currentPage().path))) return false
  return enter(target)
}

/** What the user has entered in the address line, or the app has written itself, opens every page. */
export function openOwnAddress(address: string): boolean {
  const target = readAddress(address)
  return !!target && enter(target)
}

/** Goes back without asking. From the only page of the stack it leads to the home tab. */
export function back(count = 1): void {
  if (stack.length > 1) become(stack.slice(0, Math.max(1, stack.length - count)), 'none')
  else if (!isTab(stack[0].path)) switchTab(homePath() as PagePath)
}

/** Goes back to the nearest page of this path with these query values, without asking; false when none lies below. */
export function backTo<Path extends PagePath>(path: Path, query: Partial<QueryOf<Path>> = {}): boolean {
  const isWanted = (page: Page) =>
    page.path === path && Object.entries(query).every(([name, value]) => page.query[name] === value)
  const place = stack.slice(0, -1).map(isWanted).lastIndexOf(true)
  if (place >= 0) back(stack.length - 1 - place)
  return place >= 0
}

/** Gives the page below what was chosen here, and goes back to it. */
export function handBack(record: Partial<HandBack>): void {
  const below = pageBelow.value
  if (below) below.handed = { ...below.handed, ...record }
  back()
}

const asks = (page: Page): boolean => page.listeners.backPress.size > 0

/** The user wants to go back: closes what lies over the page, else asks the page, else leaves it. */
export async function pressBack(count = 1): Promise<void> {
  const page = topPage.value!
  if (closeTopOverlay() || page.isAsked) return void followStack()
  // The browser has gone back already. While the page asks, its next back must not lead out of the app.
  if (asks(page)) void followStack()
  page.isAsked = true
  try {
    for (const mayLeave of [...page.listeners.backPress]) if (!(await mayLeave())) return
  } finally {
    page.isAsked = false
  }
  if (topPage.value !== page) return
  if (isTab(page.path)) return leaveApp()
  // The browser's back may pass over several pages, but over none that has something to ask.
  const passed = stack.slice(-count, -1).reverse()
  back(passed.findIndex(asks) + 1 || count)
}

export const currentPage = (): Page => topPage.value!

/** In front of each other, the top one last. */
export const openPages = (): Page[] => [...stack]

/** Of the top page, as `openAddress` reads it. */
export function currentAddress(): { address: string; isTab: boolean } {
  const page = currentPage()
  return { address: writeAddress(page), isTab: isTab(page.path) }
}

/** Starts with the page that the address line names, else with the home tab. */
export function startStack(): void {
  const remembered = startHistory({
    entries: historyEntries,
    onBack: (count) => void pressBack(count),
    onVisit(entries, address) {
      const known = new Map([...stack, ...tabPages].map((page) => [page.key, page]))
      const found = entries?.filter(isOfPage).map((entry) => known.get(entry.key) ?? pageOf(entry))
      if (found?.every((page) => page !== undefined)) become(found, 'none')
      else if (entries || !openOwnAddress(address)) void followStack()
    },
  })
  const found = remembered?.filter(isOfPage).map(pageOf)
  if (found?.length && found.every((page) => page !== undefined)) become(found, 'none')
  else if (!openOwnAddress(location.hash)) switchTab(homePath() as PagePath)

  watch(hasOverlay, followStack)
  onBackKey(() => void pressBack())
  onAppHide(() => {
    const page = currentPage()
    page.shown = false
    tell(page, 'hide')
  })
  onAppShow(() => {
    const page = currentPage()
    page.shown = true
    tell(page, 'show')
  })
}
