/*
 * Produces calculus questions from two kinds of source: functions that take dice and return a
 * drafted question, and text blocks of fixed questions. A generator draws its numbers first, then
 * builds stem, answer, wrong options and explanation from those same values, so a changed formula
 * has to be changed in each of them. The draft helper decides the question's form: single takes
 * the answer and then the wrong options, several takes two lists, blank a value, judge a boolean
 * and sum a worked solution. In the texts, {p//q} is a fraction.
 */
import { blank, judge, several, single, sum } from '../../draft'
import { drawn } from '../../drawings'
import type { Points } from '../chapter'
import { figure, number, polynomial, ratio, terms } from '../writing'

export const derivatives: Points = {
  导数的概念: [
    (dice) => {
      const [a, b, at] = [dice.int(1, 4), dice.int(-5, 6), dice.int(1, 3)]
      // For y = ax² + bx the slope is 2a·at + b. With a = 2, b = 3, at = 1 the slope is 7 and the
      // value 5, so the tangent is y = 7x − 2.
      const slope = 2 * a * at + b
      const value = a * at * at + b * at
      // The constant value − slope·at makes the line pass through the point. In the second wrong
      // option, b || 1 keeps an x term when b is 0.
      return single(
        `曲线 y = ${polynomial(a, b, 0)} 在点 (${at}, ${number(value)}) 处的切线方程是（　　）。`,
        `y = ${polynomial(slope, value - slope * at)}`,
        [
          `y = ${polynomial(slope, value)}`,
          `y = ${polynomial(b || 1, value - at)}`,
          `y = ${polynomial(slope + 1, value - slope * at)}`,
        ],
        `切线斜率 y′(${at}) = ${number(slope)}，再用点斜式。`,
      )
    },
    (dice) => {
      const [k, value] = [dice.int(2, 6), dice.int(2, 9)]
      return single(
        `设 f′(x_{0}) = ${value}，则 lim_{h→0} {f(x_{0} + ${k}h) − f(x_{0})//h} = （　　）。`,
        k * value,
        [value, k + value, -k * value],
        `凑成导数定义：原式 = ${k} · lim_{h→0} {f(x_{0} + ${k}h) − f(x_{0})//${k}h} = ${k}f′(x_{0})。`,
      )
    },
    (dice) => {
      const a = dice.int(1, 5)
      // Both wordings are true, so the answer is fixed and the draw only decides whether the
      // sentence gives the reason.
      return judge(
        `函数 f(x) = |x − ${a}| 在 x = ${a} 处${dice.int(0, 1) ? '连续但不可导' : '连续，但不可导，因为左、右导数不相等'}。`,
        true,
        '左导数为 −1，右导数为 1。',
      )
    },
    `
    函数在某点可导是它在该点连续的（　　）。
    + 充分但不必要条件
    - 必要但不充分条件
    - 充分必要条件
    - 既不充分也不必要条件
    > 可导必连续，连续不一定可导，例如 y = |x| 在 x = 0 处。

    对一元函数来说，可导与可微是等价的。
    = 对

    简答：导数的几何意义和物理意义各是什么？
    = 几何意义：f′(x_{0}) 是曲线 y = f(x) 在点 (x_{0}, f(x_{0})) 处切线的斜率。<br>物理意义：若 s = s(t) 是路程，则 s′(t_{0}) 是时刻 t_{0} 的瞬时速度。

    设 f(x) 是可导的偶函数，则 f′(x) 是奇函数。
    = 对
    > 对 f(−x) = f(x) 两边求导，得 −f′(−x) = f′(x)。
    `,
  ],
  求导法则: [
    (dice) => {
      const [a, b, at] = [dice.int(2, 5), dice.int(1, 9), dice.int(1, 3)]
      // The coefficients go from the highest power down: a, 0, −b, 1 is ax³ − bx + 1. With a = 2,
      // b = 5, at = 2 the answer is 24 − 5 = 19.
      return blank(
        `设 f(x) = ${polynomial(a, 0, -b, 1)}，则 f′(${at}) = ______。`,
        3 * a * at * at - b,
        `f′(x) = ${polynomial(3 * a, 0, -b)}。`,
      )
    },
    (dice) => {
      const a = dice.int(2, 9)
      // Each row holds a function, its derivative and three wrong answers, so one draw keeps them
      // together. In the logarithm row the inner factor a cancels, which is why the right answer
      // there does not contain it.
      const [f, right, wrong] = dice.one([
        [`sin ${a}x`, `${a}cos ${a}x`, [`cos ${a}x`, `−${a}cos ${a}x`, `${a}sin ${a}x`]],
        [`cos ${a}x`, `−${a}sin ${a}x`, [`${a}sin ${a}x`, `−sin ${a}x`, `−${a}cos ${a}x`]],
        [`e^{${a}x}`, `${a}e^{${a}x}`, [`e^{${a}x}`, `${a}xe^{${a}x − 1}`, `{1//${a}}e^{${a}x}`]],
        [`ln ${a}x`, '{1//x}', [`{1//${a}x}`, `{${a}//x}`, `${a}ln x`]],
        [`(x + 1)^{${a + 1}}`, `${a + 1}(x + 1)^{${a}}`, [`(x + 1)^{${a}}`, `${a}(x + 1)^{${a}}`, `${a + 1}x^{${a}}`]],
      ] as const)
      // The rows are readonly through as const, so the wrong answers are copied into a new array.
      return single(
        `设 y = ${f}，则 y′ = （　　）。`,
        right,
        [...wrong],
        '复合函数求导：先对外层求导，再乘以内层的导数。',
      )
    },
    (dice) => {
      const [a, b] = [dice.int(2, 7), dice.int(2, 7)]
      // Collecting the y′ terms gives (ax + 2by)y′ = −(2x + ay). With a = 3, b = 2 the result is
      // −(2x + 3y)/(3x + 4y).
      return sum(
        `设函数 y = y(x) 由方程 x^2 + ${a}xy + ${b}y^2 = 1 确定，求 {dy//dx}。`,
        `两边对 x 求导：2x + ${a}y + ${a}xy′ + ${2 * b}yy′ = 0，<br>解得 {dy//dx} = −{2x + ${a}y//${a}x + ${2 * b}y}。`,
        '隐函数求导时把 y 看作 x 的函数。',
      )
    },
  ],
  高阶导数与微分: [
    (dice) => {
      const [a, n] = [dice.int(2, 5), dice.int(3, 8)]
      return single(
        `设 y = e^{${a}x}，则 y^{(${n})} = （　　）。`,
        `${a}^{${n}}e^{${a}x}`,
        [`${a * n}e^{${a}x}`, `e^{${a}x}`, `${n}^{${a}}e^{${a}x}`],
        `每求一次导数多一个因子 ${a}。`,
      )
    },
    (dice) => {
      const a = dice.int(2, 8)
      // The second wrong option is the right fraction without dx, the slip that the explanation
      // warns about.
      return single(
        `函数 y = ln(1 + x^{${a}}) 的微分 dy = （　　）。`,
        `{${a}x^{${a - 1}}//1 + x^{${a}}} dx`,
        [`{1//1 + x^{${a}}} dx`, `{${a}x^{${a - 1}}//1 + x^{${a}}}`, `{x^{${a}}//1 + x^{${a}}} dx`],
        'dy = y′ dx，不要漏写 dx。',
      )
    },
  ],
}

