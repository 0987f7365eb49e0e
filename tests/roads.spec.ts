/*
 * Leads a browser into the app from outside and checks where it ends up: tables pair a link, a
 * push, a menu entry, a banner, a notice or a code with the page it must open and a text from that
 * page. Loops turn several of these tables into tests, which sign in, start the app anew with
 * startAt and let landsOn judge the result. Where a table row ends in a Landing, its destructured
 * rest is passed on as it stands. The last test opens no page of the app: it follows the links
 * listed in dist/app/roads.json, so that file must exist before the run.
 */
import { readFileSync } from 'node:fs'
import { menu } from '../service/home/front'
import { dateIn } from '../service/time'
import type { PagePath } from '../src/framework/table'
import { scanCode } from './album'
import { expect, test, type Account, type Phone } from './journey'
import { take } from './steps'
import { allPages, leave, tabs } from './visit'

/** Every way into a page other than a button of the app's own: each must end on its screen, with its content. */

test.use({ contextOptions: { reducedMotion: 'reduce' } })

/** The page's path behind "pages/", and something that only its real content says. */
type Landing = [page: PagePath extends `pages/${infer Rest}` ? Rest : never, content: string]

/**
 * Checks the path first and the text afterwards, so that a text which also stands on the page
 * being left can't pass for an arrival.
 */
async function landsOn(phone: Phone, [page, content]: Landing): Promise<void> {
  await phone.isOn(`pages/${page}`)
  const front = phone.front
  await phone.answered()
  // A page may put up its frame late.
  await expect(async () => {
    // count() answers at once without waiting, so the question is put again in each attempt: one
    // that began before the frame came looks at the page itself, the next one looks into the
    // frame.
    const isFramed = await front.locator('iframe').count()
    // The 500 ms end an attempt that looks in the wrong place quickly, while the 15 seconds of
    // toPass bound the whole wait.
    await expect(isFramed ? front.frameLocator('iframe').locator('body') : front).toContainText(content, {
      timeout: 500,
    })
  }).toPass({ timeout: 15000 })
}

/** Starts the app anew, as from the phone's home screen. */
async function startAt(phone: Phone, address = '/'): Promise<void> {
  // Going to an address that differs only behind the # would not load the document again, and the
  // running app would keep its state. The blank page in between forces a real start.
  await phone.page.goto('about:blank')
  // The address is simply appended, so it has to begin with a slash.
  await phone.page.goto(phone.url + address)
}

/**
 * From a day written as 2031-05-14 the slice keeps 2031-05, the hyphen goes, and the id becomes
 * 1012031052. It has to follow the current month, so it can't be a fixed text in the table below.
 */
const jointExam = `101${dateIn(0).slice(0, 7).replace('-', '')}2`

/** What can be shared, by its query. */
const shared: [query: string, ...Landing][] = [
  ['postId=1', 'community/detail/detail', '洛必达之前'],
  ['userId=friend', 'community/mainHome/mainHome', '英语课代表'],
  ['experienceId=31', 'common/experienceSharing/experienceSharing', '先定目标'],
  ['rankId=1', 'home/studyRoom/rank/rank', '高等数学'],
  ['englishBarrierId=501', 'home/englishBreakthrough/rank/rank', '周知夏'],
  ['medalId=11&medalUserId=student', 'mine/medal/large', '初入自习室'],
  ['selfId=701&isLeader=0&isShare=1', 'home/studyRoom/currentSelfRoom/currentSelfRoom', '早起鸟自习室'],
  ['pkRank=1', 'home/answerPK/pkRank/pkRank', '一只上岸的鱼'],
  ['roomId=7001&isInvitePk=1&pkType=3&inviteUserId=friend', 'home/answerPK/invitePK/invitePK', '上岸小分队'],
  ['publicCourseId=600010', 'home/course/detail/detail', '极限与连续'],
  ['subsectionId=60001001', 'home/course/singlePoint/singlePoint', '导学与考情'],
  ['qcodeCourseSchedulingId=S2026', 'home/course/qcodeCourseScheduling/qcodeCourseScheduling', '典型例题'],
  ['bargainingOrderId=8101', 'home/course/InitiateBargaining/InitiateBargaining', '不定积分'],
  ['AIApplicationId=1', 'home/applicationForm/AIApplication', '志愿填报专属'],
  ['collectYhqId=911', 'mine/residentManagement/couponDistribution/couponCollection', '启明好友同学券'],
  ['channel=880001&navTitle=高数晚自习', 'home/liveRoom/liveRoom', '例 1'],
  ['groupId=1&type=1', 'message/groupChat/groupCode', '专升本冲刺打卡群'],
  [`isExamCodeId=${jointExam}`, 'question/simulatedExam/qxExamList/qxExamList', '摸底测评'],
  ['jgHomeId=701', 'InstitutionHomepage/InstitutionHomepage', '机构题库'],
  ['ptGroupId=8301&currentTypeUser=1', 'home/course/groupBuying/groupBuying', '系统精讲'],
  ['bargainingOrderIdMember=8201', 'home/memberBargaining/memberBargaining', '会员月卡'],
  ['referralCode=ABC', 'mine/inviteFriends/inviteFriends', '白思远'],
]

