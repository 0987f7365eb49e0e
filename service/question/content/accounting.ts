/*
 * Writes the questions of two accounting chapters. Their points of knowledge are arrays that mix
 * functions, called by the bank with its dice, and one typed text, which the bank hands to
 * readDrafts. The account lists below feed functions in both points of the first chapter, so a
 * change to them reaches questions in both. A function draws its figures first and then builds
 * wording, answer and explanation from them, which keeps the three in step.
 */
import { blank, judge, several, single, sum, type Source } from '../draft'
import { drawn } from '../drawings'
import type { Chapter } from './chapter'
import { figure, thousands } from './writing'

/**
 * No account stands in two of the three lists. The wrong options below are drawn from the lists a
 * right one is not in, so an account added to two of them could turn a wrong option into a right
 * one.
 */
const assets = [
  '库存现金',
  '银行存款',
  '应收账款',
  '预付账款',
  '原材料',
  '库存商品',
  '固定资产',
  '无形资产',
  '应收票据',
]
const liabilities = [
  '短期借款',
  '应付账款',
  '预收账款',
  '应付职工薪酬',
  '应交税费',
  '长期借款',
  '应付票据',
  '其他应付款',
]
const equity = ['实收资本', '资本公积', '盈余公积', '本年利润', '利润分配']

/** What happens, with the account debited and the one credited. */
const events = [
  ['从银行提取现金 N 元备用', '库存现金', '银行存款'],
  ['以银行存款偿还前欠货款 N 元', '应付账款', '银行存款'],
  ['收到客户前欠货款 N 元，存入银行', '银行存款', '应收账款'],
  ['向银行借入六个月期借款 N 元，存入银行', '银行存款', '短期借款'],
  ['收到投资者投入的货币资金 N 元，存入银行', '银行存款', '实收资本'],
  ['以银行存款预付材料款 N 元', '预付账款', '银行存款'],
  ['车间生产产品领用材料 N 元', '生产成本', '原材料'],
  ['以银行存款发放职工工资 N 元', '应付职工薪酬', '银行存款'],
  ['产品完工入库，结转成本 N 元', '库存商品', '生产成本'],
  ['结转已销商品成本 N 元', '主营业务成本', '库存商品'],
  ['以银行存款支付广告费 N 元', '销售费用', '银行存款'],
  ['职工预借差旅费 N 元，以现金付讫', '其他应收款', '库存现金'],
] as const

