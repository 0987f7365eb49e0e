const surnames = '陈林黄张吴王李郑刘杨许苏周蔡叶朱何曾谢洪'
const firstSigns = '子思嘉雨佳宇欣文诗俊梓晓语'
const lastSigns = '涵轩怡杰琪豪彤然宁凯婷睿萱阳悦航妍'

/** Another name for each number up to 4,420. */
export const nameOf = (number: number) =>
  [surnames, firstSigns, lastSigns].map((signs) => signs[(number * 7) % signs.length]).join('')
