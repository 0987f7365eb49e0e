/*
 * Makes the questions that the service starts with, for all exam categories. `rows` holds
 * questions for particular subjects, matched by name and left out where a category has no such
 * subject, while `everywhere` is repeated for each subject. `inquirySeeds` puts the particular
 * ones first, then derives ids and times from the place in the joined list.
 */
import { cover } from '../pictures/addresses'
import { subjectsOf } from '../target/target'
import { allCategories } from '../target/tracks'
import { minutesAgo } from '../time'

/** A student's question. It is open while `apply` is empty. */
export interface Inquiry {
  id: string
  /**
   * Empty when nobody is named as the asker; the lists then show an anonymous student.
   */
  userId: string
  typeId: string
  subjectId: string
  content: string
  /** Addresses of the question's pictures, and of the answer's. */
  questImgs: string[]
  /**
   * The seeded answers are HTML. Filling this closes the question, and a teacher can't answer it a
   * second time.
   */
  apply: string
  answerImgs: string[]
  createTime: string
}

/**
 * The pattern is tried on subject names, and the first subject that fits gets the question. Both
 * icons are optional and become cover pictures.
 */
type Row = [subject: RegExp, userId: string, content: string, apply: string, questIcon?: string, answerIcon?: string]

/**
 * Used by several rows and for each category again. Without the `g` flag, `test` remembers no
 * position between calls.
 */
const maths = /数学/
const english = /英语/

/**
 * The order counts: a row's place sets its id and its age, so a row inserted in the middle shifts
 * those after it. Rows with an empty answer appear in category 101 alone.
 */
const rows: Row[] = [
  [maths, 'friend', '几何题里怎么判断该作哪条辅助线？每次都想不到。', '', 'ruler-pen'],
  [english, 'student', '阅读理解总是做不完，应该先看题还是先读文章？', ''],
  [
    maths,
    'student',
    '二次函数与函数图像的平移，为什么是“左加右减”？',
    '<p>把 x 换成 x + 1 后，原来在 x = 0 处取到的值，现在 x = −1 处就取到了，所以图像整体<b>向左</b>移动一个单位。</p><p>记不住时，找顶点代入验证即可。</p>',
    'notebook',
    'graph-up',
  ],
  [
    english,
    'friend',
    'affect 和 effect 总是分不清，有什么好记的办法吗？',
    '<p><b>affect</b> 多作动词，<b>effect</b> 多作名词。记一个句子就够了：Sleep affects memory, and the effect is clear.</p>',
  ],
  [
    /管理/,
    'member',
    '双因素理论里，涨工资到底算保健因素还是激励因素？',
    '<p>基本工资是<b>保健因素</b>，只能消除不满；与业绩挂钩、体现认可的奖金才有激励作用。</p>',
  ],
  [
    /会计/,
    'student',
    '预收账款为什么是负债而不是收入？',
    '<p>钱收到了，货还没交，企业欠客户一项义务。按<b>权责发生制</b>，履行义务后才能确认收入。</p>',
    'calculator',
  ],
  [
    maths,
    'member',
    '函数在一点连续，就一定在这一点可导吗？',
    '<p>不一定。y = |x| 在 x = 0 处连续，但左右导数不相等。<b>可导必连续，连续未必可导。</b></p>',
  ],
  [
    english,
    'member',
    '定语从句里什么时候只能用 that，不能用 which？',
    '<p>先行词是不定代词，或被最高级、序数词、the only 修饰时，用 that。</p>',
  ],
  [
    /语文|写作/,
    'friend',
    '议论文的开头怎么写才不落俗套？',
    '<p>先用一句话点出材料中的矛盾，再亮明观点。开头不超过 100 字。</p>',
  ],
  [/会计/, 'friend', '试算平衡了，是不是就说明记账没有错误？', ''],
]

/** Every subject has these; they make the lists long. */
const everywhere: [content: string, apply: string][] = [
  ['基础比较薄弱，应该从哪里开始复习？', '先用两周过一遍教材目录和例题，标出不会的章节，再逐章做基础题。'],
  ['的真题要刷几遍才够？', '至少两遍：第一遍限时摸底，第二遍只做错题，并写下错因。'],
  ['学了后面忘了前面，怎么办？', '每天开始前先用十分钟回顾昨天的内容，每周日再把一周的错题重做一次。'],
  ['的错题本怎么整理最有效？', '只记题目、卡住的那一步和对应的知识点，不必抄完整答案。'],
  ['考前一个月怎么安排？', '前两周查漏补缺，后两周按考试时间做整套试卷，保持手感。'],
]

/**
 * Each call builds new objects and arrays, which matters because the handlers write answers and
 * pictures into them.
 */
export function inquirySeeds() {
  const found = allCategories.flatMap(({ id: typeId }) => {
    const subjects = subjectsOf(typeId)
    const particular = rows.flatMap(([name, userId, content, apply, questIcon, answerIcon]) => {
      const subject = subjects.find((one) => name.test(one.name))
      // The accounts all prepare for one category; elsewhere the answered questions stand without who has asked.
      if (!subject || (typeId !== '101' && !apply)) return []
      return {
        userId: typeId === '101' ? userId : '',
        subjectId: subject.id,
        content,
        apply,
        questImgs: questIcon ? [cover(questIcon, 28)] : [],
        answerImgs: answerIcon ? [cover(answerIcon, 160)] : [],
      }
    })
    // Goes through all subjects for one text before the next, so neighbours differ in subject.
    // `place` counts texts, not subjects: in category 101 "friend" asks texts 0, 2 and 4, "member"
    // 1 and 3. The subject's name becomes the start of the sentence.
    const common = everywhere.flatMap(([content, apply], place) =>
      subjects.map(({ id, name }) => ({
        userId: typeId === '101' ? ['friend', 'member'][place % 2] : '',
        subjectId: id,
        content: name + content,
        apply: `<p>${apply}</p>`,
        questImgs: [],
        answerImgs: [],
      })),
    )
    // In category 101 the first row gets id 101100 and is 25 minutes old, the second 101101 and
    // 435 minutes. Starting at 100 keeps the last part at three digits for up to 900 rows.
    return [...particular, ...common].map((row, place): Inquiry => ({
      ...row,
      typeId,
      id: `${typeId}${100 + place}`,
      createTime: minutesAgo(25 + place * 410),
    }))
  })
  /** Within a category the newest comes first. */
  return { inquiries: found }
}
