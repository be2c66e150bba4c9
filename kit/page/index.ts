import { createMemoryStore, type CookieJar, type PageLink, type TextStore } from './link'
import { fetchRelayed as sendRelayed } from './fetchRelayed'
import { whenOutdated } from './outdated'
import { persistentStorage } from './storage'

/**
 * The app's API for pages in its web views. In a plain browser tab messages and navigation do nothing, and what a page stores
 * lasts until it is closed.
 */
export type { CookieJar, TextStore } from './link'
export { copyText } from './copy'
export { fetchChangeStatus } from '../relayClient'
export { fetchFiles } from '../chunks'
export { encodeBody } from '../browser/encodeBody'
export { browserSockets as sockets } from '../browser/sockets'

interface PageMessage {
  action: string
  [field: string]: unknown
}

const link = findLink()

function findLink(): PageLink | undefined {
  try {
    return window.parent === window ? undefined : window.parent.linkOf?.(window)
  } catch {
    return undefined // another site has embedded the page
  }
}

export const isInApp = link !== undefined

const ready = new Promise<void>((resolve) => {
  if (document.readyState === 'complete') return resolve()
  document.addEventListener('DOMContentLoaded', () => resolve(), { once: true })
  addEventListener('load', () => resolve(), { once: true })
})

/** Calls the listener once the page's scripts have run, so that the app can call the functions they expose. */
export const whenReady = (listener: () => void): void => void ready.then(listener)

let pendingRequests = 0

/** Pauses the app's preloading until the response is there. */
export const fetchRelayed: typeof sendRelayed = (url, options) => {
  link?.awaits(++pendingRequests)
  return sendRelayed(url, options).finally(() => link?.awaits(--pendingRequests))
}

export const post = (message: PageMessage): void => link?.post(JSON.stringify(message))

/** Removes the app's loading state from the page. */
export const notifyRendered = (): void => link?.drawn()

/** Updates the title of the app to the page's heading. */
export const notifyTitleChange = (): void => link?.named()

/** Dims the app around the page as well, while a sheet dims the page. */
export const notifyDimmed = (isDimmed: boolean): void => link?.dim(isDimmed)

export const pages = {
  open: (path: string): void => link?.open(path),
  replace: (path: string): void => link?.replace(path),
  switchTab: (path: string): void => link?.switchTab(path),
  back: (count = 1): void => link?.back(count),
}

/** Sends an event from this floating page to its opener. */
export function emitTitleEvent(event: string, data?: unknown): void {
  const title = JSON.stringify({ event, timestamp: Date.now(), data })
  document.title = title
  link?.report(title)
}

/**
 * Calls the listener now and at each change. `isShown`: the native page around this one is in front; `isSeen`: the app is in
 * the foreground as well.
 */
export function watchVisibility(listener: (isShown: boolean, isSeen: boolean) => void): void {
  if (link) {
    expose('tellShown', listener)
    return listener(link.isShown(), link.isSeen())
  }
  const report = () => listener(true, !document.hidden)
  document.addEventListener('visibilitychange', report)
  report()
}

type PageFunction = (...values: never[]) => unknown

const exposed = new Map<string, PageFunction[]>()

/** Lets the app call a function of this page. Of several with one name, the app calls the latest. */
export function expose(name: string, pageFunction: PageFunction): () => void {
  const functions = exposed.get(name) ?? []
  exposed.set(name, functions)
  // Wrapped, because the same function may be exposed twice.
  const wrapper: PageFunction = (...values) => pageFunction(...values)
  functions.push(wrapper)
  Reflect.set(window, name, wrapper)
  return () => {
    const at = functions.indexOf(wrapper)
    if (at < 0) return
    functions.splice(at, 1)
    const last = functions.at(-1)
    if (last) Reflect.set(window, name, last)
    else Reflect.deleteProperty(window, name)
  }
}

/** Storage of this web view, which survives its reloads. */
export const viewStore: TextStore = link?.session ?? createMemoryStore()

/** Persistent storage that all web views share. */
export const sharedStore: TextStore = link?.lasting ?? persistentStorage

/** Cookies that all web views share. The browser never sends them to a server. */
export const cookies: CookieJar = link?.cookies ?? createMemoryCookies()

function createMemoryCookies(): CookieJar {
  const store = createMemoryStore()
  return { get: (name) => store.getItem(name) ?? '', set: store.setItem, remove: store.removeItem }
}

/** Links to other sites never replace a page of the app. */
function openLinksInNewTab({ target }: Event): void {
  const anchor = target instanceof Element ? target.closest('a') : null
  if (anchor && /^https?:$/.test(anchor.protocol) && anchor.origin !== location.origin)
    Object.assign(anchor, { target: '_blank', rel: 'noopener' })
}

/** Called before anything is rendered. */
export function installPageScript(): void {
  if (!link) return
  link.started()
  whenOutdated(() => location.reload())
  const fit = () => document.documentElement.style.setProperty('--phone-width', `${link.phoneWidth()}px`)
  fit()
  addEventListener('resize', fit)
  addEventListener('click', openLinksInNewTab, { capture: true })
  for (const touch of ['click', 'keydown'])
    addEventListener(touch, () => link.touched(), { capture: true, once: true })
  // Some phones apply `:active` only where a script listens for touches.
  document.addEventListener('touchstart', () => {}, { passive: true })
  // Frames share the browser's history with the app, whose entries are the app's pages, so a page in a frame adds none.
  history.pushState = history.replaceState
  addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented && !event.isComposing) link.pressBack()
  })
}
