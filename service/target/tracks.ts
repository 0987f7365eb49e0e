/*
 * Lays out what a pupil can study for: four tracks, each with its exam categories and its schools.
 * The categories are built once, when the module loads, and the same objects stand in the lists of
 * a track and in allCategories, so changing one changes it in both. What a track offers is worked
 * out on request: categoriesOf picks among the ready lists by area id, and schoolsOf puts names
 * together from the city's name. Neither looks at notIn: track '1' still answers for '31', which
 * it excludes.
 */
import type { Business } from '@/common/api/target'

export interface Category {
  id: string
  name: string
  subjects: string[]
  /** For application advice: the lowest score and the highest rank accepted. */
  score?: string
  scoreEnd?: string
}

interface Track extends Business {
  /** Provinces without this track. */
  notIn: string[]
  categoriesOf(areaId: string): Category[]
  schoolsOf(city: string): string[]
}

/**
 * Subjects are cut at single spaces, so a double space would add an empty subject.
 */
const category = (id: string, name: string, subjects: string, score?: string, scoreEnd?: string): Category => ({
  id,
  name,
  subjects: subjects.split(' '),
  score,
  scoreEnd,
})

const majors = [
  category('101', '会计学', '高等数学 大学英语 管理学原理 会计学基础', '180', '9000'),
  category('102', '计算机科学与技术', '高等数学 大学英语 计算机基础 数据结构', '190', '8000'),
  category('103', '英语', '综合英语 英语写作 大学语文', '185', '6000'),
  category('104', '护理学', '生理病理学 大学英语 护理学基础', '175', '7000'),
  category('105', '学前教育', '教育心理学 大学语文 大学英语', '170', '6500'),
  category('106', '机械设计制造', '高等数学 大学英语 机械基础', '160', '8500'),
]

const majorGroups = [
  category('111', '经管类', '高等数学 大学英语 管理学原理', '240', '12000'),
  category('112', '理工类', '高等数学 大学英语 计算机基础', '230', '15000'),
  category('113', '文史类', '大学语文 大学英语', '245', '9000'),
  category('114', '医学类', '生理病理学 大学英语', '250', '5000'),
  category('115', '艺术类', '大学语文 艺术概论', '200', '4000'),
]

const common = '语文 数学 英语'
const physics = category('201', '物理类', `${common} 物理 化学 生物 地理`, '396', '420000')
const history = category('202', '历史类', `${common} 历史 政治 地理 化学`, '428', '160000')
const mixed = category('203', '综合类', `${common} 物理 化学 生物 历史 政治 地理`, '430', '200000')

const graduate = [
  category('301', '管理类联考', '数学基础 逻辑推理 英语二 写作', '176', '30000'),
  category('302', '计算机', '数学一 英语一 思想政治理论 数据结构', '273', '25000'),
  category('303', '教育学', '教育学原理 英语一 思想政治理论', '351', '18000'),
  category('304', '法律硕士', '民法 刑法 英语一 思想政治理论', '326', '16000'),
]

/**
 * The ids run from 401 to 409. Index 0 gives 401, 一年级 and the three common subjects; index 6 gives
 * 407, 七年级 and six subjects. Grades carry no scores.
 */
export const grades = [...'一二三四五六七八九'].map((grade, index) =>
  category(`${401 + index}`, `${grade}年级`, index < 6 ? common : `${common} 物理 历史 生物`),
)

/**
 * A category added to one of these lists is included by itself, but a new list has to be added
 * here too.
 */
export const allCategories = [...majors, ...majorGroups, physics, history, mixed, ...graduate, ...grades]

/**
 * These 17 districts times the 10 kinds of school that tracks '2' and '4' pass make 170 names a
 * city.
 */
const districts =
  '城关区 城东区 城西区 城南区 城北区 新城区 高新区 开发区 滨河区 龙湖区 文峰区 青山区 桃园区 湖滨区 示范区 老城区 临港区'

/** The schools of every place of a city: all kinds in each place. */
const schools = (places: string, kinds: string) => (city: string) =>
  places.split(' ').flatMap((place) => kinds.split(' ').map((kind) => city + place + kind))

/** Provinces whose pupils choose their subjects freely, so that there is one category. */
const withoutGroups = ['11', '12', '31', '33', '37', '46']

export const tracks: Track[] = [
  {
    id: '1',
    name: '专升本',
    compulsory: '0',
    notIn: ['11', '31', '54'],
    categoriesOf: (areaId) => (['33', '37', '44'].includes(areaId) ? majorGroups : majors),
    schoolsOf: schools(
      '',
      '职业技术学院 工程职业学院 财经职业学院 信息职业学院 医学高等专科学校 师范高等专科学校 幼儿师范专科学校',
    ),
  },
  {
    id: '2',
    name: '高考',
    compulsory: '0',
    notIn: [],
    // Area '11' gets one category, '44' gets two to choose from.
    categoriesOf: (areaId) => (withoutGroups.includes(areaId) ? [mixed] : [physics, history]),
    schoolsOf: schools(
      districts,
      '第一中学 第二中学 第三中学 第四中学 第五中学 第六中学 高级中学 实验高中 外国语高中 育才高中',
    ),
  },
  {
    id: '3',
    name: '考研',
    compulsory: '0',
    notIn: ['54', '63', '64', '46'],
    categoriesOf: () => graduate,
    schoolsOf: schools('', '大学 理工大学 师范大学 财经大学 医科大学 工程学院 科技学院'),
  },
  {
    id: '4',
    name: '义务教育',
    compulsory: '1',
    notIn: [],
    categoriesOf: () => grades,
    schoolsOf: schools(
      districts,
      '第一初中 第二初中 实验初中 第一小学 第二小学 实验小学 中心小学 附属小学 育才小学 外国语学校',
    ),
  },
]
