import { ref, watch, type Ref } from 'vue'
import type { Sender } from '@/common/api/chat'

/** Where "@name " stands in the text: `end` lies behind its blank. */
export interface Mention {
  start: number
  end: number
  userId: string
}

/** The mentions of a text after an edit: those behind it move along, and those that it has touched are none any more. */
function followEdit(mentions: Mention[], before: string, after: string): Mention[] {
  const shift = after.length - before.length
  return mentions.flatMap((mention) => {
    const { start, end } = mention
    if (after.startsWith(before.slice(0, end))) return [mention]
    return after.endsWith(before.slice(start)) ? [{ ...mention, start: start + shift, end: end + shift }] : []
  })
}

/** Keeps the @-mentions of a text that is being written. */
export function useMentions(talkMess: Ref<string>) {
  const atUsers = ref<Mention[]>([])
  /** The mention whose blank the last edit took from the end of the text. */
  let opened: Mention | undefined

  watch(
    talkMess,
    (after, before) => {
      opened = after === before.slice(0, -1) ? atUsers.value.find(({ end }) => end === before.length) : undefined
      atUsers.value = followEdit(atUsers.value, before, after)
    },
    { flush: 'sync' },
  )

  /** Puts a mention at the end of the text, in place of the "@" that asked for it. */
  function mention({ userId = '', userName = '' }: Sender, { replacesAt = false } = {}): void {
    const front = replacesAt ? talkMess.value.replace(/@$/, '') : talkMess.value
    talkMess.value = `${front}@${userName} `
    atUsers.value.push({ start: front.length, end: talkMess.value.length, userId })
  }

  /** After a key: a backspace behind a mention takes all of it. True when the text now asks for a member. */
  function handleInput(): boolean {
    if (!opened) return talkMess.value.endsWith('@')
    talkMess.value = talkMess.value.slice(0, opened.start)
    return false
  }

  return { atUsers, mention, handleInput }
}
