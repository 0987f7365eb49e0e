/*
 * Supplies the question pools for limits and continuity. Generators choose their numbers backwards
 * from a known result, for example building a numerator from its roots, so that the limit exists
 * in the intended form and the answer needs only simple arithmetic. The wording, options and
 * explanation reuse the same draws, and the fixed questions in the text blocks cover theory that
 * has no numbers to vary. Nothing is shared between calls, and limitPoints groups the finished
 * lists by topic.
 */
import { blank, judge, single, sum, type Source } from '../../draft'
import { drawn } from '../../drawings'
import { figure, number, polynomial, ratio, terms, typedRatio } from '../writing'

const sequences: Source[] = [
  (dice) => {
    // Only a and c decide the limit, so 3n² over 2n² gives 3/2 whatever the lower terms are.
    // polynomial() writes in x, hence the swap to n.
    const [a, b, c, d, e] = [dice.int(2, 9), dice.int(1, 9), dice.int(2, 7), dice.int(1, 9), dice.int(1, 9)]
    return single(
      `lim_{n→∞} {${polynomial(a, b, 1).replaceAll('x', 'n')}//${polynomial(c, d, e).replaceAll('x', 'n')}} = （　　）。`,
      ratio(a, c),
      [ratio(b, d), ratio(1, e), '0', '∞', ratio(c, a)],
      '分子、分母次数相同，极限等于最高次项系数之比。',
    )
  },
  (dice) => {
    // Rationalising leaves an over √(n² + an) + n, which tends to a/2; a = 6 gives 3.
    const a = dice.int(1, 12)
    return single(
      `lim_{n→∞} (√(${terms([1, 'n^2'], [a, 'n'])}) − n) = （　　）。`,
      ratio(a, 2),
      ['0', a, '∞', ratio(a, 4)],
      `分子有理化，得 {${a === 1 ? '' : a}n//√(${terms([1, 'n^2'], [a, 'n'])}) + n}，再同除以 n。`,
    )
  },
  (dice) => {
    // The sum is n(n + 1)/2, so the limit is 1/(2a), or 1/6 for a = 3. The blank takes its answer
    // from typedRatio(), where the choice questions use ratio().
    const a = dice.int(1, 9)
    return blank(
      `lim_{n→∞} {1 + 2 + … + n//${a === 1 ? '' : a}n^2} = ______。（用分数表示）`,
      typedRatio(1, 2 * a),
      `分子等于 {n(n + 1)//2}，所以极限为 {1//${2 * a}}。`,
    )
  },
  (dice) => {
    // base must exceed 1 for the series to converge and for base − 1 to be a usable denominator.
    // Base 3 gives 1/2.
    const base = dice.int(2, 9)
    return single(
      `lim_{n→∞} ({1//${base}} + {1//${base ** 2}} + … + {1//${base}^n}) = （　　）。`,
      ratio(1, base - 1),
      [ratio(1, base), ratio(base, base - 1), ratio(1, base + 1), '0'],
      `首项和公比都是 {1//${base}} 的等比数列，和的极限为 {1/${base}//1 − 1/${base}}。`,
    )
  },
  (dice) => {
    // The two ranges do not overlap, so large is the bigger base and the squeeze between large and
    // large · 2^{1/n} holds.
    const [small, large] = [dice.int(2, 5), dice.int(6, 9)]
    return single(
      `lim_{n→∞} (${small}^n + ${large}^n)^{1/n} = （　　）。`,
      large,
      [small, small + large, 1, small * large],
      `由 ${large} < (${small}^n + ${large}^n)^{1/n} < ${large} · 2^{1/n}，用夹逼准则。`,
    )
  },
  `
  有界数列必有极限。
  = 错
  > 例如数列 1，−1，1，−1，… 有界但没有极限。单调有界的数列才必有极限。

  收敛数列一定有界。
  = 对

  下列数列中，收敛的有（　　）。
  + {n + 1//n}
  + {(−1)^n//n}
  + (1 + {1//n})^n
  - (−1)^n
  - sin {nπ//2}
  > 前三个依次收敛于 1、0 和 e；后两个在几个值之间摆动。

  论述：有人说“如果数列 x_{n} 的每一项都大于 0，并且极限存在，那么极限一定大于 0”。这种说法对吗？请说明理由，并给出正确的结论。
  = 不对。例如 x_{n} = {1//n}，每一项都大于 0，但极限等于 0。<br>正确的结论是：极限大于或等于 0。反过来，如果极限大于 0，那么从某一项起，数列的各项都大于 0（保号性）。
  `,
]