const elements: Source[] = [
  (dice) => {
    // A row carries its own pool of wrong accounts, made of the other two lists, so that nothing
    // drawn from it can belong to the kind asked for.
    const [kind, right, wrong] = dice.one([
      ['资产', assets, [...liabilities, ...equity]],
      ['负债', liabilities, [...assets, ...equity]],
      ['所有者权益', equity, [...assets, ...liabilities]],
    ] as const)
    return single(`下列会计科目中，属于${kind}类的是（　　）。`, dice.one(right), dice.some(wrong, 3))
  },
  (dice) => {
    // Two or three right accounts are filled up to five options, so two right ones come with three
    // wrong ones. The wording is fixed, and the bank tells these questions apart by their right
    // answers alone.
    const right = dice.some(assets, dice.int(2, 3))
    return several(
      '下列各项中，属于企业资产的有（　　）。',
      right,
      dice.some([...liabilities, ...equity], 5 - right.length),
      '资产是企业过去的交易或事项形成的、由企业拥有或控制的、预期会带来经济利益的资源。',
    )
  },
  (dice) => {
    // Debt is at least 100000 and the payment at most 50000, so the loan can bear the repayment
    // and total - debt never equals the right answer. With 600000, 200000 and 30000 the answer is
    // 570000, against 600000, 630000 and 400000.
    const [total, debt] = [dice.int(50, 90) * 10000, dice.int(10, 30) * 10000]
    const paid = dice.int(1, 5) * 10000
    return single(
      `某企业资产总额为 ${thousands(total)} 元，负债总额为 ${thousands(debt)} 元。以银行存款偿还借款 ${thousands(paid)} 元后，资产总额为（　　）元。`,
      thousands(total - paid),
      [thousands(total), thousands(total + paid), thousands(total - debt)],
      '资产和负债同时减少，所有者权益不变。',
    )
  },
  (dice) => {
    // The figures are in units of 万元, unlike those of the family above. Total is at least 50 and
    // debt at most 40, which leaves an equity of 10 or more.
    const [total, debt] = [dice.int(50, 90), dice.int(10, 40)]
    return blank(
      `某企业资产总额 ${total} 万元，负债总额 ${debt} 万元，则所有者权益总额为 ______ 万元。`,
      total - debt,
      '资产 = 负债 + 所有者权益。',
    )
  },
  (dice) => {
    // Whether a statement holds cannot be worked out from its text, so each row brings its verdict
    // and reason. The texts have no full stop, as it is added below.
    const [text, isTrue, why] = dice.one([
      ['赊购原材料，使资产和负债同时增加', true, '原材料增加，应付账款增加。'],
      ['从银行提取现金，使资产总额增加', false, '资产内部一增一减，总额不变。'],
      ['收到投资者投入设备，使资产和所有者权益同时增加', true, '固定资产增加，实收资本增加。'],
      ['以银行存款购买材料，使资产总额减少', false, '资产内部一增一减，总额不变。'],
      ['将应付账款转为对本企业的投资，使负债减少、所有者权益增加', true, '资产总额不变。'],
    ] as const)
    return judge(`${text}。`, isTrue, why)
  },
  `
  会计的基本职能是（　　）。
  + 核算和监督
  - 预测和决策
  - 计划和控制
  - 分析和考核
  > 核算是首要职能，监督是核算的质量保证。

  会计核算的基本前提包括（　　）。
  + 会计主体
  + 持续经营
  + 会计分期
  + 货币计量
  - 历史成本

  企业对可能发生的资产减值损失计提减值准备，体现的是（　　）原则。
  + 谨慎性
  - 重要性
  - 可比性
  - 及时性
  > 谨慎性要求不高估资产或收益，不低估负债或费用。

  在权责发生制下，本月预收下月的房租应确认为本月收入。
  = 错
  > 收入应归属于提供服务的期间，预收款先记入负债。

  简答：什么是会计等式？它为什么在任何时点都成立？
  = 资产 = 负债 + 所有者权益。<br>资产和权益是同一资金的两个方面：资产表明资金的存在形态，权益表明资金的来源。任何经济业务都会引起等式两边等额增减，或一边内部一增一减，所以等式总是成立。
  `,
]

