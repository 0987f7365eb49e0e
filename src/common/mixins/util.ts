/** What about a hundred list and detail pages share. */
export { formatDate } from '../dates'
export { dealTotal, usePagedList, usePaging } from './paging'
export { categoryTarget, contentArea, contentTarget, dictTarget, effectiveTarget, type Target } from './target'
export { checkUser, namedChoices, toChoices, useSubjects, useUser } from './user'
