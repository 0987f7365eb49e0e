/** What the feed begins with, the newest first. `things` are what the pictures show. */
export const writtenPosts: [userId: string, title: string, content: string, tag: string, things: string][] = [
  [
    'friend',
    '洛必达之前，先做这三件事',
    '一看能不能约分，二看能不能等价无穷小替换，三看是不是真的 0/0。今天十道极限题，七道根本用不着求导。',
    '#高数#学习方法@林小满',
    'abacus triangular-ruler memo',
  ],
  [
    'mate1',
    '上岸啦！给还在坚持的你',
    '去年今天我还在为英语 48 分发愁。没有什么秘诀，每天 6:30 起床，错题过三遍。\n通知书到了，把好运分给大家！',
    '#上岸经验#专升本',
    'graduation-cap',
  ],
  [
    'student',
    '图书馆打卡第 42 天',
    '抢到了靠窗的位置，今天的目标：导数应用 30 题 + 两篇阅读。',
    '#每日打卡#自习室',
    'books hot-beverage potted-plant alarm-clock',
  ],
  [
    'teacher',
    '一分钟看懂夹逼准则',
    '很多同学卡在“怎么放缩”。记住：只动分母，不动分子。看完去题库做三道练练手。',
    '#高数@数学组',
    'video',
  ],
  ['member', '', '有没有一起背单词的搭子？每天 50 个，晚上十点互相抽查，断一天请奶茶。', '#找搭子#英语', ''],
  [
    'mate2',
    '我的九张错题本内页',
    '左边抄题，右边只写“当时为什么错”。考前一周只看右边，效率翻倍。',
    '#错题本#学习方法',
    'notebook ledger closed-book green-book blue-book orange-book bookmark-tabs pencil straight-ruler',
  ],
  [
    'institution',
    '寒假冲刺公开课本周六开讲',
    '高数、英语各两小时，讲近三年真题里反复出现的 12 个考点，直播间可以随时提问。',
    '#专升本#公开课',
    'school megaphone',
  ],
  [
    'mate3',
    '求助：这道积分换元后上下限怎么变？',
    '令 t = √x 之后总是算错，答案差一个 2 倍，有没有同学帮忙看看。',
    '#高数#求助@数学',
    'thinking-face',
  ],
  ['mate5', '', '食堂二楼的番茄牛腩面，是支撑我学到闭馆的全部动力。', '#备考日常', 'steaming-bowl bubble-tea'],
  [
    'student',
    '英语作文终于上 20 分了',
    '把模板扔掉，改成每天仿写一段真题范文，三周就有效果。',
    '#英语#学习方法',
    'writing-hand',
  ],
  [
    'mate7',
    '闭馆音乐响起的时候',
    '抬头发现整层楼只剩三个人，互相点了点头。大家都会有好结果的。',
    '#每日打卡#备考日常',
    'night-with-stars crescent-moon bicycle',
  ],
  [
    'mate16',
    '会计分录口诀',
    '有借必有贷，借贷必相等。资产费用借增贷减，负债权益收入正相反。',
    '#专升本#学习方法',
    'receipt money-bag chart-increasing abacus bank coin',
  ],
  ['friend', '', '答题PK五连胜，还有谁！', '#答题PK', 'trophy'],
  ['mate30', '出全套资料', '需要的私聊，先到先得。', '', ''],
]

/** The comments of the first posts, oldest first. A reply names whom it answers when that isn't the comment. */
export const writtenComments: [userId: string, content: string, ...replies: [string, string, otherId?: string][]][][] =
  [
    [
      [
        'mate3',
        '第二条太真实了，我每次都硬求导',
        ['friend', '求三次导还没出来就该回头了'],
        ['mate4', '等价替换只能用在乘除里吧？', 'friend'],
      ],
      ['student', '已经抄在错题本第一页了', ['friend', '晚上PK见分晓']],
      ['teacher', '总结得很好，再补一条：先把非零因子算出来。'],
    ],
    [
      ['member', '接好运！'],
      ['mate6', '学姐英语是怎么提上来的？', ['mate1', '真题阅读精读两遍，比刷十套新题管用']],
    ],
    [
      ['friend', '帮我也占个座'],
      ['mate8', '42 天太强了，我第 3 天', ['student', '一起加油～']],
    ],
    [['mate9', '原来是这样放缩的，懂了！']],
  ]

/** Of these the older posts are made: a subject with its topic, and how the day went. */
export const subjects = [
  ['极限与连续', '#高数'],
  ['阅读理解', '#英语'],
  ['管理学原理', '#专升本'],
  ['定积分', '#高数'],
  ['文言文翻译', '#错题本'],
  ['计算机基础', '#自习室'],
  ['核心词汇', '#英语'],
]

/**
 * None of these names a subject, so each can follow any entry of the list above. Keep new ones
 * just as general. With seven subjects and five moods, one index stepping through both lists would
 * repeat a pair only after 35 posts.
 */
export const moods = [
  '正确率比上周高了不少，继续保持。',
  '错得有点多，明天把解析再过一遍。',
  '终于把卡了三天的地方想通了，开心！',
  '状态一般，但还是坐满了四个小时。',
  '和搭子互相讲了一遍，记得特别牢。',
]

/**
 * Splitting on any run of whitespace lets the text wrap: the line break and the indent count as
 * one separator, where a split on a single space would leave empty entries. A name of several
 * words needs hyphens, as in red-apple, or it would become two entries. This gives 13 names,
 * written like those in the picture lists of the posts above.
 */
export const things = `open-book hot-beverage laptop pencil sunflower headphone red-apple spiral-calendar light-bulb
  backpack cat shortcake books`.split(/\s+/)

/**
 * Split in the same way, into 15 names. The text must begin and end with a name, since whitespace
 * just inside either backtick would add an empty entry at that end. Order and spelling carry over
 * exactly as written.
 */
export const stickers = `smiling-face-with-hearts face-with-tears-of-joy star-struck partying-face thinking-face
  loudly-crying-face sleeping-face exploding-head thumbs-up clapping-hands flexed-biceps folded-hands hundred-points
  four-leaf-clover party-popper`.split(/\s+/)