export const uses: Points = {
  中值定理与洛必达法则: [
    (dice) => {
      const [a, b] = [dice.int(2, 9), dice.int(2, 9)]
      // The first round of differentiating leaves a·e^{ax} − a over 2bx, still 0/0; the second
      // gives a²/(2b). With a = 3, b = 2 that is 9/4.
      return single(
        `lim_{x→0} {e^{${a}x} − 1 − ${a}x//${b}x^2} = （　　）。`,
        ratio(a * a, 2 * b),
        [ratio(a, b), ratio(a * a, b), '0', '∞'],
        '连续用两次洛必达法则。',
      )
    },
    (dice) => {
      // The ranges do not overlap, so a is always less than b and the interval is a real one. For
      // x² the point is the midpoint: 1 and 4 give 5/2.
      const [a, b] = [dice.int(0, 2), dice.int(3, 6)]
      return single(
        `函数 f(x) = x^2 在区间 [${a}, ${b}] 上满足拉格朗日中值定理的 ξ = （　　）。`,
        ratio(a + b, 2),
        [ratio(b - a, 2), a + b, a, b, ratio(1, 2)],
        `由 f(${b}) − f(${a}) = 2ξ(${b} − ${a})，得 ξ = {${a} + ${b}//2}。`,
      )
    },
  ],
  函数的单调性与极值: [
    (dice) => {
      const a = dice.int(1, 4)
      // The coefficient −3a² is chosen so that the derivative factors into 3(x + a)(x − a) and the
      // interval ends are whole numbers.
      return single(
        `函数 f(x) = ${polynomial(1, 0, -3 * a * a, 0)} 的单调减少区间是（　　）。`,
        `(−${a}, ${a})`,
        [`(−∞, −${a})`, `(${a}, +∞)`, `(0, ${a})`],
        `f′(x) = 3(x + ${a})(x − ${a})，在 (−${a}, ${a}) 内小于 0。`,
      )
    },
    (dice) => {
      const [a, c] = [dice.int(1, 3), dice.int(-4, 9)]
      // At x = −a the value is −a³ + 3a³ + c = 2a³ + c. With a = 2, c = −4 that is 12.
      return blank(
        `函数 f(x) = ${polynomial(1, 0, -3 * a * a, c)} 的极大值是 ______。`,
        2 * a ** 3 + c,
        `驻点为 ±${a}，f″(−${a}) < 0，极大值 f(−${a}) = ${number(2 * a ** 3 + c)}。`,
      )
    },
    (dice) => {
      const [p, q] = [dice.int(-2, 2), dice.int(-2, 2)]
      // The coefficients 1, −2p, p² + q expand (x − p)² + q, so the curve turns at x = p. With p =
      // 1, q = −2 the figure shows x² − 2x − 1, rising from 1 onwards.
      return single(
        `函数 f(x) 的图形如下，则使 f′(x) > 0 的区间是（　　）。${figure('graph', 'parabola', 1, -2 * p, p * p + q)}`,
        `(${number(p)}, +∞)`,
        [`(−∞, ${number(p)})`, '(−∞, +∞)', `(${number(p - 1)}, ${number(p + 1)})`],
        '图形上升的部分导数大于 0。',
      )
    },
    `
    函数的极值点一定是驻点。
    = 错
    > 极值点也可能是不可导点，例如 y = |x| 在 x = 0 处取极小值。

    函数 f(x) = x^3 在 x = 0 处（　　）。
    + 是驻点，不是极值点
    - 是极大值点
    - 是极小值点
    - 既不是驻点，也不是极值点
    > f′(0) = 0，但 x = 0 两侧导数都大于 0。

    使用洛必达法则前，需要确认的有（　　）。
    + 是 {0//0} 型或 {∞//∞} 型
    + 分子、分母在该点附近可导
    + 导数之比的极限存在或为 ∞
    - 函数必须是多项式

    论述：证明当 x > 0 时，ln(1 + x) < x。
    = 设 f(x) = x − ln(1 + x)，则 f′(x) = 1 − {1//1 + x} = {x//1 + x} > 0（x > 0）。<br>所以 f(x) 在 [0, +∞) 上严格单调增加，当 x > 0 时 f(x) > f(0) = 0，即 ln(1 + x) < x。
    > 把不等式移到一边构造函数，再用单调性证明，是最常用的方法。
    `,
  ],
  曲线的凹凸性与渐近线: [
    (dice) => {
      const a = dice.int(1, 5)
      // Two wrong options are the turning points of the same cubic, 0 and 2a. As a is at least 1,
      // all four options differ.
      return single(
        `曲线 y = ${polynomial(1, -3 * a, 0, 1)} 的拐点横坐标是（　　）。`,
        a,
        [0, 2 * a, 3 * a],
        `y″ = 6x − ${6 * a}，在 x = ${a} 两侧变号。`,
      )
    },
    (dice) => {
      const a = dice.int(1, 4)
      // The same a serves as leading coefficient and as pole, so x = a can be offered as a wrong
      // answer. The numerator is a² + 1 at the pole, never 0, so the factor cannot cancel.
      return single(
        `曲线 y = {${polynomial(a, 1)}//x − ${a}} 的水平渐近线是（　　）。`,
        `y = ${a}`,
        [`x = ${a}`, 'y = 0', `y = −${a}`, 'y = 1'],
        `x→∞ 时 y→${a}。x = ${a} 是铅直渐近线。`,
      )
    },
  ],
  最值的实际应用: [
    (dice) => {
      const [fixed, a, price] = [dice.int(2, 9) * 100, dice.int(1, 3), dice.int(3, 9) * 20]
      // Setting price − 2a·q to 0 gives this quantity, which need not be whole: price 100 with a =
      // 3 gives 16.67 after rounding.
      const quantity = price / (2 * a)
      // The profit is worked out from the unrounded quantity and rounded only for display. Costs
      // of 200, a = 1 and price 100 give 2300. With costs of 900, a = 3 and price 60 it is −600,
      // and the text then adds that this is the smallest loss.
      return sum(
        `某产品的总成本 C(q) = ${fixed} + ${a === 1 ? '' : a}q^2（元），每件售价 ${price} 元。产量 q 为多少时利润最大？最大利润是多少？`,
        `利润 L(q) = ${price}q − ${fixed} − ${a === 1 ? '' : a}q^2，L′(q) = ${price} − ${2 * a}q。<br>令 L′(q) = 0，得 q = ${number(Math.round(quantity * 100) / 100)}，且 L″(q) < 0。<br>最大利润为 ${number(Math.round((price * quantity - fixed - a * quantity ** 2) * 100) / 100)} 元${price * quantity - fixed - a * quantity ** 2 < 0 ? '（此时亏损最小）' : ''}。`,
        '边际收益等于边际成本时利润最大。',
      )
    },
  ],
}

