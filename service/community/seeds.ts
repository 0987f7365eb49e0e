/*
 * Builds the community's starting content: posts, their comments, marks and mentions, and the
 * teaching groups. Each post comes from its index, taken from the written posts while they last
 * and generated after that. Comments and marks are derived from the same index, so ids and times
 * fit together across the lists. The numbers are computed rather than random, which keeps the
 * content the same from one build to the next apart from the clock.
 */
import { classmates, someClassmates } from '../people/classmates'
import { deed, type Deed } from '../people/seeds'
import { clip, cover, picture, snapshot } from '../pictures/addresses'
import { minutesAgo } from '../time'
import { moods, stickers, subjects, things, writtenComments, writtenPosts } from './content'

export interface StoredPost {
  id: string
  userId: string
  title: string
  content: string
  tag: string
  /**
   * Either '2' for a post with a video or '1' for one without, as makePost sets it.
   */
  type: string
  pictures: { img: string; orderNum: number }[]
  videoUrl: string
  createTime: string
  forwardCount: number
  lookCount: number
  isRecommended: boolean
}

/** A comment, or with `applyId` a reply under that comment. */
export interface StoredComment extends Deed {
  id: string
  postId: string
  applyId?: string
  /** The user whose reply is answered. */
  otherId?: string
  content: string
  img?: string
  imgType?: string
}

/** A collect or a like of the post or the comment `targetId`. */
export interface Mark extends Deed {
  kind: 'collect' | 'like' | 'commentLike'
  targetId: string
  /**
   * The post itself, or the one the liked comment stands under; deleting a post removes marks by
   * this field.
   */
  postId: string
}

const postCount = 300
/**
 * Age in minutes, growing with the index: 130 for the first post, 225 for the second. This is what
 * makes the list newest first.
 */
const ageOf = (index: number) => 130 + index * 95

function olderPost(index: number): (typeof writtenPosts)[number] {
  const [subject, topic] = subjects[index % subjects.length]
  // Between none and nine pictures; every tenth post has none and ends up with an empty string.
  const shown = Array.from({ length: index % 10 }, (_, step) => things[(index + step) % things.length])
  // As 7 and 29 share no factor, neighbouring posts get different authors and all 29 get their
  // turn. Index 30 gives 210 % 29, so classmate 7, on day 270. The list must hold at least 29
  // classmates.
  return [
    index % 20 === 0 ? 'student' : classmates[(index * 7) % 29].id,
    `备考第 ${postCount - index} 天`,
    `今天练了${subject}，${moods[index % moods.length]}`,
    `#每日打卡${topic}`,
    shown.join(' '),
  ]
}

/** Few different pictures: unlike a photo, each new drawing is parsed on the thread that scrolls the feed. */
const pictureOf = (thing: string) => snapshot(thing, (thing.length * 47 + thing.charCodeAt(1) * 23) % 360)

function makePost(index: number): StoredPost {
  const [userId, title, content, tag, shown] = writtenPosts[index] ?? olderPost(index)
  const isVideo = shown === 'video'
  // An empty string must be caught first, since splitting it would yield one picture without a
  // name.
  const pictured = isVideo || !shown ? [] : shown.split(' ')
  // Ids count from 1, so index 0 is post '1', which the mention and the liked comment below refer
  // to. Written posts start at 900 looks and generated ones stay under 20, so written ones weigh
  // far more in the hot topics.
  return {
    ...{ id: `${index + 1}`, userId, title, content, tag },
    type: isVideo ? '2' : '1',
    pictures: pictured.map((thing, orderNum) => ({
      img: pictureOf(thing),
      orderNum,
    })),
    videoUrl: isVideo ? clip() : '',
    createTime: minutesAgo(ageOf(index)),
    forwardCount: index < writtenPosts.length ? (index * 5 + 3) % 7 : 0,
    lookCount: index < writtenPosts.length ? 900 + ((index * 731) % 2600) : 3 + (index % 17),
    isRecommended: index % 4 === 1 || index === 3,
  }
}

function commentsOn(post: StoredPost, index: number): StoredComment[] {
  // Caps the age at 170 so that comments on old posts still look recent. It also limits how many
  // fit: the first post's age of 130 puts its fourth comment at 5 minutes ago, and a fifth would
  // fall at -30.
  const age = Math.min(ageOf(index), 170)
  const cheers = index === 1 ? someClassmates(24, 4) : []
  const written = (writtenComments[index] ?? []).flatMap(([userId, content, ...replies], place): StoredComment[] => {
    // The second comment of post '1' is 'c1-1' and its first reply 'c1-1-0'.
    const id = `c${post.id}-${place}`
    const minutes = age - 20 - place * 35
    return [
      { ...deed(userId, post.userId, minutes), id, postId: post.id, content },
      ...replies.map(([replier, content, otherId], step) => ({
        ...deed(replier, otherId ?? userId, minutes - 5 - step),
        ...{ id: `${id}-${step}`, postId: post.id, applyId: id, otherId, content },
      })),
    ]
  })
  // Starts 220 minutes ago, five after the second post appeared, and moves one minute on with each
  // cheer.
  const cheering = cheers.map((userId, place) => ({
    ...deed(userId, post.userId, 220 - place),
    ...{
      id: `c${post.id}-cheer${place}`,
      postId: post.id,
      content: ['恭喜学姐！', '沾沾喜气', '明年轮到我'][place % 3],
    },
    ...(place % 4 === 3 && { img: picture(stickers[place % stickers.length]), imgType: '2' }),
  }))
  // Cheers are older than the written comments, which start at 150 minutes there, so they come
  // first to keep the oldest-first order.
  return [...cheering, ...written]
}

function marksOn({ id, userId: toId }: StoredPost, index: number): Mark[] {
  const likes = index < writtenPosts.length ? [12, 27, 8, 21, 0][index % 5] : index % 3
  // Nobody marks their own post. Marks follow each other by 4 minutes, or by 35 on the third post,
  // where eight likes stretch from 316 to at most 71 minutes ago.
  const marking = (kind: Mark['kind'], userIds: string[]) =>
    userIds
      .filter((userId) => userId !== toId)
      .map((userId, step) => ({
        ...deed(userId, toId, ageOf(index) - 4 - step * (index === 2 ? 35 : 4)),
        kind,
        targetId: id,
        postId: id,
      }))
  return [
    ...marking('like', [...someClassmates(likes, index), ...([1, 5, 10].includes(index) ? ['student'] : [])]),
    ...marking('collect', [
      ...someClassmates(Math.floor(likes / 3), index + 9),
      ...([3, 5].includes(index) ? ['student'] : []),
      ...([1, 4].includes(index) ? ['friend'] : []),
    ]),
  ]
}

export function communitySeeds() {
  const posts = Array.from({ length: postCount }, (_, index) => makePost(index))
  // Depends on the first post having at least two written comments, as the second one is its
  // target.
  const likedComment: Mark = { ...deed('friend', 'student', 60), kind: 'commentLike', targetId: 'c1-1', postId: '1' }
  return {
    /** Newest first. */
    posts,
    /** Oldest first. */
    postComments: posts.slice(0, writtenComments.length).flatMap(commentsOn),
    marks: [...posts.flatMap(marksOn), likedComment],
    mentions: [{ ...deed('friend', 'student', ageOf(0)), postId: '1' }],
    teachingGroups: [
      { id: '1', name: '数学', img: cover('calculator', 28) },
      { id: '2', name: '数学组', img: cover('ruler-pen', 217) },
      { id: '3', name: '英语组', img: cover('global', 160) },
      { id: '4', name: '语文组', img: cover('book-2', 340) },
    ],
  }
}
