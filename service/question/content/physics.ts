/*
 * Builds physics questions on mechanics, electricity and everyday phenomena, and arranges them
 * into chapters for high and middle school. Functions draw quantities from the dice, often
 * starting from the answer; text blocks hold fixed questions; and pairs turns lists of matching
 * terms into questions asked from either side. The electricity and phenomena arrays belong to both
 * schools, so a change there affects both, while motion is for high school only.
 */
import { blank, single, sum, type Source } from '../draft'
import { drawn } from '../drawings'
import type { Chapter } from './chapter'
import { pairs } from './pairs'
import { figure, ratio } from './writing'

const motion: Source[] = [
  (dice) => {
    const [start, a, time] = [dice.int(0, 8), dice.int(1, 5), dice.int(2, 6)]
    return blank(
      `物体以 ${start} m/s 的初速度、${a} m/s^2 的加速度做匀加速直线运动，第 ${time} s 末的速度为 ______ m/s。`,
      start + a * time,
      'v = v_{0} + at。',
    )
  },
  (dice) => {
    const time = dice.int(2, 6)
    return single(
      `物体由静止自由下落 ${time} s，下落的高度为（　　）m。（g 取 10 m/s^2）`,
      5 * time * time,
      [10 * time * time, 10 * time, 5 * time],
      'h = {1//2}gt^2。',
    )
  },
  (dice) => {
    // The force to the right is the left one plus mass × a, so the net force gives a whole
    // acceleration: 5 N against 11 N on 2 kg leaves 6 N and 3 m/s^2.
    const [left, mass, a] = [dice.int(2, 8), dice.int(1, 4), dice.int(1, 4)]
    return single(
      drawn(
        'asked',
        `质量为 ${mass} kg 的木块在光滑水平面上受力如图，它的加速度大小是（　　）。`,
        'forces',
        `${left} N`,
        `${left + mass * a} N`,
      ),
      `${a} m/s^2`,
      [`${a + 1} m/s^2`, `${a * 2 + 1} m/s^2`, `${left + mass * a} m/s^2`, `${left} m/s^2`],
      `合力为 ${mass * a} N，由 F = ma 得 a = ${a} m/s^2，方向向右。`,
    )
  },
  (dice) => {
    // The mass is even, so half of mv² is whole: 4 kg at 3 m/s has 18 J. Leaving out the half
    // gives the wrong option 36.
    const [mass, speed] = [dice.int(1, 6) * 2, dice.int(2, 9)]
    return single(
      `质量为 ${mass} kg 的小车以 ${speed} m/s 的速度运动，它的动能是（　　）J。`,
      (mass * speed * speed) / 2,
      [mass * speed, mass * speed * speed, (mass * speed) / 2],
      'E = {1//2}mv^2。',
    )
  },
  (dice) => {
    // These rows give a whole common speed and a whole loss. For 2, 1, 6 the speed is 12 / 3 = 4
    // m/s and the loss 2 × 1 × 36 / (2 × 3) = 12 J, the same as 36 − 24.
    const [m1, m2, v] = dice.one([
      [2, 1, 6],
      [3, 1, 8],
      [2, 2, 6],
      [1, 3, 8],
      [4, 1, 10],
      [3, 2, 5],
    ])
    return sum(
      `质量 ${m1} kg 的小球以 ${v} m/s 的速度与静止的 ${m2} kg 小球正碰后粘在一起。求碰后的共同速度和损失的动能。`,
      `由动量守恒：${m1} × ${v} = (${m1} + ${m2})v′，v′ = ${ratio(m1 * v, m1 + m2)} m/s。<br>损失的动能 = {1//2} × ${m1} × ${v}^2 − {1//2} × ${m1 + m2} × v′^2 = ${ratio(m1 * m2 * v * v, 2 * (m1 + m2))} J。`,
      '完全非弹性碰撞动量守恒，动能损失最大。',
    )
  },
  `
  下列物理量中，属于矢量的有（　　）。
  + 位移
  + 加速度
  + 力
  - 路程
  - 功

  物体的速度为零时，加速度也一定为零。
  = 错
  > 竖直上抛的物体到达最高点时速度为零，加速度仍为 g。

  人造地球卫星绕地球做匀速圆周运动，提供向心力的是（　　）。
  + 万有引力
  - 发动机的推力
  - 空气阻力
  - 离心力

  简答：汽车急刹车时，乘客为什么会向前倾？
  = 乘客原来随车向前运动。刹车时，脚随车减速，上身由于惯性要保持原来的运动状态，所以向前倾。
  `,
]

