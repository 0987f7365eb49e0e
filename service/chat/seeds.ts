/*
 * Builds the conversations that the world starts with. The scripts list who said what and how many
 * minutes ago, and chatSeeds turns those minutes into times counted back from a single now. For
 * each script it stores one thread under its threadKey and one seat for each participant, all
 * pointing at the same key. Lines must run from oldest to newest, because places in a thread and
 * the read mark are counted by position and not by time.
 */
import type { MessageContent } from '@/common/api/chat'
import { smallPdf } from '../documents'
import { someClassmates } from '../people/classmates'
import { cover, sound } from '../pictures/addresses'
import { newSeat, stored, threadKey, tutorId, type Group, type Seat, type StoredMessage } from './records'

/**
 * A plain string is short for a text message; an object overrides the type and content that add
 * fills in.
 */
type Content = string | Partial<MessageContent & { sendUser: string }>

/** Who said it, how many minutes ago, and what. */
type Line = [userId: string, minutes: number, content: Content]

const picture = (icon: string, hue: number): Content => ({ type: '2', content: cover(icon, hue) })
const voice: Content = { type: '3', content: sound('music'), time: 8 }
const file = (title: string): Content => ({ type: '5', content: smallPdf(title), fileName: `${title}.pdf` })
/**
 * The money is a decimal text that stored turns into cents: '18.88' with '5' becomes 1888 cents
 * dealt into five shares. Without a count there is a single share.
 */
const packet = (money: string, moneyCount?: string): Content => ({ type: '9', money, moneyCount })
/**
 * summaryOf splits this content at '#', so the path and the cover address must not contain that
 * sign themselves.
 */
const link: Content = {
  type: '7',
  content: `/pages/common/experienceSharing/experienceSharing?experienceId=31#${cover('notebook', 160)}#学姐的备考经验，值得一读`,
}

const withFriend: Line[] = [
  ['friend', 1500, '高数第三章的卷子你做完了吗？'],
  ['student', 1499, '还差最后两道大题，洛必达那题卡住了'],
  ['friend', 1498, '先看看能不能约分，别急着求导'],
  ['student', 1497, '真的！一下就出来了，谢谢～'],
  ['friend', 1496, packet('6.66')],
  ['friend', 12, '晚上八点来一局答题PK？'],
  ['friend', 11, '输的人请喝奶茶'],
]

const withTeacher: Line[] = [
  ['student', 3000, '苏老师好，想请教一道极限题'],
  ['student', 2999, picture('calculator', 217)],
  ['teacher', 2980, '先用**等价无穷小**：$x \\to 0$ 时 $\\sin x \\sim x$'],
  ['teacher', 2979, voice],
  ['student', 2978, { type: '6' }],
  ['student', 2977, voice],
  ['teacher', 2976, file('极限专题练习')],
  ['student', 1600, file('我的错题整理')],
  ['teacher', 1590, picture('pen-new-square', 28)],
  ['teacher', 1589, link],
  ['student', 1588, '收到，我今晚就看 💪'],
  ['student', 1587, packet('8.88')],
  ['teacher', 1586, '心意领了，好好复习就是最好的感谢'],
  ['student', 1585, '一定！'],
  ['teacher', 95, '这周的错题我看过了，极限部分进步很大，继续保持。'],
]

/**
 * A question and its answer may share a minute, since their order comes from the list. The spoken
 * answer packs three parts into its content, joined by '#', with the sound second and the words
 * last.
 */
const withTutor: Line[] = [
  ['student', 400, '导数到底是什么？'],
  [
    tutorId,
    400,
    "导数就是**瞬时变化率**：\n\n$$f'(x)=\\lim_{h \\to 0}\\frac{f(x+h)-f(x)}{h}$$\n\n它也是曲线在这一点的切线斜率。",
  ],
  ['student', 399, '能读给我听吗'],
  [tutorId, 399, { type: '3', content: `8#${sound('music')}#导数就是瞬时变化率。` }],
]

/**
 * The last two lines are under two hours old and so unread. The very last carries the student's id
 * in sendUser, which makes conversationRow set isAt on the student's row.
 */
const inClass: Line[] = [
  ['mate3', 700, { type: '4', content: '高数别追我' }],
  ['student', 690, '群公告\n每晚十点前打卡，周日一起模考。'],
  ['mate3', 688, '新人报到，请多关照～'],
  ['member', 687, picture('notebook-bookmark', 280)],
  ['teacher', 300, file('周测答案')],
  ['mate5', 299, voice],
  ['mate4', 298, { type: '6' }],
  ['member', 40, packet('18.88', '5')],
  ['friend', 30, { type: '8', content: '@林小满 周日的模考几点开始？', sendUser: 'student' }],
]

