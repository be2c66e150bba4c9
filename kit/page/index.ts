import { textStore, type CookieJar, type PageLink, type TextStore } from './link'
import { fetchRelayed as ask } from './fetchRelayed'
import { whenOutdated } from './outdated'
import { persistentStorage } from './storage'

/**
 * The app as a page inside one of its web views sees it. In a plain browser tab there is no app around: then
 * messages and navigation go nowhere, and what a page stores lasts until it is closed.
 */
export type { CookieJar, TextStore } from './link'
export { copyText } from './copy'
export { fetchChangeStatus } from './fetchRelayed'
export { fetchFiles } from '../parts'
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
    return undefined // a foreign site has put the page into a frame
  }
}

/** Does the page run inside the app? */
export const isInApp = link !== undefined

const ready = new Promise<void>((resolve) => {
  if (document.readyState === 'complete') return resolve()
  document.addEventListener('DOMContentLoaded', () => resolve(), { once: true })
  addEventListener('load', () => resolve(), { once: true })
})

/** Runs once the page's own scripts have run, so the app finds the functions that it may call in answer. */
export const whenReady = (listener: () => void): void => void ready.then(listener)

let answers = 0

/** Asks a back end of the app, and lets the app know that this page waits for the answer. */
export const fetchRelayed: typeof ask = (url, options) => {
  link?.awaits(++answers)
  return ask(url, options).finally(() => link?.awaits(--answers))
}

/** Sends a message to the native page around this one. */
export const post = (message: PageMessage): void => link?.post(JSON.stringify(message))

/** The page has something to show: what the app has laid over it can go. */
export const notifyRendered = (): void => link?.drawn()

/** The page has another heading: the app is called by it as long as it shows the page. */
export const notifyTitleChange = (): void => link?.named()

/** A panel dims the page, or no longer does: the app does the same to all that it shows around it. */
export const notifyDimmed = (isDimmed: boolean): void => link?.dim(isDimmed)

/** The pages of the app; the native page around this one isn't asked. */
export const pages = {
  open: (path: string): void => link?.open(path),
  replace: (path: string): void => link?.replace(path),
  switchTab: (path: string): void => link?.switchTab(path),
  back: (count = 1): void => link?.back(count),
}

/** Tells the opener of this floating page what happened in it. */
export function emitTitleEvent(event: string, data?: unknown): void {
  const title = JSON.stringify({ event, timestamp: Date.now(), data })
  document.title = title
  link?.report(title)
}

/**
 * Tells whether the native page around this one is in front, and whether the app is as well, now and at each change. A
 * browser tab is its own app.
 */
export function watchVisibility(tell: (isShown: boolean, isSeen: boolean) => void): void {
  if (link) {
    expose('tellShown', tell)
    return tell(link.isShown(), link.isSeen())
  }
  const look = () => tell(true, !document.hidden)
  document.addEventListener('visibilitychange', look)
  look()
}

type PageFunction = (...values: never[]) => unknown

const owners = new Map<string, PageFunction[]>()

/**
 * Lets the app call a function of this page. Of several with one name, the one exposed last is called. The
 * answer takes it back.
 */
export function expose(name: string, step: PageFunction): () => void {
  const steps = owners.get(name) ?? []
  owners.set(name, steps)
  // A function of its own for each call: the same one may be exposed twice.
  const own: PageFunction = (...values) => step(...values)
  steps.push(own)
  Reflect.set(window, name, own)
  return () => {
    const at = steps.indexOf(own)
    if (at < 0) return
    steps.splice(at, 1)
    const last = steps.at(-1)
    if (last) Reflect.set(window, name, last)
    else Reflect.deleteProperty(window, name)
  }
}

/** Texts of this one web view. They survive its reloads and end with it. */
export const viewStore: TextStore = link?.session ?? textStore()

/** The browser's own store, as far as it takes anything. All web views share it. */
export const sharedStore: TextStore = link?.lasting ?? persistentStorage

/** Texts that all web views share, kept over restarts and never sent anywhere by themselves. */
export const cookies: CookieJar = link?.cookies ?? memoryJar()

function memoryJar(): CookieJar {
  const jar = textStore()
  return { get: (name) => jar.getItem(name) ?? '', set: jar.setItem, remove: jar.removeItem }
}

/** Another site never takes the place of a page of the app. */
function leadOutside({ target }: Event): void {
  const anchor = target instanceof Element ? target.closest('a') : null
  if (anchor && /^https?:$/.test(anchor.protocol) && anchor.origin !== location.origin)
    Object.assign(anchor, { target: '_blank', rel: 'noopener' })
}

/** Fits the document into the app. Called before anything is drawn. */
export function installPageScript(): void {
  if (!link) return
  link.started()
  whenOutdated(() => location.reload())
  const fit = () => document.documentElement.style.setProperty('--phone-width', `${link.phoneWidth()}px`)
  fit()
  addEventListener('resize', fit)
  addEventListener('click', leadOutside, { capture: true })
  for (const touch of ['click', 'keydown'])
    addEventListener(touch, () => link.touched(), { capture: true, once: true })
  // Some phones show that a button is touched only where a script listens.
  document.addEventListener('touchstart', () => {}, { passive: true })
  // All frames share one history with the app, whose steps are the app's pages: a page in a frame adds none.
  history.pushState = history.replaceState
  addEventListener('keydown', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented && !event.isComposing) link.pressBack()
  })
}
