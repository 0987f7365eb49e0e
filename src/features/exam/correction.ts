import { questionApi } from '@/common/api/question'
import { once, showToast, uploadPictures, withLoading } from '@/common/common'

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

/** Reports a fault in a question. The form stays as it is until the service has accepted the report. */
export const sendCorrection = once(async (questId: string, correction: Correction, form: CorrectionForm) => {
  const { files, ...texts } = correction
  const { obj: id } = await withLoading(() => questionApi.addErrorRecovery({ questId, ...texts }), '提交中...')
  form.resetForm()
  form.close()
  showToast('申请纠错已提交，请等待审核~')
  if (id) await uploadPictures(files, (file) => questionApi.addErrorRecoveryImg({ id }, file))
})
