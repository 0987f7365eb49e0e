import { back as goBack, hideLoading, modal, showLoading, toast } from '@/framework'
import { isDone, refusalText, type ApiReply } from './api/call'

export const showToast = (text: string): void => toast(text, { duration: 1000 })

/** Tells the outcome of a change. The service declines some with a `success` of 2, which the HTTP client lets pass. */
export function tellOutcome(reply: ApiReply, doneText: string): boolean {
  showToast(isDone(reply) ? doneText : refusalText(reply))
  return isDone(reply)
}

/** Tells something; true when the user has taken note, false when the phone's back closed it. */
export async function showModal(text = '操作成功'): Promise<boolean> {
  return (await modal({ content: text, showCancel: false })).confirm
}

/** Asks; true when the user agrees. */
export async function showModal2(text = '操作成功', title?: string): Promise<boolean> {
  return (await modal({ title, content: text })).confirm
}

/** Tells the text, if there is one, and goes back one page. */
export async function back(text?: string): Promise<void> {
  if (text) await showModal(text)
  goBack()
}

let running = 0
let runningText = ''

/** Covers the screen while the work runs, whatever its outcome. */
export async function withLoading<Result>(work: () => Promise<Result>, text = '加载中...'): Promise<Result> {
  running++
  runningText = text
  showLoading(text)
  try {
    return await work()
  } finally {
    if (--running === 0) hideLoading()
  }
}

/** Work that goes on after a failure covers the screen again: the toast has taken the overlay's place. */
export function keepLoading(): void {
  if (running) showLoading(runningText)
}

/** Lets the page's own words follow the HTTP client's report of a failed call. */
export async function withFailureText<Result>(call: Promise<Result>, text?: string): Promise<Result> {
  try {
    return await call
  } catch (error) {
    if (text) toast(text)
    throw error
  }
}
