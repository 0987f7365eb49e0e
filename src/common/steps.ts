import { onMounted, onUnmounted, ref, type Ref } from 'vue'

/** Counts the frames since a component came, up to `last`, so that it can add a part with each and hold up none. */
export function useSteps(last: number): Readonly<Ref<number>> {
  const step = ref(0)
  let frame = 0

  function next(): void {
    if (step.value < last) frame = requestAnimationFrame(advance)
  }

  function advance(): void {
    step.value++
    next()
  }

  // A scroll event comes just before its frame's callbacks: the first of these is still in the frame of the mount.
  onMounted(() => (frame = requestAnimationFrame(next)))
  onUnmounted(() => cancelAnimationFrame(frame))
  return step
}
