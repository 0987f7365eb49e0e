/*
 * Feeds the reading helpers rows in the differing shapes they accept and compares the one form
 * that comes out. Most tables use toMatchObject, so a case lists only the fields it is about.
 */
import { expect, test } from 'vitest'
import {
  detailOf,
  figureOf,
  listOf,
  normalizeLeaveFiles,
  normalizeOptions,
  normalizeStudent,
  placeFields,
  rosterEntry,
  shareText,
} from './readings'

// Empty entries, null and 0 are dropped, while the number 2 becomes the text '2'. For a building
// row, 'building' is tried before 'name'.
test.each([
  [{ data: ['1号楼', '', null, 0, 2] }, ['1号楼', '2']],
  [{ data: { list: [{ name: '东楼', value: 7 }, { building: '', label: '西楼' }, {}] } }, ['东楼', '西楼']],
  [{ list: [{ building: '南楼', name: '别名' }] }, ['南楼']],
  [{ data: {} }, []],
])('the buildings of %j', (reply, options) => {
  expect(normalizeOptions(listOf(reply as never), placeFields.building)).toEqual(options)
})

// When both ids exist, id prefers 'id' and signId prefers 'studentId'. An explicit checked of
// false wins over a status of 1.
test.each([
  [
    { studentId: '7', studentName: '陈涵', status: '1' },
    { id: '7', signId: '7', name: '陈涵', phone: '', checked: true },
  ],
  [
    { id: '1', studentId: '2', mobile: '159', status: 1, checked: false },
    { id: '1', signId: '2', phone: '159', checked: false },
  ],
  [{ userId: '9' }, { id: '9', signId: '9' }],
  [{ name: '无名' }, { id: '', signId: '', checked: false }],
])('the roster reads %j', (row, entry) => {
  expect(rosterEntry(row)).toMatchObject(entry)
})

// The same row can read differently: the list accepts campus and gender as codes and leaves
// unknown ones blank, while the detail looks at area and sex alone and falls back to '厦门' and '女'.
// With both dates present, the list takes time and the detail takes date.
test.each([
  [
    { area: 2, sex: 1, status: '1' },
    { areaLabel: '厦门', sexLabel: '男', statusValue: 1 },
    { campus: '厦门', gender: '男', checked: true },
  ],
  [
    {},
    { areaLabel: '', sexLabel: '', floorText: '--', time: '2026-03-05' },
    { campus: '厦门', gender: '女', date: '2026-03-05' },
  ],
  [
    { campus: '1', gender: '2', student_id: 9, dormitory: 101 },
    { areaLabel: '福州', sexLabel: '女', id: '9', room: '101' },
    { room: '101' },
  ],
  [
    { time: '2026-03-01', date: '2026-03-02', url: '', leaveImg: 'a.png' },
    { time: '2026-03-01' },
    { date: '2026-03-02', leaveFiles: [{ url: 'a.png' }] },
  ],
])('list and detail read %j', (row, entry, detail) => {
  expect(normalizeStudent(row, '2026-03-05')).toMatchObject(entry)
  expect(detailOf(row, '2026-03-05')).toMatchObject(detail)
})

// A JSON array is parsed before any splitting, so the comma inside 'a,1.png' survives; other text
// is split at its commas.
test.each([
  [undefined, []],
  ['   ', []],
  [' a.png ', ['a.png']],
  ['a.png,,b.png', ['a.png', 'b.png']],
  ['["a,1.png", {"fileID": "b.png"}]', ['a,1.png', 'b.png']],
  [{ path: 'a.png' }, ['a.png']],
  [[null, { name: 'x' }, { url: 'a.png', path: 'b.png' }], ['a.png']],
])('the leave note %j', (value, addresses) => {
  expect(normalizeLeaveFiles(value).map(({ url }) => url)).toEqual(addresses)
})

test('totals count as numbers or as 0, and a rate that is told wins over the counts', () => {
  const totals = { sum: '12', sign: '很多', man: Infinity }
  expect((['sum', 'sign', 'man', 'woman'] as const).map((name) => figureOf(totals, name))).toEqual([12, 0, 0, 0])
  // A rate of 0 falls back to the counts, 3 / 4 giving '75.00'; a sum of 0 gives '0' without
  // dividing.
  expect([shareText(60.5, 3, 4), shareText(0, 3, 4), shareText(0, 0, 0)]).toEqual(['60.50', '75.00', '0'])
})
