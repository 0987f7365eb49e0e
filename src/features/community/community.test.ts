/*
 * Runs the two helpers that posts rely on with plain data and no mocks: the change an accepted
 * action makes to loaded posts, and the reading and rewriting of a tag's text. The action cases
 * build a fresh list, because setPageList writes into the posts it is given. The tag cases are
 * tables of inputs and the exact text expected.
 */
import { expect, test } from 'vitest'
import type { Post } from '@/common/api/community'
import { postAction, setPageList, type PostAction } from './postAction'
import { addTopic, setMentions, tagListOf } from './tags'

const { forward, follow, collect, like, comment, remove, removeComment } = postAction

/**
 * The three flags start at '0' and the cast lets everything else be absent, so a case names just
 * the fields it depends on.
 */
const post = (id: string, userId: string, more: Partial<Post> = {}) =>
  ({ id, userId, isLike: '0', isCollect: '0', isCollectUser: '0', ...more }) as Post

// Columns: title, fields before, actions in order, fields after. A counter moves only when its
// flag really changes: with isLike already '1', a like with flag '1' leaves 4 at 4.
test.each<[string, Partial<Post>, Omit<PostAction, 'id'>[], Partial<Post>]>([
  ['a counter as text', { likeCount: '9' }, [{ type: like, flag: '1' }], { isLike: '1', likeCount: 10 }],
  ['a missing counter', {}, [{ type: forward }, { type: comment }], { forwardCount: 1, applyCount: 1 }],
  ['a like that a reload has brought', { isLike: '1', likeCount: 4 }, [{ type: like, flag: '1' }], { likeCount: 4 }],
  [
    'a collect taken back',
    { collectCount: 2 },
    [
      { type: collect, flag: '1' },
      { type: collect, flag: '0' },
    ],
    { isCollect: '0', collectCount: 2 },
  ],
  ['no count below none', { applyCount: 0 }, [{ type: removeComment }], { applyCount: 0 }],
])('an action changes its post alone: %s', (_, before, actions, after) => {
  const posts = [post('1', 'a', before), post('2', 'a')]
  for (const action of actions) setPageList(posts, { ...action, id: '1' })
  expect(posts[0]).toMatchObject(after)
  expect(posts[1]).toEqual(post('2', 'a'))
})

test('a follow shows on every post of the author, and a deleted post leaves', () => {
  const posts = [post('1', 'a'), post('2', 'b'), post('3', 'a')]
  // A follow is matched by userId, so no post id is given and both posts of 'a' change.
  setPageList(posts, { type: follow, userId: 'a', flag: '1' })
  expect(posts.map(({ isCollectUser }) => isCollectUser)).toEqual(['1', '0', '1'])
  // Removal returns a filtered array, so the result is what has to be read; posts itself still
  // holds three.
  expect(setPageList(posts, { type: remove, id: '2' }).map(({ id }) => id)).toEqual(['1', '3'])
})

test.each([
  [undefined, []],
  ['#考研#数学@张三', ['#考研', '#数学', '@张三']],
  ['随手记#考研', ['随手记', '#考研']],
])('the pieces of the tag %s', (tag, pieces) => expect(tagListOf(tag)).toEqual(pieces))

test.each([
  ['#', '高数', '#高数'],
  ['#高数', '#英语', '#高数#英语'],
])('to the topics %s comes %s', (topics, name, text) => expect(addTopic(topics, name)).toBe(text))

test.each([
  ['@数学组#高数', ['数学', '数学组'], ['数学组'], '#高数@数学组'],
  ['@数学组', ['数学'], [], '@数学组'],
  ['@数学@数学组@小满', ['数学', '数学组'], [], '@小满'],
  ['@C++(1)#题', ['C++(1)'], [], '#题'],
  ['@Li Ann', ['Li', 'Li Ann'], ['Li'], '@Li'],
  ['', ['小满', '小满'], ['小满', '小满'], '@小满@小满'],
])('mentions in %s of %j become %j', (tag, names, chosen, text) => expect(setMentions(tag, names, chosen)).toBe(text))
