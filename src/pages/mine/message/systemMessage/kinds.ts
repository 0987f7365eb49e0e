import { isFullPage } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import type { AnswerRecord } from '@/common/api/inquiry'
import { noticeType, type SystemNotice } from '@/common/api/notice'
import { openPage } from '@/framework'

interface NoticeKind {
  tag?: string
  title?: string
  /** Of the tag. */
  colors?: string
  /** Fetches what the notice's page shows in place of the notice's own text. */
  find?(id?: string): Promise<AnswerRecord | undefined>
  open(record: SystemNotice): void
}

/** There is no call for one question: it is looked for among the user's own. */
async function findAnswer(id?: string): Promise<AnswerRecord | undefined> {
  const limit = 20
  for (let page = 1; id; page++) {
    const reply = await generalApi.getMyAnswerList({ page, limit })
    const found = reply.data?.find((row) => row.id === id)
    if (found || !isFullPage(reply, limit) || page * limit >= Number(reply.count ?? 0)) return found
  }
}

function openTask({ relationId, missionPointId }: SystemNotice): void {
  if (!relationId) return
  if (missionPointId) openPage('pages/task/home/nodeDetail/nodeDetail', { pointId: missionPointId, isCharge: '0' })
  else openPage('pages/task/home/detail/detail', { taskId: relationId })
}

export const noticeKinds: Record<string, NoticeKind | undefined> = {
  [noticeType.correction]: {
    tag: '纠错',
    title: '纠错审核',
    colors: 'bg-warm/15 text-warm',
    open: () => openPage('pages/mine/correctApprove/index', { type: 'student' }),
  },
  [noticeType.report]: {
    tag: '举报',
    title: '举报帖子',
    colors: 'bg-bad/10 text-bad',
    open: (notice) => openPage('pages/community/detail/detail', { postId: notice.relationId }),
  },
  [noticeType.answer]: {
    find: findAnswer,
    open: (detail) => openPage('pages/home/answer/detail/detail', { detail }),
  },
  [noticeType.live]: {
    tag: '直播',
    title: '直播通知',
    colors: 'bg-good/12 text-good',
    open: (notice) =>
      openPage('pages/home/liveRoom/liveRoom', {
        channel: notice.relationId ?? '',
        navTitle: notice.subsectionName ?? '',
      }),
  },
  [noticeType.task]: {
    tag: '任务',
    title: '任务通知',
    colors: 'bg-primary/10 text-primary',
    open: openTask,
  },
}
