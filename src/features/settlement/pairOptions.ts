import { computed, shallowReactive, type Ref } from 'vue'
import { quietly } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { showToast } from '@/common/common'
import { toChoices } from '@/common/mixins/util'
import type { Choice } from '@/common/store'
import { useOptions } from '@/features/target/options'
import type { Pair } from './settlement'

/** Twice what a browser sends to one host at once, so that no connection waits for the app. */
const lanes = 12

/**
 * The regions and tracks that are not paired yet. The service is asked once for each region, and one toast tells of a
 * failure, however many calls it hits.
 */
export function usePairOptions(pairs: Ref<Pair[]>) {
  const tracks = shallowReactive(new Map<string, Choice[]>())

  async function askTracks(areaId: string): Promise<void> {
    if (!tracks.has(areaId)) tracks.set(areaId, toChoices((await generalApi.getBusiness({ areaId }, quietly)).data))
  }

  /** They are offered once it is known what each has left. */
  const areas = useOptions(async () => {
    const reply = await generalApi.getAreaList({}, quietly)
    const waiting = toChoices(reply.data)
    const askInTurn = async () => {
      while (waiting.length) await askTracks(waiting.shift()!.value)
    }
    await Promise.all(Array.from({ length: lanes }, askInTurn))
    return reply
  })

  async function loadAreas(): Promise<void> {
    if (!areas.options.length && !areas.isLoading) await areas.load().catch(() => showToast('获取地区列表失败'))
  }

  const loadTracks = (areaId: string) => askTracks(areaId).catch(() => showToast('获取业务列表失败'))

  const isPaired = (areaId: string, businessId: string) =>
    pairs.value.some((pair) => pair.areaId === areaId && pair.businessId === businessId)

  const freeTracksOf = (areaId = '') => tracks.get(areaId)?.filter(({ value }) => !isPaired(areaId, value)) ?? []

  const areaList = computed(() => areas.options.filter(({ value }) => freeTracksOf(value).length))

  return { areas, areaList, freeTracksOf, isPaired, loadAreas, loadTracks }
}
