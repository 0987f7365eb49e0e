import { decodeText, modal, openPage } from '@/framework'
import { onAppShow } from '@/platform/app'
import { backgroundAudio } from '@/platform/audio'
import { areNoticesOn, clearNotices, openNoticeSettings, showLocalNotice } from '@/platform/notices'
import { getPushClientId, onPushReceive, onPushTap, type PushMessage } from '@/platform/push'
import { aside, quietly, silently, type CallOptions } from './api/call'
import { generalApi } from './api/general'
import { received } from './received'
import { store } from './store'

/** The data of a push. Which keys are there decides its kind: a live lesson, a chat, a task or an alarm. */
interface PushPayload {
  channelId?: string
  subsectionName?: string
  /** A chat's partner or group, with `type` "1" for a private chat. */
  otherId?: string
  type?: string
  otherName?: string
  task?: string
  content?: string
  /** The bell to ring. */
  sound?: string
}

export async function setNoticePermission(): Promise<void> {
  if (await areNoticesOn()) return
  const { confirm } = await modal({
    title: '通知权限开启提醒',
    content: '您还没有开启通知权限，无法接受到消息通知，请前往设置~',
    confirmText: '去设置',
  })
  if (confirm) void openNoticeSettings()
}

/** Until the service has learned of an ended sign-in, it still pushes what was meant for that user. */
const isAnyoneIn = (): boolean => !!store.get('userId')

function receive({ title = '', content = '', payload }: PushMessage): void {
  if (!isAnyoneIn()) return
  const data = readPayload(payload) ?? {}
  Object.assign(backgroundAudio, { src: data.sound ?? '', title })
  backgroundAudio.play()
  const isOpenChat = !!data.otherId && data.otherId === store.get('currentTalkObjectUserId')
  if (!isOpenChat) void showLocalNotice({ title, content, payload: encodeURIComponent(JSON.stringify(data)) })
}

/** A payload comes as a record, as JSON, or as JSON that was encoded for a notice. */
function readPayload(payload: unknown): PushPayload | undefined {
  if (typeof payload !== 'string') return received(payload as PushPayload | null) ?? undefined
  for (const text of [payload, decodeText(payload)]) {
    try {
      return received(JSON.parse(text))
    } catch {
      // The other form may still be read.
    }
  }
  return undefined
}

function open(payload: unknown): void {
  const data = readPayload(payload)
  if (!data || !isAnyoneIn()) return
  const { channelId, subsectionName = '', otherId, otherName = '', type, task, content = '' } = data
  if (channelId) {
    openPage('pages/home/liveRoom/liveRoom', { channel: channelId, navTitle: subsectionName })
  } else if (otherId) {
    store.set('isClickToTalkPage', '1')
    const page = type === '1' ? 'pages/message/privateChat/privateChat' : 'pages/message/groupChat/groupChat'
    openPage(page, { otherId, otherName })
  } else if (task) {
    openPage('pages/mine/message/systemMessage/index', { task, taskContent: content })
  } else {
    backgroundAudio.stop()
    openPage('pages/home/studyRoom/alarmCock/list/list')
  }
}

/** Tells the service that this phone takes the pushes of whoever is signed in. */
export async function takePushes(options: CallOptions = aside): Promise<void> {
  let cids: string
  try {
    cids = await getPushClientId()
  } catch (error) {
    return console.warn('No pushes will come', error)
  }
  store.set('pushClientId', cids)
  if (isAnyoneIn()) await generalApi.editUser({ cids }, options)
}

/** Ends the pushes of the user who is about to sign out. */
export function endPushes(): void {
  void generalApi.editUser({ cids: '' }, quietly)
  void clearNotices()
}

/** Follows what the service pushes. */
export function uniPushInit(): Promise<void> {
  void clearNotices()
  onPushReceive(receive)
  onPushTap(open)
  // Signing out on another phone has ended the pushes of this one, too.
  onAppShow(() => void takePushes(silently))
  return takePushes()
}
