/*
 * Supplies the addresses, lottery wins and downloads that two sample users start with, and an
 * empty list of suggestions. The rows are made inside functions, so each call of mineSeeds gives
 * new objects. This matters because the handlers change addresses, wins and suggestions in place.
 */
import type { DownloadRecord, LotteryWin, ShippingAddress } from '@/common/api/mine'
import { smallPdf } from '../documents'
import { picture } from '../pictures/addresses'
import { daysAgo } from '../time'

/**
 * Adds the owner to a row, which lets the rows of all users share one list.
 */
export type Owned<Row> = Row & { userId: string }

/**
 * Serves both as an address of its own and as the destination of the wins that already have one.
 */
const dormitory = { addr: '河南省 郑州市 金水区', address: '文化路 97 号 松园 6 号楼 312' }

const addresses = (): Owned<ShippingAddress>[] => [
  { id: '821', userId: 'member', name: '周知夏', tel: '13800000003', isDefault: '1', ...dormitory },
  {
    id: '822',
    userId: 'member',
    name: '周建国',
    tel: '13937912345',
    isDefault: '0',
    addr: '河南省 洛阳市 涧西区',
    address: '景华路 24 号院 3 单元 502',
  },
]

/**
 * Each winner gets all of these, and the place sets the age: 2, 13 and 24 days. The last is thus
 * the oldest, and the one that receives a consignee and an address, so a prize added at the end
 * takes over that role.
 */
const prizes = [
  {
    prize: '高数必刷 2000 题',
    prizeImg: picture('books'),
    subsectionName: '高等数学 · 考前串讲',
    channelId: '4820117',
  },
  {
    prize: '上岸定制保温杯',
    prizeImg: picture('teacup-without-handle'),
    subsectionName: '英语作文急救课',
    channelId: '4820093',
  },
  { prize: '错题笔记本套装', prizeImg: '', subsectionName: '', channelId: '4819950' },
]

/** The oldest prize of each winner has its address. */
const wins = (): Owned<LotteryWin & { businessId: string }>[] =>
  [
    { userId: 'student', consignee: '林晓曼', phone: '13800000001' },
    { userId: 'member', consignee: '周知夏', phone: '13800000003' },
  ].flatMap(({ userId, ...winner }, turn) =>
    prizes.map((prize, place) => ({
      ...prize,
      ...(place === prizes.length - 1 && { ...winner, ...dormitory }),
      id: `83${turn}${place}`,
      userId,
      businessId: '1',
      winnerCode: `ZB${(731942 * (place + 3) * (turn + 7)).toString(36).toUpperCase()}`,
      createTime: daysAgo(2 + place * 11),
    })),
  )

const documents = [
  ['高等数学公式速查手册', '学习资料'],
  ['大学英语四级真题（第一套）', '四六级真题'],
  ['专升本英语高频词 800', '学习资料'],
  ['管理学名词解释汇总', '学习资料'],
]

/**
 * Both users get the same documents, aged 1, 5, 9 and 13 days. The id joins the user's turn and
 * the document's place, so the second user's second download is '8411'.
 */
const downloads = (): Owned<DownloadRecord>[] =>
  ['student', 'member'].flatMap((userId, turn) =>
    documents.map(([name, typeName], place) => ({
      id: `84${turn}${place}`,
      userId,
      name,
      fileName: `${name}.pdf`,
      url: smallPdf(name),
      typeName,
      createTime: daysAgo(1 + place * 4),
    })),
  )

/** All lists have their newest row first. */
export const mineSeeds = () => ({
  shippingAddresses: addresses(),
  lotteryWins: wins(),
  downloads: downloads(),
  suggestions: [] as Owned<{ id: string; content: string; imgs: string[] }>[],
})
