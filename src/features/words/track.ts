import { quietly } from '@/common/api/call'
import { generalApi } from '@/common/api/general'

/** Tells the service that a word was studied, or a question about it answered. */
export const trackWord = (relationId: string): void => void generalApi.addTrack({ type: '5', relationId }, quietly)
