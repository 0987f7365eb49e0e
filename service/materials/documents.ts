/*
 * Builds the catalogue of study documents: a tree of folders, one document for each pairing of a
 * leaf folder with a subject, and a separate list of papers whose ids start with "cet-". The
 * documents of a type aren't stored. materialsOf makes them anew at each call, and documentById
 * finds one by rebuilding the list that its id names, so the ids have to come out the same each
 * time.
 */
import type { MaterialFolder } from '@/common/api/materials'
import { flag } from '../reply'
import { subjectsOf } from '../target/target'

const thisYear = new Date().getFullYear()

const folder = (id: string, name: string, ...children: MaterialFolder[]): MaterialFolder => ({ id, name, children })

export const folders = [
  folder(
    '1',
    '历年真题',
    ...[1, 2, 3].map((ago) =>
      folder(
        `1${ago}`,
        `${thisYear - ago} 年`,
        folder(`1${ago}1`, `${thisYear - ago} 年真题试卷`),
        folder(`1${ago}2`, `${thisYear - ago} 年答案解析`),
      ),
    ),
  ),
  folder('2', '复习笔记', folder('21', '学霸手写笔记'), folder('22', '思维导图')),
  folder('3', '考试大纲'),
  folder('4', '冲刺模拟卷'),
]

/**
 * A folder without children stands for itself, so '3' and '4' at the top count as leaves beside
 * deeper ones such as '111' or '21'.
 */
const leavesOf = (some: MaterialFolder[]): MaterialFolder[] =>
  some.flatMap((one) => (one.children?.length ? leavesOf(one.children) : one))

export interface Document {
  id: string
  name: string
  isDown: string
  isCode: string
  dirId?: string
  subjectId?: string
}

/** One for each subject in each folder. An id is "doc-<category>-<folder>-<subject>". */
export const materialsOf = (typeId: string): Document[] =>
  leavesOf(folders).flatMap(({ id: dirId, name }) =>
    subjectsOf(typeId).map((subject, place) => ({
      id: `doc-${typeId}-${dirId}-${subject.id}`,
      name: `${subject.name} ${name}`,
      isDown: place % 2 ? '0' : '1',
      isCode: flag(place % 4 > 1),
      dirId,
      subjectId: subject.id,
    })),
  )

/**
 * Six sittings with four papers each make 24 entries. An id is only the place in this order, so a
 * paper put in the middle would shift the ids after it.
 */
export const cetPapers: Document[] = [1, 2, 3]
  .flatMap((ago) => [12, 6].map((month) => `${thisYear - ago} 年 ${month} 月`))
  .flatMap((sitting) =>
    ['四级真题', '四级答案解析', '六级真题', '六级答案解析'].map((paper) => `${sitting}英语${paper}`),
  )
  .map((name, place) => ({ id: `cet-${place}`, name, isDown: place % 2 ? '0' : '1', isCode: '0' }))

/**
 * The second part of the id is the type: "doc-5-21-7" rebuilds the documents of type 5. A type id
 * must therefore contain no dash.
 */
export const documentById = (id: string) =>
  [...materialsOf(id.split('-')[1]), ...cetPapers].find((one) => one.id === id)
