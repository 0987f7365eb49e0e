import { missionApi } from '@/common/api/mission'
import type { Choice } from '@/common/store'

/** The staff of a department, as options. */
export async function getStaff(args: Parameters<typeof missionApi.getSysUserAll>[0]): Promise<Choice[]> {
  const { data = [] } = await missionApi.getSysUserAll(args)
  return data.map(({ userId, nickName }) => ({ value: userId, label: nickName ?? '' }))
}
