import { get, post, upload } from './call'

/** What the service's operators set. A missing key counts as empty. */
export interface ServerConfig {
  isStrategy?: string
  isTeacherAi?: string
  polyv?: string
  knowContent?: string
  isPk?: string
  pkRule?: string
  pkWaitStart?: string
  pkWaitEnd?: string
  pkScore?: string
  pkBells?: string
  pkSuccess?: string
  pkError?: string
  pkCount?: string
  isPay?: string
  bells?: string
  informationMessage?: string
  isRoom?: string
  inviteCount?: string

  // Application advice
  volunteerHello?: string
  /** The question for strategies, with "${typeName}", "${name}", "${score}" and "${rank}". */
  strategy?: string
  strategyResult?: string
  /** The question for a plan; "${typeName}" is the strategy's name. */
  volunteer?: string
  volunteerEnd?: string
  /** Says that no generation is left. */
  volunteerNum?: string
  /** The highest score there is. */
  scoreThreshold?: string
  scoreContent?: string
  scoreLowContent?: string
  rankContent?: string
  /** The question about a college, with "${school}". */
  chooseSchool?: string
}

/** What every domain needs: the operators' settings, legal texts, files and tracking. */
export const basicsCalls = {
  general: {
    uploadFileToAddr: upload<object, { url: string }>('/home/uploadFileToAddr'),
    addTrack: post<{ type: string; relationId: string; time?: number }>('/home/addTrack', { accompanies: true }),
    /** The HTML of one of the service's legal texts. */
    getAgreement: get<{ type: string }, string>('/home/getAgreement'),
    thirdPriview: post<{ downloadUrl: string; fileName: string }, string[]>('/file/fileView', { isPriview: true }),
    /** The phone number of an institution's customer service, or of the platform's own. */
    getTel: get<{ id?: string }, string>('/home/getTel'),
  },
  user: {
    getConfig: get<object, ServerConfig>('/home/getConfig'),
  },
}
