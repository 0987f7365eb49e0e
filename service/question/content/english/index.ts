/*
 * Assembles the English chapter lists for five syllabuses, from college down to primary school.
 * Fixed questions are written here as text blocks, while word lists, grammar sources and passages
 * come from the sibling modules and are combined once, when the module loads. Each chapter maps
 * point names to arrays of sources. The syllabuses share the same strings and arrays, so an edit
 * to one text reaches each list that names it.
 */
import type { Chapter } from '../chapter'
import { advancedGrammar, basicGrammar, prepositions, verbForms, vocabulary } from './families'
import { collegeReading, firstReading, schoolReading } from './reading'
import { collegeWords, firstWords, schoolWords } from './words'

/**
 * A blank line ends a question, so a stem may run over two lines, as these dialogues do. The +
 * line is the right option, the - lines are wrong ones, and an optional > line explains the
 * answer.
 */
const dialogues = `
  — Would you mind opening the window?
  — ______. It is rather hot in here.
  + Not at all
  - Yes, I would
  - Of course I mind
  - No, you can't
  > 对 Would you mind … 表示同意时，用 Not at all 或 Of course not。

  — I'm sorry I broke your cup.
  — ______.
  + Never mind
  - You're welcome
  - That's right
  - With pleasure
  > 回应道歉用 Never mind 或 That's all right；You're welcome 用于回应感谢。

  — How about going hiking this weekend?
  — ______. I could use some fresh air.
  + Sounds great
  - It doesn't matter
  - Here you are
  - Take care

  — May I speak to Mr. Chen?
  — ______.
  + Speaking
  - I am Mr. Chen
  - Who are you
  - You may
  > 电话用语：Speaking 意为“我就是”。
`

/**
 * Mixes three answer forms: one + for a single choice, several + lines where more than one option
 * is right, and = for a gap to fill in. The text after = may carry HTML tags around the words, so
 * it is not always the bare answer.
 */
const clauses = `
  This is the village ______ I spent my childhood.
  + where
  - which
  - that
  - when
  > 先行词是地点，从句中不缺主语和宾语，缺地点状语，所以用 where。

  The reason ______ he was late was that the road was blocked.
  + why
  - which
  - because
  - what

  ______ surprised me most was that she spoke five languages.
  + What
  - That
  - Which
  - It
  > 主语从句中缺主语，用 What。

  下列句子中，语法正确的有（　　）。
  + He is one of the students who have passed the exam.
  + Neither of the answers is right.
  + The news was broadcast at six.
  - Each of the boys have a bike.
  - I have seen him yesterday.
  > each 作主语时谓语用单数；yesterday 不能与现在完成时连用。

  No sooner had we sat down ______ the lights went out.
  + than
  - when
  - then
  - that
  > no sooner … than …，一……就……。hardly 才与 when 搭配。

  The more you practise, the ______ (good) you will play.（填适当形式）
  = better

  Hardly anybody came to the party, ______?（补全反意疑问句，填两个词）
  = <p>did they</p>
  > hardly 是否定词，附加问句用肯定形式；anybody 用 they 代替。

  If I ______ (be) you, I would accept the offer.（填适当形式）
  = <p><span>were</span></p>
  > 与现在事实相反的虚拟语气，be 用 were。
`

/**
 * The stem stays on one line, with a break tag between instruction and sentence. The text after =
 * is a model translation, one wording among several possible ones.
 */
const translation = `
  简答：把句子译成中文：<br>It was not until he lost his health that he realized how precious it was.
  = 直到失去健康，他才意识到健康多么宝贵。
  > not until 的强调句型，译为“直到……才……”。

  简答：把句子译成中文：<br>However difficult the task may be, we will finish it on time.
  = 无论任务多么艰巨，我们都会按时完成。

  简答：把句子译成英文：<br>随着科技的发展，越来越多的人选择在线学习。
  = With the development of technology, more and more people choose to study online.

  简答：把句子译成英文：<br>他不仅会说英语，而且会说法语。
  = He can speak not only English but also French.

  简答：把句子译成英文：<br>只有努力学习，你才能通过考试。
  = Only by working hard can you pass the exam.
  > only 加状语位于句首，主句部分倒装。
`

/**
 * Essay answers keep all their paragraphs on one line, joined by break tags, because a new line
 * starting with > already means the note. Judgement questions answer = with 对.
 */
