import { backTo, redirectPage } from '@/framework'

const map = 'pages/home/englishBreakthrough/home/home'

/** Leaves all levels that were played since the map, so that no way back leads into a finished one. */
export function toMap(barrierId: string): void {
  if (!backTo(map)) redirectPage(map, { passedBarrierID: barrierId })
}
