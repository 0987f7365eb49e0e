function webAddress(url: string): URL | undefined {
  if (!/^(https?:\/)?\//i.test(url)) return undefined
  try {
    return new URL(url, location.href)
  } catch {
    return undefined
  }
}

export const isBesideApp = (url: string): boolean => webAddress(url)?.origin === location.origin

/** What a web page tells the app, with more fields for some types. */
export interface WebPageMessage {
  type?: string
}

/** Pages made for a phone's web view put their message into `data`, a list, or both. */
const messageIn = (posted: unknown): WebPageMessage =>
  [(posted as { data?: unknown } | null)?.data ?? posted].flat()[0] ?? {}

/**
 * Shows a web page in a frame and passes on what it sends with `parent.postMessage`. An address that is
 * neither http nor https leaves the frame blank. Gives the function that ends the listening.
 */
export function openFrame(
  frame: HTMLIFrameElement,
  url: string,
  onMessage: (message: WebPageMessage) => void,
): () => void {
  const address = webAddress(url)
  if (!address) return () => {}

  const listen = ({ source, origin, data }: MessageEvent) => {
    if (source === frame.contentWindow && origin === address.origin) onMessage(messageIn(data))
  }
  window.addEventListener('message', listen)
  frame.src = address.href
  return () => window.removeEventListener('message', listen)
}
