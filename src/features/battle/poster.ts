import { showToast, withLoading } from '@/common/common'
import { capturePage } from '@/platform/capturePage'
import { addFile } from '@/platform/files'

const patience = 10_000

async function draw(region: HTMLElement): Promise<File> {
  const picture = await (await fetch(await capturePage(region))).blob()
  return new File([picture], 'pk.jpg', { type: picture.type })
}

/** Draws a region into a file on the phone. Gives its path, or tells the user that it has failed. */
export async function makePoster(region: HTMLElement): Promise<string | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<never>((_, reject) => (timer = setTimeout(reject, patience, new Error('Too slow'))))
  try {
    return addFile(await withLoading(() => Promise.race([draw(region), late]), '生成图片中...')).path
  } catch (error) {
    console.warn('No poster', error)
    showToast('图片生成失败，请稍后重试')
    return undefined
  } finally {
    clearTimeout(timer)
  }
}
