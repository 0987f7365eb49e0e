/*
 * Defines the shape in which tasks, nodes and submissions are kept, and builds the first set of
 * them. A `Plan` gives its times as days from today; `makeMission` turns these into dates and
 * calls `submission` for each executor who has already handed in. The handlers later change the
 * resulting objects in place.
 */
import type { MissionFile, RecordComment } from '@/common/api/mission'
import { smallPdf } from '../documents'
import { cover } from '../pictures/addresses'
import { dateIn } from '../time'
import { colleagueSeeds } from './school'

/** A submission as it was handed in at one time. */
export interface Version {
  createTime: string
  content: string
  /**
   * `orderNum` sets the order in which files are shown; their place in the array does not.
   */
  files: (MissionFile & { id: string; orderNum: number })[]
  comments: (Pick<RecordComment, 'apply' | 'createTime'> & { userId: string })[]
  /**
   * On the newest version this makes the author owe the node again. On an older one it is history.
   */
  rejection?: { userId: string; backContent: string; backTime: string }
}

export interface Submission {
  id: string
  userId: string
  /** The newest first. */
  versions: Version[]
  /** It has a comment or a rejection that its author has not seen. */
  hasNews?: boolean
}

export interface KeptPoint {
  id: string
  name: string
  content: string
  min?: number
  /**
   * The deadline of the node. When something was handed in stands in the `createTime` of a
   * version.
   */
  submitTime: string
  fileList: MissionFile[]
  /**
   * Holds at most one entry per person; handing in again adds a version to it.
   */
  submissions: Submission[]
}

export interface KeptMission {
  id: string
  name: string
  content: string
  urgent: string
  /** Who has published it, and is in charge of it. */
  createMan: string
  /**
   * The executors. Their order matters in a plan, where the last ones are the ones who have
   * submitted.
   */
  userIds: string[]
  createTime: string
  startTime: string
  endTime: string
  fileList: MissionFile[]
  taskList: MissionFile[]
  points: KeptPoint[]
  /**
   * At most one entry per executor, made when they first open the task.
   */
  reads: { userId: string; createTime: string }[]
  /**
   * Unset, like `apply`, until someone who leads the task rates it.
   */
  score?: number
  apply?: string
}

/** Days count from today. */
interface Plan {
  name: string
  content: string
  /**
   * A number as text; above 2 it sets `isMessage` on the row.
   */
  urgent: string
  createMan: string
  userIds: string[]
  start: number
  /** With how many of the executors have submitted, from the last one backwards. */
  points: [name: string, due: number, submitted: number][]
  /** By how many days the submissions came after their deadline. */
  late?: number
}

/**
 * These ids belong to the first three rows of the colleague list and must move with them.
 */
const [staff, supervisor, inspector] = ['9007', '9008', '9009']

/**
 * The place in this list gives the id, from 801 on. The weekly reports at the end run backwards:
 * week 0 is the 22nd, started 12 days ago and due 7 days ago, and week 1 is the 21st, 7 days
 * earlier on both counts.
 */
const plans: Plan[] = [
  {
    name: '期末学情分析',
    content: '汇总各班模考成绩，找出薄弱章节，并给出寒假复习建议。',
    urgent: '3',
    createMan: supervisor,
    userIds: [staff, '9010', '9012', '9014'],
    start: -6,
    points: [
      ['汇总模考成绩', -3, 4],
      ['撰写分析报告', 0, 3],
      ['制定寒假复习计划', 5, 0],
    ],
  },
  {
    name: '宿舍安全排查完成率100%',
    content: '逐间检查用电与消防设施，拍照留档，隐患当天整改。',
    urgent: '4',
    createMan: supervisor,
    userIds: [staff, inspector],
    start: -9,
    points: [['用电与消防检查', -2, 1]],
  },
  {
    name: '家长会筹备',
    content: '确定议程与发言人，通知到每一位家长。',
    urgent: '2',
    createMan: staff,
    userIds: [supervisor, '9014', '9015'],
    start: -2,
    points: [
      ['确定议程', 0, 2],
      ['通知家长', 6, 0],
    ],
  },
  {
    name: '春季班招生宣讲',
    content: '走进六所合作院校，介绍春季班的课程与师资。',
    urgent: '1',
    createMan: '9019',
    userIds: [staff, '9018', '9016'],
    start: 4,
    points: [
      ['准备宣讲材料', 9, 0],
      ['校园宣讲', 16, 0],
    ],
  },
  {
    name: '新生入学教育',
    content: '讲解校规与作息，完成新生建档。',
    urgent: '2',
    createMan: supervisor,
    userIds: [staff, inspector, '9015'],
    start: -24,
    points: [
      ['入学第一课', -18, 3],
      ['新生建档', -12, 3],
    ],
  },
  {
    name: '题库校对',
    content: '校对本学期新增的题目与解析。',
    urgent: '3',
    createMan: '9010',
    userIds: [staff, '9011'],
    start: -20,
    points: [['提交勘误表', -8, 2]],
    late: 3,
  },
  ...Array.from({ length: 22 }, (_, week): Plan => ({
    name: `第${22 - week}周教学周报`,
    content: '写明本周的教学进度、出勤与需要协调的事项。',
    urgent: '1',
    createMan: '9012',
    userIds: ['9013', '9016', '9017'],
    start: -12 - 7 * week,
    points: [['提交周报', -7 - 7 * week, 3]],
  })),
]

