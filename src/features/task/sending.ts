import type { ApiReply } from '@/common/api/call'
import { once, showModal2, whileSending } from '@/common/common'
import { useLater } from '@/common/mixins/later'
import { back, toast } from '@/framework'

/** A button that urges people, after asking. */
export const urging = (question: string, send: () => Promise<ApiReply>) =>
  once(async () => {
    if (!(await showModal2(question, '提示'))) return
    const reply = await send().catch(() => undefined)
    if (reply?.success === true) toast('催促成功', { icon: 'success' })
    else toast(reply?.msg || '催促失败')
  })

/** Sends the one call of a form, and leaves the form when it is accepted. */
export function useSendForm(send: () => Promise<ApiReply>) {
  const later = useLater()
  return once(async () => {
    await whileSending(send, '提交中...')
    toast('提交成功！')
    later(back)
  })
}
