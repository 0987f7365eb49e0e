import { onScopeDispose } from 'vue'
import type { BattleAppFrames, BattleServiceFrames } from '@/common/api/battle'
import { useHasEnded } from '@/common/mixins/ended'
import { received } from '@/common/received'
import { $ws, type SocketMessage } from '@/common/socket'
import { onPageShow } from '@/framework'

type Takers = { [Type in keyof BattleServiceFrames]?: (message: BattleServiceFrames[Type]) => void }

/** The newest result, which may come before the page that shows it. */
let result: BattleServiceFrames['2'] | undefined

/** Gives the socket's one callback to the calling page whenever that shows, for as long as it lives. */
export function useBattleMessages(takers: Takers): void {
  const hasEnded = useHasEnded()
  function take(message: SocketMessage): void {
    if (message.messageType === '2') result = message as never
    if (!hasEnded()) takers[message.messageType as keyof Takers]?.(message as never)
  }
  onPageShow(() => {
    $ws.getWebSocketMsg(take)
    if (result) takers[2]?.(result)
  })
}

/** The line is there again: whatever was sent meanwhile is lost. */
export const onConnected = (run: () => void): void => onScopeDispose($ws.onOpen(run))

export const sendMessage = <Type extends keyof BattleAppFrames>(messageType: Type, message: BattleAppFrames[Type]) =>
  $ws.webSocketSendMsg({ messageType, ...message })

/** A message that the service has kept as JSON, if it is of this type. Throws when the text is no JSON. */
export function readMessage<Type extends keyof BattleServiceFrames>(type: Type, text: string | undefined) {
  const message = text ? received(JSON.parse(text)) : undefined
  return message?.messageType === type ? (message as BattleServiceFrames[Type]) : undefined
}
