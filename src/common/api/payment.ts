import { get, post } from './call'

/** Orders with their providers, and the coupons that lower them. */
export const paymentCalls = {
  general: {
    addCouponUser: post<{ couponId: string; shareId?: string }>('/home/addCouponUser'),
    getCouponList: get('/home/getCouponList'),
    getMyCoupon: get('/home/getMyCoupon'),
  },
  user: {
    getJsapiInfo: get('/home/getJsapiInfo'),
    h5Pay: get('/home/h5pay'),
    wxPay: get('/home/wxPay'),
    getWxOrder: get('/home/getWxOrder'),
    aliPay: get('/home/aliPay'),
    getAliOrder: get('/home/getAliOrder'),
    applePay: post('/home/applePayBack'),
    wxPayBack: post('/home/wxPayBack'),
    aliPayBack: post('/home/aliPayBack'),
    getMyOrderList: get('/home/getMyOrderList'),
  },
}
