/** Icons that screens have brought. */
const known = new Set<string>()
const unprepared: string[] = []
let sheet: CSSStyleSheet | undefined

/** Makes classes of icons. The build calls this for every file that names some. */
export function addIcons(icons: Record<string, string>): void {
  if (typeof document === 'undefined') return
  sheet ??= document.head.appendChild(document.createElement('style')).sheet!
  for (const [name, picture] of Object.entries(icons)) {
    if (known.has(name)) continue
    known.add(name)
    unprepared.push(name)
    // A rule keeps the picture that it names itself. One in a custom property is read anew for every element.
    sheet.insertRule(`.${name}{${name.startsWith('i-solar-') ? '-webkit-mask-image' : 'background-image'}:${picture}}`)
  }
}

/** How long `prepareIcons` may hold the phone, in ms. */
const slice = 25

/**
 * The first use of an icon makes the browser build a whole document for its picture: thirty of them hold up a screen
 * for a quarter of a second on a modest phone. This uses some ahead, unseen, and tells whether any are left.
 */
export function prepareIcons(): boolean {
  if (!unprepared.length) return false
  const probe = document.body.appendChild(document.createElement('i'))
  const end = performance.now() + slice
  do {
    probe.className = unprepared.shift()!
    void getComputedStyle(probe).backgroundImage
  } while (unprepared.length && performance.now() < end)
  probe.remove()
  return unprepared.length > 0
}
