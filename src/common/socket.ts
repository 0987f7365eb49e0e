import { SOCKETURL } from './appConfig'
import { store } from './store'

/** A frame of the socket. The other fields depend on `messageType` and on the direction. */
export interface SocketMessage {
  messageType: string
  [field: string]: unknown
}

/** Takes every message: parsed when it is a JSON object or list, otherwise as it came. */
export type MessageCallback = (message: SocketMessage) => void

const handshakeTimeout = 60000
const mostReconnects = 10
/** Counts over the whole run, however long the connections in between lasted. */
let reconnectCount = 1

/** The service's WebSocket. One connection is live at a time: the one made last. */
export class SocketClient {
  private lockReconnect = false
  private reconnectTimer?: ReturnType<typeof setTimeout>
  private handshakeTimer?: ReturnType<typeof setTimeout>
  private wsUrl = ''
  private globalCallback: MessageCallback = () => {}
  private readonly openListeners = new Set<() => void>()
  private userClose = false
  private heartbeatTimer?: ReturnType<typeof setInterval>
  private readonly heartbeatInterval = 30000
  private readonly heartbeatMessage = 'socket'
  private ws?: WebSocket

  constructor() {
    this.createWebSocket(userAddress())
  }

  /** Connects in place of the connection before, whose events are ignored from now on. */
  createWebSocket(address: string): boolean {
    if (typeof WebSocket === 'undefined') {
      this.writeToScreen('您的浏览器不支持WebSocket，无法获取数据')
      return false
    }
    clearTimeout(this.reconnectTimer)
    this.lockReconnect = false
    this.drop()
    this.wsUrl = address
    try {
      this.ws = new WebSocket(address)
      this.ws.binaryType = 'arraybuffer'
      this.initEventHandle(this.ws)
    } catch {
      this.reconnect(address)
    }
    return true
  }

  /** Makes this callback the only receiver of messages. It stays until another one takes its place. */
  getWebSocketMsg(callback: MessageCallback): void {
    this.globalCallback = callback
  }

  /** Tells of every connection that opens from now on. Gives the function that ends it. */
  onOpen(run: () => void): () => void {
    this.openListeners.add(run)
    return () => void this.openListeners.delete(run)
  }

  /** Gives a connection that is being made a moment to open: every return to the app makes a new one. */
  async untilOpen(): Promise<void> {
    if (this.ws?.readyState !== WebSocket.CONNECTING) return
    let forget = () => {}
    await new Promise<void>((resolve) => {
      forget = this.onOpen(resolve)
      setTimeout(resolve, 3000)
    })
    forget()
  }

  /** Tells whether the record went out; nothing is queued or sent again. */
  webSocketSendMsg(record: object): boolean {
    const isSent = this.send(JSON.stringify(record))
    this.writeToScreen(isSent ? '消息发送成功' : '消息发送失败')
    return isSent
  }

  closeSocket(): void {
    this.userClose = true
    this.drop()
  }

  private send(text: string): boolean {
    if (this.ws?.readyState !== WebSocket.OPEN) return false
    this.ws.send(text)
    return true
  }

  private drop(): void {
    clearTimeout(this.handshakeTimer)
    this.stopHeartbeat()
    const { ws } = this
    this.ws = undefined
    // Browsers complain when a connection is closed before it has opened.
    if (ws?.readyState === WebSocket.CONNECTING) ws.onopen = () => ws.close()
    else ws?.close()
  }

  private initEventHandle(ws: WebSocket): void {
    const whileCurrent =
      <Event>(run: (event: Event) => void) =>
      (event: Event) => {
        if (this.ws === ws) run(event)
      }
    const fail = whileCurrent(() => {
      this.stopHeartbeat()
      if (!this.userClose) this.reconnect(this.wsUrl)
    })
    this.handshakeTimer = setTimeout(fail, handshakeTimeout)
    ws.onopen = whileCurrent(() => {
      clearTimeout(this.handshakeTimer)
      this.startHeartbeat()
      this.openListeners.forEach((run) => run())
    })
    ws.onclose = fail
    ws.onerror = fail
    ws.onmessage = whileCurrent(({ data }: MessageEvent) => this.globalCallback(parsed(data)))
  }

  private startHeartbeat(): void {
    this.stopHeartbeat()
    this.heartbeatTimer = setInterval(() => {
      if (!this.send(this.heartbeatMessage)) this.reconnect(this.wsUrl)
    }, this.heartbeatInterval)
  }

  private stopHeartbeat(): void {
    clearInterval(this.heartbeatTimer)
  }

  private reconnect(address: string): void {
    this.stopHeartbeat()
    if (this.lockReconnect) return
    this.drop()
    this.lockReconnect = true
    if (reconnectCount >= mostReconnects) {
      this.writeToScreen('WebSocket当前已经重试最大次数，依旧无法连接，不在重试，请检查网络是否正常')
      return
    }
    this.writeToScreen(`WebSocket当前重试次数 ${++reconnectCount}`)
    this.reconnectTimer = setTimeout(() => this.createWebSocket(address), 1000)
  }

  private writeToScreen(text: string): void {
    console.info(text)
  }
}

function parsed(data: unknown): SocketMessage {
  if (typeof data === 'string') {
    try {
      const value = JSON.parse(data)
      if (typeof value === 'object' && value !== null) return value
    } catch {
      // Plain text reaches the callback as it came.
    }
  }
  return data as SocketMessage
}

/** The signed-in user's own connection; without one, the bare address. */
export const userAddress = (): string => SOCKETURL + store.get('userId')

/** The app's one client, made at start. */
export let $ws: SocketClient

export function startSocket(): void {
  $ws = new SocketClient()
}
