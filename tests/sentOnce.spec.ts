/*
 * Builds a test for each pairing of a kind of record with a way in which the line can fail. A kind
 * tells how the user makes and sends the record and how to read it back; a line tells what becomes
 * of the first call. The test notes the records there are, sends, sends again if the user is told
 * of a fault, and then expects exactly one new record ahead of the old ones. The steps act on the
 * page through take, while ask talks to the service directly, so the count doesn't depend on what
 * the page shows.
 */
import type { Route } from '@playwright/test'
import { dateIn } from '../service/time'
import { pickPictures } from './album'
import { expect, test, type Account, type Phone } from './journey'
import { fill, named, see, take, type, type Step } from './steps'
import type { Ask } from './usualQueries'
import { askAs } from './visit'

/** What a user sends exists once, whole and beside all that was there before, whatever the line loses of it. */

const target = { subjectType: '101', subjectTypeName: '会计学', businessName: '专升本', compulsory: '0' }
/**
 * The same text goes into the earlier records, so that the words alone can't tell the app whether
 * its own record has arrived.
 */
const words = '打卡'
const picture = (phone: Phone) => pickPictures(phone, ['a.png'])

/**
 * begin runs once. send runs a second time only if the user was told of a fault, and meanwhile
 * runs just before that second time.
 */
interface Kind {
  account?: Account
  address: string
  /** What the user does before sending it. */
  begin?: Step[]
  send: Step[]
  /** What they do before sending it again. */
  meanwhile?: Step[]
  /** The text that the record then has. */
  changed?: string
  /** What tells them that it has arrived. */
  told: string
  /** What tells them so when it had arrived before they changed it, and stands as it was. */
  toldTooLate?: string
  /** The call that makes the record. */
  call: string
  /**
   * File names in the order in which they must stand with the newest record. Left out, the record
   * must have none.
   */
  pictures?: string[]
  /** The call that looks for earlier records, where there can be none: it may fail. */
  reading?: string
  /** What has been before: another record with the same words, where the service doesn't begin with one. */
  earlier?: (ask: Ask, phone: Phone) => Promise<unknown>
  /** The user's records, the newest first. */
  records: (ask: Ask) => Promise<unknown[]>
}

const exams = async (ask: Ask) =>
  (await ask('/home/getExamRecordList', { page: 1, limit: 20, type: '', typeId: target.subjectType })).data
const practice = 'pages/question/practice/index?type=exam'
/**
 * place is the last digit: in a month written 2031-05, place 1 gives 1012031051.
 */
const jointExam = (place: number) => `101${dateIn(0).slice(0, 7).replace('-', '')}${place}`
/**
 * Spread first into the three exam kinds, so that what follows can replace it, as the exam whose
 * time is up does with its shorter send.
 */
const handIn = { send: ['提交试卷', '确定'], records: exams }

/** The own submissions at these nodes of the task. */
async function submissions(ask: Ask, ...nodes: string[]): Promise<unknown[]> {
  const userId = (await ask('/home/getUser')).obj.sysUserId
  const points = (await ask('/home/getMissionById', { id: '801', userId })).obj.pointList as Record<string, string>[]
  // Promise.all keeps the order of the task's nodes, whichever reply comes first, so two readings
  // can be compared with each other.
  const replies = await Promise.all(
    points
      .filter(({ name }) => nodes.includes(name))
      .map(({ id }) => ask('/home/getMissionPointReocrdList', { id, userId, status: '1' })),
  )
  // A submission that was sent back doesn't count, so a node whose only submission was rejected
  // looks as if it had none.
  return replies.flatMap(({ data }) => data.filter((record) => record.userId === userId && record.isBack !== '1'))
}

/**
 * Shared by the two ways to submit a task. The as const keeps the account a literal, since a plain
 * string would not fit the type Account once spread into a Kind.
 */
const submission = {
  account: 'staff' as const,
  begin: [type('请输入', '初稿'), (phone: Phone) => pickPictures(phone, ['a.png'], () => phone.press('其他附件'))],
  send: ['确认提交'],
  told: '提交任务成功！',
  call: 'addMissionPointRecord',
}

