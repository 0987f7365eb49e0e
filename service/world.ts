/*
 * Holds the service's changeable state in one object, put together from the seeds of the domains.
 * Importers read it through the live binding world, and resetWorld swaps in a newly built one.
 */
import { accountSeeds } from './account/seeds'
import { aiSeeds } from './ai/seeds'
import { audioSeeds } from './audio/seeds'
import { battleSeeds } from './battle/seeds'
import { challengeSeeds } from './challenge/seeds'
import { chatSeeds } from './chat/seeds'
import { collegeSeeds } from './college/seeds'
import { communitySeeds } from './community/seeds'
import { courseSeeds } from './course/seeds'
import { homeSeeds } from './home/seeds'
import { inquirySeeds } from './inquiry/seeds'
import { institutionSeeds } from './institution/seeds'
import { materialSeeds } from './materials/seeds'
import { membershipSeeds } from './membership/seeds'
import { mineSeeds } from './mine/seeds'
import { noticeSeeds } from './notice/seeds'
import { paymentSeeds } from './payment/seeds'
import { peopleSeeds } from './people/seeds'
import { promotionSeeds } from './promotion/seeds'
import { questionSeeds } from './question/seeds'
import { staffSeeds } from './staff/seeds'
import { studyRoomSeeds } from './studyRoom/seeds'
import { wordSeeds } from './words/seeds'

/**
 * Later spreads win, so two domains must not use the same key.
 */
const seeds = () => ({
  ...accountSeeds(),
  ...paymentSeeds(),
  ...inquirySeeds(),
  ...challengeSeeds(),
  ...battleSeeds(),
  ...wordSeeds(),
  ...audioSeeds(),
  ...materialSeeds(),
  ...institutionSeeds(),
  ...peopleSeeds(),
  ...communitySeeds(),
  ...noticeSeeds(),
  ...membershipSeeds(),
  ...mineSeeds(),
  ...studyRoomSeeds(),
  ...homeSeeds(),
  ...courseSeeds(),
  ...promotionSeeds(),
  ...chatSeeds(),
  ...aiSeeds(),
  ...collegeSeeds(),
  ...questionSeeds(),
  ...staffSeeds(),
  files: new Map<string, { type: string; content: Uint8Array }>(),
})

/** Everything that the service knows and that calls change. */
export let world = seeds()

/**
 * Replaces the object instead of emptying it: code that reads world anew sees the fresh state,
 * while a list kept in a variable still belongs to the old one.
 */
export function resetWorld(): void {
  world = seeds()
}

/**
 * Not set back by resetWorld, so ids go on rising. The first one handed out is "100001".
 */
let lastId = 100000

export const newId = () => String(++lastId)
