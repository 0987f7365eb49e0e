/** Words with their meaning, by level. */
const list = (text: string): [word: string, meaning: string][] =>
  text
    .trim()
    .split(/\s*;\s*/)
    .map((entry) => entry.split(' = ') as [string, string])

/**
 * Each entry becomes a pair: "abandon = v. 放弃，抛弃" gives "abandon" and "v. 放弃，抛弃". Entries are cut
 * at the ASCII semicolon, so the full-width comma stays inside a meaning. The equals sign needs
 * one space on each side; without them the entry is not split and its meaning is undefined, which
 * the cast in list hides from the type checker. The last entry has no semicolon, because one there
 * would add an empty word at the end. Order matters as well, since the school syllabus takes the
 * first 20 entries.
 */
export const collegeWords = list(`
  abandon = v. 放弃，抛弃; abundant = adj. 丰富的，充裕的; accelerate = v. 加速; accommodate = v. 容纳，使适应; accumulate = v. 积累;
  acquire = v. 获得，习得; adequate = adj. 足够的; adolescent = n. 青少年; advocate = v. 提倡，拥护; allocate = v. 分配，拨给;
  ambiguous = adj. 模棱两可的; anticipate = v. 预料，期望; appliance = n. 器具，家用电器; assess = v. 评估; barrier = n. 障碍，屏障;
  boost = v. 促进，提高; coincide = v. 同时发生，相符; compensate = v. 补偿; compulsory = adj. 强制的，必修的; conscious = adj. 意识到的;
  consistent = adj. 一致的，连贯的; controversial = adj. 有争议的; convey = v. 传达，运送; criterion = n. 标准，准则; decline = v. 下降，谢绝;
  deliberate = adj. 故意的; demonstrate = v. 证明，演示; deposit = n. 存款，押金; diminish = v. 减少，削弱; distinct = adj. 截然不同的;
  elaborate = adj. 精心制作的; eliminate = v. 消除，淘汰; emerge = v. 出现，浮现; enhance = v. 增强，改善; estimate = v. 估计;
  exceed = v. 超过; explicit = adj. 明确的; fluctuate = v. 波动; fundamental = adj. 根本的; generate = v. 产生; guarantee = v. 保证，担保;
  hypothesis = n. 假设; implement = v. 实施，执行; incentive = n. 激励，动机; indispensable = adj. 不可缺少的; inevitable = adj. 不可避免的;
  inherit = v. 继承; initiative = n. 主动性，首创精神; investigate = v. 调查; justify = v. 证明……有理; launch = v. 发射，发起;
  maintain = v. 维持，保养; marvelous = adj. 了不起的; negotiate = v. 谈判; numerous = adj. 许多的; participate = v. 参加;
  perceive = v. 察觉，理解; permanent = adj. 永久的; persuade = v. 说服; precise = adj. 精确的; priority = n. 优先事项; prohibit = v. 禁止;
  prospect = n. 前景; pursue = v. 追求，从事; reluctant = adj. 不情愿的; restrict = v. 限制; sacrifice = v. 牺牲; significant = adj. 重要的;
  stimulate = v. 刺激，激发; surplus = n. 过剩，盈余; temporary = adj. 暂时的; thrive = v. 兴旺，茁壮成长; transform = v. 使改变;
  tremendous = adj. 巨大的; ultimate = adj. 最终的; urgent = adj. 紧急的; vanish = v. 消失; versatile = adj. 多才多艺的，多用途的;
  vivid = adj. 生动的; vulnerable = adj. 易受伤害的; widespread = adj. 普遍的; yield = v. 出产，屈服`)

/**
 * The separator pattern also swallows the line break and indentation after a semicolon, so entries
 * can be wrapped anywhere between two words. The part of speech is simply the start of the meaning
 * and not a field of its own; a word that can be both noun and verb, such as "practice" or
 * "surprise", is listed under one of them. None of these words occurs among the 20 college words
 * that schoolEnglish appends, so the joined list has no duplicates. Keep that true when adding
 * words here or near the top of collegeWords.
 */
export const schoolWords = list(`
  achieve = v. 实现，达到; admire = v. 钦佩; advantage = n. 优势; ancient = adj. 古代的; anxious = adj. 焦虑的; attitude = n. 态度;
  audience = n. 观众; balance = n. 平衡; behave = v. 表现; brave = adj. 勇敢的; calm = adj. 平静的; century = n. 世纪; challenge = n. 挑战;
  collect = v. 收集; communicate = v. 交流; confident = adj. 自信的; courage = n. 勇气; crowded = adj. 拥挤的; curious = adj. 好奇的;
  custom = n. 风俗; decide = v. 决定; describe = v. 描述; develop = v. 发展; difference = n. 差别; discover = v. 发现; encourage = v. 鼓励;
  environment = n. 环境; experience = n. 经验; explain = v. 解释; famous = adj. 著名的; foreign = adj. 外国的; generous = adj. 慷慨的;
  grateful = adj. 感激的; habit = n. 习惯; honest = adj. 诚实的; imagine = v. 想象; improve = v. 改进; invent = v. 发明; invite = v. 邀请;
  journey = n. 旅程; knowledge = n. 知识; lonely = adj. 孤独的; memory = n. 记忆; modern = adj. 现代的; natural = adj. 自然的;
  necessary = adj. 必要的; notice = v. 注意到; patient = adj. 耐心的; polite = adj. 有礼貌的; population = n. 人口; practice = v. 练习;
  prepare = v. 准备; protect = v. 保护; proud = adj. 自豪的; punish = v. 惩罚; realize = v. 意识到; recycle = v. 回收利用; repair = v. 修理;
  respect = v. 尊重; review = v. 复习; silent = adj. 沉默的; similar = adj. 相似的; simple = adj. 简单的; succeed = v. 成功; support = v. 支持;
  surprise = n. 惊讶; traditional = adj. 传统的; valuable = adj. 宝贵的; volunteer = n. 志愿者; wonder = v. 想知道`)

