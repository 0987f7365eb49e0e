import { get, post, type PageOf } from './call'
import type { DictItem, TargetArgs } from './target'

/** The English challenges. */
export const challengeCalls = {
  general: {
    getBarrierList: get<PageOf & TargetArgs, unknown, DictItem>('/home/getBarrierList'),
    getBarrierDetail: get('/home/getBarrierById'),
    getBarrier: get('/home/getBarrier'),
    getBarrierQuest: get('/home/getBarrierQuest'),
    getBarrierRecordPage: get('/home/getBarrierRecordPage'),
    getBarrierRecord: get('/home/getBarrierRecord'),
    getBarrierRank: get('/home/getBarrierRank'),
    removeBarrierRecord: get('/home/removeBarrierRecord'),
    addBarrierRecord: post('/home/addBarrierRecord'),
  },
}
