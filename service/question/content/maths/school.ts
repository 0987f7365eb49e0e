/*
 * Builds maths questions, from primary sums to university algebra, and groups them into chapters.
 * A source is either a function, which draws numbers from the dice and passes wording, answer and
 * usually wrong options or an explanation to a draft builder, or a block of text holding finished
 * questions. Many functions choose the answer first and work out the given numbers from it, so
 * that results come out whole. The chapters at the end refer to these arrays, and functions,
 * geometry, chance and wordProblems each serve more than one course, so an edit there shows up in
 * several places.
 */
import { blank, judge, several, single, sum, type Source } from '../../draft'
import { drawn } from '../../drawings'
import type { Chapter } from '../chapter'
import { figure, number, polynomial, ratio, typedRatio } from '../writing'

/**
 * In the text blocks a blank line separates questions, "+" marks a right option, "-" a wrong one,
 * "=" the answer and ">" the explanation.
 */
const functions: Source[] = [
  (dice) => {
    const [a, b] = [dice.int(-2, 1), dice.int(2, 5)]
    // c lies above b, so the upper end of A ∩ B comes from A and stays open. The lower end is 0,
    // closed, when a is negative: a = −1, b = 3, c = 5 gives [0, 3).
    const c = dice.int(b + 1, b + 3)
    return single(
      `已知集合 A = {x | ${number(a)} < x < ${b}}，B = {x | 0 ≤ x ≤ ${c}}，则 A ∩ B = （　　）。`,
      a < 0 ? `[0, ${b})` : `(${a}, ${b})`,
      [`(${number(a)}, ${c}]`, `[0, ${c}]`, `[0, ${b}]`, `(0, ${b})`],
      '在数轴上取公共部分，注意端点。',
    )
  },
  (dice) => {
    const [a, b] = [dice.int(2, 5), dice.int(2, 4)]
    return blank(`log_{${a}} ${a ** b} = ______。`, b, `${a}^${b} = ${a ** b}。`)
  },
  (dice) => {
    // (p, q) is the vertex: the drawing gets the factors of (x − p)^2 + q multiplied out. p = 2, q
    // = −1 gives 1, −4, 3 and the axis x = 2.
    const [p, q] = [dice.int(-2, 2), dice.int(-3, 2)]
    return single(
      drawn('asked', '二次函数的图形如下，它的对称轴是哪条直线？（　　）', 'graph', 'parabola', 1, -2 * p, p * p + q),
      `x = ${number(p)}`,
      [`x = ${number(p + 1)}`, `x = ${number(p - 1)}`, `y = ${number(q)}`, 'y = 1'],
    )
  },
  (dice) => {
    // The slope is −a with a at least 2, so the statement holds for each draw.
    const [a, b] = [dice.int(2, 5), dice.int(1, 6)]
    return judge(`函数 f(x) = ${polynomial(-a, b)} 在 R 上单调递减。`, true, `一次项系数 −${a} < 0。`)
  },
  (dice) => {
    const [a, d, n] = [dice.int(1, 9), dice.int(2, 6), dice.int(8, 20)]
    return blank(
      `等差数列的首项为 ${a}，公差为 ${d}，则第 ${n} 项为 ______。`,
      a + (n - 1) * d,
      'a_{n} = a_{1} + (n − 1)d。',
    )
  },
  (dice) => {
    // For a = 3, n = 4 the sum is 3 × 15 = 45. The wrong options are 48, which forgets the − 1,
    // 24, which is only the last term, and 51, which has the sign turned.
    const [a, n] = [dice.int(1, 4), dice.int(4, 7)]
    return single(
      `等比数列的首项为 ${a}，公比为 2，则前 ${n} 项的和为（　　）。`,
      a * (2 ** n - 1),
      [a * 2 ** n, a * 2 ** (n - 1), a * (2 ** n + 1)],
      'S_{n} = {a_{1}(q^n − 1)//q − 1}。',
    )
  },
  (dice) => {
    // Each pair is the two legs of a right triangle with a whole hypotenuse, such as 7 and 24 with
    // 25, so that sine and cosine are both plain fractions. A new pair has to keep this.
    const [a, b] = dice.one([
      [3, 4],
      [5, 12],
      [8, 15],
      [7, 24],
    ])
    const c = Math.hypot(a, b)
    return single(
      `已知 α 是第二象限角，sin α = ${ratio(a, c)}，则 cos α = （　　）。`,
      ratio(-b, c),
      [ratio(b, c), ratio(-a, b), ratio(-a, c)],
      'sin^2 α + cos^2 α = 1，第二象限角的余弦为负。',
    )
  },
  `
  若 a > b > 0，则下列不等式一定成立的有（　　）。
  + a^2 > b^2
  + {1//a} < {1//b}
  + a + c > b + c
  - ac > bc
  > c 的正负未知，所以 ac > bc 不一定成立。

  简答：判断函数 f(x) = x + {1//x} 的奇偶性，并说明理由。
  = 定义域 {x | x ≠ 0} 关于原点对称，且 f(−x) = −x − {1//x} = −f(x)，所以 f(x) 是奇函数。
  `,
]

