/*
 * Takes a user from an application to a party of their own. addSettled stores the papers and sets
 * the user's state to "1", addSettledImg adds pictures under the returned id, and the settle
 * control turns the state into "2" or "3". Approval also creates the party and grants the role
 * without which no edit is possible. The two kinds of settling use separate fields of the user, so
 * one person can go through both.
 */
import type { institutionApi } from '@/common/api/institution'
import type { PartyType, ServedTracks, SettlementBody } from '@/common/api/settlement'
import type { Context, Handlers } from '../handlers'
import { userOf } from '../people/people'
import { refuse } from '../reply'
import type { KeptFile } from '../server/files'
import { placeOfTrack } from '../target/target'
import { newId, world } from '../world'
import { bankCard, permissions, type Papers } from './seeds'

/** Where the user record tells of each kind of settling. */
const userFields = {
  1: { state: 'settledStatus', role: 'role' },
  2: { state: 'settledType', role: 'settledRole' },
} as const

/**
 * The four lists run in step: the same position in each belongs to one track, so a province with
 * three tracks appears three times.
 */
export function servedTracksOf({ businessIds }: Papers): ServedTracks {
  const places = businessIds.map((id) => placeOfTrack(id)!)
  const listOf = (name: keyof ServedTracks) => places.map((place) => place[name]).join(',')
  return {
    areaId: listOf('areaId'),
    areaName: listOf('areaName'),
    businessId: listOf('businessId'),
    businessName: listOf('businessName'),
  }
}

/** Nothing when one of its tracks is unknown. */
function papersOf({ businessId, ...fields }: SettlementBody): Papers | undefined {
  const businessIds = businessId.split(',')
  return businessIds.every(placeOfTrack) ? { ...fields, businessIds } : undefined
}

/**
 * The copy keeps reverse from turning the stored list round. Without a type, the newest
 * application of either kind is found.
 */
const applicationOf = (userId: string, type?: string) =>
  [...world.applications].reverse().find((one) => one.userId === userId && (!type || one.type === type))

/**
 * Owning the party is not enough; the role for its kind must also be "1".
 */
const editableParty = (id: string, { user }: Context) =>
  world.institutions.find((one) => one.id === id && one.userId === user.id && user[userFields[one.type].role] === '1')

function attach(papers: Papers | undefined, type: string, { url }: KeptFile) {
  // Types "1", "2" and "3" mean img, frontImg and bakeImg. Anything else finds no place and is
  // refused.
  const place = (['img', 'frontImg', 'bakeImg'] as const)[Number(type) - 1]
  if (!papers || !place) return refuse('入驻信息不存在~')
  papers[place] = url
}

export const settlingHandlers = {
  getSettled: ({ type }, { user }) => {
    const isOwn = (party: { userId: string; type: string }) => party.userId === user.id && party.type === type
    // A party comes before an application, so after approval the owner sees the edited papers and
    // not those once handed in.
    const papers = world.institutions.find(isOwn) ?? applicationOf(user.id, type)
    return { obj: papers && { ...papers, ...servedTracksOf(papers) } }
  },

  addSettled: (body, { user }) => {
    const papers = papersOf(body)
    const { state } = userFields[body.type]
    if (!papers) return refuse('地区业务有误~')
    // Waiting and approved users are stopped here, while a rejected one, in state "3", may apply
    // again. The old application stays, and applicationOf finds the newer one.
    if (user[state] === '1' || user[state] === '2') return refuse('请勿重复提交申请~')
    const id = newId()
    world.applications.push({ ...papers, id, userId: user.id, remark: '' })
    user[state] = '1'
    return { obj: id }
  },

  addSettledImg: ({ id, type }, { user, file }) =>
    attach(
      world.applications.find((one) => one.id === id && one.userId === user.id),
      type,
      file,
    ),

  editInstitution: (body, context) => {
    const party = editableParty(body.id, context)
    const papers = papersOf(body)
    if (!party) return refuse('您暂无权限修改哦')
    if (!papers) return refuse('地区业务有误~')
    const { name, introduce, contacts, tel, email, businessIds } = papers
    // These six fields alone are copied; kind, verified name and code stay as approved whatever
    // the body holds.
    Object.assign(party, { name, introduce, contacts, tel, email, businessIds })
  },

  editInstitutionImg: ({ id, type }, context) => attach(editableParty(id, context), type, context.file),
} satisfies Partial<Handlers<typeof institutionApi>>

export const settlingControls = {
  /** Decides a user's newest application: "2" approves it, which makes the party, and "3" rejects it. */
  settle({ userId, type, status, remark = '' }: { userId: string; type?: PartyType; status: string; remark?: string }) {
    const application = applicationOf(userId, type)
    const user = userOf(userId)
    if (!application || !user) return
    const { state, role } = userFields[application.type]
    // Without this test, a second approval would add the party twice.
    if (user[state] !== '1') return
    user[state] = status
    application.remark = remark
    if (status !== '2') return
    user[role] = '1'
    // The party takes over the application's id and owner, and its card id is built from that id.
    world.institutions.push({ ...application, permissions: permissions.all, banks: [bankCard(application.id)] })
  },
}
