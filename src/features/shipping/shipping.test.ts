/*
 * Puts one address through both checks and then examines the region table as a whole. The cases
 * change fields of a valid address and name the two messages expected for it, since an address and
 * a prize word the same fault differently.
 */
import { expect, test } from 'vitest'
import { addressFault, shippingFault } from './checks'
import { loadRegions } from './regions'

/**
 * A single space is enough for the name, because the checks refuse only an empty text.
 */
const address = { name: ' ', tel: '13912345678', addr: '河南省 郑州市 金水区', address: '文化路', isDefault: '0' }

test.each([
  [{}, undefined, undefined],
  [{ name: '', tel: '' }, '请输入收货人姓名', '请输入收货人姓名'],
  [{ tel: '', addr: '' }, '请输入手机号', '请输入联系电话'],
  ...['12912345678', '1391234567', '139123456789', '+8613912345678', '139 1234 5678'].map(
    (tel) => [{ tel }, '请输入正确的手机号', '请输入正确的手机号码'] as const,
  ),
  [{ addr: '', address: '' }, '请选择所在地区', '请选择收货地址'],
  [{ address: '' }, '请输入详细地址', undefined],
] as const)('an address with %o is told %s, a prize %s', (change, ofAddress, ofPrize) => {
  const form = { ...address, ...change }
  expect(addressFault(form)).toBe(ofAddress)
  // The detailed address isn't examined for a prize, so the case that empties it expects no
  // message here.
  expect(shippingFault({ ...form, consignee: form.name, phone: form.tel })).toBe(ofPrize)
})

test('every region has three names, in the order of the codes', async () => {
  const table = await loadRegions()
  const regions = table.flatMap(({ province, citys }) =>
    citys.flatMap(({ city, areas }) => areas.map(({ area, code }) => ({ addr: `${province} ${city} ${area}`, code }))),
  )
  expect(regions[0]).toEqual({ addr: '北京市 北京市 东城区', code: '110101000000' })
  // This city has no counties of its own and therefore stands in as its own area.
  expect(regions).toContainEqual({ addr: '河北省 雄安新区 雄安新区', code: '133100000000' })
  expect(table.filter(({ citys }) => !citys.length)).toEqual([])
  expect(regions.filter(({ addr }) => addr.split(' ').length !== 3)).toEqual([])
  const codes = regions.map(({ code }) => code)
  // Sorting as text equals sorting by number here, as the codes have the same length.
  expect(codes).toEqual([...codes].sort())
})
