/** The app's own pages for web views lie here, and nothing else does. */
export const packageFolder = '/hybrid/html/'

/** What the app gives to each of its own pages in a web view. Only texts and numbers cross the border. */
export interface PageLink {
  /** All scripts that make the page have come. */
  started(): void
  /** Its user has done something. */
  touched(): void
  /** A message for the native page around the view, as JSON text. */
  post(message: string): void
  /** A title event, as JSON text. */
  report(title: string): void
  /** The page has something to show. */
  drawn(): void
  /** The page has another heading now. */
  named(): void
  /** A panel of the page dims it, or no longer does. */
  dim(isDimmed: boolean): void
  open(path: string): void
  replace(path: string): void
  switchTab(path: string): void
  back(pages: number): void
  pressBack(): void
  readonly session: TextStore
  /** An app that was opened before its last update has none. */
  readonly lasting?: TextStore
  readonly cookies: CookieJar
  phoneWidth(): number
  /** So many answers are still on their way to the page. */
  awaits(answers: number): void
  /** Is the native page around the view in front? The page's own function `tellShown` hears of each change of these two. */
  isShown(): boolean
  /** Is it in front, and the app as well? */
  isSeen(): boolean
}

/** The part of the browser's own stores that pages use. */
export type TextStore = Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear'>

export interface CookieJar {
  /** Empty when there is none. */
  get(name: string): string
  /** Without days it lasts until the app ends. */
  set(name: string, value: string, days?: number): void
  remove(name: string): void
}

declare global {
  interface Window {
    /** Where a page finds its link: the app answers to the windows of its own web views only. */
    linkOf?(page: Window): PageLink | undefined
  }
}

export function textStore(): TextStore {
  const texts = new Map<string, string>()
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, String(text)),
    removeItem: (key) => void texts.delete(key),
    clear: () => texts.clear(),
  }
}
