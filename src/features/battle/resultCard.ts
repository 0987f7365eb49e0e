import { pkResults, type Completion, type Figure, type Team } from '@/common/api/battle'
import { whole } from '@/common/numbers'
import { formatTime } from './figures'
import { bothTeams, kindOf } from './kinds'
import type { Side, Standing } from './standing'

interface Banner {
  title: string
  icon: string
  isVictory?: boolean
  /** What one of the sides wears. */
  mark?: { team?: Team; icon: string }
}

const victory = { icon: 'i-fluent-emoji-flat-trophy', isVictory: true }
const crown = 'i-fluent-emoji-flat-crown'

export function bannerOf({ result = '', own }: Standing): Banner | undefined {
  const banners: Record<string, Banner> = {
    [pkResults.waiting]: { title: '等待对方完成中…', icon: 'i-fluent-emoji-flat-hourglass-not-done' },
    [pkResults.draw]: { title: '皆大欢喜  双方平局', icon: 'i-fluent-emoji-flat-handshake' },
    // A teacher's record tells the result of the home team.
    [pkResults.won]: {
      title: `恭喜${own ? '你' : '主队'}获得胜利`,
      ...victory,
      mark: { team: own ?? '1', icon: crown },
    },
    [pkResults.lost]: own
      ? {
          title: '再接再厉',
          icon: 'i-fluent-emoji-flat-flexed-biceps',
          mark: { team: own, icon: 'i-fluent-emoji-flat-cloud-with-rain' },
        }
      : { title: '恭喜客队获得胜利', ...victory, mark: { team: '2', icon: crown } },
  }
  return banners[result]
}

/** Nothing while it is open. Of two players the user's own score is known at once. */
export function scoreOf({ type, result, sides, own }: Standing, team: Team): number | undefined {
  const isKnown = result !== pkResults.waiting || (team === own && !kindOf(type).isTeam)
  return isKnown ? whole(sides[team].score) : undefined
}

/** The lines below the scores: what is compared, then red's value and blue's. */
export function rowsOf(standing: Standing, completion?: Completion): [label: string, ...values: Figure[]][] {
  const { type, result, own, sides, myScore } = standing
  const both = (value: (side: Side) => Figure) =>
    bothTeams.map((team) => (result === pkResults.waiting && own && team !== own ? '- -' : value(sides[team])))

  const rows: ReturnType<typeof rowsOf> = [['答对题数', ...both(({ right }) => whole(right))]]
  if (!kindOf(type).isTeam) return [...rows, ['答题时间', ...both(({ time }) => formatTime(time))]]
  if (own) rows.push(['我的得分', ...bothTeams.map((team) => (team === own ? whole(myScore) : ''))])
  if (completion) {
    const { homeCount, homeSum, visitingCount, visitingSum } = completion
    rows.push([
      '完成人数',
      `${whole(homeCount)} / ${whole(homeSum)}`,
      `${whole(visitingCount)} / ${whole(visitingSum)}`,
    ])
  }
  return rows
}
