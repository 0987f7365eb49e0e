import { store } from '@/common/store'
import { modal } from '@/framework'
import { mayUseCameraAndMicrophone, openAppSettings } from '@/platform/cameraAndMicrophone'
import { playedPlatform } from '@/platform/system'

async function offerSettings(content: string): Promise<boolean> {
  const { confirm } = await modal({ title: '提示', content })
  if (confirm) void openAppSettings()
  return confirm
}

/**
 * Whether the user may enter a live lesson, where the teacher can call on them. iOS asks for itself when the live page
 * first needs the camera, so there the check is not made again once the user has passed it or seen the settings.
 */
export async function checkPermissions(): Promise<boolean> {
  const isIos = playedPlatform === 'ios'
  if (isIos && store.get('hasCheckedPermissions')) return true
  let isAllowed: boolean
  try {
    isAllowed = await mayUseCameraAndMicrophone()
  } catch {
    void offerSettings('获取权限失败，请手动开启摄像头和麦克风权限')
    return false
  }
  const isChecked = isAllowed || (await offerSettings('需要开启摄像头和麦克风权限才能进入直播间，是否去设置？'))
  if (isIos && isChecked) store.set('hasCheckedPermissions', 'true')
  return isAllowed
}
