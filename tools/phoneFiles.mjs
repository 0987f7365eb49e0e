import { cpSync, readFileSync, writeFileSync } from 'node:fs'

export const copy = (from, to) => cpSync(from, to, { recursive: true })

/** Replaces every place of a text; a template that has none has changed, and so must the tool that edits it. */
export function edit(file, changes) {
  let text = readFileSync(file, 'utf8')
  for (const [from, to] of changes) {
    if (!text.includes(from)) throw new Error(`${file} holds no "${from}"`)
    text = text.replaceAll(from, () => to)
  }
  writeFileSync(file, text)
}

/** The changes that put a text in front of a mark, or behind it. */
export const before = (mark, text) => [mark, text + mark]
export const after = (mark, text) => [mark, mark + text]

export function editJson(file, change) {
  const record = JSON.parse(readFileSync(file, 'utf8'))
  change(record)
  writeFileSync(file, JSON.stringify(record, null, '\t'))
}
