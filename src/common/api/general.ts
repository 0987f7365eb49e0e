import { accountCalls } from './account'
import { audioCalls } from './audio'
import { basicsCalls } from './basics'
import { battleCalls } from './battle'
import { challengeCalls } from './challenge'
import { chatCalls } from './chat'
import { collegeCalls } from './college'
import { courseCalls } from './course'
import { homeCalls } from './home'
import { inquiryCalls } from './inquiry'
import { liveCalls } from './live'
import { materialsCalls } from './materials'
import { membershipCalls } from './membership'
import { paymentCalls } from './payment'
import { promotionCalls } from './promotion'
import { studyRoomCalls } from './studyRoom'
import { targetCalls } from './target'
import { wordsCalls } from './words'

/** Sign-in and the user record, dictionaries, home content, courses, study tools, battles and tracking. */
export const generalApi = {
  ...accountCalls.general,
  ...audioCalls.general,
  ...basicsCalls.general,
  ...battleCalls.general,
  ...challengeCalls.general,
  ...chatCalls.general,
  ...collegeCalls.general,
  ...courseCalls.general,
  ...homeCalls.general,
  ...inquiryCalls.general,
  ...liveCalls.general,
  ...materialsCalls.general,
  ...membershipCalls.general,
  ...paymentCalls.general,
  ...promotionCalls.general,
  ...studyRoomCalls.general,
  ...targetCalls.general,
  ...wordsCalls.general,
}
