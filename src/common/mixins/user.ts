import { reactive, ref, toRefs } from 'vue'
import { openPage } from '@/framework'
import type { UserRecord } from '../api/account'
import { generalApi } from '../api/general'
import type { DictItem } from '../api/target'
import { showModal } from '../dialogs'
import { store, watchSignIn, type Choice } from '../store'
import { dictTarget, effectiveTarget } from './target'

/** Entries of a dictionary as options. */
export const toChoices = (rows: DictItem[] = []): Choice[] => rows.map(({ id, name }) => ({ value: id, label: name }))

/** Options that go by their names. */
export const namedChoices = (names: string[]): Choice[] => names.map((name) => ({ value: name, label: name }))

/** Keeps the user as the service has just told it. A learning target once stored is not replaced. */
function keepUser(user: UserRecord): void {
  store.set('userId', user.id)
  store.set('sysUserId', user.sysUserId)
  store.set('supervisor', user.supervisor)
  store.set('isShowTask', user.isShowTask)
  store.set('deptId', user.deptId)
  store.set('userInfo', user)
  if (!store.get('province')) {
    store.set('province', user.province)
    store.set('provinceName', user.areaName)
  }
  if (!store.get('business')) {
    store.set('business', user.business)
    store.set('businessName', user.businessName)
    store.set('compulsory', user.compulsory)
  }
}

/** The signed-in user and the learning target, with the dictionaries that depend on them. */
export function useUser() {
  const state = reactive({
    userId: '',
    userInfo: (store.get('userInfo') ?? {}) as Partial<UserRecord>,
    province: '',
    provinceName: '',
    business: '',
    businessName: '',
    compulsory: '',
    subjectType: '',
    subjectTypeName: '',
    subjectTypeOptions: [] as Choice[],
  })

  function readTarget(): void {
    const { subjectType, subjectTypeName, compulsory } = effectiveTarget()
    Object.assign(state, {
      province: store.get('province'),
      provinceName: store.get('provinceName'),
      business: store.get('business'),
      businessName: store.get('businessName'),
      compulsory,
      subjectType,
      subjectTypeName,
      subjectTypeOptions: store.get('subjectTypeOptions') ?? [],
    })
  }

  /** The exam categories of the target; the user's own is chosen when it is among them. */
  async function getDict(type: string): Promise<void> {
    const target = () => JSON.stringify(effectiveTarget())
    const before = target()
    const { data } = await generalApi.getDict({ type, ...dictTarget() })
    // What the user has chosen meanwhile stays.
    if (target() !== before) return readTarget()
    const options = toChoices(data)
    const chosen = options.find(({ value }) => value === state.userInfo.typeId) ?? options[0]
    if (chosen) {
      state.subjectType = chosen.value
      state.subjectTypeName = chosen.label
    }
    state.subjectTypeOptions = options
    // An institution's categories are none of the user's own.
    if (store.get('jgId')) return
    store.set('subjectType', state.subjectType)
    store.set('subjectTypeName', state.subjectTypeName)
    store.set('subjectTypeOptions', options)
  }

  /** Settles once the user and the category are known. False when someone else has signed in meanwhile. */
  async function getUser(): Promise<boolean> {
    const isSameUser = watchSignIn()
    const { obj } = await generalApi.getUser()
    if (!isSameUser()) return false
    const user = { ...obj, userId: obj?.id } as UserRecord
    state.userInfo = user
    state.userId = user.id
    keepUser(user)
    readTarget()
    if (!state.subjectType) await getDict('3')
    return true
  }

  return { ...toRefs(state), getUser, getDict, readTarget }
}

/** The subjects of an exam category; the first is chosen. */
export function useSubjects() {
  const subjectOptions = ref<Choice[]>([])
  const subject = ref('')
  const subjectName = ref('')

  async function getSubjectByType(categoryId: string, isQuest = ''): Promise<DictItem[]> {
    if (!categoryId) return []
    const { data = [] } = await generalApi.getSubjectByType({ id: categoryId, isQuest })
    subjectOptions.value = toChoices(data)
    subject.value = data[0]?.id ?? subject.value
    subjectName.value = data[0]?.name ?? subjectName.value
    return data
  }

  function chooseSubject({ value, label }: Choice): void {
    subject.value = value
    subjectName.value = label
  }

  return { subjectOptions, subject, subjectName, getSubjectByType, chooseSubject }
}

/**
 * Asks a signed-in user to bind a phone or to complete the profile, where that is missing. A record
 * that the service has just given needs not be asked for again.
 */
export async function checkUser(known?: Partial<UserRecord>): Promise<void> {
  const user = known ?? (await generalApi.getUser()).obj
  if (!store.get('userId')) return
  if (!user?.tel) {
    if (await showModal('请先绑定手机号~')) openPage('pages/login/middle/middle')
    return
  }
  store.set('tel', user.tel)
  if (!user.examYear && (await showModal('请先完善用户信息~'))) {
    openPage('pages/login/basicMess/basicMess', { detail: user as UserRecord })
  }
}
