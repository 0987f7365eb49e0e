import { setTimeout as wait } from 'node:timers/promises'
import type { AiStreamEvent } from '@/common/api/ai'
import { newId, world } from '../world'

interface Streaming {
  think?: string
  /** The question has been accepted. */
  onOpen(messageId: string): void
  /** The answer is finished without the app, too. */
  onEnd(text: string): void
}

/** Streams an answer a few characters at a time, whatever they cut through. Nothing where it is to fail at once. */
export function inPieces(answer: string, { think, onOpen, onEnd }: Streaming) {
  const { fail, text = answer, pause = 25 } = world.aiScripts.shift() ?? {}
  if (fail === 'before') return undefined
  const message_id = newId()
  const own = world
  onOpen(message_id)

  async function* events(): AsyncIterable<AiStreamEvent> {
    const piecesOf = (whole: string) => whole.match(/[^]{1,4}/gu) ?? []
    const thinking = think ? [...piecesOf(think), '\n\n\n'] : []
    const pieces = piecesOf(text)
    const sent = fail ? pieces.slice(0, pieces.length / 2) : pieces
    try {
      for (const piece of [...thinking, ...sent]) {
        await wait(pause)
        yield { event: 'message', answer: piece, message_id }
      }
    } finally {
      if (own === world) onEnd(sent.join(''))
    }
    // What a busy browser hasn't read when the line is cut is lost to it.
    if (fail) throw await wait(1000, new Error('The answer breaks off'))
    yield { event: 'message_end', message_id }
  }
  return events()
}
