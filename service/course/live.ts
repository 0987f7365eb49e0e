/*
 * Answers the calls about live lessons for teachers and students from the shared state in world. A
 * lesson list starts from world.scheduled, narrowed by teacher or by mayWatch, is put in order of
 * start, filtered as the call asks and turned into rows. Whether a lesson is running is stored
 * nowhere but worked out from its times at each call, so ending one means moving its end to now.
 * Times are texts of one fixed width, largest unit first, which is why plain text comparison
 * orders them.
 */
import type { UserRecord } from '@/common/api/account'
import type { generalApi } from '@/common/api/general'
import type { institutionApi } from '@/common/api/institution'
import type { ClassroomArgs, LiveLesson, StudentLesson } from '@/common/api/live'
import type { userApi } from '@/common/api/user'
import type { Context, Handlers } from '../handlers'
import { userOf } from '../people/people'
import { cover, qrCode } from '../pictures/addresses'
import { numberOf } from '../random'
import { decline, flag, pageOf, refuse } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'
import { lessonByChannel, mayWatch } from './access'
import { courseRows, coursesOfTeacher } from './catalogue'
import { hasCourseware } from './courseware'
import { pair, type Scheduled } from './seeds'

/**
 * A lesson that ends at this very second already counts as over; stopSubsection relies on that.
 */
const isOver = ({ endTime }: Scheduled) => endTime <= timeText()
const secondsBetween = (start: string, end: string) => (Date.parse(end) - Date.parse(start)) / 1000

/** Its state follows the clock. */
function rowOf(lesson: Scheduled): LiveLesson {
  const { id, type, name, img, channelId, startTime, endTime } = lesson
  // Negative before the start. A start 90 seconds ahead gives -90, hence status '1' and subtitle
  // '1'; 25 minutes after the start the status is '2' and the subtitle '25'. The end is tested
  // first, so a finished lesson is '3' whatever this value is.
  const since = secondsBetween(startTime, timeText())
  const status = isOver(lesson) ? '3' : since < 0 ? '1' : '2'
  return { id, type, name, img, channelId, startTime, endTime, status, subtitle: `${Math.floor(Math.abs(since) / 60)}` }
}

/**
 * Adds what one user sees of a lesson to its plain row. The week day runs from 1 for Monday to 7
 * for Sunday, because getDay gives 0 on Sundays and the fallback replaces it.
 */
function studentRowOf(lesson: Scheduled, user: UserRecord): StudentLesson {
  // The teacherId has to belong to a known user, or reading the head below throws.
  const teacher = userOf(lesson.teacherId)!
  const own = pair(user.id, lesson.id)
  // The share of the lesson watched: 2500 seconds of a two-hour lesson are 2500 / 7200, shown as
  // '35'. The 1 avoids dividing by zero when start and end coincide. Stopping a lesson early
  // shortens its length, so the share can pass 1 and is capped at 100 below.
  const watched = (world.watchedSeconds.get(own) ?? 0) / (secondsBetween(lesson.startTime, lesson.endTime) || 1)
  return {
    ...rowOf(lesson),
    week: new Date(lesson.startTime).getDay() || 7,
    teacherHead: teacher.head,
    teacherName: teacher.name,
    isCollect: flag(world.favouriteLessons.has(own)),
    ratio: `${Math.min(100, Math.round(watched * 100))}`,
  }
}

/**
 * Sorts a copy, so the list passed in keeps its order.
 */
const inOrder = (lessons: Scheduled[]) =>
  [...lessons].sort((one, other) => one.startTime.localeCompare(other.startTime))

/**
 * A guest has no id and gets an empty timetable, even where a lesson is open to everybody.
 */
const timetableOf = (user: UserRecord) => (user.id ? inOrder(world.scheduled.filter((one) => mayWatch(user, one))) : [])

/** A list of the classroom: some lessons of the user's timetable, filtered as asked. */
const classroomList =
  (choose: (lessons: Scheduled[], user: UserRecord) => Scheduled[]) =>
  ({ name, startTime, endTime, classId, page, limit }: Record<keyof ClassroomArgs, string>, { user }: Context) => {
    const found = choose(timetableOf(user), user).filter((lesson) => {
      // Just the day counts, so a lesson at 19:30 on the last day asked for is still in range. An
      // empty startTime, endTime, name or classId does not narrow the list.
      const date = lesson.startTime.slice(0, 10)
      const isInRange = date >= startTime && (!endTime || date <= endTime)
      return isInRange && lesson.name.includes(name) && (!classId || lesson.courseIds.includes(classId))
    })
    return pageOf(
      found.map((lesson) => studentRowOf(lesson, user)),
      page,
      limit,
    )
  }

const heldBy = (user: UserRecord) => inOrder(world.scheduled.filter(({ teacherId }) => teacherId === user.id))

const defaultCovers = [
  cover('videocamera-record', 217),
  cover('square-academic-cap', 262),
  cover('book-bookmark', 28),
  cover('lightbulb-bolt', 160),
]

