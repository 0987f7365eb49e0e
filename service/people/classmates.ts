import type { UserRecord } from '@/common/api/account'
import { flag } from '../reply'

const names = `一只上岸的鱼 唐可欣 高数别追我 顾南星 半糖去冰 沈嘉树 图书馆钉子户 叶子想早睡 陆时安 今天背单词了吗
  温以宁 小赵不熬夜 江屿 橘子汽水 白思远 会计小夏 宋知意 阿哲在刷题 许愿池的猫 方圆圆
  程亦然 五点半的闹钟 秦朗 护理学姐阿梨 罗小雨 代码敲不完 孟星河 番茄炒蛋 韩书瑶 追光的小马`.split(/\s+/)

const labels = ['专升本冲刺,早起打卡', '单词狂人', '', '图书馆常驻,爱做笔记,跑步', '二战加油']

/** Students who have no account to sign in with: they fill feeds, ranks and lists. Ids go from "mate1" on. */
export const classmates = names.map((name, index): Partial<UserRecord> & { id: string; name: string } => ({
  id: `mate${index + 1}`,
  name,
  sex: index % 3 === 2 ? '1' : '2',
  tag: labels[index % labels.length],
  isMember: flag(index % 6 === 0),
  // The second keeps to herself.
  ...(index === 1 && { isShowFan: '0', isShowCollect: '0', isShowLike: '0' }),
}))

/** The ids of the given number of classmates, from a place in their list on and round again. */
export const someClassmates = (count: number, from = 0): string[] =>
  Array.from({ length: count }, (_, step) => classmates[(from + step) % classmates.length].id)
