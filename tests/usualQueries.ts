import { dateIn } from '../service/time'
import type { PagePath, QueryOf } from '../src/framework/table'
import type { Account } from './journey'

/** Asks the stand-in service as the page's visitor: `await ask('/home/getExamRecordList', { page: 1, limit: 1 })`. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Ask = (path: string, args?: object, method?: 'GET' | 'POST') => Promise<{ obj: any; data: any[] }>

/** The query itself, or the way to get it where it holds what only the service knows. */
type Usual<Path extends PagePath> = QueryOf<Path> | ((ask: Ask) => Promise<QueryOf<Path>>)

type UsualQueries = { [Path in PagePath as keyof QueryOf<Path> extends never ? never : Path]: Usual<Path> }

/** Who visits the pages whose path begins so. All others are visited by `student`. */
export const visitors: Record<string, Account> = {
  'pages/home/studyRoom/currentSelfRoom/': 'member',
  'pages/home/AIRequest/teacherAI/': 'teacher',
  'pages/mine/order/': 'member',
  'pages/mine/shippingAddress/': 'member',
  'pages/mine/answerQuestion/': 'teacher',
  'pages/mine/correctApprove/': 'teacher',
  'pages/mine/teacherLiveClass/': 'teacher',
  'pages/mine/residentManagement/': 'institution',
  'pages/mine/dormitoryInspection/': 'inspector',
  'pages/mine/employeeFile/': 'supervisor',
  'pages/task/': 'supervisor',
}

const examRecord = async (ask: Ask) =>
  (await ask('/home/getExamRecordList', { page: 1, limit: 20, type: '1', typeId: '101' })).data[1]
const ofJointExam = async (ask: Ask) => ({ detail: await examRecord(ask), examType: '1' })
const ofPastBattle = async (ask: Ask) => ({ userObj: (await ask('/home/getPkRecordById', { id: '7102' })).obj })
const packet = {
  money: '6.66',
  isMy: '2',
  isLive: '0',
  userObj: { userName: '陈一鸣', head: '/zembrit/avatar/fox.png' },
}
/** For a page that is handed a row of a list. */
const firstOf =
  (path: string, args = {}) =>
  async (ask: Ask) => ({ detail: (await ask(path, { page: 1, limit: 1, ...args })).data[0] })
const ofSubmission = async (ask: Ask) => {
  const { obj } = await ask('/home/getMissionPointRecord', { id: '80129010' })
  return { submitId: obj.id, userObj: obj }
}
const party = { jgId: '701' }
const ofAllTime = { id: party.jgId, startTime: '', endTime: '', page: 1, limit: 20 }
const lastWeek = { startDate: dateIn(-6), endDate: dateIn(0) }
const week = { startDate: '2026-03-02', endDate: '2026-03-08' }

