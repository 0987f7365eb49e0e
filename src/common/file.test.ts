// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { documentName } from './file'

test.each([
  ['report', 'report.pdf', 'pdf'],
  ['paper.docx', 'paper.docx', 'docx'],
  ['../../etc/passwd', '.._.._etc_passwd.pdf', 'pdf'],
  ['2023/2024期末', '2023_2024期末.pdf', 'pdf'],
  ['2024.5月考', '2024.5月考.pdf', 'pdf'],
  ['Unit 3.2', 'Unit 3.2.pdf', 'pdf'],
  ['资料.7z', '资料.7z', '7z'],
  ['成绩.numbers', '成绩.numbers', 'numbers'],
  ['a:b?.pdf', 'a_b_.pdf', 'pdf'],
  ['照片\u202Egpj.exe', '照片gpj.exe', 'exe'],
  ['..', 'document.pdf', 'pdf'],
  ['', 'document.pdf', 'pdf'],
])('%s is kept as %s', (given, name, type) => {
  expect(documentName(given)).toEqual({ name, type })
})
