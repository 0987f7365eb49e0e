import { reactive } from 'vue'

/** Heights in px that pages size themselves by; unset until the phone has told them. */
export const bars = reactive<{ StatusBar?: number; CustomBar?: number }>({})

export function setBars(statusBar: number, isAndroid: boolean): void {
  bars.StatusBar = statusBar
  bars.CustomBar = statusBar + (isAndroid ? 50 : 45)
  const { style } = document.documentElement
  style.setProperty('--status-bar', `${bars.StatusBar}px`)
  style.setProperty('--custom-bar', `${bars.CustomBar}px`)
}
