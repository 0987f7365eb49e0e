import { expect, test } from 'vitest'
import { nextTick, ref } from 'vue'
import { useSwitch } from './switches'

function switchOf(position?: boolean) {
  const told = ref(position)
  const saves: { isOn: boolean; accept(): void; refuse(): void }[] = []
  const save = (isOn: boolean) => new Promise<void>((accept, refuse) => saves.push({ isOn, accept, refuse }))
  return { told, saves, ...useSwitch(() => told.value, save) }
}

test('a switch waits for its record', async () => {
  const { told, saves, isOn, turn } = switchOf()
  await turn()
  expect([isOn.value, saves]).toEqual([false, []])
  told.value = true
  await nextTick()
  expect(isOn.value).toBe(true)
})

test.each([
  { taps: 1, outcomes: ['accept'], sent: [true], ends: true },
  { taps: 1, outcomes: ['refuse'], sent: [true], ends: false },
  { taps: 2, outcomes: ['accept', 'accept'], sent: [true, false], ends: false },
  { taps: 2, outcomes: ['accept', 'refuse'], sent: [true, false], ends: true },
  { taps: 2, outcomes: ['refuse'], sent: [true], ends: false },
  { taps: 3, outcomes: ['accept'], sent: [true], ends: true },
] as const)('$taps quick taps answered with $outcomes end on $ends', async ({ taps, outcomes, sent, ends }) => {
  const { saves, isOn, turn } = switchOf(false)
  const turns = Promise.allSettled(Array.from({ length: taps }, () => turn()))
  expect(isOn.value).toBe(taps % 2 === 1)
  for (const [place, outcome] of outcomes.entries()) {
    saves[place][outcome]()
    await nextTick()
  }
  await turns
  expect(saves.map((save) => save.isOn)).toEqual(sent)
  expect(isOn.value).toBe(ends)
})
