import { computed, onScopeDispose, reactive, ref } from 'vue'
import { quietly, type CallOptions } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { institutionApi } from '@/common/api/institution'
import type { PartyType, Settlement, SettlementBody } from '@/common/api/settlement'
import {
  createsOnce,
  inTime,
  isSending,
  once,
  sendsWithPictures,
  showModal,
  showModal2,
  showToast,
  whileSending,
} from '@/common/common'
import { useLater } from '@/common/mixins/later'
import { useUser } from '@/common/mixins/util'
import { back, onBackPress, switchTab, usePage } from '@/framework'
import { releaseFile } from '@/platform/files'
import { draftOf, kinds, mayApply, settlementFault, type Draft, type SettlementQuery } from './settlement'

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
  /** The service has the texts, and perhaps waits for pictures. */
  const isFiled = ref(false)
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

  function bodyOf({ headFile, frontIDFile, backIDFile, pairs, bakeImg, ...fields }: Draft): SettlementBody {
    const businessId = pairs.map((pair) => pair.businessId).join(',')
    return { type, ...fields, ...(type === '1' && { bakeImg }), businessId }
  }

  /** What was edited, as the service had it just before the first save. */
  let current: Settlement | undefined

  /** Others edit the same record: what wasn't changed on this page stays as they have left it. */
  async function edit(body: SettlementBody) {
    current ??= (await inTime(institutionApi.getMyInstitution({ type }, quietly)))?.obj
    const opened: Record<string, unknown> = { ...bodyOf(draftOf(detail)) }
    const changes = Object.entries(body).filter(([field, value]) => value !== opened[field])
    const merged = { ...bodyOf(draftOf(current ?? detail)), ...Object.fromEntries(changes) }
    await institutionApi.editInstitution({ ...merged, id: detail?.id ?? '' })
    return { obj: detail?.id }
  }

  /** The application had arrived before its texts were changed. */
  let isOutdated = false

  /** One that is under review stands as it has arrived: a second one would be refused. */
  const apply = createsOnce({
    create: institutionApi.addSettled,
    async list(options?: CallOptions) {
      const { obj: user } = await generalApi.getUser({}, options)
      if (user?.[kinds[type].state] !== '1') return {}
      const { obj } = await institutionApi.getSettled({ type }, options)
      return { data: [{ id: obj?.id ?? '' }] }
    },
    isOnly: true,
    async change(application) {
      isOutdated = true
      return { obj: application.id }
    },
  })

  /** In the order of their types on the service. */
  const pictures = () => [draft.headFile, draft.frontIDFile, draft.backIDFile]

  const send = sendsWithPictures(detail ? edit : apply, (id, path) => {
    const upload = detail ? institutionApi.editInstitutionImg : institutionApi.addSettledImg
    return upload({ id, type: `${pictures().indexOf(path) + 1}` }, path)
  })

  const later = useLater()
  const leave = () => (detail ? back() : switchTab('pages/mine/index'))

  const submit = once(async () => {
    if (isDone.value) return
    const fault = settlementFault(type, draft)
    if (fault) return showToast(fault)
    isDone.value = await whileSending(() => send(bodyOf(draft), pictures().filter(Boolean)), '提交中~')
    isFiled.value = true
    if (!isDone.value) return
    if (isOutdated) {
      await showModal('申请曾多次提交，以先收到的文字信息为准，请等待管理员审核')
      return later(leave)
    }
    showToast(detail ? '已保存' : '已提交，等待管理员审核')
    later(leave, 1000)
  })

  // Those that are on their way are still read.
  onScopeDispose(() => isSending() || pictures().forEach((path) => path && releaseFile(path)))

  const lacksPictures = computed(() => isFiled.value && !isDone.value)
  // An application whose reply is lost may be under review, without its pictures.
  onBackPress(() => !(lacksPictures.value || apply.isLost()) || showModal2('还有图片没有上传成功，确定离开吗？'))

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
    takesTexts: computed(() => isOpen.value && !isFiled.value),
    buttonText: computed(() => {
      if (detail) return role === '1' ? '保存' : ''
      return { 0: '提交入驻申请', 3: kinds[type].againText }[status.value ?? ''] ?? ''
    }),
    load,
    submit,
  })
}
