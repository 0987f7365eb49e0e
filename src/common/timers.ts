import { onScopeDispose, watch, type Ref } from 'vue'
import { useHasEnded } from './mixins/ended'

export const sleep = (ms = 0): Promise<void> => new Promise((resolve) => setTimeout(resolve, ms))

/** Until the next frame is painted: what is heavy then holds it up no more. */
export const afterFrame = (): Promise<void> =>
  new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))

/** Waits for something that the page tells, but no longer than the given ms. */
export async function until(isSo: Readonly<Ref<boolean>>, ms: number): Promise<void> {
  let stop = () => {}
  const told = new Promise<void>((resolve) => {
    stop = watch(isSo, (now) => now && resolve(), { immediate: true })
  })
  await Promise.race([told, sleep(ms)])
  stop()
}

/** One timer, which ends with the calling component. Whatever it is set to takes the place of what it waited for. */
export function useTimer() {
  let id: ReturnType<typeof setTimeout> | undefined
  const hasEnded = useHasEnded()
  // It ends an interval too.
  const stop = (): void => clearTimeout(id)
  onScopeDispose(stop)

  return {
    after(ms: number, run: () => unknown): void {
      stop()
      if (!hasEnded()) id = setTimeout(run, ms)
    },
    every(ms: number, run: () => unknown): void {
      stop()
      if (!hasEnded()) id = setInterval(run, ms)
    },
    stop,
  }
}
