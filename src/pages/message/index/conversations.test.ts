import { expect, test } from 'vitest'
import type { ChatConversation } from '@/common/api/chat'
import { withNewest } from './conversations'

/** "u1" is user 1, "g1" group 1; capitals are pinned. */
const row = (id: string) =>
  ({ id, type: /u/i.test(id) ? '1' : '2', userId: id[1], isTop: /[UG]/.test(id) ? '1' : '0' }) as ChatConversation

test.each([
  ['U1 u2 u3', 'u3', 'U1 u3 u2'],
  ['U1 U2 u3', 'U2', 'U2 U1 u3'],
  ['U1 U2 U3', 'u1', 'U2 U3 u1'],
  ['U1 U2 u3', 'u1', 'U2 u1 u3'],
  ['U1 g2', 'u2', 'U1 u2 g2'],
])('in %s a message of %s gives %s', (before, newest, after) => {
  const rows = withNewest(before.split(' ').map(row), row(newest))
  expect(rows.map(({ id }) => id).join(' ')).toBe(after)
})
