import { cover } from '../pictures/addresses'

/** The icon and the hue of a subject's cover, by a word in its name. */
const looks: [words: RegExp, icon: string, hue: number][] = [
  [/数学/, 'calculator', 217],
  [/英语/, 'chat-round-dots', 160],
  [/语文|写作/, 'notebook', 28],
  [/会计/, 'bill-list', 190],
  [/管理/, 'case-round', 262],
  [/计算机|数据/, 'monitor', 230],
  [/物理|机械/, 'atom', 200],
  [/化学/, 'test-tube', 140],
  [/生物|生理/, 'dna', 150],
  [/护理/, 'heart-pulse', 345],
  [/历史/, 'hourglass', 24],
  [/地理/, 'global', 180],
  [/法/, 'scale', 250],
  [/艺术/, 'pallete-2', 320],
]

export function subjectCover(subject: string): string {
  const [, icon, hue] = looks.find(([words]) => words.test(subject)) ?? [, 'book-2', 217]
  return cover(icon, hue)
}
