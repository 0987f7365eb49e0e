import { toast } from '@/framework'
import { writeClipboard } from '@/platform/clipboard'

/** The plain text of an HTML fragment. */
function readHtml(html: string): string {
  return html
    .replace(/<!--[\s\S]*?-->/g, '')
    .replace(/<script[\s\S]*?<\/script>/gi, '')
    .replace(/<style[\s\S]*?\/style>/g, '')
    .replace(/<textarea[\s\S]*?\/>/g, '')
    .replace(/<input[\s\S]*?\/>/g, '')
    .replace(/&[^;]*;/g, '')
    .replace(/<[^>]*(?=>)/g, '')
    .replace(/>/g, ' ')
    .replace(/\s+/g, ' ')
}

export async function copyCommonText(text: string, done = '复制成功~'): Promise<void> {
  try {
    await writeClipboard(text)
    toast(done)
  } catch (error) {
    console.warn('Nothing was copied', error)
  }
}

export const copyText = (html: string): Promise<void> => copyCommonText(readHtml(html))