const computing: Source[] = [
  (dice) => {
    const a = dice.int(1, 6)
    // r is negative, so it differs from a and the explanation can print x + (−r) with a plus sign.
    // With a = 3 and r = −2 the numerator is x² − x − 6 and the limit is 3 + 2 = 5.
    const r = dice.int(-5, -1)
    return single(
      `lim_{x→${a}} {${polynomial(1, -(a + r), a * r)}//x − ${a}} = （　　）。`,
      a - r,
      [a + r, 0, '∞', r],
      `分子分解为 (x − ${a})(x + ${-r})，约去公因式后代入 x = ${a}。`,
    )
  },
  (dice) => {
    // Using a² under the root makes the numerator vanish at 0, which gives the 0/0 form. The limit
    // is 1/(2a), so 1/6 for a = 3.
    const a = dice.int(1, 7)
    return single(
      `lim_{x→0} {√(x + ${a * a}) − ${a}//x} = （　　）。`,
      ratio(1, 2 * a),
      [ratio(1, a), ratio(1, a * a), '0', 2 * a],
      `分子有理化，得 {1//√(x + ${a * a}) + ${a}}。`,
    )
  },
  (dice) => {
    const [a, b, more] = [dice.int(2, 8), dice.int(2, 8), dice.int(1, 9)]
    // Chooses between a quadratic over a cubic, which tends to 0, and a cubic over a quadratic,
    // which tends to ∞. The opposite result is then offered as a wrong option.
    const isLower = dice.int(0, 1) === 0
    return single(
      isLower
        ? `lim_{x→∞} {${polynomial(a, 0, more)}//${polynomial(b, 0, 0, -1)}} = （　　）。`
        : `lim_{x→∞} {${polynomial(a, 0, 0, more)}//${polynomial(b, more, 0)}} = （　　）。`,
      isLower ? '0' : '∞',
      [ratio(a, b), isLower ? '∞' : '0', ratio(b, a), '1', '−1'],
      isLower ? '分子的次数低于分母，极限为 0。' : '分子的次数高于分母，极限为 ∞。',
    )
  },
  (dice) => {
    // A finite limit forces a to be a root of the numerator, and the other root is r = a − limit.
    // With a = 4 and limit 3, r is 1, the numerator is x² − 5x + 4 and k = 3 − 8 = −5.
    const [a, limit] = [dice.int(1, 5), dice.int(2, 9)]
    return blank(
      `已知 lim_{x→${a}} {x^2 + kx + c//x − ${a}} = ${limit}，则 k = ______。`,
      limit - 2 * a,
      `分子在 x = ${a} 处必为 0，可设为 (x − ${a})(x − r)，极限为 ${a} − r = ${limit}，于是 k = −(${a} + r) = ${number(limit - 2 * a)}。`,
    )
  },
  (dice) => {
    const [at, left] = [dice.int(-1, 1), dice.int(1, 3)]
    // left is positive and right negative, so the one-sided limits differ and the graph has a real
    // jump.
    const right = -dice.int(1, 3)
    const [side, value] = dice.one([
      ['左', left],
      ['右', right],
    ] as const)
    // Both one-sided values are listed among the wrong options, and one of them is the answer, so
    // the question relies on single() to leave the repeat out.
    return single(
      drawn(
        'asked',
        `函数 f(x) 的图形如下，当 x 从${side}侧趋于 ${number(at)} 时，f(x) 的极限是（　　）。`,
        'jump',
        at,
        left,
        right,
        left,
      ),
      value,
      [left, right, at, 0, '不存在'],
      `从${side}侧沿图形走向 x = ${number(at)}，纵坐标趋于 ${number(value)}。`,
    )
  },
  (dice) => {
    // The limit is (a + b)/2. An even sum also gets its whole value appended, so 3 and 5 show 8/2
    // = 4, while an odd sum stays a fraction.
    const [a, b] = [dice.int(2, 6), dice.int(1, 5)]
    return sum(
      `求极限 lim_{x→0} {√(1 + ${a}x) − √(1 − ${b}x)//x}。`,
      `原式 = lim_{x→0} {(1 + ${a}x) − (1 − ${b}x)//x[√(1 + ${a}x) + √(1 − ${b}x)]} = {${a + b}//2}${(a + b) % 2 ? '' : ` = ${(a + b) / 2}`}。`,
      '含根式之差时，先把分子有理化。',
    )
  },
  (dice) => {
    const a = dice.int(2, 9)
    return judge(`lim_{x→0} {|x|//${a}x} 不存在。`, true, `右极限为 {1//${a}}，左极限为 −{1//${a}}，两者不相等。`)
  },
  `
  若 lim_{x→a} f(x) 存在，则 f(x) 在 x = a 处一定有定义。
  = 错
  > 极限只与 a 附近的取值有关，与 f(x) 在 a 处是否有定义无关。

  当 x→0 时，下列极限存在的有（　　）。
  + x sin {1//x}
  + {sin x//x}
  + {1 − cos x//x}
  - sin {1//x}
  - e^{1/x}
  > x sin {1//x} 是无穷小与有界函数之积，极限为 0；e^{1/x} 的左极限为 0，右极限为 +∞。

  lim_{x→0} e^{1/x} = （　　）。
  + 不存在，也不是 ∞
  - 0
  - +∞
  - 1

  计算：设 f(x) = {2x + |x|//4x − 3|x|}，讨论当 x→0 时 f(x) 的极限是否存在。
  = 当 x > 0 时，f(x) = {3x//x} = 3，右极限为 3；<br>当 x < 0 时，f(x) = {x//7x} = {1//7}，左极限为 {1//7}。<br>左、右极限不相等，所以极限不存在。
  > 含绝对值时分左右讨论。
  `,
]

