/*
 * Holds the app's WebSocket connections and passes frames both ways. Incoming frames go to the
 * handler of their messageType; outgoing ones go to the connection a user opened last, with
 * picture and file paths completed by the host that connection came in on.
 */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type WebSocket } from 'ws'
import type { AppFrames, ServiceFrames } from '@/common/api/frames'
import { toJson, withAddresses } from './wire'

/** What the service does with each message that the app sends. */
export type FrameHandlers = { [Type in keyof AppFrames]: (frame: AppFrames[Type], userId: string) => void }

interface Connection {
  socket: WebSocket
  host: string
  /** Nothing comes through any more, and neither side has noticed. */
  isDead?: boolean
}

const acceptor = new WebSocketServer({ noServer: true })

/** The connection of each user: the one opened last. */
const connections = new Map<string, Connection>()

export function acceptSocket(request: IncomingMessage, stream: Duplex, head: Buffer, handlers: FrameHandlers): void {
  // The last part of the path: "/websocket/student" gives "student".
  const [userId] = /[^/]*$/.exec(request.url ?? '') ?? ['']
  acceptor.handleUpgrade(request, stream, head, (socket) => {
    const connection: Connection = { socket, host: request.headers.host ?? '' }
    connections.set(userId, connection)
    socket.on('close', () => {
      // An older socket may close after its user has connected again; it must not remove the newer
      // connection.
      if (connections.get(userId) === connection) connections.delete(userId)
    })
    // Without a listener, an error event would be thrown and could end the process.
    socket.on('error', console.error)
    socket.on('message', (data) => {
      if (connection.isDead || String(data) === 'socket') return // the heartbeat
      try {
        const frame = JSON.parse(String(data))
        // A messageType without a handler is passed over.
        handlers[frame.messageType as keyof FrameHandlers]?.(frame, userId)
      } catch (error) {
        console.error(error)
      }
    })
  })
}

/** Sends a message to a user, if the user is there. */
export function sendFrame<Type extends keyof ServiceFrames>(
  userId: string,
  messageType: Type,
  frame: ServiceFrames[Type],
) {
  // Set last, so that it wins over a messageType inside the frame.
  sendRaw(userId, { ...frame, messageType })
}

export function sendRaw(userId: string, message: unknown): void {
  const connection = connections.get(userId)
  if (!connection || connection.isDead) return
  connection.socket.send(withAddresses(typeof message === 'string' ? message : toJson(message), connection.host))
}

/**
 * The socket stays open but is mute both ways until the user connects anew, which makes a fresh
 * record.
 */
export function deadenSocket(userId: string): void {
  const connection = connections.get(userId)
  if (connection) connection.isDead = true
}

export function cutSocket(userId: string): void {
  connections.get(userId)?.socket.terminate()
}

export function cutAllSockets(): void {
  // Taken from the acceptor, because the map has lost sight of connections that a newer one
  // replaced.
  for (const socket of acceptor.clients) socket.terminate()
}