/**
 * The keys become the start of the tests' titles, so they have to read as the subject of "is sent
 * once though …".
 */
const kinds: Record<string, Kind> = {
  'a post': {
    address: 'pages/community/postMessage/index',
    begin: [type('添加文字描述', words), picture],
    send: ['发布帖子'],
    told: '发帖成功~',
    call: 'addPost',
    pictures: ['a.png'],
    // Made directly at the service, with the same words but without the picture, so a mix-up with
    // the new post would show in the files.
    earlier: (ask) => ask('/home/addPost', { content: words, type: '1' }, 'POST'),
    records: async (ask) =>
      (await ask('/home/getPostList', { page: 1, limit: 20, userId: 'student', title: '', order: '3', isUser: '1' }))
        .data,
  },
  'a question': {
    address: 'pages/home/answer/publish/publish',
    begin: [type('在这里输入问题', words), picture],
    send: ['确定'],
    told: '问题发起成功~',
    call: 'addAnswer',
    pictures: ['a.png'],
    earlier: (ask) => ask('/home/addAnswer', { typeId: '101', subjectId: '1', content: words }, 'POST'),
    records: async (ask) => (await ask('/home/getMyAnswerList', { page: 1, limit: 20 })).data,
  },
  'a picture of a question': {
    address: 'pages/home/answer/publish/publish',
    begin: [type('在这里输入问题', words), (phone) => pickPictures(phone, ['a.png', 'b.png'])],
    send: ['确定'],
    told: '问题发起成功~',
    call: 'addAnswerImg',
    pictures: ['a.png', 'b.png'],
    // The call that gets lost carries the pictures, after the question itself was made. A question
    // therefore counts only once it has pictures, and its list of them stands for the record.
    records: async (ask) => {
      const { data } = await ask('/home/getMyAnswerList', { page: 1, limit: 20 })
      return data.flatMap(({ content, questList }) => (content === words && questList.length ? [questList] : []))
    },
  },
  // Fills itself with the words of one that was rejected.
  'an application to settle': {
    account: 'rejected',
    address: 'pages/mine/registrationApplication/institutionRegistration',
    begin: [(phone) => pickPictures(phone, ['a.png'], () => phone.pressNamed('营业执照照片'))],
    send: ['提交入驻申请'],
    meanwhile: [fill('联系人姓名', '林晓曼')],
    told: '已提交，等待管理员审核',
    toldTooLate: '申请曾多次提交，以先收到的文字信息为准，请等待管理员审核',
    call: 'addSettled',
    reading: 'getUser',
    pictures: ['a.png'],
    // The account begins with a rejected application, which must not count as a record. Only when
    // the user's settledType is 1 is there one to read.
    records: async (ask) =>
      (await ask('/home/getUser')).obj.settledType === '1' ? [(await ask('/home/getSettled', { type: '2' })).obj] : [],
  },
  "a task's submission": {
    ...submission,
    address: 'pages/task/home/submit/submit?pointId=8012',
    meanwhile: [type('请输入', '终稿')],
    changed: '终稿',
    pictures: ['a.png'],
    records: (ask) => submissions(ask, '撰写分析报告'),
  },
  // Its files stand at each node.
  'a submission to all open nodes of a task': {
    ...submission,
    address: 'pages/task/home/submit/submit?isAll=1&taskId=801',
    meanwhile: [(phone) => expect(phone.page.locator('[inert]').getByPlaceholder('请输入')).toHaveValue('初稿')],
    pictures: ['a.png', 'a.png'],
    // One of them was rejected.
    async earlier(ask, phone) {
      // Files a draft at one of the nodes and has the supervisor send it back, using the id that
      // the first call returned. The submissions function is then to leave it out.
      const userId = (await ask('/home/getUser')).obj.sysUserId
      const added = await ask(
        '/home/addMissionPointRecord',
        { missionPointId: '8012', userId, content: '草稿' },
        'POST',
      )
      const back = { id: added.obj, backContent: '重写', backMan: '9008' }
      await askAs(phone.url, 'supervisor')('/home/backMissionPointRecord', back, 'POST')
    },
    async records(ask) {
      // Both nodes' submissions are taken together as one record, since a single send makes them.
      // A second submission at either node would show as an additional file.
      const made = await submissions(ask, '撰写分析报告', '制定寒假复习计划')
      return made.length ? [made] : []
    },
  },
  'a live lesson': {
    account: 'teacher',
    address: 'pages/mine/teacherLiveClass/addCourse/addCourse',
    // No minute passes between choosing the earliest start and sending it.
    earlier: (_, phone) => phone.page.clock.setFixedTime(Date.now()),
    begin: [type('请输入课程名称', words), type('请输入课程简介', words), '上课时间', '确定', '确定'],
    send: ['创建'],
    // Its start is now nearer than a new lesson's may be.
    meanwhile: [(phone) => phone.page.clock.setFixedTime(Date.now() + 120_000)],
    told: '创建成功',
    call: 'addSubsection',
    // The teacher may have other lessons, so only those with the test's name are counted.
    records: async (ask) =>
      (await ask('/home/getTeacherSubsection', { type: '1', page: 1, limit: 20 })).data.filter(
        ({ name }) => name === words,
      ),
  },
  'a chat group': {
    address: 'pages/message/addGroup/addGroup',
    begin: ['陈一鸣', '完成(1)', type('请输入群组名称', words)],
    send: ['确定'],
    told: `${words} (2)`,
    call: 'addChatGroup',
    earlier: (ask) => ask('/home/addChatGroup', { name: words, ids: '' }, 'POST'),
    // This list isn't relied on for its order. The ids are sorted from high to low as numbers,
    // because as texts 9 would come before 10.
    records: async (ask) =>
      (await ask('/home/getMyChatList', { page: 1, limit: 20, userName: words })).data
        .map(({ userId }) => Number(userId))
        .sort((one, other) => other - one),
  },
  // Nobody can have two, so that none comes before it.
  'a study room': {
    address: 'pages/home/studyRoom/studyRoomList/studyRoomList?type=1',
    begin: [type('请输入自习室名称', words), type('请输入简介', words), type('请输入密码(5位数)', 'Ab123')],
    send: ['确认创建'],
    meanwhile: [type('请输入简介', '每晚七点见')],
    changed: '每晚七点见',
    told: '加入码: Ab123',
    call: 'addStudyRoom',
    reading: 'getMyStudyRoom',
    records: async (ask) => (await ask('/home/getStudyRoomList', { name: words, page: 1, limit: 20 })).data,
  },
  "a bargain's reward": {
    account: 'friend',
    address: 'pages/home/course/InitiateBargaining/InitiateBargaining?bargainingOrderId=8101',
    // Two others cut the price before the friend's page is opened, where begin then presses 立即提现.
    earlier: (_, phone) =>
      Promise.all(['student', 'teacher'].map((userId) => phone.control('cut', { id: '8101', userId }))),
    begin: [named('立即提现'), picture],
    send: ['提交'],
    told: '提交成功',
    call: 'addWithdrawal',
    pictures: ['a.png'],
    records: async (ask) => (await ask('/home/getWithdrawalList', { status: '0', page: 1, limit: 20 })).data,
  },
  'a comment with its photo': {
    address: 'pages/community/detail/detail?postId=12',
    begin: ['说点什么…', type('说点什么', words), picture],
    send: ['确定'],
    told: '评论成功~',
    call: 'addPostApply',
    pictures: ['a.png'],
    earlier: (ask) => ask('/home/addPostApply', { postId: '12', content: words, img: '' }, 'POST'),
    records: async (ask) => (await ask('/home/getPostApplyList', { postId: '12', page: 1, limit: 20 })).data,
  },
  // A comment with the same words got lost before it, and many have come since its own comment was read.
  'a reply': {
    address: 'pages/community/detail/detail?postId=4',
    begin: [
      '说点什么…',
      type('说点什么', words),
      (phone) => phone.page.route(/addPostApply$/, (route) => route.abort(), { times: 1 }),
      '确定',
      see(/^网络异常，请稍后再试$/),
      '取消',
      '回复',
      async (phone) => {
        // These comments come from another account and directly at the service, so the open page
        // knows nothing of them. Each is awaited before the next, which keeps their order.
        const askAsFriend = askAs(phone.url, 'friend')
        for (let count = 0; count < 20; count++)
          await askAsFriend('/home/addPostApply', { postId: '4', content: words, img: '' }, 'POST')
      },
    ],
    send: ['确定'],
    told: '评论成功~',
    call: 'addPostApplyApply',
    // The earlier reply has the same words and belongs to the same comment, c4-0, so neither text
    // nor place tells it from the new one.
    earlier: (ask) => ask('/home/addPostApplyApply', { applyId: 'c4-0', content: words, img: '' }, 'POST'),
    async records(ask) {
      // The comment in question is the last in the list, behind the twenty that came later; a
      // limit of 20 would cut it off. Its replies are turned round because records must give the
      // newest first.
      const { data } = await ask('/home/getPostApplyList', { postId: '4', page: 1, limit: 100 })
      return data.at(-1).applyApplyList.reverse()
    },
  },
  "a course's review": {
    address: 'pages/home/course/detail/detail?publicCourseId=600011',
    begin: [named('写评价'), type('说点什么吧，限120字以内…', words)],
    send: ['提交评价'],
    told: '评论成功~',
    call: 'addOpenClassApply',
    earlier: (ask) => ask('/home/addOpenClassApply', { classId: '600011', content: words, score: '5' }, 'POST'),
    records: async (ask) => (await ask('/home/getOpenClassApplyList', { classId: '600011', page: 1, limit: 20 })).data,
  },
  "an audio programme's review": {
    address: 'pages/home/xuebaAudio/list/list',
    begin: ['高等数学 · 考点带背'],
    send: [type('说点什么', words), '评价'],
    told: '评论成功~',
    call: 'addAudioApply',
    earlier: (ask) => ask('/home/addAudioApply', { audioId: '101-1-0', content: words, score: '5' }, 'POST'),
    records: async (ask) => (await ask('/home/getAudioApplyList', { audioId: '101-1-0', page: 1, limit: 20 })).data,
  },
  'a correction': {
    address: `${practice}&joinId=${jointExam(1)}&title=大联考&examTime=90`,
    begin: [
      '纠错',
      ...['请输入纠错描述', '请输入真实姓名', '请输入支付宝账号'].map((field) => type(field, words)),
      picture,
    ],
    send: ['提交'],
    told: '申请纠错已提交，请等待审核~',
    call: 'addErrorRecovery',
    pictures: ['a.png'],
    records: async (ask) =>
      (await ask('/home/getErrorRecoveryList', { name: '', status: '', page: 1, limit: 20 })).data,
  },
  'a joint exam': {
    ...handIn,
    address: `${practice}&joinId=${jointExam(1)}&title=大联考&examTime=90`,
    meanwhile: [/^A\./],
    told: '查看答题详情',
    toldTooLate: '试卷曾多次提交，以先收到的一份为准',
    call: 'addExamRecord',
    // An earlier hand-in of the same exam without any answers. It must still be there, unchanged,
    // behind the new one.
    earlier: (ask) => ask('/home/addExamRecord', { joinId: jointExam(1), time: 60, questList: [] }, 'POST'),
  },
  'an exam that may be taken once and whose time is up': {
    ...handIn,
    account: 'friend',
    address: `${practice}&joinId=${jointExam(2)}&title=摸底&examTime=0`,
    begin: [see('考试时间结束，请交卷')],
    send: ['确定'],
    told: '查看答题详情',
    call: 'addExamRecord',
  },
  'an AI exam': {
    ...handIn,
    address: `${practice}&examType=ai&subjectIds=1&source=1&title=${words}`,
    told: '查看题目详情',
    call: 'addAiExamRecord',
    // Its name equals the title in the address, so an app that looked for the name alone would
    // take this one for its own.
    earlier: (ask) => ask('/home/addAiExamRecord', { name: words, time: 60, questList: [] }, 'POST'),
  },
}

