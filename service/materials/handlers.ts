/*
 * Answers requests for study documents and writing material. Lists are filtered, turned into rows
 * where needed, and cut into pages by pageOf. Two collections in the world tie the methods
 * together: writeCode enters a user in codeHolders, which the document list and getWaterUrl
 * consult, and addUserDown raises the numbers in documentFetches, which the list adds to its
 * counts.
 */
import type { generalApi } from '@/common/api/general'
import type { userApi } from '@/common/api/user'
import { handOutCourseware } from '../course/courseware'
import { smallPdf } from '../documents'
import type { Handlers } from '../handlers'
import { recordDownload } from '../mine/downloads'
import { numberOf } from '../random'
import { pageOf, refuse, signInFirst } from '../reply'
import { world } from '../world'
import { cetPapers, documentById, folders, materialsOf } from './documents'
import { essays, essayTypes } from './essays'

const unlockingCode = 'ZB2468'

export const materialHandlers = {
  getInfomationDirList: () => ({ data: folders }),

  // Type '2' takes the fixed list of papers, to which the folder and subject filters don't apply.
  // For other types, a filter that is left out lets everything pass.
  getInformation: ({ type, typeId = '', subjectId, dirId, page, limit }, { user }) => {
    const found =
      type === '2'
        ? cetPapers
        : materialsOf(typeId).filter(
            (one) => (!dirId || one.dirId === dirId) && (!subjectId || one.subjectId === subjectId),
          )
    // The shown count is a remainder below 900 taken from the id, plus the fetches that
    // addUserDown has noted. For a user who has redeemed the code, no row is marked as locked.
    const rows = found.map(({ id, name, isDown, isCode }) => ({
      id,
      name,
      fileName: `${name}.pdf`,
      url: smallPdf(name),
      size: `${26 + (numberOf(id) % 5)} KB`,
      downCount: (numberOf(id) % 900) + (world.documentFetches.get(id) ?? 0),
      isDown,
      isCode: world.codeHolders.has(user.id) ? '0' : isCode,
    }))
    return pageOf(rows, page, limit)
  },

  getWaterUrl: ({ id }, { user }) => {
    const document = documentById(id)
    // An id that belongs to no document is tried as courseware first. This comes before the check
    // for a signed-in user, so that check doesn't cover courseware.
    if (!document) return handOutCourseware(id, user) ?? refuse('文件不存在~')
    if (!user.id) return signInFirst
    // A locked document opens for a member or for a holder of the code; either is enough.
    if (document.isCode === '1' && user.isMember !== '1' && !world.codeHolders.has(user.id))
      return refuse('请先输入核销码~')
    return { obj: smallPdf(document.name, { mark: `Zembrit ${user.name}` }) }
  },

  writeCode: ({ code }, { user }) => {
    if (!user.id) return signInFirst
    // Small letters and blanks around the code are accepted. Since the holders are a set,
    // redeeming it twice changes nothing.
    if (code.trim().toUpperCase() !== unlockingCode) return refuse('核销码无效或已过期~')
    world.codeHolders.add(user.id)
  },

  addUserDown: ({ id, type, url }, { user }) => {
    const name = documentById(id)?.name
    if (!name) return refuse('文件不存在~')
    // Counts the fetches of all users together. A document without an entry starts from 0, so its
    // first fetch stores 1.
    world.documentFetches.set(id, (world.documentFetches.get(id) ?? 0) + 1)
    recordDownload(user.id, { name, fileName: `${name}.pdf`, url, typeName: type === '2' ? '四六级' : '学习资料' })
  },

  getCompositionTypeList: () => ({ data: essayTypes.map(({ id, name }) => ({ id, name })) }),

  getCompositionTypeSubtitleList: ({ typeId }) => ({
    data: essayTypes.find(({ id }) => id === typeId)?.subtitles ?? [],
  }),

  getCompositionList: ({ typeId, subtitleId, name, page, limit }) =>
    pageOf(
      essays.filter(
        (one) =>
          (!typeId || one.typeId === typeId) &&
          (!subtitleId || one.subtitleId === subtitleId) &&
          one.name.includes(name),
      ),
      page,
      limit,
    ),
} satisfies Partial<Handlers<typeof generalApi> & Handlers<typeof userApi>>
