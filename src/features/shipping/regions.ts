/** The statistical divisions down to the counties. Provinces have codes of six digits, cities and areas of twelve. */
export type RegionTable = {
  province: string
  code: string
  citys: { city: string; code: string; areas: { area: string; code: string }[] }[]
}[]

/** Codes and names, by the first digits of the division above them. Codes are numbers, so they come in order. */
function byBeginning(names: Record<string, string>, digits: number): Record<string, [string, string][] | undefined> {
  const groups: Record<string, [string, string][]> = {}
  for (const entry of Object.entries(names)) (groups[entry[0].slice(0, digits)] ??= []).push(entry)
  return groups
}

const long = (code: string) => `${code}000000`

async function makeTable(): Promise<RegionTable> {
  const { areaList } = await import('@vant/area-data')
  const cities = byBeginning({ ...areaList.city_list, 133100: '雄安新区' }, 2)
  const counties = byBeginning(areaList.county_list, 4)

  function cityOf([code, city]: [string, string]) {
    // A city without areas is its own.
    const areas = (counties[code.slice(0, 4)] ?? [[code, city]]).map(([code, area]) => ({ area, code: long(code) }))
    return { city, code: long(code), areas }
  }

  return Object.entries(areaList.province_list).map(([code, province]) => ({
    province,
    code,
    citys: cities[code.slice(0, 2)]?.map(cityOf) ?? [],
  }))
}

let table: RegionTable | undefined

export const loadRegions = async (): Promise<RegionTable> => (table ??= await makeTable())