const geometry: Source[] = [
  (dice) => {
    const [a, b, c] = dice.one([
      [3, 4, 5],
      [6, 8, 10],
      [5, 12, 13],
      [8, 15, 17],
      [9, 12, 15],
    ])
    return single(
      `如图，在直角三角形 ABC 中，AB 的长为（　　）。${figure('rightTriangle', b, a, '?')}`,
      c,
      [a + b, c + 1, c - 1, b + 1],
      `由勾股定理，AB = √(${a}^2 + ${b}^2) = ${c}。`,
    )
  },
  (dice) => {
    // Half the chord, its distance from the centre and the radius form a right triangle, so each
    // row must satisfy distance² + half² = radius². The row 3, 4, 5 gives a chord of 8.
    const [distance, half, radius] = dice.one([
      [3, 4, 5],
      [6, 8, 10],
      [5, 12, 13],
      [8, 15, 17],
    ])
    return single(
      drawn(
        'asked',
        '如图，圆心 O 到弦 AB 的距离和圆的半径已经标出，求弦 AB 的长。（　　）',
        'chord',
        distance,
        radius,
      ),
      2 * half,
      [half, radius * 2, distance * 2 + 1, half + distance],
      '半弦长、弦心距和半径构成直角三角形。',
    )
  },
  (dice) => {
    // The figure shows the supplement, not the answer: for 110 it is labelled 70°. Obtuse draws
    // keep the marked angle acute.
    const angle = dice.int(95, 135)
    return blank(
      `如图，直线 a ∥ b，则 ∠1 = ______ 度。${figure('parallels', `${180 - angle}°`)}`,
      angle,
      `∠1 与标出的角的同位角互为邻补角，180° − ${180 - angle}° = ${angle}°。`,
    )
  },
  (dice) => {
    const [a, b, c] = [dice.int(3, 9), dice.int(2, 6), dice.int(2, 6)]
    return blank(`如图，长方体的体积是 ______。${figure('cuboid', a, b, c)}`, a * b * c, '体积 = 长 × 宽 × 高。')
  },
  (dice) => {
    // Starting at 5 keeps the option 360° wrong, since that is the sum for four sides. Five sides
    // give 540°, against 900°, 720° and 360°.
    const sides = dice.int(5, 12)
    return single(
      `${sides} 边形的内角和是（　　）。`,
      `${(sides - 2) * 180}°`,
      [`${sides * 180}°`, `${(sides - 1) * 180}°`, '360°'],
      '内角和 =（n − 2）× 180°。',
    )
  },
  (dice) => {
    // The statement puts the circumference in place of the area. 2r equals r² only for radius 2,
    // where both are 4π, so that one draw makes it true.
    const radius = dice.int(2, 9)
    return judge(
      `半径为 ${radius} 的圆，面积是 ${radius * 2}π。`,
      radius === 2,
      `面积 πr^2 = ${radius ** 2}π；${radius * 2}π 是周长。`,
    )
  },
  `
  下列图形中，既是轴对称图形又是中心对称图形的有（　　）。
  + 圆
  + 长方形
  + 菱形
  - 等边三角形
  - 等腰梯形

  三角形的任意两边之和大于第三边。
  = 对
  `,
]

