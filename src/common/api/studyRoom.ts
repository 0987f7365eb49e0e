import { get, post } from './call'

/** The focus timer, study rooms, alarms and the wishing well. */
export const studyRoomCalls = {
  general: {
    getImgList: get('/home/getImgList'),
    getClockList: get('/home/getClockList'),
    addClock: post('/home/addClock'),
    editClock: post('/home/editClock'),
    editClockStatus: post('/home/editClockStatus'),
    deleteClock: post('/home/deleteClock'),
    getBellsList: get('/home/getBellsList'),
    taskTotal: get('/home/taskTotal'),
    getTaskStatistics: get('/home/getTaskStatistics'),
    getMyTaskList: get('/home/getMyTaskList'),
    getTaskRank: get('/home/getTaskRank'),
    addTask: post('/home/addTask'),
    addTaskRecord: post('/home/addTaskRecord'),
    getWoodenCount: get('/home/getWoodenCount'),
    addWooden: post('/home/addWooden'),
    getBarrageList: get('/home/getBarrageList'),
    addBarrage: post('/home/addBarrage'),
    getMyStudyRoom: get('/home/getMyStudyRoom'),
    getStudyRoomList: get('/home/getStudyRoomList'),
    getStudyRoom: get('/home/getStudyRoom'),
    studyRoomRank: get('/home/studyRoomRank'),
    addStudyRoom: post('/home/addStudyRoom'),
    editStudyRoom: post('/home/editStudyRoom'),
    addRoomUser: post('/home/addRoomUser'),
    removeRoom: post('/home/removeRoom'),
    changeUserRoom: post('/home/changeUserRoom'),
  },
}
