import type { questionApi } from '@/common/api/question'
import type { Handlers } from '../handlers'
import { refuse } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'
import { questionById } from './bank'

export const correctionHandlers = {
  addErrorRecovery: ({ questId, realName, account, content }, { user }) => {
    if (!questionById(questId)) return refuse('原题已删除~')
    const id = newId()
    world.corrections.push({
      id,
      userId: user.id,
      questId,
      realName,
      account,
      content,
      imgs: [],
      status: '1',
      createTime: timeText(),
    })
    return { obj: id }
  },

  addErrorRecoveryImg: ({ id }, { user, file }) => {
    const correction = world.corrections.find((one) => one.id === id && one.userId === user.id)
    if (!correction) return refuse('纠错申请不存在~')
    correction.imgs.push(file.url)
  },
} satisfies Partial<Handlers<typeof questionApi>>

export const correctionControls = {
  /** Approves a correction, or the newest one. */
  approveCorrection({ id }: { id?: string }) {
    const correction = id ? world.corrections.find((one) => one.id === id) : world.corrections.at(-1)
    if (correction) correction.status = '2'
  },
}
