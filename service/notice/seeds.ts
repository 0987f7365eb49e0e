/*
 * Defines what a system notice needs from its sender, words the one about an answered question,
 * and supplies the notices that the world starts with. The table gives each notice a user and an
 * age in minutes, and noticeSeeds turns these into full rows.
 */
import { noticeType, type SystemNotice } from '@/common/api/notice'
import { lessonsOf } from '../home/courses'
import { flag } from '../reply'
import { minutesAgo } from '../time'

/**
 * Whoever sends a notice leaves out the id, the time and the read mark, which notify fills in.
 */
export type NewNotice = Omit<SystemNotice, 'id' | 'createTime' | 'isRead'>

/** The app gives this kind no heading, so its text names the question. */
export const answerNotice = ({ id, content }: { id: string; content: string }): NewNotice => ({
  type: noticeType.answer,
  content: `老师回答了你的提问「${content.length > 16 ? `${content.slice(0, 16)}…` : content}」，快去看看吧。`,
  relationId: id,
})

/**
 * Course '101' must have a live lesson when this module loads. Without one, reading the lesson's
 * channelId in the table below would throw.
 */
const lesson = lessonsOf('101').find(({ watchStatus }) => watchStatus === 'live')!

/**
 * Each user's ages rise down the table. noticeList doesn't sort, so this order is what puts the
 * newest on top.
 */
const notices: [userId: string, minutes: number, notice: NewNotice][] = [
  [
    'student',
    45,
    {
      type: noticeType.live,
      content: '你预约的直播即将开始，记得准时来听课。',
      relationId: lesson.channelId,
      subsectionName: lesson.name,
    },
  ],
  ['student', 400, answerNotice({ id: '101102', content: '二次函数与函数图像的平移，为什么是“左加右减”？' })],
  ['student', 1700, { type: noticeType.correction, content: '你提交的题目纠错已通过审核，感谢你让题库变得更好。' }],
  [
    'student',
    3000,
    { type: noticeType.report, content: '你对「出全套资料」的举报已收到，我们会尽快核实。', relationId: '14' },
  ],
  ['student', 5200, { type: noticeType.task, content: '本周学习任务已更新：完成两套模拟卷并订正错题。' }],
  ['staff', 90, { type: noticeType.task, content: '郑主任给你分配了新的任务，请及时查看。', relationId: '801' }],
  [
    'staff',
    240,
    { type: noticeType.task, content: '节点「撰写分析报告」今天截止。', relationId: '801', missionPointId: '8012' },
  ],
]

/**
 * Notices older than 600 minutes start as read: the one from 400 minutes ago is still unread, the
 * one from 1700 isn't.
 */
export const noticeSeeds = () => ({
  /** Newest first. */
  notices: notices.map(([userId, minutes, notice], index): SystemNotice & { userId: string } => ({
    ...notice,
    userId,
    id: `${index + 1}`,
    createTime: minutesAgo(minutes),
    isRead: flag(minutes > 600),
  })),
})
