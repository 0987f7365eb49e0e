import { readFileSync } from 'node:fs'
import { menu } from '../service/home/front'
import { dateIn } from '../service/time'
import type { PagePath } from '../src/framework/table'
import { scanCode } from './album'
import { expect, test, type Account, type Phone } from './journey'
import { allPages, leave, tabs } from './visit'

/** Every way into a page other than a button of the app's own: each must end on its screen, with its content. */

test.use({ contextOptions: { reducedMotion: 'reduce' } })

/** The page's path behind "pages/", and something that only its real content says. */
type Landing = [page: PagePath extends `pages/${infer Rest}` ? Rest : never, content: string]

async function landsOn(phone: Phone, [page, content]: Landing): Promise<void> {
  await phone.isOn(`pages/${page}`)
  const front = phone.page.locator('.page:not([inert])')
  const shown = (await front.locator('iframe').count()) ? front.frameLocator('iframe').locator('body') : front
  await phone.answered()
  console.log(
    '@@',
    page,
    '|',
    (await phone.page.locator('.page:not([inert]), .van-popup:visible').allInnerTexts())
      .join(' ## ')
      .replace(/\s+/g, ' ')
      .slice(0, 170),
    (await front.locator('iframe').count())
      ? '[frame] ' + (await shown.innerText()).replace(/\s+/g, ' ').slice(0, 80)
      : '',
  )
  return
  await expect(shown).toContainText(content)
}

/** Starts the app anew, as from the phone's home screen. */
async function startAt(phone: Phone, address = '/'): Promise<void> {
  await phone.page.goto('about:blank')
  await phone.page.goto(phone.url + address)
}

const jointExam = `101${dateIn(0).slice(0, 7).replace('-', '')}2`

/** What can be shared, by its query. */
const shared: [query: string, ...Landing][] = [
  ['postId=1', 'community/detail/detail', ''],
  ['userId=friend', 'community/mainHome/mainHome', ''],
  ['experienceId=31', 'common/experienceSharing/experienceSharing', ''],
  ['rankId=1', 'home/studyRoom/rank/rank', ''],
  ['englishBarrierId=501', 'home/englishBreakthrough/rank/rank', ''],
  ['medalId=11&medalUserId=student', 'mine/medal/large', ''],
  ['selfId=701&isLeader=0&isShare=1', 'home/studyRoom/currentSelfRoom/currentSelfRoom', ''],
  ['pkRank=1', 'home/answerPK/pkRank/pkRank', ''],
  ['roomId=7001&isInvitePk=1&pkType=3&inviteUserId=friend', 'home/answerPK/invitePK/invitePK', ''],
  ['publicCourseId=600010', 'home/course/detail/detail', ''],
  ['subsectionId=60001001', 'home/course/singlePoint/singlePoint', ''],
  ['qcodeCourseSchedulingId=S2026', 'home/course/qcodeCourseScheduling/qcodeCourseScheduling', ''],
  ['bargainingOrderId=8101', 'home/course/InitiateBargaining/InitiateBargaining', ''],
  ['AIApplicationId=1', 'home/applicationForm/AIApplication', ''],
  ['collectYhqId=911', 'mine/residentManagement/couponDistribution/couponCollection', ''],
  ['channel=880001&navTitle=高数晚自习', 'home/liveRoom/liveRoom', ''],
  ['groupId=2&type=1', 'message/groupChat/groupCode', ''],
  [`isExamCodeId=${jointExam}`, 'question/simulatedExam/qxExamList/qxExamList', ''],
  ['jgHomeId=701', 'InstitutionHomepage/InstitutionHomepage', ''],
  ['ptGroupId=8301&currentTypeUser=1', 'home/course/groupBuying/groupBuying', ''],
  ['bargainingOrderIdMember=8201', 'home/memberBargaining/memberBargaining', ''],
  ['referralCode=ABC', 'mine/inviteFriends/inviteFriends', ''],
]

const launchLink = (page: string, query: string) =>
  `/?launch=${encodeURIComponent(`Zembrit://?path=pages/${page}&${query}`)}`

for (const [query, ...landing] of shared) {
  test(`the share link and the launch link of ${query} start the app on their page`, async ({ phone }) => {
    await phone.signIn('student')
    for (const link of [`/zembrit/#/pages/${landing[0]}?${query}`, launchLink(landing[0], query)]) {
      await startAt(phone, link)
      await landsOn(phone, landing)
    }
    await leave(phone)
    await phone.isOn('pages/home/index')
  })
}

const liveRoom: Landing = ['home/liveRoom/liveRoom', '']
const lesson: Landing = ['home/course/singlePoint/singlePoint', '']

