import { computed, ref, shallowRef } from 'vue'
import { generalApi } from '@/common/api/general'
import { latest } from '@/common/common'
import { effectiveTarget, toChoices } from '@/common/mixins/util'
import type { Choice } from '@/common/store'

/** Tabs above a list: "全部", some of the list's own, then the subjects of the user's category that fit the filter. */
export function useSubjectTabs(own: Choice[] = [], filter: { hasAudit?: string } = {}) {
  const all = { value: '', label: '全部' }
  const subjects = ref<Choice[]>([])
  const typeList = computed(() => [all, ...own, ...subjects.value])
  const tab = shallowRef<Choice>(all)
  const newest = latest()

  async function getSubjects(): Promise<void> {
    const reply = await newest(
      generalApi.getSubjectByType({ id: effectiveTarget().subjectType, isQuest: '0', ...filter }),
    )
    if (reply) subjects.value = toChoices(reply.data)
  }

  return { typeList, tab, getSubjects }
}
