import { reactive } from 'vue'

/** Heights in px that pages size themselves by; unset until the phone has told them. */
export const bars = reactive<{ StatusBar?: number; CustomBar?: number }>({})

/** A new value makes the browser style every element again, so one that holds already is not written. */
function setLength(name: string, px: number): void {
  const root = document.documentElement
  if (getComputedStyle(root).getPropertyValue(name).trim() !== `${px}px`) root.style.setProperty(name, `${px}px`)
}

export function setBars(statusBar: number, isAndroid: boolean): void {
  const titleBar = isAndroid ? 50 : 45
  bars.StatusBar = statusBar
  bars.CustomBar = statusBar + titleBar
  setLength('--status-bar', statusBar)
  setLength('--title-bar', titleBar)
}
