import { reactive } from 'vue'
import { generalApi } from '@/common/api/general'
import type { WordExamples } from '@/common/api/words'

/** Sentences and phrases, kept by their word: they may come when another card is shown, and they outlast a reload. */
export function useExamples() {
  const examples = reactive(new Map<string, WordExamples | 'failed'>())

  async function getSentence(word: string, part?: string): Promise<void> {
    if (examples.get(word) === 'failed') examples.delete(word)
    try {
      examples.set(word, (await generalApi.getSentences({ word, part })).obj ?? {})
    } catch {
      if (!examples.has(word)) examples.set(word, 'failed')
    }
  }

  return { examples, getSentence }
}
