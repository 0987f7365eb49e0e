import type { CourseChapter, CoursePoint } from '@/common/api/course'

/** One line of a course's tree. `path` is its place: "0-2-1" is the second item of the third of chapter one. */
export type TreeRow = { path: string; depth: number } & (
  | { kind: 'chapter'; name: string }
  | { kind: 'folder'; name: string; isOpen: boolean }
  | { kind: 'lesson'; lesson: CoursePoint; number: number }
)

/** The lines that show: what closed folders hold is left out. Each list numbers its own lessons from 1. */
export function treeRows(chapters: CourseChapter[], isOpen: (path: string, depth: number) => boolean): TreeRow[] {
  const rows: TreeRow[] = []

  function add(items: CoursePoint[] | undefined, parent: string, depth: number): void {
    let number = 0
    items?.forEach((item, index) => {
      const path = `${parent}-${index}`
      const isFolder = item.type === '1'
      const showsChildren = !isFolder || isOpen(path, depth)
      if (isFolder) rows.push({ kind: 'folder', path, depth, name: item.name, isOpen: showsChildren })
      else if (item.type === '2') rows.push({ kind: 'lesson', path, depth, lesson: item, number: ++number })
      if (showsChildren) add(item.children, path, depth + 1)
    })
  }

  chapters.forEach(({ name, pointList }, index) => {
    if (name) rows.push({ kind: 'chapter', path: `${index}`, depth: 0, name })
    add(pointList, `${index}`, 0)
  })
  return rows
}
