// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { openAddress } from '@/framework'
import { addressOfLink, followLink } from './deepLink'
import { store } from './store'

vi.mock('@/framework', () => ({
  openAddress: vi.fn(),
  currentPage: () => ({ path: 'pages/home/answerPK/invitePK/invitePK', query: { roomId: '7', pkType: '3' } }),
}))

test.each([
  ['zembrit://?path=pages/community/detail/detail&postId=12', '/pages/community/detail/detail?postId=12'],
  ['Zembrit://?path=pages/community/detail/detail&postId=12', '/pages/community/detail/detail?postId=12'],
  // The first key of the order decides, not the first of the link; an empty one doesn't count.
  ['zembrit://?path=pages/a&userId=3&postId=12', '/pages/a?postId=12'],
  ['zembrit://?path=pages/a&postId=&userId=3', '/pages/a?userId=3'],
  ['zembrit://?path=pages/a&medalId=5&medalUserId=9', '/pages/a?medalId=5&medalUserId=9'],
  ['zembrit://?path=pages/a&collectYhqId=5', '/pages/a?collectYhqId=5&shareUserId='],
  ['zembrit://?path=pages/home/answerPK/pkRank/pkRank&pkRank=1', '/pages/home/answerPK/pkRank/pkRank'],
  ['zembrit://?path=pages/login/login&isLogin=true', '/pages/login/login'],
  [
    'zembrit://?path=pages/x&liveRoomSubsectionId=8&type=1',
    '/pages/home/course/singlePoint/singlePoint?subsectionId=8',
  ],
  [
    'zembrit://?path=pages/x&qrcodeDetailId=8&channel=c1&navTitle=%E8%AF%BE',
    '/pages/home/liveRoom/liveRoom?channel=c1&navTitle=%E8%AF%BE',
  ],
  ['zembrit://?path=pages/home/answerPK/pkRank/pkRank', undefined],
  ['zembrit://?postId=12&userId=3', undefined],
  ['', undefined],
])('%s opens %s', (link, address) => {
  expect(addressOfLink(link)).toBe(address)
})

beforeEach(() => void vi.mocked(openAddress).mockClear())

test('the room in front is not opened a second time', () => {
  for (const id of ['7', '70']) followLink(`zembrit://?path=pages/home/answerPK/invitePK/invitePK&roomId=${id}`)
  expect(vi.mocked(openAddress).mock.calls).toEqual([[expect.stringContaining('roomId=70&')]])
})

test('an invitation asks only a guest to sign in', () => {
  for (const userId of ['', 'student']) {
    store.set('userId', userId)
    followLink('zembrit://?path=pages/login/login&isLogin=true')
    expect(openAddress).toHaveBeenCalledTimes(1)
  }
})
