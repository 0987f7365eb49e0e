/*
 * Turns one block of text into the array of words that the books and the word calls draw on. The
 * text is cut in steps: blank lines part the words, line breaks the three lines of a word, " | "
 * the fields of a line, and " + " the meanings of a word. This happens once, when the module
 * loads, so a badly formed word can stop the import instead of surfacing in a later call. The
 * entries carry no ids; wordsOf in the books adds them to copies that still share the nested lists
 * with this array, so callers must not change those.
 */
import type { Example, WordPart } from '@/common/api/words'

/**
 * One word as the other modules use it. A word keeps its entry in every group that draws it, and
 * only the id added there differs.
 */
export interface Entry {
  /**
   * Serves as a key as well: getSentences looks a word up by it, with exact case, and
   * choiceQuestion leaves out entries of the same name when it picks wrong options. Were a name to
   * occur twice, getSentences would find only the first.
   */
  name: string
  /**
   * Stored with its slashes: ˈbæləns in the text becomes /ˈbæləns/ here.
   */
  phonetic: string
  /** Of the illustration. */
  icon: string
  /**
   * Order matters, as the questions take the first meaning only: "balance" is asked as 平衡，余额, and
   * 使平衡 appears only where the whole list is shown.
   */
  wordPartList: WordPart[]
  /**
   * Shows the word itself in use, apart from the sentence that belongs to the phrase.
   */
  sentence: Example
  /**
   * The phrase and its translation, with a nested sentence that uses the phrase: "keep a balance"
   * brings "Keep a balance between work and rest."
   */
  phrase: Example & { sentence: Example }
}