const writing = `
  论述：Write a letter of about 100 words to your friend Mike, who wants to improve his Chinese. Give him at least three pieces of advice.
  = Dear Mike,<br>I am glad to hear that you are learning Chinese. Here are some ideas that may help. First, listen to easy Chinese songs every day, for they make the tones familiar. Second, keep a short diary. Ten new characters a day are enough if you really use them. Third, find a partner to talk with; mistakes do not matter as long as you keep speaking. Last but not least, be patient: a language cannot be learned overnight.<br>If you like, we can chat in Chinese every weekend. I am looking forward to your reply.<br>Yours,<br>Li Hua
  > 书信先写明目的，再分条给出建议，每条都要有理由或做法，最后表达期待。

  论述：Some people think that students should have a part-time job. Write an essay of about 120 words to give your opinion.
  = Whether students should take a part-time job is often discussed. In my opinion, it does more good than harm if it is well planned.<br>To begin with, a job teaches things that no textbook can: how to be on time, how to deal with people, and how hard money is to earn. Besides, the experience helps students find out what they want to do after graduation.<br>Of course, studies must come first. A job that takes every evening will sooner or later lead to poor marks.<br>To sum up, students may well work a few hours a week, as long as they keep a balance between work and study.
  > 议论文三段式：提出观点，给出理由并承认限制，最后总结。

  论述：Write a notice of about 60 words about an English speech contest in your college.
  = NOTICE<br>An English speech contest will be held in the lecture hall at 2:00 p.m. next Friday. The topic is “A Book That Changed Me”, and each speech should last three to five minutes. Those who want to take part, please sign up at the Students' Union before Wednesday. The best three will be given prizes. Everyone is welcome to listen.<br>The Students' Union

  英文书信中，写给不认识的人时，得体的称呼是（　　）。
  + Dear Sir or Madam,
  - Hi buddy,
  - Hello everybody,
  - To you,

  下列连接词中，表示转折关系的有（　　）。
  + however
  + nevertheless
  + on the other hand
  - therefore
  - moreover
  > therefore 表示结果，moreover 表示递进。

  议论文中，主题句通常放在段落的开头。
  = 对

  把两个句子合并时，用 ______ 可以表示“尽管”。（填一个词：although / because / unless）
  = although
`

/**
 * Builds new chapter objects on each call, but the translation and writing strings inside them are
 * the same ones. Only the reading list differs between callers.
 */
const commonTail = (reading: string[]): Chapter[] => [
  { name: '阅读理解', points: { 短文阅读: reading } },
  { name: '翻译与写作', points: { 句子翻译: [translation], 应用文与议论文: [writing] } },
]

/**
 * Only the first chapter gives a size; the two from commonTail leave it out, so code reading
 * chapters must accept its absence.
 */
export const collegeEnglish: Chapter[] = [
  {
    name: '词汇与语法',
    size: 120,
    points: {
      词汇: vocabulary(collegeWords),
      介词搭配: [prepositions],
      动词: [...verbForms, ...advancedGrammar],
      从句与特殊句式: [clauses],
      情景对话: [dialogues],
    },
  },
  ...commonTail(collegeReading),
]

/**
 * Adds the first 20 college words, abandon to conscious, and the first college passage to the
 * school material. Both slices depend on position, so reordering those arrays changes this
 * syllabus.
 */
export const schoolEnglish: Chapter[] = [
  {
    name: '词汇与语法',
    size: 80,
    points: {
      词汇: vocabulary([...schoolWords, ...collegeWords.slice(0, 20)]),
      介词搭配: [prepositions],
      动词: [...verbForms, ...basicGrammar, ...advancedGrammar],
      从句与特殊句式: [clauses],
      情景对话: [dialogues],
    },
  },
  ...commonTail([...schoolReading, ...collegeReading.slice(0, 1)]),
]

/**
 * Here the clause questions and the advanced grammar share one point, whereas the college and
 * school lists file that grammar under 动词.
 */
export const englishWriting: Chapter[] = [
  { name: '句子写作', points: { 句子翻译: [translation], 从句与特殊句式: [clauses, ...advancedGrammar] } },
  { name: '篇章写作', points: { 应用文与议论文: [writing] } },
]

/**
 * verbForms and basicGrammar are passed without copying, so these points hold the very arrays that
 * families exports. No college material is mixed in.
 */
export const middleSchoolEnglish: Chapter[] = [
  { name: '词汇', points: { 单词: vocabulary(schoolWords), 介词搭配: [prepositions], 情景对话: [dialogues] } },
  { name: '语法', points: { 动词的形式: verbForms, 时态与非谓语动词: basicGrammar } },
  { name: '阅读理解', points: { 短文阅读: schoolReading } },
]

/**
 * Uses the only word list whose meanings carry no part of speech, together with the beginner
 * passage.
 */
export const primaryEnglish: Chapter[] = [
  { name: 'Words 单词', points: { 认一认: vocabulary(firstWords) } },
  { name: 'Reading 读一读', points: { 小短文: firstReading } },
]
