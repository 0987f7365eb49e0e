/*
 * Makes the starting records of the world: parties, open or rejected applications, withdrawals and
 * visits. Each row of the table becomes a party by laying general papers, defaults and then the
 * particulars of its id over one another. Papers grow into an Application and then a Party, the
 * same path that an approval takes later. The records are made anew on each call because handlers
 * change them in place.
 */
import type { BankCard } from '@/common/api/management'
import type { PartyType, SettlementFields } from '@/common/api/settlement'
import { cover } from '../pictures/addresses'
import { tracksOf } from '../target/target'
import { pastVisits, pastWithdrawals } from './history'

/** What was applied with; `businessIds` are the tracks that are served, each of its own province. */
export interface Papers extends SettlementFields {
  type: PartyType
  /**
   * Ids must be known to placeOfTrack, since the answers look up each track's province and name
   * from them.
   */
  businessIds: string[]
}

interface Application extends Papers {
  id: string
  userId: string
  /**
   * Tells the applicant the reason for a decision, such as an unclear photo.
   */
  remark?: string
}

export interface Party extends Application {
  /** What its owner sees of the management centre. */
  permissions: string[]
  /**
   * A withdrawal can go just to a card in this list.
   */
  banks: BankCard[]
}

/**
 * Split at the blanks below, so no name may contain one.
 */
const hub = '入驻信息 订单管理 优惠券分发 学员管理 支出管理 今日成交订单 今日成交金额 昨日新增学员数量 累计学员数量'
const dataCentre = ['实时数据', '交易', '直播', '课程', '学员'].map((tab) => `数据概览-${tab}`)

/**
 * Many parties hold the very same array `all`, so changing it in place would change the rights of
 * each of them.
 */
export const permissions = {
  all: [...hub.split(' '), ...dataCentre],
  some: ['入驻信息', '订单管理', '学员管理', '今日成交金额', '累计学员数量', '数据概览-交易', '数据概览-学员'],
}

/**
 * Party 701 gets card id 7010 and a number with 0000701 in it, the same number that
 * pastWithdrawals writes out. The two have to change together.
 */
export const bankCard = (partyId: string): BankCard => ({
  id: `${partyId}0`,
  name: '招商银行',
  code: `62148301${partyId.padStart(7, '0')}0`,
})

/** The ids of the named tracks, or of all, in some provinces. */
const tracksIn = (areaIds: string, names?: string) =>
  areaIds
    .split(' ')
    .flatMap(tracksOf)
    .flatMap(({ id, name }) => (!names || names.includes(name) ? id : []))

/** The parties whose owners can sign in. */
const particulars = (): Record<string, Partial<Party>> => ({
  701: {
    userId: 'institution',
    businessIds: tracksIn('41 32 33', '专升本 高考 义务教育'),
    banks: [bankCard('701'), { id: '7011', name: '中国建设银行', code: '6217002430007018866' }],
  },
  702: { userId: 'partner', businessIds: tracksIn('37 44 41', '考研'), permissions: [] },
  707: { userId: 'tutor', businessIds: tracksIn('41 32', '专升本 考研'), permissions: permissions.some },
})

/**
 * A name that ends in 老师 loses these two characters to give the contact. For type "1" authName
 * cuts them without a test, so such names must have that ending. Institutions get a company name
 * and no bakeImg.
 */
const papersOf = (type: PartyType, name: string) => ({
  type,
  name,
  contacts: name.endsWith('老师') ? name.slice(0, -2) : '许启明',
  tel: '13800000006',
  email: 'contact@example.com',
  ...(type === '1'
    ? { authName: name.slice(0, -2), code: '11010519900101001X', frontImg: cover('user-id'), bakeImg: cover('card', 5) }
    : { authName: `${name}科技有限公司`, code: '91410100MA00000001', frontImg: cover('diploma-verified', 38) }),
})

/**
 * These go with the accounts of the same user ids: the one of type "1" waits with settledStatus
 * "1", and the one of type "2" has settledType "3". An application whose account is not in state
 * "1" cannot be decided.
 */
