import type { Shipping, ShippingAddress } from '@/common/api/mine'
import { isMobileNumber } from '@/common/formats'

/** What to tell the user about the first field of an address that won't do; nothing when all do. */
export function addressFault({ name, tel, addr, address }: Omit<ShippingAddress, 'id'>): string | undefined {
  if (!name) return '请输入收货人姓名'
  if (!tel) return '请输入手机号'
  if (!isMobileNumber(tel)) return '请输入正确的手机号'
  if (!addr) return '请选择所在地区'
  return address ? undefined : '请输入详细地址'
}

/** The same for the details of a prize, whose place is taken from a saved address. */
export function shippingFault({ consignee, phone, addr }: Shipping): string | undefined {
  if (!consignee) return '请输入收货人姓名'
  if (!phone) return '请输入联系电话'
  if (!isMobileNumber(phone)) return '请输入正确的手机号码'
  return addr ? undefined : '请选择收货地址'
}
