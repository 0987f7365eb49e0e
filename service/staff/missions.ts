/*
 * Finds kept missions, nodes and submissions in `world` and turns them into the rows that the
 * handlers send. The finders return the kept objects themselves, so a change to a result changes
 * the world. The row builders make new objects and work out status, lateness and counts from the
 * submissions through `standing`, `owing` and `stateOf`.
 */
import type { Mission, MissionPoint, MissionPointRecord, PointUser } from '@/common/api/mission'
import { flag } from '../reply'
import { timeText } from '../time'
import { world } from '../world'
import type { KeptMission, KeptPoint, Submission, Version } from './seeds'

/* Tasks as the app sees them. Counts and states are never kept: they follow from the submissions. */

export const colleagueOf = (userId: string) => world.colleagues[Number(userId) - Number(world.colleagues[0].userId)]

/**
 * `colleagueOf` takes the distance from the first id as the place, so 9010 is place 3 when the
 * list starts at 9007. Ids must therefore run without gaps and in list order; one outside the list
 * makes this throw.
 */
export function personOf(userId: string): PointUser {
  const { userName, head, tel, deptName } = colleagueOf(userId)
  return { userName, head, tel, deptName }
}

const namesOf = (userIds: string[]) => userIds.map((userId) => colleagueOf(userId).userName).join('、')

/** A rejected submission counts again once it is handed in anew. */
const standing = ({ submissions }: KeptPoint) => submissions.filter(({ versions }) => !versions[0].rejection)

/** The executors who still owe a node its submission. */
export function owing(mission: KeptMission, point: KeptPoint): string[] {
  // Only the newest version decides, so a rejection puts its author back among those who owe.
  const done = new Set(standing(point).map(({ userId }) => userId))
  return mission.userIds.filter((userId) => !done.has(userId))
}

export const unread = ({ userIds, reads }: KeptMission) =>
  userIds.filter((userId) => !reads.some((read) => read.userId === userId))

/** The state of some nodes together against a deadline, and by how many hours they are or were late. */
function stateOf(mission: KeptMission, points: KeptPoint[], deadline: string) {
  const isDone = points.every((point) => !owing(mission, point).length)
  const times = points.flatMap(standing).map(({ versions }) => versions[0].createTime)
  // Finished work is measured at its last standing submission and so stops getting later; open
  // work is measured at the present moment. Times sort correctly as text.
  const end = isDone ? times.sort().at(-1)! : timeText()
  // Begun hours count in full and earliness counts as 0: 30 minutes late gives 1 hour and 1 day,
  // 25 hours give 2 days.
  const hours = Math.max(0, Math.ceil((Date.parse(end) - Date.parse(deadline)) / 3_600_000))
  // An early submission begins the work even before its start time.
  const isBegun = times.length > 0 || end >= mission.startTime
  // '1' is not begun, '2' under way, '3' done in time and '4' done late. Work that is overdue but
  // open stays '2', with its hours above 0.
  const status = isDone ? (hours ? '4' : '3') : isBegun ? '2' : '1'
  return { status, day: Math.ceil(hours / 24), hours }
}

export function missionRow(mission: KeptMission, userId: string): Mission {
  const { id, name, content, urgent, createTime, startTime, endTime, score, apply, points, userIds } = mission
  const { status, day } = stateOf(mission, points, endTime)
  // The first open node becomes `pointName`, or the last node once none is open. With 3 nodes of
  // which 2 are open, `count` is 1.
  const open = points.filter((point) => owing(mission, point).length)
  const chargeName = namesOf([mission.createMan])
  return {
    ...{ id, name, content, urgent, createTime, startTime, endTime, score, apply, status, day, chargeName },
    createManName: chargeName,
    pointName: (open[0] ?? points.at(-1)).name,
    count: points.length - open.length,
    pointCount: points.length,
    deptName: [...new Set(userIds.map((one) => colleagueOf(one).deptName))].join('、'),
    isMessage: flag(Number(urgent) > 2),
    userName: namesOf(userIds),
    readUserName: namesOf(unread(mission)),
    isCharge: flag(mission.createMan === userId),
    isUser: flag(userIds.includes(userId)),
  }
}

export function pointRow(mission: KeptMission, point: KeptPoint, userId: string): MissionPoint {
  // Takes the submissions out, so that the spread below does not send them along.
  const { submissions, ...fields } = point
  const { status, day, hours } = stateOf(mission, [point], point.submitTime)
  // Finds a rejected submission too: `isSubmit` and `recordId` then still point to it, while
  // `count` leaves it out.
  const own = submissions.find((submission) => submission.userId === userId)
  return {
    ...fields,
    status,
    day,
    time: status === '2' && hours ? `${Math.floor(hours / 24)}天${hours % 24}小时` : '',
    missionId: mission.id,
    missionName: mission.name,
    count: standing(point).length,
    userCount: mission.userIds.length,
    isUser: flag(mission.userIds.includes(userId)),
    isSubmit: flag(own),
    recordId: own?.id,
  }
}

/**
 * Personal data is looked up at each call, since versions, comments and rejections hold only staff
 * ids. The files are copied before sorting because `sort` would reorder the kept list.
 */
export function recordRow({ id, userId, versions }: Submission, version: Version = versions[0]): MissionPointRecord {
  const { createTime, content, files, comments, rejection } = version
  const rejecter = rejection && personOf(rejection.userId)
  return {
    ...personOf(userId),
    ...{ id, userId, createTime, content },
    fileList: [...files].sort((one, other) => one.orderNum - other.orderNum),
    applyList: comments.map(({ userId, ...comment }) => ({ ...personOf(userId), ...comment })),
    isBack: flag(rejection),
    backContent: rejection?.backContent,
    backTime: rejection?.backTime,
    backManName: rejecter?.userName,
    backHead: rejecter?.head,
  }
}

const everyPoint = () => world.missions.flatMap((mission) => mission.points.map((point) => ({ mission, point })))

export const findMission = (id: string) => world.missions.find((mission) => mission.id === id)
export const findPoint = (id: string) => everyPoint().find(({ point }) => point.id === id)

export function findSubmission(id: string) {
  // The scan covers all nodes of all tasks, so submission ids must be unique across the whole
  // world. Nothing found gives undefined.
  for (const { mission, point } of everyPoint()) {
    const submission = point.submissions.find((one) => one.id === id)
    if (submission) return { mission, submission }
  }
}

/** The nodes that someone has to submit for. */
export const pointsOf = (userId: string) =>
  everyPoint()
    .filter(({ mission }) => mission.userIds.includes(userId))
    .map(({ mission, point }) => pointRow(mission, point, userId))
