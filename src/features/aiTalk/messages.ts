import type { AiHistoryRow } from '@/common/api/ai'
import { answerType } from '@/features/aiAnswer/answers'
import { readSpoken } from '@/features/voice/player'
import type { Said } from './history'

/** A message of the knowledge chat or of the paper generator. The AI's texts are Markdown, the user's plain. */
export interface AiChatMessage extends Said {
  type: string
  think?: string
  /** A reasoning is open until the user closes it; those of the history begin closed. */
  isShowDeepThink?: boolean
  /** Of a picture or a voice. */
  url?: string
  /** A voice's seconds and its transcript. */
  time?: number
  chinese?: string
  isShowChinese?: boolean
  isAlreadyPlay?: boolean
  teacherName?: string
}

export function toAiMessage(row: AiHistoryRow): Omit<AiChatMessage, 'id'> {
  const { think, teacherName, lastTime, createTime } = row
  const type = String(row.type || answerType.text)
  const content = row.content ?? ''
  const said = { sendType: String(row.sendType), type, message: '', teacherName, lastTime, createTime }
  if (type === answerType.picture) return { ...said, url: content }
  if (type === answerType.voice) return { ...said, ...readSpoken(content) }
  return { ...said, message: content, think, isShowDeepThink: false }
}

export const growingAnswer = (type: string) => ({ sendType: '2', type, message: '', isGrowing: true })
