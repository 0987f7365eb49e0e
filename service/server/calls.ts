import { keepFile, type KeptFile } from './files'

/** A call as it reached the service. */
export interface ReceivedCall {
  method: string
  path: string
  args: Record<string, unknown>
  files: KeptFile[]
  headers: Record<string, string>
  userId: string
}

/** What the controls ask of the next calls of a path. */
export interface Script {
  path: string
  times?: number
  delay?: number
  drop?: boolean
  /** An HTTP status to fail with. */
  status?: number
  reply?: unknown
}

const longestLog = 5000

export const receivedCalls: ReceivedCall[] = []
export const scripts: Script[] = []

export async function receive(path: string, request: Request): Promise<ReceivedCall> {
  const { args, files } = await readArguments(request)
  const headers = Object.fromEntries(request.headers)
  const call = { method: request.method, path, args, files, headers, userId: headers.userid ?? '' }
  receivedCalls.push(call)
  if (receivedCalls.length > longestLog) receivedCalls.shift()
  return call
}

async function readArguments(request: Request) {
  const args: Record<string, unknown> = {}
  const files: KeptFile[] = []
  const type = request.headers.get('content-type') ?? ''
  if (request.method === 'GET') {
    Object.assign(args, Object.fromEntries(new URL(request.url).searchParams))
  } else if (type.includes('json')) {
    Object.assign(args, await request.json())
  } else if (type) {
    for (const [name, value] of await request.formData()) {
      if (typeof value === 'string') args[name] = value
      else files.push(await keepFile(value))
    }
  }
  return { args, files }
}

/** Plays what was scripted for the next request of a path. Without an answer the request takes its usual way. */
export async function playScript(path: string): Promise<Response | undefined> {
  const script = scripts.find((one) => one.path === path)
  if (!script) return undefined
  script.times = (script.times ?? 1) - 1
  if (script.times <= 0) scripts.splice(scripts.indexOf(script), 1)

  if (script.delay) await new Promise((resolve) => setTimeout(resolve, script.delay))
  if (script.drop) return Response.error()
  if (script.status) return new Response(null, { status: script.status })
  if (script.reply === undefined) return undefined
  return typeof script.reply === 'string'
    ? new Response(script.reply, { headers: { 'content-type': 'text/html;charset=utf-8' } })
    : Response.json(script.reply)
}
