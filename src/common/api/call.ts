/**
 * The calls that the app makes of the service. A catalogue is a table of them:
 *
 *   export const userApi = {
 *     getMyOrderList: get<PageOf, unknown, Order>('/home/getMyOrderList'),
 *   }
 *
 * Catalogues hold paths and types only, so that the stand-in service can load them as well.
 */

/** Every reply of the service. `obj` is one record or value, `data` a list, `count` its whole length. */
export interface ApiReply<Obj = unknown, Row = unknown> {
  code?: number | string
  msg?: string
  success?: number | string | boolean
  obj?: Obj
  data?: Row[]
  count?: number
  /** How many rows came, empty ones included, which `data` no longer holds. */
  rowCount?: number
}

/** Whether a page of a list is full, so that another one may follow. */
export const isFullPage = ({ rowCount, data = [] }: ApiReply, limit: number): boolean =>
  (rowCount ?? data.length) >= limit

/** Whether an accepted reply says that it was done: by 1, "1", `true`, or without a word. */
export const isDone = ({ success }: ApiReply): boolean => Number(success ?? 1) === 1

/** Why the service has declined, in its own words where it has any. */
export const refusalText = ({ msg }: ApiReply): string => msg || '服务器异常~'

/** The arguments of a list that comes page by page. */
export interface PageOf {
  page: number
  limit: number
}

/** How the arguments travel: as query, as form fields, as one JSON document, or beside a file, which `uploadOrForm` may lack. */
export type CallForm = 'query' | 'form' | 'json' | 'upload' | 'uploadOrForm'

/** Per-call switches of the HTTP client. */
export interface CallSwitches {
  /** Nothing that is worth a dialog, which would interrupt an exam or a battle: a refusal is a toast. */
  accompanies?: boolean
  /** The user has not asked for this call: its failure is only logged. */
  unseen?: boolean
  /** Doesn't even tell that the sign-in has ended: the user's next call will. */
  hushesExpiry?: boolean
  /** A GET that changes something: no cache may answer it, and like a POST it is done or refused. */
  acts?: boolean
  /** ms that the call may take, where the usual minute is too short. */
  timeout?: number
  /** No loading overlay for this call. */
  showLoading?: boolean
  /** The reply's `obj` is a list whose first element is the address of a viewable copy. */
  isPriview?: boolean
}

export interface CallOptions {
  custom?: CallSwitches
}

/** The usual options: `userApi.getConfig({}, aside)`. */
export const aside: CallOptions = { custom: { accompanies: true } }
export const quietly: CallOptions = { custom: { unseen: true } }
export const silently: CallOptions = { custom: { unseen: true, hushesExpiry: true } }

export interface UploadOptions {
  /** Is told the percentage, 0 to 100, whenever the upload moves. */
  onProgress?: (percent: number) => void
  /** Breaks the upload off. */
  signal?: AbortSignal
}

/** A picked file (or its local path) as the phone's choosers give it. */
export type FileArgument = string | { path?: string; tempFilePath?: string }

/** Stands for the arguments of a call that the service has and no screen uses: it can't be called. */
declare const untyped: unique symbol
export interface Untyped {
  [untyped]: true
}

interface CallRecord<Args, Obj, Row, Form extends CallForm> {
  path: string
  form: Form
  custom: CallSwitches
  /** For the types alone. */
  readonly types?: { args: Args; obj: Obj; row: Row }
}

type Optional<Args, Rest extends unknown[]> = object extends Args ? [args?: Args, ...Rest] : [args: Args, ...Rest]

export type Call<Args, Obj, Row, Form extends CallForm> = CallRecord<Args, Obj, Row, Form> &
  (Form extends 'upload'
    ? (args: Args, file: FileArgument, options?: UploadOptions) => Promise<ApiReply<Obj, Row>>
    : Form extends 'uploadOrForm'
      ? (args: Args, file?: FileArgument) => Promise<ApiReply<Obj, Row>>
      : (...args: Optional<Args, [options?: CallOptions]>) => Promise<ApiReply<Obj, Row>>)

export type AnyCall = CallRecord<unknown, unknown, unknown, CallForm>

/** What brings calls to the service: the HTTP client, once the app has started. */
export interface Carrier {
  send(call: AnyCall, args: object, options: CallOptions): Promise<ApiReply>
  upload(call: AnyCall, args: object, file: FileArgument, options?: UploadOptions): Promise<ApiReply>
}

let carrier: Carrier | undefined

export function carryCallsWith(newCarrier: Carrier): void {
  carrier = newCarrier
}

function call<Args, Obj, Row, Form extends CallForm>(form: Form, path: string, custom: CallSwitches) {
  const record: AnyCall = { form, path, custom }
  const send = (args: object = {}, extra?: unknown, options?: UploadOptions) => {
    if (!carrier) throw new Error(`No HTTP client yet for ${path}`)
    return form === 'upload' || (form === 'uploadOrForm' && extra)
      ? carrier.upload(record, args, extra as FileArgument, options)
      : carrier.send(record, args, (extra ?? {}) as CallOptions)
  }
  return Object.assign(send, record) as unknown as Call<Args, Obj, Row, Form>
}

/** A GET whose arguments are its query. */
export const get = <Args = Untyped, Obj = unknown, Row = unknown>(path: string, custom: CallSwitches = {}) =>
  call<Args, Obj, Row, 'query'>('query', path, custom)

/** A POST whose arguments are form fields. */
export const post = <Args = Untyped, Obj = unknown, Row = unknown>(path: string, custom: CallSwitches = {}) =>
  call<Args, Obj, Row, 'form'>('form', path, custom)

/** A POST whose arguments are one JSON document. */
export const postJson = <Args = Untyped, Obj = unknown, Row = unknown>(path: string, custom: CallSwitches = {}) =>
  call<Args, Obj, Row, 'json'>('json', path, custom)

/** A multipart POST: the arguments as form fields, and one file as the part "file". */
export const upload = <Args = Untyped, Obj = unknown, Row = unknown>(path: string) =>
  call<Args, Obj, Row, 'upload'>('upload', path, {})

/** As `upload`, but the file may be missing: then the arguments go as form fields alone. */
export const uploadOrPost = <Args = Untyped, Obj = unknown, Row = unknown>(path: string) =>
  call<Args, Obj, Row, 'uploadOrForm'>('uploadOrForm', path, {})