const importantLimits: Source[] = [
  (dice) => {
    // Both numbers come from one draw on one list because they have to differ: equal ones would
    // make the limit 1, which is a wrong option here.
    const [a, b] = dice.some([2, 3, 4, 5, 6, 7, 8, 9], 2)
    return single(
      `lim_{x→0} {sin ${a}x//${b}x} = （　　）。`,
      ratio(a, b),
      [ratio(b, a), '1', '0', a],
      `把分母凑成 ${a}x：原式 = {${a}//${b}} · lim_{x→0} {sin ${a}x//${a}x}。`,
    )
  },
  (dice) => {
    // The tangent's coefficient is a multiple of b, so the answer is the whole number a: tan 12x
    // over sin 3x gives 4.
    const [a, b] = [dice.int(2, 9), dice.int(2, 6)]
    return blank(
      `lim_{x→0} {tan ${a * b}x//sin ${b}x} = ______。`,
      a,
      `x→0 时 tan ${a * b}x ~ ${a * b}x，sin ${b}x ~ ${b}x。`,
    )
  },
  (dice) => {
    const [a, b] = [dice.int(2, 6), dice.int(2, 6)]
    return single(
      `lim_{x→∞} (1 + {${a}//x})^{${b}x} = （　　）。`,
      `e^{${a * b}}`,
      [`e^{${a + b}}`, `e^{${a}}`, 'e', '1'],
      `凑成 [(1 + {${a}//x})^{x/${a}}] 的 ${a * b} 次方。`,
    )
  },
  (dice) => {
    // Starting at 2 keeps e^{−a} different from the wrong option e^{−1/a}.
    const a = dice.int(2, 9)
    return single(
      `lim_{x→0} (1 − ${a}x)^{1/x} = （　　）。`,
      `e^{−${a}}`,
      [`e^{${a}}`, `e^{−1/${a}}`, '1', `e^{1/${a}}`],
      `令 t = −${a}x，则 {1//x} = −{${a}//t}，原式 = lim_{t→0} [(1 + t)^{1/t}]^{−${a}}。`,
    )
  },
  (dice) => {
    // Numerator and denominator tend to e^a and e^{−b}, so the exponents add: a = 3 and b = 2 give
    // e^5. When a equals b, the wrong option e^{a − b} is written as 1 instead of e^0.
    const [a, b] = [dice.int(1, 5), dice.int(1, 5)]
    return single(
      `lim_{x→∞} ({x + ${a}//x − ${b}})^x = （　　）。`,
      `e^{${a + b}}`,
      [a === b ? '1' : `e^{${number(a - b)}}`, `e^{${a * b + 1}}`, 'e', '∞'],
      `分子、分母同除以 x，分别趋于 e^{${a}} 和 e^{−${b}}。`,
    )
  },
  (dice) => {
    const a = dice.int(2, 9)
    // The same expression has two different limits: a at infinity, where the angle tends to 0, and
    // 0 at zero, where the sine is merely bounded. Each serves as a wrong option for the other.
    const atInfinity = dice.int(0, 1) === 0
    return single(
      `lim_{x→${atInfinity ? '∞' : '0'}} x sin {${a}//x} = （　　）。`,
      atInfinity ? a : 0,
      [atInfinity ? 0 : a, 1, '∞', '不存在'],
      atInfinity ? `令 t = {1//x}，原式 = lim_{t→0} {sin ${a}t//t} = ${a}。` : '无穷小 x 与有界函数的乘积仍是无穷小。',
    )
  },
  (dice) => {
    // The answer a²/(2b) gets a second, reduced form only if ratio() returns different text, so
    // this comparison depends on its {top//bottom} notation. a = 4 and b = 3 show 16/6 = 8/3; a =
    // 3 and b = 2 show just 9/4.
    const [a, b] = [dice.int(2, 6), dice.int(1, 4)]
    return sum(
      `求极限 lim_{x→0} {1 − cos ${a}x//${b === 1 ? '' : b}x sin x}。`,
      `x→0 时，1 − cos ${a}x ~ {${a * a}x^2//2}，sin x ~ x，<br>原式 = {${a * a}//${2 * b}}${ratio(a * a, 2 * b) === `{${a * a}//${2 * b}}` ? '' : ` = ${ratio(a * a, 2 * b)}`}。`,
      '乘除运算中可以用等价无穷小代换。',
    )
  },
  `
  下列等式成立的是（　　）。
  + lim_{x→∞} x sin {1//x} = 1
  - lim_{x→∞} {sin x//x} = 1
  - lim_{x→0} x sin {1//x} = 1
  - lim_{x→0} {sin(1/x)//1/x} = 1
  > 重要极限的条件是角趋于 0。只有第一个式子满足：x→∞ 时 {1//x}→0。

  简答：写出两个重要极限，并说明各自适用于哪一类未定式。
  = lim_{x→0} {sin x//x} = 1，适用于含三角函数的 {0//0} 型；<br>lim_{x→∞} (1 + {1//x})^x = e，适用于 1^{∞} 型。
  `,
]

const infinitesimals: Source[] = [
  (dice) => {
    const a = dice.int(2, 9)
    // The factor is the coefficient of x in the equivalent infinitesimal; the square root halves
    // it, so √(1 + 6x) − 1 goes with 3x.
    const [name, factor] = dice.one([
      [`ln(1 + ${a}x)`, ratio(a, 1)],
      [`e^{${a}x} − 1`, ratio(a, 1)],
      [`√(1 + ${a}x) − 1`, ratio(a, 2)],
      [`arctan ${a}x`, ratio(a, 1)],
    ])
    // Drops a coefficient of 1, so √(1 + 2x) − 1 is matched with x and not 1x.
    const by = (one: string) => `${one === '1' ? '' : one}x`
    // One of the first two options equals the answer whichever name was drawn, so single() has to
    // cope with the repeat.
    return single(`当 x→0 时，${name} 的等价无穷小是（　　）。`, by(factor), [
      by(ratio(a, 1)),
      by(ratio(a, 2)),
      'x',
      by(ratio(1, a)),
      by(ratio(2 * a, 1)),
    ])
  },
  (dice) => {
    // a is even so that k = a²/2 is whole: a = 6 gives 18.
    const a = dice.int(1, 6) * 2
    return blank(
      `当 x→0 时，kx^2 与 1 − cos ${a}x 是等价无穷小，则 k = ______。`,
      (a * a) / 2,
      `1 − cos ${a}x ~ {(${a}x)^2//2} = ${(a * a) / 2}x^2。`,
    )
  },
  (dice) => {
    const [a, b] = [dice.int(2, 9), dice.int(2, 9)]
    // Each row holds a statement, its truth value and the reason, and must stay correct for all
    // draws of a and b. The const assertion keeps the three positions separately typed.
    const [text, isTrue, why] = dice.one([
      [`${a}x^2 + ${b}x^3 是 x 的高阶无穷小`, true, '两者之比趋于 0。'],
      [`${a}x + ${b}x^2 是 x 的高阶无穷小`, false, `两者之比趋于 ${a}，是同阶无穷小。`],
      [`sin ${a}x 与 ${b}x 是同阶无穷小`, true, `两者之比趋于 {${a}//${b}}，不为 0。`],
    ] as const)
    return judge(`当 x→0 时，${text}。`, isTrue, why)
  },
  (dice) => {
    const a = dice.int(2, 8)
    return single(
      `lim_{x→0} {e^{${a}x} − 1//ln(1 + 2x)} = （　　）。`,
      ratio(a, 2),
      [a, '1', '2', ratio(2, a)],
      `用等价无穷小代换：e^{${a}x} − 1 ~ ${a}x，ln(1 + 2x) ~ 2x。`,
    )
  },
  `
  当 x→0 时，tan x − sin x 是 x 的（　　）。
  + 三阶无穷小
  - 一阶无穷小
  - 二阶无穷小
  - 四阶无穷小
  > tan x − sin x = tan x(1 − cos x) ~ x · {x^2//2} = {x^3//2}。注意：加减运算中不能直接代换。

  当 x→0 时，与 x 等价的无穷小有（　　）。
  + sin x
  + ln(1 + x)
  + e^x − 1
  - 1 − cos x
  - √(1 + x) − 1

  无穷小就是非常小的数。
  = 错
  > 无穷小是极限为 0 的变量。除 0 以外，任何固定的数都不是无穷小。

  简答：求极限时，为什么在加减运算中一般不能直接用等价无穷小代换？
  = 代换时略去了高阶部分。乘除时这部分不影响极限；加减时主要部分可能互相抵消，被略去的高阶部分反而起决定作用。<br>例如 lim_{x→0} {tan x − sin x//x^3} = {1//2}，若直接代换会误得 0。
  `,
]

const continuity: Source[] = [
  (dice) => {
    const a = dice.int(2, 12)
    return blank(
      `设 f(x) = {sin ${a}x//x}（x ≠ 0），f(0) = k。若 f(x) 在 x = 0 处连续，则 k = ______。`,
      a,
      `k 应等于 f(x) 在 x→0 时的极限 ${a}。`,
    )
  },
  (dice) => {
    const a = dice.int(1, 9)
    return single(
      `函数 f(x) = {x^2 − ${a * a}//x − ${a}}（x ≠ ${a}），补充定义 f(${a}) = （　　），可使 f(x) 在 x = ${a} 处连续。`,
      2 * a,
      [0, a, a * a],
      `lim_{x→${a}} f(x) = lim_{x→${a}} (x + ${a}) = ${2 * a}。`,
    )
  },
  (dice) => {
    // Only b matters, since e^0 = 1 turns continuity into 1 + a = b; b = 5 gives 4. The a in the
    // question is the unknown, and k merely varies the slope.
    const [b, k] = [dice.int(2, 9), dice.int(2, 6)]
    return blank(
      `设 f(x) = e^x + a（x < 0），f(x) = ${polynomial(k, b)}（x ≥ 0）。若 f(x) 在 x = 0 处连续，则 a = ______。`,
      b - 1,
      `左极限为 1 + a，右极限和函数值为 ${b}，令两者相等。`,
    )
  },
  (dice) => {
    const a = dice.int(1, 8)
    const kinds = ['可去间断点', '跳跃间断点', '无穷间断点', '振荡间断点']
    // The number in each row is an index into kinds, so reordering that list would change the
    // answers. The whole list is also passed as the wrong options, the right one included.
    const [f, kind, why] = dice.one([
      [`{x^2 − ${a * a}//x − ${a}}`, 0, '极限存在，但函数在该点没有定义。'],
      [`{|x − ${a}|//x − ${a}}`, 1, '左极限为 −1，右极限为 1。'],
      [`{1//x − ${a}}`, 2, '极限为 ∞。'],
      [`sin {1//x − ${a}}`, 3, '函数值在 −1 与 1 之间无限次摆动。'],
    ] as const)
    return single(`x = ${a} 是函数 f(x) = ${f} 的（　　）。`, kinds[kind], kinds, why)
  },
  (dice) => {
    // Separate ranges keep a and b distinct, so x − a cancels once and leaves a single infinite
    // discontinuity at b. That makes the statement false for every draw.
    const [a, b] = [dice.int(1, 4), dice.int(5, 9)]
    return judge(
      `函数 f(x) = {x − ${a}//${polynomial(1, -a - b, a * b)}} 有两个无穷间断点。`,
      false,
      `分母为 (x − ${a})(x − ${b})。x = ${a} 处极限存在，是可去间断点；只有 x = ${b} 是无穷间断点。`,
    )
  },
  (dice) => {
    const [a, root] = [dice.int(1, 5), dice.int(1, 3)]
    // Places b halfway between the values of x³ + ax at root and root + 1, rounded down, so the
    // sign changes strictly inside that interval. For root 1 and a = 2 the values are 3 and 12, b
    // is 7, and f goes from −4 to 5. As a is positive, f is increasing and no other interval holds
    // a root.
    const b = (root ** 3 + a * root + (root + 1) ** 3 + a * (root + 1)) >> 1
    return single(
      `方程 ${polynomial(1, 0, a, -b)} = 0 在下列哪个区间内必有实根？（　　）`,
      `(${root}, ${root + 1})`,
      [`(${root + 1}, ${root + 2})`, `(${root - 1}, ${root})`, `(${root + 2}, ${root + 3})`],
      `设 f(x) 为方程左边，f(${root}) = ${number(root ** 3 + a * root - b)} < 0，f(${root + 1}) = ${(root + 1) ** 3 + a * (root + 1) - b} > 0，由零点定理可知。`,
    )
  },
  (dice) => {
    // Opposite signs for left and right guarantee that the limits differ, which the answer depends
    // on.
    const [at, left, right] = [dice.int(-1, 1), dice.int(1, 2), -dice.int(1, 2)]
    return single(
      `函数的图形如下，x = ${number(at)} 是它的（　　）。${figure('jump', at, left, right, right)}`,
      '跳跃间断点',
      ['可去间断点', '无穷间断点', '连续点'],
      '左、右极限都存在但不相等。',
    )
  },
  `
  若 f(x) 在 [a, b] 上连续，则它在 [a, b] 上（　　）。
  + 必有最大值和最小值
  + 必有界
  + 可取到最大值与最小值之间的一切值
  - 必单调
  - 必有零点
  > 这是闭区间上连续函数的三个基本性质。必有零点还需要 f(a) 与 f(b) 异号。

  论述：证明方程 x = cos x 在 (0, {π//2}) 内有且只有一个实根。
  = 设 f(x) = x − cos x，它在 [0, {π//2}] 上连续。<br>f(0) = −1 < 0，f({π//2}) = {π//2} > 0，由零点定理，至少有一个实根。<br>又 f′(x) = 1 + sin x > 0，f(x) 严格单调增加，所以至多有一个实根。<br>因此有且只有一个实根。

  初等函数在其定义区间内都是连续的。
  = 对

  若函数 |f(x)| 在 x = a 处连续，则 f(x) 在 x = a 处也连续。
  = 错
  > 例如 f(x) 在有理点取 1、在无理点取 −1，|f(x)| = 1 处处连续，而 f(x) 处处不连续。
  `,
]

/**
 * The limit topics sit one level deeper than continuity, so code walking this object meets lists
 * at two depths.
 */
export const limitPoints = {
  极限: {
    数列极限: sequences,
    函数极限的计算: computing,
    两个重要极限: importantLimits,
    无穷小的比较: infinitesimals,
  },
  函数的连续性: continuity,
}