/** Three lines a word: the word itself, a sentence, and a phrase with a sentence of its own. */
const text = `
  abandon | əˈbændən | ship | v. 放弃，抛弃
  The crew had to abandon the ship. | 船员们不得不弃船。
  abandon hope | 放弃希望 | Never abandon hope. | 永远不要放弃希望。

  achieve | əˈtʃiːv | trophy | v. 实现，达到
  She worked hard to achieve her goal. | 她为实现目标而努力。
  achieve success | 取得成功 | Few achieve success overnight. | 很少有人一夜成功。

  ancient | ˈeɪnʃənt | classical-building | adj. 古代的，古老的
  Xi'an is an ancient city. | 西安是一座古城。
  ancient history | 古代史 | He teaches ancient history. | 他教古代史。

  anxious | ˈæŋkʃəs | anxious-face-with-sweat | adj. 焦虑的，渴望的
  I felt anxious before the exam. | 考试前我感到焦虑。
  be anxious about | 为……担心 | Don't be anxious about the result. | 别为结果担心。

  balance | ˈbæləns | balance-scale | n. 平衡，余额 + v. 使平衡
  He lost his balance and fell. | 他失去平衡摔倒了。
  keep a balance | 保持平衡 | Keep a balance between work and rest. | 要劳逸结合。

  barrier | ˈbæriə | construction | n. 障碍，屏障
  A barrier blocked the road. | 一道路障挡住了去路。
  language barrier | 语言障碍 | Music has no language barrier. | 音乐没有语言障碍。

  benefit | ˈbenɪfɪt | wrapped-gift | n. 好处 + v. 使受益
  The new library will benefit everyone. | 新图书馆将使每个人受益。
  benefit from | 得益于 | We all benefit from reading. | 我们都得益于阅读。

  budget | ˈbʌdʒɪt | money-bag | n. 预算
  The trip is within our budget. | 这次旅行在我们的预算之内。
  on a budget | 精打细算 | Students often travel on a budget. | 学生旅行常常精打细算。

  campus | ˈkæmpəs | school | n. 校园
  Our campus is lovely in autumn. | 我们的校园秋天很美。
  on campus | 在校内 | Most students live on campus. | 多数学生住在校内。

  climate | ˈklaɪmət | sun-behind-cloud | n. 气候
  Kunming has a mild climate. | 昆明气候温和。
  climate change | 气候变化 | Climate change affects us all. | 气候变化影响着我们每个人。

  courage | ˈkʌrɪdʒ | lion | n. 勇气，胆量
  It takes courage to start again. | 重新开始需要勇气。
  lose courage | 丧失勇气 | Don't lose courage now. | 现在别丧失勇气。

  curious | ˈkjʊəriəs | face-with-monocle | adj. 好奇的
  The curious child opened the box. | 那个好奇的孩子打开了盒子。
  be curious about | 对……好奇 | She is curious about the stars. | 她对星星很好奇。

  deadline | ˈdedlaɪn | alarm-clock | n. 截止日期
  The deadline is next Friday. | 截止日期是下周五。
  meet a deadline | 按期完成 | We stayed late to meet a deadline. | 我们为按期完成而加班。

  decline | dɪˈklaɪn | chart-decreasing | v. 下降，谢绝 + n. 衰退
  Prices began to decline in May. | 价格从五月开始下降。
  in decline | 在衰退中 | The old industry is in decline. | 这个老行业正在衰退。

  deliver | dɪˈlɪvə | delivery-truck | v. 递送，发表
  They deliver milk every morning. | 他们每天早上送牛奶。
  deliver a speech | 发表演讲 | She will deliver a speech today. | 她今天将发表演讲。

  device | dɪˈvaɪs | mobile-phone | n. 装置，设备
  This device measures your heart rate. | 这个装置能测量心率。
  mobile device | 移动设备 | Turn off your mobile device. | 请关闭你的移动设备。

  discover | dɪˈskʌvə | telescope | v. 发现
  Scientists discover new planets every year. | 科学家每年都会发现新的行星。
  discover the truth | 查明真相 | We hope to discover the truth. | 我们希望查明真相。

  effort | ˈefət | flexed-biceps | n. 努力
  Your effort will pay off. | 你的努力会有回报。
  make an effort | 作出努力 | Make an effort to speak English. | 努力开口说英语。

  energy | ˈenədʒi | high-voltage | n. 能量，精力
  Children are full of energy. | 孩子们精力充沛。
  solar energy | 太阳能 | The village runs on solar energy. | 这个村子靠太阳能供电。

  environment | ɪnˈvaɪrənmənt | deciduous-tree | n. 环境
  Plastic harms the environment. | 塑料危害环境。
  learning environment | 学习环境 | A library is a quiet learning environment. | 图书馆是安静的学习环境。

  explore | ɪkˈsplɔː | compass | v. 探索，考察
  Let's explore the old town. | 我们去老城探访一番吧。
  explore space | 探索太空 | Why do we explore space? | 我们为什么要探索太空？

  focus | ˈfəʊkəs | bullseye | v. 集中 + n. 焦点
  I can't focus when it is noisy. | 吵闹时我无法集中注意力。
  focus on | 专注于 | Focus on one thing at a time. | 一次只专注于一件事。

  generous | ˈdʒenərəs | heart-with-ribbon | adj. 慷慨的
  It was generous of you to help. | 你肯帮忙真是慷慨。
  be generous with | 不吝惜 | He is generous with his time. | 他从不吝惜自己的时间。

  give up | ɡɪv ʌp | no-smoking | phr. 认输，戒除
  Don't give up halfway. | 不要半途而废。
  give up smoking | 戒烟 | My father will give up smoking. | 我父亲要戒烟了。

  global | ˈɡləʊbl | globe-showing-asia-australia | adj. 全球的
  English is a global language. | 英语是一门全球性语言。
  global warming | 全球变暖 | Global warming melts the ice. | 全球变暖使冰川融化。

  graduate | ˈɡrædʒueɪt | graduation-cap | v. 毕业 + n. 毕业生
  I will graduate next June. | 我明年六月毕业。
  graduate from | 毕业于 | When did you graduate from college? | 你是什么时候大学毕业的？

  habit | ˈhæbɪt | toothbrush | n. 习惯
  Getting up early is a good habit. | 早起是个好习惯。
  form a habit | 养成习惯 | It takes weeks to form a habit. | 养成一个习惯需要几周。

  harvest | ˈhɑːvɪst | sheaf-of-rice | n. 收获 + v. 收割
  Farmers harvest rice in autumn. | 农民在秋天收割稻子。
  a good harvest | 丰收 | Snow promises a good harvest. | 瑞雪兆丰年。

  ice cream | ˌaɪs ˈkriːm | ice-cream | n. 冰淇淋
  Would you like some ice cream? | 你想吃点冰淇淋吗？
  ice cream cone | 甜筒 | She bought an ice cream cone. | 她买了一个甜筒。

  imagine | ɪˈmædʒɪn | thought-balloon | v. 想象
  Imagine life without books. | 想象一下没有书的生活。
  hard to imagine | 难以想象 | The cold is hard to imagine. | 那种寒冷难以想象。

  improve | ɪmˈpruːv | chart-increasing | v. 改进，提高
  Reading will improve your writing. | 阅读能提高写作水平。
  improve on | 胜过 | Try to improve on your last score. | 争取超过你上次的分数。

  invent | ɪnˈvent | light-bulb | v. 发明，编造
  Who will invent a better battery? | 谁会发明更好的电池？
  invent an excuse | 编造借口 | Don't invent an excuse. | 别编借口。

  journey | ˈdʒɜːni | high-speed-train | n. 旅程
  The journey takes five hours. | 这段旅程需要五个小时。
  go on a journey | 去旅行 | They will go on a journey west. | 他们将向西旅行。

  knowledge | ˈnɒlɪdʒ | books | n. 知识
  Knowledge is power. | 知识就是力量。
  common knowledge | 常识 | That is common knowledge. | 那是常识。

  launch | lɔːntʃ | rocket | v. 发射，发起
  They will launch the rocket at dawn. | 他们将在黎明发射火箭。
  launch a campaign | 发起活动 | We plan to launch a campaign. | 我们计划发起一项活动。

  measure | ˈmeʒə | straight-ruler | v. 测量 + n. 措施
  Measure the room first. | 先量一下房间。
  take measures | 采取措施 | We must take measures at once. | 我们必须立即采取措施。

  memory | ˈmeməri | brain | n. 记忆，回忆
  She has a good memory for names. | 她很擅长记名字。
  in memory of | 为了纪念 | The park was built in memory of a poet. | 这座公园是为纪念一位诗人而建的。

  patient | ˈpeɪʃnt | hourglass-not-done | adj. 耐心的 + n. 病人
  A good teacher is patient. | 好老师是有耐心的。
  be patient with | 对……有耐心 | Be patient with yourself. | 对自己要有耐心。

  protect | prəˈtekt | shield | v. 保护
  Sunglasses protect your eyes. | 太阳镜能保护眼睛。
  protect from | 使免受 | Trees protect the fields from wind. | 树木使田地免受风害。

  puzzle | ˈpʌzl | puzzle-piece | n. 谜，拼图 + v. 使困惑
  This puzzle has a thousand pieces. | 这幅拼图有一千块。
  solve a puzzle | 解谜 | It is fun to solve a puzzle. | 解谜很有趣。

  recycle | ˌriːˈsaɪkl | recycling-symbol | v. 回收利用
  We recycle glass and cans. | 我们回收玻璃和易拉罐。
  recycle waste | 回收废品 | Cities recycle waste to save energy. | 城市回收废品以节约能源。

  repair | rɪˈpeə | hammer-and-wrench | v. 修理
  Can you repair my bike? | 你能修我的自行车吗？
  under repair | 在维修中 | The bridge is under repair. | 这座桥正在维修。

  research | rɪˈsɜːtʃ | microscope | n. 研究 + v. 调查
  Her research is about sleep. | 她的研究与睡眠有关。
  do research | 做研究 | They do research on bees. | 他们研究蜜蜂。

  schedule | ˈʃedjuːl | spiral-calendar | n. 日程，时间表
  My schedule is full this week. | 我这周的日程排满了。
  ahead of schedule | 提前 | We finished ahead of schedule. | 我们提前完成了。

  shelter | ˈʃeltə | tent | n. 庇护所 + v. 遮蔽
  The tent was our only shelter. | 帐篷是我们唯一的栖身之处。
  take shelter | 躲避 | Let's take shelter from the rain. | 我们躲躲雨吧。

  silent | ˈsaɪlənt | shushing-face | adj. 沉默的，寂静的
  The classroom fell silent. | 教室里安静了下来。
  keep silent | 保持沉默 | Why did you keep silent? | 你为什么保持沉默？

  volunteer | ˌvɒlənˈtɪə | handshake | n. 志愿者 + v. 自愿做
  He is a volunteer at the museum. | 他是博物馆的志愿者。
  volunteer for | 自愿参加 | Who will volunteer for the job? | 谁自愿做这份工作？

  weigh | weɪ | elephant | v. 称重，权衡
  An elephant can weigh five tons. | 一头大象可重达五吨。
  weigh up | 仔细权衡 | Weigh up the risks first. | 先仔细权衡风险。`

