import type { UserRecord } from '@/common/api/account'

/** More accounts, one for each state of settling that the nine usual ones lack. */
export const settlers: (Partial<UserRecord> & { id: string })[] = [
  { id: 'tutor', name: '韩立老师', realName: '韩立', settledStatus: '2', role: '1' },
  { id: 'partner', name: '知行考研', realName: '陆知行', settledType: '2', settledRole: '0' },
  { id: 'applicant', name: '沈老师', realName: '沈书言', settledStatus: '1' },
  { id: 'rejected', name: '北辰学社', realName: '顾北辰', settledType: '3' },
].map((user, index) => ({ ...user, tel: `1370000000${index + 1}` }))
