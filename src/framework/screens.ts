/** Where the code of the screens comes from. */
export interface Screens {
  atHand: Record<string, object>
  fetch(path: string): Promise<object>
}

let screens: Screens

export function takeScreensFrom(source: Screens): void {
  screens = source
}

export const isLoaded = (path: string): boolean => path in screens.atHand

/** The screen at a path: at once when its code is there. */
export const loadScreen = (path: string): object | Promise<object> =>
  screens.atHand[path] ?? screens.fetch(path).then((screen) => (screens.atHand[path] = screen))
