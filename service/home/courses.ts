/*
 * Generates the catalogue of courses and lessons from small tables instead of storing it. A
 * category leads to its subjects, each subject to its icon, hue and topics, and these are crossed
 * with the offers for courses or with the topic numbers for lessons. Ids are composed of the
 * subject and the offer or topic, so the same item has the same id in whatever category list it
 * appears.
 */
import type { Course, Lesson } from '@/common/api/course'
import { cover } from '../pictures/addresses'
import { numberOf } from '../random'
import { subjectsOf } from '../target/target'
import { allCategories } from '../target/tracks'

/** The icon, the hue and the topics of what is taught, by subject; grades have easier topics than exams. */
const taught: Record<string, [icon: string, hue: number, topics: string, easyTopics?: string]> = {
  高等数学: ['graph-up', 217, '极限与连续 导数与微分 中值定理 不定积分 定积分的应用 微分方程'],
  大学英语: ['headphones-round', 160, '听力突破 核心词汇 阅读理解 完形填空 语法填空 作文模板'],
  管理学原理: ['book-bookmark', 28, '考点精讲 计划与决策 组织设计 激励理论 控制与沟通 案例分析'],
  会计学基础: ['wallet-money', 200, '借贷记账法 会计分录 财务报表 存货与成本 固定资产 利润核算'],
  计算机基础: ['monitor', 240, '数制转换 操作系统 办公软件 计算机网络 数据库入门 信息安全'],
  数据结构: ['structure', 255, '线性表 栈与队列 树与二叉树 图的遍历 查找算法 排序算法'],
  综合英语: ['global', 185, '精读训练 翻译技巧 词汇辨析 语法精讲 听说训练 篇章结构'],
  英语写作: ['pen-new-square', 340, '句式升级 段落展开 应用文 议论文 图表作文 常见错误'],
  大学语文: ['book-2', 12, '文言文阅读 现代文阅读 文学常识 诗词鉴赏 古文翻译 作文立意'],
  生理病理学: ['heart-pulse', 350, '细胞与组织 血液循环 呼吸系统 消化系统 炎症 休克'],
  护理学基础: ['hospital', 170, '无菌技术 生命体征 给药护理 静脉输液 危重护理 护理文书'],
  教育心理学: ['chat-square-like', 300, '学习理论 学习动机 记忆与遗忘 迁移与应用 个体差异 课堂管理'],
  机械基础: ['settings-minimalistic', 210, '机构与传动 齿轮 轴系零件 公差配合 材料力学 机械制图'],
  艺术概论: ['palette', 22, '艺术的本质 艺术的门类 创作过程 艺术鉴赏 中国美术史 外国美术史'],
  语文: [
    'book-2',
    12,
    '古诗文默写 文言文阅读 现代文阅读 语言文字运用 议论文写作 名著导读',
    '拼音与识字 古诗词背诵 阅读理解 看图写话 记叙文写作 课外阅读',
  ],
  数学: [
    'calculator',
    217,
    '函数与导数 三角函数 数列 立体几何 圆锥曲线 概率统计',
    '计算能力 应用题 图形与几何 分数与小数 方程入门 思维训练',
  ],
  英语: [
    'headphones-round',
    160,
    '听力 阅读七选五 完形填空 语法填空 读后续写 词汇3500',
    '自然拼读 单词速记 日常对话 语法入门 阅读启蒙 听力磨耳朵',
  ],
  物理: ['atom', 250, '力与运动 能量守恒 电场 电磁感应 光学 实验探究'],
  化学: ['test-tube', 145, '化学反应原理 有机化学 氧化还原 离子反应 元素周期律 实验题'],
  生物: ['leaf', 130, '细胞代谢 遗传规律 基因表达 生态系统 神经调节 实验设计'],
  地理: ['earth', 190, '地球运动 大气环流 水循环 城市与人口 产业区位 区域发展'],
  历史: ['hourglass', 35, '先秦两汉 隋唐宋元 近代中国 改革开放 工业革命 世界格局'],
  政治: ['square-academic-cap', 5, '经济与社会 政治与法治 哲学与文化 逻辑与思维 时政热点 主观题'],
  数学基础: ['calculator', 217, '算术与比例 代数式 方程不等式 数列 排列组合 几何'],
  逻辑推理: ['lightbulb-bolt', 45, '假言命题 直言命题 论证有效性 加强与削弱 分析推理 综合推理'],
  英语二: ['text-square', 160, '长难句 阅读主旨题 新题型 翻译 小作文 大作文'],
  写作: ['pen-2', 340, '论证有效性分析 论说文审题 立意与结构 素材积累 开头结尾 批改精讲'],
  数学一: ['graph-up', 217, '极限与导数 多元积分 级数 线性代数 随机变量 参数估计'],
  英语一: ['text-square', 175, '长难句 阅读细节题 完形填空 翻译 应用文 图画作文'],
  教育学原理: ['notebook-bookmark', 28, '教育的本质 教育目的 课程与教学 德育 教师与学生 教育制度'],
  民法: ['scale', 230, '民事主体 物权 合同 人格权 婚姻家庭 侵权责任'],
  刑法: ['shield-check', 355, '犯罪构成 共同犯罪 正当防卫 刑罚 侵犯财产罪 贪污贿赂罪'],
}
/**
 * Used for a subject that the table above does not name. It has no easier topics, so grades get
 * these as well.
 */
const others: (typeof taught)[string] = [
  'notebook-bookmark',
  262,
  '知识框架 重点精讲 难点突破 真题精析 答题方法 考前冲刺',
]

export function subjectCover(subject: string): string {
  const [icon, hue] = taught[subject] ?? others
  return cover(icon, hue)
}

