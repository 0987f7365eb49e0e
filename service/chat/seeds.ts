import type { PrivateMessage } from '@/common/api/frames'
import { minutesAgo } from '../time'

interface StoredMessage extends PrivateMessage {
  createTime: string
  isRead: boolean
}

const said = (userId: string, otherId: string, minutes: number, content: string, isRead = true): StoredMessage => ({
  id: `${userId}-${otherId}-${minutes}`,
  userId,
  otherId,
  type: '1',
  content,
  createTime: minutesAgo(minutes),
  isRead,
})

export const chatSeeds = () => ({
  privateMessages: [
    said('friend', 'student', 1500, '高数第三章的卷子你做完了吗？'),
    said('student', 'friend', 1490, '还差最后两道大题，洛必达那题卡住了'),
    said('friend', 'student', 1488, '先看看能不能约分，别急着求导'),
    said('student', 'friend', 1480, '真的！一下就出来了，谢谢～'),
    said('teacher', 'student', 95, '这周的错题我看过了，极限部分进步很大，继续保持。', false),
    said('friend', 'student', 12, '晚上八点来一局答题PK？', false),
    said('friend', 'student', 11, '输的人请喝奶茶', false),
  ],
})
