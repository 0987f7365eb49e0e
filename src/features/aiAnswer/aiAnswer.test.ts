import { describe, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { followAnswer } from './blocks'
import { converters, parseMarkdown, readableText } from './markdown'
import { collectAnswer, textQuestion } from './stream'
import { useTyping, withoutHalfTag } from './typing'

vi.mock('@/common/appConfig', () => ({ baseUrl: '' }))

describe.each(['android', 'ios'] as const)('on %s', (platform) => {
  const convert = (text: string) => parseMarkdown(text, converters[platform])

  test.each([
    ['**粗** $a*b*c_1_2$', '<strong>粗</strong> $a*b*c_1_2$'],
    ['$$x\n*y*\n$$', '$$x\n*y*\n$$'],
    ['\\(a_1\\) \\[b_2\\] (\\frac*a*)', '\\(a_1\\) \\[b_2\\] (\\frac*a*)'],
    ['> 得\n> $$\n> x\n> $$', '$$\nx\n$$'],
    ['$a<b$ 之后', '$a&lt;b$ 之后'],
    ['@@MATH0@@ 和 $x$', '@@MATH0@@ 和 $x$'],
    ['`a*b*c < $&`', '<code>a*b*c &lt; $&amp;</code>'],
    ['```\nprint("\\n") # a*b*c\n```', 'print(&quot;\\n&quot;) # a*b*c\n</code></pre>'],
    ['### 小结', '<h3>小结</h3>'],
    ['* 一\n* 二', '<li>二</li>'],
    ['[题](https://a.cn/?b=1&c=2)', '<a href="https://a.cn/?b=1&amp;c=2">题</a>'],
    ["`awk '{print $5}'` **取** (`\\n`) $x$", '</code> <strong>取</strong> (<code>\\n</code>) $x$'],
    ['$20 打折后 *只要* $16，$x$', '$20 打折后 <em>只要</em> $16，$x$'],
    ['$5 a day, *or* $x$', '$5 a day, <em>or</em> $x$'],
    ['**$5**，*每支* $3元$，*共* $x$ 元', '<strong>$5</strong>，<em>每支</em> $3元$，<em>共</em> $x$ 元'],
    ['A$1 *行*\n| $A1 |', 'A$1 <em>行</em>'],
    ['$ 是行尾，`a$`，$$ 是进程，`$$`', '$ 是行尾，<code>a$</code>，$$ 是进程，<code>$$</code>'],
    ['**解析：**选项 **$x$**为', '<strong>解析：</strong>选项 <strong>$x$</strong>为'],
    ['500~550分，$a$~$b$', '500~550分，$a$~$b$'],
    ['2*3*4=24，a*b*c', '2*3*4=24，a*b*c'],
    ['C# 和 Java，F## 调', 'C# 和 Java，F## 调'],
    ['*重点*和*a*', '<em>重点</em>和<em>a</em>'],
    ['\\[a \\\\[4pt] b_1_\\] \\[x', '\\[a \\\\[4pt] b_1_\\] '],
    ['`\\begin{align}` 和 `\\end{align}`', '\\begin{align}</code> 和 <code>'],
    ...['alignedat', 'subarray', 'multlined'].map((name) => {
      const formula = `\\begin{${name}}{1}*a*\\end{${name}}`
      return [formula, formula]
    }),
    ['\\begin{document} **正文** \\end{document}', '<strong>正文</strong>'],
    [
      '\\begin{align}\na &= \\begin{cases} 1 \\\\ 2 \\end{cases} \\\\\nb &= c\n\\end{align} **完**',
      '\\begin{align}\na &amp;= \\begin{cases} 1 \\\\ 2 \\end{cases} \\\\\nb &amp;= c\n\\end{align} <strong>完',
    ],
  ])('%j', (text, html) => expect(convert(text)).toContain(html))

  test.each([
    '<img src=x onerror=alert(1)>',
    '[点我](javascript:alert(1))',
    '[点我](data:text/html,x)',
    '[点我](https://a.cn/"onmouseover="alert`1`)',
    '[点我](https://a.cn/$"onmouseover="x$)',
    '```"><img src=x onerror=alert(1)>\ncode\n```',
    '$<img src=x onerror=alert(1)>$',
  ])('%j brings no markup', (text) => {
    expect(
      convert(text).replace(/<\/?(p|pre|code)( class="[\w -]*")?>|<a href="https:[^"]*">|<\/a>/g, ''),
    ).not.toContain('<')
  })

  test.each(['[', '$1', '\\[', '\\(', '(\\', '\\begin{align}', '`', '```'])(
    '%j without an end, again and again, takes no time',
    (part) => {
      const start = performance.now()
      convert(part.repeat(150000 / part.length))
      expect(performance.now() - start).toBeLessThan(5000)
    },
  )

  test('a copy reads as the text does', () => {
    const text = '**若** $a<b$ & "c"\n则\n```python\nprint(\'&lt;\')\n```'
    expect(readableText(text, converters[platform])).toBe('若 $a<b$ & "c"\n则\nprint(\'&lt;\')')
  })

  test('a growing text keeps its closed blocks, and ends as the whole one', () => {
    const text =
      '## 解\n\n设 $x$。\n\n$$\na\n\nb\n$$\n\n1. 一\n\n2. 二\n\n```c\nint a;\n\nint b;\n```\n\n| a | b |\n| - | - |\n| 1 | 2 |\n\n**完**'
    const follow = followAnswer(convert)
    let before: string[] = []
    for (let length = 1; length <= text.length; length++) {
      const blocks = follow(text.slice(0, length), true)
      expect(blocks.slice(0, Math.max(0, before.length - 1))).toEqual(before.slice(0, -1))
      before = blocks
    }
    expect(before).toHaveLength(6)
    expect(before[2]).toContain('$$\na\n\nb\n$$')
    expect(follow(text).join('')).toBe(convert(text))
    if (platform === 'ios') expect(follow(text)).toEqual(before)
  })

  const gap = '\u200b'
  test.each([
    ['设 $\\frac{1', `设 ${gap}`],
    ['其中\n- $x', `其中\n- ${gap}`],
    ['$a$ 与 \\(b', `$a$ 与 ${gap}`],
    ['得\n$$\n当 x \\to', `得\n${gap}`],
    ['面积 $S_{阴影', `面积 ${gap}`],
    ['设 $\\text{当 }\n1', `设 ${gap}`],
    ['$5 and $6 for two, $增长率=\\f', `$5 and $6 for two, ${gap}`],
    ['\\[\n\\begin{matrix}1\\end{matrix}\n', gap],
    ['\\begin{align}a\\end{ali', gap],
    ['$$\n\\begin{align}a\\end{align}\n$', gap],
    ['得\n\\beg', `得\n${gap}`],
    ...[
      '$5 和',
      '$5\n元',
      '$5 and more',
      '$HOME 是',
      '$ 是 `a` 的',
      '$$x\n\n后',
      '```sh\necho $HOME',
      '`$a` b',
      '\\begin{document}\n\na',
    ].map((text) => [text, text]),
  ])('%j shows as %j while it grows', (text, shown) =>
    expect(followAnswer(convert)(text, true).join('')).toBe(convert(shown)),
  )

  test('an answer with two lists is not drawn anew at its end', () => {
    const text = '- 一\n- 二\n\n其次\n\n- 三\n\n完'
    const follow = followAnswer(convert)
    const grown = follow(text, true)
    expect(follow(text)).toEqual(grown)
  })
})

test('the converters differ in tildes, quotes and colours, and a failing one shows the text', () => {
  const text = '> 上限~\n\n```python\nreturn 1\n```'
  expect(parseMarkdown(text, converters.android)).toMatch(/^上限~<p>.*class="python">return 1/)
  expect(parseMarkdown(text, converters.ios)).toMatch(/<blockquote>\s*<p>上限<[^]*"hljs language-python"><span/)
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  expect(parseMarkdown('a<b', () => JSON.parse(''))).toBe('a&lt;b')
})

test('pieces make the reasoning and the answer; empty, late and unreadable ones add nothing', () => {
  const { answer, take } = collectAnswer(true)
  const piece = (id?: string, text?: string | null, event = 'message') =>
    JSON.stringify({ event, answer: text, message_id: id })
  const events = [
    piece('1', '想'),
    piece('2', '\n\n\n'),
    piece('1', '迟'),
    piece('2', '空', ''),
    'null',
    '{',
    piece('2', '答'),
    piece(undefined, undefined, 'ping'),
    piece('3', '', 'node_started'),
    piece('4', null, 'error'),
    piece('5', '终', 'message_end'),
    piece(undefined, '案'),
    piece('2', '。'),
  ]
  for (const data of events) take(data)
  expect(answer).toEqual({ think: '想', text: '\n\n\n答案。', messageId: '2' })
})

test('a question reaches the address whole', () => {
  expect(textQuestion('a&b #c+d', { aiType: 2 }).path).toBe(
    '/home/aiChatStreaming?conversationId=&question=a%26b%20%23c%2Bd&isThink=false&aiType=2',
  )
})

test('a text is typed at its pace, never in halves, and no longer than its page lives', async () => {
  vi.useFakeTimers()
  const page = effectScope()
  const { simulateTyping } = page.run(useTyping)!
  const steps: string[] = []
  const short = simulateTyping('好😀', (typed) => steps.push(typed))
  const show = vi.fn()
  const long = simulateTyping('长'.repeat(300), show)
  await vi.advanceTimersByTimeAsync(1000)
  page.stop()
  await vi.advanceTimersByTimeAsync(5000)
  vi.useRealTimers()
  expect([steps, await short, await long]).toEqual([['好', '好', '好😀'], true, false])
  expect(show).toHaveBeenLastCalledWith('长'.repeat(100))
  expect(['a<br', 'a&am', 'a<br>'].map(withoutHalfTag)).toEqual(['a', 'a', 'a<br>'])
})
