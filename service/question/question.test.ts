/*
 * Tests the question calls from end to end through a client that all tests share. Before each test
 * the state is reset and two users sign in anew. Inside a test the order of calls counts, since
 * the sheet in use, the last position and the attempts left by earlier calls decide what later
 * ones return.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import type { QuestionRecord } from '@/common/api/question'
import { startTestClient } from '../testClient'

const client = await startTestClient()
const { post, control } = client
afterAll(client.stop)

/** Accountancy and its first subject with its first chapter. */
const [typeId, subjectId, pointId] = ['101', '1', '1001']
const paged = { page: '1', limit: '20' }

let friend: string
let newcomer: string

beforeEach(async () => {
  // The reset comes before the sign-ins, so both tokens belong to the fresh state.
  await control('reset')
  friend = await client.signIn('friend')
  newcomer = await client.signIn('newcomer')
})

/**
 * The default token is read at each call, so it is the one from the latest beforeEach. A reply
 * without data yields an empty list.
 */
async function get(path: string, args: Record<string, string>, token = newcomer) {
  const { data = [], ...reply } = await client.get(path, args, token)
  return { ...reply, data }
}

/**
 * More than a read: it also makes the chapter sheet the current one for the newcomer.
 */
const questionsOf = (chapter: string) => get('/home/getQuestList', { subjectId, pointId: chapter })

/**
 * The index serves as choice and as position, so a saved answer shows which call made it.
 */
const answer = ({ id }: QuestionRecord, index: number, isRight = '1') =>
  post(
    '/home/answerQuest',
    {
      questId: id,
      answerStatus: `{"selected":["${index}"]}`,
      currentTimuIndex: `${index}`,
      isRight,
      knowledge: '',
      subjectId,
    },
    newcomer,
  )

test('answers stand on the sheet of their user, and the chapter goes on at the last one', async () => {
  const { data, obj } = await questionsOf(pointId)
  expect([data.length, obj]).toEqual([300, 1])
  expect(new Set(data.map(({ questType }: QuestionRecord) => questType)).size).toBe(7)
  // The later question is answered first: the position must follow the latest answer, 4, and not
  // the furthest, 7.
  await answer(data[6], 7)
  await answer(data[3], 4)

  const again = await questionsOf(pointId)
  expect(again.obj).toBe(4)
  expect(again.data[3]).not.toHaveProperty('answerStatus')
  const sheet = await get('/home/getQuestSheetList', { subjectId, pointId })
  // The sheet has the order of the chapter, so the fourth question comes before the seventh.
  expect(sheet.data).toEqual([
    { id: data[3].id, answerStatus: '{"selected":["4"]}' },
    { id: data[6].id, answerStatus: '{"selected":["7"]}' },
  ])
  // The friend may have answers of their own, so the test asks only that the newcomer's is not
  // among them.
  expect((await get('/home/getQuestSheetList', { subjectId, pointId }, friend)).data).not.toContainEqual(sheet.data[0])
  expect((await get('/home/getQuestTotal', { typeId, compulsory: '0' })).obj).toMatchObject({ questNow: '2' })

  await post('/home/delAnswerQuest', { pointId }, newcomer)
  expect((await questionsOf(pointId)).obj).toBe(1)
  expect((await get('/home/getQuestSheetList', { subjectId, pointId })).data).toEqual([])
})

