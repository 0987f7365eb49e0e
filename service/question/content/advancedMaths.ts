/*
 * Supplies two calculus chapters, one made by families with drawn coefficients and one typed out.
 */
import type { Chapter } from '.'
import { judge, single } from '../draft'

export const advancedMaths: Chapter[] = [
  {
    name: '函数、极限与连续',
    size: 300,
    points: {
      函数: [
        (dice) => {
          // With 3 and 4 the answer is 10, against 2, 7 and 14. Neither number can be zero, so no
          // wrong answer equals it.
          const [a, b] = [dice.int(2, 9), dice.int(1, 60)]
          return single(`设 f(x) = ${a}x + ${b}，则 f(2) = （　　）。`, 2 * a + b, [2 * a - b, a + b, 2 * a + 2 * b], `代入 x = 2，得 ${a} × 2 + ${b} = ${2 * a + b}。`)
        },
      ],
      极限: [
        (dice) => {
          const [a, b] = [dice.int(2, 40), dice.int(2, 40)]
          return judge(`当 x→0 时，${a}x 与 ${b}x 是同阶无穷小。`, true, `两者之比的极限为 ${a}/${b}，是不为零的常数。`)
        },
      ],
    },
  },
  { name: '导数与微分', points: { 导数: ['函数 y = x³ 在 x = 1 处的导数为（　　）。\n+ 3\n- 1\n- 2\n- 0\n> y′ = 3x²，代入 x = 1 得 3。'] } },
]
