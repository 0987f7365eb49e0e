import { closeDialog, closeToast, showDialog, showToast, type ToastOptions as WidgetOptions } from 'vant'
import 'vant/es/dialog/style'
import 'vant/es/toast/style'
import { ref, shallowRef } from 'vue'
import { addOverlay } from './overlays'

export interface ModalOptions {
  title?: string
  content: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
}

/** Both are false when the phone's back closed the modal. */
export interface ModalResult {
  confirm: boolean
  cancel: boolean
}

/** What is asked over a page that follows the light and dark theme follows it too. */
const isOverThemed = (): boolean => !!document.querySelector('.page:not([aria-hidden]) .themed')

let lastModal: Promise<unknown> = Promise.resolve()
let isModalOpen = false

/** For what can wait until the user has answered: a modal may lead away from the page. */
export const hasModal = (): boolean => isModalOpen

/** Asks or tells something that can't be passed by. Modals that meet wait for each other. */
export function modal(options: ModalOptions): Promise<ModalResult> {
  const { title = '温馨提示', content, showCancel = true, cancelText = '取消', confirmText = '确定' } = options
  const open = () =>
    new Promise<ModalResult>((resolve) => {
      isModalOpen = true
      const finish = (result: ModalResult) => {
        isModalOpen = false
        forget()
        resolve(result)
      }
      const forget = addOverlay(() => {
        closeDialog()
        finish({ confirm: false, cancel: false })
      })
      showDialog({
        // The widget takes its title for the id of a label, and so has no name.
        ...{ 'aria-label': title },
        title,
        message: content,
        showCancelButton: showCancel,
        cancelButtonText: cancelText,
        confirmButtonText: confirmText,
        closeOnPopstate: false,
        width: '80%',
        className: isOverThemed() ? 'themed' : '',
      }).then(
        () => finish({ confirm: true, cancel: false }),
        () => finish({ confirm: false, cancel: true }),
      )
    })
  const result = lastModal.then(open)
  lastModal = result
  return result
}

let isLoading = false

/** The widget takes itself for a dialog. It is read out as it comes, and takes no focus. */
const openToast = (options: WidgetOptions) => showToast({ ...{ role: 'alert', tabindex: -1 }, ...options })

export interface ToastOptions {
  duration?: number
  icon?: 'success' | 'error'
  /** In the middle, unless that would cover what the text is about. */
  position?: 'bottom'
}

export function toast(text: string, { duration = 1500, icon, position }: ToastOptions = {}): void {
  isLoading = false
  openToast({
    message: text,
    duration,
    type: icon === 'success' ? 'success' : icon === 'error' ? 'fail' : 'text',
    position,
    wordBreak: 'break-word',
  })
}

/** Blocks the screen until `hideLoading` or the next toast. */
export function showLoading(text = ''): void {
  isLoading = true
  openToast({ type: 'loading', message: text, duration: 0, forbidClick: true })
}

/** Leaves a toast alone that has taken the overlay's place. */
export function hideLoading(): void {
  if (isLoading) closeToast()
  isLoading = false
}

interface ActionSheet {
  actions: string[]
  title?: string
  choose(index: number | undefined): void
}

export const actionSheet = shallowRef<ActionSheet>()
/** A closed sheet still slides away: so the second half of a double tap doesn't reach the page below. */
export const isSheetOpen = ref(false)

/** Offers actions from the bottom of the screen; gives the chosen one's index, or nothing. */
export function showActionSheet(actions: string[], title?: string): Promise<number | undefined> {
  actionSheet.value?.choose(undefined)
  return new Promise((resolve) => {
    const forget = addOverlay(() => choose(undefined))
    const choose = (index: number | undefined) => {
      forget()
      isSheetOpen.value = false
      resolve(index)
    }
    actionSheet.value = { actions, title, choose }
    isSheetOpen.value = true
  })
}
