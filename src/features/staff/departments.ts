import { reactive } from 'vue'
import { missionApi, type DeptId, type DeptNode } from '@/common/api/mission'
import { useReply } from '@/common/mixins/reply'
import { pathWhere } from '@/common/tree'

export const labelOf = ({ deptName, name }: DeptNode): string => deptName || name || ''

/** The departments from the top level down to the first with this id; none when no department has it. */
export const pathTo = (nodes: DeptNode[], id: DeptId): DeptNode[] => pathWhere(nodes, (node) => node.id === id)

/** The school's tree with "全部部门" in front. */
export function useDepartments() {
  const departments = useReply(async (): Promise<DeptNode[]> => {
    const { data = [] } = await missionApi.deptTreeSelect({ institutionId: '' })
    return [{ id: '', deptName: '全部部门' }, ...data]
  })
  void departments.load()
  return reactive(departments)
}
