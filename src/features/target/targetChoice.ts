import { reactive } from 'vue'
import { generalApi } from '@/common/api/general'
import { store, type Choice } from '@/common/store'
import { useOptions, type Option } from './options'

/** What someone prepares for, while it is being chosen. */
export interface TargetDraft {
  province: string
  provinceName: string
  business: string
  businessName: string
  /** Of the chosen track: "1" has grades in place of exam categories. */
  compulsory: string
  typeId: string
  typeName: string
}

type Level = 'province' | 'business' | 'type'

const nothing: TargetDraft = {
  province: '',
  provinceName: '',
  business: '',
  businessName: '',
  compulsory: '',
  typeId: '',
  typeName: '',
}

export type TargetChoice = ReturnType<typeof useTargetChoice>

/**
 * The choice of province, learning track and exam category, each offered by the one before. It edits
 * a draft; its user decides what becomes of it:
 *
 *   const target = useTargetChoice()
 *   target.provinces.load()
 *   target.show(storedTarget())
 *   …
 *   <TargetTags :target="target" />
 */
export function useTargetChoice({
  institutionId,
  canClear = false,
}: {
  /** Offers only what this institution serves. */
  institutionId?: string
  /** A tap on a chosen option takes the choice back. The levels below stay as they are. */
  canClear?: boolean
} = {}) {
  const draft = reactive({ ...nothing })
  const provinces = useOptions(() => generalApi.getAreaList({ institutionId }))
  const businesses = useOptions(
    () => generalApi.getBusiness({ areaId: draft.province, institutionId }),
    async (options) => {
      if (!draft.business) return
      const business = options.find(({ value }) => value === draft.business)
      if (business) takeBusiness(business)
      await categories.load()
    },
  )
  const categories = useOptions(
    () =>
      generalApi.getDict({
        type: '3',
        areaId: draft.province,
        businessId: draft.business,
        compulsory: draft.compulsory,
      }),
    (options) => {
      const category = options.find(({ value }) => value === draft.typeId)
      if (category) takeCategory(category)
    },
  )

  function takeProvince({ value, label }: Choice = { value: '', label: '' }): void {
    Object.assign(draft, { province: value, provinceName: label })
  }
  function takeBusiness({ value, label, compulsory = '' }: Option = { value: '', label: '' }): void {
    Object.assign(draft, { business: value, businessName: label, compulsory: String(compulsory) })
  }
  function takeCategory({ value, label }: Choice = { value: '', label: '' }): void {
    Object.assign(draft, { typeId: value, typeName: label })
  }

  const categoryLabel = () => (draft.compulsory === '1' ? '年级' : '报考类别')

  return {
    draft,
    provinces,
    businesses,
    categories,

    get categoryLabel(): string {
      return categoryLabel()
    },

    async chooseProvince(option: Choice): Promise<void> {
      if (canClear && option.value === draft.province) return takeProvince()
      takeProvince(option)
      takeBusiness()
      takeCategory()
      businesses.clear()
      categories.clear()
      await businesses.load()
    },

    async chooseBusiness(option: Option): Promise<void> {
      if (canClear && option.value === draft.business) return takeBusiness()
      takeBusiness(option)
      takeCategory()
      categories.clear()
      await categories.load()
    },

    chooseCategory(option: Choice): void {
      takeCategory(canClear && option.value === draft.typeId ? undefined : option)
    },

    /** Takes an earlier choice and loads the tracks and categories beside it. */
    async show(earlier: Partial<TargetDraft>): Promise<void> {
      Object.assign(draft, nothing, earlier)
      businesses.clear()
      categories.clear()
      if (draft.province) await businesses.load()
    },

    /** Chooses on each level what was chosen earlier or, where that isn't offered, the first option. */
    async chooseFirst(earlier: Partial<TargetDraft> = {}): Promise<void> {
      const among = ({ options }: { options: Option[] }, wanted?: string) =>
        options.find(({ value }) => value === wanted) ?? options[0]
      Object.assign(draft, nothing)
      businesses.clear()
      categories.clear()
      if (!(await provinces.load())) return
      takeProvince(among(provinces, earlier.province))
      if (!draft.province || !(await businesses.load())) return
      takeBusiness(among(businesses, earlier.business))
      if (!draft.business || !(await categories.load())) return
      takeCategory(among(categories, earlier.typeId))
    },

    /** Asks for the first choice that is missing; nothing when the draft is complete. */
    missing(texts: Partial<Record<Level, string>> = {}): string | undefined {
      if (!draft.province) return texts.province ?? '请选择所在省份~'
      if (!draft.business) return texts.business ?? '请选择学习赛道~'
      if (!draft.typeId) return texts.type ?? `请选择${categoryLabel()}~`
      return undefined
    },
  }
}

/** The user's own learning target, whatever institution is being visited. */
export const storedTarget = (): TargetDraft => ({
  province: store.get('province'),
  provinceName: store.get('provinceName'),
  business: store.get('business'),
  businessName: store.get('businessName'),
  compulsory: store.get('compulsory'),
  typeId: store.get('subjectType'),
  typeName: store.get('subjectTypeName'),
})

export function storeTarget(target: TargetDraft, { isDefault = false } = {}): void {
  store.set('isDefaultTarget', isDefault ? '1' : '')
  store.set('province', target.province)
  store.set('provinceName', target.provinceName)
  store.set('business', target.business)
  store.set('businessName', target.businessName)
  store.set('compulsory', target.compulsory)
  store.set('subjectType', target.typeId)
  store.set('subjectTypeName', target.typeName)
}
