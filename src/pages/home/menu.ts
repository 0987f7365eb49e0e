import type { MenuEntry } from '@/common/api/home'

/** The service's menu without what this user doesn't get: of each such name the first entry goes. */
export function visibleMenu(entries: MenuEntry[], isStrategy?: string, isInsider?: string): MenuEntry[] {
  const hidden = [isStrategy !== '1' && '志愿填报', isInsider !== '1' && '教研AI']
  const gone = hidden.map((name) => entries.find((entry) => entry.name === name))
  return entries.filter((entry) => !gone.includes(entry))
}
