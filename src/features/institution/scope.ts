import { store } from '@/common/store'
import type { TargetDraft } from '@/features/target/targetChoice'

/** The learning target within an institution. */
export type Scope = Pick<TargetDraft, 'province' | 'business' | 'compulsory' | 'typeId' | 'typeName'>

export const storedScope = (): Scope => ({
  province: store.get('jgProvince'),
  business: store.get('jgBusiness'),
  compulsory: store.get('jgCompulsory'),
  typeId: store.get('jgTypeId'),
  typeName: store.get('jgTypeName'),
})

/** Stores as many levels as are chosen. */
export function storeScope({ province, business, compulsory, typeId, typeName }: Scope): void {
  if (!province) return
  store.set('jgProvince', province)
  if (!business) return
  store.set('jgBusiness', business)
  store.set('jgCompulsory', compulsory)
  if (!typeId) return
  store.set('jgTypeId', typeId)
  store.set('jgTypeName', typeName)
}
