/*
 * Generates the colleges by crossing every place with every kind, so that names, scores, years and
 * pictures all follow from two indexes. The place index, turn, also decides between public and
 * private and which pictures are missing. The result is the same on each start, while the plans
 * and chats begin as empty maps.
 */
import type { CollegeRecord, StrategyChatRow } from '@/common/api/college'
import { picture, poster } from '../pictures/addresses'

/** For each kind of dictionary "6", in its order: what its colleges are called, their sign and their best subjects. */
const kinds = [
  ['大学', 'classical-building', '汉语言文学、会计学'],
  ['理工学院', 'gear', '机械设计、计算机'],
  ['师范学院', 'books', '学前教育、小学教育'],
  ['财经大学', 'bar-chart', '会计学、金融学'],
  ['医学院', 'stethoscope', '护理学、药学'],
  ['农林大学', 'seedling', '园林、食品科学'],
  ['政法学院', 'balance-scale', '法学、社会工作'],
  ['外国语学院', 'globe-with-meridians', '英语、商务英语'],
  ['艺术学院', 'artist-palette', '视觉传达、音乐学'],
  ['体育学院', 'basketball', '体育教育、运动康复'],
  ['民族大学', 'mountain', '民族学、旅游管理'],
]

/**
 * The order counts: the first two places are public, and later ones have lower admission lines and
 * fewer students.
 */
const places = ['云山', '东江滨海', '青岚', '南湖']

function college(place: string, turn: number, kind: number): CollegeRecord & { kind: number } {
  const [ending, icon, subjects] = kinds[kind]
  const name = place + ending
  const hue = 200 + kind * 9
  // Kind 4 at turn 1 gives 330 + 24 - 12 = 342, and the poster lists 342, 338 and 334 for the last
  // three years. The id of the same college is 7104, with the kind padded to two digits so that
  // ids stay distinct.
  const line = 330 + kind * 6 - turn * 12
  return {
    kind,
    id: `7${turn}${String(kind).padStart(2, '0')}`,
    name,
    img: picture(icon),
    tag: `${turn < 2 ? '公办' : '民办'}本科 · ${subjects}`,
    content: poster(icon, hue, name, [
      `创办于 ${1950 + turn * 13 + kind} 年`,
      `特色专业：${subjects}`,
      `在校生 ${21 - turn * 4},000 余人`,
    ]),
    situation: poster(
      'chart-increasing',
      160,
      '近三年录取线',
      ['去年', '前年', '大前年'].map((year, past) => `${year}：${line - past * 4} 分`),
    ),
    // Not every college has sent all of its pictures.
    school:
      turn % 2
        ? ''
        : poster(
            'clipboard',
            28,
            '招生计划',
            subjects.split('、').map((subject) => `${subject}：${120 - turn * 20} 人`),
          ),
    environment:
      turn === 3 ? '' : poster('deciduous-tree', 140, '校园环境', ['四人间宿舍，独立卫浴', '图书馆开放到 23:00']),
  }
}

/**
 * Laid out place by place, so a college sits at turn * 11 + kind. strategiesFor slices by that 11,
 * so a new kind means changing it there too.
 */
export const colleges = places.flatMap((place, turn) => kinds.map((_, kind) => college(place, turn, kind)))

export const plansADay = 2

export const collegeSeeds = () => ({
  plansLeft: new Map<string, number>(),
  strategyChats: new Map<string, StrategyChatRow[]>(),
  schoolChats: new Map<string, { answer: string; createTime?: string }[]>(),
})