const chance: Source[] = [
  (dice) => {
    const [red, white] = [dice.int(2, 6), dice.int(2, 7)]
    return single(
      `袋中有 ${red} 个红球和 ${white} 个白球，任意摸出一个，摸到红球的概率是（　　）。`,
      ratio(red, red + white),
      [ratio(white, red + white), ratio(red, white), ratio(1, red + white), ratio(1, 2)],
    )
  },
  (dice) => {
    // One of two neighbouring numbers is even, so the half is whole: 7 students give 7 × 6 / 2 =
    // 21.
    const n = dice.int(4, 9)
    return blank(`从 ${n} 名同学中选出 2 人参加比赛，共有 ______ 种选法。`, (n * (n - 1)) / 2, `{${n} × ${n - 1}//2}。`)
  },
  (dice) => {
    // Sorting puts the median of the five values at index 2. The wording passes them through the
    // dice again instead of printing the sorted list.
    const values = dice.some([6, 7, 8, 9, 10, 11, 12, 13], 5).sort((a, b) => a - b)
    return blank(
      `一组数据 ${dice.some(values).join('，')} 的中位数是 ______。`,
      values[2],
      '从小到大排列，取中间的一个。',
    )
  },
  (dice) => {
    const sides = dice.int(2, 12)
    // A sum of 7 can be thrown in 6 ways, and each step away from 7 loses one: a sum of 4 has 6 −
    // 3 = 3 ways, and 3 of 36 becomes "1/12".
    const ways = 6 - Math.abs(7 - sides)
    return blank(
      `同时掷两枚骰子，点数之和为 ${sides} 的概率是 ______。（用最简分数表示）`,
      typedRatio(ways, 36),
      `36 种等可能的结果中有 ${ways} 种。`,
    )
  },
  `
  方差越大，说明数据的波动越（　　）。
  + 大
  - 小
  - 稳定
  - 无法确定

  “明天下雨的概率是 80%”表示明天有 80% 的时间在下雨。
  = 错
  > 它表示下雨这件事发生的可能性大小。
  `,
]

const wordProblems: Source[] = [
  (dice) => {
    // In each row days = a × b ÷ (a + b), as in 10 × 15 ÷ 25 = 6. The third number is not
    // computed, so a new row must be worked out by hand.
    const [a, b, days] = dice.one([
      [10, 15, 6],
      [12, 6, 4],
      [20, 30, 12],
      [12, 24, 8],
      [15, 30, 10],
      [9, 18, 6],
    ])
    return single(
      `一项工程，甲单独做需要 ${a} 天，乙单独做需要 ${b} 天，两人合作需要（　　）天。`,
      days,
      [(a + b) / 2, days + 1, days + 3, a - 1],
      `1 ÷（{1//${a}} + {1//${b}}）= ${days}。`,
    )
  },
  (dice) => {
    // The distance is derived from the answer: 60 and 80 km/h for 3 hours give 420 km, which
    // divides evenly again.
    const [v1, v2, time] = [dice.int(4, 9) * 10, dice.int(4, 9) * 10, dice.int(2, 6)]
    return blank(
      `两车从相距 ${(v1 + v2) * time} 千米的两地同时出发，相向而行，速度分别为每小时 ${v1} 千米和 ${v2} 千米，______ 小时后相遇。`,
      time,
      '相遇时间 = 路程 ÷ 速度和。',
    )
  },
  (dice) => {
    const [price, up] = [dice.int(2, 20) * 100, dice.one([10, 20, 30, 40])]
    // Multiplying before the one division keeps this in whole numbers, as the price is in hundreds
    // and the rate in tens: 500 × 120 × 80 / 10000 = 480.
    const now = (price * (100 + up) * (100 - up)) / 10000
    return single(
      `某商品原价 ${price} 元，先提价 ${up}%，再降价 ${up}%，现价为（　　）元。`,
      now,
      [price, price - now, price + (price - now), now - 10],
      `${price} × ${(100 + up) / 100} × ${(100 - up) / 100} = ${now}。`,
    )
  },
  (dice) => {
    // There are at least 12 heads and at most 10 rabbits, so some chickens remain. 20 heads and 5
    // rabbits have 50 feet, 10 more than 20 chickens, and each rabbit accounts for 2 of them.
    const [heads, rabbits] = [dice.int(12, 40), dice.int(3, 10)]
    return blank(
      `鸡兔同笼，共有 ${heads} 个头、${heads * 2 + rabbits * 2} 只脚，兔有 ______ 只。`,
      rabbits,
      `假设全是鸡，有 ${heads * 2} 只脚，少了 ${rabbits * 2} 只，每换一只兔多 2 只脚。`,
    )
  },
  (dice) => {
    // Despite its name, total is the size of one share. A ratio of 3 : 7 with shares of 4 gives a
    // sum of 40 and a second number of 28.
    const [first, second, total] = [dice.int(2, 5), dice.int(6, 9), dice.int(3, 12)]
    return blank(
      `甲、乙两数之比为 ${first} : ${second}，两数之和为 ${(first + second) * total}，则乙数为 ______。`,
      second * total,
      `每份为 ${total}。`,
    )
  },
  (dice) => {
    // Growth compounds over the two years: 3000 at 20% is 3000 × 120² / 10000 = 4320. Bases in
    // thousands keep the result whole.
    const [base, rate] = [dice.int(2, 9) * 1000, dice.one([10, 20])]
    return sum(
      `某公司今年利润 ${base} 万元，计划以后每年增长 ${rate}%。两年后的利润是多少万元？`,
      `${base} × (1 + ${rate}%)^2 = ${(base * (100 + rate) ** 2) / 10000} 万元。`,
    )
  },
  (dice) => {
    // The ranges do not meet, so February is above January and the growth is at least 10.
    const values = [dice.int(10, 20) * 10, dice.int(21, 30) * 10]
    return single(
      `下图是某店两个月的销售额，二月比一月增长了（　　）万元。${figure('columns', `一月,${values[0]};二月,${values[1]}`, '万元')}`,
      values[1] - values[0],
      [values[1] - values[0] + 10, values[0], values[1]],
    )
  },
  `
  某班 40 人，会游泳的 25 人，会骑车的 30 人，两样都会的至少有（　　）人。
  + 15
  - 5
  - 10
  - 20
  > 25 + 30 − 40 = 15。

  一个数既是 4 的倍数又是 6 的倍数，那么它一定是 24 的倍数。
  = 错
  > 例如 12。它一定是 4 和 6 的最小公倍数 12 的倍数。
  `,
]

