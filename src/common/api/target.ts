import { get } from './call'

export interface DictItem {
  id: string
  name: string
  score?: string
  scoreEnd?: string
}

export interface Area {
  id: string
  name: string
}

/** A learning track of a province. */
export interface Business extends Area {
  compulsory: string | number
}

/** The learning target as most content calls take it. */
export interface TargetArgs {
  areaId: string
  businessId: string
  compulsory: string
}

/** Dictionaries, and the provinces, tracks and subjects of a learning target. */
export const targetCalls = {
  general: {
    getDict: get<{ type: string; isShow?: string } & Partial<TargetArgs>, unknown, DictItem>('/home/getDict'),
    getAreaList: get<{ institutionId?: string }, unknown, Area>('/home/getAreaList'),
    getBusiness: get<{ areaId: string; institutionId?: string }, unknown, Business>('/home/getBusiness'),
    getSubjectByType: get<{ id: string; isQuest: string; hasAudit?: string }, unknown, DictItem>(
      '/home/getSubjectByType',
    ),
  },
}
