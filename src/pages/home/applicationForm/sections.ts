import type { AdviceBubble, CollegeRecord } from '@/common/api/college'

/** What the bot tells of a college: each section that has a picture. */
export function sectionsOf({ content, situation, school, environment }: CollegeRecord): AdviceBubble['messList'] {
  return [
    { name: '院校简介', imgOld: '', img: content || '' },
    { name: '招生情况', imgOld: school || '', img: situation || '' },
    { name: '院校环境', imgOld: '', img: environment || '' },
  ].filter(({ imgOld, img }) => imgOld || img)
}
