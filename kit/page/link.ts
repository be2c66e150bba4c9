/** Contains the app's own pages for web views and nothing else. */
export const packageFolder = '/hybrid/html/'

/**
 * What the app provides to each of its own pages in a web view; only texts and numbers are passed. Page and app may be of
 * different versions, so members keep their names.
 */
export interface PageLink {
  /** All scripts of the page have loaded. */
  started(): void
  /** The user has tapped the page or pressed a key. */
  touched(): void
  /** A message for the native page around the view, as JSON text. */
  post(message: string): void
  /** A title event, as JSON text. */
  report(title: string): void
  /** The page has rendered its content. */
  drawn(): void
  /** The page's heading has changed. */
  named(): void
  /** A sheet dims the page, or no longer does. */
  dim(isDimmed: boolean): void
  open(path: string): void
  replace(path: string): void
  switchTab(path: string): void
  back(pages: number): void
  pressBack(): void
  readonly session: TextStore
  /** Missing in an app that was opened before its last update. */
  readonly lasting?: TextStore
  readonly cookies: CookieJar
  phoneWidth(): number
  /** The number of responses that the page waits for has changed. */
  awaits(pendingCount: number): void
  /** Is the native page around the view in front? The app calls `tellShown` of the page when this or `isSeen` changes. */
  isShown(): boolean
  /** Is it in front, and the app in the foreground? */
  isSeen(): boolean
}

export type TextStore = Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear'>

export interface CookieJar {
  /** Returns an empty text for a missing cookie. */
  get(name: string): string
  /** Without `days` the cookie lasts until the app ends. */
  set(name: string, value: string, days?: number): void
  remove(name: string): void
}

declare global {
  interface Window {
    /** Returns the link of a page, for windows of the app's own web views only. */
    linkOf?(page: Window): PageLink | undefined
  }
}

export function createMemoryStore(): TextStore {
  const texts = new Map<string, string>()
  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, text) => void texts.set(key, String(text)),
    removeItem: (key) => void texts.delete(key),
    clear: () => texts.clear(),
  }
}