const linear: Source[] = [
  (dice) => {
    const [a, b, c, d] = [dice.int(1, 6), dice.int(1, 6), dice.int(1, 6), dice.int(1, 6)]
    return blank(
      `二阶行列式的第一行为 ${a}，${b}，第二行为 ${c}，${d}，它的值为 ______。`,
      a * d - b * c,
      `${a} × ${d} − ${b} × ${c}。`,
    )
  },
  (dice) => {
    // Doubling the matrix doubles each of its n rows, and the determinant doubles once for each: n
    // = 3, |A| = 5 gives 8 × 5 = 40, while the option 2|A| = 10 counts one row only.
    const [n, value] = [dice.int(2, 4), dice.int(2, 5)]
    return single(
      `设 A 为 ${n} 阶方阵，|A| = ${value}，则 |2A| = （　　）。`,
      2 ** n * value,
      [2 * value, value ** 2, 2 * n * value, value],
      `每一行都乘以 2，所以 |2A| = 2^${n}|A|。`,
    )
  },
  (dice) => {
    // n is at least 4 and the rank at most 3, so at least one solution vector is left.
    const [n, rank] = [dice.int(4, 8), dice.int(1, 3)]
    return blank(`${n} 元齐次线性方程组的系数矩阵的秩为 ${rank}，则基础解系含 ______ 个解向量。`, n - rank, 'n − r。')
  },
  (dice) => {
    // n is a multiple of 5 and p a number of fifths, so np is whole: 35 × 0.6 = 21. The rounding
    // below removes what binary fractions may leave behind.
    const [n, p] = [dice.int(2, 20) * 5, dice.one([0.2, 0.4, 0.6])]
    return single(
      `设 X ~ B(${n}, ${p})，则 E(X) = （　　）。`,
      Math.round(n * p * 10) / 10,
      [Math.round(n * p * (1 - p) * 10) / 10, n, Math.round(n * (1 - p) * 100) / 100 + 1],
      'E(X) = np。',
    )
  },
  `
  若两个事件相互独立，则它们一定互不相容。
  = 错
  > 概率都大于 0 的两个事件，独立与互不相容不能同时成立。

  n 阶矩阵 A 可逆的充分必要条件有（　　）。
  + |A| ≠ 0
  + A 的秩为 n
  + A 的特征值都不为 0
  - A 是对称矩阵
  `,
]

