import { hasPermission } from '@/common/common'
import { store } from '@/common/store'

/** The signed-in member of staff, as tasks name people. */
export const staffId = (): string => store.get('sysUserId')

export const isSupervisor = (): boolean => store.get('supervisor') === '1'
export const seesAllTasks = (): boolean => store.get('isShowTask') === '1'

/** Supervisors lead every task, others the one that they are in charge of. */
export const leads = (isCharge?: string): boolean => isSupervisor() || isCharge === '1'

/** What those who lead may do is open to the holders of its menu permission too. */
export const may = (action: 'taskUrge' | 'readRecords' | 'pointUrge', isCharge?: string): boolean =>
  leads(isCharge) || hasPermission(`taskManagement:${action}`)
