import { control, streamedAnswer } from '../streamedAnswer.mjs'

async function belowEarlierAnswers() {
  const rows = await streamedAnswer('pages/home/AIRequest/index/index', async (page) => {
    await control('aiHistory', { userId: 'member', count: 100 })
    // All rows at once, as after scrolling back through the whole history.
    await page.route('**/getAiChatList*', (route) =>
      route.continue({ url: route.request().url().replace('limit=15', 'limit=200') }),
    )
  })
  return rows.map(([what, ...figures]) => [`${what}, below 100 answers`, ...figures])
}

export default [belowEarlierAnswers]
