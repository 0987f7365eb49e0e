import { questionApi } from '@/common/api/question'
import { once, showToast, uploadPictures, whileSending } from '@/common/common'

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

const report = once((args: Parameters<typeof questionApi.addErrorRecovery>[0]) =>
  whileSending(() => questionApi.addErrorRecovery(args), '提交中...'),
)

/** Reports a fault in a question. The form stays as it is until the service has accepted the report. */
export async function sendCorrection(questId: string, correction: Correction, form: CorrectionForm): Promise<void> {
  const { files, ...texts } = correction
  const reply = await report({ questId, ...texts })
  if (!reply) return
  form.resetForm()
  form.close()
  showToast('申请纠错已提交，请等待审核~')
  const { obj: id } = reply
  if (id) await uploadPictures(files, (file) => questionApi.addErrorRecoveryImg({ id }, file))
}
