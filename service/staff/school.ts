import type { DeptNode } from '@/common/api/mission'
import { nameOf } from '../people/names'
import { avatar } from '../pictures/addresses'

/* The school: its departments and the people who work in them. */

const department = (id: number, deptName: string, ...children: DeptNode[]): DeptNode => ({
  id: `${id}`,
  deptName,
  children: children.map((child) => ({ ...child, parentId: `${id}` })),
})

export const departments = [
  department(
    1,
    '福州校区',
    department(21, '教学部', department(32, '数学教研组'), department(33, '英语教研组')),
    department(22, '学生部', department(31, '学生事务处'), department(34, '班主任组')),
  ),
  department(2, '厦门校区', department(23, '教务部', department(35, '专业课教研组')), department(24, '招生部')),
  department(3, '行政人事部'),
]

const withAllBelow = (node: DeptNode): DeptNode[] => [node, ...(node.children ?? []).flatMap(withAllBelow)]
const everyDepartment = departments.flatMap(withAllBelow)
const departmentOf = (id: string) => everyDepartment.find((node) => node.id === id)

export interface Colleague {
  /** The back-office id. */
  userId: string
  userName: string
  head: string
  tel: string
  sex: string
  deptId: string
  deptName: string
  postName: string
}

/** Whether someone works in a department or in one below it. Everybody works in the empty one. */
export function worksIn(deptId: string): (colleague: Colleague) => boolean {
  const node = departmentOf(deptId)
  const ids = node ? withAllBelow(node).map(({ id }) => id) : []
  return (colleague) => !deptId || ids.includes(colleague.deptId)
}

type Row = [userName: string, sex: string, department: number, postName: string, face?: string]

// Numbered from 9007 on. The first three are the accounts `staff`, `supervisor` and `inspector`.
const rows: Row[] = [
  ['何小北', '1', 31, '辅导员', 'dog'],
  ['郑雅文', '2', 31, '主任', 'cat'],
  ['梁国栋', '1', 31, '宿舍管理员', 'bear'],
  ['沈书瑶', '2', 32, '教研组长'],
  ['高志远', '1', 32, '高数讲师'],
  ['唐若琳', '2', 33, '教研组长'],
  ['Amy 罗', '2', 33, '口语讲师'],
  ['魏晨阳', '1', 34, '班主任'],
  ['叶思敏', '2', 34, '班主任'],
  ['谢文博', '1', 35, '会计学讲师'],
  ['江映雪', '2', 35, '管理学讲师'],
  ['方子昂', '1', 24, '招生顾问'],
  ['曾可欣', '2', 24, '招生主管'],
  ['卢静怡', '2', 3, '人事专员'],
]

function colleague([userName, sex, department, postName, face]: Row, place: number): Colleague {
  const deptId = `${department}`
  const userId = String(9007 + place)
  const tel = String(13800000007 + place + (place < 3 ? 0 : 5910000))
  return {
    userId,
    userName,
    sex,
    deptId,
    postName,
    tel,
    head: avatar(face ?? userId),
    deptName: departmentOf(deptId)!.deptName!,
  }
}

export const colleagueSeeds = () => rows.map(colleague)

/** More teachers, numbered on from those who are there. */
export const moreColleagues = (count: number, from: number) =>
  Array.from({ length: count }, (_, index) =>
    colleague([nameOf(index), String(1 + (index % 2)), 32 + (index % 4), '讲师'], from + index),
  )
