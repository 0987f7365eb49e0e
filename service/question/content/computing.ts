/*
 * Supplies two subjects' worth of chapters: computer basics, and data structures. Most points mix
 * functions that compute their answers from drawn values, lists of pairs from which questions are
 * made both ways, and typed text. The past papers come ready from another module. Answers are
 * calculated from the same values that go into the wording, so a changed range needs no change to
 * the answers.
 */
import { blank, single, type Source } from '../draft'
import { drawn } from '../drawings'
import type { Chapter } from './chapter'
import { pairs } from './pairs'
import { pastedComputing } from './pasted'

const numbers: Source[] = [
  (dice) => {
    // The wrong answers are the binary forms of close neighbours, so they look alike: 13 is 1101,
    // against 1110, 1100 and 1111.
    const value = dice.int(9, 120)
    return single(
      `十进制数 ${value} 转换成二进制数是（　　）。`,
      value.toString(2),
      [value + 1, value - 1, value + 2].map((other) => other.toString(2)),
      '除 2 取余，逆序排列。',
    )
  },
  (dice) => {
    // From 17 to 250 the number has exactly two hexadecimal digits, as the explanation's high and
    // low digit require: 2C is 2 × 16 + 12 = 44.
    const value = dice.int(17, 250)
    return blank(
      `十六进制数 ${value.toString(16).toUpperCase()} 对应的十进制数是 ______。`,
      value,
      '按权展开：高位乘以 16 再加低位。',
    )
  },
  (dice) => {
    // The result need not be whole: 800 × 600 gives 1406.25, while 1024 × 768 gives 2304.
    const [wide, high] = [dice.one([800, 1024, 1280]), dice.one([600, 768, 1024])]
    return blank(
      `一幅 ${wide} × ${high} 像素、每像素 24 位的位图，未经压缩时占用 ______ KB。（1 KB = 1024 B）`,
      (wide * high * 3) / 1024,
      '24 位等于 3 字节，像素数 × 3 ÷ 1024。',
    )
  },
  (dice) => {
    const power = dice.int(4, 10)
    return single(
      `用 ${power} 位二进制数最多可以表示（　　）种不同的状态。`,
      2 ** power,
      [2 * power, 2 ** power - 1, power ** 2],
      `2^${power} = ${2 ** power}。`,
    )
  },
  `
  计算机中存储容量的基本单位是（　　）。
  + 字节
  - 位
  - 字
  - 兆
  > 位是最小单位，字节是基本单位，1 字节 = 8 位。

  冯·诺依曼体系结构的计算机由哪些部分组成？（　　）
  + 运算器和控制器
  + 存储器
  + 输入设备和输出设备
  - 操作系统
  - 机箱

  断电后，RAM 中的信息会全部丢失。
  = 对

  操作系统属于（　　）。
  + 系统软件
  - 应用软件
  - 硬件
  - 数据库
  `,
]

const tools: Source[] = [
  ...pairs(
    'Ctrl + C = 复制; Ctrl + V = 粘贴; Ctrl + X = 剪切; Ctrl + Z = 撤销; Ctrl + S = 保存; Ctrl + A = 全选; Ctrl + F = 查找; Ctrl + P = 打印',
    {
      second: '在常用办公软件中，快捷键 甲 的作用是（　　）。',
      first: '在常用办公软件中，“乙”的快捷键是（　　）。',
    },
  ),
  ...pairs(
    'HTTP = 传输网页; FTP = 传输文件; SMTP = 发送电子邮件; POP3 = 接收电子邮件; DNS = 把域名解析为 IP 地址; DHCP = 自动分配 IP 地址',
    {
      second: '网络协议 甲 的主要用途是（　　）。',
      first: '用来乙的协议是（　　）。',
    },
  ),
  (dice) => {
    const [a, b, c] = [dice.int(2, 30), dice.int(2, 30), dice.int(2, 30)]
    // The function's name is drawn together with its result, so the formula shown and the answer
    // cannot part.
    const [name, value] = dice.one([
      ['SUM', a + b + c],
      ['MAX', Math.max(a, b, c)],
      ['MIN', Math.min(a, b, c)],
    ] as const)
    return blank(`电子表格中 A1、A2、A3 的值依次为 ${a}、${b}、${c}，公式 =${name}(A1:A3) 的结果是 ______。`, value)
  },
  `
  在电子表格中，把含有绝对引用 $A$1 的公式向下复制，引用的单元格会（　　）。
  + 保持不变
  - 变为 $A$2
  - 变为 $B$1
  - 报告错误

  IPv4 地址由（　　）位二进制数组成。
  + 32
  - 16
  - 64
  - 128

  下列做法中，有利于防范网络诈骗的有（　　）。
  + 不点击来历不明的链接
  + 为不同账号设置不同的密码
  + 及时安装系统更新
  - 把短信验证码告诉自称客服的人
  - 在公共电脑上保存密码

  一个有效的 IPv4 地址中，每一段的取值范围是 0 到 ______。
  = 255
  `,
]

