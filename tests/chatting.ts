/*
 * Bundles the steps of a chat for the tests: `openTab` signs in and waits for the socket,
 * `openChat` goes on from there into a conversation, and the others write, record or attach within
 * it. They work on the page in front, so the chat has to be open first. `receive` and `compose` go
 * past the screen, through a socket of their own and through the browser's debugging protocol.
 */
import type { Locator } from '@playwright/test'
import { expect, type Account, type Phone } from './journey'

/** What a user does on a chat page. */

export const log = (phone: Phone) => phone.front.getByRole('log')
export const input = (phone: Phone) => phone.front.getByRole('textbox', { name: '消息' })
export const rowOf = (phone: Phone, name: string) => phone.front.locator('article', { hasText: name })

export async function openTab(phone: Phone, account: Account): Promise<void> {
  await phone.signIn(account)
  // The wait starts before the page opens, as the socket may connect during loading.
  const connected = phone.page.waitForEvent('websocket')
  await phone.open('pages/message/index/index')
  await connected
  await phone.see('没有更多了')
  await phone.answered()
}

export async function openChat(phone: Phone, account: Account, name: string): Promise<void> {
  await openTab(phone, account)
  await phone.press(name)
  await input(phone).waitFor()
  await phone.answered()
}

export async function say(phone: Phone, text: string): Promise<void> {
  await input(phone).fill(text)
  await phone.pressNamed('发送')
  // The empty field shows that the app has taken the text, not that it has arrived: it empties
  // over a dead line too.
  await expect(input(phone)).toHaveValue('')
}

/** Another user writes to `student`, without a phone of their own. */
export async function receive(phone: Phone, userId: string, ...texts: string[]): Promise<void> {
  const frames = texts.map((content, place) => ({
    messageType: '4',
    otherId: 'student',
    type: '1',
    id: `n${place}`,
    content,
  }))
  // Replacing the first `http` turns http into ws and https into wss.
  const address = `${phone.url.replace('http', 'ws')}/websocket/${userId}`
  await phone.page.evaluate(
    async ({ address, frames }) => {
      const socket = new WebSocket(address)
      await new Promise((resolve) => (socket.onopen = resolve))
      for (const frame of frames) socket.send(JSON.stringify(frame))
    },
    { address, frames },
  )
}

/** Types so that the keyboard still composes the word, as it does with pinyin. */
export async function compose(phone: Phone, word: string, field = input(phone)): Promise<void> {
  await field.focus()
  const keyboard = await phone.page.context().newCDPSession(phone.page)
  // The cursor stands behind the word and nothing confirms it, so the field shows text that is not
  // yet entered.
  await keyboard.send('Input.imeSetComposition', { text: word, selectionStart: word.length, selectionEnd: word.length })
  await keyboard.detach()
}

/** Keeps a finger on a thing until something has happened. */
export async function hold(phone: Phone, thing: Locator, until: () => Promise<unknown>): Promise<void> {
  // The page has to stand still, or the finger would come down where the thing no longer is.
  await phone.atRest()
  await thing.hover()
  await phone.page.mouse.down()
  await until()
  await phone.page.mouse.up()
}

/** The microphone hears a minute in a second. */
export async function hurryMicrophone(phone: Phone): Promise<void> {
  await phone.page.addInitScript(() => {
    const { get } = Object.getOwnPropertyDescriptor(BaseAudioContext.prototype, 'sampleRate')!
    const { postMessage } = Worker.prototype
    Object.defineProperty(BaseAudioContext.prototype, 'sampleRate', {
      get() {
        // A rate of 48000 is reported as 800, so a second of sound passes for a minute.
        return get!.call(this) / 60
      },
    })
    Worker.prototype.postMessage = function (order) {
      // Orders with samples get the true rate back, 800 times 60, so that the worker handles the
      // sound at its real speed.
      postMessage.call(this, order.samples ? { ...order, sampleRate: order.sampleRate * 60 } : order)
    }
  })
}

type Picked = { name: string; mimeType: string; buffer: Buffer }

export async function pick(phone: Phone, tool: string, files: Picked[] | string[]): Promise<void> {
  // The tools are opened only if they are not there yet, so several files can be picked in a row.
  if (!(await phone.find(tool).count())) await phone.pressNamed('更多')
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.press(tool)
  await (await chooser).setFiles(files)
}

export const photo = (name: string): Picked => ({
  name,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="50"><circle cx="20" cy="25" r="15"/></svg>',
  ),
})

export const copied = (phone: Phone) => phone.page.evaluate(() => window.zembritPhone?.done?.writeClipboard)
