/*
 * Supplies what visitors see on an institution's pages: slides, a menu and news. The slides are
 * the same for all institutions. The menu is a selection from the home tab's, and the news items
 * are common texts signed with the institution's name.
 */
import type { InstitutionNews } from '@/common/api/institution'
import { menu } from '../home/front'
import { banner, cover, picture } from '../pictures/addresses'
import { flag } from '../reply'
import { minutesAgo } from '../time'
import type { Party } from './seeds'

/* What a party shows its visitors. */

export const slides = {
  home: [
    {
      url: banner('graduation-cap', 217, { title: '2026 全程班开课', note: '小班面授与直播同步', button: '立即了解' }),
      content: '/guide?topic=season',
    },
    { url: banner('trophy', 28, { title: '去年录取率 86%', note: '听听学长学姐怎么说' }), content: '' },
  ],
  bank: [
    { url: banner('bullseye', 245, { title: '名师精选题库', note: '按考点刷，按错题补' }), content: '' },
    { url: banner('alarm-clock', 160, { title: '每晚八点小测', note: '二十分钟，查漏补缺' }), content: '' },
  ],
}

/**
 * Leads the menu of every institution, whatever else it offers.
 */
const questionBank = { name: '机构题库', url: 'pages/question/institutionQuestion', img: picture('bullseye') }

/** What each offers of the home tab's menu. */
const menus: Record<string, string> = {
  701: '自习室 答题PK 知识问答 英语闯关 口袋单词 学霸音频 学习资料 学情分析 有问必答 作文素材 院校选择',
  702: '自习室 学习资料 学情分析',
}

/** Pupils of compulsory education choose no college yet. */
export function menuOf(partyId: string, compulsory: string) {
  const offered = menus[partyId] ?? '自习室 知识问答 学情分析 有问必答'
  // Looks for the name inside one long string, so names must be spelled as in the home menu, and
  // none may be part of another.
  const isFor = (name: string) => offered.includes(name) && !(compulsory === '1' && name === '院校选择')
  // The order is that of the home menu. Institution 702 gets the question bank, then 自习室, 学习资料 and
  // 学情分析.
  return [questionBank, ...menu.filter(({ name }) => isFor(name))]
}

/**
 * Title and text go into HTML as they stand. Each item also needs a number at its place in the
 * list that `newsOf` passes to `cover`.
 */
const news: [title: string, icon: string, text: string, link?: string][] = [
  ['寒假集训营开始报名', 'snowflake', '为期二十天，上午精讲、下午刷题、晚上答疑，每班不超过三十人。'],
  ['今年考试大纲的五处变化', 'document-text', '题型保持稳定，应用题分值略有提高，复习时请以新大纲为准。'],
  ['报名流程与时间一览', 'calendar', '网上报名、资格审核、缴费确认，三步都要按时完成。', '/guide?topic=season'],
  ['上岸学员经验分享会回顾', 'cup-star', '六位学长学姐讲了各自的作息、用书和心态调整的办法。'],
  ['直播课回放现已支持倍速', 'videocamera-record', '课后两小时即可观看回放，讲义可在课程页下载。'],
]

/**
 * The index gives id and age: the second item of institution 701 has id 7011 and is 6000 minutes
 * old. The name loses `<` and `&`, which would otherwise be read as markup.
 */
export const newsOf = ({ id, name }: Party): InstitutionNews[] =>
  news.map(([title, icon, text, link = ''], index) => ({
    id: `${id}${index}`,
    title,
    img: cover(icon, [200, 262, 28, 42, 160][index]),
    createTime: minutesAgo(700 + index * 5300),
    isLink: flag(link),
    link,
    content: `<h3>${title}</h3><p>${text}</p><p>${name.replace(/[<&]/g, '')} 教务处</p>`,
  }))
