/** The topics and mentions of a post's `tag`, each with its sign. */
export const tagListOf = (tag?: string): string[] => (tag ?? '').split(/(?=[#@])/).filter(Boolean)

/** The labels of a user's `tag`. */
export const labelsOf = (tag?: string): string[] => (tag ?? '').split(',').filter(Boolean)

/** The text of new topics with one more. A lone "#" has only stood there to begin with. */
export const addTopic = (topics: string, name: string): string =>
  (topics === '#' ? '' : topics) + (name.startsWith('#') ? name : `#${name}`)

/** Of all the names that could be mentioned, only the chosen ones stay in the tag, at its end. */
export function setMentions(tag: string, names: string[], chosen: string[]): string {
  const whole = (name: string) => new RegExp(`@${name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}(?=[#@\\s]|$)`)
  // "张三 Ann" goes before "张三" could take its beginning.
  const longestFirst = [...names].sort((one, other) => other.length - one.length)
  const rest = longestFirst.reduce((text, name) => text.replace(whole(name), ''), tag)
  return rest + chosen.map((name) => `@${name}`).join('')
}
