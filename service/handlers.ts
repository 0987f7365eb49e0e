import type { AnyCall, ApiReply, CallForm, Untyped } from '@/common/api/call'

/** Query and form fields arrive as texts, whatever the app gave. */
type Field<Value> = Value extends number | boolean ? string : Value
export type Wire<Args, Form> = Form extends 'json' ? Args : { [Name in keyof Args]: Field<Args[Name]> }

type CallParts<C> = C extends { form: infer Form extends CallForm; types?: { args: infer Args; obj: infer Obj; row: infer Row } }
  ? { form: Form; args: Args; obj: Obj; row: Row }
  : never

type MaybePromise<Value> = Value | Promise<Value>

/** Answers one call of a catalogue. What it leaves out of the reply is filled in: `code` 0 and `success` 1. */
export type Handler<C, Context> = (
  args: Wire<CallParts<C>['args'], CallParts<C>['form']>,
  context: Context,
) => MaybePromise<ApiReply<CallParts<C>['obj'], CallParts<C>['row']> | void>

type TypedNames<Api> = {
  [Name in keyof Api]: CallParts<Api[Name]>['args'] extends Untyped ? never : Name
}[keyof Api]

/** A handler for each call of a catalogue whose screen is written: leaving one out does not compile. */
export type HandlersOf<Api extends Record<string, AnyCall>, Context> = {
  [Name in TypedNames<Api>]: Handler<Api[Name], Context>
}
