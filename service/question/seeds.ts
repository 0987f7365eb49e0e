import { correctionStates } from '@/common/api/mine'
import { cover } from '../pictures/addresses'
import { subjectsOf } from '../target/target'
import { minutesAgo } from '../time'
import type { Study } from './study'

/** An error that a user has found in a question. */
export interface Correction {
  id: string
  userId: string
  questId: string
  realName: string
  account: string
  content: string
  imgs: string[]
  /** One of `correctionStates`. */
  status: string
  createTime: string
  /** The reviewer's reply. */
  apply: string
  applyImgs: string[]
}

const reports: [userId: string, status: keyof typeof correctionStates, content: string, apply?: string][] = [
  [
    'student',
    'published',
    '解析的最后一行和参考答案对不上，应该以解析为准。',
    '确实是答案录错了，题库已更新，奖励已发放。',
  ],
  ['student', 'refused', '我觉得 B 选项也是对的。', 'B 选项少了一个前提条件，不能成立，可以再看看解析的第二步。'],
  ['member', 'approved', '题干里有一个错别字，影响理解。', '感谢指正，下次更新题库时修改。'],
  ['friend', 'waiting', '两个选项的意思完全一样，是不是录重了？'],
  ['student', 'waiting', '这道题的解析跳了一步，和教材上的做法不一样，附上教材截图。'],
]

/** Oldest first. */
function corrections(): Correction[] {
  const subjects = subjectsOf('101')
  return reports.map(([userId, status, content, apply = ''], place) => ({
    id: `85${place}`,
    userId,
    questId: `${subjects[place % subjects.length].id}00100${place + 1}`,
    realName: '',
    account: `${userId}@example.com`,
    content,
    imgs: content.includes('截图') ? [cover('notebook', 160)] : [],
    status: correctionStates[status],
    createTime: minutesAgo((reports.length - place) ** 2 * 517),
    apply,
    applyImgs: status === 'published' ? [cover('document-text')] : [],
  }))
}

export const questionSeeds = () => ({
  /** By user. They are made when somebody first asks, since a start should not wait for them. */
  studies: new Map<string, Study>(),
  corrections: corrections(),
})
