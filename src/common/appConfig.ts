/**
 * The addresses of the service. They are settings of the build (`.env`); an address without a host
 * belongs to the host that serves the app.
 */

const setting = (name: string, usual: string): string => import.meta.env?.[`VITE_${name}`] || usual

function addressOf(setting: string, protocol = ''): string {
  const { href } = new URL(setting, location.origin)
  return protocol ? href.replace(/^http/, protocol) : href
}

/** Sends requests, uploads and AI streams to the test server; everything else stays. */
export const isTestVersion = setting('TEST_VERSION', '') === '1'

export const APPBASEURL = addressOf(setting('APPBASEURL', '/app/'))
export const TESTAPPBASEURL = addressOf(setting('TESTAPPBASEURL', '/app/'))
export const SOCKETURL = addressOf(setting('SOCKETURL', '/websocket/'), 'ws')
export const APPIMGBASEURL = addressOf(setting('APPIMGBASEURL', '/zembrit/'))
export const REPORTH5URL = addressOf(setting('REPORTH5URL', '/reportH5'))
/** The folder of those pictures of staff that come without a host. */
export const STAFFHEADURL = addressOf(setting('STAFFHEADURL', '/appTest/'))

/** The web site that shared links lead to. */
export const WEBROOT = addressOf(setting('WEBROOT', '/')).replace(/\/$/, '')

/** The outside chat bot: its server, and the share code that selects it. */
export const CHATBOT_PAGE = `${addressOf(setting('CHATBOT_SERVER', '/')).replace(/\/$/, '')}/chatbot/${setting('CHATBOT_CODE', '')}`

/** The base of every API address. */
export const baseUrl = isTestVersion ? TESTAPPBASEURL : APPBASEURL

/** The customer service's number, for when the service names none. */
export const SERVICE_PHONE = setting('SERVICE_PHONE', '400-820-0700')
export const DOWNLOAD_PAGE = setting('DOWNLOAD_PAGE', `${WEBROOT}/download.html`)
export const LOGISTICS_FORM = { id: setting('LOGISTICS_PROGRAM', ''), path: setting('LOGISTICS_FORM', '') }
export const LEGAL_FOOTER = setting('LEGAL_FOOTER', '').split('|')