const equationsOfSchool: Source[] = [
  (dice) => {
    // x is drawn first and the right-hand side follows from it: 3, 4 and 5 give 3x + 5 = 17.
    const [a, x, b] = [dice.int(2, 9), dice.int(2, 12), dice.int(1, 20)]
    return blank(`方程 ${a}x + ${b} = ${a * x + b} 的解是 x = ______。`, x, `移项得 ${a}x = ${a * x}。`)
  },
  (dice) => {
    // The equation is multiplied out from its roots, which differ because p stops at 5 and q
    // starts at 6. Roots 2 and 7 give x^2 − 9x + 14.
    const [p, q] = [dice.int(1, 5), dice.int(6, 9)]
    return single(
      `一元二次方程 ${polynomial(1, -(p + q), p * q)} = 0 的两个根是（　　）。`,
      `${p} 和 ${q}`,
      [`−${p} 和 −${q}`, `${p + 1} 和 ${q - 1}`, `1 和 ${p * q}`],
      `分解为 (x − ${p})(x − ${q}) = 0。`,
    )
  },
  (dice) => {
    // From 2 upwards the reciprocal among the wrong options differs from the number itself.
    const value = dice.int(2, 30)
    const [text, right] = dice.one([
      [`−${value} 的相反数`, value],
      [`|−${value}|`, value],
      [`−(+${value})`, -value],
    ] as const)
    // The test for "−(" picks the verb, as an expression "equals" something and a phrase "is"
    // something. It uses the same minus sign as the texts above; a plain hyphen would not match.
    return single(`${text}${text.startsWith('−(') ? ' 等于' : '是'}（　　）。`, right, [
      -right,
      ratio(1, value),
      ratio(-1, value),
      0,
    ])
  },
  (dice) => {
    // k and b are both above 0, so turning either sign gives a different line. The right graph and
    // the three wrong ones cover the four combinations of signs.
    const [k, b] = [dice.int(1, 3), dice.int(1, 3)]
    return single(
      `一次函数 y = ${polynomial(k, -b)} 的图形大致是（　　）。`,
      drawn('graph', 'line', k, -b),
      [drawn('graph', 'line', -k, -b), drawn('graph', 'line', k, b), drawn('graph', 'line', -k, b)],
      `斜率为正，与 y 轴交于 (0, −${b})。`,
    )
  },
  (dice) => {
    // The number a is an exponent, while the letter a in the formulas is the variable: 3 gives a^3
    // · a^2 = a^5 and (a^3)^2 = a^6.
    const a = dice.int(2, 9)
    return several(
      `下列各式中，计算正确的有（　　）。`,
      [`a^${a} · a^2 = a^{${a + 2}}`, `(a^${a})^2 = a^{${2 * a}}`],
      [`a^${a} + a^2 = a^{${a + 2}}`, `(2a)^2 = 2a^2`],
      '同底数幂相乘，指数相加；幂的乘方，指数相乘。',
    )
  },
  `
  0 既不是正数，也不是负数。
  = 对

  计算：先化简，再求值：(x + 1)^2 − x(x − 3)，其中 x = 2。
  = 原式 = x^2 + 2x + 1 − x^2 + 3x = 5x + 1。<br>当 x = 2 时，原式 = 11。
  `,
]

