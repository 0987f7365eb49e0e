/*
 * Supplies the question pools for four topics on functions, mixing generator functions with blocks
 * of fixed questions. A generator takes dice, draws small numbers and works out the answer, the
 * wrong options and the explanation from those same draws, so the three have to be changed
 * together. It then hands them to a builder such as single() or blank(), or returns several drafts
 * under one shared material. The lists keep no state between calls, and functionPoints ties each
 * topic name to its list.
 */
import { blank, judge, several, short, single, sum, type Source } from '../../draft'
import { drawn } from '../../drawings'
import { figure, number, polynomial, ratio, terms } from '../writing'

/**
 * Every entry must be truly odd: one question offers these as the right answer, while the y-axis
 * symmetry question uses them as wrong options.
 */
const odd = [
  'x^3 + sin x',
  'x cos x',
  'ln(x + √(x^2 + 1))',
  '{e^x − e^{-x}//2}',
  'x^5 − x',
  'x + tan x',
  '{sin x//x^2 + 1}',
  'x|x|',
]
const even = [
  'x sin x',
  'x^2 + cos x',
  '{e^x + e^{-x}//2}',
  '|x| + 1',
  'x^4 − 2x^2',
  '{sin x//x}',
  'ln(x^2 + 1)',
  'cos 3x',
]
/**
 * Entries must fail both parity tests, because they serve as wrong options in the odd question and
 * in the even one.
 */
const neither = ['x^2 + x', 'e^x', 'sin x + cos x', 'x^3 + 1', '|x − 1|', '(x + 1)^2', 'x + cos x']

/**
 * In the text blocks a blank line separates questions, + marks a right option, - a wrong one, = a
 * written or true/false answer and > the explanation. Fractions are written {top//bottom}
 * throughout.
 */
const domains: Source[] = [
  (dice) => {
    const a = dice.int(-4, 3)
    // Adding at least 2 keeps b above a, so the domain is not empty. With a = −1 and b = 3, √(x +
    // 1) + ln(3 − x) gives [−1, 3): closed at the root, open at the logarithm.
    const b = a + dice.int(2, 5)
    const [from, to] = [number(a), number(b)]
    return single(
      `函数 y = √(${terms([1, 'x'], [-a, ''])}) + ln(${terms([b, ''], [-1, 'x'])}) 的定义域是（　　）。`,
      `[${from}, ${to})`,
      [`(${from}, ${to})`, `[${from}, ${to}]`, `(${from}, ${to}]`],
      `根号内不小于 0，得 x ≥ ${from}；真数大于 0，得 x < ${to}。两者取交集。`,
    )
  },
  (dice) => {
    // The hole sits at a + 1 because ln(x − a) is zero there. For a = 2 the domain is (2, 3) ∪ (3,
    // +∞).
    const a = dice.int(-3, 4)
    const [edge, hole] = [number(a), number(a + 1)]
    return single(
      `函数 y = {1//ln(${terms([1, 'x'], [-a, ''])})} 的定义域是（　　）。`,
      `(${edge}, ${hole}) ∪ (${hole}, +∞)`,
      [`(${edge}, +∞)`, `[${edge}, +∞)`, `(${hole}, +∞)`],
      `真数大于 0，即 x > ${edge}；分母不为 0，即真数不等于 1，x ≠ ${hole}。`,
    )
  },
  (dice) => {
    const [end, shift] = [dice.int(2, 6), dice.int(1, 5)]
    return single(
      `已知 f(x) 的定义域为 [0, ${end}]，则 f(x + ${shift}) 的定义域为（　　）。`,
      `[${number(-shift)}, ${number(end - shift)}]`,
      [`[${shift}, ${end + shift}]`, `[0, ${end}]`, `[${number(-end)}, ${shift}]`],
      `由 0 ≤ x + ${shift} ≤ ${end} 解得 ${number(-shift)} ≤ x ≤ ${number(end - shift)}。`,
    )
  },
  (dice) => {
    // The constant is a perfect square so that the end points are whole numbers and count too:
    // radius 3 gives √(9 − x^2) and 2 · 3 + 1 = 7 integers.
    const radius = dice.int(2, 9)
    return blank(
      `函数 y = √(${radius ** 2} − x^2) 的定义域内共有 ______ 个整数。`,
      2 * radius + 1,
      `定义域为 [−${radius}, ${radius}]，其中的整数从 −${radius} 到 ${radius}，共 ${2 * radius + 1} 个。`,
    )
  },
  (dice) => {
    // middle starts at 1 because at 0 the false interval [−width, width] would be the true one.
    // With middle 1 and width 3 the domain is [−2, 4].
    const [middle, width, isTrue] = [dice.int(1, 6), dice.int(2, 5), dice.int(0, 1) === 1]
    const [from, to] = [number(middle - width), middle + width]
    return judge(
      `函数 y = arcsin({x − ${middle}//${width}}) 的定义域是 ${isTrue ? `[${from}, ${to}]` : `[−${width}, ${width}]`}。`,
      isTrue,
      `由 −1 ≤ {x − ${middle}//${width}} ≤ 1 解得 ${from} ≤ x ≤ ${to}。`,
    )
  },
  `
  函数 f(x) = {x^2 − 1//x − 1} 与 g(x) = x + 1 是同一个函数。
  = 错
  > 两者的对应法则在 x ≠ 1 时一致，但 f(x) 在 x = 1 处没有定义，定义域不同，所以不是同一个函数。

  若 a<b，则区间 (a, b) 与 [a, b] 的长度（　　）。
  + 相等，都是 b − a
  - 不等，闭区间多出两个端点
  - 不等，开区间较短
  - 无法比较
  > 区间长度只与端点之差有关，是否包含端点不影响长度。

  下列各组函数中，表示同一函数的有（　　）。
  + y = |x| 与 y = √(x^2)
  + y = x 与 y = ln e^x
  + y = 1 与 y = sin^2 x + cos^2 x
  - y = 2 ln x 与 y = ln x^2
  - y = x 与 y = {x^2//x}
  > 先比较定义域，再比较对应法则。2 ln x 只对 x > 0 有定义，ln x^2 对 x ≠ 0 有定义；{x^2//x} 在 x = 0 处没有定义。
  `,
]

