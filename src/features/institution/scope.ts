import { shallowRef } from 'vue'
import { store } from '@/common/store'
import { useTargetChoice, type TargetDraft } from '@/features/target/targetChoice'
import { onPageShow } from '@/framework'

/** The learning target within an institution. */
export type Scope = Pick<TargetDraft, 'province' | 'business' | 'compulsory' | 'typeId' | 'typeName'>

export const storedScope = (): Scope => ({
  province: store.get('jgProvince'),
  business: store.get('jgBusiness'),
  compulsory: store.get('jgCompulsory'),
  typeId: store.get('jgTypeId'),
  typeName: store.get('jgTypeName'),
})

/** For the institution that is being visited. Where it offers nothing, nothing of another one's stays. */
function storeScope({ province, business, compulsory, typeId, typeName }: Scope): void {
  store.set('jgScopeOf', store.get('jgId'))
  store.set('jgProvince', province)
  store.set('jgBusiness', business)
  store.set('jgCompulsory', compulsory)
  store.set('jgTypeId', typeId)
  store.set('jgTypeName', typeName)
}

const isSame = (one: Scope, other: Scope): boolean =>
  (['province', 'business', 'typeId'] as const).every((level) => one[level] === other[level])

/** Enters an institution from elsewhere than its home, once its scope is known and if that is still wanted then. */
export async function enterInstitution(id: string, isWanted: () => boolean): Promise<void> {
  const isScopeStored = () => store.get('jgScopeOf') === id
  const target = useTargetChoice({ institutionId: id })
  if (!isScopeStored()) await target.chooseFirst(storedScope())
  if (!isWanted()) return
  store.set('jgId', id)
  if (!isScopeStored()) storeScope(target.draft)
}

/**
 * What a page of the visited institution is for. While the page is in front, the store holds the same for
 * all that opens over it: no institution, if none was being visited. Such a page may lead into another one,
 * whose scope is not this one's, or choose anew in this one, which the page below follows.
 */
export function useScope<First extends Scope | undefined>(first: First) {
  const id = store.get('jgId')
  const scope = shallowRef<Scope | First>(first)

  function choose(chosen: Scope): void {
    scope.value = chosen
    if (store.get('jgId') === id) storeScope(chosen)
  }

  onPageShow(() => {
    store.set('jgId', id)
    if (!id || !scope.value) return
    if (store.get('jgScopeOf') !== id) storeScope(scope.value)
    else if (!isSame(storedScope(), scope.value)) scope.value = storedScope()
  })

  return { id, scope, choose }
}

/** For a page that goes on as it was opened, though a link or a row may lead into another institution over it. */
export const keepScope = () => useScope(storedScope())
