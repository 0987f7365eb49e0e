import presetWind3 from '@unocss/preset-wind3'
import { defineConfig, type UtilObject } from 'unocss'

/**
 * Lengths are in rpx, 1/750 of the screen's width: `p-32` is 32 rpx. The root element's font
 * size is 100 rpx, so that 1 rpx is 0.01 rem.
 */
export function rpxToRem(value: string): string {
  return value.replace(/(-?[\d.]+)rpx/g, (_, length) => `${+(length / 100).toFixed(4)}rem`)
}

/** The preset counts a bare number as quarters of a rem; here it is that number of rpx. */
function countInRpx({ entries }: UtilObject): void {
  for (const entry of entries) {
    if (typeof entry[1] !== 'string') continue
    entry[1] = rpxToRem(entry[1].replace(/(-?[\d.]+)rem/g, (_, length) => `${+(length * 4).toFixed(4)}rpx`))
  }
}

const wind = presetWind3({ preflight: false })

/**
 * The preset hands values through custom properties, and resets fifty of them on every element, which is a fifth of
 * the time a screen takes to be styled. Here the values are written in. So one element takes one class of a kind:
 * `rotate-45 scale-70` don't add up, nor do two filters or shadows.
 */
function writeValuesIn(utility: UtilObject): void {
  const resets = wind.theme!.preflightBase!
  const values = { ...resets, ...Object.fromEntries(utility.entries) }
  const isHanded = (name: string) => name in resets || (/^--un-\w+-opacity$/.test(name) && name in values)
  const write = (value: unknown): string =>
    String(value).replace(/var\((--un-[\w-]+)\)/g, (whole, name) =>
      isHanded(name) ? write(values[name]).replace(/ *!important/, '') : whole,
    )
  // Even a step of nothing into the depth would give the element a layer of its own.
  const idleSteps = /(translate|rotate|skew)[XYZ]?\(0\)|scale[XYZ]\(1\)|(scale|rotate)Z\(.*?\)/g
  utility.entries = utility.entries
    .filter(([name]) => !isHanded(name))
    .map(([name, value]) => [name, name === 'transform' ? write(value).replace(idleSteps, '').trim() : write(value)])
}

/** Chrome before 111 and iOS before 16.2 draw no gradient at all that names the space it blends in. */
function blendPlainly({ entries }: UtilObject): void {
  for (const entry of entries) if (entry[0] === '--un-gradient-shape') entry[1] = `${entry[1]}`.replace(' in oklch', '')
}

const accents = { primary: '#478BFF', good: '#29CB95', bad: '#F23F3F', warm: '#FF9F43' }

export default defineConfig({
  content: { pipeline: { include: [/\.(vue|ts)($|\?)/] } },
  presets: [wind],
  theme: {
    colors: {
      ground: 'var(--ground)',
      panel: 'var(--panel)',
      soft: 'var(--soft)',
      line: 'var(--line)',
      ink: 'var(--ink)',
      faint: 'var(--faint)',
      ...accents,
    },
    // As text the accents are deeper, so that they read in daylight. Icons keep the fills, as does `text-fill-good`.
    textColor: {
      primary: 'var(--primary-text)',
      good: 'var(--good-text)',
      bad: 'var(--bad-text)',
      warm: 'var(--warm-text)',
      fill: accents,
    },
  },
  shortcuts: {
    'card': 'mx-32 mb-24 p-32 rounded-32 bg-panel text-ink',
    'center': 'flex items-center justify-center',
    'btn': 'center min-h-80 px-40 rounded-full text-30 font-medium active:opacity-80 transition-opacity',
    'btn-primary': 'btn bg-primary text-white disabled:btn-off',
    'btn-offer': 'btn flex-1 min-h-92 bg-bad text-white',
    'btn-plain': 'btn bg-panel text-ink disabled:btn-off',
    'btn-soft': 'btn bg-soft',
    'btn-icon': 'center w-80 h-80',
    // A button whose time has not come: grey, and still to be read.
    'btn-off': '!bg-line !text-faint',
    // On the dark ground of a game.
    'btn-gold': 'btn min-h-96 px-24 bg-#FFD45C text-32 text-#231c66 font-semibold',
    'btn-glass': 'btn min-h-96 px-24 bg-white/15 text-32 text-white',
    // Smaller than a finger, so it can be touched a little beside itself, as can a chip.
    'btn-small':
      'relative shrink-0 center h-56 px-28 whitespace-nowrap rounded-full text-26 font-medium active:opacity-80 before:(content-empty absolute inset-x-0 -inset-y-12)',
    'btn-small-primary': 'btn-small bg-primary text-white disabled:btn-off',
    // The buttons at the end of a page stay in reach while it scrolls, on a ground that lies behind the home bar too.
    'page-foot':
      'sticky bottom-0 z-10 flex gap-24 mt-auto mb-[calc(-1*var(--home-bar))] px-32 pt-24 pb-[calc(32rpx+var(--home-bar))] bg-ground',
    'chip':
      'relative center min-h-64 px-28 rounded-full text-26 bg-soft text-ink before:(content-empty absolute inset-x-0 -inset-y-8)',
    'chip-on': 'bg-primary! text-white!',
    'chosen-ring': 'shadow-[0_0_0_4px_#478BFF]',
    'title': 'text-34 font-semibold text-ink',
    'row-title': 'line-clamp-2 text-30 leading-snug font-semibold',
    'note': 'text-24 text-faint',
    // What somebody else wrote stays in its box, also a word without an end or a tower of accents.
    'user-text': 'min-w-0 break-words overflow-hidden',
    'price': 'text-bad font-semibold',
    // One of the rows of a card, with a line between each two.
    'ruled': 'border-t-1px border-line first:border-t-0',
    'avatar': 'rounded-full object-cover bg-soft',
    'cover': 'rounded-24 object-cover bg-soft',
    // A word about a row, in the colours that it is given.
    'tag': 'px-14 py-2 rounded-12 text-22',
    'unread-count': 'center min-w-32 h-32 px-8 rounded-full bg-bad text-white text-20',
  },
  postprocess: [countInRpx, writeValuesIn, blendPlainly],
})
