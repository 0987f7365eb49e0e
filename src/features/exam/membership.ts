import { store } from '@/common/store'

/** Whether the user may answer what is for members only. Within an institution nobody may. */
export const isMemberHere = (): boolean => !store.get('jgId') && store.get('userInfo')?.isMember === '1'
