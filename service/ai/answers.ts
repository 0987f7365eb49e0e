/**
 * Holds the assistant's prepared texts and picks an answer by the words of the question.
 * `answerTo` and `followUpsTo` look up the same row of `prepared`, so for one question the answer
 * and the follow-ups belong together. The texts mix headings, lists, a table, code and formulas,
 * which gives whatever renders them varied markup to cope with. Mind the backslashes of the
 * formulas: `String.raw` keeps them here, while ordinary strings have to double them.
 */
const limit = String.raw`## 解题思路

这是 $\frac{0}{0}$ 型极限，先用**等价无穷小**化简。

$$\lim_{x \to 0}\frac{1-\cos x}{x\sin x}=\lim_{x \to 0}\frac{\frac{1}{2}x^2}{x^2}=\frac{1}{2}$$

常用的替换（$x \to 0$）：

- $\sin x \sim x$
- $1-\cos x \sim \frac{1}{2}x^2$
- $\ln(1+x) \sim x$

注意：只有**乘除**中的因子可以直接替换，当 $0<x<1$ 时可以代入数值检验。`

const code = `## 二分查找

每次把区间缩小一半，时间复杂度是 $O(\\log n)$。

\`\`\`python
def search(items, goal):
    low, high = 0, len(items) - 1
    while low <= high:
        middle = (low + high) // 2  # 取中点
        if items[middle] == goal:
            return middle
        if items[middle] < goal:
            low = middle + 1
        else:
            high = middle - 1
    return -1
\`\`\`

前提是 \`items\` **已经有序**。`

const plan = `## 复习建议

想稳在 500~550分，可以把一天分成三段：

- **早上**：背 50 个单词，朗读一篇范文
- **下午**：做一套真题，严格计时
- **晚上**：整理错题，写下错因

坚持两周后再做一次模考，看看哪一科提升最慢。`

const colleges = `## 怎么选院校

按“冲、稳、保”各选两所，再比较专业和城市：

| 梯度 | 与往年线的分差 | 建议 |
| --- | --- | --- |
| 冲 | 低 5~10分 | 服从调剂 |
| 稳 | 高 5~15分 | 选最喜欢的专业 |
| 保 | 高 20分以上 | 一定要填 |

排名比分数更可靠，请对照近三年的**录取位次**。`

const translation = `**Practice makes perfect.**（熟能生巧。）

### 语法拓展

- 主语 *practice* 是不可数名词，谓语用第三人称单数
- **make + 形容词** 表示“使……变得”，如 *make it clear*`

/** What the assistant asks, one after the other, when it guides. */
export const guidedSteps = [
  '好的，我们一步一步来。\n\n**第一步**：把 $x=0$ 代入，分子和分母分别等于多少？',
  '对，这是 $\\frac{0}{0}$ 型。\n\n**第二步**：$1-\\cos x$ 可以换成哪个等价无穷小？',
  '很好！\n\n**第三步**：把分母也换掉，约分之后得到多少？',
  '完全正确，答案是 $\\frac{1}{2}$。先判断类型，再替换，最后约分，这类题都是这个思路。',
]

/**
 * Tried from top to bottom, and the first match wins. "二分查找第3题" contains 题 and a digit, yet gets
 * the code answer because 查找 is tested earlier. `/^/` matches any string, even an empty one, so it
 * has to stay last: rows below it would never be reached.
 */
const prepared: [about: RegExp, answer: string, followUps: string[]][] = [
  [/互译专家/, translation, ['再给我两个同类的句子', '不可数名词有哪些常见的？']],
  [/代码|编程|算法|查找|python/i, code, ['二分查找怎么写成递归？', '还有哪些常考的查找算法？']],
  [/院校|择校|志愿|学校/, colleges, ['志愿要不要服从调剂？', '怎么查院校的录取位次？']],
  [/极限|导数|函数|数学|题|\d/, limit, ['什么时候不能用等价无穷小求极限？', '再出一道类似的题']],
  [/^/, plan, ['错题应该怎么整理？', '怎么选适合自己的院校？']],
]

/**
 * The `!` rests on that last row; without it, an unmatched question would make both callers throw.
 */
const preparedFor = (question: string) => prepared.find(([about]) => about.test(question))!

/** Fits the question well enough to be worth reading. */
export const answerTo = (question: string): string => preparedFor(question)[1]
export const followUpsTo = (question: string): string[] => preparedFor(question)[2]

export const pictureAnswer = limit

export const reasoning = '先判断这个问题考的是什么，再挑最省力的方法，最后提醒容易出错的地方。'

export const correction = `## 批改结果：3 / 4

- 第 1、2、4 题**正确**
- 第 3 题漏了系数：$(x^2)'=2x$，不是 $x$`

/** The contents of the day, by their `type`: the user's words for each, and the text. */
export const today: Record<string, [name: string, text: string]> = {
  1: ['今日新闻', '## 今日新闻\n\n- 多地公布专升本考试安排，报名即将开始\n- 高校图书馆延长开放时间，方便考生自习'],
  2: ['每日笑话', '老师问：“作业为什么只写了一半？”\n\n小明答：“另一半**同理可得**。”'],
  3: ['历史今日', '## 历史上的今天\n\n- 去年的今天，你还没有认识这么多公式\n- 明年的今天，你会感谢现在坚持的自己'],
}