/** What each page that takes a query is usually opened with. */
export const usualQueries: UsualQueries = {
  // Shared pages, sign-in and home
  'pages/studyWebview': { id: 'student', ...week },
  'pages/common/richTextPage/index': { type: '1', title: '用户协议' },
  'pages/common/webView/index': { detail: { src: '/download.html' } },
  'pages/common/experienceSharing/experienceSharing': { experienceId: '31' },
  'pages/login/basicMess/basicMess': async (ask) => ({ detail: (await ask('/home/getUser')).obj }),
  'pages/login/basicMess/selectSchool': { areaId: '41', businessId: '1', compulsory: '0' },
  'pages/login/basicMess/selectProvince': { areaId: '41', areaName: '河南省' },
  'pages/home/search/search': { subjectType: '101', compulsory: '0' },

  'pages/home/studyRoom/studyRoomList/studyRoomList': {},
  'pages/home/studyRoom/currentSelfRoom/currentSelfRoom': { selfId: '701', isLeader: '1' },
  'pages/home/studyRoom/alarmCock/addClock/addClock': async (ask) => ({
    detail: (await ask('/home/getClockList')).data[0],
  }),

  // Question bank
  'pages/question/practice/index': { type: 'practice' },
  'pages/question/simulatedExam/index/index': { title: '模拟考试' },
  'pages/question/simulatedExam/rank/rank': ofJointExam,
  'pages/question/simulatedExam/qxExamList/qxExamList': {},
  'pages/question/simulatedExam/aiExam/aiExam': {},
  'pages/question/simulatedExam/qxExamList/dataAnalysis': ofJointExam,
  'pages/question/simulatedExam/qxExamList/diagnosticReport': async (ask) => ({
    isExamCodeId: (await examRecord(ask)).id,
  }),
  'pages/question/composingPaper/chooseQuestion/index': { detail: { title: '高等数学', subjectId: '1' } },
  'pages/question/composingPaper/generatePaper/index': {
    detail: {
      fromTitle: '高等数学',
      examData: [
        '当 x → 0 时，与 x 等价的无穷小是（　　）。',
        '函数 y = |x| 在 x = 0 处（　　）。',
        '曲线 y = x³ 的拐点是（　　）。',
      ].map((title, index) => ({
        exam_id: `${index + 1}`,
        exam_title: title,
        questTemplateId: '1',
        questTemplateName: '单选题',
      })),
      questTemplateId: '1',
    },
  },
  'pages/question/wrongPush/wrongPush': async (ask) => ({
    id: (await ask('/home/getQuestList', { page: 1, limit: 1, pointId: '1001' })).data[0].id,
  }),
  'pages/question/statisticsOfQuestions/statisticsOfQuestions': {
    id: 'student',
    startDate: dateIn(-7),
    endDate: dateIn(-1),
  },

  // Battles

  // Messages
  'pages/message/privateChat/privateChat': { otherId: 'friend', otherName: '陈一鸣' },
  'pages/message/privateChat/optionPrivatePage': { otherId: 'friend' },
  'pages/message/privateChat/talkRecord': { otherId: 'friend' },
  'pages/message/groupChat/groupChat': { otherId: '1', otherName: '学习小组' },
  'pages/message/groupChat/optionGroupPage': { groupId: '1', groupName: '学习小组' },
  'pages/message/groupChat/groupTalkRecord': { groupId: '1' },
  'pages/message/groupChat/groupManage': { groupId: '1' },
  'pages/message/groupChat/groupMemberManage': { groupId: '1' },
  'pages/message/groupChat/groupCode': { groupId: '1' },
  'pages/message/addGroup/addGroup': {},
  'pages/message/redPackage/submitRed': { otherId: 'friend', otherName: '陈一鸣' },
  'pages/message/redPackage/groupSubmitRed': { otherId: '1', otherName: '学习小组', groupCount: '20' },
  'pages/message/redPackage/redPackage': { ...packet, id: 'friend-student-5' },
  'pages/message/redPackage/groupRedPackage': { ...packet, id: 'group-1-8', groupId: '1', moneyCount: '5' },

  // Courses
  'pages/home/course/detail/detail': { publicCourseId: '600012' },
  'pages/home/course/point/point': { classId: '600010', navTitle: '高等数学' },
  'pages/home/course/singlePoint/singlePoint': { subsectionId: '60001001' },
  'pages/home/course/courseware/courseware': { pointId: '60001001' },
  'pages/home/course/priviewFile/priviewFile': { url: 'http://localhost/files/documents/notes.pdf', fileName: '讲义' },
  'pages/home/course/confirmOrder/confirmOrder': async (ask) => ({
    detail: (await ask('/home/getOpenClassById', { id: '600010' })).obj,
  }),
  'pages/home/course/groupBuying/groupBuying': { ptGroupId: '8301' },
  'pages/home/course/InitiateBargaining/InitiateBargaining': { bargainingOrderId: '8101' },
  'pages/home/memberBargaining/memberBargaining': { bargainingOrderIdMember: '8201' },
  'pages/home/course/qcodeDetail/qcodeDetail': { qrcodeDetailId: 'L2026' },
  'pages/home/course/qcodeCourseScheduling/qcodeCourseScheduling': { qcodeCourseSchedulingId: 'S2026' },
  'pages/home/liveRoom/liveRoom': { channel: '880001', navTitle: '直播课' },
  'pages/home/liveRoom/belongCourse/belongCourse': { channelId: '880003' },
  'pages/home/liveRoom/shareLiveRoom/shareLiveRoom': { liveRoomSubsectionId: '5003' },

  // Quiz battles
  'pages/home/answerPK/randomPK/randomPK': { pkWaitStart: '60', pkWaitEnd: '60' },
  'pages/home/answerPK/subjectPK/subjectPK': { pkWaitStart: '60', pkWaitEnd: '60', subjectId: '1' },
  'pages/home/answerPK/invitePK/invitePK': { roomId: '7001', pkType: '3', isInvitePk: '1', inviteUserId: 'friend' },
  'pages/home/answerPK/pkResult/pkResult': { pkId: '7100', pkType: '2', myObj: { result: '-1', right: 8, time: 61 } },
  'pages/home/answerPK/pkRecord/recordResult': ofPastBattle,
  'pages/home/answerPK/pkDetail/pkDetail': ofPastBattle,

  // Community
  'pages/community/postMessage/index': {},
  'pages/community/detail/detail': { postId: '1' },
  'pages/community/mainHome/mainHome': { userId: 'friend' },
  'pages/community/mainHome/list/list': {
    userId: 'friend',
    userName: '陈一鸣',
    name: '粉丝',
    isShowCollectUser: '1',
    isShowFan: '1',
  },
  'pages/community/mainHome/report/report': { userId: 'friend' },
  'pages/mine/post/othPost': { type: 'collection' },
  'pages/mine/userList/index': { type: 'fans' },
  'pages/mine/medal/medal': async (ask) => ({
    userId: 'student',
    selfUserId: 'student',
    userHome: (await ask('/home/getUserHomeById', { id: 'student' })).obj,
  }),
  'pages/mine/medal/large': { medalId: '11', medalUserId: 'student' },
  'pages/mine/message/systemMessage/index': {},

  // AI assistant
  'pages/home/AIRequest/index/index': {},
  'pages/home/collegeSelection/detail/detail': async (ask) => ({
    detail: (await ask('/home/getChooseSchoolList', { page: 1, limit: 1 })).data[0],
  }),

  // Study room

  // English, audio, materials and questions
  'pages/home/englishBreakthrough/home/home': { passedBarrierID: '501' },
  'pages/home/englishBreakthrough/questionPanel/questionPanel': { id: '501', level: '12' },
  'pages/home/englishBreakthrough/questionPanel/detailQuestionPanel': async (ask) => ({
    level: '12',
    answerStatus: (await ask('/home/getBarrierRecord', { id: '501', page: 1, start: 12, end: 12 })).data[0]
      .answerStatus,
  }),
  'pages/home/englishBreakthrough/status/status': {
    level: '11',
    isSuccess: '1',
    barrierId: '501',
    detail: { score: 74, accuracy: 88, right: 7, error: 1, time: '48秒' },
  },
  'pages/home/englishBreakthrough/rank/rank': { englishBarrierId: '501' },
  'pages/home/englishBreakthrough/entryRecord/entryRecord': { id: '501' },
  'pages/home/pocketWord/wordBook/wordBook': { bookId: '601' },
  'pages/home/pocketWord/detail/detail': { detail: { groupId: '601-3', name: 'Day 3', type: '1' } },
  'pages/home/pocketWord/wordCard/wordCard': { bookId: '601' },
  'pages/home/pocketWord/wordCard/wordDetail': { detail: { id: '601-3-1', type: '1' } },
  'pages/home/pocketWord/questionPanel/questionPanel': { id: '601-3', type: '2', navTitle: 'Day 3' },
  'pages/home/xuebaAudio/detail/detail': firstOf('/home/getAudioList', { typeId: '101' }),
  'pages/home/freeData/folder/folder': {},
  'pages/home/freeData/list/list': { folderId: '3' },
  'pages/home/freeData/detail/detail': firstOf('/home/getInformation', { type: '1', typeId: '101' }),
  'pages/home/cetExam/detail/detail': firstOf('/home/getInformation', { type: '2' }),
  'pages/home/essayMaterials/detail/detail': firstOf('/home/getCompositionList', { name: '' }),
  'pages/home/answer/detail/detail': firstOf('/home/getMyAnswerList', { page: 2 }),

  // Institutions
  'pages/InstitutionHomepage/InstitutionHomepage': { jgHomeId: '701' },
  'pages/InstitutionHomepage/mainHome/mainHome': { userId: 'institution', ...party },
  'pages/InstitutionHomepage/institutionalCourses/institutionalCourses': party,
  'pages/InstitutionHomepage/institutionalInformation/institutionalInformation': party,
  'pages/InstitutionHomepage/institutionalDynamics/institutionalDynamics': { userId: 'institution' },
  'pages/mine/registrationApplication/personRegistration': {},
  'pages/mine/registrationApplication/institutionRegistration': {},
  'pages/mine/registrationApplication/realNameAuthentication': {},
  'pages/mine/residentManagement/orderManagement/orderManagement': party,
  'pages/mine/residentManagement/orderManagement/withdrawalApplication': party,
  'pages/mine/residentManagement/orderManagement/withdrawalRecord': party,
  'pages/mine/residentManagement/orderManagement/withdrawalDetail': { id: '7303' },
  'pages/mine/residentManagement/paymentRecords/paymentRecords': party,
  'pages/mine/residentManagement/couponDistribution/couponDistribution': party,
  'pages/mine/residentManagement/couponDistribution/detail': { id: '911' },
  'pages/mine/residentManagement/couponDistribution/couponCollection': { collectYhqId: '911' },
  'pages/mine/residentManagement/dataCenter/dataCenter': party,
  'pages/mine/residentManagement/dataCenter/livingData/livingData': async (ask) => ({
    detail: (await ask('/home/getInstitutionTotalByLine', ofAllTime)).data[3],
  }),
  'pages/mine/residentManagement/dataCenter/courseData/courseData': async (ask) => ({
    ...party,
    detail: { ...(await ask('/home/getInstitutionTotalByClass', ofAllTime)).data[0], ...lastWeek },
  }),
  'pages/mine/residentManagement/studentManage/studentManage': party,
  'pages/mine/residentManagement/studentManage/studentDetail': async (ask) => ({
    ...party,
    detail: (await ask('/home/getInstitutionStudentList', { ...ofAllTime, studyType: '1', name: '' })).data[0],
  }),
  'pages/mine/residentManagement/studentManage/transactionRecord': { ...party, suserId: 'learner42' },
  'pages/mine/residentManagement/studentManage/learningData': { ...party, suserId: 'learner42' },
  'pages/mine/residentManagement/studentManage/learingDetail': { suserId: 'learner42', classId: '600010' },

  // Mine
  'pages/mine/answerQuestion/detail': async (ask) => ({
    detail: (await ask('/home/getTeacherAnswerList', { page: 1, limit: 1, isAnswer: '1' })).data[0],
  }),
  'pages/mine/correctApprove/index': { type: 'teacher' },
  'pages/mine/vipBenefits/vipConfirmOrder': async (ask) => ({ detail: (await ask('/home/getMemberList')).data[1] }),
  'pages/mine/shippingAddress/detail/detail': { type: 'add' },

  // Staff
  'pages/task/home/detail/detail': { taskId: '801' },
  'pages/task/home/readRecord/readRecord': { taskId: '801' },
  'pages/task/home/nodeDetail/nodeDetail': { pointId: '8012', taskStatus: '2', isCharge: '1' },
  'pages/task/home/submit/submit': { pointId: '8032', recordId: '' },
  'pages/task/home/fillResult/fillResult': async (ask) => ({
    taskObj: (await ask('/home/getMissionById', { id: '805', userId: '9008' })).obj.obj,
  }),
  'pages/task/home/fillComment/fillComment': ofSubmission,
  'pages/task/home/backContent/backContent': ofSubmission,
  'pages/task/home/submitRecord/submitRecord': ofSubmission,
  'pages/task/common/richTextPage/index': { type: '1', title: '用户协议' },
  'pages/task/common/priviewFile/priviewFile': {
    url: 'http://localhost/files/documents/notes.pdf',
    fileName: '任务说明.pdf',
  },
  'pages/mine/employeeFile/index/index': { deptId: '31' },
  'pages/mine/employeeFile/detail/detail': { id: '508' },
  'pages/mine/dormitoryInspection/list/list': { time: '2026-03-05', status: '1' },
  'pages/mine/dormitoryInspection/detail/detail': { time: '2026-03-05', studentId: '7001' },
}
