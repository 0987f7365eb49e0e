import type { Figure, PkRecord, PkType, ResultSide, Team } from '@/common/api/battle'

export interface MatchQuery {
  /** A player waits for another one, between these two numbers of seconds. */
  pkWaitStart?: string
  pkWaitEnd?: string
  subjectId?: string
}

export interface SettingForm {
  questionNum: Figure
  homeTeamName: string
  visitingTeamName: string
}

/** What a player has just handed in, with the player or with the room. */
export interface OwnSide extends ResultSide, Pick<PkRecord, 'remainTime'> {
  team?: Team
  myScore?: number
  num?: Figure
  typeId?: string
  subjectId?: string
  settingForm?: SettingForm
}

export interface LiveResult {
  pkType: PkType
  myObj: OwnSide
  otherObj?: ResultSide
}

export interface ResultQuery extends LiveResult, MatchQuery {
  pkId: string
  roomId?: string
}
