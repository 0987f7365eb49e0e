import type { AdviceTexts } from '@/features/aiTalk/advice'

/** An exam category, with the lowest score and the highest rank that it accepts. */
export interface Category {
  value: string
  label: string
  score?: string
  scoreEnd?: string
}

export interface Candidate {
  name: string
  category?: Category
  score: string
  rank: string
}

const isNumber = (text: string) => /^\d+(\.\d*)?$/.test(text.trim())

/** The tip for the first thing that is amiss. A bound that is no number lets every value pass. */
export function tipFor({ name, category, score, rank }: Candidate, texts: AdviceTexts) {
  if (!name || !category || !isNumber(score) || !isNumber(rank)) {
    return { title: '信息填写不完整', content: '亲，信息填写要完整，填报志愿才更顺畅~' }
  }
  const whole = (text = '') => parseInt(text)
  if (whole(score) < whole(category.score)) return { title: '分数填写有误', content: texts.scoreLowContent }
  if (whole(score) > whole(texts.scoreThreshold)) return { title: '分数填写有误', content: texts.scoreContent }
  if (whole(rank) > whole(category.scoreEnd)) return { title: '排名填写有误', content: texts.rankContent }
  return undefined
}