const smallTalk: Content[] = [
  '今天的单词背完了吗',
  '背完啦，正在刷阅读理解，这篇讲的是海洋生物，生词也太多了吧',
  '加油',
  '图书馆三楼还有位置，要不要帮你占一个？靠窗的那排下午有点晒，里面那排插座多',
  picture('book', 190),
  '好呀，我十分钟就到',
  voice,
  '这道题选 C，注意题干里的“不正确”',
  file('英语作文模板'),
  '收到 👌',
  { type: '6' },
]

/** A year of learning together. The texts carry their number, so that a gap or a repeat shows. */
const longChat = (): Line[] =>
  Array.from({ length: 5000 }, (_, index): Line => {
    // The eleven sayings repeat in turn while the sender follows a cycle of three, so the same
    // saying comes from both people over time.
    const said = smallTalk[index % smallTalk.length]
    const left = 5000 - index
    // Neighbours are a minute apart, with a gap of 701 minutes after every eighth message. The
    // first lies 200 + 5000 + 625 * 700 = 442700 minutes back, about 307 days, and the last 201,
    // so the whole chat counts as read.
    const minutes = 200 + left + Math.floor(left / 8) * 700
    return [index % 3 ? 'member' : 'student', minutes, typeof said === 'string' ? `${said}（${index + 1}）` : said]
  })

/**
 * The order of members matters, because chatSeeds gives out roles by place.
 */
const groups: (Group & { members: string[]; lines: Line[] })[] = [
  {
    id: '1',
    name: '专升本冲刺打卡群',
    notice: '每晚十点前打卡，周日一起模考。',
    isShare: '1',
    members: ['student', 'friend', 'member', 'teacher', ...someClassmates(16)],
    lines: inClass,
  },
  {
    // Groups and users are numbered apart: this one has a user's id.
    id: 'mate1',
    name: '英语早读小组',
    notice: '',
    isShare: '0',
    members: ['friend', 'member', 'student', ...someClassmates(3, 8)],
    lines: [['mate9', 2000, '明早七点，老地方见']],
  },
  {
    id: '3',
    name: '苏老师答疑群',
    notice: '',
    isShare: '1',
    members: ['teacher', ...someClassmates(11, 12)],
    lines: [],
  },
]

/**
 * The ids come from the position, '1' to '5'. New hues belong at the end, or an id that a user has
 * stored would name another picture.
 */
export const backgrounds = [217, 160, 28, 280, 340].map((hue, index) => ({
  id: String(index + 1),
  url: `/zembrit/wallpaper/${hue}.png`,
}))

export function chatSeeds() {
  const now = Date.now()
  const threads = new Map<string, StoredMessage[]>()
  const seats: Seat[] = []

  /** What was said within the last two hours has not been read yet. */
  function add(lines: Line[], ...ofThread: Seat[]): void {
    // The first seat speaks for all, so the seats passed together must lead to the same key. The
    // key 'friend & student' gives the prefix friend-student and message ids such as
    // friend-student-1.
    const key = threadKey(ofThread[0])
    const prefix = key.replace(/\W+/g, '-')
    const messages = lines.map(([userId, minutes, said], index) => {
      const content = typeof said === 'string' ? { content: said } : said
      return stored(
        { id: `${prefix}-${index + 1}`, userId, type: '1', content: '', ...content },
        now - minutes * 60_000,
      )
    })
    // A count serves as a place only because the old lines come first. The chat with the friend
    // has seven lines, five of them older than 120 minutes, so reading resumes at place 5 and two
    // messages are unread.
    const readUpTo = lines.filter(([, minutes]) => minutes > 120).length
    threads.set(key, messages)
    seats.push(...ofThread.map((seat) => ({ ...seat, readUpTo })))
  }

  // The extra settings, such as being pinned, go to the student's seat only; the partner's seat
  // keeps the defaults.
  const addPrivate = (otherId: string, lines: Line[], own?: Partial<Seat>) =>
    add(lines, newSeat('student', '1', otherId, own), newSeat(otherId, '1', 'student'))

  addPrivate('friend', withFriend)
  addPrivate('teacher', withTeacher)
  addPrivate('member', longChat())
  addPrivate(tutorId, withTutor, { isTop: '1' })
  addPrivate('mate1', [['mate1', 2500, '你的笔记可以借我看看吗？']], { isDisturb: '1' })
  // The first member gets role '1', the second '3' and the rest '2'.
  for (const { id, members, lines } of groups) {
    add(lines, ...members.map((userId, place) => newSeat(userId, '2', id, { role: ['1', '3'][place] ?? '2' })))
  }

  return {
    chatThreads: threads,
    chatSeats: seats,
    chatGroups: groups.map(({ members, lines, ...group }): Group => group),
    /** By user. */
    chatBackgrounds: new Map<string, { aiImg: string; aiImgId: string }>(),
  }
}
