import type { FamilyMember } from '@/common/api/employee'

export const pictureOf = (img?: string): string => img || '/static/images/empolyFile/default_avatar.svg'

export const orDash = (value?: string | number): string => String(value ?? '') || '-'

const relationshipColors = [
  '#0A69FF, #01A4FF',
  '#FF6B6B, #FF8E8E',
  '#4CAF50, #66BB6A',
  '#FF9800, #FFB74D',
  '#9C27B0, #BA68C8',
  '#00BCD4, #4DD0E1',
  '#FF5722, #FF7043',
  '#795548, #A1887F',
]

/** The ground of each member's tag: one for each relationship in turn, and grey where none is named. */
export function tagGrounds(family: FamilyMember[]): string[] {
  const names = family.map(({ relationshipName }) => orDash(relationshipName))
  const known = [...new Set(names)].filter((name) => name !== '-')
  const colorsOf = (name: string) => relationshipColors[known.indexOf(name) % relationshipColors.length] ?? '#999, #BBB'
  return names.map((name) => `linear-gradient(to right, ${colorsOf(name)})`)
}

export const promotionText = (ranks: { name: string }[]): string =>
  ranks.length > 2 ? '' : ranks.map(({ name }) => name).join(' → ')