const reports = [
  '已按要求完成，明细见附件。三个班的平均分较上次提高 6.5 分。',
  '材料已整理完毕，有两名同学的情况还需和家长再确认。',
  '已完成，现场照片和记录表一并附上，请查收。',
]

const at = (day: number, time: string) => `${dateIn(day)} ${time}:00`

const documentLines = [
  '一、按班级分别填写，数据以教务系统为准。',
  '二、发现的问题写明原因、责任人与整改期限。',
  '三、完成后在任务节点中提交。',
]

const documentNamed = (originalFilename: string): MissionFile => ({
  url: smallPdf(originalFilename, { lines: documentLines }),
  originalFilename,
})

function submission(id: string, userId: string, day: number, turn: number): Submission {
  const photos = [cover('clipboard-check', 160), cover('chart-2', 262)].map((url, place) => ({
    url,
    originalFilename: `现场照片${place + 1}.png`,
  }))
  // Even turns carry the two photos as well: turn 0 has three files, turn 1 has one.
  const files = [documentNamed('工作记录表.pdf'), ...(turn % 2 ? [] : photos)]
  const comment = { userId: supervisor, apply: '内容详实，继续保持。', createTime: at(day, '20:15') }
  // The hour runs from 10 to 17 as `turn` grows, so every hand-in lies before the comment at
  // 20:15. Turns 1, 4, 7 and so on get that comment.
  const version = {
    createTime: at(day, `1${turn % 8}:30`),
    content: reports[turn % reports.length],
    files: files.map((file, orderNum) => ({ ...file, id: `${id}-${orderNum}`, orderNum })),
    comments: turn % 3 === 1 ? [comment] : [],
  }
  // A comment counts as unseen at first, which gives the authors something new to find.
  return { id, userId, versions: [version], hasNews: version.comments.length > 0 }
}

export function makeMission({ start, points, late = -1, ...plan }: Plan, place: number): KeptMission {
  // `place` must be one that no mission has yet, because node and submission ids are built on this
  // id too: 801, then 8011, then 80119010.
  const id = String(801 + place)
  // A task that starts later was published today, one that has started on its first day, so
  // `createTime` never falls on a future day.
  const published = Math.min(start, 0)
  // Counts from the length because `slice(-0)` would return everybody instead of nobody. With four
  // executors and a count of 3, the first one is left out.
  const last = (count: number) => plan.userIds.slice(plan.userIds.length - count)
  // The last node sets `endTime`, so a plan lists its nodes by deadline. Submissions come `late`
  // days after it, by default the day before, but yesterday at the latest: due in 3 days gives -1,
  // due 8 days ago and 3 late gives -5. Those who submitted at the first node have also read the
  // task.
  return {
    ...plan,
    id,
    createTime: at(published, '00:05'),
    startTime: at(start, '09:00'),
    endTime: at(points[points.length - 1][1], '23:59'),
    fileList: [documentNamed('任务说明.pdf')],
    taskList: [documentNamed('填写模板.pdf')],
    reads: last(points[0][2]).map((userId) => ({ userId, createTime: at(published, '10:20') })),
    points: points.map(([name, due, submitted], step) => ({
      id: `${id}${step + 1}`,
      name,
      content: `请在截止时间前完成“${name}”，写明结果并附上材料。`,
      min: step % 2 ? 90 : 45,
      submitTime: at(due, '23:59'),
      fileList: [documentNamed(`${name}要点.pdf`)],
      submissions: last(submitted).map((userId, turn) =>
        submission(`${id}${step + 1}${userId}`, userId, Math.min(due + late, -1), turn),
      ),
    })),
  }
}

/** What is known of a boarder on one day. */
export interface Night {
  status: number
  remark?: string
  url?: string
  userName?: string
  lastTime?: string
}

/**
 * A function, so that each call gives new missions and dates counted from the current day.
 */
export const staffSeeds = () => ({
  colleagues: colleagueSeeds(),
  missions: plans.map(makeMission),
  /** What inspectors have noted, by day and student: "2026-03-05 7001". */
  nights: new Map<string, Night>(),
})
