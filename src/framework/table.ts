/**
 * The app registers its page table and the records that pickers hand back here, so that every
 * room can open pages with checked paths and queries:
 *
 *   declare module '@/framework/table' {
 *     interface Register { pages: typeof pageTable; handBack: { school: Choice } }
 *   }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Register {}

type Pages = Register extends { pages: infer Table } ? Table : Record<string, PageRow>

export type PagePath = keyof Pages & string
export type QueryOf<Path extends PagePath> = Pages[Path] extends PageRow<infer Query> ? Query : never

/** What pickers hand to the page below them, by name. */
export type HandBack = Register extends { handBack: infer Records } ? Records : Record<string, unknown>

/** The names of those query values that are records; every other value is a text. */
type RecordNames<Query> = {
  [Name in keyof Query]-?: Exclude<Query[Name], undefined> extends string ? never : Name
}[keyof Query] &
  string

interface PageOptions<Query> {
  /** Of the native bar; a page may replace it when it loads. */
  title?: string
  /** The page draws its own bar. */
  bar?: 'custom'
  barColor?: string
  /** At the right end of the native bar. */
  barButton?: { name: string; icon: string }
  pullDownRefresh?: boolean
  /**
   * Query values that no address and no history may hold: an ID number, or words that the page would show as
   * the app's or a teacher's own. A reload finds the page without them.
   */
  inMemory?: string[]
  /**
   * With this query it believes what it is told, such as a price, who is paid or how long an exam lasts:
   * only the app's own pages open it, no link. Unless a page says otherwise, so it does with every record.
   */
  isInner?(query: Query): boolean
  /** A root page with its place in the tab bar. */
  tab?: { text: string; icon: string; selectedIcon: string }
}

export interface PageRow<Query = object> extends PageOptions<Query> {
  records?: readonly string[]
  /** For the types alone. */
  readonly query?: Query
}

type RecordOption<Query> = [RecordNames<Query>] extends [never] ? unknown : { records: RecordNames<Query>[] }

/** One row of the page table. Query values that are records are named, so that an address can be read. */
export function page<Query extends object = object>(
  ...[options]: [RecordNames<Query>] extends [never]
    ? [options?: PageOptions<Query>]
    : [options: PageOptions<Query> & RecordOption<Query>]
): PageRow<Query> {
  return { ...options }
}

/** The table; set once, before the app is mounted. */
export const pages: { table: Record<string, PageRow> } = { table: {} }
