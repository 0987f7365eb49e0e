import { computed, onScopeDispose, reactive, ref } from 'vue'
import { institutionApi } from '@/common/api/institution'
import type { PartyType, SettlementBody } from '@/common/api/settlement'
import { once, showModal2, showToast, uploadPictures, withLoading } from '@/common/common'
import { useLater } from '@/common/mixins/later'
import { useUser } from '@/common/mixins/util'
import { back, onBackPress, switchTab, usePage } from '@/framework'
import { releaseFile } from '@/platform/files'
import { draftOf, kinds, mayApply, settlementFault, type SettlementQuery } from './settlement'

export type SettlementForm = ReturnType<typeof useSettlementForm>

/** An application to settle, or an approved settlement that is edited: what may be changed, and its way to the service. */
export function useSettlementForm(type: PartyType) {
  const { detail, role } = usePage().query as SettlementQuery
  const { userInfo, getUser } = useUser()

  const draft = reactive(draftOf(detail))
  /** Of the application; unknown until all is loaded, and while editing. */
  const status = ref<string>()
  const remark = ref('')
  const hasFailed = ref(false)
  /** The service has the texts under this id, and waits for the pictures. */
  const filedId = ref<string>()
  const isDone = ref(false)
  const isOpen = computed(() => !isDone.value && (detail ? role === '1' : mayApply(status.value)))

  async function load(): Promise<void> {
    hasFailed.value = false
    try {
      await getUser()
      const state = userInfo.value[kinds[type].state] || '0'
      if (state !== '0') {
        const { obj } = await institutionApi.getSettled({ type })
        Object.assign(draft, draftOf(obj))
        remark.value = obj?.remark ?? ''
      }
      status.value = state
    } catch {
      hasFailed.value = true
    }
  }
  if (!detail) void load()

  async function file(): Promise<string | undefined> {
    const { headFile, frontIDFile, backIDFile, pairs, bakeImg, ...fields } = draft
    const businessId = pairs.map((pair) => pair.businessId).join(',')
    const body: SettlementBody = { type, ...fields, ...(type === '1' && { bakeImg }), businessId }
    if (!detail) return (await institutionApi.addSettled(body)).obj
    await institutionApi.editInstitution({ ...body, id: detail.id ?? '' })
    return detail.id
  }

  const chosenPictures = () =>
    [draft.headFile, draft.frontIDFile, draft.backIDFile]
      .map((path, place) => ({ path, type: `${place + 1}` }))
      .filter(({ path }) => path)
  const arrived = new Set<string>()

  /** Whether the service has it all. */
  async function send(): Promise<boolean> {
    const id = (filedId.value ||= await file())
    if (!id) {
      showToast('提交失败，请重试')
      return false
    }
    const upload = detail ? institutionApi.editInstitutionImg : institutionApi.addSettledImg
    const missing = chosenPictures().filter(({ path }) => !arrived.has(path))
    const lost = await uploadPictures(missing, ({ path, type }) => upload({ id, type }, path))
    for (const picture of missing) if (!lost.includes(picture)) arrived.add(picture.path)
    return !lost.length
  }

  onScopeDispose(() => chosenPictures().forEach(({ path }) => arrived.has(path) && releaseFile(path)))

  const later = useLater()
  const leave = () => (detail ? back() : switchTab('pages/mine/index'))
  let isSending = false

  const submit = once(async () => {
    if (isDone.value) return
    const fault = settlementFault(type, draft)
    if (fault) return showToast(fault)
    isSending = true
    if (!(await withLoading(send, '提交中~').finally(() => (isSending = false)))) return
    isDone.value = true
    showToast(detail ? '已保存' : '已提交，等待管理员审核')
    later(leave, 1000)
  })

  const lacksPictures = computed(() => !!filedId.value && !isDone.value)
  // Whoever left while it is on its way could not send a lost picture again.
  onBackPress(() => !isSending && (!lacksPictures.value || showModal2('还有图片没有上传成功，确定离开吗？')))

  return reactive({
    kind: kinds[type],
    isEdit: !!detail,
    role,
    draft,
    status,
    remark,
    hasFailed,
    lacksPictures,
    /** Pictures can be chosen anew until all have arrived; texts only until they are filed. */
    takesPictures: isOpen,
    takesTexts: computed(() => isOpen.value && !filedId.value),
    buttonText: computed(() => {
      if (detail) return role === '1' ? '保存' : ''
      return { 0: '提交入驻申请', 3: kinds[type].againText }[status.value ?? ''] ?? ''
    }),
    load,
    submit,
  })
}
