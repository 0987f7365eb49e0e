/** An id leaves as a number, as databases number their records. Users whose id is a name keep that. */
export const numbered = (id: unknown) => (typeof id === 'string' && /^[1-9]\d{0,14}$/.test(id) ? Number(id) : id)

export const isIdName = (name: string) => /^(id|province|business)$|Id$/.test(name)

/** What the app gets to read: a reply, a message, or a record that another one holds as a text. */
export const toJson = (value: unknown): string =>
  JSON.stringify(value, (name, field) => (isIdName(name) ? numbered(field) : field))

/**
 * Pictures and files stand in the data by their path ("/zembrit/…"). They leave with the host that the app has
 * reached the service by, since on a phone the app's own pages come from elsewhere.
 */
export const withAddresses = (text: string, host: string) =>
  text.replace(/(?<=["#,])\/(?=(zembrit|files|preview)\b)/g, `http://${host}/`)
