/*
 * Writes practice papers on request, in one reply or as a stream, and turns a finished paper into
 * a PDF or Word file. Both ways of asking share their steps: `accept` uses up one of the user's
 * papers and stores the request, `paperFor` composes the text, and `keepPaper` adds it to the
 * history. The request is kept as JSON, so that `getTeacherChatList` can return the latest one
 * together with the history.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { aiStreams, type aiChatApi, type TeacherChatRequest } from '@/common/api/ai'
import { printSmallPdf } from '../documents'
import { printWord, wordType } from '../documents/word'
import type { Context, Handlers } from '../handlers'
import { flag } from '../reply'
import { newId, world } from '../world'
import { addRow, newestFirst } from './history'
import { inPieces } from './pieces'
import { papersADay } from './seeds'

type Questions = Record<string, (n: number) => [question: string, answer: string, analysis: string]>

/** One question of each type, with its answer and explanation; `n` makes them differ. */
const mathematics: Questions = {
  // `n` has to be at least 2, which is where `paperFor` starts: at 1, options B and C would both
  // read $1$. With 3, the derivative is $3x^{2}$, which is 3 at $x=1$, so C is right.
  单选题: (n) => [
    `函数 $y=x^{${n}}$ 在 $x=1$ 处的导数是（　）\nA. $0$　B. $1$　C. $${n}$　D. $-${n}$`,
    'C',
    `$y'=${n}x^{${n - 1}}$。`,
  ],
  多选题: (n) => [
    `下列函数中是奇函数的有（　）\nA. $${n}x$　B. $x^2$　C. $\\sin x$　D. $e^x$`,
    'AC',
    '看是否有 $f(-x)=-f(x)$。',
  ],
  判断题: (n) => [`若 $0<a<b$，则 $${n}a<${n}b$。（　）`, '正确', '两边同乘正数，不等号方向不变。'],
  填空题: (n) => [`$\\lim_{x\\to 0}\\frac{\\sin ${n}x}{x}=$（　）`, `$${n}$`, '用等价无穷小替换。'],
  简答题: (n) => [`写出函数在 $x=${n}$ 处连续的条件。`, '有定义，有极限，且两者相等', '三个条件缺一不可。'],
  计算题: (n) => [`计算 $\\int_0^{${n}} 2x\\,dx$。`, `$${n * n}$`, '原函数是 $x^2$。'],
  论述题: () => ['举例说明可导与连续的关系。', '可导必连续，连续未必可导', '反例是 $y=|x|$。'],
}

/**
 * Has no 计算题; for a type that a table lacks, `paperFor` takes the 单选题 instead.
 */
const literature: Questions = {
  单选题: () => ['《岳阳楼记》的作者是（　）\nA. 欧阳修　B. 范仲淹　C. 苏轼　D. 王安石', 'B', '作于北宋庆历六年。'],
  多选题: () => [
    '下列属于“四书”的有（　）\nA. 《论语》　B. 《诗经》　C. 《孟子》　D. 《史记》',
    'AC',
    '另有《大学》《中庸》。',
  ],
  判断题: () => ['《诗经》是我国最早的诗歌总集。（　）', '正确', '共收诗三百零五篇。'],
  填空题: () => ['学而不思则罔，（　）。', '思而不学则殆', '出自《论语·为政》。'],
  简答题: () => ['简述“赋、比、兴”的含义。', '铺陈、比喻、起兴', '都是《诗经》的表现手法。'],
  论述题: () => ['结合作品，谈谈杜诗为什么被称为“诗史”。', '以诗记录时代', '可举“三吏”“三别”为例。'],
}

