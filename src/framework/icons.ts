/** Icons that screens have brought, each with its picture. */
const known = new Set<string>()
let sheet: CSSStyleSheet | undefined

/** Makes classes of icons. The build calls this for every file that names some. */
export function addIcons(icons: Record<string, string>): void {
  if (typeof document === 'undefined') return
  sheet ??= document.head.appendChild(document.createElement('style')).sheet!
  for (const [name, picture] of Object.entries(icons)) {
    if (!known.has(name)) sheet.insertRule(`.${name}{--icon:${picture}}`)
    known.add(name)
  }
}
