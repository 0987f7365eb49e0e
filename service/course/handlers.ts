/*
 * Answers the requests about courses and lessons: course pages, chapter trees, single lessons and
 * a user's own courses. The catalogue supplies what is on offer, and the world holds what users
 * did, such as enrolments, plays and watched time. Lessons are shaped by pointOf, rowOf or
 * pageOfLesson depending on the page, and all three get a lesson's address from placesOf, where
 * the right to watch is checked. The review and courseware handlers are merged in here.
 */
import type { UserRecord } from '@/common/api/account'
import type { CoursePoint, Lesson, Subsection } from '@/common/api/course'
import type { generalApi } from '@/common/api/general'
import type { userApi } from '@/common/api/user'
import type { Handlers } from '../handlers'
import { teachers, type OfferedCourse } from '../home/courses'
import { escapeText } from '../pages/html'
import { sell } from '../payment/sellers'
import { avatar, banner, clip } from '../pictures/addresses'
import { promotionsOf } from '../promotion/offers'
import { numberOf } from '../random'
import { decline, flag, pageOf, refuse } from '../reply'
import { world } from '../world'
import { grantCourse, hasCourse, lessonById, mayWatch } from './access'
import {
  chaptersOf,
  courseById,
  courseRows,
  institutionOf,
  teacherIdOf,
  teacherNameOf,
  type KnownLesson,
} from './catalogue'
import { coursewareHandlers, hasCourseware } from './courseware'
import { reviewHandlers } from './reviews'
import { pair } from './seeds'
import { courseSeller } from './seller'

// Runs once when the module is loaded, not per request.
sell('2', courseSeller)

/** What QR codes on paper lead to. */
const lessonCodes: Record<string, string> = { L2026: '60001002' }
/**
 * A timetable may mix lessons of courses with those of the home tab, whose ids start with 7.
 */
const schedules: Record<string, string[]> = {
  S2026: ['60001001', '60001003', '60001104', '60001106', '700010', '700021'],
}

/** A reply that reaches the page, which says so itself. */
const unknown = (msg: string) => ({ success: 2, msg })

/** Whoever may not watch a lesson doesn't learn where it is. */
const placesOf = (lesson: KnownLesson, user: UserRecord) =>
  mayWatch(user, lesson) ? { link: lesson.link, url: lesson.type === '2' ? undefined : clip(lesson.id) } : {}

/**
 * Here type '2' marks a lesson, as opposed to the folders with '1' that chaptersOf makes; the
 * lesson's own type moves to subType. In this shape isMember means that the lesson is free for
 * everyone.
 */
function pointOf(lesson: KnownLesson, user: UserRecord): CoursePoint {
  const { id, type, name, remark, channelId, watchStatus } = lesson
  return {
    id,
    subsectionId: id,
    type: '2',
    subType: type,
    name,
    subtitle: remark,
    channelId,
    watchStatus,
    isMember: flag(lesson.isFree),
    isCourse: flag(hasCourseware(lesson)),
    playCount: `${100 + (numberOf(id) % 2400) + (world.plays.get(id) ?? 0)}`,
    ...placesOf(lesson, user),
  }
}

function chaptersFor(courseId: string, user: UserRecord) {
  const course = courseById(courseId)
  return course ? chaptersOf(course, (lesson) => pointOf(lesson, user)) : []
}

function rowOf(lesson: KnownLesson, user: UserRecord): Lesson {
  const { id, type, name, img, remark, channelId, watchStatus } = lesson
  // Unlike in pointOf, isMember says here whether this user may watch the lesson.
  const isMember = flag(mayWatch(user, lesson))
  return { id, type, name, img, remark, channelId, watchStatus, isMember, link: placesOf(lesson, user).link }
}

function pageOfLesson(lesson: KnownLesson, user: UserRecord): Subsection {
  // A lesson's own content is plain text and must be escaped before it goes into markup; the
  // default text is markup already.
  const content = lesson.content
    ? `<p>${escapeText(lesson.content)}</p>`
    : '<h3>本讲你将学到</h3><ol><li>考试怎么考，分值有多少</li><li>核心概念与适用条件</li><li>三道典型例题的完整思路</li></ol>' +
      '<p>建议先浏览课件再听课，听完当天完成配套练习。</p>'
  return {
    id: lesson.id,
    name: lesson.name,
    subtitle: lesson.remark,
    img: lesson.img,
    content,
    url: placesOf(lesson, user).url,
  }
}

const introductionOf = (course: OfferedCourse) =>
  `<h3>课程介绍</h3><p>${teacherNameOf(course)}老师按最新考纲讲解${course.subject}，共 ${course.lessons} 课时。` +
  '每一讲都从一道真题出发，讲清概念，再练到会做。</p>' +
  '<h3>适合谁学</h3><ul><li>基础薄弱，想从头系统学一遍的同学</li><li>会做课本题，一到真题就卡住的同学</li></ul>' +
  `<p><img src="${banner('open-book', 217, { title: '听课 + 练习 + 答疑', note: '当天学，当天练，每周直播答疑' })}" alt=""></p>`