/**
 * The advanced maths list uses this object directly as a chapter's points, so its keys are point
 * names there; the other exports sit one level lower, under a named point.
 */
export const integrals: Points = {
  不定积分: [
    (dice) => {
      const [a, b] = [dice.int(2, 8), dice.int(1, 9)]
      // The doubled leading coefficient keeps the answer whole: with a = 3, b = 4, 6x + 4
      // integrates to 3x² + 4x + C. The first wrong option lacks only C.
      return single(
        `∫ (${polynomial(a * 2, b)}) dx = （　　）。`,
        `${polynomial(a, b, 0)} + C`,
        [polynomial(a, b, 0), `${polynomial(2 * a, b, 0)} + C`, `${2 * a} + C`],
        '不要忘记任意常数 C。',
      )
    },
    (dice) => {
      const a = dice.int(2, 9)
      // The first two rows need the factor 1/a to undo the chain rule; the logarithm row needs
      // none, as the derivative of x + a is 1.
      const [f, right, wrong] = dice.one([
        [`cos ${a}x`, `{1//${a}}sin ${a}x + C`, [`${a}sin ${a}x + C`, `−{1//${a}}sin ${a}x + C`, `sin ${a}x + C`]],
        [`e^{${a}x}`, `{1//${a}}e^{${a}x} + C`, [`${a}e^{${a}x} + C`, `e^{${a}x} + C`, `{1//${a}x}e^{${a}x} + C`]],
        [`{1//x + ${a}}`, `ln|x + ${a}| + C`, [`{1//(x + ${a})^2} + C`, `−{1//(x + ${a})^2} + C`, `${a}ln|x| + C`]],
      ] as const)
      return single(`∫ ${f} dx = （　　）。`, right, [...wrong], '对结果求导，应得到被积函数。')
    },
    (dice) => {
      const a = dice.int(2, 7)
      // Integrating the exponential twice brings in 1/a twice, hence a² in the last term: a = 3
      // gives 1/9.
      return sum(
        `求不定积分 ∫ xe^{${a}x} dx。`,
        `用分部积分法，取 u = x，dv = e^{${a}x} dx：<br>原式 = {x//${a}}e^{${a}x} − {1//${a}}∫ e^{${a}x} dx = {x//${a}}e^{${a}x} − {1//${a * a}}e^{${a}x} + C。`,
        '幂函数与指数函数相乘时，取幂函数为 u。',
      )
    },
    (dice) => {
      const a = dice.int(1, 5)
      // The wrong options are the derivative of f and the result of forgetting to halve. A
      // coefficient of 1 is left out so that the text reads x^2.
      return several(
        `下列函数中，是 f(x) = ${2 * a}x 的原函数的有（　　）。`,
        [`${a === 1 ? '' : a}x^2`, `${a === 1 ? '' : a}x^2 + 5`],
        [`${2 * a}`, `${2 * a}x^2`],
        '原函数之间只相差一个常数。',
      )
    },
  ],
  定积分: [
    (dice) => {
      const [a, b, to] = [dice.int(1, 4), dice.int(1, 6), dice.int(1, 4)]
      // The antiderivative is 0 at the lower limit, so only the upper one counts. With a = 2, b =
      // 3, to = 2 the answer is 16 + 6 = 22.
      return blank(
        `∫_{0}^{${to}} (${polynomial(3 * a, 0, b)}) dx = ______。`,
        a * to ** 3 + b * to,
        `原函数为 ${polynomial(a, 0, b, 0)}，代入上、下限。`,
      )
    },
    (dice) => {
      const a = dice.int(1, 6)
      // Only the constant 2 contributes, over an interval of length 2a, so a = 3 gives 12.
      return single(
        `∫_{−${a}}^{${a}} (x^3 cos x + 2) dx = （　　）。`,
        4 * a,
        [0, 2 * a, 2, a],
        'x^3 cos x 是奇函数，在对称区间上的积分为 0。',
      )
    },
    (dice) => {
      const a = dice.int(2, 6)
      return single(
        `设 F(x) = ∫_{0}^{x} sin t^{${a}} dt，则 F′(x) = （　　）。`,
        `sin x^{${a}}`,
        [`cos x^{${a}}`, `${a}x^{${a - 1}}cos x^{${a}}`, `−cos x^{${a}}`],
        '积分上限函数的导数等于被积函数在上限处的值。',
      )
    },
    `
    定积分的值与积分变量用什么字母表示无关。
    = 对

    计算：求由曲线 y = x^2 与直线 y = 1 所围图形的面积。
    = 交点为 (−1, 1) 和 (1, 1)，S = ∫_{−1}^{1} (1 − x^2) dx = 2 − {2//3} = {4//3}。

    简答：不定积分与定积分有什么区别和联系？
    = 不定积分是全体原函数，结果是一族函数；定积分是和式的极限，结果是一个数。<br>牛顿—莱布尼茨公式把两者联系起来：∫_{a}^{b} f(x) dx = F(b) − F(a)，其中 F(x) 是 f(x) 的任一原函数。
    `,
  ],
  定积分的应用: [
    (dice) => {
      const k = dice.int(1, 3)
      // The curves meet at 0 and k, and k³/2 − k³/3 leaves k³/6. The figure receives the same k,
      // so the drawing matches the stem.
      return single(
        `图中阴影部分由 y = x^2 与 y = ${k === 1 ? '' : k}x 围成，它的面积是（　　）。${figure('area', k, 0, 1, 0, 0, k)}`,
        ratio(k ** 3, 6),
        [ratio(k ** 3, 3), ratio(k ** 3, 2), ratio(k ** 2, 6), k ** 3],
        `S = ∫_{0}^{${k}} (${k === 1 ? '' : k}x − x^2) dx = {${k ** 3}//2} − {${k ** 3}//3}。`,
      )
    },
  ],
}

