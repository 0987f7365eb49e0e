import { expect, test } from 'vitest'
import { periods } from './periods'

test.each([
  ['今日', '2024/09/26', '2024.09.26'],
  ['近七天', '2024/03/03', '2024.02.26-2024.03.03'],
  ['近三十天', '2025/01/10', '2024.12.12-2025.01.10'],
  ['近一年', '2024/09/26', '2023.09.27-2024.09.26'],
  ['近一年', '2024/02/29', '2023.03.02-2024.02.29'],
])('%s on %s is %s', (name, today, text) => {
  expect(periods.find(({ label }) => label === name)!.dateText(new Date(today))).toBe(text)
})
