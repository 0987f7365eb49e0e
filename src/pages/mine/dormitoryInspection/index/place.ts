import { computed, reactive } from 'vue'
import { dormitoryApi } from '@/common/api/dormitory'
import { latest } from '@/common/common'
import { namedChoices } from '@/common/mixins/util'
import { campusOptions, listOf, normalizeOptions, placeFields } from '@/features/dormitory/readings'

/** Each level lies within the one before it. */
export const levels = [
  { name: 'area', label: '校区', icon: 'i-solar-map-point-linear' },
  { name: 'building', label: '楼号', icon: 'i-solar-buildings-2-linear' },
  { name: 'floor', label: '楼层', icon: 'i-solar-layers-linear' },
  { name: 'room', label: '寝室', icon: 'i-solar-bed-linear' },
] as const

export type Level = (typeof levels)[number]['name']
type Place = Record<Level, string>

const calls = {
  building: ({ area }: Place) => dormitoryApi.getDormitoryBuilding({ area }),
  floor: ({ area, building }: Place) => dormitoryApi.getDormitoryFloor({ area, building }),
  room: ({ area, building, floor }: Place) => dormitoryApi.getDormitory({ area, building, floor }),
}

/** The room that is checked, chosen level by level. */
export function usePlace() {
  const place = reactive<Place>({ area: '', building: '', floor: '', room: '' })
  const options = reactive({ area: campusOptions, building: [], floor: [], room: [] } as Record<
    Level,
    typeof campusOptions
  >)
  const newest = latest()

  async function choose(level: Level, value: string): Promise<void> {
    place[level] = value
    const below = levels.slice(levels.findIndex(({ name }) => name === level) + 1).map(({ name }) => name)
    for (const name of below) {
      place[name] = ''
      options[name] = []
    }
    const next = below[0] as keyof typeof calls | undefined
    if (!next) return

    const reply = await newest(calls[next](place))
    if (!reply) return
    options[next] = namedChoices(normalizeOptions(listOf(reply), placeFields[next]))
    if (next === 'room') place.room = options.room[0]?.value ?? ''
  }

  const neighbour = (step: number) =>
    computed(() => options.room[options.room.findIndex(({ value }) => value === place.room) + step]?.value)

  return { place, options, choose, previousRoom: neighbour(-1), nextRoom: neighbour(1) }
}
