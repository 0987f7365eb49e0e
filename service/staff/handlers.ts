/*
 * Answers the task calls of the app from the shared `world`, whose missions hold their nodes,
 * submissions and reads. A handler finds its target by id, returns `gone` or `noRight` where that
 * fails, and then changes the kept objects in place or turns them into rows with the helpers of
 * `./missions`. States and counts are worked out anew for each answer, so a handler that changes a
 * submission has no status to update. The controls at the end enlarge the same `world`.
 */
import type { UserRecord } from '@/common/api/account'
import type { missionApi, Work, WorkArgs } from '@/common/api/mission'
import { noticeType } from '@/common/api/notice'
import type { Handlers } from '../handlers'
import { notify } from '../notice/notify'
import { decline, pageOf, refuse } from '../reply'
import { dateIn, timeText } from '../time'
import { newId, world } from '../world'
import {
  colleagueOf,
  findMission,
  findPoint,
  findSubmission,
  missionRow,
  owing,
  personOf,
  pointRow,
  pointsOf,
  recordRow,
  unread,
} from './missions'
import { departments, moreColleagues, worksIn } from './school'
import { makeMission, type KeptMission, type KeptPoint, type Version } from './seeds'

const gone = decline('任务不存在或已被删除~')
const noRight = refuse('没有操作权限~')

/** The menu permissions, by back-office id. */
const permissions: Record<string, string[]> = {
  9008: ['taskManagement:taskUrge', 'taskManagement:readRecords', 'taskManagement:pointUrge'],
  9009: ['taskManagement:readRecords'],
}

/**
 * Someone whose `supervisor` is '1' leads every task, anyone else just the tasks they made. Being
 * an executor gives no say here.
 */
const leads = (user: UserRecord, mission: KeptMission) =>
  user.supervisor === '1' || user.sysUserId === mission.createMan
const takesPart = (userId: string, mission: KeptMission) => [mission.createMan, ...mission.userIds].includes(userId)

/** A page of the tasks or nodes that the filters leave; `spanOf` gives the first and last moment of one. */
function listed<Row extends Work>(rows: Row[], args: Record<keyof WorkArgs, string>, spanOf: (row: Row) => string[]) {
  // The filters all arrive as strings, and an empty one switches its filter off.
  const { name, status, startTime, endTime, order, page, limit } = args
  const found = rows.filter((row) => {
    // Cut to the day, the moments compare as text with the filter's dates, and the last day counts
    // in full.
    const [from, to] = spanOf(row).map((moment) => moment.slice(0, 10))
    // An overlap is enough: a task from 03-03 to 03-08 passes the range 03-05 to 03-06. With a
    // start given the end is needed too, because no date sorts before an empty text.
    const isInRange = !startTime || (from <= endTime && to >= startTime)
    return isInRange && row.name.includes(name) && (!status || row.status === status)
  })
  // `found` is a new array from `filter`, so neither the sorting nor the `reverse` below disturbs
  // the caller's rows.
  found.sort((one, other) => spanOf(one)[0].localeCompare(spanOf(other)[0]))
  return pageOf(order === '2' ? found.reverse() : found, page, limit)
}

/**
 * Notices go to accounts, not to colleagues: a staff id without an account in `world.users` is
 * passed over, and the reply is still a success. An account without a `sysUserId` falls back to ''
 * and so matches no staff id.
 */
function urge(userIds: string[], content: string, mission: KeptMission, point?: KeptPoint) {
  if (!userIds.length) return { msg: '没有需要催促的人员~' }
  for (const { id, sysUserId = '' } of world.users) {
    if (userIds.includes(sysUserId))
      notify(id, { type: noticeType.task, content, relationId: mission.id, missionPointId: point?.id })
  }
  return { success: true }
}

/**
 * Keeps one submission per person and node. A first hand-in creates it, a later one puts a new
 * version in front, so the id stays the same and `versions[0]` is the newest. The new version has
 * no rejection, which is what makes the submission count again.
 */
function handIn(point: KeptPoint, userId: string, content: string, files: Version['files']): string {
  const known = point.submissions.find((submission) => submission.userId === userId)
  const submission = known ?? { id: newId(), userId, versions: [] }
  if (!known) point.submissions.unshift(submission)
  submission.versions.unshift({ createTime: timeText(), content, files, comments: [] })
  return submission.id
}

/** Lets one who leads the task change the newest version of a submission. */
function judge(id: string, user: UserRecord, change: (version: Version) => void) {
  // Returns a reply only when it refuses; success returns nothing.
  const found = findSubmission(id)
  if (!found) return gone
  if (!leads(user, found.mission)) return noRight
  change(found.submission.versions[0])
  // The mark stays until the author opens the node through `getMissionPointById`.
  found.submission.hasNews = true
}

