import { get, post, upload } from './call'

/** Questions that students ask, and the answers of teachers. */
export const inquiryCalls = {
  general: {
    getTeacherList: get('/home/getTeacherList'),
    getAnswerList: get('/home/getAnswerList'),
    getMyAnswerList: get('/home/getMyAnswerList'),
    getAnswerQuest: get('/home/getAnswerQuest'),
    addAnswer: post('/home/addAnswer'),
    addAnswerImg: upload('/home/addAnswerImg'),
  },
  user: {
    getTeacherAnswerList: get('/home/getTeacherAnswerList'),
    answerAnswer: post('/home/answerAnswer'),
    addTeacherAnswerImg: upload('/home/addTeacherAnswerImg'),
  },
}