test('a wrong question can be answered anew in the book, by kind and chapter, and leaves it when it is mended', async () => {
  const { data: first } = await questionsOf('1001')
  const { data: second } = await questionsOf('1002')
  // This goes on the chapter sheet; the same question is answered once more below, on the sheet of
  // the book.
  await answer(first[0], 1, '0')
  for (const [question, type] of [
    [first[0], '1'],
    [first[2], '2'],
    [second[1], '1'],
  ]) {
    await post('/home/addErrorQuest', { questId: question.id, type }, newcomer)
  }
  const directories = () => get('/home/getErrorDirList', { ...paged, typeId, compulsory: '0' })
  expect((await directories()).data).toMatchObject([{ id: subjectId, name: '高等数学错题集', questCount: '3' }])

  // An empty string leaves a filter out, so {} asks for the whole book.
  const inBook = (filter: object) =>
    get('/home/getErrorQuestList', {
      id: subjectId,
      type: '',
      pointId: '',
      lastQuestId: '',
      bookId: '',
      typeId: '',
      ...filter,
    })
  const idsOf = ({ data }: { data: QuestionRecord[] }) => data.map(({ id }) => id)
  expect(idsOf(await inBook({ type: '2' }))).toEqual([first[2].id])
  expect(idsOf(await inBook({ pointId: '1002' }))).toEqual([second[1].id])
  expect(idsOf(await inBook({}))).toEqual([first[0].id, first[2].id, second[1].id])

  const savedAnswer = async () => (await get('/home/getQuestById', { id: first[0].id })).obj.answerStatus
  // Listing the book has switched sheets, so the chapter answer given above does not show here.
  expect(await savedAnswer()).toBe('')
  await answer(first[0], 9)
  await post('/home/addErrorQuestLast', { errorId: subjectId, questId: first[2].id }, newcomer)
  // The position is 2 because first[2] is the second question of the book; its place in the
  // chapter does not count.
  expect([await savedAnswer(), (await inBook({})).obj]).toEqual(['{"selected":["9"]}', 2])
  // Called only for its effect of switching back to the chapter sheet, where the first answer must
  // be untouched.
  await questionsOf('1001')
  expect(await savedAnswer()).toBe('{"selected":["1"]}')

  // Type "0" takes a question out. The directory itself stays, with its new name and a count of 0.
  for (const { id } of [first[0], first[2], second[1]])
    await post('/home/addErrorQuest', { questId: id, type: '0' }, newcomer)
  await post('/home/editErrorDirName', { id: subjectId, name: '极限易错' }, newcomer)
  expect((await directories()).data).toMatchObject([{ name: '极限易错', questCount: '0' }])
})

/**
 * The answers of an exam are a nested list, so they go as JSON, with the sign-in in the headers.
 */
async function postJson(path: string, body: object) {
  const headers = { 'userId': 'newcomer', 'authToken': newcomer, 'content-type': 'application/json' }
  return (await fetch(`${client.url}/app${path}`, { method: 'POST', headers, body: JSON.stringify(body) })).json()
}

test('a joint exam is scored by its choices, ranked among 45, reviewed under ids of its own, and can be used up', async () => {
  // The month in local time, as toISOString gives UTC: at UTC+8 the offset is −480, so eight hours
  // are added, and 02:00 on the first no longer falls in the month before.
  const time = new Date(Date.now() - new Date().getTimezoneOffset() * 60_000).toISOString().slice(0, 7)
  const exams = async () => (await get('/home/getJoinExamList', { ...paged, typeId, compulsory: '0', time })).data
  // Relies on the order of the list: the second exam is open with one attempt, the third lies in
  // the future.
  const [, { id: joinId, examMaxCount }, future] = await exams()
  expect(examMaxCount).toBe('1')
  expect(new Date(future.time).getTime()).toBeGreaterThan(Date.now())

  const { data: paper } = await get('/home/getJoinExamQuestList', { joinId, recordId: '' })
  expect((await get('/home/getAiQuestSheetList', { joinId, recordId: '' })).data).toEqual([])
  // Only types below 4 count for the score, so the one blank answer has to be among these.
  const objective = paper.filter(({ questType }: QuestionRecord) => Number(questType) < 4)
  const questList = paper.map(({ id, answer }: QuestionRecord) => ({
    id,
    answerStatus: `{"exam_id":"${id}"}`,
    answer: id === objective[0].id ? '' : answer,
  }))
  // The 125 seconds come back below as 2 minutes and 5 seconds.
  const hand = () => postJson('/home/addExamRecord', { joinId, time: 125, questList })

  const { obj: record } = await hand()
  // With 10 such questions and one left blank this would be 90.
  const score = Math.round(((objective.length - 1) / objective.length) * 100)
  expect(record).toMatchObject({ type: '1', joinId: Number(joinId), score: `${score}`, isShow: '1' })
  expect(await hand()).toMatchObject({ code: 1, msg: '您已参加过1次考试！' })

  // 45 entries in pages of 20 leave 5 for the third.
  const ranks = await get('/home/getExamRankList', { id: record.id, joinId, page: '3', limit: '20' })
  expect([ranks.count, ranks.data.length]).toEqual([45, 5])
  expect(ranks.obj).toMatchObject({
    questRight: `${objective.length - 1}`,
    questSum: `${objective.length}`,
    examTime: '2分5秒',
  })

  const { data: review } = await get('/home/getAiQuestRecordList', { examId: record.id })
  expect(review[0]).toMatchObject({ questId: paper[0].id, answerStatus: questList[0].answerStatus })
  // A row of the record has an id of its own, with the question's in questId; the call for a
  // single row takes the row's.
  expect(review[0].id).not.toBe(paper[0].id)
  const { obj: row } = await get('/home/getAiQuestById', { id: review[0].id })
  expect(row).toMatchObject({ id: review[0].id, answerStatus: questList[0].answerStatus })

  await post('/home/deleteExamRecord', { id: record.id }, newcomer)
  // Deleting the record does not give the attempt back.
  expect((await exams())[1].examCount).toBe('1')
})

