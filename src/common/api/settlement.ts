import { get, post, upload } from './call'

/** "1" a person, "2" an institution. */
export type PartyType = '1' | '2'

/** What an applicant tells. The pictures are addresses on the service, empty until one has been uploaded. */
export interface SettlementFields {
  name: string
  introduce: string
  contacts: string
  tel: string
  email: string
  /** The name and the number on the ID card, or on the business licence. */
  authName: string
  code: string
  img: string
  /** The ID card's portrait side, or the business licence. */
  frontImg: string
  /** The ID card's emblem side. */
  bakeImg?: string
}

/** Where a party teaches what: four lists joined by ",", whose entries of one place belong together. */
export type ServedTracks = Record<'areaId' | 'areaName' | 'businessId' | 'businessName', string>

/** An application as the service keeps it; `remark` tells why it was rejected. */
export type Settlement = Partial<SettlementFields & ServedTracks & { id: string; remark: string }>

/** The regions are not sent: a track's id tells its own. */
export type SettlementBody = SettlementFields & { type: PartyType; businessId: string }

/** `type` "1" is `img`, "2" `frontImg`, "3" `bakeImg`. */
type PictureOf = { id: string; type: string }

/** Applying to teach on the platform, and changing what was approved. */
export const settlementCalls = {
  getSettled: get<{ type: PartyType }, Settlement>('/home/getSettled'),
  /** Answers the new application's id, for the pictures that follow. */
  addSettled: post<SettlementBody, string>('/home/addSettled'),
  addSettledImg: upload<PictureOf>('/home/addSettledImg'),
  editInstitution: post<SettlementBody & { id: string }>('/home/editInstitution'),
  editInstitutionImg: upload<PictureOf>('/home/editInstitutionImg'),
}
