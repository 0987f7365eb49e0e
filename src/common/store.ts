import type { ApplePurchase, Provider } from '@/platform/payment'
import { secretStore } from '@/platform/store'
import type { UserRecord } from './api/account'
import type { PayType } from './api/payment'
import { received } from './received'

/** An option as pickers and choosers show it. */
export interface Choice {
  value: string
  label: string
}

/** A payment from when its provider is asked for the money until the service has accepted it. */
export interface NotedPayment {
  /** The service's, or our own for a purchase from Apple. */
  orderNo: string
  userId: string
  provider: Provider
  payType: PayType
  /** The tier or the course. */
  memberId: string
  /** ms; when the provider was asked. */
  time: number
  /** The provider has taken the money. Until then nobody knows. */
  isPaid?: boolean
  /** Apple called it failed. That may be a user who has cancelled, but also one who is still charged. */
  isRefused?: boolean
  /** WeChat's name for the order. */
  prepayId?: string
  /** What Apple was asked for. */
  apple?: ApplePurchase
  /** The membership's end before the report, on the last one that may have moved it. */
  endTime?: string
}

/**
 * What the app keeps on the phone. Signing out clears all of it. Texts that were never written
 * read as empty; records read as undefined.
 */
interface Kept {
  // Sign-in state
  'userId': string
  'authToken': string
  'tel': string
  /** "1": the profile is complete. */
  'wanshan': string
  'userInfo': UserRecord
  'sysUserId': string
  'supervisor': string
  'isShowTask': string
  'deptId': string
  /** The address to return to after signing in. */
  'loginPrevPage': string
  /** Whose that address is: the user who was on it when the sign-in ended. Empty for a guest's. */
  'loginPrevUserId': string
  'accoutInstitutionId': string

  // Learning target
  'province': string
  'provinceName': string
  'business': string
  'businessName': string
  'compulsory': string
  'subjectType': string
  'subjectTypeName': string
  'subjectTypeOptions': Choice[]
  /** "1": nobody has chosen this target, it is the first of everything. */
  'isDefaultTarget': string
  /** "1": the target was chosen anew, and the home tab has yet to follow. */
  'isReChooseArea': string

  // Institution context: while `jgId` is set, these stand in for the learning target
  'jgId': string
  'jgProvince': string
  'jgBusiness': string
  'jgCompulsory': string
  'jgTypeId': string
  'jgTypeName': string
  /** The institution in which these were chosen. */
  'jgScopeOf': string

  // Home tab
  /** "1": the menu offers help with applications, whoever is signed in. */
  'device.isStrategy': string
  /** "1": the course filter was set, and the home tab has yet to follow. */
  'isFilter': string
  /** The course filter: ids of dictionary "9", joined by ",", and a price range. */
  'selectedTypes': string
  'priceStart': string
  'priceEnd': string
  /** The picture after signing in: "1" shown and not yet dismissed, "2" dismissed or none there. */
  'isShowTc': string
  /** The key that signs live pages; empty until the service has told it. */
  'polyv': string
  /** Set once an iPhone's user has been through the live room's check of camera and microphone. */
  'hasCheckedPermissions': string

  /** "1": the AI assistant has been told to guide, so questions go without the guided prefix. */
  'isGuide': string

  // Study tools
  /** The English challenge that was opened last. */
  'passedBarrierID': string
  /** The page of word groups that was shown last. */
  'wordBookParams': { bookId: string; page: number; limit: number }
  /** "1": a post was published, and the community tab has yet to show it. */
  'isPush': string

  // Practice
  /** The last answering mode and, by the name of a list, the places reached in it. */
  'sv-exam': {
    examType?: string
    [list: string]: string | { reciteIndex?: number; practiceIndex?: number } | undefined
  }
  /** "2": the user was asked whether answers should change the wrong-question book by themselves. */
  'firstJoinError': string
  'firstJoinErrorExam': string
  'firstRemoveError': string
  'firstJoinErrorPk': string

  /** The tickets with which the user waits for an opponent. */
  'pkUid': string
  'pkUidSubject': string
  /** The last battle of a room that has the user's record. The room may go on offering it. */
  'playedPk': string

  /** What a user has begun on the page at this address. */
  'device.unfinished': { userId: string; address: string; work: unknown }
  /** What that stands on, such as an exam's questions. */
  'device.unfinishedBasis': unknown

