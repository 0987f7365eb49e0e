import type { Area } from '@/common/api/target'

interface Province extends Area {
  cities: string[]
}

const province = (id: string, name: string, cities: string): Province => ({ id, name, cities: cities.split(' ') })

/** The first one is the learning target of whoever has none yet. */
export const provinces = [
  province(
    '41',
    '河南省',
    '郑州 开封 洛阳 平顶山 安阳 鹤壁 新乡 焦作 濮阳 许昌 漯河 三门峡 南阳 商丘 信阳 周口 驻马店 济源',
  ),
  province('32', '江苏省', '南京 无锡 徐州 常州 苏州 南通 扬州'),
  province('33', '浙江省', '杭州 宁波 温州 嘉兴 绍兴 金华 台州'),
  province('37', '山东省', '济南 青岛 淄博 烟台 潍坊 济宁 临沂'),
  province('44', '广东省', '广州 深圳 珠海 佛山 东莞 惠州 湛江'),
  province('11', '北京市', '北京'),
  province('12', '天津市', '天津'),
  province('13', '河北省', '石家庄 唐山 保定 邯郸'),
  province('14', '山西省', '太原 大同 临汾'),
  province('15', '内蒙古自治区', '呼和浩特 包头 赤峰'),
  province('21', '辽宁省', '沈阳 大连 鞍山 锦州'),
  province('22', '吉林省', '长春 吉林 四平'),
  province('23', '黑龙江省', '哈尔滨 齐齐哈尔 大庆'),
  province('31', '上海市', '上海'),
  province('34', '安徽省', '合肥 芜湖 蚌埠 阜阳 安庆'),
  province('35', '福建省', '福州 厦门 泉州 漳州'),
  province('36', '江西省', '南昌 赣州 九江 上饶'),
  province('42', '湖北省', '武汉 宜昌 襄阳 荆州'),
  province('43', '湖南省', '长沙 株洲 衡阳 岳阳'),
  province('45', '广西壮族自治区', '南宁 柳州 桂林'),
  province('46', '海南省', '海口 三亚'),
  province('50', '重庆市', '重庆'),
  province('51', '四川省', '成都 绵阳 南充 宜宾'),
  province('52', '贵州省', '贵阳 遵义 毕节'),
  province('53', '云南省', '昆明 曲靖 大理'),
  province('54', '西藏自治区', '拉萨 日喀则'),
  province('61', '陕西省', '西安 宝鸡 咸阳'),
  province('62', '甘肃省', '兰州 天水 酒泉'),
  province('63', '青海省', '西宁 海东'),
  province('64', '宁夏回族自治区', '银川 吴忠'),
  province('65', '新疆维吾尔自治区', '乌鲁木齐 喀什 伊宁'),
]
