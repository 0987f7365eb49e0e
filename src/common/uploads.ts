import { toast } from '@/framework'
import type { ApiReply, FileArgument } from './api/call'
import { CallFailure } from './request'

/**
 * Sends the pictures of a record that exists already, one upload each, and waits for all of them.
 * Gives those that did not get through, so that a second try sends only these. The user is told
 * once, however many are lost.
 */
export async function uploadPictures<Picture extends FileArgument>(
  pictures: Picture[],
  send: (picture: Picture) => Promise<ApiReply>,
): Promise<Picture[]> {
  const outcomes = await Promise.allSettled(pictures.map(send))
  const failures = outcomes.flatMap((outcome) => (outcome.status === 'rejected' ? [outcome.reason] : []))
  // A refusal has been shown with the service's own words.
  if (failures.some((failure) => !(failure instanceof CallFailure && failure.data))) toast('网络异常，请稍后再试')
  return pictures.filter((_, index) => outcomes[index].status === 'rejected')
}