export const equations: Points = {
  一阶微分方程: [
    (dice) => {
      const a = dice.int(2, 9)
      return single(
        `微分方程 y′ = ${a}y 的通解是（　　）。`,
        `y = Ce^{${a}x}`,
        [`y = e^{${a}x} + C`, `y = ${a}x + C`, `y = Ce^{x/${a}}`],
        '分离变量后两边积分。',
      )
    },
    (dice) => {
      const [a, first] = [dice.int(2, 6), dice.int(2, 9)]
      // With a = 3 and first = 5 the solution is y = 3x² + 5, so y(1) = 8.
      return blank(
        `设 y′ = ${2 * a}x，且 y(0) = ${first}，则 y(1) = ______。`,
        a + first,
        `y = ${a}x^2 + C，由 y(0) = ${first} 得 C = ${first}。`,
      )
    },
    (dice) => {
      const [a, b] = [dice.int(2, 5), dice.int(2, 9)]
      // Writing the right side as a·b makes the constant solution exactly b. With a = 2, b = 3, y′
      // + 2y = 6 gives y = 3(1 − e^{−2x}).
      return sum(
        `求微分方程 y′ + ${a}y = ${a * b} 满足 y(0) = 0 的特解。`,
        `通解为 y = ${b} + Ce^{−${a}x}。由 y(0) = 0 得 C = −${b}，<br>特解为 y = ${b}(1 − e^{−${a}x})。`,
        '一阶线性微分方程，也可以分离变量求解。',
      )
    },
    `
    n 阶微分方程的通解中含有 n 个相互独立的任意常数。
    = 对

    下列方程中，是可分离变量的微分方程的有（　　）。
    + y′ = xy
    + y′ = e^{x + y}
    + xy′ = y
    - y′ = x + y
    > e^{x + y} = e^x · e^y，可以分离；x + y 不能写成两个单变量函数之积。
    `,
  ],
  二阶线性微分方程: [
    (dice) => {
      // Separate ranges keep the two roots different; a double root would need the form (C₁ +
      // C₂x)e^{rx}, which is offered as a wrong option.
      const [a, b] = [dice.int(1, 4), dice.int(5, 8)]
      return single(
        `微分方程 y″ − ${a + b}y′ + ${a * b}y = 0 的通解是（　　）。`,
        `y = C_{1}e^{${a === 1 ? '' : a}x} + C_{2}e^{${b}x}`,
        [
          `y = C_{1}e^{−${a === 1 ? '' : a}x} + C_{2}e^{−${b}x}`,
          `y = (C_{1} + C_{2}x)e^{${a === 1 ? '' : a}x}`,
          `y = C_{1}cos ${b}x + C_{2}sin ${b}x`,
        ],
        `特征方程 r^2 − ${a + b}r + ${a * b} = 0 的根为 ${a} 和 ${b}。`,
      )
    },
    (dice) => {
      const a = dice.int(2, 9)
      // Since a starts at 2, a² never equals a, so the option that forgets the square root differs
      // from the right one.
      return single(
        `微分方程 y″ + ${a * a}y = 0 的通解是（　　）。`,
        `y = C_{1}cos ${a}x + C_{2}sin ${a}x`,
        [
          `y = C_{1}e^{${a}x} + C_{2}e^{−${a}x}`,
          `y = (C_{1} + C_{2}x)e^{${a}x}`,
          `y = C_{1}cos ${a * a}x + C_{2}sin ${a * a}x`,
        ],
        `特征根为 ±${a}i。`,
      )
    },
    (dice) => {
      const order = dice.int(1, 3)
      const marks = ['y′', 'y″', 'y‴']
      // The power is drawn on the spot and does not affect the answer: (y″)^4 is still of order 2.
      return blank(
        `微分方程 (${marks[order - 1]})^{${dice.int(2, 5)}} + xy = sin x 的阶数是 ______。`,
        order,
        '阶数由最高阶导数的阶决定，与次方无关。',
      )
    },
  ],
}