export const missionHandlers = {
  getMissionList: (args, { user }) => {
    const { userId, taskStatus, deptId, userIds, createMan, isShowTask, today, isWeek } = args
    // `getDay` counts from Sunday as 0, so the shift makes Monday the first day: on a Sunday (0 +
    // 6) % 7 goes back 6 days, on a Monday 0.
    const monday = dateIn(-((new Date().getDay() + 6) % 7))
    // `today` wins over `isWeek`. A bare date sorts before any moment of the same day, so that
    // day's tasks pass `createTime >= since`, and '' lets all of them pass.
    const since = today ? dateIn(0) : isWeek ? monday : ''
    // The wish in the request is not enough; the account must carry the flag as well.
    const seesAll = isShowTask === '1' && user.isShowTask === '1'
    // `taskStatus` '1' keeps the tasks the user made and '2' those the user carries out, also for
    // someone who sees all. `userIds` holds a single id here, and one executor from the department
    // is enough to keep a task.
    const found = world.missions.filter(
      (mission) =>
        (seesAll || takesPart(userId, mission)) &&
        (taskStatus !== '1' || mission.createMan === userId) &&
        (taskStatus !== '2' || mission.userIds.includes(userId)) &&
        (!userIds || mission.userIds.includes(userIds)) &&
        (!createMan || mission.createMan === createMan) &&
        mission.userIds.map(colleagueOf).some(worksIn(deptId)) &&
        mission.createTime >= since,
    )
    // The rows come before the status filter in `listed`, because a status exists only on a row
    // and not on the kept mission.
    const rows = found.map((mission) => missionRow(mission, userId))
    return listed(rows, args, ({ startTime, endTime }) => [startTime, endTime])
  },

  // A node has just its deadline, which serves as both ends of the span.
  getMyMissionPointList: (args) => listed(pointsOf(args.userId), args, ({ submitTime }) => [submitTime, submitTime]),

  getMissionById: ({ id, userId }) => {
    const mission = findMission(id)
    if (!mission) return gone
    // Only executors leave a read record, and only one each, since `unread` drops those who have
    // one. It is added before the row is built, so `readUserName` no longer names the reader.
    if (unread(mission).includes(userId)) mission.reads.push({ userId, createTime: timeText() })
    const { fileList, taskList, points } = mission
    // Whose submissions stand at a node only the node itself tells.
    const pointList = points.map((point) => ({ ...pointRow(mission, point, userId), recordId: undefined }))
    return { obj: { obj: missionRow(mission, userId), fileList, taskList, pointList } }
  },

  getReadRecordList: ({ id }) => ({
    data: findMission(id)?.reads.map(({ userId, createTime }) => ({ userName: personOf(userId).userName, createTime })),
  }),

  urgeTask: ({ id }, { user }) => {
    const mission = findMission(id)
    if (!mission) return gone
    return leads(user, mission) ? urge(unread(mission), `请尽快查看任务“${mission.name}”。`, mission) : noRight
  },

  applyMission: ({ id, score, apply }, { user }) => {
    const mission = findMission(id)
    if (!mission) return gone
    if (!leads(user, mission)) return noRight
    // The score comes as text and is kept as a number. A later call replaces both the score and
    // the remark.
    Object.assign(mission, { score: Number(score), apply })
  },

  getMissionPointById: ({ id, userId }) => {
    const found = findPoint(id)
    if (!found) return gone
    const { submissions } = found.point
    // Opening a node marks the user's own news as seen. This has to come before `readList`, which
    // names the authors whose news is still waiting.
    for (const submission of submissions) if (submission.userId === userId) submission.hasNews = false
    const readList = submissions.filter(({ hasNews }) => hasNews).map((submission) => personOf(submission.userId))
    return { obj: { obj: pointRow(found.mission, found.point, userId), readList } }
  },

  // Status '1' lists everyone who handed something in, with the newest version; any other value
  // lists those who still owe. An executor whose newest version is rejected therefore stands in
  // both lists.
  getMissionPointReocrdList: ({ id, status }) => {
    const found = findPoint(id)
    if (!found) return { data: [] }
    const { mission, point } = found
    return {
      data: status === '1' ? point.submissions.map((one) => recordRow(one)) : owing(mission, point).map(personOf),
    }
  },

  urgePoint: ({ id }, { user }) => {
    const found = findPoint(id)
    if (!found) return gone
    const { mission, point } = found
    const content = `任务“${mission.name}”的节点“${point.name}”尚未提交，请尽快处理。`
    return leads(user, mission) ? urge(owing(mission, point), content, mission, point) : noRight
  },

  getMissionPointRecord: ({ id }) => {
    const found = findSubmission(id)
    return { obj: found && recordRow(found.submission) }
  },

  // Gives one row per version, the newest first, where `getMissionPointRecord` gives the newest
  // alone.
  getMissionPointRecords: ({ id }) => {
    const submission = findSubmission(id)?.submission
    return { data: submission?.versions.map((version) => recordRow(submission, version)) }
  },

  addMissionPointRecord: ({ missionPointId, missionId, isAll, userId, content }, { user }) => {
    // A batch names its task directly; a single hand-in finds it through the node.
    const mission = isAll === '1' ? findMission(missionId) : findPoint(missionPointId)?.mission
    if (!mission) return gone
    if (userId !== user.sysUserId) return noRight
    // `owing` does three checks at once: the user must be an executor, a node with a standing
    // submission is skipped, and a rejected one is open again.
    const open = mission.points.filter(
      (point) => (isAll === '1' || point.id === missionPointId) && owing(mission, point).includes(userId),
    )
    if (!open.length) return refuse('没有待提交的节点~')
    // One list for all: the files of a batch follow under the id of its first submission.
    const files: Version['files'] = []
    // `map` hands in at each open node before the first id is picked, so the `[0]` does not
    // shorten the batch.
    return { obj: open.map((point) => handIn(point, userId, content, files))[0] }
  },

  editMissionPointRecord: ({ id, missionPointId, content, ids }, { user }) => {
    const point = findPoint(missionPointId)?.point
    const submission = point?.submissions.find((one) => one.id === id)
    if (!point || !submission) return gone
    if (submission.userId !== user.sysUserId) return noRight
    // `ids` names the files to drop, separated by commas. The others are copied and renumbered
    // without gaps, so that orders 0, 1, 2 without the middle one become 0, 1, while the older
    // version keeps its own list for the history.
    const kept = submission.versions[0].files
      .filter((file) => !ids.split(',').includes(file.id))
      .sort((one, other) => one.orderNum - other.orderNum)
      .map((file, orderNum) => ({ ...file, orderNum }))
    return { obj: handIn(point, submission.userId, content, kept) }
  },

  addMissionPointRecordFile: ({ id, orderNum }, { user, file }) => {
    const submission = findSubmission(id)?.submission
    // Files come after the hand-in, one call each, and join the newest version. An unknown id gets
    // the same reply as somebody else's submission.
    if (!submission || submission.userId !== user.sysUserId) return noRight
    const { url, name } = file
    submission.versions[0].files.push({ id: newId(), url, originalFilename: name, orderNum: Number(orderNum) })
  },

  applyMissionPointRecord: ({ id, apply }, { user }) =>
    judge(id, user, ({ comments }) => comments.push({ userId: user.sysUserId!, apply, createTime: timeText() })),

  backMissionPointRecord: ({ id, backContent }, { user }) =>
    judge(id, user, (version) => (version.rejection = { userId: user.sysUserId!, backContent, backTime: timeText() })),

  getMissionTime: ({ time, userId }) => {
    // Several nodes may be due on one day, so the dates pass through a `Set`. `time` is a prefix:
    // '2026-03' leaves the days of that month.
    const dates = pointsOf(userId).map(({ submitTime }) => submitTime.slice(0, 10))
    return { data: [...new Set(dates)].filter((date) => date.startsWith(time)) }
  },

  getMissionTimeList: ({ time, userId }) => ({
    data: pointsOf(userId).filter(({ submitTime }) => submitTime.startsWith(time)),
  }),

  deptTreeSelect: () => ({ data: departments }),

  // `isSubmitTask` narrows the list to people who have made at least one task.
  getSysUserAll: ({ deptId, isSubmitTask }) => ({
    data: world.colleagues
      .filter(worksIn(deptId))
      .filter(({ userId }) => !isSubmitTask || world.missions.some(({ createMan }) => createMan === userId))
      .map(({ userId, userName }) => ({ userId, nickName: userName })),
  }),

  getMenuPermission: ({ id }) => ({ obj: { permissions: permissions[id] ?? [] } }),
} satisfies Handlers<typeof missionApi>

export const staffControls = {
  /** Makes the school a large one, with the task "全员师德培训" and the given number of submissions. */
  largeSchool({ staff = 3000, submissions = 300 }: { staff?: number; submissions?: number }) {
    // Numbering goes on from the present length, because `colleagueOf` finds people by their place
    // in the list.
    world.colleagues.push(...moreColleagues(staff, world.colleagues.length))
    // Takes one executor more than there are submissions. `makeMission` lets the last ones submit,
    // so with 300 submissions there are 301 executors and the first colleague still owes theirs.
    const userIds = world.colleagues.slice(0, submissions + 1).map(({ userId }) => userId)
    const plan = { name: '全员师德培训', content: '观看培训视频并提交心得。', urgent: '2', createMan: '9008', userIds }
    world.missions.push(
      makeMission({ ...plan, start: -3, points: [['提交学习心得', 3, submissions]] }, world.missions.length),
    )
  },
}
