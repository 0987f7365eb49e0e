/*
 * Asks for the tree as soon as it is called; the reactive wrapper lets callers read the reply's
 * refs without `.value`.
 */
import { reactive } from 'vue'
import { missionApi, type DeptNode } from '@/common/api/mission'
import { useReply } from '@/common/mixins/reply'

/** The school's tree with "全部部门" in front. */
export function useDepartments() {
  const departments = useReply(async (): Promise<DeptNode[]> => {
    const { data = [] } = await missionApi.deptTreeSelect({ institutionId: '' })
    return [{ id: '', deptName: '全部部门' }, ...data]
  })
  void departments.load()
  return reactive(departments)
}
