import type { UserRecord } from '@/common/api/account'

/** A page of switches, each for one flag of the user record. */
export interface SwitchGroup {
  title: string
  isForMembers?: boolean
  /** Its flags are "0" while their switches are on. */
  isReversed?: boolean
  labels: Partial<Record<keyof UserRecord, string>>
}

export const switchGroups = {
  privacy: {
    title: '隐私设置',
    isForMembers: true,
    labels: {
      isShowCollectUser: '是否允许别人查看我的关注',
      isShowCollect: '是否允许别人查看我的收藏',
      isShowFan: '是否允许别人查看我的粉丝',
      isShowLike: '是否允许别人查看我的点赞',
    },
  },
  invisibility: {
    title: '隐私设置',
    isForMembers: true,
    isReversed: true,
    labels: { isInvisible: '专注模式是否参与排行榜' },
  },
  practice: {
    title: '做题配置',
    labels: {
      isJoinErrorDir: '刷题做错题目自动加入错题集',
      isJoinErrorDirExam: '考试做错题目自动加入错题集',
      isJoinErrorDirPk: 'pk题目做错自动加入错题集',
      isRemoveErrorDir: '做对题目自动移除错题集',
    },
  },
} satisfies Record<string, SwitchGroup>
