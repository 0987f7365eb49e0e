/*
 * Answers the calls about audio programmes, their episodes, plays and reviews. The programmes are
 * computed anew by `programmesOf` and `sectionsOf`; what users add is kept in `world.audioPlays`
 * and `world.audioReviews`. `playedSections` adds the counted plays to the computed ones and
 * `playsOf` sums its result, so a new play shows in the list and in the episode view alike.
 */
import type { generalApi } from '@/common/api/general'
import type { Handlers } from '../handlers'
import { userOf } from '../people/people'
import { pageOf, refuse } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'
import { programmesOf, sectionsOf } from './programmes'

const playedSections = (programmeId: string) =>
  sectionsOf(programmeId).map(({ name, subsectionList }) => ({
    name,
    subsectionList: subsectionList.map((episode) => ({
      ...episode,
      playCount: episode.playCount + (world.audioPlays.get(episode.id) ?? 0),
    })),
  }))

const playsOf = (programmeId: string) =>
  playedSections(programmeId)
    .flatMap(({ subsectionList }) => subsectionList)
    .reduce((sum, { playCount }) => sum + playCount, 0)

export const audioHandlers = {
  getAudioList: ({ typeId, subjectId, isRecommend, page, limit }) => {
    // Without a subject the whole category passes. Only '1' narrows the list to recommended
    // programmes; another value doesn't ask for the rest.
    const found = programmesOf(typeId).filter(
      (one) => (!subjectId || one.subjectId === subjectId) && (isRecommend !== '1' || one.isRecommend),
    )
    return pageOf(
      found.map(({ id, name, img, content, teacherId }) => ({
        id,
        name,
        img,
        content,
        teacherId,
        playCount: playsOf(id),
      })),
      page,
      limit,
    )
  },

  getAudioPoint: ({ id }) => ({ data: playedSections(id) }),

  // Counts by episode id, the key that `playedSections` reads, not by programme.
  addAudioPlayCount: ({ id }) => void world.audioPlays.set(id, (world.audioPlays.get(id) ?? 0) + 1),

  addAuditTime: () => {},

  getAudioApplyList: ({ audioId, page, limit }) =>
    pageOf(
      world.audioReviews
        .filter((review) => review.audioId === audioId)
        .map((review) => {
          const { name = '', head = '', memberImg } = userOf(review.userId) ?? {}
          return { ...review, name, imgUrl: head, memberImg }
        }),
      page,
      limit,
    ),

  // Goes in front, since the reviews are kept newest first and paged without sorting.
  addAudioApply: ({ audioId, content }, { user }) =>
    void world.audioReviews.unshift({ id: newId(), audioId, userId: user.id, content, createTime: timeText() }),

  deleteAudioApply: ({ id }, { user }) => {
    const place = world.audioReviews.findIndex((review) => review.id === id && review.userId === user.id)
    // Another user's review is refused like a missing one. Without this return, `splice` would
    // take the -1 as the last place and remove that review.
    if (place < 0) return refuse('评价不存在~')
    world.audioReviews.splice(place, 1)
  },
} satisfies Partial<Handlers<typeof generalApi>>
