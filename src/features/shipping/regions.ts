/** The statistical divisions down to the counties. Provinces have codes of six digits, cities and areas of twelve. */
export type RegionTable = {
  province: string
  code: string
  citys: { city: string; code: string; areas: { area: string; code: string }[] }[]
}[]

/** Of names by code, those below the division whose code begins so. Codes are numbers, so they come in order. */
const within = (names: Record<string, string>, prefix: string) =>
  Object.entries(names).filter(([code]) => code.startsWith(prefix))

const long = (code: string) => `${code}000000`

async function makeTable(): Promise<RegionTable> {
  const { areaList } = await import('@vant/area-data')
  const cities = { ...areaList.city_list, 133100: '雄安新区' }

  function cityOf([code, city]: [string, string]) {
    const counties = within(areaList.county_list, code.slice(0, 4))
    // A city without areas is its own.
    const areas = (counties.length ? counties : [[code, city]]).map(([code, area]) => ({ area, code: long(code) }))
    return { city, code: long(code), areas }
  }

  return Object.entries(areaList.province_list).map(([code, province]) => ({
    province,
    code,
    citys: within(cities, code.slice(0, 2)).map(cityOf),
  }))
}

let table: RegionTable | undefined

export const loadRegions = async (): Promise<RegionTable> => (table ??= await makeTable())