  /** Payments that the service has yet to accept, by their numbers. */
  'device.paidOrders': Record<string, NotedPayment>

  'theme': 'light' | 'dark'
  'platform': string
  'appVersion': string
  /** The study room for which the focus timer counts; empty for none. */
  'slefRoomId': string
  'pushClientId': string
  'currentTalkObjectUserId': string
  /** "1": a chat was opened. */
  'isClickToTalkPage': string
  /** The yuan of a red packet that the next chat page sends. */
  'redAmount': string
  'redAmountGroup': string
  /** The group that the user has just left. */
  'exitGroupId': string
  /** The keyword of a list of questions, kept while one of them is open. */
  'searchContent': string
  /** Permission codes of staff. */
  'permissions': string[]
  /** Rich texts handed to the rich-text page. */
  'jycontent': string
  'zxcontent': string
}

type Key = keyof Kept
type Read<Name extends Key> = Kept[Name] extends string ? Kept[Name] | '' : Kept[Name] | undefined

const recordKeys: Key[] = [
  'device.unfinished',
  'device.unfinishedBasis',
  'device.paidOrders',
  'userInfo',
  'subjectTypeOptions',
  'permissions',
  'wordBookParams',
  'sv-exam',
]
const isRecord = (key: Key): boolean => recordKeys.includes(key)

/** What holds no JSON was written by something else, and counts as absent. */
function readRecord(text: string): unknown {
  try {
    return text ? received(JSON.parse(text)) : undefined
  } catch {
    return undefined
  }
}

interface Place {
  get(key: string): string
  set(key: string, text: string): void
  remove(key: string): void
}

const plain: Place = {
  get: (key) => localStorage.getItem(key) ?? '',
  set: (key, text) => localStorage.setItem(key, text),
  remove: (key) => localStorage.removeItem(key),
}

const held = new Map<string, string>()

/** For what lasts as long as this run and is never written to the phone. */
const memory: Place = {
  get: (key) => held.get(key) ?? '',
  set: (key, text) => void held.set(key, text),
  remove: (key) => void held.delete(key),
}

const places: Partial<Record<Key, Place>> = { authToken: secretStore, polyv: memory }
const placeOf = (key: Key): Place => places[key] ?? plain

export const store = {
  get<Name extends Key>(key: Name): Read<Name> {
    const text = placeOf(key).get(key)
    return (isRecord(key) ? readRecord(text) : text) as Read<Name>
  },

  /** An absent value is kept as an empty text. */
  set<Name extends Key>(key: Name, value: Kept[Name] | undefined): void {
    placeOf(key).set(key, isRecord(key) ? JSON.stringify(value ?? null) : String(value ?? ''))
  },

  remove(...keys: Key[]): void {
    for (const key of keys) placeOf(key).remove(key)
  },

  /**
   * What belongs to the phone and not to its user stays: keys that begin with "device.". Gives a function that brings
   * back, when the user returns, what nobody has written since. Secrets are gone for good.
   */
  clear(): () => void {
    secretStore.clear()
    const ofUser = Object.entries(localStorage).filter(([key]) => !key.startsWith('device.'))
    const gone = [
      ...ofUser.map(([key, text]) => ({ place: plain, key, text })),
      ...[...held].map(([key, text]) => ({ place: memory, key, text })),
    ]
    for (const { place, key } of gone) place.remove(key)
    return () => {
      for (const { place, key, text } of gone) if (!place.get(key)) place.set(key, text)
    }
  },
}

/** Tells whether the same user is signed in as when it was called, perhaps anew. */
export function watchSignIn(): () => boolean {
  const before = store.get('userId')
  return () => store.get('userId') === before
}

/**
 * For what a page has to tell of its user later, or as it closes: the call goes only while they are signed in. Others
 * would find it among what is theirs, and a guest would be asked to sign in.
 */
export function forSameUser<Args extends unknown[]>(call: (...args: Args) => unknown): (...args: Args) => void {
  const isSameUser = watchSignIn()
  return (...args) => void (isSameUser() && call(...args))
}

/** Whether this is the signed-in user's id. */
export const isViewer = (userId?: string): boolean => !!userId && userId === store.get('userId')