export const courseHandlers = {
  ...reviewHandlers,
  ...coursewareHandlers,

  getOpenClassById: ({ id }, { user }) => {
    const course = courseById(id)
    if (!course) return decline('课程不存在或已下架~')
    // Empty for the platform's own courses, which also leaves customerTel empty.
    const institutionId = institutionOf(course) ?? ''
    return {
      obj: {
        ...courseRows([id])[0],
        content: introductionOf(course),
        teacherId: `${teacherIdOf(course)}`,
        teacherName: teacherNameOf(course),
        institutionId,
        customerTel: institutionId && '400-820-0701',
        isSign: flag(hasCourse(user.id, id)),
        ...promotionsOf(course, user.id),
      },
    }
  },

  getOpenClassImgList: ({ id }) => ({
    data: courseRows([id]).flatMap(({ img }) => [
      { type: '1', url: img },
      { type: '2', url: clip() },
    ]),
  }),

  // The id is a position in the list of teachers, the same number that teacherIdOf gives. One that
  // isn't a number or lies past the end gives an empty list.
  getTeacherList: ({ id }) => ({
    data: teachers.slice(Number(id), Number(id) + 1).map((name) => ({
      name,
      img: avatar(Number(id) ? name : 'owl'),
      contentList: [
        '十二年一线教学经验，累计辅导学员三万余人',
        '连续多年参与真题解析与教材编写',
        '授课风格：<b>先讲思路，再讲步骤</b>',
      ].map((content) => ({ content })),
    })),
  }),

  getCourseList: ({ classId, page, limit }, { user }) => pageOf(chaptersFor(classId, user), page, limit),

  // The same chapters as in getCourseList, but unpaged and with the lessons under children.
  getPontByCourse: ({ id }, { user }) => ({
    data: chaptersFor(id, user).map(({ id, name, pointList }) => ({ id, name, type: '1', children: pointList })),
  }),

  addOpenClassSign: ({ classId }, { user }) => {
    const course = courseById(classId)
    // A price that reads as 0 lets the course be taken without an order. Taking it twice is
    // harmless, as grantCourse adds no second enrolment.
    if (!course || Number(course.money)) return refuse('该课程需要购买~')
    grantCourse(user.id, classId)
  },

  getMyOpenClass: ({ title = '', page, limit }, { user }) => {
    const ids = world.enrolments.filter(({ userId }) => userId === user.id).map(({ courseId }) => courseId)
    // Enrolments are appended, so reversing puts the latest course first. The array is a fresh
    // one, and the world keeps its order.
    const found = courseRows(ids.reverse()).filter((course) => course.title.includes(title))
    return pageOf(found, page, limit)
  },

  getSubsectionById: ({ id }, { user }) => {
    const lesson = lessonById(id)
    return lesson ? { obj: pageOfLesson(lesson, user) } : unknown('课时不存在或已下架')
  },

  getSubsectionByShare: ({ id }, { user }) => {
    const lesson = lessonById(id)
    return lesson ? { obj: pageOfLesson(lesson, user) } : unknown('分享的课时不存在或已下架')
  },

  getSubsectionByCode: ({ id }, { user }) => {
    const lesson = lessonById(lessonCodes[id] ?? '')
    return lesson ? { obj: pageOfLesson(lesson, user) } : unknown('二维码已失效')
  },

  getSubsectionByWork: ({ id, name }, { user }) => {
    // An unknown timetable gives undefined and the notice below, while a known one without a
    // matching name gives an empty list. Ids that lead to no lesson are dropped.
    const lessons = schedules[id]?.flatMap((one) => lessonById(one) ?? [])
    if (!lessons) return unknown('课表不存在或已失效')
    return { data: lessons.filter((lesson) => lesson.name.includes(name)).map((lesson) => rowOf(lesson, user)) }
  },

  getOpenClassBySubId: ({ id, page, limit }) => pageOf(courseRows(lessonById(id)?.courseIds ?? []), page, limit),

  // Map.set returns the map; void keeps it out of the reply. pointOf adds these plays to a base
  // figure derived from the id.
  addOpenClassPlayCount: ({ id }) => void world.plays.set(id, (world.plays.get(id) ?? 0) + 1),

  addSubsectionTime: ({ subsectionId, startTime, endTime }, { user }) => {
    const seconds = (Date.parse(endTime) - Date.parse(startTime)) / 1000
    // Written as a negation so that dates that can't be parsed are refused too: they give NaN, for
    // which "seconds < 0" would be false.
    if (!(seconds >= 0)) return refuse('观看时间有误~')
    const key = pair(user.id, subsectionId)
    // Adds up over visits: 10:00:00 to 10:01:30 adds 90 seconds to what was watched before.
    world.watchedSeconds.set(key, (world.watchedSeconds.get(key) ?? 0) + seconds)
  },
} satisfies Partial<Handlers<typeof generalApi> & Handlers<typeof userApi>>
