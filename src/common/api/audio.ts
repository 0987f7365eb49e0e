import { get, post } from './call'

/** Audio programmes and their reviews. */
export const audioCalls = {
  general: {
    getAudioList: get('/home/getAudioList'),
    getAudioApplyList: get('/home/getAudioApplyList'),
    getAudioPoint: get('/home/getAudioPoint'),
    addAudioPlayCount: post('/home/addAudioPlayCount'),
    addAudioApply: post('/home/addAudioApply'),
    deleteAudioApply: post('/home/deleteAudioApply'),
  },
}
