// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { documentName } from './file'

test.each([
  ['report', 'report.pdf', 'pdf'],
  ['paper.docx', 'paper.docx', 'docx'],
  ['../../etc/passwd', '.._.._etc_passwd.pdf', 'pdf'],
  ['2023/2024期末', '2023_2024期末.pdf', 'pdf'],
  ['2024.5月考', '2024.5月考.pdf', 'pdf'],
  ['a:b?.pdf', 'a_b_.pdf', 'pdf'],
  ['..', 'document.pdf', 'pdf'],
  ['', 'document.pdf', 'pdf'],
])('%s is kept as %s', (given, name, type) => {
  expect(documentName(given)).toEqual({ name, type })
})
