import { inject, onMounted, onScopeDispose, reactive, type InjectionKey } from 'vue'
import { pages, type HandBack, type PagePath, type PageRow, type QueryOf } from './table'

/** What can happen to a page while it lives. */
interface PageEvents {
  /** It comes to the front: opened, uncovered, or with the whole app. */
  show: () => void
  /** The user comes to it from another page, not from another app. */
  enter: () => void
  /** Another page covers it, or the app leaves the front. */
  hide: () => void
  /** The user wants to leave. Answering false keeps the page. */
  backPress: () => boolean | Promise<boolean>
  pullDownRefresh: () => unknown
  reachBottom: () => void
  barButton: () => void
}

type EventName = keyof PageEvents

/** One page on the stack. Its own screen reaches it by `usePage`. */
export interface Page<Query = Record<string, unknown>> {
  readonly id: number
  /** The page's name in the browser's history. */
  readonly key: string
  readonly path: string
  readonly row: PageRow
  readonly query: Readonly<Query>
  /** Of the native bar. */
  title: string
  barColor?: string
  /** Off while a slip of the finger would cost the user something. */
  swipeBack: boolean
  /** In front, and so is the app. */
  shown: boolean
  /** Drawn at least once. Pages below a reloaded one sleep until the user comes back to them. */
  awake: boolean
  /** The user has tapped or typed on it: what they did there is not to be lost. */
  isUsed: boolean
  /** The user wants to leave it, and it hasn't said yet whether they may. */
  isAsked: boolean
  /** It covers the page below: its opening motion is over. */
  settled: boolean
  /** For a list that begins anew. */
  scrollToTop(): void
  /** What a picker above has handed back and the page has not taken yet. */
  handed?: Partial<HandBack>
  readonly listeners: { [Name in EventName]: Set<PageEvents[Name]> }
}

let count = 0

export function makePage(path: string, query: Record<string, unknown>, key?: string): Page {
  const row = pages.table[path]
  const id = ++count
  return reactive<Page>({
    id,
    key: key ?? `${Date.now()}.${id}`,
    path,
    row,
    query,
    title: row.title ?? '',
    barColor: row.barColor,
    swipeBack: true,
    shown: false,
    awake: false,
    isUsed: false,
    isAsked: false,
    settled: false,
    scrollToTop: () => undefined,
    listeners: {
      show: new Set(),
      enter: new Set(),
      hide: new Set(),
      backPress: new Set(),
      pullDownRefresh: new Set(),
      reachBottom: new Set(),
      barButton: new Set(),
    },
  }) as Page
}

export const pageKey: InjectionKey<Page> = Symbol('page')

/** The page that the calling component stands on. */
export function usePage<Path extends PagePath>(): Page<QueryOf<Path>> {
  const page = inject(pageKey)
  if (!page) throw new Error('usePage works in the setup of a page and of the components on it')
  return page as unknown as Page<QueryOf<Path>>
}

function listen<Name extends EventName>(name: Name, run: PageEvents[Name]): Page {
  const page = usePage() as unknown as Page
  page.listeners[name].add(run)
  onScopeDispose(() => page.listeners[name].delete(run))
  return page
}

/** Runs each time the page comes to the front, the first time as soon as it is drawn. */
export function onPageShow(run: () => void): void {
  const page = listen('show', run)
  onMounted(() => page.shown && run())
}

/** As `onPageShow`, but a glance at another app changes nothing. */
export function onPageEnter(run: () => void): void {
  let isDue = true
  function enter(): void {
    isDue = false
    run()
  }
  listen('enter', enter)
  // A page that was drawn while the app was away is entered with its first show. Any other's `enter` comes by itself.
  onPageShow(() => void Promise.resolve().then(() => isDue && enter()))
}

export const onPageHide = (run: () => void): void => void listen('hide', run)

/**
 * Asks before the user leaves the page, whichever way back is used: the bar's arrow, the phone's
 * key, the browser's back or the edge swipe. A call of `back` doesn't ask.
 */
export const onBackPress = (mayLeave: PageEvents['backPress']): void => void listen('backPress', mayLeave)

/** Only for pages with `pullDownRefresh` in the table. The indicator stays until the promise settles. */
export const onPullDownRefresh = (run: () => unknown): void => void listen('pullDownRefresh', run)

/** The end of the page is near, or the page is not even full. */
export const onReachBottom = (run: () => void): void => void listen('reachBottom', run)

/** A tap on the button that the table gives the native bar. */
export const onBarButton = (run: () => void): void => void listen('barButton', run)

/** Takes what a picker handed back, once, when the page shows again. */
export function onHandBack(take: (record: Partial<HandBack>) => void): void {
  const page = usePage() as unknown as Page
  onPageShow(() => {
    const { handed } = page
    page.handed = undefined
    if (handed) take(handed)
  })
}

export function tell(page: Page | undefined, name: 'show' | 'enter' | 'hide' | 'reachBottom' | 'barButton'): void {
  page?.listeners[name].forEach((run) => run())
}

/** A tap or a key has reached the page. */
export function use(page: Page): void {
  page.isUsed = true
}

/** The opening motion is over: the page covers the one below. */
export function settle(page: Page): void {
  page.settled = true
}

export function scrollWith(page: Page, scroller: () => HTMLElement | null): void {
  page.scrollToTop = () => scroller()?.scrollTo(0, 0)
}
