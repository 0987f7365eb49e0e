import { registerPlugin, type PermissionState, type PluginListenerHandle } from '@capacitor/core'

export type Permission = 'camera' | 'storage'

/** The app's own native side, in the folder `phone/`: what no published plugin does. */
interface PhonePlugin {
  closeLaunchScreen(): Promise<void>
  openNoticeSettings(): Promise<void>
  /** Android only, as `requestPermissions` is. */
  checkPermissions(): Promise<Record<Permission, PermissionState>>
  requestPermissions(options: { permissions: Permission[] }): Promise<unknown>
  saveImage(options: { path: string; type: string }): Promise<void>
  /** Sends a file as the body of a POST request. Gives the reply's text whatever its status. */
  post(options: {
    url: string
    path: string
    headers: Record<string, string>
    timeout: number
  }): Promise<{ body: string }>
  addListener(
    event: 'progress',
    run: (progress: { path: string; percent: number }) => void,
  ): Promise<PluginListenerHandle>
}

export const Phone = registerPlugin<PhonePlugin>('Phone')
