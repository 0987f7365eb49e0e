import { world } from '../world'
import { newStudy, type Study } from './study'
import { seedStudy } from './studySeeds'

/** What the question bank keeps of a user, with the account's history when it is first asked for. */
export function studyOf(userId: string): Study {
  if (!world.studies.has(userId)) {
    const study = newStudy()
    if (!userId) return study // a guest leaves no traces
    seedStudy(userId, study)
    world.studies.set(userId, study)
  }
  return world.studies.get(userId)!
}