const structures: Source[] = [
  (dice) => {
    const depth = dice.int(3, 9)
    return blank(
      `深度为 ${depth} 的满二叉树共有 ______ 个结点。（根结点的深度为 1）`,
      2 ** depth - 1,
      `2^${depth} − 1。`,
    )
  },
  (dice) => {
    // The rule in the explanation holds for any binary tree, so its shape need not be given: 6
    // leaves mean 5 nodes with two children.
    const leaves = dice.int(4, 40)
    return single(
      `一棵二叉树有 ${leaves} 个叶子结点，则度为 2 的结点有（　　）个。`,
      leaves - 1,
      [leaves, leaves + 1, 2 * leaves],
      '对任何二叉树，叶子结点数 = 度为 2 的结点数 + 1。',
    )
  },
  (dice) => {
    // The letters are the tree level by level: a is the root, b and c its children, d and e those
    // of b, and f the left child of c. The orders below are written out by hand for this shape and
    // hold for no other.
    const [a, b, c, d, e, f] = dice.some([...'ABCDEFGHK'], 6)
    const [order, right] = dice.one([
      ['先序', [a, b, d, e, c, f]],
      ['中序', [d, b, e, a, f, c]],
      ['后序', [d, e, b, f, c, a]],
    ] as const)
    // All three traversals and the order by levels are offered, the right one among them, so
    // single is relied on to leave out that copy.
    const others = [
      [a, b, d, e, c, f],
      [d, b, e, a, f, c],
      [d, e, b, f, c, a],
      [a, b, c, d, e, f],
    ].map((one) => one.join(''))
    return single(
      drawn('asked', `对下面的二叉树进行${order}遍历，得到的序列是（　　）。`, 'tree', a, b, c, d, e, f),
      right.join(''),
      others,
      '先序：根左右；中序：左根右；后序：左右根。',
    )
  },
  (dice) => {
    // The answer depends only on the order of pushing. If the third comes out first, the second
    // lies on top of the first, so third, first, second cannot happen.
    const [a, b, c] = dice.some(['a', 'b', 'c', 'd', 'e'], 3).sort()
    return single(
      `若进栈序列为 ${a}、${b}、${c}，则不可能的出栈序列是（　　）。`,
      `${c}、${a}、${b}`,
      [`${a}、${b}、${c}`, `${b}、${a}、${c}`, `${c}、${b}、${a}`],
      `${c} 先出栈，说明 ${a}、${b} 都在栈中，此时 ${b} 必先于 ${a} 出栈。`,
    )
  },
  (dice) => {
    // Each size is one less than a power of two, which makes the logarithm whole: 15 elements need
    // at most 4 comparisons.
    const size = dice.one([15, 31, 63, 127, 255, 511, 1023])
    return blank(
      `在有 ${size} 个元素的有序表中进行折半查找，最多需要比较 ______ 次。`,
      Math.log2(size + 1),
      `每次比较排除一半，最多比较 log_{2}(${size} + 1) 次。`,
    )
  },
  ...pairs(
    '冒泡排序 = 相邻元素两两比较，逆序则交换; 选择排序 = 每趟选出最小的元素放到前面; 插入排序 = 把元素逐个插入到前面已有序的部分; 快速排序 = 以一个元素为界，把其余元素分成两部分再分别排序; 归并排序 = 把两个有序的部分合并成一个',
    {
      second: '甲的基本思想是（　　）。',
      first: '“乙”，这种方法是（　　）。',
    },
  ),
  `
  栈的特点是（　　）。
  + 后进先出
  - 先进先出
  - 随机存取
  - 两端都可以插入和删除

  与顺序表相比，链表的优点是（　　）。
  + 插入、删除时不必移动元素
  - 可以随机访问
  - 存储密度高
  - 查找更快

  下列排序方法中，稳定的有（　　）。
  + 冒泡排序
  + 插入排序
  + 归并排序
  - 快速排序
  - 堆排序

  队列是只允许在一端插入、在另一端删除的线性表。
  = 对

  简答：什么是算法的时间复杂度？为什么不直接用运行时间来衡量算法？
  = 时间复杂度表示运算次数随问题规模增长的趋势，通常只保留增长最快的一项。<br>运行时间受机器、语言和编译方式的影响，不能反映算法本身的好坏。
  `,
]

/**
 * A chapter's place in this list becomes part of its questions' ids, so a new chapter belongs at
 * the end if the ids are to stay.
 */
export const computerBasics: Chapter[] = [
  { name: '计算机基础知识', points: { 数制与存储: numbers } },
  { name: '办公软件与网络', points: { 软件操作与网络安全: tools } },
  { name: '历年真题', points: { 计算机真题: pastedComputing } },
]

export const dataStructures: Chapter[] = [{ name: '线性表、树与排序', points: { 基本数据结构: structures } }]