const bookkeeping: Source[] = [
  (dice) => {
    const [text, debit, credit] = dice.one(events)
    // Gives 1000 to 49000 in steps of 500, already formatted, so the event and all four entries
    // show the same text.
    const amount = thousands(dice.int(2, 98) * 500)
    const entry = (left: string, right: string) => `借：${left} ${amount}<br>　贷：${right} ${amount}`
    // None of these three accounts occurs in the events. One that did could make a wrong entry
    // equal to the right one, since it replaces first the debit and then the credit.
    const [other] = dice.some(['管理费用', '应收票据', '其他业务成本'], 1)
    return single(
      `${text.replace('N', amount)}，应编制的会计分录是（　　）。`,
      entry(debit, credit),
      [entry(credit, debit), entry(other, credit), entry(debit, other)],
      `${debit}记借方，${credit}记贷方。`,
    )
  },
  (dice) => {
    // The opening balance and ① stand on the debit side of the drawing, ② on the credit side. With
    // 20000, 10000 and 4000 the answer is 26000, and the wrong ones are 34000, 14000 and 6000. The
    // smallest possible balance is 10000 + 5000 - 9000 = 6000.
    const [start, added, used] = [dice.int(10, 40) * 1000, dice.int(5, 30) * 1000, dice.int(2, 9) * 1000]
    return single(
      drawn(
        'asked',
        '根据下面的账户记录，银行存款的期末余额为（　　）元。',
        'account',
        '银行存款',
        `期初 ${start}，① ${added}`,
        `② ${used}`,
      ),
      thousands(start + added - used),
      [thousands(start + added + used), thousands(start - added + used), thousands(added - used)],
      '资产类账户：期末余额 = 期初余额 + 借方发生额 − 贷方发生额。',
    )
  },
  (dice) => {
    // A liability runs the other way: credits add and debits take away, as in 30000 + 12000 - 8000
    // = 34000. The opening balance exceeds any debit drawn here, so the result stays on the credit
    // side.
    const [start, less, more] = [dice.int(20, 60) * 1000, dice.int(5, 18) * 1000, dice.int(5, 30) * 1000]
    return blank(
      `“应付账款”账户期初贷方余额 ${start} 元，本期借方发生额 ${less} 元，贷方发生额 ${more} 元，期末贷方余额为 ______ 元。`,
      start + more - less,
      '负债类账户：期末余额 = 期初余额 + 贷方发生额 − 借方发生额。',
    )
  },
  (dice) => {
    // Equity accounts are left out because the explanation below knows only two cases, assets and
    // liabilities.
    const [account, isDebit] = dice.one([
      ...assets.map((name) => [name, true] as const),
      ...liabilities.map((name) => [name, false] as const),
    ])
    // Both sides stand in the list whichever is right, so this counts on single to leave out the
    // one equal to the right answer. The bank gives a letter to each option that matches a right
    // one.
    return single(
      `“${account}”账户的期末余额一般在（　　）。`,
      isDebit ? '借方' : '贷方',
      ['借方', '贷方', '借方和贷方', '一般没有余额'],
      isDebit ? '资产类账户借方记增加，余额在借方。' : '负债类账户贷方记增加，余额在贷方。',
    )
  },
  (dice) => {
    const [text, debit, credit] = dice.one(events)
    const isTrue = dice.int(0, 1) === 1
    // A false statement swaps the two accounts. No event has the same account on both sides, so
    // the swap does change the entry, and the explanation gives the proper one in either case.
    const [left, right] = isTrue ? [debit, credit] : [credit, debit]
    return judge(
      `${text.replace('N', thousands(dice.int(2, 60) * 1000))}，应借记“${left}”，贷记“${right}”。`,
      isTrue,
      `应借记“${debit}”，贷记“${credit}”。`,
    )
  },
  `
  借贷记账法的记账规则是（　　）。
  + 有借必有贷，借贷必相等
  - 有增必有减，增减必相等
  - 有收必有付，收付必相等
  - 资产必等于负债

  下列错误中，试算平衡不能发现的有（　　）。
  + 漏记一笔经济业务
  + 借贷方向记反
  + 重记一笔经济业务
  - 只登记了借方金额
  - 借方金额多写一个零
  > 前三种错误使借贷双方同时多记、少记或颠倒，两边仍然相等。

  记账凭证上的会计科目无误，只是所记金额大于应记金额，且已登记入账，应采用（　　）更正。
  + 红字更正法
  - 划线更正法
  - 补充登记法
  - 重新填制法
  > 多记用红字冲销；少记用补充登记。

  总分类账和明细分类账应当（　　）。
  + 平行登记
  - 先总账后明细账，期末汇总
  - 由同一人登记
  - 只登记其中一种

  银行存款日记账必须采用订本式账簿。
  = 对
  `,
]

