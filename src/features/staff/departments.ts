import { shallowRef } from 'vue'
import { missionApi, type DeptId, type DeptNode } from '@/common/api/mission'
import { pathWhere } from '@/common/tree'

export const labelOf = ({ deptName, name }: DeptNode): string => deptName || name || ''

/** The departments from the top level down to the first with this id; none when no department has it. */
export const pathTo = (nodes: DeptNode[], id: DeptId): DeptNode[] => pathWhere(nodes, (node) => node.id === id)

/** The school's tree with "全部部门" in front, once it has come. */
export function useDepartments() {
  const deptOptions = shallowRef<DeptNode[]>([])
  void missionApi.deptTreeSelect({ institutionId: '' }).then(({ data = [] }) => {
    deptOptions.value = [{ id: '', deptName: '全部部门' }, ...data]
  })
  return deptOptions
}
