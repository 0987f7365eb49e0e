import { registerPlugin, type PermissionState, type PluginListenerHandle } from '@capacitor/core'

export type Permission = 'camera' | 'microphone' | 'storage'

/** What is told of a running stream: how much of the body has gone, 0 to 100; then the status; then the reply. */
export interface StreamPiece {
  id: string
  sent?: number
  status?: number
  /** Of the reply, in bytes. Comes with the status, from iOS only. */
  length?: number
  /** Base64 */
  bytes?: string
}

/** The app's own native side, in the folder `phone/`: what no published plugin does. */
interface PhonePlugin {
  closeLaunchScreen(): Promise<void>
  openNoticeSettings(): Promise<void>
  openAppSettings(): Promise<void>
  /** iOS knows no `storage`. */
  checkPermissions(): Promise<Record<Permission, PermissionState>>
  /** Android only. */
  requestPermissions(options: { permissions: Permission[] }): Promise<Record<Permission, PermissionState>>
  /** iOS only, as the event "captured" is. */
  isCaptured(): Promise<{ isCaptured: boolean }>
  saveImage(options: { path: string; type: string }): Promise<void>
  /** Sends a request, with the file at `path` as its body, and tells of the reply by events until it has ended. */
  stream(options: {
    id: string
    url: string
    method: string
    path?: string
    headers: Record<string, string>
    timeout: number
  }): Promise<void>
  abortStream(options: { id: string }): Promise<void>
  addListener(event: 'stream', run: (piece: StreamPiece) => void): Promise<PluginListenerHandle>
  addListener(event: 'captured', run: (state: { isCaptured: boolean }) => void): Promise<PluginListenerHandle>
}

export const Phone = registerPlugin<PhonePlugin>('Phone')
