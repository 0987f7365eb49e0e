import { computed, shallowRef } from 'vue'
import { generalApi } from '@/common/api/general'
import { useReply } from '@/common/mixins/reply'
import { effectiveTarget, toChoices } from '@/common/mixins/util'
import type { Choice } from '@/common/store'

/** Tabs above a list: "全部", some of the list's own, then the subjects of the user's category that fit the filter. */
export function useSubjectTabs(own: Choice[] = [], filter: { hasAudit?: string } = {}) {
  const all = { value: '', label: '全部' }
  const { reply, load: getSubjects } = useReply(() =>
    generalApi.getSubjectByType({ id: effectiveTarget().subjectType, isQuest: '0', ...filter }),
  )
  const typeList = computed(() => [all, ...own, ...toChoices(reply.value?.data)])
  const tab = shallowRef<Choice>(all)

  return { typeList, tab, getSubjects }
}
