import type { MissionPoint, MissionPointRecord } from '@/common/api/mission'
import { openPage } from '@/framework'

/** Of the pages about one submission. */
export interface SubmissionQuery {
  submitId: string
  userObj: MissionPointRecord
}

/** Opens a node from a list that doesn't know who is in charge of its task. */
export const openNode = ({ id, status }: MissionPoint): void =>
  openPage('pages/task/home/nodeDetail/nodeDetail', { pointId: id, taskStatus: status, isCharge: '0' })
