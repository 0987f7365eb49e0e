// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { communityApi, type PostComment } from '@/common/api/community'
import { CallFailure } from '@/common/request'
import { store } from '@/common/store'
import { commentSender } from './comments'

test('a comment that was changed after a lost request stands once, though then the reply is lost', async () => {
  vi.useFakeTimers()
  store.set('userId', 'student')
  const comments: Partial<PostComment>[] = []
  vi.spyOn(communityApi, 'getPostApplyList').mockImplementation(async () => ({ data: [...comments] as PostComment[] }))
  vi.spyOn(communityApi, 'addPostApply').mockImplementation(async ({ content }) => {
    if (content === 'changed') comments.push({ id: '1', userId: 'student', content })
    throw new CallFailure('lost')
  })
  const send = commentSender()
  const outcomes: unknown[] = []
  for (const content of ['first', 'changed']) {
    const sending = send({ postId: '1', content, img: '' }, []).catch(({ message }) => message)
    await vi.advanceTimersByTimeAsync(5000)
    outcomes.push(await sending)
  }
  expect(outcomes).toEqual(['lost', true])
})