const arithmetic = (grade: number): Source[] => {
  // The largest number for a grade, looked up by the grade itself, which is why index 0 is filled.
  // There is no entry past 6, and gradeMaths takes another branch from 7 on.
  const most = [0, 20, 100, 1000, 10000, 1000, 1000][grade]
  return [
    (dice) => {
      // Each addend is at most half the limit, so the sum stays within it: up to 20 in grade 1.
      const [a, b] = [dice.int(2, most / 2), dice.int(2, most / 2)]
      return blank(`${a} + ${b} = ______`, a + b)
    },
    (dice) => {
      // a starts where b ends, at a third of the limit rounded up, so the remainder is never
      // negative. In grade 1 a is 7 or more and b 7 or less.
      const a = dice.int(Math.ceil(most / 3), most)
      const b = dice.int(1, Math.ceil(most / 3))
      return single(`小朋友一共有 ${a} 张卡片，送给同学 ${b} 张，还剩（　　）张。`, a - b, [
        a + b,
        a - b + 1,
        a - b - 1,
        a,
      ])
    },
    ...(grade > 1
      ? [
          ((dice) => {
            const [a, b] = [dice.int(2, grade > 3 ? 40 : 9), dice.int(2, 9)]
            return blank(`每盒有 ${a} 支铅笔，${b} 盒一共有 ______ 支。`, a * b, `${a} × ${b} = ${a * b}。`)
          }) satisfies Source,
          ((dice) => {
            // The dividend is a product, so the division has no remainder. A false statement shows
            // a quotient one too high.
            const [a, b] = [dice.int(2, 9), dice.int(2, 9)]
            const isTrue = dice.int(0, 1) === 1
            return judge(`${a * b} ÷ ${a} = ${isTrue ? b : b + 1}`, isTrue, `${a} × ${b} = ${a * b}。`)
          }) satisfies Source,
        ]
      : []),
    ...(grade > 4
      ? [
          ((dice) => {
            // The last digit is never 0, so the first factor has a real decimal place. Whole
            // numbers are multiplied first and divided by 10 once: 34 × 6 = 204 gives 20.4.
            const [a, b] = [dice.int(1, 9) * 10 + dice.int(1, 9), dice.int(2, 9)]
            return blank(`${a / 10} × ${b} = ______`, (a * b) / 10, '先按整数相乘，再点上小数点。')
          }) satisfies Source,
          ((dice) => {
            const [a, b] = [dice.int(1, 4), dice.int(5, 9)]
            return single(
              `{${a}//${b}} + {1//${b}} = （　　）。`,
              ratio(a + 1, b),
              [ratio(a + 1, 2 * b), ratio(a, b), ratio(a + 2, b)],
              '同分母分数相加，分母不变，分子相加。',
            )
          }) satisfies Source,
        ]
      : []),
    (dice) => {
      // Hours run on past noon in the 24-hour way: 11 gives 13 时.
      const hour = dice.int(7, 11)
      return single(`上午 ${hour} 时开始上课，过了 2 小时是（　　）。`, `${hour + 2} 时`, [
        `${hour + 1} 时`,
        `${hour - 2} 时`,
        `${hour + 3} 时`,
      ])
    },
    grade > 2
      ? '一个正方形的边长是 5 厘米，它的周长是 ______ 厘米。\n= 20\n> 正方形的周长 = 边长 × 4。\n\n1 千米等于多少米？（　　）\n+ 1000 米\n- 100 米\n- 10 米\n- 10000 米'
      : '比 9 大 1 的数是 ______。\n= 10\n\n下面哪个图形没有角？（　　）\n+ 圆\n- 三角形\n- 正方形\n- 长方形\n\n1 元可以换 10 个 1 角。\n= 对',
  ]
}

export const highSchoolMaths: Chapter[] = [
  { name: '函数、数列与不等式', points: { 函数与数列: functions } },
  { name: '几何', points: { 平面与立体几何: geometry } },
  { name: '统计与概率', points: { 概率初步: chance } },
]

export const appliedMaths: Chapter[] = [
  { name: '应用题', points: { 比例与行程: wordProblems } },
  { name: '代数与几何', points: { 函数与数列: functions, 平面与立体几何: geometry } },
  { name: '数据分析', points: { 概率初步: chance } },
]

export const linearAlgebra: Chapter = { name: '线性代数与概率统计', points: { 矩阵与随机变量: linear } }

/**
 * Grades 1 to 4 get arithmetic alone, 5 and 6 add the word problems, and from 7 on equations,
 * geometry and statistics replace both.
 */
export const gradeMaths = (grade: number): Chapter[] =>
  grade > 6
    ? [
        { name: '数与代数', points: { 方程与函数: equationsOfSchool } },
        { name: '图形与统计', points: { 几何图形: geometry, 统计: chance } },
      ]
    : [
        { name: '数的运算', points: { 计算与应用: arithmetic(grade) } },
        ...(grade > 4 ? [{ name: '解决问题', points: { 应用题: wordProblems } }] : []),
      ]
