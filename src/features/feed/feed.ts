import { type Ref } from 'vue'
import type { ApiReply, PageOf } from '@/common/api/call'
import type { Course, Lesson } from '@/common/api/course'
import { generalApi } from '@/common/api/general'
import type { Experience, FeedArgs } from '@/common/api/home'
import { institutionApi, type Institution } from '@/common/api/institution'
import { usePagedList } from '@/common/mixins/util'
import { store } from '@/common/store'

/** "1" courses, "2" lessons, "3" articles, "4" institutions. */
export type FeedType = '1' | '2' | '3' | '4'

export type FeedRow = Lesson | Course | Experience | Institution

function ask(type: FeedType, args: FeedArgs): Promise<ApiReply<unknown, FeedRow>> {
  if (type === '1') return generalApi.getOpenClass(args)
  if (type === '2') return generalApi.getSubsectionList(args)
  if (type === '3') return generalApi.getShare(args)
  const [areaId, businessId] = [store.get('province'), store.get('business')]
  return institutionApi.getInstitutionList({ ...args, areaId, businessId })
}

/** One list for several kinds of rows, of which it holds one: another kind is asked for with `searchAnew`. */
export function useFeed(type: Ref<FeedType>, limit: number, filters: () => Omit<FeedArgs, keyof PageOf>) {
  return usePagedList((args: FeedArgs) => ask(type.value, args), {
    args: filters,
    limit,
    start: 'call',
    endsAt: 'count',
  })
}
