/*
 * Looks up ids at the top level, three levels down and nowhere, and compares the labels on the way
 * there.
 */
import { expect, test } from 'vitest'
import { labelOf, pathTo } from './departments'

/**
 * Department 1 has no deptName, so its label falls back to name.
 */
const tree = [
  { id: '', deptName: '全部部门' },
  {
    id: '1',
    name: '校区',
    children: [{ id: '2', deptName: '教学部', children: [{ id: '3', deptName: '数学组', children: [] }] }],
  },
  { id: '4', deptName: '人事部' },
]

test.each([
  ['', ['全部部门']],
  ['3', ['校区', '教学部', '数学组']],
  ['4', ['人事部']],
  ['5', []],
])('the way to department %j', (id, labels) => {
  expect(pathTo(tree, id).map(labelOf)).toEqual(labels)
})
