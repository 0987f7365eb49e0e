/*
 * Changes one valid form field by field and expects the first complaint, then looks at what would
 * be sent.
 */
import { expect, test } from 'vitest'
import { complaintAbout, settingsOf, type RoomForm } from './roomForm'

const form: RoomForm = { name: ' 早八人 ', content: '一起学', isSetPass: true, password: 'aB3x9' }
const badCode = '请输入密码(5位数)'

// A code that is switched off isn't examined, so "?" passes. The last code ends in a line break,
// which `$` without the m flag doesn't overlook.
test.each<[Partial<RoomForm>, string | undefined]>([
  [{}, undefined],
  [{ password: '12345' }, undefined],
  [{ isSetPass: false, password: '?' }, undefined],
  [{ name: '  ', content: '' }, '请输入自习室名称'],
  [{ content: '\n', password: '' }, '请输入简介'],
  ...['', '1234', '123456', '12 45', '12-45', '1234é', '12345\n'].map((password): [Partial<RoomForm>, string] => [
    { password },
    badCode,
  ]),
])('a form with %o is answered with %s', (change, complaint) => {
  expect(complaintAbout({ ...form, ...change })).toBe(complaint)
})

// Trimming serves the check alone: the spaces around the name are still there in the settings.
test('texts go as typed, and a code that is switched off stays behind', () => {
  expect(settingsOf({ ...form, isSetPass: false })).toEqual({
    name: ' 早八人 ',
    content: '一起学',
    password: '',
    isPass: '0',
  })
})
