import type { questionApi } from '@/common/api/question'
import type { Handlers } from '../handlers'

export const documentHandlers = {
  downPdf: () => ({ obj: '' }),
  downPdfByImg: () => ({ obj: '' }),
} satisfies Partial<Handlers<typeof questionApi>>
