import type { UserRecord } from '@/common/api/account'
import { avatar } from '../pictures/addresses'

const surnames = [...'沈顾陆江宋温叶夏唐程韩']
const names = '听澜 予安 星河 一诺 嘉树 清和 望舒 景行 南乔 时雨 书言'.split(' ')

/** Students who are always in the study room: they fill its rooms and its ranks. */
export const regulars = Array.from({ length: surnames.length * names.length }, (_, index): UserRecord => {
  const id = `regular${index}`
  const name = surnames[index % 11] + names[(index + Math.floor(index / 11)) % 11]
  return { id, name, head: avatar(id), isMember: index % 7 === 0 ? '1' : '0' }
})
