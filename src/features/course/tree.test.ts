/*
 * Flattens one small course tree under different closed paths and compares the rows as a single
 * line of text, which checks order, visibility and numbering together.
 */
import { expect, test } from 'vitest'
import type { CoursePoint } from '@/common/api/course'
import { treeRows } from './tree'

const item =
  (type: string) =>
  (name: string, ...children: CoursePoint[]): CoursePoint => ({ id: name, type, name, children })
/**
 * '1' makes a folder and '2' a lesson; '9' stands for any other type, which gets no row though its
 * children do.
 */
const [folder, lesson, other] = ['1', '2', '9'].map(item)

const pointList = [
  folder('A', lesson('a'), folder('B', lesson('b'))),
  lesson('c'),
  other('X', lesson('d')),
  lesson('e'),
]

test.each([
  ['all is open', [], '第一章 A a1 B b1 c1 d1 e2'],
  ['an inner folder is closed', ['0-0-1'], '第一章 A a1 B c1 d1 e2'],
  ['an outer folder is closed', ['0-0'], '第一章 A c1 d1 e2'],
  ['what is no folder never closes', ['0-2'], '第一章 A a1 B b1 c1 d1 e2'],
])('the lines and their numbers when %s', (_, closed: string[], lines) => {
  const rows = treeRows([{ id: '1', name: '第一章', pointList }], (path) => !closed.includes(path))
  // A lesson prints its number after its name: e is 'e2' because c was 1 in the same list, while d
  // starts its own list at 1.
  expect(rows.map((row) => (row.kind === 'lesson' ? row.lesson.name + row.number : row.name)).join(' ')).toBe(lines)
})
