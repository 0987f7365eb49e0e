import type { AiHistoryRow } from '@/common/api/ai'
import { answerTo, reasoning } from './answers'
import { timeline } from './history'

export const voices = [
  { voice: 'qingyu', name: '清雨学姐' },
  { voice: 'mingyuan', name: '明远老师' },
  { voice: 'doudou', name: '豆豆' },
]

/** Questions a day for those who are no members. */
export const dailyAllowance = 10

export const papersADay = 3

/** How the next streamed answer goes, where not as usual. */
export interface StreamScript {
  fail?: 'before' | 'midway'
  /** In place of a prepared answer. */
  text?: string
  /** ms between two pieces. */
  pause?: number
}

const questions = ['考前一个月怎么安排复习？', '用 Python 写一个二分查找', '求极限 (1-cos x)/(x sin x)，x→0']

/** The given number of questions with their answers, oldest first. */
export const earlierTalk = (count: number): AiHistoryRow[] =>
  timeline(
    Array.from({ length: count }, (_, place) => {
      const question = questions[place % questions.length]
      return [
        { sendType: '1', type: '1', content: count > questions.length ? `${question}（${place + 1}）` : question },
        { sendType: '2', type: '1', content: answerTo(question), think: place % 3 === 2 ? reasoning : '' },
      ]
    }),
  )

export const aiSeeds = () => ({
  /** The questions that a user has left today, from the first one on. */
  aiAllowances: new Map<string, number>(),
  aiScripts: [] as StreamScript[],
  /** The knowledge chat of each user, oldest first. */
  aiChats: new Map([['member', earlierTalk(3)]]),
  /** How many questions the assistant has asked of a user whom it guides. */
  aiGuidedSteps: new Map<string, number>(),
  aiFollowUps: new Map<string, string[]>(),
  aiCorrections: 0,
  paperChats: new Map<string, AiHistoryRow[]>(),
  /** Each teacher's last request, as JSON. */
  paperRequests: new Map<string, string>(),
  papersLeft: new Map<string, number>(),
  /** What a paper takes in the background. */
  paperSeconds: 5,
})
