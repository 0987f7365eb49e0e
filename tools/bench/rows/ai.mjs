import { askForRows, control } from '../phone.mjs'
import { streamedAnswer } from '../streamedAnswer.mjs'

async function belowEarlierAnswers() {
  const rows = await streamedAnswer('pages/home/AIRequest/index/index', async (page) => {
    await control('aiHistory', { userId: 'member', count: 100 })
    await askForRows(page, '/getAiChatList', 200)
  })
  return rows.map(([what, ...figures]) => [`${what}, below 100 answers`, ...figures])
}

export default [belowEarlierAnswers]