test('the student has reports with no, five and six weak points; one becomes ready when the service has made it', async () => {
  const student = await client.signIn('student')
  const { data: records } = await get(
    '/home/getExamRecordList',
    { ...paged, type: '1', typeId, compulsory: '0' },
    student,
  )
  const reports = await Promise.all(
    records.map(({ id }: { id: string }) => get('/home/getExamReport', { id }, student)),
  )
  // The weak points are JSON text inside the reply, hence the second parse. The counts follow the
  // order of the record list.
  expect(reports.map(({ obj }) => JSON.parse(obj.knowledgeList).length)).toEqual([5, 0, 6, 4])

  const reportId = async () => (await get('/home/checkJoinReportUser', { id: records[0].id }, student)).obj
  expect(await reportId()).toBe('')
  // Without an exam id this makes the reports of all the student's exams ready.
  await control('report', { userId: 'student' })
  const { data: pages } = await get('/home/getJoinReportUserImgList', { id: await reportId() }, student)
  expect(await (await fetch(pages[0].img)).text()).toContain(records[0].examName)
})

test('saved questions become a paper, and practice adds up by subject and point of knowledge', async () => {
  const { data } = await questionsOf(pointId)
  const ids = data.slice(0, 20).map(({ id }: QuestionRecord) => id)
  await post('/home/questResource', { questId: ids.join(), type: '1' }, newcomer)
  const { data: saved } = await get('/home/getResourceQuestList', {
    subjectId,
    questTemplateId: '1,3',
    knowledge: '',
  })
  expect(new Set(saved.map(({ questType }: QuestionRecord) => questType))).toEqual(new Set(['1', '3']))
  const { obj } = await post(
    '/home/downPdf',
    { id: ids.join(), name: '期中', questTemplateId: '3,1', type: '1' },
    newcomer,
  )
  // A PDF begins with this signature, so five characters are enough to tell the kind of file.
  expect((await (await fetch(obj)).text()).slice(0, 5)).toBe('%PDF-')

  // Indexes 0, 3, 6 and 9 are answered wrong, which leaves 8 of 12 right, rounded to 67.
  for (const [index, question] of data.slice(0, 12).entries()) await answer(question, index + 1, index % 3 ? '1' : '0')
  const period = { id: 'newcomer', startTime: '', endTime: '', subjectId }
  expect((await get('/home/getQuestTotalBySubject', period)).obj).toEqual({ sum: '12', rate: '67' })
  const { data: points } = await get('/home/getQuestTotalKnowledge', period)
  // Each answer belongs to one point of knowledge, so the counts must add up to all 12.
  expect(points.reduce((sum: number, { count }: { count: string }) => sum + Number(count), 0)).toBe(12)
})
