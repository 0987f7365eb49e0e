import { questionApi } from '@/common/api/question'
import { userApi } from '@/common/api/user'
import { createsOnce, idOf, once, showToast, uploadPictures, whileSending } from '@/common/common'

/** What a user reports about a question, and who is to be rewarded for it. */
export interface Correction {
  realName: string
  /** Of Alipay. */
  account: string
  content: string
  /** Paths of pictures. */
  files: string[]
}

interface CorrectionForm {
  resetForm(): void
  close(): void
}

/** Reports faults in questions. The form stays as it is until the service has accepted the report. */
export function correctionSender() {
  const addOnce = createsOnce({
    create: questionApi.addErrorRecovery,
    list: (options) => userApi.getErrorRecoveryList({ name: '', status: '', page: 1, limit: 20 }, options),
    isOf: (report, { questId, content }) => report.questId === questId && report.content === content,
  })
  const report = once((fields: Parameters<typeof addOnce>[0]) => whileSending(() => addOnce(fields), '提交中...'))

  return async (questId: string, { files, ...texts }: Correction, form: CorrectionForm): Promise<void> => {
    const reply = await report({ questId, ...texts })
    if (!reply) return
    form.resetForm()
    form.close()
    showToast('申请纠错已提交，请等待审核~')
    const id = idOf(reply)
    if (id) await uploadPictures(files, (file) => questionApi.addErrorRecoveryImg({ id }, file))
  }
}
