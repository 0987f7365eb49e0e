import type { UserRecord } from '@/common/api/account'
import type { AudioProgramme } from '@/common/api/audio'
import type { PkType, StoredRecord } from '@/common/api/battle'
import type { LevelResult, Outcome } from '@/common/api/challenge'
import type { CollegeRecord } from '@/common/api/college'
import type { Post } from '@/common/api/community'
import type { CourseOrderDetail } from '@/common/api/course'
import type { BoarderFilters, StudentDay } from '@/common/api/dormitory'
import type { AnswerRecord, AskedQuestion } from '@/common/api/inquiry'
import type { CourseTradeRow, DateRange, LiveSessionRow, ManagedStudent } from '@/common/api/management'
import type { DocumentFile, EssayMaterial, MaterialFolder } from '@/common/api/materials'
import type { MemberTier } from '@/common/api/membership'
import type { ShippingAddress } from '@/common/api/mine'
import type { Mission } from '@/common/api/mission'
import type { UserHome } from '@/common/api/people'
import type { ExamRecord } from '@/common/api/question'
import type { Clock } from '@/common/api/studyRoom'
import type { CardMode } from '@/common/api/words'
import type { Choice } from '@/common/store'
import type { LiveResult, MatchQuery, ResultQuery } from '@/features/battle/queries'
import type { PacketQuery } from '@/features/chat/packets'
import type { PracticeQuery } from '@/features/exam/practiceQuery'
import type { PaperDraft } from '@/features/questionBank/paper'
import type { Identity, IdentityDetail, SettlementQuery } from '@/features/settlement/settlement'
import type { SubmissionQuery } from '@/features/task/nodes'
import { page } from '@/framework/table'

/** The id of the settled party that a page is about. */
type OfParty = { jgId: string }

/**
 * Every screen of the app, by path. The screen itself is the file at that path under `pages/`.
 * The type argument of a row names the page's query.
 */
