import { get, post } from './call'

/** Learning materials, CET papers and essay materials. */
export const materialsCalls = {
  general: {
    getInformation: get('/home/getInformation'),
    getWaterUrl: get<{ id: string }, string>('/home/getWaterUrl'),
    getInfomationDirList: get('/home/getInfomationDirList'),
    writeCode: get('/home/writeCode'),
    getCompositionTypeList: get('/home/getCompositionTypeList'),
    getCompositionTypeSubtitleList: get('/home/getCompositionTypeSubtitleList'),
    getCompositionList: get('/home/getCompositionList'),
  },
  user: {
    addUserDown: post('/home/addUserDown'),
  },
}
