/*
 * Builds one chapter of chemistry from word pairs, calculations with drawn figures and typed
 * questions. All of them stand in a single array, so they share one point of knowledge.
 */
import { blank, single, type Source } from '../draft'
import type { Chapter } from './chapter'
import { pairs } from './pairs'

const basics: Source[] = [
  ...pairs(
    'Na = 钠; K = 钾; Ca = 钙; Mg = 镁; Al = 铝; Fe = 铁; Cu = 铜; Zn = 锌; Ag = 银; Hg = 汞; Cl = 氯; Si = 硅; P = 磷; S = 硫',
    {
      second: '元素符号 甲 表示的元素是（　　）。',
      first: '元素“乙”的符号是（　　）。',
      both: '甲 是元素乙的符号。',
    },
  ),
  ...pairs(
    'NaCl = 食盐; NaOH = 烧碱; Na_{2}CO_{3} = 纯碱; CaO = 生石灰; Ca(OH)_{2} = 熟石灰; CO_{2}（固体） = 干冰; NaHCO_{3} = 小苏打',
    {
      second: '甲 的俗名是（　　）。',
      first: '乙的化学式是（　　）。',
    },
  ),
  (dice) => {
    // Formula, mass and working are drawn as one row, and the working must add up to the mass when
    // a row is added.
    const [formula, mass, work] = dice.one([
      ['H_{2}O', 18, '1 × 2 + 16'],
      ['CO_{2}', 44, '12 + 16 × 2'],
      ['NH_{3}', 17, '14 + 1 × 3'],
      ['CH_{4}', 16, '12 + 1 × 4'],
      ['SO_{2}', 64, '32 + 16 × 2'],
      ['NaOH', 40, '23 + 16 + 1'],
      ['CaCO_{3}', 100, '40 + 12 + 16 × 3'],
      ['H_{2}SO_{4}', 98, '1 × 2 + 32 + 16 × 4'],
    ] as const)
    return blank(`${formula} 的相对分子质量是 ______。`, mass, `${work} = ${mass}。`)
  },
  (dice) => {
    // Amounts run from 1 to 4.5 in halves, and the molar masses are even, so the grams are whole:
    // 1.5 × 18 = 27.
    const [amount, mass, name] = [
      dice.int(2, 9) / 2,
      ...dice.one([
        [18, '水'],
        [44, '二氧化碳'],
        [32, '氧气'],
        [40, '氢氧化钠'],
      ] as const),
    ]
    return single(
      `${amount * mass} g ${name}的物质的量是（　　）mol。（摩尔质量为 ${mass} g/mol）`,
      amount,
      [amount * 2, amount / 2, amount + 1],
      'n = {m//M}。',
    )
  },
  (dice) => {
    // The percentage is drawn and the water follows from it. Each percentage divides 100, so the
    // weights are whole: 15 g at 20% make 75 g of solution, with 60 g of water.
    const [salt, part] = [dice.int(1, 6) * 5, dice.one([5, 10, 20, 25])]
    const total = (salt * 100) / part
    return blank(
      `把 ${salt} g 食盐溶于 ${total - salt} g 水中，所得溶液的溶质质量分数为 ______ %。`,
      part,
      `${salt} ÷ ${total} × 100%。`,
    )
  },
  `
  下列变化中，属于化学变化的有（　　）。
  + 铁生锈
  + 木材燃烧
  + 食物腐败
  - 水结成冰
  - 酒精挥发
  > 化学变化有新物质生成。

  常温下，pH 等于 3 的溶液呈（　　）。
  + 酸性
  - 中性
  - 碱性
  - 无法判断

  催化剂在反应前后质量和化学性质都不变。
  = 对

  元素周期表中，同一周期主族元素从左到右，（　　）。
  + 金属性减弱，非金属性增强
  - 金属性增强，非金属性减弱
  - 原子半径增大
  - 最外层电子数不变

  实验室制取氧气，可以选用的药品有（　　）。
  + 高锰酸钾
  + 过氧化氢溶液和二氧化锰
  + 氯酸钾和二氧化锰
  - 石灰石和稀盐酸
  - 锌粒和稀硫酸
  > 后两组分别制取二氧化碳和氢气。

  稀释浓硫酸时，应当把水沿器壁慢慢倒入浓硫酸中。
  = 错
  > 应当把浓硫酸沿器壁慢慢注入水中，并不断搅拌。

  简答：为什么不能用水扑灭油锅起火？正确的做法是什么？
  = 油的密度比水小，水会沉到油下迅速汽化，使燃着的油飞溅，火势更大。<br>应当立即关火，盖上锅盖或放入大量蔬菜，隔绝空气并降低温度。
  `,
]

/**
 * Without a size, the bank seeks only as many made questions as there are families, next to the
 * typed ones.
 */
export const chemistry: Chapter[] = [{ name: '物质的组成与变化', points: { 化学用语与计算: basics } }]