const properties: Source[] = [
  (dice) => {
    const right = dice.one(odd)
    return single(
      '下列函数中，为奇函数的是（　　）。',
      `y = ${right}`,
      [...dice.some(even, 2), dice.one(neither)].map((f) => `y = ${f}`),
      `把 x 换成 −x，只有 y = ${right} 满足 f(−x) = −f(x)。`,
    )
  },
  (dice) => {
    // The option total stays at five: two right ones take one odd and two neither, three right
    // ones take one odd and one neither.
    const right = dice.some(even, dice.int(2, 3))
    return several(
      '下列函数中，图形关于 y 轴对称的有（　　）。',
      right.map((f) => `y = ${f}`),
      [...dice.some(odd, 1), ...dice.some(neither, 4 - right.length)].map((f) => `y = ${f}`),
      '偶函数的图形关于 y 轴对称，逐一验证 f(−x) = f(x) 即可。',
    )
  },
  (dice) => {
    // The product equals half of sin 2·speed·x, so the period is π/speed; speed 3 gives π/3.
    // Starting at 2 keeps the answer apart from the wrong option π.
    const speed = dice.int(2, 6)
    const period = (over: string, under: number) => (under === 1 ? over : `{${over}//${under}}`)
    return single(
      `函数 y = sin ${speed}x cos ${speed}x 的最小正周期是（　　）。`,
      period('π', speed),
      [period('π', 2 * speed), 'π', '2π'],
      `y = {1//2} sin ${2 * speed}x，周期为 {2π//${2 * speed}}。`,
    )
  },
  (dice) => {
    // height must stay positive, otherwise the maximum would fall at sin x = −1 and height +
    // middle would be the minimum.
    const [height, middle] = [dice.int(2, 5), dice.int(-3, 6)]
    return blank(
      `函数 y = ${terms([height, ' sin x'], [middle, ''])} 的最大值是 ______。`,
      height + middle,
      `sin x 的最大值为 1，代入得 ${number(height + middle)}。`,
    )
  },
  (dice) => {
    // The curve is (x − p)^2 + q written out as coefficients, which puts its lowest point at (p,
    // q). For p = −2 and q = 1 they are 1, 4 and 5.
    const [p, q] = [dice.int(-2, 2), dice.int(-3, 2)]
    return single(
      `观察下图，该二次函数的最小值是（　　）。${figure('graph', 'parabola', 1, -2 * p, p * p + q)}`,
      q,
      [p, -q, q + 1, q - 1],
      `图形的最低点为 (${number(p)}, ${number(q)})，所以最小值是 ${number(q)}。`,
    )
  },
  (dice) => {
    // Each row pairs a formula with the arguments that draw its curve. The const assertion keeps
    // the rows as tuples, which lets picture() spread the second element into drawn() with its
    // types intact.
    const choices = [
      ['y = ln x', ['logarithm', 2.7]],
      ['y = 2^x', ['power', 2]],
      ['y = {1//x}', ['inverse', 1]],
      ['y = |x|', ['corner', 0, 0]],
      ['y = x^2', ['parabola', 1, 0, 0]],
      ['y = x^3', ['cubic', 1, 0, 0]],
      ['y = √x', ['root', 0]],
      ['y = sin x', ['sine', 1, 1]],
    ] as const
    const [right, ...wrong] = dice.some(choices, 4)
    const picture = ([, curve]: (typeof choices)[number]) => drawn('graph', ...curve)
    return single(
      `下列图形中，表示函数 ${right[0]} 的是（　　）。`,
      picture(right),
      wrong.map(picture),
      '根据定义域、单调性和经过的特殊点判断。',
    )
  },
  `
  函数 f(x) = x sin x 在 (−∞, +∞) 内是（　　）。
  + 无界的偶函数
  - 有界的偶函数
  - 无界的奇函数
  - 周期函数
  > f(−x) = f(x)，是偶函数；取 x = 2nπ + {π//2}，f(x) = x 可以任意大，所以无界。

  两个奇函数的乘积一定是偶函数。
  = 对
  > 设 h(x) = f(x)g(x)，则 h(−x) = [−f(x)][−g(x)] = h(x)。

  单调函数一定有反函数。
  = 错
  > 严格单调的函数才一定有反函数。常数函数也是（不严格的）单调函数，却没有反函数。

  关于函数 f(x) = {1//x}，下列说法正确的有（　　）。
  + 在 (1, 2) 内有界
  + 在 (0, 1) 内无界
  + 是奇函数
  - 在定义域内单调减少
  > 它在 (−∞, 0) 和 (0, +∞) 内分别单调减少，但在整个定义域内不单调，例如 f(−1) < f(1)。
  `,
]