export const liveHandlers = {
  getOpenClassByChannel: ({ id }) => ({ data: courseRows(lessonByChannel(id)?.courseIds ?? []) }),

  lineWatch: ({ channelId }, { user }) => {
    const lesson = lessonByChannel(channelId)
    if (!lesson) return decline('直播不存在或已删除~')
    return {
      obj: {
        id: lesson.id,
        isMember: flag(mayWatch(user, lesson)),
        watchTime: `${lesson.trial ?? 0}`,
        isWatch: flag(world.usedTrials.has(pair(user.id, lesson.id))),
        isCourse: flag(hasCourseware(lesson)),
      },
    }
  },

  getTeacherSubsection: ({ type, page, limit }, { user }) => {
    const held = heldBy(user).filter((lesson) => lesson.type === '3')
    // Finished lessons come newest first, the others soonest first.
    const found = type === '2' ? held.filter(isOver).reverse() : held.filter((lesson) => !isOver(lesson))
    // The password is computed from the id and not stored. With a non-negative whole number from
    // numberOf it lies between 100000 and 999999, so it has six digits.
    const rows = found.map((lesson) => ({ ...rowOf(lesson), password: `${100000 + (numberOf(lesson.id) % 900000)}` }))
    return pageOf(rows, page, limit)
  },

  getTeacherOpenClass: ({ title, page, limit }, { user }) => {
    const found = coursesOfTeacher(user.realName).filter((course) => course.title.includes(title))
    return pageOf(courseRows(found.map(({ id }) => id)), page, limit)
  },

  getSubDefaultImg: () => ({ data: defaultCovers.map((img) => ({ img })) }),

  addSubsection: ({ name, content, startTime, endTime, classId, img }, { user }) => {
    if (user.isTeacher !== '1') return refuse('只有教师可以创建直播~')
    // Date.parse may roll an impossible day such as 30 February over into March; formatting the
    // result again and comparing exposes that. A text that does not parse gives NaN and fails
    // before it reaches timeText. The prefix test allows a time without seconds.
    const isRealTime = (time: string) => !!Date.parse(time) && timeText(Date.parse(time)).startsWith(time)
    if (![startTime, endTime].every(isRealTime) || endTime <= startTime) return refuse('上课时间有误~')
    const id = newId()
    // An empty classId splits into one empty text. Without the filter the lesson would carry a
    // nameless course and not count as free.
    const courseIds = classId.split(',').filter(Boolean)
    world.scheduled.push({
      id,
      type: '3',
      name,
      content,
      img: img || defaultCovers[0],
      remark: `${user.name}主讲`,
      isFree: !courseIds.length,
      courseIds,
      channelId: `8${id}`,
      teacherId: user.id,
      startTime: `${startTime}:00`,
      endTime: `${endTime}:00`,
    })
  },

  stopSubsection: ({ id }, { user }) => {
    // Searching the caller's own lessons gives somebody else's lesson the same refusal as an
    // unknown id.
    const lesson = heldBy(user).find((one) => one.id === id)
    if (!lesson || rowOf(lesson).status !== '2') return refuse('该直播不在进行中~')
    // Changes the shared record itself, so students see the lesson among the finished ones from
    // the next call on.
    lesson.endTime = timeText()
  },

  getSubCodeImg: ({ id }, { user }) => {
    const lesson = heldBy(user).find((one) => one.id === id)
    if (!lesson) return refuse('直播不存在或已删除~')
    const url = `/zembrit/#/pages/home/liveRoom/shareLiveRoom/shareLiveRoom?liveRoomSubsectionId=${id}`
    return { obj: { name: lesson.name, url, subCode: qrCode(url) } }
  },

  getStudentSubsection: classroomList((lessons) => lessons.filter((lesson) => !isOver(lesson))),

  getStudentHistorySubsection: classroomList((lessons) => lessons.filter(isOver).reverse()),

  getStudentSubsectionCollect: classroomList((lessons, user) =>
    lessons.filter(({ id }) => world.favouriteLessons.has(pair(user.id, id))).reverse(),
  ),

  // Type '1' adds the favourite and any other value removes it; repeating either changes nothing.
  // The void drops the set's own return value, which is not a reply.
  subsectionCollect: ({ type, subsectionId }, { user }) =>
    void world.favouriteLessons[type === '1' ? 'add' : 'delete'](pair(user.id, subsectionId)),

  getSubsectionTimeList: ({ time }, { user }) => {
    // The timetable is sorted and a Set keeps the order of insertion, so the days stay in order.
    // The argument is a prefix: a year and month select the days of that month.
    const days = timetableOf(user).map(({ startTime }) => startTime.slice(0, 10))
    return { data: [...new Set(days)].filter((day) => day.startsWith(time)) }
  },

  getSubsectionListByTime: ({ time }, { user }) => ({
    data: timetableOf(user)
      .filter(({ startTime }) => startTime.startsWith(time || timeText().slice(0, 10)))
      .map((lesson) => studentRowOf(lesson, user)),
  }),

  // The invitation code is the channel id. Joining is recorded per user and lesson in a set, so
  // joining twice leaves one entry.
  joinSubsection: ({ channelId }, { user }) => {
    const lesson = world.scheduled.find((one) => one.channelId === channelId)
    if (!lesson) return { success: 2, msg: '邀请码不正确' }
    world.joinedLessons.add(pair(user.id, lesson.id))
    return { obj: rowOf(lesson) }
  },
} satisfies Partial<Handlers<typeof generalApi> & Handlers<typeof userApi> & Handlers<typeof institutionApi>>
