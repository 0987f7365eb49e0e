import type { Plugin } from 'vite'

const screenFile = /\/src\/(pages\/(?!.*\/parts\/).*)\.vue$/
const ownPiece = /\/src\/(pages|features|components)\//
const pageName = /["'`]\/?(pages\/[\w/]+)/g

/**
 * Writes `roads.json`: for each page the pages that it names, itself or in the pieces that it is built from, the
 * nearest first. These are one tap away, and the app fetches them ahead. A row of the page table
 * without a file ends the build.
 */
export const roads = (): Plugin => ({
  name: 'roads',
  generateBundle() {
    const screens = new Map(
      [...this.getModuleIds()].flatMap((id) => {
        const path = screenFile.exec(id)?.[1]
        return path ? [[path, id] as const] : []
      }),
    )

    const namedBy = (path: string, screen: string) => {
      const pieces = new Set([screen])
      const named = new Set<string>()
      for (const id of pieces) {
        const { code, importedIds = [] } = this.getModuleInfo(id) ?? {}
        for (const [, name] of code?.matchAll(pageName) ?? []) named.add(name)
        importedIds.filter((piece) => ownPiece.test(piece)).forEach((piece) => pieces.add(piece))
      }
      return [...named].filter((name) => name !== path && screens.has(name))
    }

    const rows = [...this.getModuleIds()].find((id) => id.endsWith('/src/pageTable.ts'))!
    for (const [, path] of this.getModuleInfo(rows)!.code!.matchAll(pageName)) {
      if (!screens.has(path)) this.error(`The page table names ${path}, and there is no src/${path}.vue`)
    }

    const table = Object.fromEntries([...screens].map(([path, id]) => [path, namedBy(path, id)]))
    this.emitFile({ type: 'asset', fileName: 'roads.json', source: JSON.stringify(table) })
  },
})
