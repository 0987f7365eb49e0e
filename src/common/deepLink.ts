import { currentPage, openAddress } from '@/framework'
import { store } from './store'

/**
 * A link that opens the app on one page: `zembrit://?path=pages/…&<routing key>=<id>`. The first
 * routing key with a value, in this order, decides; its companions go along, empty when the link
 * lacks them.
 */
const routes: [key: string, ...companions: string[]][] = [
  ['postId'],
  ['userId'],
  ['experienceId'],
  ['rankId'],
  ['englishBarrierId'],
  ['medalId', 'medalUserId'],
  ['selfId', 'isLeader', 'isShare'],
  ['pkRank'],
  ['roomId', 'isInvitePk', 'pkType', 'inviteUserId'],
  ['publicCourseId'],
  ['subsectionId'],
  ['liveRoomSubsectionId'],
  ['qrcodeDetailId'],
  ['qcodeCourseSchedulingId'],
  ['bargainingOrderId'],
  ['AIApplicationId'],
  ['collectYhqId', 'shareUserId'],
  ['channel', 'navTitle'],
  ['groupId', 'type'],
  ['isExamCodeId'],
  ['jgHomeId'],
  ['ptGroupId', 'currentTypeUser'],
  ['bargainingOrderIdMember'],
]

/** A shared lesson: `type` "1" is a lesson's page, anything else the live room. */
const lessonKeys = ['liveRoomSubsectionId', 'qrcodeDetailId']

/** The address of the page that a link names. Values stay as they stand in the link. */
export function addressOfLink(link: string): string | undefined {
  const text = link.replace(/^zembrit:\/\/\?/i, '')
  if (!text.includes('&')) return undefined
  const values = Object.fromEntries(text.split('&').map((pair) => pair.split('=') as [string, string?]))
  if (!values.path) return undefined
  const write = (path: string, names: string[], first = values[names[0]]) =>
    `/${path}?${names.map((name, index) => `${name}=${(index ? values[name] : first) ?? ''}`).join('&')}`

  const [key, ...companions] = routes.find(([name]) => values[name]) ?? []
  if (!key || key === 'pkRank') return `/${values.path}`
  if (!lessonKeys.includes(key)) return write(values.path, [key, ...companions])
  return values.type === '1'
    ? write('pages/home/course/singlePoint/singlePoint', ['subsectionId'], values[key])
    : write('pages/home/liveRoom/liveRoom', ['channel', 'navTitle'])
}

/** A second page of a battle's room would begin its battle anew, and leaving one would take the seat of both. */
function isRoomInFront(address: string): boolean {
  const { path, query } = currentPage()
  return address.startsWith(`/${path}?roomId=${query.roomId}&`)
}

/** A friend's invitation leads to the sign-in. Whoever did that again would find all their pages closed. */
const isNeedless = (address: string): boolean => !!store.get('userId') && address === '/pages/login/login'

/** Opens the page of the link that the app was opened with. */
export function followLink(link: string): void {
  const address = addressOfLink(link)
  if (address && !isRoomInFront(address) && !isNeedless(address)) openAddress(address)
}
