/*
 * Plays the dormitory checks: who sleeps where, and who was found in bed on which night. The
 * boarders are fixed when the module loads, and the state of a night is worked out from date and
 * id until an inspector changes it. From then on the stored night in the world counts, so lists,
 * single rows and totals agree with each other.
 */
import type { UserRecord } from '@/common/api/account'
import type { dormitoryApi } from '@/common/api/dormitory'
import type { Handlers } from '../handlers'
import { nameOf } from '../people/names'
import { cover } from '../pictures/addresses'
import { numberOf } from '../random'
import { pageOf, refuse } from '../reply'
import { dateIn, timeText } from '../time'
import { world } from '../world'
import type { Night } from './seeds'

/**
 * The floors add up to 12, and 16 beds on each make 192 boarders with ids 7001 to 7192. Ids and
 * names follow the place in this list, so a changed order or number of floors moves them to other
 * beds.
 */
const buildings = [
  { area: '1', building: '1号楼', sex: '1', floors: 3 },
  { area: '1', building: '2号楼', sex: '2', floors: 4 },
  { area: '2', building: '鹭江楼', sex: '1', floors: 2 },
  { area: '2', building: '凤凰楼', sex: '2', floors: 3 },
]

const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1)

/** Four rooms on a floor, four beds in a room. */
const boarders = buildings
  .flatMap(({ floors, ...house }) =>
    upTo(floors).flatMap((floor) =>
      upTo(16).map((bed) => ({ ...house, floor: `${floor}层`, room: `${floor}0${Math.ceil(bed / 4)}` })),
    ),
  )
  .map((bed, place) => ({
    ...bed,
    id: String(7001 + place),
    studentId: String(7001 + place),
    name: nameOf(place + 40),
    phone: String(15959100001 + place * 37),
    subjectType: ['会计学', '计算机', '管理学'][place % 3],
    grand: `冲刺${1 + (place % 3)}班`,
    teacherName: place % 3 ? '魏晨阳' : '叶思敏',
  }))

type Boarder = (typeof boarders)[number]

/** The days gone by have been checked, and today the second campus has. */
function seededNight({ id, area }: Boarder, time: string): Night {
  // Dates are compared as text, so time must have the form that dateIn gives.
  if (time > dateIn(0) || (time === dateIn(0) && area === '1')) return { status: 0 }
  // Drawn from date and id, so that a boarder's nights differ. 0 means absent with a remark and a
  // picture, 1 absent without a word, the rest present.
  const luck = numberOf(`${time} ${id}`) % 20
  // The added 10 keeps the minutes at two digits: a luck of 7 gives 22:17.
  const checked = { userName: '梁国栋', lastTime: time < dateIn(0) ? `${time} 22:${10 + luck}:00` : `${time} 00:00:00` }
  if (luck === 0) return { ...checked, status: 0, remark: '家中有事，已向班主任请假', url: cover('document-text', 28) }
  return { ...checked, status: luck === 1 ? 0 : 1 }
}

/**
 * Reading stores nothing. The key, date and id with a space between, must be the same as in note.
 */
const nightOf = (boarder: Boarder, time: string) =>
  world.nights.get(`${time} ${boarder.id}`) ?? seededNight(boarder, time)
const rowOf = (boarder: Boarder, time: string) => ({ ...boarder, ...nightOf(boarder, time), time })

const isInspector = (user: UserRecord) => user.isDormitory === '1' || user.isDormitoryData === '1'
const noRight = refuse('没有查寝权限~')

/**
 * Writes the same change for several boarders, or for none: right and ids are checked before the
 * first write. Success returns nothing, a failure the refusal.
 */
function note(ids: string[], time: string, change: Partial<Night>, user: UserRecord) {
  if (!isInspector(user)) return noRight
  const found = boarders.filter(({ id }) => ids.includes(id))
  // An unknown id makes the counts differ, and so does a repeated one: "7001,7001" finds one
  // boarder for two ids and is refused.
  if (found.length !== ids.length) return refuse('学生不存在~')
  for (const boarder of found) {
    // Starts from the night as it stands, so a remark keeps the status and a sign keeps the
    // remark. A remark without a file clears an earlier picture, because its undefined url is
    // spread over it.
    const night = { ...nightOf(boarder, time), ...change, userName: user.realName, lastTime: timeText() }
    world.nights.set(`${time} ${boarder.id}`, night)
  }
}

