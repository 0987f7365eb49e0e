import { get, post, type PageOf } from './call'
import type { DictItem, TargetArgs } from './target'

export interface MaterialFolder extends DictItem {
  children?: MaterialFolder[]
}

/** "1" a learning material, "2" a CET paper. */
export type DocumentType = '1' | '2'

export interface DocumentFile {
  id: string
  name: string
  /** Stands in for an empty name. */
  fileName: string
  url: string
}

export interface LearningDocument extends DocumentFile {
  size: string
  downCount?: number | string
  /** "1": it is downloaded; otherwise it can only be previewed. */
  isDown: string
  /** "1": open to members, and to others with a code. */
  isCode: string
}

export interface EssayMaterial {
  id: string
  name: string
  img: string
  /** HTML. */
  content: string
  /** The attached file, and its name. */
  url: string
  originalName: string
}

/** Learning materials, CET papers and essay materials. */
export const materialsCalls = {
  general: {
    getInformation: get<
      PageOf & { type: DocumentType; compulsory: string; typeId?: string; subjectId?: string; dirId?: string },
      unknown,
      LearningDocument
    >('/home/getInformation'),
    /** The address of a document's copy with the user's watermark. */
    getWaterUrl: get<{ id: string }, string>('/home/getWaterUrl'),
    /** The whole tree at once. */
    getInfomationDirList: get<TargetArgs & { typeId: string }, unknown, MaterialFolder>('/home/getInfomationDirList'),
    /** Redeems a code for the locked documents. */
    writeCode: get<{ code: string }>('/home/writeCode', { acts: true }),
    getCompositionTypeList: get<TargetArgs, unknown, DictItem>('/home/getCompositionTypeList'),
    getCompositionTypeSubtitleList: get<{ typeId: string }, unknown, DictItem>('/home/getCompositionTypeSubtitleList'),
    getCompositionList: get<
      PageOf & TargetArgs & { typeId: string; subtitleId: string; name: string },
      unknown,
      EssayMaterial
    >('/home/getCompositionList'),
  },
  user: {
    /** Notes a document among the user's downloads, also one that is only previewed. */
    addUserDown: post<{ id: string; type: DocumentType; url: string }>('/home/addUserDown'),
  },
}