/**
 * Page and query both stand behind the #, and the query goes in as it is, without encoding.
 */
const shareLink = (page: string, query: string) => `/zembrit/#/pages/${page}?${query}`
/**
 * The inner address has a ? and & of its own, so it is encoded as a whole; otherwise its
 * parameters would be read as those of the outer address. The page travels as the parameter path,
 * and the query's own parameters follow it.
 */
const launchLink = (page: string, query: string) =>
  `/?launch=${encodeURIComponent(`Zembrit://?path=pages/${page}&${query}`)}`

// The query becomes part of the test's title, and Playwright refuses two tests of the same title
// in a file, so a query may stand in the table only once.
for (const [query, ...landing] of shared) {
  test(`the share link and the launch link of ${query} start the app on their page`, async ({ phone }) => {
    await phone.signIn('student')
    for (const link of [shareLink(landing[0], query), launchLink(landing[0], query)]) {
      await startAt(phone, link)
      await landsOn(phone, landing)
    }
    // The app was started right on this page, with none of its own pages behind it. Leaving must
    // still end on the home page.
    await leave(phone)
    await phone.isOn('pages/home/index')
  })
}

/**
 * Shared by the launch links and the push of a live lesson, which must end on the same screen.
 */
const liveRoom: Landing = ['home/liveRoom/liveRoom', '例 1']
const lesson: Landing = ['home/course/singlePoint/singlePoint', '核心概念精讲']

test('launch links that name another page than the one they open', async ({ phone }) => {
  const live = 'channel=880001&navTitle=高数晚自习'
  // The query decides the target here, not the page in the link: qcodeDetail with type=3 and a
  // channel must end in the live room, but with type=1 on the lesson, and even the live room's own
  // address must give way to the lesson when type=1 comes with it.
  const links: [page: string, query: string, Landing][] = [
    ['home/liveRoom/shareLiveRoom/shareLiveRoom', `liveRoomSubsectionId=5001&${live}`, liveRoom],
    ['home/liveRoom/liveRoom', 'liveRoomSubsectionId=60001002&type=1', lesson],
    ['home/course/qcodeDetail/qcodeDetail', `qrcodeDetailId=5001&type=3&${live}`, liveRoom],
    ['home/course/qcodeDetail/qcodeDetail', 'qrcodeDetailId=60001002&type=1', lesson],
  ]
  await phone.signIn('student')
  for (const [page, query, landing] of links) {
    await startAt(phone, launchLink(page, query))
    await landsOn(phone, landing)
  }
})

// Unlike the other tests that start the app, this one doesn't sign in first, as the sign-in page
// is itself the target.
test("a friend's invitation starts the app at the sign-in", async ({ phone }) => {
  await startAt(phone, launchLink('login/login', 'isLogin=true'))
  await landsOn(phone, ['login/login', '手机号登录'])
})

/**
 * The payload names no page, so the app has to find it from the fields: type 1 with an otherId
 * means the private chat, type 2 the group chat, and a clockId the list of alarms.
 */
const pushes: [kind: string, payload: object, ...Landing][] = [
  ['a live lesson', { channelId: '880001', subsectionName: '高数晚自习' }, ...liveRoom],
  [
    'a private chat',
    { otherId: 'friend', otherName: '陈一鸣', type: '1' },
    'message/privateChat/privateChat',
    '第三章的卷子',
  ],
  ['a group chat', { otherId: '1', otherName: '学习小组', type: '2' }, 'message/groupChat/groupChat', '每晚十点前打卡'],
  ['a task', { task: '1', content: '请今天提交周报' }, 'mine/message/systemMessage/index', '直播即将开始'],
  ['an alarm', { sound: '/zembrit/bell.mp3', clockId: '1' }, 'home/studyRoom/alarmCock/list/list', '起床背单词'],
]

