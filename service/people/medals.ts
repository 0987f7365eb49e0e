import type { Medal } from '@/common/api/people'
import { medal } from '../pictures/addresses'
import { numberOf } from '../random'
import { flag } from '../reply'
import { dateIn } from '../time'

/** By kind: its hue, and for each medal the name, the icon and what it is given for, the easiest first. */
const kinds: Record<string, [hue: number, ...medals: [name: string, icon: string, content: string][]]> = {
  1: [
    217,
    ['初入自习室', 'open-book', '完成第一次专注学习'],
    ['早起的鸟儿', 'sunrise', '连续 7 天在早上七点前开始专注'],
    ['专注大师', 'hourglass-done', '累计专注满 100 小时'],
  ],
  2: [
    160,
    ['闯关新秀', 'seedling', '通过英语闯关的第一关'],
    ['单词猎手', 'bow-and-arrow', '连续 10 关全部答对'],
    ['通关达人', 'castle', '通过一整张闯关地图'],
  ],
  3: [
    5,
    ['首战告捷', 'crossed-swords', '赢得第一场答题PK'],
    ['五连胜', 'fire', '在答题PK中连胜 5 场'],
    ['答题王者', 'crown', '登上答题PK排行榜第一名'],
  ],
  4: [
    262,
    ['初来乍到', 'waving-hand', '发布第一篇帖子'],
    ['热心同学', 'sparkling-heart', '写下 50 条评论'],
    ['人气之星', 'glowing-star', '帖子累计获得 1000 个赞'],
  ],
}

/** The medals of a kind, or of all kinds, as they stand for a user: the easy ones are lit, the hardest never. */
export function medalsOf(userId: string, type = ''): Medal[] {
  return Object.entries(kinds)
    .filter(([kind]) => !type || kind === type)
    .flatMap(([kind, [hue, ...medals]]) =>
      medals.map(([name, icon, content], level) => {
        const id = `${kind}${level + 1}`
        const luck = numberOf(userId + id)
        const isNew = ['', 'newcomer'].includes(userId) || /^\d/.test(userId)
        const isLit = !isNew && (level === 0 || (level === 1 && (kind === '1' || luck % 2 === 0)))
        const img = medal(icon, hue)
        const count = Math.floor((9000 + (numberOf(id) % 4000)) / 6 ** level)
        const hasDate = isLit ? dateIn(-1 - (luck % 90)) : ''
        return { id, name, content, img, bigImg: img, count, hasBuy: flag(isLit), hasDate }
      }),
    )
}

export const litMedalsOf = (userId: string): Medal[] => medalsOf(userId).filter(({ hasBuy }) => hasBuy === '1')
