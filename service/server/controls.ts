/*
 * Answers requests under the control path: opens a phone's push stream, lists or empties the log
 * of calls, shows the till, or runs a named control with the JSON of a POST. The named ones work
 * on state shared with the rest of the service.
 */
import { controls } from '../answers'
import { resetWorld, world } from '../world'
import { receivedCalls, scripts, type Script } from './calls'
import { forgetTaps, listenOnPhone, push, type PushMessage } from './phone'
import { cutSocket, deadenSocket, sendRaw } from './socket'

const ownControls = {
  next: (script: Script) => void scripts.push(script),
  socket({ userId, message, dead, close }: { userId: string; message?: unknown; dead?: boolean; close?: boolean }) {
    // The message goes first, since sendRaw drops whatever is meant for a connection already
    // marked dead.
    if (message) sendRaw(userId, message)
    if (dead) deadenSocket(userId)
    if (close) cutSocket(userId)
  },
  push: ({ userId, ...message }: { userId: string } & PushMessage) => push(userId, message),
  reset() {
    resetWorld()
    // Emptied in place, because other modules hold these same arrays.
    receivedCalls.length = scripts.length = 0
    forgetTaps()
  },
}

/** Lets tests, and whoever shows the app, play the world outside. */
export async function control(name: string, request: Request): Promise<Response> {
  const query = new URL(request.url).searchParams
  if (name === 'phone') return listenOnPhone(query.get('userId') ?? '', request)
  if (name === 'calls' && request.method === 'DELETE') receivedCalls.length = 0
  // Without a path each call is compared with its own, so the whole log comes back, and after a
  // DELETE an empty list.
  if (name === 'calls')
    return Response.json(receivedCalls.filter((call) => call.path === (query.get('path') ?? call.path)))
  if (name === 'till') return Response.json(world.till)

  const run = { ...controls, ...ownControls }[name] as ((args: unknown) => void) | undefined
  if (!run || request.method !== 'POST') return new Response(`No control "${name}"`, { status: 404 })
  const body = await request.text()
  run(body ? JSON.parse(body) : {})
  return Response.json({})
}