const compositions: Source[] = [
  (dice) => {
    // A draw of 0 becomes 1, since b = 0 would turn four of the wrong options into the same a²x.
    // With a = 3 and b = −2 the constant is −6 − 2, giving 9x − 8.
    const [a, b] = [dice.int(2, 5), dice.int(-6, 7) || 1]
    return single(
      `设 f(x) = ${polynomial(a, b)}，则 f[f(x)] = （　　）。`,
      polynomial(a * a, a * b + b),
      [
        polynomial(a * a, 2 * b),
        polynomial(2 * a, 2 * b),
        polynomial(a * a, b * b),
        polynomial(a * a, a * b),
        polynomial(a * a, b),
      ],
      `f[f(x)] = ${a}f(x) ${b < 0 ? '−' : '+'} ${Math.abs(b)} = ${polynomial(a * a, a * b + b)}。`,
    )
  },
  (dice) => {
    // Putting t − 1 for x gives t² + (a − 2)t + (1 − a + b), so a = 5 and b = 3 yield x² + 3x − 1.
    // Starting a at 3 keeps the linear term from vanishing.
    const [a, b] = [dice.int(3, 8), dice.int(1, 9)]
    return single(
      `已知 f(x + 1) = ${polynomial(1, a, b)}，则 f(x) = （　　）。`,
      polynomial(1, a - 2, 1 - a + b),
      [polynomial(1, a + 2, 1 + a + b), polynomial(1, a, b - 1), polynomial(1, a - 1, b), polynomial(1, a - 2, b)],
      `令 t = x + 1，则 x = t − 1，代入整理得 f(t) = ${polynomial(1, a - 2, 1 - a + b).replaceAll('x', 't')}。`,
    )
  },
  (dice) => {
    const shift = dice.int(1, 7)
    return single(
      `函数 y = e^x + ${shift} 的反函数是（　　）。`,
      `y = ln(x − ${shift})`,
      [`y = ln x − ${shift}`, `y = ln(x + ${shift})`, `y = e^{x − ${shift}}`],
      `由 e^x = y − ${shift} 得 x = ln(y − ${shift})，再交换 x 与 y。`,
    )
  },
  (dice) => {
    // The inner value may be negative: a = 3, b = 2, c = 4, at = 1 gives g = −3 and the answer −7.
    const [a, b, c, at] = [dice.int(2, 6), dice.int(1, 8), dice.int(1, 4), dice.int(1, 4)]
    return blank(
      `设 f(x) = ${polynomial(a, b)}，g(x) = ${polynomial(1, 0, -c)}，则 f[g(${at})] = ______。`,
      a * (at * at - c) + b,
      `g(${at}) = ${number(at * at - c)}，再代入 f(x)。`,
    )
  },
  (dice) => {
    // The two a's of opposite sign make the function its own inverse. Since a² + b is positive,
    // the fraction cannot collapse to a constant.
    const [a, b] = [dice.int(2, 9), dice.int(1, 9)]
    return sum(
      `求函数 y = {${a}x + ${b}//x − ${a}} 的反函数，并说明它与原函数有什么关系。`,
      `由 y(x − ${a}) = ${a}x + ${b} 得 x(y − ${a}) = ${a}y + ${b}，即 x = {${a}y + ${b}//y − ${a}}。<br>所以反函数为 y = {${a}x + ${b}//x − ${a}}（x ≠ ${a}），与原函数相同，图形关于直线 y = x 对称。`,
      '解出 x 后交换 x 与 y；反函数与原函数的图形关于直线 y = x 对称，这个函数的图形本身就是对称的。',
    )
  },
  `
  函数 y = ln sin^2 x 由下列哪些函数复合而成？（　　）
  + y = ln u
  + u = v^2
  + v = sin x
  - v = sin x^2
  - u = 2v
  > 由外到内：先取对数，再平方，最里层是正弦。

  简答：函数 y = f(x) 与其反函数的图形有什么关系？函数满足什么条件时一定存在反函数？
  = 两者的图形关于直线 y = x 对称。<br>当 y = f(x) 在定义域上严格单调（即一一对应）时，一定存在反函数，且反函数与原函数有相同的单调性。
  `,
]

