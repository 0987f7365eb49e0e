import { onScopeDispose, ref, watch } from 'vue'
import { chatMessageType } from '@/common/api/chat'
import { showModal2, withLoading } from '@/common/common'
import { $ws, type SocketMessage } from '@/common/socket'
import { store } from '@/common/store'
import { noteReadMark } from '@/common/tabPage'
import { useTimer } from '@/common/timers'
import { onPageHide, onPageShow, toast, usePage } from '@/framework'
import { watchArrivals } from './arrivals'
import { isOpened, type Channel, type Outgoing } from './channels'
import { pageSize, useMessageLog } from './messageLog'
import { toMessage, type ChatMessage } from './messages'
import { chatNews } from './news'
import { postTo } from './posting'

export type Conversation = ReturnType<typeof useConversation>

/**
 * A chat page's side of its conversation: the history on every show, the socket while it holds the callback, the read
 * marks, and what the options and red packet pages have left for it.
 */
export function useConversation(channel: Channel, moneyCount?: string) {
  const page = usePage()
  const arrivals = watchArrivals(channel.key)
  const log = useMessageLog(channel.history, arrivals.missingIn)
  /** What the user is writing. */
  const talkMess = ref('')

  /** Counts up whenever the list should show its end. */
  const endWishes = ref(0)
  const scrollToBottom = (): void => void endWishes.value++

  const post = (said: Omit<Outgoing, 'id'>, isSameUser?: () => boolean): Promise<boolean> =>
    postTo(channel, said, isSameUser)
  // An upload may end after its chat was closed and opened again.
  const isOwn = (key: string) => key === channel.key
  onScopeDispose(
    chatNews.on('posted', ({ key, message }) => {
      if (!isOwn(key)) return
      arrivals.follow(message, log.chatMessList.value)
      log.add(message)
      scrollToBottom()
    }),
  )
  onScopeDispose(chatNews.on('cleared', (key) => isOwn(key) && log.clear()))
  onScopeDispose(chatNews.on('claimed', takeOwnClaim))

  // The amount of a red packet belongs to this page alone, and ends with it.
  let amount = store.get(channel.amountKey)
  store.remove(channel.amountKey)
  onScopeDispose(() => (amount = ''))

  function sendRedMoney(): void {
    if (amount) void post({ type: chatMessageType.packet, content: '', money: amount, moneyCount })
    amount = ''
  }

  const mayTell = (): boolean => page.shown && !talkMess.value

  /**
   * Takes away what a dead line has lost, and gives back the words. Whoever is writing hears of it afterwards, and
   * whoever has left on their return.
   */
  async function tellLost(): Promise<void> {
    if (!mayTell() || !(await log.reloadShown()) || !mayTell()) return
    const lost = arrivals.giveUp()
    if (!lost.length) return
    log.remove(({ id }) => lost.some((message) => message.id === id))
    toast('网络异常，请稍后再试')
    talkMess.value = lost.flatMap(({ message }) => message || []).join('\n')
  }

  const secondLook = useTimer()

  /** The service may still be storing what seems lost. */
  function lookAgain(): void {
    if (arrivals.overdue().length) secondLook.after(2000, tellLost)
  }
  watch(talkMess, (text) => text || lookAgain())

  async function load(reload: () => Promise<boolean>): Promise<void> {
    if (await (amount ? withLoading(reload, '正在发送') : reload())) sendRedMoney()
    lookAgain()
  }

  const reload = (): Promise<void> =>
    load(() => log.reload(Math.max(pageSize, channel.reloadsAll ? log.chatMessList.value.length : 0)))

  function takeOwnClaim(id: string): void {
    // The service may have told of the claim before its reply came.
    if (!log.chatMessList.value.some((message) => message.id === id && !isOpened(message))) return
    log.change(id, channel.ownClaim.mark)
    if (channel.ownClaim.addsLine) log.add({ ...toMessage({ type: chatMessageType.claim }, '1'), isLocal: true })
  }

  function receive(frame: SocketMessage): void {
    const { message, packet } = channel.receive(frame) ?? {}
    if (!message) return
    if (message.type === chatMessageType.withdrawn) return log.markWithdrawn(message.id)
    if (packet?.id) log.change(packet.id, { isLive: packet.isLive })
    log.add(message)
  }

  onPageShow(() => {
    store.set('currentTalkObjectUserId', channel.otherId)
    store.set('isClickToTalkPage', '1')
    $ws.getWebSocketMsg(receive)
    $ws.connect()
    void reload()
    scrollToBottom()
  })

  // What was said while the line was down comes by no socket.
  onScopeDispose($ws.onOpen(() => page.shown && void load(() => log.reloadShown())))

  // A page hides before it is closed, too.
  const markRead = () => void (store.get('userId') && noteReadMark(channel.markRead()))
  markRead()
  onPageHide(markRead)

  async function withdraw({ id }: ChatMessage): Promise<void> {
    if (!(await showModal2('确定要撤回吗？', '提示'))) return
    await withLoading(() => channel.withdraw(id), '正在撤回...')
    log.markWithdrawn(id)
  }

  return { ...log, channel, talkMess, endWishes, scrollToBottom, reload, post, withdraw }
}
