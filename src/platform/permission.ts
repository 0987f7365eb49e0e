import { showBanner } from './banner'
import { Phone, type Permission } from './phone'
import { platform } from './system'

export type GuardedOperation = 'chooseImage' | 'chooseVideo' | 'saveImage' | 'phoneCall' | 'scanCode'

const storagePurpose =
  '应用保存运行状态等信息，需要获取读写手机存储（系统提示为访问设备上的照片、媒体内容和文件）权限，请允许。'
const purposes: Partial<Record<GuardedOperation, string>> = {}

/** The text that tells why, for the moment when the operation makes the system ask for a permission. */
export function registerPurpose(operation: GuardedOperation, text: string): void {
  purposes[operation] = text
}

// iOS shows its own purpose texts, from the project's settings.
async function isAskedFor(permission: Permission): Promise<boolean> {
  return platform === 'android' && (await Phone.checkPermissions())[permission].startsWith('prompt')
}

async function explained<T>(purpose: string | undefined, run: () => Promise<T>): Promise<T> {
  const card = purpose ? showBanner({ text: purpose }) : undefined
  try {
    return await run()
  } finally {
    card?.remove()
  }
}

/** Runs a choice with the camera, which makes the system ask for it. */
export async function withCamera<T>(operation: GuardedOperation, run: () => Promise<T>): Promise<T> {
  return (await isAskedFor('camera')) ? explained(purposes[operation], run) : run()
}

/** Asks for the storage, at a start or for an operation, as long as an old Android needs it and has no yes. */
export async function askForStorage(operation?: GuardedOperation): Promise<void> {
  if (!(await isAskedFor('storage'))) return
  const purpose = operation ? purposes[operation] : storagePurpose
  await explained(purpose, () => Phone.requestPermissions({ permissions: ['storage'] }))
}