const models: Source[] = [
  (dice) => {
    const [first, rate, limit] = [dice.int(8, 14), dice.int(2, 5), dice.int(2, 4)]
    // far lies beyond limit, so the second piece of the tariff applies. With first 10, rate 3,
    // limit 3 and far 8, the fare is 10 + 3 · 5 = 25.
    const far = limit + dice.int(4, 9)
    return {
      material: `某城市出租车的收费标准：行程不超过 ${limit} 公里时收起步价 ${first} 元；超过 ${limit} 公里的部分，每公里加收 ${rate} 元。设行程为 x 公里，车费为 y 元（不计等候费）。`,
      drafts: [
        single(
          `当 x > ${limit} 时，y 与 x 的函数关系是（　　）。`,
          `y = ${polynomial(rate, first - rate * limit)}`,
          [
            `y = ${polynomial(rate, first)}`,
            `y = ${polynomial(first, rate)}`,
            `y = ${polynomial(rate, -rate * limit)}`,
          ],
          `y = ${first} + ${rate}(x − ${limit})，展开即得。`,
        ),
        blank(
          `行程为 ${far} 公里时，车费为 ______ 元。`,
          first + rate * (far - limit),
          `${first} + ${rate} × (${far} − ${limit}) = ${first + rate * (far - limit)}。`,
        ),
        judge(
          `这个分段函数在 x = ${limit} 处连续。`,
          true,
          `x 从右侧趋于 ${limit} 时，车费趋于 ${first} 元，与起步价相等。`,
        ),
      ],
    }
  },
  (dice) => {
    const [fixed, unit, price] = [dice.int(2, 9) * 1000, dice.int(10, 30), dice.int(50, 80)]
    // The price range lies above the unit cost range, so profit is at least 20 and safe to divide
    // by.
    const profit = price - unit
    // Rounds up, as a partial unit would still leave a loss: 5000 / 30 is 166.67, so 167. This
    // local number hides the list of even functions inside the generator.
    const even = Math.ceil(fixed / profit)
    return {
      material: drawn('table', `项目,金额;固定成本,${fixed} 元;单位变动成本,${unit} 元/件;单价,${price} 元/件`),
      drafts: [
        single(
          '根据上表，总成本 C 与产量 x 的函数关系是（　　）。',
          `C = ${polynomial(unit, fixed)}`,
          [`C = ${polynomial(price, fixed)}`, `C = ${polynomial(fixed, unit)}`, `C = ${polynomial(profit, -fixed)}`],
          '总成本等于固定成本加上单位变动成本与产量的乘积。',
        ),
        blank(
          `至少销售 ______ 件才不亏损。`,
          even,
          `利润 L = ${profit}x − ${fixed}，由 L ≥ 0 得 x ≥ ${ratio(fixed, profit)}，取整数 ${even}。`,
        ),
      ],
    }
  },
  (dice) => {
    // side is even so that side / 2 prints whole, and cut stays below it, inside the domain. Side
    // 20 with cut 2 gives 2 · 16² = 512.
    const [side, cut] = [dice.int(10, 30) * 2, dice.int(1, 4)]
    return short(
      `把边长为 ${side} cm 的正方形纸板四角各剪去一个边长为 x cm 的小正方形，折成无盖纸盒。写出容积 V 与 x 的函数关系及其定义域，并求 x = ${cut} 时的容积。`,
      `V = x(${side} − 2x)^2，定义域为 (0, ${side / 2})。<br>x = ${cut} 时，V = ${cut * (side - 2 * cut) ** 2} cm³。`,
      `底面是边长为 ${side} − 2x 的正方形，高为 x。由 x > 0 且 ${side} − 2x > 0 得定义域。`,
    )
  },
]

export const functionPoints = {
  函数的定义域: domains,
  函数的性质: properties,
  复合函数与反函数: compositions,
  函数关系的建立: models,
}
