import { play } from './browser'
import { platform } from './system'

const plugin = () => import('@capacitor/keyboard')

/** Brings the soft keyboard up for a field. */
export async function showKeyboard(field?: { focus(): void } | null): Promise<void> {
  field?.focus()
  // Android raises it by itself only where a tap gave the focus.
  if (platform === 'android') await (await plugin()).Keyboard.show()
}

/** Before a field is emptied: the keyboard would put the word that it is still composing back into it. */
export function endComposing(): void {
  const field = document.activeElement as HTMLElement | null
  field?.blur()
  field?.focus()
}

export async function hideKeyboard(): Promise<void> {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  if (platform !== 'web') await (await plugin()).Keyboard.hide()
}

/** The bar with "完成" that iOS shows above the keyboard. */
export async function setKeyboardBar(isVisible: boolean): Promise<void> {
  if (platform === 'web') play('keyboardBar', isVisible)
  if (platform === 'ios') await (await plugin()).Keyboard.setAccessoryBarVisible({ isVisible })
}
