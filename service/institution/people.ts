import type { UserRecord } from '@/common/api/account'
import { avatar } from '../pictures/addresses'

/** More accounts, one for each state of settling that the nine usual ones lack. */
export const settlers: (Partial<UserRecord> & { id: string })[] = [
  { id: 'tutor', name: '韩立老师', realName: '韩立', settledStatus: '2', role: '1' },
  { id: 'partner', name: '知行考研', realName: '陆知行', settledType: '2', settledRole: '0' },
  { id: 'applicant', name: '沈老师', realName: '沈书言', settledStatus: '1' },
  { id: 'rejected', name: '北辰学社', realName: '顾北辰', settledType: '3' },
].map((user, index) => ({ ...user, tel: `1370000000${index + 1}` }))

const families = [...'王李张刘陈杨黄赵吴周徐孙马朱胡']
const given = '子涵 雨桐 浩然 思琪 宇轩 佳怡 俊杰 梦洁 一诺 晨曦 嘉豪'.split(' ')

/** The customers of institutions. They have no account, and show nowhere else. */
export const learners: UserRecord[] = Array.from({ length: 160 }, (_, index) => {
  const id = `learner${index + 1}`
  const name = families[index % families.length] + given[index % given.length]
  return {
    id,
    name,
    realName: index % 5 ? name : '',
    head: avatar(id),
    tel: `15${String(137_204_581 + index * 4_093_517)}`,
    isMember: index % 9 ? '0' : '1',
  }
})
