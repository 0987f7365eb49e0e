import { expect, test } from 'vitest'
import { ref } from 'vue'
import { useMentions } from './mentions'

test.each([
  ['text behind them', ['@安 @北 好'], '@安 @北 好', 'a b'],
  ['text in front, and its correction', ['喂喂@安 @北 ', '喂@安 @北 '], '喂@安 @北 ', 'a b'],
  ['an "@" in front', ['@@安 @北 '], '@@安 @北 ', 'a b'],
  ['text between them', ['@安 和@北 '], '@安 和@北 ', 'a b'],
  ['a letter in a name', ['@安安 @北 '], '@安安 @北 ', 'b'],
  ['the first cut out', ['@北 '], '@北 ', 'b'],
  ['a backspace behind the last', ['@安 @北'], '@安 ', 'a'],
  ['a backspace on another blank', ['@安 @北 a@b.cn ', '@安 @北 a@b.cn'], '@安 @北 a@b.cn', 'a b'],
  ['an emptied input', [''], '', ''],
])('two mentions and %s', (_, edits, text, userIds) => {
  const talkMess = ref('@')
  const { atUsers, mention, handleInput } = useMentions(talkMess)
  mention({ userId: 'a', userName: '安' }, { replacesAt: true })
  mention({ userId: 'b', userName: '北' })
  for (const edit of edits) {
    talkMess.value = edit
    expect(handleInput()).toBe(false)
  }
  expect([talkMess.value, atUsers.value.map(({ userId }) => userId).join(' ')]).toEqual([text, userIds])
})
