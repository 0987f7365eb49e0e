import type { UserRecord } from '@/common/api/account'
import type { AnyCall, ApiReply, CallForm, Untyped } from '@/common/api/call'
import type { KeptFile } from './server/files'

/** What a handler knows besides the arguments. */
export interface Context {
  /** Who calls. A guest is a record without an id, so that whatever is looked up by it is empty. */
  user: UserRecord
}

/** Query and form fields arrive as texts, whatever the app gave. */
type Field<Value> = Value extends number | boolean ? string : Value
type Wire<Args, Form> = Form extends 'json' ? Args : { [Name in keyof Args]: Field<Args[Name]> }

type CallParts<C> = C extends {
  form: infer Form extends CallForm
  types?: { args: infer Args; obj: infer Obj; row: infer Row }
}
  ? { form: Form; args: Args; obj: Obj; row: Row }
  : never

type ContextOf<Form> = Form extends 'upload'
  ? Context & { file: KeptFile }
  : Form extends 'uploadOrForm'
    ? Context & { file?: KeptFile }
    : Context

type MaybePromise<Value> = Value | Promise<Value>

/** Answers one call of a catalogue. What it leaves out of the reply is filled in: `code` 0 and `success` 1. */
export type Handler<C> = (
  args: Wire<CallParts<C>['args'], CallParts<C>['form']>,
  context: ContextOf<CallParts<C>['form']>,
) => MaybePromise<ApiReply<CallParts<C>['obj'], CallParts<C>['row']> | void>

type TypedNames<Api> = {
  [Name in keyof Api]: CallParts<Api[Name]>['args'] extends Untyped ? never : Name
}[keyof Api]

/** A handler for each call of a catalogue that a screen uses: leaving one out does not compile. */
export type Handlers<Api extends Record<string, AnyCall>> = {
  [Name in TypedNames<Api>]: Handler<Api[Name]>
}
