/*
 * Gathers the handlers of the service's areas into four tables: `answers` by method and path,
 * `streams` by path, `frameHandlers` by socket message and `controls` by name. The first is built
 * by `answering`, which takes path and form of a call from its catalogue and the code to run from
 * the handlers spread into it. This joining happens once, when the module loads. Where objects are
 * spread together, a later one replaces a member of the same name in an earlier one, so the order
 * of the lines counts.
 */
import { aiChatApi } from '@/common/api/ai'
import type { AnyCall, ApiReply } from '@/common/api/call'
import { chatApi } from '@/common/api/chat'
import { schoolChoiceApi, strategyApi } from '@/common/api/college'
import { communityApi } from '@/common/api/community'
import { dormitoryApi } from '@/common/api/dormitory'
import { generalApi } from '@/common/api/general'
import { institutionApi } from '@/common/api/institution'
import { missionApi } from '@/common/api/mission'
import { questionApi } from '@/common/api/question'
import { userApi } from '@/common/api/user'
import { accountControls, accountHandlers } from './account/handlers'
import { aiControls, aiHandlers, aiStreamHandlers } from './ai/handlers'
import { paperControls, paperHandlers, paperStreamHandlers } from './ai/papers'
import { audioHandlers } from './audio/handlers'
import { battleControls, battleFrames, battleHandlers } from './battle/handlers'
import { challengeHandlers } from './challenge/handlers'
import { chatFrames } from './chat/frames'
import { backgroundHandlers, chatHandlers } from './chat/handlers'
import { collegeControls, collegeHandlers } from './college/handlers'
import { communityHandlers } from './community/handlers'
import { courseHandlers } from './course/handlers'
import { liveHandlers } from './course/live'
import { generalHandlers } from './general/handlers'
import type { Context, Handlers } from './handlers'
import { homeHandlers } from './home/handlers'
import { inquiryHandlers } from './inquiry/handlers'
import { teacherAnswerHandlers } from './inquiry/teachers'
import { institutionControls, institutionHandlers } from './institution/handlers'
import { materialHandlers } from './materials/handlers'
import { membershipControls, membershipHandlers } from './membership/handlers'
import { mineHandlers } from './mine/handlers'
import { noticeControls, noticeHandlers } from './notice/handlers'
import { paymentControls, paymentHandlers } from './payment/handlers'
import { peopleHandlers } from './people/handlers'
import { cashBackControls, cashBackHandlers } from './promotion/cashBack'
import { promotionControls, promotionHandlers } from './promotion/handlers'
import { correctionReviewHandlers } from './question/corrections'
import { questionControls, questionHandlers } from './question/handlers'
import type { KeptFile } from './server/files'
import { dormitoryHandlers } from './staff/dormitory'
import { employeeHandlers } from './staff/employees'
import { missionHandlers, staffControls } from './staff/handlers'
import { studyRoomControls, studyRoomHandlers } from './studyRoom/handlers'
import { targetHandlers } from './target/handlers'
import { wordHandlers } from './words/handlers'

/** A call of the catalogues with its handler, whose types the catalogue has checked. */
export interface Answer extends Pick<AnyCall, 'form' | 'custom'> {
  /**
   * `answering` casts handlers to this one signature, so the compiler no longer ties `args` to a
   * particular call: whoever invokes a handler must pass what the call at that path expects. The
   * reply may be missing, as with `addAudioPlayCount`, or come as a promise.
   */
  handler: (args: unknown, context: Context & { file?: KeptFile }) => ApiReply | void | Promise<ApiReply | void>
}

/**
 * The pairs keep the order of the handlers. In the Map made of them, a later pair replaces an
 * earlier one with the same method and path.
 */
function answering<Api extends Record<string, AnyCall>>(api: Api, handlers: Handlers<Api>): [string, Answer][] {
  // Some handler sets serve several catalogues, as `accountHandlers` does `generalApi` and
  // `userApi`. A name that this catalogue lacks has to go before the next step, where `api[name]`
  // would be undefined and taking it apart would throw while the module loads.
  return Object.entries(handlers)
    .filter(([name]) => name in api)
    .map(([name, handler]) => {
      const { path, form, custom } = api[name]
      // Only the form 'query' makes a GET; with another form, or none, the key starts with POST. A
      // call with the path '/a/b' and the form 'query' is thus found under 'GET /a/b'.
      return [`${form === 'query' ? 'GET' : 'POST'} ${path}`, { form, custom, handler: handler as Answer['handler'] }]
    })
}

/** Every call that the service answers, by method and path. */
export const answers = new Map([
  ...answering(generalApi, {
    ...accountHandlers,
    ...paymentHandlers,
    ...membershipHandlers,
    ...courseHandlers,
    ...liveHandlers,
    ...promotionHandlers,
    ...targetHandlers,
    ...backgroundHandlers,
    ...generalHandlers,
    ...studyRoomHandlers,
    ...homeHandlers,
    ...inquiryHandlers,
    ...challengeHandlers,
    ...battleHandlers,
    ...wordHandlers,
    ...collegeHandlers,
    ...audioHandlers,
    ...materialHandlers,
  }),
  ...answering(userApi, {
    ...employeeHandlers,
    ...accountHandlers,
    ...paymentHandlers,
    ...membershipHandlers,
    ...materialHandlers,
    ...mineHandlers,
    ...teacherAnswerHandlers,
    ...correctionReviewHandlers,
    ...courseHandlers,
    ...liveHandlers,
    ...promotionHandlers,
    ...targetHandlers,
    ...peopleHandlers,
    ...communityHandlers,
    ...noticeHandlers,
    ...generalHandlers,
    ...institutionHandlers,
    ...cashBackHandlers,
  }),
  ...answering(aiChatApi, { ...aiHandlers, ...paperHandlers }),
  ...answering(strategyApi, collegeHandlers),
  ...answering(schoolChoiceApi, collegeHandlers),
  ...answering(chatApi, chatHandlers),
  ...answering(institutionApi, { ...institutionHandlers, ...liveHandlers }),
  ...answering(communityApi, { ...communityHandlers, ...peopleHandlers }),
  ...answering(missionApi, missionHandlers),
  ...answering(dormitoryApi, dormitoryHandlers),
  ...answering(questionApi, questionHandlers),
])

/**
 * Undefined is returned before any event is read: `inPieces` does so for a script that fails
 * 'before'. One that fails 'midway' throws during the iteration instead, so a caller has to handle
 * both.
 */
type StreamedAnswer = (args: Record<string, unknown>, context: Context) => AsyncIterable<object> | undefined

/** Answers that arrive piece by piece, as server-sent events, by path: each yields its events, or fails to open. */
export const streams: Record<string, StreamedAnswer> = {
  ...aiStreamHandlers,
  ...paperStreamHandlers,
}

/** What the app sends through the socket. */
export const frameHandlers = {
  ...battleFrames,
  ...chatFrames,
}

/** What tests, and whoever shows the app, can have happen in the world outside: `POST /_control/<name>`. */
export const controls = {
  ...accountControls,
  ...aiControls,
  ...paperControls,
  ...collegeControls,
  ...battleControls,
  ...promotionControls,
  ...cashBackControls,
  ...institutionControls,
  ...noticeControls,
  ...paymentControls,
  ...membershipControls,
  ...studyRoomControls,
  ...questionControls,
  ...staffControls,
}
