import { expect, test, vi } from 'vitest'
import { adviceTexts, fillTemplate } from './advice'
import { newerThan, type Said } from './history'
import { useTalk } from './talk'

type Row = { sendType: string; content: string; createTime: string }

/** A service with the given number of rows, the n-th of which says n, and a page that has opened their conversation. */
function openTalk(count: number) {
  const rows: Row[] = []
  const keep = (content: string, sendType = '2') =>
    rows.unshift({ sendType, content, createTime: `${1000 + rows.length}` })
  for (let row = 0; row < count; row++) keep(`${row}`)
  const call = vi.fn(async ({ page, limit }) => ({ data: rows.slice((page - 1) * limit, page * limit) }))
  const talk = useTalk<Said, Row>({
    call,
    limit: 5,
    toMessage: ({ sendType, content }) => ({ sendType, message: content.trim() }),
  })
  function say(message: string, sendType = '2'): void {
    keep(message, sendType)
    talk.add({ sendType, message })
  }
  return { ...talk, rows, call, say, shown: () => talk.messages.value.map(({ message }) => message).join(' ') }
}

test.each([0, 2, 5, 13])('after %i new rows older ones come once each, a failed load between', async (added) => {
  const talk = openTalk(12)
  await talk.getChatList()
  for (let row = 0; row < added; row++) talk.say(`${12 + row}`)
  vi.spyOn(console, 'warn').mockImplementationOnce(() => {})
  talk.call.mockRejectedValueOnce(new Error('No line'))
  await talk.getChatList()
  await Promise.all([talk.getChatList(), talk.getChatList()])
  expect(talk.shown()).toMatch(/^[0-6] /)
  for (let pull = 0; pull < 3; pull++) await talk.getChatList()
  expect(talk.shown()).toBe(Array.from({ length: 12 + added }, (_, row) => row).join(' '))
})

test('a page with an unreadable row is passed', async () => {
  const talk = openTalk(12)
  Object.assign(talk.rows[1], { content: null })
  vi.spyOn(console, 'warn').mockImplementationOnce(() => {})
  await talk.getChatList()
  expect(talk.shown()).toBe('2 3 4 5 6')
})

test('a history that was empty brings nothing of this visit back', async () => {
  const talk = openTalk(0)
  await talk.getChatList()
  for (const text of 'abcdefg') talk.say(text)
  await talk.getChatList()
  expect(talk.shown()).toBe('a b c d e f g')
})

test('a late history goes in front of what was asked, without repeating it', async () => {
  const talk = openTalk(4)
  talk.say('问', '1')
  talk.say('答')
  await talk.getChatList()
  await talk.getChatList()
  expect(talk.shown()).toBe('0 1 2 3 问 答')
})

test('rows with ids are told apart by them: the same question may have been asked before', async () => {
  const rows = [
    { id: '2', sendType: '2', message: '答' },
    { id: '1', sendType: '1', message: '问' },
  ]
  const talk = useTalk<Said, Said>({ call: async () => ({ data: rows }), limit: 5, toMessage: (row) => row })
  for (const message of [rows[0], { ...rows[1], id: '3' }]) talk.add(message)
  await talk.getChatList()
  expect(talk.messages.value.map(({ id }) => id).join()).toBe('1,2,3')
})

/** Questions are capitals. */
const said = (letters: string): Said[] =>
  [...letters].map((message) => ({ id: '', sendType: /[A-Z]/.test(message) ? '1' : '2', message }))

test.each([
  ['AaB', 'AaBb', 'b'],
  ['AaB', 'AaB', ''],
  ['AaB', 'Aa', ''],
  ['AaA', 'AaAa', 'a'],
  ['AaBbCcD', 'bCcDd', 'd'],
])('behind %s the history %s has "%s"', (screen, history, newer) => {
  expect(newerThan(said(screen), said(history))).toEqual(said(newer))
})

test.each([
  ['${name}和${name}', { name: '甲' }, '甲和${name}'],
  ['${name}：${score}', { name: '$& $$x$$ ${score}', score: '400' }, '$& $$x$$ ${score}：400'],
  ['${other}', { name: '甲' }, '${other}'],
])('%s is filled', (template, values, text) => expect(fillTemplate(template, values)).toBe(text))

test('an empty text of the operators gives way to the built-in one', () => {
  expect(adviceTexts({ volunteerEnd: '', volunteer: '请' })).toMatchObject({
    volunteerEnd: '以上内容仅供参考，请谨慎选择',
    volunteer: '请',
  })
})
