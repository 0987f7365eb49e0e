import { livePage } from '../course/livePage'
import { chatbotPage } from './chatbot'
import { downloadPage } from './download'
import { guidePage, handoutPage } from './guide'
import { previewPage } from './preview'
import { reportPage } from './report'

/** The web pages that stand beside the app: each makes its HTML from its query. */
export const webPages: Record<string, (query: Record<string, unknown>) => string> = {
  '/reportH5': reportPage,
  '/preview': previewPage,
  '/liveStreaming': livePage,
  '/guide': guidePage,
  '/handout': handoutPage,
  '/chatbot/ZembritDemoBot01': chatbotPage,
  '/download.html': downloadPage,
}