const measuring: Source[] = [
  (dice) => {
    const [years, rest] = [dice.int(4, 10), dice.int(1, 4) * 1000]
    // The yearly amount is drawn first and the price built from it, so the division comes out
    // even: 6000 × 5 + 2000 = 32000. The wrong answers are then 6400, where the residual value was
    // forgotten, 8000 and 5500. Only the first needs rounding, as the residual value need not
    // divide by the years.
    const yearly = dice.int(4, 20) * 1000
    return single(
      `一台设备原价 ${thousands(yearly * years + rest)} 元，预计净残值 ${thousands(rest)} 元，使用年限 ${years} 年。按年限平均法，每年折旧额为（　　）元。`,
      thousands(yearly),
      [thousands(Math.round((yearly * years + rest) / years)), thousands(yearly + rest), thousands(yearly - 500)],
      '年折旧额 =（原价 − 预计净残值）÷ 预计使用年限。',
    )
  },
  (dice) => {
    // Twice the straight rate of one fifth is 40%, so the second year takes 40% of the remaining
    // 60%, or 0.24 of the cost. For 100000 that is 40000 and then 24000. The factor holds for a
    // life of five years only.
    const cost = dice.int(4, 20) * 10000
    return blank(
      `设备原价 ${cost} 元，使用年限 5 年。按双倍余额递减法，第二年应计提折旧 ______ 元。`,
      cost * 0.24,
      `年折旧率 40%。第一年 ${cost * 0.4} 元，第二年（${cost} − ${cost * 0.4}）× 40% = ${cost * 0.24} 元。`,
    )
  },
  (dice) => {
    const [price1, price2] = [dice.int(8, 14), dice.int(15, 20)]
    // Between 130 and 250 pieces go out, more than the first batch of 100 and fewer than the 300
    // in stock, and both formulas below depend on that. With prices of 10 and 16 and 150 pieces
    // out, the cost is 1000 + 800 = 1800 and the stock left is worth 2400.
    const [count1, count2, out] = [100, 200, dice.int(13, 25) * 10]
    // The three drafts share one table and count as three questions, so the bank passes the group
    // over when fewer are missing. The last statement fits because the second price is at least 15
    // and the first at most 14.
    return {
      material: drawn(
        'table',
        `日期,摘要,数量,单价;1 日,期初结存,${count1} 件,${price1} 元;8 日,购入,${count2} 件,${price2} 元;20 日,发出,${out} 件,—`,
      ),
      drafts: [
        blank(
          '采用先进先出法，本月发出存货的成本为 ______ 元。',
          count1 * price1 + (out - count1) * price2,
          `先发出期初的 ${count1} 件，再发出 8 日购入的 ${out - count1} 件。`,
        ),
        blank(
          '采用先进先出法，月末结存存货的成本为 ______ 元。',
          (count1 + count2 - out) * price2,
          `结存的 ${count1 + count2 - out} 件都是 8 日购入的。`,
        ),
        judge(
          '物价持续上涨时，采用先进先出法会使当期利润偏高。',
          true,
          '发出的是较早、较便宜的存货，成本偏低，利润偏高。',
        ),
      ],
    }
  },
  (dice) => {
    // Even the worst draw, 50 - 35 - 3 - 5 - 6, leaves a profit of 1, so there is income to tax.
    // An example: 70 - 30 - 2 - 3 - 5 = 30, plus 2 makes 32, and 75% of that is 24.
    const [income, cost, tax, selling, managing] = [
      dice.int(50, 90),
      dice.int(20, 35),
      dice.int(1, 3),
      dice.int(2, 5),
      dice.int(3, 6),
    ]
    return sum(
      `某企业本月营业收入 ${income} 万元，营业成本 ${cost} 万元，税金及附加 ${tax} 万元，销售费用 ${selling} 万元，管理费用 ${managing} 万元，营业外收入 2 万元，所得税税率 25%。计算营业利润、利润总额和净利润。`,
      `营业利润 = ${income} − ${cost} − ${tax} − ${selling} − ${managing} = ${income - cost - tax - selling - managing} 万元<br>利润总额 = ${income - cost - tax - selling - managing} + 2 = ${income - cost - tax - selling - managing + 2} 万元<br>净利润 = ${income - cost - tax - selling - managing + 2} ×（1 − 25%）= ${(income - cost - tax - selling - managing + 2) * 0.75} 万元`,
      '营业外收入不影响营业利润，但计入利润总额。',
    )
  },
  (dice) => {
    const net = dice.int(2, 60) * 1000
    return single(
      `一般纳税人销售商品，不含税价款 ${thousands(net)} 元，增值税税率 13%，应收取的价税合计为（　　）元。`,
      thousands(net * 1.13),
      [thousands(net), thousands(net * 0.87), thousands(net * 1.03)],
      '价税合计 = 不含税价款 ×（1 + 税率）。',
    )
  },
  (dice) => {
    // The allowance needed is at least 2% of 200000, or 4000, and at most 3000 is there already,
    // so something is left to add. For 500000 at 3% with 2000 in hand it is 15000 - 2000 = 13000.
    const [balance, rate, kept] = [dice.int(20, 90) * 10000, dice.int(2, 5), dice.int(1, 3) * 1000]
    return single(
      `年末应收账款余额 ${thousands(balance)} 元，按 ${rate}% 估计坏账，“坏账准备”账户已有贷方余额 ${thousands(kept)} 元，本年末应补提（　　）元。`,
      thousands((balance * rate) / 100 - kept),
      [thousands((balance * rate) / 100), thousands((balance * rate) / 100 + kept), thousands(kept)],
      '应有余额减去已有余额。',
    )
  },
  `
  下列各项中，应计入外购存货成本的有（　　）。
  + 购买价款
  + 运输费
  + 入库前的挑选整理费
  - 采购人员的差旅费
  - 入库后的仓储费

  固定资产的大修理支出，如果不符合资本化条件，应当计入当期损益。
  = 对

  材料采购过程中发生的合理损耗，应当（　　）。
  + 计入材料的采购成本
  - 计入管理费用
  - 计入营业外支出
  - 由供货单位赔偿
  > 合理损耗不减少总成本，只提高单位成本。
  `,
]