/** The rows whose fields are as given. An empty value filters nothing. */
const where = <Row extends object>(rows: Row[], fields: Partial<Record<keyof Row, string | number>>) =>
  rows.filter((row) =>
    Object.entries(fields).every(([name, value]) => !value || String(row[name as keyof Row]) === value),
  )

/**
 * A set keeps the first of equal names, so places come in the order of the buildings list, each as
 * a record such as { floor: "1层" }.
 */
const placesOf = (rows: Boarder[], level: 'building' | 'floor' | 'room') => ({
  data: [...new Set(rows.map((row) => row[level]))].map((name) => ({ [level]: name })),
})

export const dormitoryHandlers = {
  getDormitoryBuilding: ({ area }) => placesOf(where(boarders, { area }), 'building'),
  getDormitoryFloor: ({ area, building }) => placesOf(where(boarders, { area, building }), 'floor'),
  getDormitory: ({ area, building, floor }) => placesOf(where(boarders, { area, building, floor }), 'room'),

  // The call says dormitory where the rows say room; it is renamed so that where finds the field.
  getDormitoryStudent: ({ area, building, floor, dormitory: room, time }, { user }) =>
    isInspector(user)
      ? { data: where(boarders, { area, building, floor, room }).map((one) => rowOf(one, time)) }
      : noRight,

  getDormitoryStudentById: ({ studentId, time }, { user }) => {
    const boarder = boarders.find(({ id }) => id === studentId)
    // An unknown student gives an empty obj, not a refusal.
    return isInspector(user) ? { obj: boarder && rowOf(boarder, time) } : noRight
  },

  getDormitoryStudentList: ({ page, limit, time, area, sex, status, remark }, { user }) => {
    if (!isInspector(user)) return noRight
    // The status is filtered as text: "0" isn't empty and so selects the absent, while an empty
    // status selects everyone. A missing time means today.
    const rows = where(
      boarders.map((one) => rowOf(one, time || dateIn(0))),
      { area, sex, status },
    )
    // A remark of "1" asks for the rows that have none yet.
    return pageOf(remark === '1' ? rows.filter((row) => !row.remark) : rows, page, limit)
  },

  getDormitoryTotal: ({ time }, { user }) => {
    if (!isInspector(user)) return noRight
    const rows = boarders.map((one) => rowOf(one, time))
    // The type is taken from where, so a misspelt field fails to compile.
    const count = (fields: Parameters<typeof where<(typeof rows)[number]>>[1]) => where(rows, fields).length
    const [man, woman] = [count({ sex: '1' }), count({ sex: '2' })]
    // Shares are percentages and aren't rounded: five of the twelve floors have sex "1", so 80 of
    // 192 boarders give 41.66…
    return {
      obj: {
        sum: rows.length,
        sign: count({ status: '1' }),
        unSign: count({ status: '0' }),
        unSignRemark: rows.filter(({ status, remark }) => !status && !remark).length,
        fu: count({ area: '1' }),
        fuSign: count({ area: '1', status: '1' }),
        xia: count({ area: '2' }),
        xiaSign: count({ area: '2', status: '1' }),
        man,
        woman,
        manRate: (100 * man) / rows.length,
        womanRate: (100 * woman) / rows.length,
      },
    }
  },

  // One call can sign a whole room, its ids joined by commas; the status arrives as text and is
  // stored as a number.
  addDormitoryStudentSign: ({ studentId, time, status }, { user }) =>
    note(studentId.split(','), time, { status: Number(status) }, user),

  addDormitoryRemark: ({ studentId, time, remark }, { user, file }) =>
    note([studentId], time, { remark, url: file?.url }, user),
} satisfies Handlers<typeof dormitoryApi>
