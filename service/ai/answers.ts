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

const guided = '好的，我们一步一步来。\n\n**第一步**：把 $x=0$ 代入，分子和分母分别等于多少？'

const prepared: [about: RegExp, answer: string][] = [
  [/引导式学习法/, guided],
  [/代码|编程|算法|查找|python/i, code],
  [/极限|导数|函数|数学|题|\d/, limit],
]

/** Fits the question well enough to be worth reading. */
export const answerTo = (question: string): string => prepared.find(([about]) => about.test(question))?.[1] ?? plan

export const pictureAnswer = limit

export const reasoning = '先判断这个问题考的是什么，再挑最省力的方法，最后提醒容易出错的地方。'
