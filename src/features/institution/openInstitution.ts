import { store } from '@/common/store'
import { openPage } from '@/framework'

/** From here on the institution's target stands in for the user's own. */
export function openInstitution(jgHomeId: string): void {
  store.set('jgId', jgHomeId)
  openPage('pages/InstitutionHomepage/InstitutionHomepage', { jgHomeId })
}