const statements: Source[] = [
  (dice) => {
    // The numerator is a multiple of 10 and the divisor 50 or 100, so the ratio needs one decimal
    // at most: (300 - 80) / 100 = 2.2.
    const [current, stock, debt] = [dice.int(20, 40) * 10, dice.int(5, 15) * 10, dice.one([50, 100])]
    return blank(
      `某企业流动资产 ${current} 万元，其中存货 ${stock} 万元，流动负债 ${debt} 万元，则速动比率为 ______。`,
      (current - stock) / debt,
      '速动比率 =（流动资产 − 存货）÷ 流动负债。',
    )
  },
  (dice) => {
    const values = Array.from({ length: 4 }, () => dice.int(8, 30) * 10)
    const names = ['一季度', '二季度', '三季度', '四季度']
    // The chart is part of the question's text, so other values make another question. Starting
    // the sums at -10 and 20 gives near misses: 100, 120, 150 and 130 make 500, against 490, 520
    // and four times the largest, 600.
    return single(
      `某企业各季度的营业收入如下，全年合计（　　）万元。${figure('columns', names.map((name, index) => `${name},${values[index]}`).join(';'), '万元')}`,
      values.reduce((total, value) => total + value, 0),
      [
        values.reduce((total, value) => total + value, -10),
        values.reduce((total, value) => total + value, 20),
        Math.max(...values) * 4,
      ],
    )
  },
  `
  反映企业在某一特定日期财务状况的报表是（　　）。
  + 资产负债表
  - 利润表
  - 现金流量表
  - 成本报表
  > 利润表反映一定期间的经营成果，现金流量表反映一定期间的现金收支。

  资产负债表中的资产项目是按（　　）排列的。
  + 流动性
  - 重要性
  - 金额大小
  - 取得时间

  下列各项中，属于期间费用的有（　　）。
  + 管理费用
  + 销售费用
  + 财务费用
  - 制造费用
  - 生产成本

  下列各项中，影响营业利润的有（　　）。
  + 主营业务收入
  + 管理费用
  + 投资收益
  - 营业外支出
  - 所得税费用

  财产清查中发现库存商品盘亏，在查明原因以前，应先通过 ______ 账户核算。（填会计科目）
  = 待处理财产损溢

  论述：为什么说内部控制是保证会计信息真实可靠的基础？请结合“钱账分管”说明。
  = 会计信息来自日常业务的记录，只有每个环节都有人负责、有人核对，记录才可靠。<br>钱账分管就是管钱的人不管账、管账的人不管钱。出纳收付款项，会计登记总账，两者的记录互相核对；任何一方出错或舞弊，另一方的记录都会反映出差异。<br>同理，授权、执行、记录、保管相分离，再加上定期盘点和对账，才能及时发现错误，保证报表所依据的资料真实。

  简答：权责发生制与收付实现制有什么区别？
  = 权责发生制以权利和责任的发生来确认收入和费用，不论款项是否收付；收付实现制以实际收到或付出款项为标准。<br>例如 12 月预付次年一季度房租，前者把它计入次年一季度的费用，后者计入 12 月的费用。
  `,
]

/**
 * The order matters: the place of a chapter goes into the ids of its questions, and the place of a
 * point into the id of its knowledge. Typed questions count towards the size, and families fill up
 * the rest.
 */
export const accounting: Chapter[] = [
  { name: '会计要素与复式记账', size: 34, points: { 会计要素与会计等式: elements, 借贷记账法: bookkeeping } },
  {
    name: '经济业务核算与报表',
    size: 32,
    points: { 资产与损益的核算: measuring, 财务报表与内部控制: statements },
  },
]
