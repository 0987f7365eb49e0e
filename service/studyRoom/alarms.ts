/*
 * Keeps the users' alarms and pushes a message to the phone when one is due. `wind` sets a timer
 * for the next ring, `ring` pushes and winds again, and the handlers wind after each addition or
 * change. The timers hang on the alarm objects in `world.clocks`, so an alarm has to be changed in
 * place.
 */
import type { generalApi } from '@/common/api/general'
import type { Handlers } from '../handlers'
import { refuse } from '../reply'
import { push } from '../server/phone'
import { newId, world } from '../world'
import { ringTones } from './bells'

type Alarm = (typeof world.clocks)[number]

const toneOf = ({ bellsId }: Alarm) => ringTones.find(({ id }) => id === bellsId)

/** The first moment after now with the alarm's time, on one of its days. */
export function nextRing({ time, day }: Pick<Alarm, 'time' | 'day'>, now = new Date()): Date {
  const [hours, minutes] = time.split(':').map(Number)
  // Eight days, because an alarm for Mondays at 08:00 that is set on a Monday at 09:00 next rings
  // at place 7. Sunday is 0 for `getDay` but 7 in `day`, and '0' fits any day.
  const week = Array.from(
    { length: 8 },
    (_, days) => new Date(now.getFullYear(), now.getMonth(), now.getDate() + days, hours, minutes),
  )
  return week.find((moment) => moment > now && (day === '0' || day.includes(`${moment.getDay() || 7}`))) ?? week[7]
}

const timers = new WeakMap<Alarm, NodeJS.Timeout>()

function wind(alarm: Alarm): void {
  // Drops the old timer first, so an alarm has one at most and none once it is switched off.
  clearTimeout(timers.get(alarm))
  if (alarm.status !== '1') return
  // A second late, so that a timer that comes early doesn't find the same moment again.
  const wait = nextRing(alarm).getTime() - Date.now() + 1000
  // The timer of a deleted alarm still fires but finds it gone from the list. `unref` lets the
  // process end while alarms are waiting.
  timers.set(alarm, setTimeout(() => world.clocks.includes(alarm) && ring(alarm), wait).unref())
}

function ring(alarm: Alarm, tap = false): void {
  const { userId, title, time } = alarm
  push(userId, { title, content: `现在是 ${time}，小Tavrin来叫你啦~`, payload: { sound: toneOf(alarm)?.url }, tap })
  // Must come before `wind`, which then sets no new timer for an alarm that rings once.
  if (alarm.day === '0') alarm.status = '0'
  wind(alarm)
}

function change(id: string, userId: string, fields: Partial<Alarm>) {
  const alarm = world.clocks.find((one) => one.id === id && one.userId === userId)
  return alarm ? wind(Object.assign(alarm, fields)) : refuse('闹钟不存在~')
}

export const alarmHandlers = {
  getClockList: (_, { user }) => ({
    data: world.clocks
      .filter(({ userId }) => userId === user.id)
      .map((alarm) => ({ ...alarm, bellsName: toneOf(alarm)?.name ?? '' }))
      .sort((one, other) => one.time.localeCompare(other.time)),
  }),

  addClock: (settings, { user }) => {
    // The fixed fields come last and win over settings of the same name.
    const alarm = { ...settings, id: newId(), userId: user.id, status: '1' }
    world.clocks.push(alarm)
    wind(alarm)
  },

  editClock: (settings, { user }) => change(settings.id, user.id, settings),

  editClockStatus: ({ id, status }, { user }) => change(id, user.id, { status }),

  deleteClock: ({ id }, { user }) => {
    world.clocks = world.clocks.filter((alarm) => alarm.id !== id || alarm.userId !== user.id)
  },
} satisfies Partial<Handlers<typeof generalApi>>

export function ringAlarms({ userId, tap }: { userId: string; tap?: boolean }): void {
  for (const alarm of world.clocks) if (alarm.userId === userId && alarm.status === '1') ring(alarm, tap)
}
