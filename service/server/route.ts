/*
 * Sorts requests by path: controls first, then calls, web pages, files and pictures. An undefined
 * result leaves the request to the caller.
 */
import { webPages } from '../pages'
import { servePicture } from '../pictures'
import { answerCall } from './api'
import { playScript, receive } from './calls'
import { control } from './controls'
import { serveFile } from './files'

/** Answers a request, unless it asks for a part of the app itself. */
export async function route(request: Request, isLocal: boolean): Promise<Response | undefined> {
  const { pathname, host } = new URL(request.url)
  if (pathname.startsWith('/_control/')) {
    return isLocal
      ? control(pathname.slice('/_control/'.length), request)
      : new Response('This machine only', { status: 403 })
  }

  // "/app/home/getDict" becomes "/home/getDict", the form that scripts and the log use; the lost
  // prefix marks a call.
  const path = pathname.replace(/^\/app\//, '/')
  const isCall = path !== pathname
  // Received before any script plays, so that a call which is then dropped still stands in the
  // log.
  const call = isCall || webPages[path] ? await receive(path, request) : undefined
  const scripted = await playScript(path)
  if (scripted) return scripted

  if (call) return isCall ? answerCall(call, host) : htmlOf(webPages[path](call.args))
  if (path.startsWith('/files/')) return serveFile(path, request)
  if (path.startsWith('/zembrit/') && path !== '/zembrit/') return servePicture(request)
}

const htmlOf = (html: string) => new Response(html, { headers: { 'content-type': 'text/html;charset=utf-8' } })
