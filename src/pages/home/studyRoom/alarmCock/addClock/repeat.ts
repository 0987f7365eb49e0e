/** The days of an alarm, as the service keeps them: "0" for once, else "1,3,7". */

export const repeatOptions = [...'一二三四五六日'].map((name, index) => ({
  value: String(index + 1),
  label: `每周${name}`,
}))

export const hasDay = (days: string, day: string): boolean => days.split(',').includes(day)

export function toggleDay(days: string, day: string): string {
  const chosen = repeatOptions.filter(({ value }) => hasDay(days, value) !== (value === day))
  return chosen.map(({ value }) => value).join(',') || '0'
}

export function repeatText(days: string): string {
  const chosen = repeatOptions.filter(({ value }) => hasDay(days, value))
  return chosen.map(({ label }) => label).join(',') || '仅一次'
}
