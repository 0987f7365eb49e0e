/*
 * Answers the calls about choosing a college: searching the list, showing pictures, drawing up
 * strategies and keeping both kinds of chat. The colleges are fixed and shared by all users, while
 * the chats and the number of plans left are kept in the world by user id. Drawing up a strategy
 * doesn't touch that number; separate calls lower and raise it.
 */
import type { schoolChoiceApi, Strategy, strategyApi } from '@/common/api/college'
import type { generalApi } from '@/common/api/general'
import { addRow, newestFirst } from '../ai/history'
import type { Handlers } from '../handlers'
import { banner, clip, poster, snapshot } from '../pictures/addresses'
import { pageOf } from '../reply'
import { dictionaries } from '../target/handlers'
import { world } from '../world'
import { colleges, plansADay } from './seeds'

/**
 * An empty nature keeps every college. Otherwise a college's kind is its index in dictionary 6, so
 * that dictionary and the list of kinds must keep the same order.
 */
const ofNature = (nature: string) => colleges.filter(({ kind }) => !nature || dictionaries[6][kind].id === nature)

/**
 * Users without an entry get the default. A stored 0 stays 0, because ?? only replaces a missing
 * value.
 */
const plansLeft = (userId: string) => world.plansLeft.get(userId) ?? plansADay

const strategies = [
  { name: '冲刺型：优先好学校', icon: 'rocket', hue: 12, reach: 10, advice: '前两个志愿大胆冲，务必服从调剂。' },
  { name: '稳妥型：优先好专业', icon: 'bullseye', hue: 217, reach: 0, advice: '把最喜欢的专业放在第一位。' },
  { name: '保底型：确保被录取', icon: 'shield', hue: 160, reach: -15, advice: '志愿全部填满，不留空位。' },
]

/**
 * Each strategy takes the first three colleges of another place, since the list holds 11 kinds for
 * each place in turn. The estimates start at score plus reach and fall by 8: a score of 400 gives
 * 410, 402, 394 for the first strategy and 385, 377, 369 for the last.
 */
function strategiesFor(score: number): Strategy[] {
  return strategies.map(({ name, icon, hue, reach, advice }, turn) => {
    const choices = colleges
      .slice(turn * 11, turn * 11 + 3)
      .map((one, place) => `${one.name}（约 ${score + reach - place * 8} 分）`)
    return {
      name,
      content: `<b>${name}</b>\n第一志愿建议填报${choices[0]}。\n${advice}`,
      img: poster(icon, hue, '我的填报方案', choices),
    }
  })
}

export const collegeHandlers = {
  getChooseSchoolList: ({ name = '', nature, page, limit }) =>
    pageOf(
      ofNature(nature).filter((one) => one.name.includes(name.trim())),
      page,
      limit,
    ),

  // An unknown id gets an empty list. The hue follows the same formula as the college's own
  // posters, so the pictures match them.
  getChooseSchoolImg({ id }) {
    const college = colleges.find((one) => one.id === id)
    if (!college) return { data: [] }
    const hue = 200 + college.kind * 9
    return {
      data: [
        { type: '1', url: snapshot('school', hue) },
        { type: '2', url: clip(id) },
        { type: '1', url: snapshot('books', hue - 60) },
      ],
    }
  },

  getChooseSchoolAll: ({ nature }) => ({ data: ofNature(nature) }),
  addChooseSchoolChat: ({ answer }, { user }) => addRow(world.schoolChats, user.id, { answer }),
  getChooseSchoolChatList: ({ page, limit }, { user }) => newestFirst(world.schoolChats.get(user.id), page, limit),

  getUserStrategyNum: (_, { user }) => ({ count: plansLeft(user.id) }),
  // Stops at zero, so repeated calls can't push the count below it: 2, 1, 0, 0. Adding has no
  // upper limit.
  deleteUserStrategyNum: (_, { user }) => void world.plansLeft.set(user.id, Math.max(0, plansLeft(user.id) - 1)),
  addUserStrategyNum: (_, { user }) => void world.plansLeft.set(user.id, plansLeft(user.id) + 1),

  getStrategy: ({ name, score, rank }) => ({
    data: strategiesFor(parseInt(score)),
    obj: banner('graduation-cap', 262, { title: `${score} 分 · 第 ${rank} 名`, note: `${name}的志愿定位` }),
  }),
  addStrategyChat: ({ content }, { user }) => addRow(world.strategyChats, user.id, { content }),
  getStrategyChatList: ({ page, limit }, { user }) => newestFirst(world.strategyChats.get(user.id), page, limit),
} satisfies Partial<Handlers<typeof generalApi & typeof strategyApi & typeof schoolChoiceApi>>

export const collegeControls = {
  plans: ({ userId, left }: { userId: string; left: number }) => void world.plansLeft.set(userId, left),
}
