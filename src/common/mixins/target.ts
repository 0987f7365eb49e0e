import type { TargetArgs } from '../api/target'
import { store } from '../store'

export interface Target {
  province: string
  business: string
  compulsory: string
  subjectType: string
  subjectTypeName: string
}

/**
 * What the user prepares for. Within an institution its values stand in for the user's own, whatever
 * they hold: an empty one stays empty.
 */
export function effectiveTarget(): Target {
  if (store.get('jgId')) {
    return {
      province: store.get('jgProvince'),
      business: store.get('jgBusiness'),
      compulsory: store.get('jgCompulsory'),
      subjectType: store.get('jgTypeId'),
      subjectTypeName: store.get('jgTypeName'),
    }
  }
  return {
    province: store.get('province'),
    business: store.get('business'),
    compulsory: store.get('compulsory'),
    subjectType: store.get('subjectType'),
    subjectTypeName: store.get('subjectTypeName'),
  }
}

/** The area that content lists filter by: none for compulsory education. */
export function contentArea({ province, compulsory } = effectiveTarget()): string {
  return compulsory === '1' ? '' : province
}

/** The target as dictionary calls take it, always with its area. */
export function dictTarget({ province, business, compulsory } = effectiveTarget()): TargetArgs {
  return { areaId: province, businessId: business, compulsory }
}

/** The exam category as lists of questions and of materials take it. */
export function categoryTarget(): { typeId: string; compulsory: string } {
  const { subjectType, compulsory } = effectiveTarget()
  return { typeId: subjectType, compulsory }
}

/** The target as content lists take it. */
export function contentTarget(target = effectiveTarget()): TargetArgs {
  return { ...dictTarget(target), areaId: contentArea(target) }
}
