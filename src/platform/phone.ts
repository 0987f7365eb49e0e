import { registerPlugin } from '@capacitor/core'

/** The app's own native side: what no published plugin does. */
interface PhonePlugin {
  /** Sends a file as the body of a POST request and gives the reply's text, whatever its status. */
  post(options: { url: string; path: string; headers: Record<string, string>; timeout: number }): Promise<{ body: string }>
  saveImage(options: { path: string }): Promise<void>
}

export const Phone = registerPlugin<PhonePlugin>('Phone')
