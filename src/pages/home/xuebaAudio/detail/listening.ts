import { onScopeDispose, ref, watch } from 'vue'
import { generalApi } from '@/common/api/general'
import { getNowTime } from '@/common/common'
import { usePage } from '@/framework'
import { keepAwake } from '@/platform/device'
import type { PlayerState } from './playback'

const formatDateTime = (moment: number) => getNowTime(true, '-', new Date(moment))

/** A page's side of its player: what it wants played, and the plays and spans of listening that the service is told of. */
export function useListening() {
  const autoCurrentAudioId = ref('')
  const isPlayIng = ref('0')
  let span: { auditId: string; start: number } | undefined

  function savePlayTime(): void {
    const end = Date.now()
    if (span && end - span.start >= 1000) {
      void generalApi.addAuditTime({
        auditId: span.auditId,
        startTime: formatDateTime(span.start),
        endTime: formatDateTime(end),
      })
    }
    span = undefined
  }

  function follow(id: string, isPlaying: boolean): void {
    savePlayTime()
    autoCurrentAudioId.value = id
    isPlayIng.value = isPlaying ? '1' : '0'
    if (isPlaying) span = { auditId: id, start: Date.now() }
  }

  /** A tap on an episode's row: the present one pauses or resumes, any other is left to the player to start. */
  function handleSwitch(id: string): void {
    if (id === autoCurrentAudioId.value) follow(id, isPlayIng.value !== '1')
    else autoCurrentAudioId.value = id
  }

  function receiveValue({ id, isplay }: PlayerState): void {
    follow(id, isplay)
    if (isplay) void generalApi.addAudioPlayCount({ id })
  }

  const isMarked = (id: string): boolean => isPlayIng.value === '1' && id === autoCurrentAudioId.value

  const page = usePage()
  watch(() => isPlayIng.value === '1' && page.shown, keepAwake)
  onScopeDispose(() => {
    savePlayTime()
    void keepAwake(false)
  })

  return { autoCurrentAudioId, isPlayIng, isMarked, handleSwitch, receiveValue }
}