export const pageTable = {
  'pages/studyWebview': page<{ id: string; startDate?: string; endDate?: string }>({ title: '学情分析' }),

  // Shared pages
  'pages/common/richTextPage/index': page<{ type: string; title?: string; content?: string }>({
    barColor: '#FFFFFF',
    inMemory: ['content'],
  }),
  'pages/common/webView/index': page<{ detail: { src: string } }>({
    barColor: '#FFFFFF',
    records: ['detail'],
    isInner: () => false,
  }),
  'pages/common/experienceSharing/experienceSharing': page<{ experienceId: string }>({
    title: '经验分享详情',
    bar: 'custom',
  }),
  'pages/common/selectProvinceType/selectProvinceType': page({ title: '全局省份业务类别级联', bar: 'custom' }),

  // Sign-in and onboarding
  'pages/login/login': page({ title: '登录', barColor: '#F5F9FF00' }),
  'pages/login/basicMess/basicMess': page<{ detail?: UserRecord }>({ title: '完善信息', records: ['detail'] }),
  'pages/login/basicMess/selectSchool': page<{
    areaId?: string
    businessId?: string
    compulsory?: string
    schoolId?: string
    schoolName?: string
  }>({ title: '选择就读学校' }),
  'pages/login/basicMess/selectProvince': page<{ areaId?: string; areaName?: string }>({ title: '选择就读省份' }),
  'pages/login/accountPwd/accountPwd': page({ title: '登录' }),
  'pages/login/accountPhone/accountPhone': page({ title: '登录' }),
  'pages/login/middle/middle': page(),

  // Home
  'pages/home/index': page({
    title: '首页',
    bar: 'custom',
    tab: { text: '首页', icon: 'i-solar-home-smile-linear', selectedIcon: 'i-solar-home-smile-bold' },
  }),
  'pages/home/filterCriteria': page({ title: '筛选', bar: 'custom' }),
  'pages/home/freeData/list/list': page<{ folderId?: string }>({
    title: '学习资料',
    bar: 'custom',
    pullDownRefresh: true,
  }),
  'pages/home/freeData/detail/detail': page<{ detail: DocumentFile }>({ records: ['detail'], isInner: () => false }),
  'pages/home/freeData/folder/folder': page<{ children?: MaterialFolder[] }>({
    title: '学习资料',
    bar: 'custom',
    records: ['children'],
  }),
  'pages/home/cetExam/list/list': page({ title: '四六级', pullDownRefresh: true }),
  'pages/home/cetExam/detail/detail': page<{ detail: DocumentFile }>({ records: ['detail'], isInner: () => false }),
  'pages/home/essayMaterials/list/list': page({ title: '作文素材', pullDownRefresh: true }),
  'pages/home/essayMaterials/detail/detail': page<{ detail: EssayMaterial }>({
    barColor: '#FFFFFF',
    barButton: { name: '下载', icon: 'i-solar-download-minimalistic-linear' },
    records: ['detail'],
  }),
  'pages/home/studyRoom/index/index': page({ title: '升学自习室', barColor: '#FFFFFF00' }),
  'pages/home/studyRoom/alarmCock/list/list': page({ title: '小Tavrin叫醒服务' }),
  'pages/home/studyRoom/alarmCock/addClock/addClock': page<{ detail?: Clock }>({
    title: '添加闹钟',
    records: ['detail'],
  }),
  'pages/home/studyRoom/selfStudy/selfStudy': page({ title: '自习室', bar: 'custom' }),
  'pages/home/studyRoom/dataCenter/dataCenter': page({ bar: 'custom' }),
  'pages/home/studyRoom/rank/rank': page({ title: '学习排行榜', bar: 'custom' }),
  'pages/home/studyRoom/wishingWell/wishingWell': page({ title: '许愿池', bar: 'custom' }),
  'pages/home/studyRoom/selfMainHome/selfMainHome': page({ title: '自习室' }),
  'pages/home/studyRoom/studyRoomList/studyRoomList': page<{ type?: string }>({
    title: '自习室列表',
    pullDownRefresh: true,
  }),
  'pages/home/studyRoom/currentSelfRoom/currentSelfRoom': page<{ selfId: string; isLeader?: string; isShare?: string }>(
    { title: '当前自习室', bar: 'custom' },
  ),
  'pages/home/pocketWord/list/list': page({ title: '口袋背单词', pullDownRefresh: true }),
  'pages/home/pocketWord/wordBook/wordBook': page<{ bookId: string }>({ bar: 'custom' }),
  'pages/home/pocketWord/detail/detail': page<{ detail: { groupId: string; name: string; type: CardMode } }>({
    records: ['detail'],
  }),
  'pages/home/pocketWord/wordCard/wordCard': page<{ bookId?: string; groupId?: string }>({
    title: '单词收藏夹',
    pullDownRefresh: true,
  }),
  'pages/home/pocketWord/wordCard/wordDetail': page<{ detail: { id: string; type: CardMode } }>({
    title: '单词详情',
    records: ['detail'],
  }),
  'pages/home/pocketWord/questionPanel/questionPanel': page<{ id: string; type: string; navTitle: string }>({
    title: '口袋背单词做题',
    bar: 'custom',
  }),
  'pages/home/xuebaAudio/list/list': page({ title: '学霸音频', pullDownRefresh: true }),
  'pages/home/xuebaAudio/detail/detail': page<{ detail: AudioProgramme }>({
    bar: 'custom',
    pullDownRefresh: true,
    records: ['detail'],
  }),
  'pages/home/answer/list/list': page({ title: '有问必答', bar: 'custom', pullDownRefresh: true }),
  'pages/home/answer/search/search': page({ bar: 'custom' }),
  'pages/home/answer/detail/detail': page<{ detail: AnswerRecord }>({ title: '问答详情', records: ['detail'] }),
  'pages/home/answer/myQuestion/myQuestion': page({ title: '我的提问', pullDownRefresh: true }),
  'pages/home/answer/publish/publish': page({ title: '发起提问' }),
  'pages/home/collegeSelection/list/list': page({ title: '院校选择', pullDownRefresh: true }),
  'pages/home/collegeSelection/detail/detail': page<{ detail: CollegeRecord }>({ bar: 'custom', records: ['detail'] }),
  'pages/home/course/detail/detail': page<{ publicCourseId: string; videoUrl?: string }>({ bar: 'custom' }),
  'pages/home/course/InitiateBargaining/InitiateBargaining': page<{ bargainingOrderId: string }>({
    title: '砍一刀',
    bar: 'custom',
  }),
  'pages/home/course/point/point': page<{ classId?: string; navTitle?: string }>({ title: '目录列表', bar: 'custom' }),
  'pages/home/course/courseware/courseware': page<{ pointId?: string; channelId?: string }>({
    title: '学习资料',
    bar: 'custom',
    pullDownRefresh: true,
  }),
  'pages/home/course/confirmOrder/confirmOrder': page<{ detail: CourseOrderDetail }>({
    isInner: () => true,
    records: ['detail'],
    title: '课程订单支付',
    bar: 'custom',
  }),
  'pages/home/course/singlePoint/singlePoint': page<{ subsectionId: string }>({ title: '课时详情', bar: 'custom' }),
  'pages/home/course/qcodeDetail/qcodeDetail': page<{ qrcodeDetailId: string }>({ title: '课时', bar: 'custom' }),
  'pages/home/course/qcodeCourseScheduling/qcodeCourseScheduling': page<{ qcodeCourseSchedulingId: string }>({
    title: '课时目录',
  }),
  'pages/home/course/priviewFile/priviewFile': page<{ url: string; fileName?: string; type?: string; id?: string }>({
    title: '课件预览',
  }),
  'pages/home/course/groupBuying/groupBuying': page<{ ptGroupId: string; currentTypeUser?: string }>({
    title: '拼团详情',
    bar: 'custom',
  }),
  'pages/home/englishBreakthrough/barrierList/barrierList': page({ title: '闯关列表', pullDownRefresh: true }),
  'pages/home/englishBreakthrough/home/home': page<{ passedBarrierID?: string; isFrom?: string }>({
    title: '英语闯关主页',
    bar: 'custom',
  }),
  'pages/home/englishBreakthrough/status/status': page<{
    level: string
    isSuccess: Outcome
    barrierId: string
    detail?: LevelResult
  }>({ title: '英语闯关完成结果', bar: 'custom', records: ['detail'] }),
  'pages/home/englishBreakthrough/rank/rank': page<{ englishBarrierId: string }>({
    title: '英语闯关排行榜',
    bar: 'custom',
  }),
  'pages/home/englishBreakthrough/entryRecord/entryRecord': page<{ id: string }>({
    title: '英语闯关闯关记录',
    bar: 'custom',
  }),
  'pages/home/englishBreakthrough/questionPanel/questionPanel': page<{ level: string; id: string }>({
    title: '英语闯关做题卡',
    bar: 'custom',
  }),
  'pages/home/englishBreakthrough/questionPanel/detailQuestionPanel': page<{ level: string; answerStatus: unknown }>({
    title: '英语闯关做题记录',
    bar: 'custom',
    records: ['answerStatus'],
  }),
  'pages/home/answerPK/home/home': page({ title: '答题PK', bar: 'custom' }),
  'pages/home/answerPK/randomPK/randomPK': page<MatchQuery>({ title: '随机PK', bar: 'custom' }),
  'pages/home/answerPK/subjectPK/subjectPK': page<MatchQuery>({ title: '科目PK', bar: 'custom' }),
  'pages/home/answerPK/pkRank/pkRank': page({ title: '答题pk排行榜', bar: 'custom' }),
  'pages/home/answerPK/pkRecord/pkRecord': page({ title: 'PK记录', pullDownRefresh: true }),
  'pages/home/answerPK/invitePK/invitePK': page<{
    roomId: string
    pkType: PkType
    isInvitePk?: string
    inviteUserId?: string
  }>({ title: '邀请PK选人界面', bar: 'custom' }),
  'pages/home/answerPK/invitePK/invitePKWait': page({ title: '邀请PK', bar: 'custom' }),
  'pages/home/answerPK/pkResult/pkResult': page<ResultQuery>({
    title: 'PK结果',
    bar: 'custom',
    records: ['myObj', 'otherObj'],
  }),
  'pages/home/answerPK/pkDetail/pkDetail': page<{ resultObj?: LiveResult; userObj?: StoredRecord }>({
    title: 'pk记录详情',
    bar: 'custom',
    records: ['resultObj', 'userObj'],
  }),
  'pages/home/answerPK/pkRecord/recordResult': page<{ userObj: StoredRecord }>({
    title: 'PK记录结果',
    bar: 'custom',
    records: ['userObj'],
  }),
  'pages/home/AIRequest/index/index': page<{ knowledgeStr?: string; asks?: '1' }>({
    title: '知识问答',
    bar: 'custom',
    // A link of other people may write a question, but not spend one.
    inMemory: ['asks'],
  }),
  'pages/home/AIRequest/teacherAI/teacherAI': page({ title: '教研AI', pullDownRefresh: true }),
  'pages/home/liveRoom/liveRoom': page<{ channel: string; navTitle: string }>({ title: '直播间', bar: 'custom' }),
  'pages/home/liveRoom/belongCourse/belongCourse': page<{ channelId: string }>({ title: '课程列表' }),
  'pages/home/liveRoom/shareLiveRoom/shareLiveRoom': page<{ liveRoomSubsectionId: string }>({
    title: '课程',
    bar: 'custom',
  }),
  'pages/home/applicationForm/applicationForm': page({ title: '志愿填报' }),
  'pages/home/applicationForm/AIApplication': page({ title: 'AI填报', pullDownRefresh: true }),
  'pages/home/applicationForm/AISchoole': page({ title: '院校信息' }),
  'pages/home/search/search': page<{ subjectType?: string; compulsory?: string }>({ title: '搜索', bar: 'custom' }),
  'pages/home/memberBargaining/memberBargaining': page<{ bargainingOrderIdMember: string }>({
    title: '会员砍一刀',
    bar: 'custom',
  }),

  // Question bank
  'pages/question/index': page({
    title: 'AI题库',
    bar: 'custom',
    tab: { text: 'AI题库', icon: 'i-solar-clipboard-list-linear', selectedIcon: 'i-solar-clipboard-list-bold' },
  }),
  'pages/question/test': page({ title: 'test' }),
  'pages/question/institutionQuestion': page({ title: '机构AI题库首页', bar: 'custom' }),
  'pages/question/practice/index': page<PracticeQuery>({
    title: '刷题模式',
    bar: 'custom',
    isInner: ({ type }) => type === 'exam',
    records: ['subjectObj'],
  }),
  'pages/question/wrongBook/index': page({ title: '错题库', pullDownRefresh: true }),
  'pages/question/simulatedExam/index/index': page<{ title?: string }>({
    title: '模拟考试',
    bar: 'custom',
    pullDownRefresh: true,
  }),
  'pages/question/simulatedExam/rank/rank': page<{ detail: ExamRecord; examType: string }>({
    title: '排行榜',
    bar: 'custom',
    pullDownRefresh: true,
    records: ['detail'],
  }),
  'pages/question/simulatedExam/qxExamList/qxExamList': page<{ isExamCodeId?: string }>({ title: '大联考' }),
  'pages/question/simulatedExam/aiExam/aiExam': page<Pick<PracticeQuery, 'title' | 'subjectIds' | 'source'>>({
    title: 'AI 模拟考',
  }),
  'pages/question/simulatedExam/qxExamList/dataAnalysis': page<{
    detail: ExamRecord
    examType: string
    isExamCodeId?: string
  }>({ title: '大模考数据分析', bar: 'custom', records: ['detail'] }),
  'pages/question/simulatedExam/qxExamList/diagnosticReport': page<{ isExamCodeId: string }>({
    title: '诊断报告',
    barColor: '#FFFFFF',
  }),
  'pages/question/composingPaper/index/index': page({ title: '资源栏组卷', pullDownRefresh: true }),
  'pages/question/composingPaper/chooseQuestion/index': page<{ detail: { title: string; subjectId: string } }>({
    title: '组卷选题',
    bar: 'custom',
    records: ['detail'],
  }),
  'pages/question/composingPaper/generatePaper/index': page<{ detail: PaperDraft }>({
    title: '生成试卷',
    bar: 'custom',
    records: ['detail'],
  }),
  'pages/question/wrongPush/wrongPush': page<{ id: string }>({ title: '错一推三', bar: 'custom' }),
  'pages/question/statisticsOfQuestions/statisticsOfQuestions': page<{
    id: string
    startDate: string
    endDate: string
  }>({ title: '刷题统计', barColor: '#EAFFF1' }),

  // Community
  'pages/community/index': page({
    title: '社区',
    bar: 'custom',
    tab: { text: '社区', icon: 'i-solar-planet-2-linear', selectedIcon: 'i-solar-planet-2-bold' },
  }),
  'pages/community/postMessage/index': page<{ shareImg?: string }>({ title: '发帖' }),
  'pages/community/detail/detail': page<{ postId?: string; detail?: Post }>({ bar: 'custom', records: ['detail'] }),
  'pages/community/mainHome/mainHome': page<{ userId: string }>({
    title: '社区主页',
    bar: 'custom',
    pullDownRefresh: true,
  }),
  'pages/community/mainHome/list/list': page<{
    userId: string
    userName: string
    name: string
    isShowCollectUser: string
    isShowFan: string
  }>({ title: '主页关注/粉丝', pullDownRefresh: true }),
  'pages/community/mainHome/report/report': page<{ userId: string }>({ title: '举报' }),

  // Messages
  'pages/message/index/index': page({
    title: '消息',
    bar: 'custom',
    tab: { text: '消息', icon: 'i-solar-chat-round-line-linear', selectedIcon: 'i-solar-chat-round-line-bold' },
  }),
  'pages/message/privateChat/privateChat': page<{ otherId: string; otherName: string; isAiChat?: string }>({
    title: '私聊聊天界面',
    bar: 'custom',
  }),
  'pages/message/privateChat/optionPrivatePage': page<{ otherId: string }>({ title: '私聊聊天操作', bar: 'custom' }),
  'pages/message/privateChat/talkRecord': page<{ otherId: string }>({ title: '聊天记录', pullDownRefresh: true }),
  'pages/message/groupChat/groupChat': page<{ otherId: string; otherName: string; moneyCount?: string }>({
    title: '群聊聊天界面',
    bar: 'custom',
  }),
  'pages/message/groupChat/optionGroupPage': page<{ groupId: string; groupName: string }>({
    title: '群聊聊天操作',
    bar: 'custom',
  }),
  'pages/message/groupChat/groupTalkRecord': page<{ groupId: string }>({ title: '聊天记录', pullDownRefresh: true }),
  'pages/message/groupChat/groupManage': page<{ groupId: string }>({ title: '群管理', bar: 'custom' }),
  'pages/message/groupChat/groupMemberManage': page<{ groupId: string }>({ title: '群管理员' }),
  'pages/message/groupChat/groupCode': page<{ groupId: string; type?: string }>({ title: '群二维码', bar: 'custom' }),
  'pages/message/addGroup/addGroup': page<{ type?: 'invite'; groupId?: string; groupName?: string; userIds?: string }>({
    title: '发起群聊选择联系人',
    bar: 'custom',
  }),
  'pages/message/redPackage/submitRed': page<{ otherId: string; otherName: string; isAiChat?: string }>({
    title: '发红包',
    isInner: () => true,
  }),
  'pages/message/redPackage/redPackage': page<PacketQuery>({
    records: ['userObj'],
    title: '领红包',
    bar: 'custom',
    isInner: () => true,
  }),
  'pages/message/redPackage/groupSubmitRed': page<{ otherId: string; otherName: string; groupCount: string }>({
    title: '发红包',
    isInner: () => true,
  }),
  'pages/message/redPackage/groupRedPackage': page<PacketQuery & { groupId: string; moneyCount?: string }>({
    records: ['userObj'],
    title: '领红包',
    bar: 'custom',
    isInner: () => true,
  }),

  // Mine
  'pages/mine/index': page({
    title: '我的',
    bar: 'custom',
    tab: { text: '我的', icon: 'i-solar-user-rounded-linear', selectedIcon: 'i-solar-user-rounded-bold' },
  }),
  'pages/mine/answerQuestion/index': page({ title: '有问必答', pullDownRefresh: true }),
  'pages/mine/answerQuestion/detail': page<{ detail: AskedQuestion }>({ title: '问答详情', records: ['detail'] }),
  'pages/mine/answerQuestion/search': page({ title: '有问必答搜索', bar: 'custom' }),
  'pages/mine/correctApprove/index': page<{ type: 'student' | 'teacher' }>(),
  'pages/mine/setting/index': page({ title: '设置', bar: 'custom' }),
  'pages/mine/setting/aboutUs/index': page({ title: '关于我们' }),
  'pages/mine/setting/problemConfiguration/problemConfiguration': page({ title: '做题配置', bar: 'custom' }),
  'pages/mine/setting/privacyConfiguration/privacyConfiguration': page({ title: '隐私设置', bar: 'custom' }),
  'pages/mine/setting/invisibilityFunction/invisibilityFunction': page({ title: '隐身功能', bar: 'custom' }),
  'pages/mine/setting/blackUser/blackUser': page({ title: '黑名单', pullDownRefresh: true }),
  'pages/mine/userinfo/index': page({ title: '个人资料', bar: 'custom' }),
  'pages/mine/userinfo/selectType': page({ title: '省份业务类别级联', bar: 'custom' }),
  'pages/mine/post/index': page({ title: '帖子', bar: 'custom', pullDownRefresh: true }),
  'pages/mine/post/othPost': page<{ type?: 'publish' | 'collection' | 'like' | 'all' }>({ pullDownRefresh: true }),
  'pages/mine/userList/index': page<{ type?: 'new-following' | 'following' | 'fans' }>({ pullDownRefresh: true }),
  'pages/mine/order/index': page({ title: '我的订单', pullDownRefresh: true }),
  'pages/mine/vipBenefits/index': page({ title: '开通会员', bar: 'custom' }),
  'pages/mine/vipBenefits/vipConfirmOrder': page<{ detail: MemberTier; buyType?: '1' | '2' }>({
    title: '会员订单支付',
    bar: 'custom',
    isInner: () => true,
    records: ['detail'],
  }),
  'pages/mine/myDownLoad/myDownLoad': page({ title: '我的下载', pullDownRefresh: true }),
  'pages/mine/message/index': page({ title: '我的消息' }),
  'pages/mine/message/systemMessage/index': page<{ task?: string; taskContent?: string }>({
    title: '系统消息',
    inMemory: ['task', 'taskContent'],
  }),
  'pages/mine/message/likeMessage/index': page({ title: '收到的收藏和赞', pullDownRefresh: true }),
  'pages/mine/message/commentMessage/index': page({ title: '收到的评论和@', pullDownRefresh: true }),
  'pages/mine/suggestion/index': page({ title: '意见箱' }),
  'pages/mine/inviteFriends/inviteFriends': page({ title: '邀请有礼', bar: 'custom' }),
  'pages/mine/labelSettings/labelSettings': page({ title: '标签设置', barColor: '#f2f6f9' }),
  'pages/mine/medal/medal': page<{ userId: string; selfUserId: string; userHome: UserHome }>({
    title: '我的勋章',
    bar: 'custom',
    records: ['userHome'],
  }),
  'pages/mine/medal/large': page<{ medalId: string; medalUserId: string }>({ title: '勋章大图', bar: 'custom' }),
  'pages/mine/shippingAddress/index/index': page({ title: '收货地址' }),
  'pages/mine/shippingAddress/detail/detail': page<{ type: 'add' | 'edit'; detail?: ShippingAddress; id?: string }>({
    title: '收货地址',
    records: ['detail'],
  }),
  'pages/mine/ai/ai': page({ title: '知识问答' }),
  'pages/mine/withdrawal/withdrawal': page({ title: '提现', pullDownRefresh: true }),
  'pages/mine/registrationApplication/registrationApplication': page({ title: '选择入驻身份', bar: 'custom' }),
  'pages/mine/registrationApplication/personRegistration': page<SettlementQuery>({
    records: ['detail'],
    inMemory: ['detail'],
    title: '个人入驻',
    bar: 'custom',
  }),
  'pages/mine/registrationApplication/institutionRegistration': page<SettlementQuery>({
    records: ['detail'],
    inMemory: ['detail'],
    title: '机构入驻',
    bar: 'custom',
  }),
  'pages/mine/registrationApplication/realNameAuthentication': page<{
    detail?: IdentityDetail
    isEdit?: string
    role?: string
  }>({ records: ['detail'], inMemory: ['detail'], title: '实名认证', bar: 'custom' }),
  'pages/mine/residentManagement/residentManagement': page({ title: '入驻方管理', bar: 'custom' }),
  'pages/mine/residentManagement/orderManagement/orderManagement': page<OfParty>({
    title: '订单管理',
    pullDownRefresh: true,
  }),
  'pages/mine/residentManagement/couponDistribution/couponDistribution': page<OfParty>({
    title: '优惠券分发',
    pullDownRefresh: true,
  }),
  'pages/mine/residentManagement/couponDistribution/detail': page<{ id: string; currenIndexType?: string }>({
    title: '优惠券数据',
    pullDownRefresh: true,
  }),
  'pages/mine/residentManagement/studentManage/studentManage': page<OfParty & { type?: string } & Partial<DateRange>>({
    title: '学员管理',
    pullDownRefresh: true,
  }),
  'pages/mine/residentManagement/studentManage/studentDetail': page<OfParty & { detail: ManagedStudent }>({
    records: ['detail'],
    title: '学习详情',
    bar: 'custom',
  }),
  'pages/mine/residentManagement/studentManage/transactionRecord': page<OfParty & { suserId: string }>({
    title: '交易记录',
    pullDownRefresh: true,
  }),
  'pages/mine/residentManagement/studentManage/learningData': page<OfParty & { suserId: string }>({
    title: '学习数据',
    pullDownRefresh: true,
  }),
  'pages/mine/residentManagement/paymentRecords/paymentRecords': page<OfParty>({
    title: '支付记录',
    pullDownRefresh: true,
  }),
  'pages/mine/residentManagement/dataCenter/dataCenter': page<OfParty>({ title: '数据中心', bar: 'custom' }),
  'pages/mine/residentManagement/couponDistribution/couponCollection': page<{
    collectYhqId: string
    shareUserId?: string
  }>({
    title: '机构优惠券-用户领取',
    bar: 'custom',
  }),
  'pages/mine/residentManagement/dataCenter/livingData/livingData': page<{ detail: LiveSessionRow }>({
    records: ['detail'],
    title: '直播数据',
  }),
  'pages/mine/residentManagement/dataCenter/courseData/courseData': page<
    OfParty & { detail: CourseTradeRow & DateRange }
  >({ records: ['detail'], title: '课程数据' }),
  'pages/mine/residentManagement/orderManagement/withdrawalApplication': page<OfParty>({
    title: '入驻放管理-订单管理-提现申请',
    bar: 'custom',
  }),
  'pages/mine/residentManagement/orderManagement/withdrawalRecord': page<OfParty>({ title: '提现记录' }),
  'pages/mine/residentManagement/orderManagement/withdrawalDetail': page<{ id: string }>({ title: '提现详情' }),
  'pages/mine/residentManagement/studentManage/learingDetail': page<{ suserId: string; classId: string }>({
    title: '学习记录',
    pullDownRefresh: true,
  }),
  'pages/mine/myCourse/myCourse': page({ title: '我的课程', pullDownRefresh: true }),
  'pages/mine/coupon/coupon': page({ title: '优惠券', bar: 'custom' }),
  'pages/mine/teacherLiveClass/teacherLiveClass': page({ title: '我的直播课', pullDownRefresh: true }),
  'pages/mine/teacherLiveClass/addCourse/addCourse': page({ title: '教师新建直播', bar: 'custom' }),
  'pages/mine/realTimeClassroom/realTimeClassroom': page({
    title: '实时课堂',
    barColor: '#CFF1FD',
    pullDownRefresh: true,
  }),
  'pages/mine/myLotteryDraw/myLotteryDraw': page({ title: '中奖记录', pullDownRefresh: true }),
  'pages/mine/memberCard/memberCard': page({ title: '我的会员卡', pullDownRefresh: true }),
  'pages/mine/dormitoryInspection/index/index': page({ title: '查寝' }),
  'pages/mine/dormitoryInspection/data/data': page({ title: '查寝数据', bar: 'custom' }),
  'pages/mine/dormitoryInspection/detail/detail': page<StudentDay>({ title: '学生详情' }),
  'pages/mine/dormitoryInspection/list/list': page<Partial<BoarderFilters>>({
    title: '学生信息',
    pullDownRefresh: true,
  }),
  'pages/mine/employeeFile/index/index': page<{ deptId?: string }>({
    title: 'Tavrin伙伴成长档案',
    bar: 'custom',
    pullDownRefresh: true,
  }),
  'pages/mine/employeeFile/detail/detail': page<{ id: string }>({ title: 'Tavrin伙伴成长档案-详情', bar: 'custom' }),

  // Institutions
  'pages/InstitutionHomepage/InstitutionHomepage': page<{ jgHomeId?: string; currentTypeValue?: string }>({
    title: '机构首页',
    bar: 'custom',
  }),
  'pages/InstitutionHomepage/mainHome/mainHome': page<{ userId: string; jgId: string }>({
    title: '机构主页',
    bar: 'custom',
    pullDownRefresh: true,
  }),
  'pages/InstitutionHomepage/institutionalCourses/institutionalCourses': page<OfParty>({
    title: '课程',
    pullDownRefresh: true,
  }),
  'pages/InstitutionHomepage/institutionalInformation/institutionalInformation': page<OfParty>({
    title: '资讯',
    pullDownRefresh: true,
  }),
  'pages/InstitutionHomepage/institutionalDynamics/institutionalDynamics': page<{ userId: string }>({
    title: '动态',
    pullDownRefresh: true,
  }),

  // Tasks
  'pages/task/home/index': page({ title: '任务管理', barColor: '#E7F5FE', pullDownRefresh: true }),
  'pages/task/home/detail/detail': page<{ taskId: string }>({ bar: 'custom' }),
  'pages/task/home/nodeDetail/nodeDetail': page<{ pointId: string; taskStatus?: string; isCharge?: string }>({
    title: '节点详情',
  }),
  'pages/task/home/submit/submit': page<{ pointId?: string; recordId?: string; isAll?: string; taskId?: string }>({
    title: '提交物',
  }),
  'pages/task/home/fillResult/fillResult': page<{ taskObj: Mission }>({ title: '填写考核结果', records: ['taskObj'] }),
  'pages/task/home/fillComment/fillComment': page<SubmissionQuery>({ title: '填写评价', records: ['userObj'] }),
  'pages/task/home/readRecord/readRecord': page<{ taskId: string }>({ title: '已读记录' }),
  'pages/task/home/wordCalendar/wordCalendar': page({ title: '工作日历' }),
  'pages/task/home/backContent/backContent': page<SubmissionQuery>({ title: '驳回提交', records: ['userObj'] }),
  'pages/task/home/submitRecord/submitRecord': page<SubmissionQuery & { isCharge?: string }>({
    title: '历史提交记录',
    records: ['userObj'],
  }),
  'pages/task/common/richTextPage/index': page<{ type: string; title?: string; content?: string }>({
    inMemory: ['content'],
  }),
  'pages/task/common/priviewFile/priviewFile': page<{ url: string; fileName?: string }>({ title: '文件预览' }),
}

declare module '@/framework/table' {
  interface Register {
    pages: typeof pageTable
    handBack: {
      area: Choice
      authObj: Identity
      /** The value "-1" stands for a school that the user has typed. */
      school: Choice
    }
  }
}