for (const [kind, payload, ...landing] of pushes) {
  test(`the push of ${kind} starts the app on its page, and leads there in the running app`, async ({ phone }) => {
    const push = { userId: 'student', title: '新的推送', content: '点开看看', payload }
    await phone.signIn('student')
    // This push is set up as tapped before the app starts, so it tests the cold start. The second
    // one below carries no tap and has to be pressed by its title while the app is running.
    await phone.control('push', { ...push, tap: true })
    await startAt(phone)
    await landsOn(phone, landing)
    // The task's payload alone has this key. Its content is shown on arrival and is confirmed
    // before the page is left.
    if ('task' in payload) {
      await phone.see('请今天提交周报')
      await phone.press('已知悉')
    }
    await leave(phone)
    await phone.isOn('pages/home/index')

    // The conversation that was open last raises no notice.
    await phone.page.evaluate(() => localStorage.removeItem('currentTalkObjectUserId'))
    await phone.control('push', push)
    await phone.press(push.title)
    await landsOn(phone, landing)
  })
}

/** With what is pressed on the way, where the entry asks something first. */
const menuEntries: Record<string, [...Landing, ...presses: string[]]> = {
  自习室: ['home/studyRoom/index/index', '升学自习室'],
  答题PK: ['home/answerPK/home/home', '苏老师'],
  知识问答: ['home/AIRequest/index/index', '图片答疑'],
  英语闯关: ['home/englishBreakthrough/barrierList/barrierList', '词汇城堡'],
  口袋单词: ['home/pocketWord/list/list', '高频词速记'],
  学霸音频: ['home/xuebaAudio/list/list', '考点带背'],
  学习资料: ['home/freeData/folder/folder', '历年真题'],
  学情分析: ['studyWebview', '高等数学', '上周', '查看学情分析'],
  志愿填报: ['home/applicationForm/applicationForm', '查看院校详情介绍'],
  有问必答: ['home/answer/list/list', '左加右减'],
  作文素材: ['home/essayMaterials/list/list', '屠呦呦'],
  四六级: ['home/cetExam/list/list', '英语四级真题'],
  院校选择: ['home/collegeSelection/list/list', '云山大学'],
  教研AI: ['home/AIRequest/teacherAI/teacherAI', '教研专属'],
  智能助教: ['mine/ai/ai', '我是智能助教'],
}

/**
 * The institution's menu has four targets of its own and takes eight more from menuEntries by
 * name. A name that menuEntries lacks would give undefined and make the loop below throw.
 */
const menus: [start: string, entries: typeof menuEntries][] = [
  ['pages/home/index', menuEntries],
  [
    'pages/InstitutionHomepage/InstitutionHomepage?jgHomeId=701',
    {
      机构题库: ['question/institutionQuestion', '刷题模式'],
      自习室: ['home/studyRoom/selfMainHome/selfMainHome', '加入自习室'],
      英语闯关: ['home/englishBreakthrough/home/home', '排行'],
      学情分析: ['studyWebview', '高等数学', '上周', '确定'],
      ...Object.fromEntries(
        '答题PK 知识问答 口袋单词 学霸音频 学习资料 有问必答 作文素材 院校选择'
          .split(' ')
          .map((name) => [name, menuEntries[name]]),
      ),
    },
  ],
]

for (const [start, entries] of menus) {
  test(`every entry of the menu of ${start} opens its page`, async ({ phone }) => {
    // A single test starts the app once for each entry, 15 times for the home page and 12 for the
    // institution, so it gets three times the usual timeout.
    test.slow()
    // Ties the table to the menu that the service hands out, names and order alike: an entry added
    // there fails here until its landing is written down.
    expect(Object.keys(menuEntries)).toEqual(menu.map(({ name }) => name))
    await phone.signIn('teacher')
    for (const [name, [page, content, ...presses]] of Object.entries(entries)) {
      await startAt(phone, `/#/${start}`)
      // The entry may stand on the menu's second page.
      await phone.page.getByRole('button', { name, exact: true }).dispatchEvent('click')
      // For 学情分析 these are 上周 and the button after it; 高等数学 stands before them as the content to
      // look for and is not pressed. For most entries the list is empty.
      for (const text of presses) await phone.press(text)
      await landsOn(phone, [page, content])
    }
  })
}

test('the pictures of the carousels lead to their guides', async ({ phone }) => {
  const slides: [tab: string, picture: string, guide: string][] = [
    ['pages/home/index', 'rocket', '每天 40 题'],
    ['pages/home/index', 'graduation-cap', '先听一节免费公开课'],
    ['pages/question/index', 'bullseye', '答错的题自动进入错题库'],
  ]
  await phone.signIn('student')
  for (const [tab, picture, guide] of slides) {
    await startAt(phone, `/#/${tab}`)
    // The event is dispatched because a slide may be moving or out of view, and a real click would
    // wait for it to settle. The two parts of src must fit exactly one image, or Playwright
    // refuses the locator.
    await phone.page.locator(`.van-swipe img[src*="/banner/"][src*="${picture}"]`).dispatchEvent('click')
    // All three pictures open the same page, so only the guide's text tells whether the right one
    // was shown.
    await landsOn(phone, ['common/webView/index', guide])
  }
})