const applications = (): Application[] => [
  {
    ...papersOf('1', '沈书言老师'),
    id: '7201',
    userId: 'applicant',
    introduce: '高中物理竞赛教练，带你从受力分析学起',
    img: cover('atom', 250),
    businessIds: tracksIn('32 33', '高考'),
  },
  {
    ...papersOf('2', '北辰学社'),
    id: '7202',
    userId: 'rejected',
    introduce: '专升本寄宿自习与督学',
    img: cover('star', 230),
    businessIds: tracksIn('41', '专升本'),
    remark: '营业执照照片不清晰，请重新上传',
  },
]

/** Kind ("1" a person, "2" an institution), name, introduction, and the icon and hue of the logo. */
const rows: [type: PartyType, name: string, introduce: string, icon: string, hue: number][] = [
  ['2', '启明升学教育', '专升本全程班，小班面授与直播同步，陪你走到录取', 'square-academic-cap', 217],
  ['2', '知行考研', '考研公共课与管理类联考，十二年教研沉淀', 'notebook-bookmark', 262],
  ['1', '苏明远老师', '高等数学主讲，擅长把难题拆成三步', 'calculator', 28],
  ['2', '晨光英语', '四六级与专升本英语，听力每日一练', 'headphones-round', 160],
  ['1', '李若溪老师', '大学语文与写作，十年阅卷经验', 'pen-new-square', 340],
  ['2', '百川职业教育', '会计、护理、学前教育三大方向系统课', 'case-round', 190],
  ['1', '韩立老师', '计算机基础与数据结构，边写代码边讲题', 'code-square', 240],
  ['2', '青禾中学课堂', '高中九科同步提升，周末直播答疑', 'leaf', 145],
  ['2', '树人教育', '高考一轮到三轮复习，志愿填报一对一', 'book-2', 205],
  ['1', '周梦瑶老师', '护理学基础与生理病理学，案例式讲解', 'heart-pulse', 350],
  ['2', '沐阳在线', '小学到初中全科同步，作业当天批改', 'sun-2', 38],
  ['1', '陈立言老师', '逻辑推理与写作，管理类联考高分学长', 'lightbulb-bolt', 50],
  ['2', '致远学堂', '专升本冲刺密训，只讲常考点', 'flag-2', 12],
  ['2', '思源考试研究院', '历年真题精编与模拟卷，按省份更新', 'documents', 225],
  ['1', '郭子航老师', '管理学原理带背，口诀与框架图', 'chart-square', 175],
  ['2', '橙果艺术教育', '艺术概论与学前教育技能课', 'palette', 22],
  ['1', '王念慈老师', '教育心理学，把概念讲成故事', 'chat-square-like', 300],
  ['2', '精进理工', '机械基础、高等数学与大学物理', 'settings-minimalistic', 210],
  ['2', '南风语言中心', '综合英语与口语外教课', 'global', 185],
  ['1', '赵锦程老师', '会计学基础，从零看懂三张报表', 'wallet-money', 155],
  ['2', '金榜高考', '物理类与历史类冲刺，名校学长伴学', 'medal-ribbon-star', 42],
  ['1', '林知许老师', '考研英语长难句，每天十分钟', 'text-square', 255],
  ['2', '新程教育', '专升本与自考双通道规划', 'map-arrow-square', 130],
  ['1', '宋清和老师', '政治主观题训练营', 'pen-2', 5],
]

export function institutionSeeds() {
  // Without names, each track of the eleven provinces is taken. The parties share this one array,
  // so an edit has to put a new array in its place.
  const everywhere = tracksIn('41 32 33 37 44 13 34 42 43 51 61')
  const own = particulars()
  return {
    institutions: rows.map(([type, name, introduce, icon, hue], index): Party => {
      // The id comes from the row's position: row 0 is 701 and row 6 is 707. A row put in between
      // would shift the owners, orders and courses tied to the later ids, so new rows belong at
      // the end.
      const id = `${701 + index}`
      return {
        ...papersOf(type, name),
        id,
        userId: `host${id}`,
        introduce,
        img: cover(icon, hue),
        businessIds: everywhere,
        permissions: permissions.all,
        banks: [bankCard(id)],
        ...own[id],
      }
    }),
    /** These three lists have the oldest first. */
    applications: applications(),
    withdrawals: pastWithdrawals(),
    visits: pastVisits().reverse(),
  }
}
