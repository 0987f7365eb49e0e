import { downloadPage } from './download'
import { previewPage } from './preview'
import { reportPage } from './report'

/** The web pages that stand beside the app: each makes its HTML from its query. */
export const webPages: Record<string, (query: Record<string, unknown>) => string> = {
  '/reportH5': reportPage,
  '/preview': previewPage,
  '/download.html': downloadPage,
}
