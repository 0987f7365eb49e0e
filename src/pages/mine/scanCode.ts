import { h, render } from 'vue'
import { once } from '@/common/calls'
import { toast } from '@/framework'

/** Opens the scanner over the whole screen. Gives the text of the QR code, or nothing when the user leaves it. */
export const scanCode = once(async (): Promise<string | undefined> => {
  const loaded = await import('./parts/Viewfinder.vue').catch(() => toast('网络异常，请稍后再试'))
  if (!loaded) return undefined
  const place = document.body.appendChild(document.createElement('div'))
  const text = await new Promise<string | undefined>((onDone) => render(h(loaded.default, { onDone }), place))
  render(null, place)
  place.remove()
  return text
})
