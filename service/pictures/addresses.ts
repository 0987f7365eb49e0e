/*
 * The addresses of drawn pictures and sounds, for the seeds. A hue is an angle on the colour wheel: blue is 217, green
 * 160, orange 28.
 */

/** An icon of the fluent-emoji-flat set by its name, or with the prefix "solar:" one of the solar set. */
export const picture = (icon: string) => `/zembrit/icon/${icon}.png`

/** An animal's face on a soft round ground: one of the animals by name, or any text, which chooses one. */
export const avatar = (who: string) => `/zembrit/avatar/${who}.png`

/** As `avatar`, but the animal moves. */
export const livelyAvatar = (who: string) => `/zembrit/lively/${who}.gif`

/** A sheet with an icon as for `picture`, a title and a few numbered lines. */
export const poster = (icon: string, hue: number, title: string, lines: string[]) =>
  `/zembrit/poster/${hue}/${icon}.png?${new URLSearchParams([['title', title], ...lines.map((line) => ['line', line])])}`

/** A soft gradient with a white icon of the solar set: the cover of a course, a paper or a book. */
export const cover = (icon: string, hue = 217) => `/zembrit/cover/${hue}/${icon}.png`

/** What users take pictures of: a thing, named as for `picture`, on a table in front of a wall of the hue. */
export const snapshot = (icon: string, hue: number) => `/zembrit/snapshot/${hue}/${icon}.png`

/** A medal on its ribbon, with an icon as for `picture`. */
export const medal = (icon: string, hue: number) => `/zembrit/badge/${hue}/${icon}.png`

/** A wide gradient with an icon as for `picture` and texts, for carousels. */
export const banner = (icon: string, hue: number, texts: { title: string; note?: string; button?: string }) =>
  `/zembrit/banner/${hue}/${icon}.png?${new URLSearchParams(texts)}`

/** A flat gradient with a coloured icon and texts, for offers between lists. */
export const strip = (icon: string, hue: number, texts: { title: string; note: string }) =>
  `/zembrit/strip/${hue}/${icon}.png?${new URLSearchParams(texts)}`

/** A short sound, by what it is for: "right", "wrong", "bell", "knock" or "music"; or a loop of `ambience.ts`. */
export const sound = (kind: string) => `/zembrit/sound/${kind}.wav`

/** A calm tune of the given seconds, 60 at most: it stands in for a recorded lesson. */
export const tune = (seconds: number) => sound(`tune-${seconds}`)

/** A video that counts thirty seconds: the same one under any name. */
export const clip = (name = 'clip') => `/zembrit/video/${name}.mp4`

/** A QR code of a text. A path, such as "/zembrit/#/pages/home/index", gets the service's host in front. */
export const qrCode = (text: string) => `/zembrit/qr.png?${new URLSearchParams({ text })}`