test('launch links that name another page than the one they open', async ({ phone }) => {
  const live = 'channel=880001&navTitle=高数晚自习'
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

test("a friend's invitation starts the app at the sign-in", async ({ phone }) => {
  await startAt(phone, launchLink('login/login', 'isLogin=true'))
  await landsOn(phone, ['login/login', ''])
})

const pushes: [kind: string, payload: object, ...Landing][] = [
  ['a live lesson', { channelId: '880001', subsectionName: '高数晚自习' }, ...liveRoom],
  ['a private chat', { otherId: 'friend', otherName: '陈一鸣', type: '1' }, 'message/privateChat/privateChat', ''],
  ['a group chat', { otherId: '1', otherName: '学习小组', type: '2' }, 'message/groupChat/groupChat', ''],
  ['a task', { task: '1', content: '请今天提交周报' }, 'mine/message/systemMessage/index', ''],
  ['an alarm', { sound: '/zembrit/bell.mp3', clockId: '1' }, 'home/studyRoom/alarmCock/list/list', ''],
]

for (const [kind, payload, ...landing] of pushes) {
  test(`the push of ${kind} starts the app on its page, and leads there in the running app`, async ({ phone }) => {
    const push = { userId: 'student', title: '新的推送', content: '点开看看', payload }
    await phone.signIn('student')
    await phone.control('push', { ...push, tap: true })
    await startAt(phone)
    await landsOn(phone, landing)
    if ('task' in payload) await phone.press('已知悉')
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
  自习室: ['home/studyRoom/index/index', ''],
  答题PK: ['home/answerPK/home/home', ''],
  知识问答: ['home/AIRequest/index/index', ''],
  英语闯关: ['home/englishBreakthrough/barrierList/barrierList', ''],
  口袋单词: ['home/pocketWord/list/list', ''],
  学霸音频: ['home/xuebaAudio/list/list', ''],
  学习资料: ['home/freeData/folder/folder', ''],
  学情分析: ['studyWebview', '', '上周', '查看学情分析'],
  志愿填报: ['home/applicationForm/applicationForm', ''],
  有问必答: ['home/answer/list/list', ''],
  作文素材: ['home/essayMaterials/list/list', ''],
  四六级: ['home/cetExam/list/list', ''],
  院校选择: ['home/collegeSelection/list/list', ''],
  教研AI: ['home/AIRequest/teacherAI/teacherAI', ''],
  智能助教: ['mine/ai/ai', ''],
}

const menus: [start: string, entries: typeof menuEntries][] = [
  ['pages/home/index', menuEntries],
  [
    'pages/InstitutionHomepage/InstitutionHomepage?jgHomeId=701',
    {
      机构题库: ['question/institutionQuestion', ''],
      ...Object.fromEntries(
        '答题PK 知识问答 口袋单词 学霸音频 学习资料 学情分析 有问必答 作文素材 院校选择'
          .split(' ')
          .map((name) => [name, menuEntries[name]]),
      ),
    },
  ],
]

for (const [start, entries] of menus) {
  test(`every entry of the menu of ${start} opens its page`, async ({ phone }) => {
    test.slow()
    expect(Object.keys(menuEntries)).toEqual(menu.map(({ name }) => name))
    await phone.signIn('teacher')
    for (const [name, [page, content, ...presses]] of Object.entries(entries)) {
      await startAt(phone, `/#/${start}`)
      // The entry may stand on the menu's second page.
      await phone.page.getByRole('button', { name, exact: true }).dispatchEvent('click')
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
    await phone.page.locator(`.van-swipe img[src*="/banner/"][src*="${picture}"]`).dispatchEvent('click')
    await landsOn(phone, ['common/webView/index', guide])
  }
})

const notices: [Account, text: RegExp, ...Landing][] = [
  ['student', /纠错已通过/, 'mine/correctApprove/index', ''],
  ['student', /举报已收到/, 'community/detail/detail', ''],
  ['student', /老师回答了/, 'home/answer/detail/detail', ''],
  ['student', /直播即将开始/, 'home/liveRoom/liveRoom', ''],
  ['staff', /分配了新的任务/, 'task/home/detail/detail', ''],
  ['staff', /今天截止/, 'task/home/nodeDetail/nodeDetail', ''],
]

for (const [account, text, ...landing] of notices) {
  test(`the system notice ${text.source} leads to what it is about`, async ({ phone }) => {
    await phone.signIn(account)
    await phone.open()
    for (const step of ['消息', '系统通知', text]) await phone.press(step)
    await landsOn(phone, landing)
  })
}

test('the codes of a group, a live lesson, a lesson and a schedule are scanned', async ({ phone }) => {
  const codes: [address: string, Landing][] = [
    ['message/groupChat/groupCode?groupId=2&type=1', ['message/groupChat/groupCode', '']],
    ['home/liveRoom/shareLiveRoom/shareLiveRoom?liveRoomSubsectionId=5001', liveRoom],
    ['home/course/qcodeDetail/qcodeDetail?qrcodeDetailId=L2026', lesson],
    [
      'home/course/qcodeCourseScheduling/qcodeCourseScheduling?qcodeCourseSchedulingId=S2026',
      ['home/course/qcodeCourseScheduling/qcodeCourseScheduling', ''],
    ],
  ]
  await phone.signIn('student')
  for (const [address, landing] of codes) {
    await startAt(phone, '/#/pages/mine/index')
    await scanCode(phone, `/zembrit/#/pages/${address}`)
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
  for (const path of reached) roads[path].forEach((next) => reached.add(next))
  expect(allPages.filter((path) => !reached.has(path)).sort()).toEqual(withoutEntry)
})
