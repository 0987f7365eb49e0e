import { test, type Account, type Phone } from './journey'
import { agree, back, fill, head, named, row, seek, take, type, type Step } from './steps'

/** From the first start, by taps alone: the roads that are open only to some accounts, or only with the right seeds. */

test.use({ contextOptions: { reducedMotion: 'reduce' } })

const signIn = ['我的', '未登录', '我已阅读并同意']
const showCourses = (phone: Phone) => phone.tap(phone.front.frameLocator('iframe').getByText('查看课程'))

// prettier-ignore
const roads: [name: string, Account | 'guest', ...Step[]][] = [
  ['binding a phone', 'guest', ...signIn, '手机号登录', 'pages/login/accountPhone/accountPhone', back,
    '一键登录', '允许', 'pages/login/middle/middle'],
  ['a first profile', 'guest', ...signIn, '账号密码登录', 'pages/login/accountPwd/accountPwd',
    fill('账号', 'newcomer'), fill('密码', 'zembrit'), '开启升学路', 'pages/login/basicMess/basicMess',
    '所在省份', 'pages/login/basicMess/selectProvince'],
  ['an experience', 'student', '经验', row(0), 'pages/common/experienceSharing/experienceSharing'],
  ["an institution's home", 'student', '推荐', seek(/^启明/), 'pages/InstitutionHomepage/InstitutionHomepage',
    '机构题库', 'pages/question/institutionQuestion'],
  ['a study report', 'student', '学情分析', '上周', '查看学情分析', 'pages/studyWebview'],
  ['a lesson', 'student', '直播', seek(/导学|精讲/), 'pages/home/course/singlePoint/singlePoint'],
  ['courseware', 'student', '我的', named('高等数学 · 导数与微分'), '已报名', '课件', 'pages/home/course/courseware/courseware'],
  ['a bargain', 'student', '课程', seek('高等数学 · 不定积分'), '发起砍价', '确定', '确定', '允许',
    'pages/home/course/InitiateBargaining/InitiateBargaining'],
  ['a group buy', 'member', '课程', seek('高等数学 · 系统精讲'), '拼团中', 'pages/home/course/groupBuying/groupBuying'],
  ["a live lesson's courses", 'student', '我的', '实时课堂', '加入课程', type('请输入', '880003'), '确定', showCourses,
    'pages/home/liveRoom/belongCourse/belongCourse'],
  ['a word quiz', 'student', '口袋单词', row(0), 'Day 1', '选择题', '确定', 'pages/home/pocketWord/questionPanel/questionPanel'],
  ['a level and its record', 'student', '英语闯关', '词汇城堡', '第 12 关',
    'pages/home/englishBreakthrough/questionPanel/questionPanel', back, '确定',
    '闯关记录', 'pages/home/englishBreakthrough/entryRecord/entryRecord',
    '第 1 关', 'pages/home/englishBreakthrough/questionPanel/detailQuestionPanel'],
  ['a study room', 'member', '自习室', 'pages/home/studyRoom/index/index', named('自习室'),
    'pages/home/studyRoom/currentSelfRoom/currentSelfRoom'],
  ['a paper of the resource bar', 'student', 'AI题库', '资源栏组卷', '高等数学', '全选', '开始组卷', '确定',
    'pages/question/composingPaper/generatePaper/index'],
  ['a red packet', 'student', '消息', '陈一鸣', seek(/恭喜发财/), 'pages/message/redPackage/redPackage'],
  ['reporting a user', 'student', '我的', '粉丝', head,
    named('更多'), '举报', 'pages/community/mainHome/report/report'],
  ['a membership order', 'student', '我的', '立即开通', agree, '立即开通',
    'pages/mine/vipBenefits/vipConfirmOrder'],
  ['settling as a person', 'student', '我的', '入驻申请', '个人入驻', '立即入驻',
    'pages/mine/registrationApplication/personRegistration',
    '实名认证', 'pages/mine/registrationApplication/realNameAuthentication'],
  ["an institution's news and posts", 'institution', '我的', head,
    '资讯', 'pages/InstitutionHomepage/institutionalInformation/institutionalInformation', back,
    '动态', 'pages/InstitutionHomepage/institutionalDynamics/institutionalDynamics'],
  ["a student's learning record", 'institution', '我的', '入驻方管理', '学员管理', row(0), '学习数据', row(0),
    'pages/mine/residentManagement/studentManage/learingDetail'],
  ["a teacher's work", 'teacher', '我的', '有问必答', row(0), 'pages/mine/answerQuestion/detail', back, back,
    '我的直播课', 'pages/mine/teacherLiveClass/teacherLiveClass'],
  ['the assessment of a task', 'supervisor', '我的', '任务管理', '按时完成', seek('新生入学教育'), '填写考核结果',
    'pages/task/home/fillResult/fillResult'],
  ['the staff files', 'supervisor', '我的', '员工档案', '何小北', 'pages/mine/employeeFile/detail/detail'],
  ['the dormitories', 'inspector', '我的', '查寝', 'pages/mine/dormitoryInspection/index/index', back,
    '查寝数据', 'pages/mine/dormitoryInspection/data/data'],
]

for (const [name, account, ...steps] of roads) {
  test(`${account} taps the way to ${name}`, async ({ phone }) => {
    if (account !== 'guest') await phone.signIn(account)
    await phone.open()
    await phone.front.waitFor()
    await take(phone, ...steps)
  })
}
