import { isDenied, play } from './browser'
import { Phone } from './phone'
import { platform } from './system'

/** Whether the app may use both. Android asks the user; iOS tells what was decided. Rejects when asking fails. */
export async function mayUseCameraAndMicrophone(): Promise<boolean> {
  if (platform === 'web') {
    play('askPermission', ['camera', 'microphone'])
    return !isDenied('camera') && !isDenied('record')
  }
  const { camera, microphone } = await (platform === 'android'
    ? Phone.requestPermissions({ permissions: ['camera', 'microphone'] })
    : Phone.checkPermissions())
  return camera === 'granted' && microphone === 'granted'
}

/** Opens the app's page of the system's settings. */
export async function openAppSettings(): Promise<void> {
  if (platform === 'web') play('appSettings')
  else await Phone.openAppSettings()
}
