import { registerPlugin, type PermissionState, type PluginListenerHandle } from '@capacitor/core'

export type Permission = 'camera' | 'microphone' | 'storage'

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
  /** Sends a file as the body of a POST request. Gives the reply's text whatever its status. */
  post(options: {
    url: string
    path: string
    headers: Record<string, string>
    timeout: number
  }): Promise<{ body: string }>
  /** Sends a request, with the file at `path` as its body, and tells of the reply by events until it has ended. */
  stream(options: {
    id: string
    url: string
    method: string
    path?: string
    headers: Record<string, string>
    timeout: number
  }): Promise<void>
  /** Breaks off a stream by its `id`, or a `post` by its `path`. */
  abortStream(options: { id: string }): Promise<void>
  /** First the status, then the bytes as Base64. */
  addListener(
    event: 'stream',
    run: (piece: { id: string; status?: number; bytes?: string }) => void,
  ): Promise<PluginListenerHandle>
  addListener(event: 'captured', run: (state: { isCaptured: boolean }) => void): Promise<PluginListenerHandle>
  addListener(
    event: 'progress',
    run: (progress: { path: string; percent: number }) => void,
  ): Promise<PluginListenerHandle>
}

export const Phone = registerPlugin<PhonePlugin>('Phone')
