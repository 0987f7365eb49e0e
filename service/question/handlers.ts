import type { questionApi } from '@/common/api/question'
import type { Handlers } from '../handlers'
import { correctionControls, correctionHandlers } from './corrections'
import { documentHandlers } from './documents'
import { examHandlers } from './exams'
import { practiceHandlers } from './practice'
import { reportControls, reportHandlers } from './reports'
import { resourceBarHandlers } from './resourceBar'
import { wrongBookHandlers } from './wrongBook'

export const questionHandlers: Handlers<typeof questionApi> = {
  ...practiceHandlers,
  ...wrongBookHandlers,
  ...resourceBarHandlers,
  ...examHandlers,
  ...reportHandlers,
  ...documentHandlers,
  ...correctionHandlers,
}

export const questionControls = { ...reportControls, ...correctionControls }
