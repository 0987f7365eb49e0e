import { useTimer } from './timers'

/** Tells a tap from a press that lasts the given ms. Gives the listeners for `v-bind`. */
export function usePress(duration: number, { onTap, onHold }: { onTap?(event: MouseEvent): void; onHold(): void }) {
  const { after, stop: letGo } = useTimer()
  let from = { x: 0, y: 0 }
  let wasHeld = false

  return {
    onPointerdown({ x, y }: PointerEvent) {
      from = { x, y }
      wasHeld = false
      after(duration, () => {
        wasHeld = true
        onHold()
      })
    },
    onPointermove: ({ x, y }: PointerEvent) => Math.hypot(x - from.x, y - from.y) > 10 && letGo(),
    onPointerup: letGo,
    onPointercancel: letGo,
    // Lifting the finger would take the focus from a field that the press has given it to.
    onMousedown: (event: MouseEvent) => wasHeld && event.preventDefault(),
    // The phone's own menu would take the press away.
    onContextmenu: (event: Event) => event.preventDefault(),
    // Before it reaches a link or a picture within, which lifting the finger must not open.
    onClickCapture(event: MouseEvent) {
      if (!wasHeld) return onTap?.(event)
      event.stopPropagation()
      event.preventDefault()
    },
  }
}
