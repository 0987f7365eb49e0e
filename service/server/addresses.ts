/**
 * Pictures and files stand in the data by their path ("/zembrit/…"). They leave with the host that the app has
 * reached the service by, since on a phone the app's own pages come from elsewhere.
 */
export const withAddresses = (text: string, host: string) =>
  text.replace(/(?<=["#,])\/(?=(zembrit|files|preview)\b)/g, `http://${host}/`)
