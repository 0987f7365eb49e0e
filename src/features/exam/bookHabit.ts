import type { Ref } from 'vue'
import type { UserRecord } from '@/common/api/account'
import { aside } from '@/common/api/call'
import { userApi } from '@/common/api/user'
import { store } from '@/common/store'
import { modal } from '@/framework'

/** A way in which answers change the wrong-question book by themselves. */
export interface BookHabit {
  flag: 'isJoinErrorDir' | 'isJoinErrorDirExam' | 'isJoinErrorDirPk' | 'isRemoveErrorDir'
  asked: 'firstJoinError' | 'firstJoinErrorExam' | 'firstJoinErrorPk' | 'firstRemoveError'
  question: string
}

/** Whether the user has the habit switched on. Who has not is asked, once. */
export async function agreesTo(
  { flag, asked, question }: BookHabit,
  userInfo: Ref<Partial<UserRecord>>,
): Promise<boolean> {
  if (userInfo.value[flag] === '1') return true
  if (userInfo.value[flag] !== '0' || store.get(asked) === '2') return false
  const { confirm, cancel } = await modal({ content: question })
  if (confirm || cancel) store.set(asked, '2')
  if (!confirm) return false
  await userApi.editUser({ [flag]: '1' }, aside)
  userInfo.value[flag] = '1'
  return true
}
