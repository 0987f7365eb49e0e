import { get } from './call'

/** Colleges to choose from. */
export const collegeCalls = {
  general: {
    getChooseSchoolList: get('/home/getChooseSchoolList'),
    getChooseSchoolImg: get('/home/getChooseSchoolImg'),
  },
}
