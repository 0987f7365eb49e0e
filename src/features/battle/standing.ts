import { pkResults, type Figure, type PkType, type Player, type StoredRecord, type Team } from '@/common/api/battle'
import { kindOf } from './kinds'
import type { LiveResult } from './queries'

export interface Side {
  name?: string
  /** Absent for a team. */
  player?: Player
  score?: Figure
  right?: Figure
  time?: Figure
}

/** Who faces whom. */
export interface Versus {
  type: PkType
  /** The seats of each team. */
  num?: Figure
  /** The user's side; a teacher has none. */
  own?: Team
  sides: Record<Team, Side>
}

/** A battle after the user's part in it, as the result card and the review show it. */
export interface Standing extends Versus {
  result?: string
  /** The user's own points within a team. */
  myScore?: Figure
  answerJson?: string
}

export const sideOf = (player: Player = {}): Side => ({ player, name: player.name || player.userName })

export const isDecided = (result: string | undefined): boolean =>
  [pkResults.draw, pkResults.won, pkResults.lost].some((known) => known === result)

const figuresOf = ({ score, right, time }: Side) => ({ score, right, time })

export function liveStanding({ pkType: type, myObj = {}, otherObj = {} }: LiveResult): Standing {
  const { result, num, myScore, answerJson, settingForm } = myObj
  const [mine, theirs] = [myObj, otherObj].map(figuresOf)
  if (!kindOf(type).isTeam) {
    return {
      type,
      own: '1',
      result,
      answerJson,
      sides: { 1: { ...sideOf(myObj), ...mine }, 2: { ...sideOf(otherObj), ...theirs } },
    }
  }
  const own = myObj.team === '1' ? '1' : '2'
  const [red, blue] = own === '1' ? [mine, theirs] : [theirs, mine]
  const sides = { 1: { ...red, name: settingForm?.homeTeamName }, 2: { ...blue, name: settingForm?.visitingTeamName } }
  return { type, num, own, result, myScore, answerJson, sides }
}

/** Between pages a record carries the home team's points in `score`, whichever team was the user's. */
export function homeFirst(record: StoredRecord): StoredRecord {
  const isVisitor = ['3', '4'].includes(record.type) && record.team === '2'
  return isVisitor ? { ...record, score: record.otherScore, otherScore: record.score } : record
}

/** Of a record that has gone through `homeFirst`. */
export function storedStanding(record: Partial<StoredRecord> = {}): Standing {
  const { type = '2', num, myScore, answerJson, score, otherScore, right, otherRight } = record
  const result = isDecided(record.result) ? record.result : pkResults.waiting
  if (!kindOf(type).isTeam) {
    const { otherId, otherName, otherHead, otherIsMember, otherMemberImg, otherTime } = record
    const other = {
      userId: otherId,
      name: otherName,
      head: otherHead,
      isMember: otherIsMember,
      memberImg: otherMemberImg,
    }
    const sides = {
      // The record's `id` is not the user's.
      1: { ...sideOf({ ...record, id: undefined }), ...figuresOf(record) },
      2: { ...sideOf(other), score: otherScore, right: otherRight, time: otherTime },
    }
    return { type, own: '1', result, answerJson, sides }
  }
  const own = type === '5' ? undefined : record.team === '2' ? '2' : '1'
  const sides = {
    1: { name: record.homeName, score, right: own === '2' ? otherRight : right },
    2: { name: record.visitingName, score: otherScore, right: own === '2' ? right : otherRight },
  }
  return { type, num, own, result, myScore, answerJson, sides }
}
