import { expect, test } from 'vitest'
import { tagGrounds } from './employee'

test('a relationship keeps its colour, the ninth begins anew, and none is grey', () => {
  const names = ['-', ...'ABACDEFGHI', '']
  const grounds = tagGrounds(names.map((relationshipName) => ({ relationshipName })))
  expect(grounds.map((ground) => grounds.indexOf(ground))).toEqual([0, 1, 2, 1, 4, 5, 6, 7, 8, 9, 1, 0])
  expect(grounds[0]).toContain('#999')
})