const notices: [Account, text: RegExp, ...Landing][] = [
  ['student', /纠错已通过/, 'mine/correctApprove/index', '解析跳了一步'],
  ['student', /举报已收到/, 'community/detail/detail', '出全套资料'],
  ['student', /老师回答了/, 'home/answer/detail/detail', '找顶点代入'],
  ['student', /直播即将开始/, 'home/liveRoom/liveRoom', '例 1'],
  ['staff', /分配了新的任务/, 'task/home/detail/detail', '汇总各班模考成绩'],
  ['staff', /今天截止/, 'task/home/nodeDetail/nodeDetail', '撰写分析报告要点'],
]

// The pattern's source, without its slashes, serves as the title, while the pattern itself finds
// the notice in the list.
for (const [account, text, ...landing] of notices) {
  test(`the system notice ${text.source} leads to what it is about`, async ({ phone }) => {
    await phone.signIn(account)
    await phone.open()
    // The newest notice also stands on the page before.
    await take(phone, '消息', '系统通知', 'pages/mine/message/systemMessage/index', text)
    await landsOn(phone, landing)
  })
}

test('the codes of a group, a live lesson, a lesson and a schedule are scanned, in the app and outside it', async ({
  phone,
}) => {
  // Two of these pages also stand in the launch links above, where a channel or a type sends the
  // user on. With the bare id they must stay on their own page.
  const codes: [query: string, ...Landing][] = [
    ['groupId=1&type=1', 'message/groupChat/groupCode', '专升本冲刺打卡群'],
    ['liveRoomSubsectionId=5001', 'home/liveRoom/shareLiveRoom/shareLiveRoom', '极限计算十八招'],
    ['qrcodeDetailId=L2026', 'home/course/qcodeDetail/qcodeDetail', '核心概念精讲'],
    ['qcodeCourseSchedulingId=S2026', 'home/course/qcodeCourseScheduling/qcodeCourseScheduling', '典型例题'],
  ]
  await phone.signIn('student')
  for (const [query, ...landing] of codes) {
    const link = shareLink(landing[0], query)
    await startAt(phone, link)
    await landsOn(phone, landing)
    // Starting again on another page makes sure that the second landing comes from the scan and
    // isn't left over from the link.
    await startAt(phone, '/#/pages/mine/index')
    await scanCode(phone, link)
    await landsOn(phone, landing)
  }
})

/** Pages that are opened by a code, a link or their address alone. */
const withoutEntry = [
  'pages/InstitutionHomepage/institutionalCourses/institutionalCourses',
  'pages/home/answerPK/invitePK/invitePKWait',
  'pages/home/cetExam/detail/detail',
  'pages/home/course/point/point',
  'pages/home/course/qcodeCourseScheduling/qcodeCourseScheduling',
  'pages/home/course/qcodeDetail/qcodeDetail',
  'pages/home/freeData/detail/detail',
  'pages/message/redPackage/groupSubmitRed',
  'pages/message/redPackage/submitRed',
  'pages/mine/answerQuestion/search',
  'pages/mine/message/index',
  'pages/question/simulatedExam/qxExamList/diagnosticReport',
  'pages/question/test',
  'pages/question/wrongPush/wrongPush',
  'pages/task/common/richTextPage/index',
]

test('every other page is named by one that the tabs or the menus lead to', () => {
  const roads: Record<string, string[]> = JSON.parse(readFileSync('dist/app/roads.json', 'utf8'))
  const offered = menus.flatMap(([, entries]) => Object.values(entries).map(([page]) => `pages/${page}`))
  const reached = new Set([...tabs, ...offered])
  // A Set's forEach and for-of also visit what is added during the walk, so this follows the links
  // to any depth: if a tab names A and A names B, B has its turn too. A page already in the set
  // isn't added twice, so circles come to an end.
  for (const path of reached) roads[path].forEach((next) => reached.add(next))
  // The comparison works both ways: a page that loses its last road has to be listed, and one that
  // gains a road has to be taken off. The list must stay in the order of sort(), which puts
  // capitals before small letters.
  expect(allPages.filter((path) => !reached.has(path)).sort()).toEqual(withoutEntry)
})