/**
 * Meanings here are bare, so "apple" pairs with "苹果" and code that looks for "n." or "v." at the
 * start finds nothing. The entries run by topic, from food and animals to colours, seasons,
 * weather and the body, but list keeps no trace of these groups and returns one flat array. No two
 * entries share a meaning, so a Chinese word points back to exactly one English word. That is why
 * "orange" appears only as the fruit and not again among the colours.
 */
export const firstWords = list(`
  apple = 苹果; banana = 香蕉; orange = 橙子; pear = 梨; grape = 葡萄; bread = 面包; milk = 牛奶; rice = 米饭; egg = 鸡蛋; water = 水;
  cat = 猫; dog = 狗; rabbit = 兔子; elephant = 大象; monkey = 猴子; panda = 熊猫; tiger = 老虎; bird = 鸟; fish = 鱼; duck = 鸭子;
  book = 书; pencil = 铅笔; ruler = 尺子; eraser = 橡皮; schoolbag = 书包; desk = 书桌; chair = 椅子; door = 门; window = 窗户; bed = 床;
  father = 爸爸; mother = 妈妈; brother = 兄弟; sister = 姐妹; teacher = 老师; doctor = 医生; farmer = 农民; driver = 司机; nurse = 护士;
  red = 红色; yellow = 黄色; blue = 蓝色; green = 绿色; white = 白色; black = 黑色; spring = 春天; summer = 夏天; autumn = 秋天; winter = 冬天;
  sunny = 晴朗的; windy = 有风的; rainy = 下雨的; cloudy = 多云的; head = 头; hand = 手; foot = 脚; eye = 眼睛; ear = 耳朵; nose = 鼻子; mouth = 嘴`)

/** Verb phrases: base form, third person, past, past participle, -ing form. */
export const phrases = [
  ['finish the report', 'finishes the report', 'finished the report', 'finished the report', 'finishing the report'],
  ['write the letter', 'writes the letter', 'wrote the letter', 'written the letter', 'writing the letter'],
  ['visit the museum', 'visits the museum', 'visited the museum', 'visited the museum', 'visiting the museum'],
  [
    'clean the classroom',
    'cleans the classroom',
    'cleaned the classroom',
    'cleaned the classroom',
    'cleaning the classroom',
  ],
  ['learn French', 'learns French', 'learned French', 'learned French', 'learning French'],
  ['take photos', 'takes photos', 'took photos', 'taken photos', 'taking photos'],
  [
    'speak at the meeting',
    'speaks at the meeting',
    'spoke at the meeting',
    'spoken at the meeting',
    'speaking at the meeting',
  ],
  ['choose a present', 'chooses a present', 'chose a present', 'chosen a present', 'choosing a present'],
  ['do the experiment', 'does the experiment', 'did the experiment', 'done the experiment', 'doing the experiment'],
  ['draw a map', 'draws a map', 'drew a map', 'drawn a map', 'drawing a map'],
  ['sing in the hall', 'sings in the hall', 'sang in the hall', 'sung in the hall', 'singing in the hall'],
  ['build a model', 'builds a model', 'built a model', 'built a model', 'building a model'],
] as const

/** A preposition, a sentence that needs it, and what to remember. */
export const companions = [
  ['from', 'The new rules prevent visitors ______ parking here.', 'prevent sb. from doing sth. 阻止某人做某事'],
  ['in', 'She has been interested ______ astronomy since childhood.', 'be interested in 对……感兴趣'],
  ['on', 'Whether we go depends ______ the weather.', 'depend on 取决于'],
  ['for', 'He apologized ______ being late.', 'apologize for 为……道歉'],
  ['of', 'The committee consists ______ nine members.', 'consist of 由……组成'],
  ['to', 'I am looking forward ______ hearing from you.', 'look forward to doing sth. 盼望做某事'],
  ['with', 'The teacher was satisfied ______ our answers.', 'be satisfied with 对……满意'],
  ['at', 'My brother is good ______ swimming.', 'be good at 擅长'],
  ['from', 'Many students in our class suffer ______ lack of sleep.', 'suffer from 遭受'],
  ['to', 'Please pay attention ______ the spelling.', 'pay attention to 注意'],
  ['in', 'The experiment resulted ______ complete failure.', 'result in 导致'],
  ['on', 'She insisted ______ paying for the meal.', 'insist on doing sth. 坚持做某事'],
  ['of', 'He is proud ______ his daughter.', 'be proud of 为……骄傲'],
  ['for', 'The town is famous ______ its old bridges.', 'be famous for 因……而出名'],
  ['with', 'The shelves were filled ______ books.', 'be filled with 充满'],
  ['to', 'Smoking is harmful ______ your health.', 'be harmful to 对……有害'],
] as const

/** Irregular verbs: base form, past, past participle. */
export const irregular =
  `begin began begun; break broke broken; bring brought brought; buy bought bought; catch caught caught; come came come;
  drink drank drunk; drive drove driven; eat ate eaten; fall fell fallen; feel felt felt; fly flew flown; forget forgot forgotten; give gave given;
  go went gone; grow grew grown; hear heard heard; keep kept kept; know knew known; leave left left; lose lost lost; make made made; ride rode ridden;
  run ran run; see saw seen; sell sold sold; swim swam swum; teach taught taught; tell told told; think thought thought; wear wore worn; win won won`
    .split(/;\s*/)
    .map((verb) => verb.split(' '))