/**
 * Reads the block of one word, whose lines and fields are known by position alone. With a line
 * missing, or without the fourth field of the first line, it throws. A field missing from the
 * second or third line does not throw but leaves undefined in the entry, so count the bars when
 * adding a word. Lines after the third are ignored.
 */
function readEntry(lines: string): Entry {
  // Each line is trimmed to drop the indentation of the template. The bar counts as a separator
  // only with a space on both sides, and spaces inside a field stay, so "ice cream" remains one
  // name. The third line is kept whole as phrase, because its four fields go to two levels of the
  // entry.
  const [[name, phonetic, icon, meanings], [english, chinese], phrase] = lines
    .split('\n')
    .map((line) => line.trim().split(' | '))
  // For "balance", the meanings "n. 平衡，余额 + v. 使平衡" become two parts: n. with 平衡，余额, and v. with
  // 使平衡. A word without " + " still gets a list, of one part.
  return {
    name,
    phonetic: `/${phonetic}/`,
    icon,
    wordPartList: meanings.split(' + ').map((meaning) => {
      // Only the first two pieces are kept, so a meaning must not contain a space: "v. 放弃，抛弃"
      // works thanks to its full-width comma, while "v. 放弃 抛弃" would lose 抛弃.
      const [part, content] = meaning.split(' ')
      return { part, content }
    }),
    sentence: { english, chinese },
    phrase: { english: phrase[0], chinese: phrase[1], sentence: { english: phrase[2], chinese: phrase[3] } },
  }
}

/**
 * The outer trim removes the line break after the opening backtick; with it, the first block would
 * begin with an empty line and readEntry would throw. The line between two words has to be truly
 * empty: with spaces in it, both words would form one block, and the second would vanish without
 * an error.
 */
export const dictionary = text.trim().split('\n\n').map(readEntry)