const electricity: Source[] = [
  (dice) => {
    const [r1, r2, current] = [dice.int(1, 6) * 5, dice.int(1, 6) * 5, dice.int(1, 4) * 0.2]
    // The voltage is derived from the current, and rounding to tenths hides binary remainders such
    // as 3 × 0.2 = 0.6000000000000001. 10 Ω and 15 Ω at 0.6 A give 15 V.
    const voltage = Math.round((r1 + r2) * current * 10) / 10
    return single(
      `如图所示，电源电压为 ${voltage} V，电路中的电流为（　　）A。${figure('circuit', 'series', `${r1} Ω`, `${r2} Ω`)}`,
      Math.round(current * 10) / 10,
      [Math.round((current + 0.1) * 10) / 10, Math.round(current * 30) / 10, Math.round((current + 0.7) * 10) / 10],
      `两电阻串联，总电阻 ${r1 + r2} Ω，由 I = {U//R} 计算。`,
    )
  },
  (dice) => {
    // The third number is r1 × r2 ÷ (r1 + r2), as in 12 × 6 ÷ 18 = 4. It is written out by hand,
    // so a new row must keep to it.
    const [r1, r2, both] = dice.one([
      [10, 10, 5],
      [20, 20, 10],
      [6, 3, 2],
      [12, 6, 4],
      [30, 15, 10],
      [12, 4, 3],
      [20, 5, 4],
    ])
    return blank(
      `${drawn('asked', '两个电阻如图连接，求它们的总电阻是多少欧。（只填数字）', 'circuit', 'parallel', `${r1} Ω`, `${r2} Ω`)}`,
      both,
      `{1//R} = {1//${r1}} + {1//${r2}}，R = ${both} Ω。`,
    )
  },
  (dice) => {
    // Watts times hours over 1000 gives kilowatt-hours: 1500 W for 4 h is 6.
    const [power, hours] = [dice.int(1, 20) * 100, dice.int(2, 9)]
    return blank(
      `一台 ${power} W 的用电器正常工作 ${hours} h，消耗电能 ______ 度。`,
      (power * hours) / 1000,
      '1 度 = 1 kW·h。',
    )
  },
  `
  家庭电路中，各用电器之间的连接方式是（　　）。
  + 并联
  - 串联
  - 混联
  - 无法确定

  关于安全用电，下列做法正确的有（　　）。
  + 更换灯泡前先断开电源
  + 发现有人触电，先切断电源
  + 三孔插座接好地线
  - 用湿布擦拭通电的插座
  - 用铜丝代替熔断的保险丝

  通电导线周围存在磁场。
  = 对
  > 奥斯特首先用实验证明了这一点。

  导体的电阻与它两端的电压成正比。
  = 错
  > 电阻由导体的材料、长度、横截面积和温度决定，与电压、电流无关。
  `,
]

/**
 * A question from pairs takes one right pair and three others as wrong options, so a list needs at
 * least four. No term may fit two partners, or a wrong option would be right as well.
 */
const phenomena: Source[] = [
  ...pairs(
    '牛顿 = 万有引力定律; 法拉第 = 电磁感应现象; 奥斯特 = 电流的磁效应; 伽利略 = 自由落体运动的规律; 爱因斯坦 = 狭义相对论; 卢瑟福 = 原子的核式结构; 伦琴 = X 射线',
    {
      second: '在物理学史上，甲发现或提出了（　　）。',
      first: '发现或提出乙的物理学家是（　　）。',
    },
  ),
  ...pairs('牛顿 = 力; 焦耳 = 功; 瓦特 = 功率; 帕斯卡 = 压强; 赫兹 = 频率; 安培 = 电流; 欧姆 = 电阻; 伏特 = 电压', {
    second: '国际单位制中，“甲”是（　　）的单位。',
    first: '国际单位制中，乙的单位是（　　）。',
  }),
  ...pairs(
    '冰雪消融 = 熔化; 湖面结冰 = 凝固; 湿衣服晾干 = 汽化; 清晨的露珠 = 液化; 衣柜里的樟脑丸变小 = 升华; 冬天窗上的冰花 = 凝华',
    {
      second: '“甲”所属的物态变化是（　　）。',
      first: '下列现象中，属于乙的是（　　）。',
    },
  ),
  (dice) => {
    // distance is really 60 times the speed, and the distance in the wording is worked out from
    // it: 300 and 20 s give 100 m and the answer 5.
    const [distance, time] = [dice.int(2, 9) * 60, dice.int(2, 6) * 10]
    return blank(
      `小明骑车 ${time} s 前进了 ${(distance / 60) * time} m，他的平均速度是 ______ m/s。`,
      distance / 60,
      '速度 = 路程 ÷ 时间。',
    )
  },
  (dice) => {
    // The mass is density × volume, so the quotient is exact: 5 and 40 cm³ give 200 g. The first
    // wrong option is the division upside down.
    const [density, volume] = [dice.one([2, 3, 5, 8]), dice.int(2, 9) * 10]
    return single(
      `一块金属的质量是 ${density * volume} g，体积是 ${volume} cm³，它的密度是（　　）g/cm³。`,
      density,
      [ratio(1, density), volume, density * 10],
      '密度 = 质量 ÷ 体积。',
    )
  },
  `
  “潭清疑水浅”描述的光现象是（　　）。
  + 光的折射
  - 光的反射
  - 光的直线传播
  - 光的色散

  声音不能在真空中传播。
  = 对

  下列杠杆中，属于省力杠杆的有（　　）。
  + 羊角锤
  + 开瓶器
  + 核桃夹
  - 镊子
  - 钓鱼竿
  `,
]

export const highSchoolPhysics: Chapter[] = [
  { name: '运动、力与能量', points: { 力学: motion } },
  { name: '电路与磁场', points: { 电磁学: electricity } },
  { name: '物理学史与常识', points: { 物理常识: phenomena } },
]

export const middleSchoolPhysics: Chapter[] = [
  { name: '身边的物理', points: { 声光热与力: phenomena } },
  { name: '电与电路', points: { 电学初步: electricity } },
]