/**
 * The topics are read by position, and lessonsOf goes up to 5: with fewer than six of them a
 * lesson's name would contain 'undefined'.
 */
interface Subject {
  id: string
  name: string
  topics: string[]
}

/** The subjects of an exam category; without one, of all categories. */
function taughtIn(categoryId: string): Subject[] {
  const categories = categoryId ? [categoryId] : allCategories.map(({ id }) => id)
  // The map keeps one entry for a subject that several categories share. It stays at the place of
  // its first appearance but takes the topics of the last.
  const found = new Map(
    categories.flatMap((category) =>
      subjectsOf(category).map(({ id, name }): [string, Subject] => {
        // Where a subject has no easier topics the usual ones serve for both. Categories whose id
        // begins with 4 get the easier list: 语文 then starts with 拼音与识字 instead of 古诗文默写.
        const [, , topics, easyTopics = topics] = taught[name] ?? others
        return [id, { id, name, topics: (category.startsWith('4') ? easyTopics : topics).split(' ') }]
      }),
    ),
  )
  return [...found.values()]
}

/** What every subject offers: the kind of course (dictionary "9"), its topic or name, its lessons and its price. */
const offers: [classType: string, topic: number | string, lessons: number, money: string][] = [
  ['6', 0, 12, '99.00'],
  ['7', 1, 6, ''],
  ['1', '系统精讲', 48, '399.00'],
  ['2', 2, 16, '59.90'],
  ['3', 3, 20, '129.00'],
  ['5', '真题千题带刷', 24, '79.00'],
  ['4', '考前冲刺', 10, '9.90'],
  ['6', 4, 8, '19.90'],
  ['7', '名师公开课', 2, '0.00'],
]

/**
 * Carries the fields by which a course can be told apart without reading them out of its title.
 */
export interface OfferedCourse extends Course {
  classType: string
  subject: string
  lessons: number
}

/** Subjects and offers take turns, so that neighbours in a list differ. */
export const coursesOf = (categoryId: string): OfferedCourse[] =>
  offers.flatMap((_, round) =>
    taughtIn(categoryId).map((subject, place) => {
      // Each round moves every subject on by one offer. In round 0 the first subject has offer 0
      // and the second offer 1; in round 1 they have 1 and 2. After as many rounds as there are
      // offers, each subject has had each offer once, so no id repeats.
      const index = (round + place) % offers.length
      const [classType, topic, lessons, money] = offers[index]
      // Subject '1' with offer 3 gives '600013'. The last digit is the offer's position in the
      // table, so reordering the offers gives existing ids to other courses, and the seeds refer
      // to such ids. More than ten offers would make some ids longer.
      const id = `6${subject.id.padStart(4, '0')}${index}`
      // Between 200 and 7999, given a non-negative number, and written with a comma for thousands.
      const learners = (200 + (numberOf(id) % 7800)).toLocaleString('en')
      return {
        id,
        classType,
        subject: subject.name,
        lessons,
        img: subjectCover(subject.name),
        title: `${subject.name} · ${typeof topic === 'number' ? subject.topics[topic] : topic}`,
        subtitle: `${lessons} 课时 · ${learners} 人在学`,
        money,
      }
    }),
  )

/**
 * lessonsOf picks one by the lesson's id, so adding or removing a name can change the teacher of
 * many lessons.
 */
export const teachers = ['苏明远', '李若溪', '韩立', '周梦瑶', '陈立言', '郭子航', '王念慈', '赵锦程']

/** The kinds and states of lessons, in turn. */
const kinds: [remark: string, kind: Pick<Lesson, 'type' | 'watchStatus' | 'isMember'>][] = [
  ['正在直播', { type: '3', watchStatus: 'live', isMember: '1' }],
  ['今晚 19:30 开播', { type: '3', watchStatus: 'unStart', isMember: '1' }],
  ['录播 38 分钟', { type: '1', isMember: '1' }],
  ['可看回放', { type: '3', watchStatus: 'waiting', isMember: '1' }],
  ['图文讲义', { type: '2', isMember: '1' }],
  ['录播 45 分钟', { type: '1', isMember: '0' }],
  ['昨晚已下课', { type: '3', watchStatus: 'end', isMember: '1' }],
]

/**
 * Runs through the subjects for topic 0, then again for topic 1 and so on, so neighbours differ in
 * subject where there is more than one.
 */
export const lessonsOf = (categoryId: string): Lesson[] =>
  [0, 1, 2, 3, 4, 5]
    .flatMap((topic) => taughtIn(categoryId).map((subject) => ({ subject, topic })))
    .flatMap(({ subject, topic }) => {
      // Subject '1' with topic 2 gives '700012'. The kind chosen below is then (2 * 4 + 1 - 1) % 7
      // = 1, the lesson that starts tonight. Steps of 4 through seven kinds do not repeat within
      // six topics, so a subject's lessons all differ in kind. The subject's id must be numeric,
      // or no kind is found and the destructuring throws.
      const id = `7${subject.id.padStart(4, '0')}${topic}`
      // A lesson is of the same kind in every list that holds it.
      const [remark, kind] = kinds[(topic * 4 + Number(subject.id) - 1) % kinds.length]
      // A handout gets a link and a live lesson a channel, '9' before its id. For the other types
      // the condition is false, and spreading false adds no field.
      return {
        id,
        ...kind,
        img: subjectCover(subject.name),
        name: `${subject.name}：${subject.topics[topic]}`,
        remark: `${teachers[numberOf(id) % teachers.length]}老师 · ${remark}`,
        ...(kind.type === '2' && { link: `/handout?${new URLSearchParams({ lesson: id })}` }),
        ...(kind.type === '3' && { channelId: `9${id}` }),
      }
    })