/** Follows the request in its types and its switches, with thirty questions at most. */
function paperFor({ exam, subject, point, questType, questNum, ...wishes }: TeacherChatRequest): string {
  const types = questType.split('/')
  const [questions, usualPoint] = subject.includes('语文') ? [literature, '古代文学'] : [mathematics, '一元微积分']
  // A `questNum` that isn't a number gives a paper without questions, since `Array.from` treats a
  // length of NaN as 0.
  const items = Array.from({ length: Math.min(Number(questNum), 30) }, (_, place) => {
    // Deals the types out in turn: with `单选题/判断题` and five questions, the first type gets 1, 3 and
    // 5 and the second gets 2 and 4.
    const type = types[place % types.length]
    const [question, answer, analysis] = (questions[type] ?? questions.单选题)(place + 2)
    const marked = wishes.isPoint === '1' ? `（知识点：${point || usualPoint}）` : ''
    return {
      question: `**第${place + 1}题 ${type}**${marked}\n${question}`,
      key: `第${place + 1}题答案：${answer}${wishes.isAnalysis === '1' ? `\n解析：${analysis}` : ''}`,
    }
  })
  const [asked, keys] = [items.map(({ question }) => question), items.map(({ key }) => key)]
  // Either all the questions and then the keys under a heading of their own, or each key right
  // after its question. The second form needs `question` to stand before `key` in the items, as
  // `Object.values` follows the order in which the fields were written.
  const answered = wishes.isSeparate === '1' ? [...asked, '### 参考答案', ...keys] : items.flatMap(Object.values)
  return [`## ${exam}《${subject}》模拟试卷`, ...(wishes.isAnswer === '1' ? answered : asked)].join('\n\n')
}

/**
 * A user without an entry hasn't asked yet and has the whole daily number.
 */
const papersLeft = (userId: string) => world.papersLeft.get(userId) ?? papersADay

function accept(userId: string, request: TeacherChatRequest): void {
  world.papersLeft.set(userId, papersLeft(userId) - 1)
  world.paperRequests.set(userId, JSON.stringify(request))
  addRow(world.paperChats, userId, { sendType: '1', content: request.question })
}

const keepPaper = (userId: string, content: string) => addRow(world.paperChats, userId, { sendType: '2', content })

export const paperHandlers = {
  getTeacherChatCount: (_, { user }) => ({ obj: flag(papersLeft(user.id) > 0) }),

  getTeacherChatList: ({ page, limit }, { user }) => ({
    ...newestFirst(world.paperChats.get(user.id), page, limit),
    obj: world.paperRequests.get(user.id) ?? '',
  }),

  async teacherChatMsg(request, { user }) {
    const own = world
    // Comes before the wait, so that the count drops and the request shows in the history while
    // the paper is still being written.
    accept(user.id, request)
    // `ref: false` lets the process end although a paper is still under way. As the wait can be
    // long, the world may be another one afterwards, hence the check below.
    await wait(world.paperSeconds * 1000, undefined, { ref: false })
    const content = paperFor(request)
    if (own === world) keepPaper(user.id, content)
    return { obj: { content } }
  },

  async teacherChatDownload({ title, content, fileType, isWater }) {
    // Takes the markup out for print. The `m` flag lets `^` match at each line, so "## 参考答案"
    // becomes "参考答案" wherever it stands; `**` and `$` go too, and blank lines collapse.
    const lines = content.replace(/^#+ |\*\*|\$/gm, '').split(/\n+/)
    const paper = { title, lines, mark: isWater === '1' ? 'Zembrit' : '' }
    const url = `/files/${newId()}/paper.${fileType}`
    world.files.set(
      url,
      fileType === 'pdf'
        ? { type: 'application/pdf', content: await printSmallPdf(paper) }
        : { type: wordType, content: printWord(paper) },
    )
    return { obj: url }
  },
} satisfies Partial<Handlers<typeof aiChatApi>>

export const paperStreamHandlers = {
  [aiStreams.paper]: (args: object, { user }: Context) =>
    inPieces(paperFor(args as TeacherChatRequest), {
      onOpen: () => accept(user.id, args as TeacherChatRequest),
      onEnd: (text) => keepPaper(user.id, text),
    }),
}

export const paperControls = {
  papers({ seconds = 90, userId, left = 0 }: { seconds?: number; userId?: string; left?: number }): void {
    // One call does one thing: with a `userId` it sets how many papers that user has left, none by
    // default, and without one it sets how long `teacherChatMsg` waits.
    if (userId) world.papersLeft.set(userId, left)
    else world.paperSeconds = seconds
  },
}
