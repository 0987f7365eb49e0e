/** The service's legal texts as HTML, by type. */
export const agreements: Record<string, string> = {
  1: '<p>欢迎使用 Zembrit。使用前请阅读并同意本协议。</p>',
  2: '<p>我们只收集提供服务所必需的信息，并妥善保护。</p>',
  4: '<p>APP 收集的信息仅用于提供学习服务。</p>',
  6: '<p>会员服务自支付成功起生效。</p>',
}
