/*
 * Makes up audio programmes and their episodes from fixed texts and stores nothing. `programmesOf`
 * pairs the series with the subjects of a category, and `sectionsOf` turns a programme's id into
 * chapters, without checking that such a programme exists.
 */
import type { AudioEpisode } from '@/common/api/audio'
import { cover, tune } from '../pictures/addresses'
import { numberOf } from '../random'
import { subjectsOf } from '../target/target'

/**
 * The position becomes part of the programme ids, and the first series is the recommended one, so
 * reordering changes both.
 */
const series: [name: string, icon: string, about: string][] = [
  ['考点带背', 'headphones-round-sound', '学霸带你把高频考点一句一句背下来，通勤、排队、睡前都能听。'],
  ['易错点十分钟', 'shield-warning', '每集讲透一个最容易丢分的地方：错在哪里，怎样一眼看出来。'],
  ['睡前复盘', 'moon-stars', '不讲新知识，只陪你把今天学过的内容在脑子里再过一遍。'],
]

/** Every subject has the same series. An id is "<category>-<subject>-<series>"; an episode's has its place added. */
export const programmesOf = (typeId: string) =>
  series.flatMap(([name, icon, about], place) =>
    subjectsOf(typeId).map((subject, turn) => ({
      id: `${typeId}-${subject.id}-${place}`,
      subjectId: subject.id,
      isRecommend: place === 0,
      name: `${subject.name} · ${name}`,
      img: cover(icon, [217, 160, 28, 262][(place + turn) % 4]),
      teacherId: String(turn % 3),
      content: `<p>${about}</p><h3>怎么听</h3><ul><li>第一遍跟着读，不求记住</li><li>第二遍先暂停，自己说出下一句</li><li>三天后再听一遍，查漏补缺</li></ul>`,
    })),
  )

const chapters = {
  '第一章 打好基础': ['先弄清考什么', '必背的核心概念'],
  '第二章 高频考点': ['年年都考的三类题', '容易混淆的说法', '考前最后过一遍'],
}

export function sectionsOf(
  programmeId: string,
): { name: string; subsectionList: (AudioEpisode & { playCount: number })[] }[] {
  // Runs on through the chapters to keep episode ids distinct within a programme: the second
  // chapter starts at 3.
  let place = 0
  return Object.entries(chapters).map(([name, episodes]) => ({
    name,
    subsectionList: episodes.map((name) => {
      const id = `${programmeId}-${++place}`
      // Episode 1 gets 20 seconds and episode 5 gets 56. A sixth would get 65, which doesn't fit
      // the time text with its fixed "00:".
      const seconds = 11 + place * 9
      return { id, name, url: tune(seconds), time: `00:${seconds}`, playCount: 200 + (numberOf(id) % 1800) }
    }),
  }))
}
