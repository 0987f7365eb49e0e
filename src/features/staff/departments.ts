import type { DeptNode } from '@/common/api/mission'
import { pathWhere } from '@/common/tree'

export const labelOf = ({ deptName, name }: DeptNode): string => deptName || name || ''

/** The departments from the top level down to the first with this id; none when no department has it. */
export const pathTo = (nodes: DeptNode[], id: string): DeptNode[] => pathWhere(nodes, (node) => node.id === id)
