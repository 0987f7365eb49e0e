/*
 * Turns a nested table of writing material into two flat lists: the types with their subtitles,
 * and the essays as rows for a list. Both are built once, when the module loads. The ids are made
 * from places in the table, and essays walks through essayTypes, using the names there as keys to
 * get back to the entries in shelves.
 */
import { smallPdf } from '../documents'
import { cover } from '../pictures/addresses'

/**
 * The order matters, because essays takes an entry apart by position. The last part names the
 * themes that the text suits, and ends up in both the content and the PDF.
 */
type Essay = [name: string, icon: string, text: string, use: string]

const shelves: Record<string, Record<string, Essay[]>> = {
  人物素材: {
    科学之光: [
      [
        '屠呦呦：第 191 次实验',
        'test-tube',
        '经历了 190 次失败，屠呦呦从古籍中得到启发，改用低温提取，终于得到了有效的青蒿提取物。',
        '坚持、传承与创新',
      ],
      [
        '袁隆平：禾下乘凉梦',
        'leaf',
        '他一生扎根稻田，只为让更多人吃饱饭，年过九旬仍惦记着试验田里的收成。',
        '理想、实干',
      ],
      [
        '南仁东：二十二年铸天眼',
        'planet',
        '为了给射电望远镜选址，他带队走遍贵州上百个洼地，从壮年走到暮年。',
        '专注、奉献',
      ],
    ],
    文人风骨: [
      [
        '苏轼：一蓑烟雨任平生',
        'cloud-rain',
        '黄州、惠州、儋州，一贬再贬，他却在每一处都把日子过出了滋味。',
        '逆境、豁达',
      ],
      ['司马迁：发愤著史', 'book-bookmark', '身受重刑，他忍辱负重，写成了上下三千年的《史记》。', '信念、价值'],
    ],
  },
  名言警句: {
    勤学: [
      ['不积跬步，无以至千里', 'walking-round', '语出《荀子·劝学》。再远的路，也是半步半步积累起来的。', '积累、坚持'],
      ['纸上得来终觉浅', 'notebook', '陆游告诫儿子：“纸上得来终觉浅，绝知此事要躬行。”', '知与行'],
    ],
    立志: [['志不立，天下无可成之事', 'flag', '王阳明把没有志向的人比作无舵之舟、无衔之马。', '理想、方向']],
  },
  英语写作: {
    开头句型: [
      [
        '引出话题的三种写法',
        'pen-new-square',
        'It is widely believed that… / In recent years… / When it comes to…',
        '议论文首段',
      ],
    ],
    结尾句型: [
      [
        '总结观点的三种写法',
        'check-read',
        'To sum up… / Only in this way can we… / It is high time that…',
        '议论文末段',
      ],
    ],
  },
}

/**
 * Ids are places counted from one and joined without a separator: the second subtitle of the first
 * type is '12'. They stay unambiguous as long as no level reaches ten entries.
 */
export const essayTypes = Object.entries(shelves).map(([name, subtitles], place) => ({
  id: `${place + 1}`,
  name,
  subtitles: Object.keys(subtitles).map((name, turn) => ({ id: `${place + 1}${turn + 1}`, name })),
}))

/**
 * The first essay under subtitle '12' gets the id '121'. For its cover, (12 + 0 + 1) % 4 is 1,
 * which picks 160 from the four numbers. Neighbours under one subtitle differ, as the sum grows by
 * one with each place.
 */
export const essays = essayTypes.flatMap((type) =>
  type.subtitles.flatMap((subtitle) =>
    shelves[type.name][subtitle.name].map(([name, icon, text, use], place) => ({
      id: `${subtitle.id}${place + 1}`,
      typeId: type.id,
      subtitleId: subtitle.id,
      name,
      img: cover(icon, [217, 160, 28, 262][(Number(subtitle.id) + place + 1) % 4]),
      content: `<p>${text}</p><h3>适用主题</h3><p>${use}</p><h3>运用提示</h3><p>引用不超过三句话，紧接着写出它与论点的关系。</p>`,
      url: smallPdf(name, { lines: [text, `适用主题：${use}`] }),
      originalName: `${name}.pdf`,
    })),
  ),
)
