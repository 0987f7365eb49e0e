import { expect, test } from 'vitest'
import { createMerit } from './merit'

/** A service whose calls end when, and as, the test says. */
function slowService(total: number) {
  const waiting: ((outcome: string) => void)[] = []
  let former = total
  const call = <Result>(act: (outcome: string) => Result) =>
    new Promise<Result>((resolve, reject) =>
      waiting.push((outcome) => {
        if (outcome === 'lost') return reject(new Error(outcome))
        const result = act(outcome)
        if (outcome === 'unanswered') reject(new Error(outcome))
        else resolve(result)
      }),
    )
  return {
    total: () => total,
    read: () => call((outcome) => (outcome === 'outdated' ? former : total)),
    write: (count: number) => call(() => ([former, total] = [total, count])),
    end: (outcome: string) => waiting.shift()?.(outcome),
  }
}

test.each([
  ['leaving before the total has come', 'open tap tap leave', 2],
  ['a total that never came', 'open lost tap leave', 1],
  ['taps while it is sent and read back', 'open ok tap leave tap ok tap ok leave', 3],
  ['reading back what was there before', 'open ok tap leave ok outdated tap leave', 2],
  ['a second visit before the first is sent', 'open ok tap leave open tap leave', 2],
  ['a total that was lost on its way', 'open ok tap tap leave lost open ok tap leave', 3],
  ['a total whose answer was lost', 'open ok tap tap leave unanswered open ok tap leave', 3],
])('every tap counts once: %s', async (_, story, taps) => {
  const service = slowService(3000)
  const merit = createMerit(service)
  const acts: Record<string, () => unknown> = { open: merit.getWoodenCount, tap: merit.tap, leave: merit.addWooden }
  for (const step of [...story.split(' '), ...Array(8).fill('ok')]) {
    if (acts[step]) Promise.resolve(acts[step]()).catch(() => undefined)
    else service.end(step)
    await new Promise((resolve) => setTimeout(resolve))
  }
  expect([service.total(), merit.meritCount.value]).toEqual([3000 + taps, 3000 + taps])
})
