import { get, post } from './call'

/** Quiz battles with their rooms, records and leaderboard. */
export const battleCalls = {
  general: {
    backPk: get('/home/backPk'),
    addPkScore: get('/home/addPkScore'),
    getPkRecordList: get('/home/getPkRecordList'),
    getPkRecordById: get('/home/getPkRecordById'),
    getPkQuestByTeacher: get('/home/getPkQuestByTeacher'),
    getPkRecordMessage: get('/home/getPkRecordMessage'),
    getPkRoomChatList: get('/home/getPkRoomChatList'),
    getPkRoomTeacherAudioList: get('/home/getPkRoomTeacherAudioList'),
    getPkTotalNum: get('/home/getPkTotalNum'),
    addPkRecord: post('/home/addPkRecord'),
    addPkRoom: post('/home/addPkRoom'),
    addPkRoomUser: post('/home/addPkRoomUser'),
    getPkRoom: post('/home/getPkRoom'),
    deletePkRoomUser: post('/home/deletePkRoomUser'),
    changePkTeam: post('/home/changePkTeam'),
    startPk: post('/home/startPk'),
    editPkRoom: post('/home/editPkRoom'),
    addPkRoomTeacherAudio: post('/home/addPkRoomTeacherAudio'),
    deletePkRoomTeacherAudio: post('/home/deletePkRoomTeacherAudio'),
    pkTotal: get('/home/pkTotal'),
    pkRank: get('/home/pkRank'),
    getWait: get('/home/getWait'),
  },
}