/** The names of all files that stand with a record. */
const filesOf = (record: unknown): string[] =>
  [...JSON.stringify(record).matchAll(/\/files\/[^/]+\/([^"]+)/g)].map(([, name]) => name)

/**
 * Without arrived, the user must not be told of any fault: the app has to find out by itself that
 * the record is there.
 */
interface Line {
  /** What becomes of the first try. */
  lose: (route: Route) => Promise<unknown>
  /** ms that the service works on it. */
  delay?: number
  /** How many records have come of it when the user, who was told of the fault, sends it again. */
  arrived?: number
}

/**
 * When only the reply is lost, the record exists and the app must report success after one send.
 * When the request is lost, nothing has come of it, so the user sends again from a count of 0. In
 * the last case one record does come, but too late for the app's own search.
 */
const lines: Record<string, Line> = {
  'the reply is lost': { lose: (route) => route.fetch().then(() => route.abort()) },
  'the request is lost': { lose: (route) => route.abort(), arrived: 0 },
  'the line breaks while the service is still at work': {
    // Both start together: the page sees the break at once, while the service has the request and
    // takes 4 seconds over it.
    lose: (route) => Promise.all([route.fetch(), route.abort()]),
    delay: 4000,
    arrived: 1,
  },
}

// With 18 kinds and 3 lines this gives 54 tests. What isn't taken out by name stays together in
// kind.
for (const [what, { account = 'student', address, begin = [], send, told, call, ...kind }] of Object.entries(kinds))
  for (const [how, { lose, delay, arrived }] of Object.entries(lines))
    test(`${what} is sent once though ${how}`, async ({ phone }) => {
      const ask = askAs(phone.url, account)
      // Has to come before the first reading, so that the earlier record belongs to before and
      // must be found again at the end.
      await kind.earlier?.(ask, phone)
      const before = await kind.records(ask)
      await phone.signIn(account, target)
      await phone.open(address)
      await take(phone, ...begin)

      // The name must end the path or be followed by a query, otherwise addAnswer would also catch
      // addAnswerImg. With times: 1 the second send gets through. The route is set after begin, so
      // that no call made there uses it up.
      await phone.page.route(new RegExp(`/${call}(\\?|$)`), lose, { times: 1 })
      await phone.control('next', { path: `/home/${call}`, delay })
      // Fails the app's look at the earlier records once. Where none can exist, sending must not
      // depend on it.
      if (kind.reading) await phone.control('next', { path: `/home/${kind.reading}`, status: 500 })
      await take(phone, ...send)
      if (arrived !== undefined) {
        await phone.see(/网络异常，请稍后再试$/)
        // Waits for the late record before sending again: with one record before and one arrived,
        // it waits for 2. Without this the second send could reach the service first, and the test
        // would no longer show that a record already there is recognised.
        await expect.poll(async () => (await kind.records(ask)).length).toBe(before.length + arrived)
        await take(phone, ...(kind.meanwhile ?? []), ...send)
      }
      // The message for a late change is expected only if a record had arrived and the kind has
      // such a message. With arrived 0 or left out, the expression falls back to told.
      await phone.see((arrived && kind.toldTooLate) || told)

      // The pictures of a correction follow once its user has been told.
      await expect.poll(async () => filesOf((await kind.records(ask))[0])).toEqual(kind.pictures ?? [])
      // The new record must come first, and the rest must equal the earlier reading in content and
      // order. A duplicate would make the rest longer, and an overwritten record would make it
      // differ.
      const [made, ...others] = await kind.records(ask)
      expect(others).toEqual(before)
      // Checks what was changed before the second send, even if the first version had arrived
      // already. Kinds that name no change pass here.
      if (arrived !== undefined) expect(JSON.stringify(made)).toContain(kind.changed ?? '')
    })
