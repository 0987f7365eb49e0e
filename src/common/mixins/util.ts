/** What about a hundred list and detail pages share. */
export { dealTotal, usePagedList, usePaging } from './paging'
export { categoryTarget, contentTarget, dictTarget, effectiveTarget } from './target'
export { checkUser, namedChoices, toChoices, useSubjects, useUser } from './user'
