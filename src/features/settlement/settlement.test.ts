import { expect, test } from 'vitest'
import { draftOf, identityFault, pairsOf, settlementFault, type Draft } from './settlement'

const tracks = { areaId: '41,32', areaName: '河南省,江苏省', businessId: '1,322', businessName: '专升本,高考' }

test('the four lists of a record make one pair a place', () => {
  expect(pairsOf(tracks)[1]).toEqual({ areaId: '32', areaName: '江苏省', businessId: '322', businessName: '高考' })
  expect(pairsOf({ ...tracks, areaId: '' })).toEqual([])
})

const complete = draftOf({
  ...tracks,
  name: ' ',
  introduce: '介绍',
  img: 'head.png',
  frontImg: 'front.png',
  authName: '公司',
  code: '91410100MA00000001',
  contacts: '许',
  tel: '13800000006',
  email: 'a_b-1@mail.example.com',
})

test.each<['1' | '2', Partial<Draft>, string | undefined]>([
  ['1', {}, undefined],
  ['1', { img: '', name: '' }, '请上传头像'],
  ['1', { img: '', headFile: 'blob:1', code: '' }, undefined],
  ['1', { pairs: [], frontImg: '' }, '请选择地区业务'],
  ['1', { frontImg: '', tel: '' }, '请完成实名认证'],
  ['1', { tel: '12800000006' }, '请输入正确的手机号'],
  ['1', { tel: '13800000006 ' }, '请输入正确的手机号'],
  ['1', { email: 'a.b@example.com' }, '请输入正确格式的邮箱'],
  ['1', { email: 'a@example' }, '请输入正确格式的邮箱'],
  ['2', { introduce: '' }, '请输入机构介绍'],
  ['2', { code: '91410100ma00000001' }, '请输入正确的营业执照代码'],
  ['2', { code: '91410100MA0000001' }, '请输入正确的营业执照代码'],
  ['2', { frontImg: '' }, '请上传营业执照'],
])('kind %s with %o: %s', (type, changes, fault) => {
  expect(settlementFault(type, { ...complete, ...changes })).toBe(fault)
})

test.each([
  [' 林 ', '11010519900101001x', 'back', undefined],
  ['林', '110105900101001', 'back', undefined],
  [' ', '110105900101001', 'back', '请输入真实姓名'],
  ['林', '11010519900101001Y', 'back', '请输入正确的身份证号码'],
  ['林', '110105900101001 ', 'back', '请输入正确的身份证号码'],
  ['林', '110105900101001', '', '请上传身份证反面照片'],
])('"%s" with the number "%s" and "%s": %s', (authName, code, back, fault) => {
  expect(identityFault({ ...complete, authName, code }, 'front', back)).toBe(fault)
})
