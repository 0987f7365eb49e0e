import type { DeviceArgs } from '@/common/api/account'
import { readSystemInfo } from '@/platform/system'

/** The phone, as every way of signing in describes it to the service. */
export async function readDevice(): Promise<DeviceArgs> {
  const info = await readSystemInfo()
  return {
    device: encodeURIComponent(info.brand + info.model + info.platform),
    deviceInfo: JSON.stringify(info),
  }
}
