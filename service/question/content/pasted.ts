/*
 * Holds fixed nursing and computing questions whose markup and answer keys differ in form. Options
 * come with and without their own letters, one is an empty paragraph, and keys appear as "a、c、d",
 * "<p>B</p>" or a full-width letter. Tidying these strings would remove the variety they bring.
 */
import { typed, type Source } from '../draft'

/** Questions as many hands have typed them over the years, or pasted them from documents and the web. */

const nursingRecord = `
<p>阅读下面的护理记录，回答问题。</p>
<table>
  <tr><th>时间</th><th>体温</th><th>脉搏</th><th>呼吸</th><th>血压</th><th>血氧饱和度</th></tr>
  <tr><td>08:00</td><td>38.9 ℃</td><td>108 次/分</td><td>24 次/分</td><td>118/76 mmHg</td><td>94%</td></tr>
  <tr><td>12:00</td><td>37.6 ℃</td><td>92 次/分</td><td>20 次/分</td><td>120/78 mmHg</td><td>97%</td></tr>
</table>
<p>患者，女，<strong>46 岁</strong>，因肺炎入院。08:00 遵医嘱给予物理降温，<u>半小时后
复测体温</u>。</p>`

/**
 * The leading line break separates the program from the sentence it is appended to, and the
 * indentation is part of the Python.
 */
const loop = `
total = 0
for i in range(4):
    if i % 2:
        total += i
print(total)`

/**
 * The last entry returns a shared material with its drafts instead of a single draft.
 */
export const pastedNursing: Source[] = [
  () =>
    typed(
      '1',
      '<section>\n  <section>患者，男，58 岁，突发急性左心衰竭，应采取的体位是</section>\n</section>',
      ['去枕仰卧位', '侧卧位', '俯卧位', '头低足高位', '端坐位，两腿下垂'],
      'E',
      '端坐位可减少回心血量，减轻心脏负担。',
    ),
  () =>
    typed(
      '2',
      '<p>下列属于无菌技术操作原则的有</p>',
      [
        '<p>A. 操作前洗手、戴口罩</p>',
        '<p>B. 无菌物品与非无菌物品混放</p>',
        '<p>C. 一份无菌物品只供一位患者使用</p>',
        '<p>D. 取出的无菌物品未用时不放回</p>',
        '<p><br></p>',
      ],
      'a、c、d',
    ),
  () => ({
    material: nursingRecord,
    drafts: [
      typed(
        '1',
        '08:00 时患者的发热程度属于',
        ['低热', '中等热', '高热', '超高热'],
        '<p>B</p>',
        '口腔温度 38.1 ℃ 至 39 ℃ 为中等热。',
      ),
    ],
  }),
]

/**
 * In the HTML question the tags are the options themselves, so they have to be shown as text; "b"
 * selects <br>.
 */
export const pastedComputing: Source[] = [
  () =>
    typed('1', `下面的 Python 程序运行后，输出的结果是${loop}`, ['2', '4', '6', '10'], 'Ｂ', '只累加奇数：1 + 3 = 4。'),
  () => typed('1', '在 HTML 中，表示换行的标签是', ['<p>', '<br>', '<hr>', '<b></b>'], 'b'),
  () =>
    typed(
      '1',
      '<p>世界上第一台通用电子计算机 ENIAC 诞生于<u>          </u>年。</p>',
      ['A．1936', 'B．1946', 'C．1956', 'D．1966'],
      'B ',
    ),
]