export const severalVariables: Points = {
  偏导数与全微分: [
    (dice) => {
      const [a, b, x, y] = [dice.int(2, 5), dice.int(2, 5), dice.int(1, 3), dice.int(1, 3)]
      // With a = 2, b = 3 at the point (1, 2) the derivative 2axy + by is 8 + 6 = 14.
      return blank(
        `设 z = ${terms([a, 'x^2y'], [b, 'xy'])}，则 z 对 x 的偏导数在点 (${x}, ${y}) 处的值为 ______。`,
        2 * a * x * y + b * y,
        `把 y 看作常数：z 对 x 的偏导数为 ${2 * a}xy + ${b}y。`,
      )
    },
    (dice) => {
      const [a, b] = [dice.int(3, 6), dice.int(3, 6)]
      // Exponents start at 3, so the lowered ones are at least 2 and never have to be hidden. This
      // question passes no explanation.
      return single(
        `设 z = x^{${a}}y^{${b}}，则 dz = （　　）。`,
        `${a}x^{${a - 1}}y^{${b}}dx + ${b}x^{${a}}y^{${b - 1}}dy`,
        [
          `${a * b}x^{${a - 1}}y^{${b - 1}}dxdy`,
          `${a}x^{${a - 1}}dx + ${b}y^{${b - 1}}dy`,
          `${b}x^{${a}}y^{${b - 1}}dx + ${a}x^{${a - 1}}y^{${b}}dy`,
        ],
      )
    },
    `
    若函数 z = f(x, y) 在点 (a, b) 处两个偏导数都存在，则它在该点一定连续。
    = 错
    > 与一元函数不同，偏导数存在不能保证连续。

    判断：级数 1 + {1//2} + {1//3} + … + {1//n} + … （　　）。
    + 发散
    - 收敛于 1
    - 收敛于 ln 2
    - 收敛于 2
    > 这是调和级数，虽然一般项趋于 0，但级数发散。

    下列级数中，收敛的有（　　）。
    + 一般项为 {1//n^2} 的级数
    + 一般项为 {(−1)^n//n} 的级数
    + 一般项为 {1//2^n} 的级数
    - 一般项为 {1//√n} 的级数
    - 一般项为 {n//n + 1} 的级数
    `,
  ],
  多元函数的极值: [
    (dice) => {
      const [a, b] = [dice.int(1, 6), dice.int(1, 6)]
      // Completing the squares gives (x − a)² + (y − b)² plus a constant, so a = 2, b = 5 shows
      // −4x − 10y and has its minimum at (2, 5).
      return single(
        `函数 f(x, y) = x^2 + y^2 − ${2 * a}x − ${2 * b}y 的极小值点是（　　）。`,
        `(${a}, ${b})`,
        [`(−${a}, −${b})`, `(${2 * a}, ${2 * b})`, '(0, 0)'],
        '令两个偏导数都等于 0。',
      )
    },
  ],
  二重积分: [
    (dice) => {
      const [a, b] = [dice.int(2, 6), dice.int(2, 6)]
      return blank(
        `设 D 为矩形区域 0 ≤ x ≤ ${a}，0 ≤ y ≤ ${b}，则二重积分 ∬_{D} 2 dxdy = ______。`,
        2 * a * b,
        '等于被积常数乘以区域的面积。',
      )
    },
  ],
  空间向量: [
    (dice) => {
      const [a, b, c] = [dice.int(1, 5), dice.int(-4, 4), dice.int(1, 5)]
      const [d, e] = [dice.int(1, 5), dice.int(1, 5)]
      // Only b and f can be negative, and they are the two coordinates that the stem formats with
      // number.
      const f = dice.int(-3, 3)
      return single(
        `已知向量 a = (${a}, ${number(b)}, ${c})，b = (${d}, ${e}, ${number(f)})，则 a · b = （　　）。`,
        a * d + b * e + c * f,
        [a + d + b + e + c + f, a * d - b * e + c * f, a * d + b * e - c * f],
        '对应坐标相乘再相加。',
      )
    },
    (dice) => {
      // Each triple has a whole diagonal, such as 7 for 2, 3, 6 and 13 for 3, 4, 12. Freely drawn
      // edges would mostly leave a square root.
      const [long, deep, high] = dice.one([
        [2, 3, 6],
        [1, 2, 2],
        [4, 4, 7],
        [2, 6, 9],
        [3, 4, 12],
      ])
      // The stem names no lengths and refers to the figure, so the edges passed to drawn are the
      // student's only source for them.
      return single(
        drawn('asked', '长方体的三条棱长如图所示，它的体对角线长为（　　）。', 'cuboid', long, deep, high),
        Math.hypot(long, deep, high),
        [long + deep + high, long * deep, high + 2],
        '体对角线的平方等于三条棱长的平方和。',
      )
    },
  ],
}
