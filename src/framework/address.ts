import { pages } from './table'

/**
 * A page's address is its path and query as share links write them: `/pages/a/b?id=1&name=%E5%BC%A0`.
 * A record is one value: JSON with "%" written as "%25", encoded like any other text, so that the
 * one decoding of the address and one more give it back.
 */

export interface Target {
  path: string
  query: Record<string, unknown>
}

export function encodeParam(value: unknown): string {
  return encodeURIComponent(JSON.stringify(value).replaceAll('%', '%25'))
}

/** A text that can't be decoded stays as it came. */
export function decodeText(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** A null counts as absent, and an id is a text, though older addresses may have it as a number. */
const readField = (name: string, value: unknown): unknown =>
  typeof value === 'number' && /^id$|Id$/.test(name) ? String(value) : (value ?? undefined)

/** Reads a record from a value that was decoded once; gives an unreadable one back unchanged. */
export function decodeParam(text: string): unknown {
  try {
    return JSON.parse(decodeURIComponent(text), readField)
  } catch {
    return text
  }
}

const isInMemory = (path: string, name: string): boolean => !!pages.table[path]?.inMemory?.includes(name)

export function writeAddress({ path, query }: Target): string {
  const pairs = Object.entries(query)
    .filter(([name, value]) => value !== undefined && !isInMemory(path, name))
    .map(
      ([name, value]) =>
        `${name}=${typeof value === 'object' ? encodeParam(value) : encodeURIComponent(String(value))}`,
    )
  return `/${path}${pairs.length ? `?${pairs.join('&')}` : ''}`
}

/** The page that an address names, or nothing when the table doesn't hold it. */
export function readAddress(address: string): Target | undefined {
  const [path, ...rest] = address.replace(/^#?\/*/, '').split('?')
  // Every object has a "constructor", and an address may come from anybody.
  if (!Object.keys(pages.table).includes(path)) return undefined
  const row = pages.table[path]
  const query: Target['query'] = {}
  for (const pair of rest.join('?').split('&').filter(Boolean)) {
    const [name, ...value] = pair.split('=')
    if (isInMemory(path, decodeText(name))) continue
    const text = decodeText(value.join('='))
    query[decodeText(name)] = row.records?.includes(name) ? decodeParam(text) : text
  }
  return { path, query }
}
