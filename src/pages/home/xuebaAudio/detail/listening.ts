import { onScopeDispose, watch, type Ref } from 'vue'
import { generalApi } from '@/common/api/general'
import { getNowTime } from '@/common/common'
import { forSameUser } from '@/common/store'
import { usePage } from '@/framework'
import { keepAwake } from '@/platform/device'

const formatDateTime = (moment: number) => getNowTime(true, '-', new Date(moment))

/** Tells the service of the plays and the spans of listening, and keeps the screen on meanwhile. */
export function useListening(isPlaying: Ref<boolean>) {
  const addAuditTime = forSameUser(generalApi.addAuditTime)
  let span: { auditId: string; start: number } | undefined

  function savePlayTime(): void {
    const end = Date.now()
    if (span && end - span.start >= 1000) {
      addAuditTime({
        auditId: span.auditId,
        startTime: formatDateTime(span.start),
        endTime: formatDateTime(end),
      })
    }
    span = undefined
  }

  const page = usePage()
  watch(() => isPlaying.value && page.shown, keepAwake)
  onScopeDispose(() => {
    savePlayTime()
    void keepAwake(false)
  })

  return {
    /** The episode has begun, gone on or stopped. */
    note(id: string, isNewPlay = true): void {
      savePlayTime()
      if (!isPlaying.value) return
      span = { auditId: id, start: Date.now() }
      if (isNewPlay) void generalApi.addAudioPlayCount({ id })
    },
  }
}
