import { pausePreloading } from '../preloading'
import type { EmbeddedView, TitleEvent, WebMessage } from '../pages'
import { packageFolder, createMemoryStore, type PageLink } from '../page/link'
import { persistentStorage } from '../page/storage'
import { addEntryAfterTap, addHistoryEntry, pressBack, pressEscape } from './backpress'
import { webCookies } from './cookies'
import { isAppShown } from './foreground'
import { protectFocus, toggleOutsideFrames } from './outsideFrames'
import { parseUrl } from '../url'
import { measures } from './measures'
import { updateTitle } from './title'
import { splitAddress } from './page'
import { isLeaving, pages } from './stack'

interface FrameListeners {
  /** From a page of the package. */
  message(message: WebMessage): void
  /** From any other site: untrusted. */
  outsideMessage(message: WebMessage, origin: string): void
  title(event: TitleEvent): void
  /** The scripts of a page of the package have loaded. */
  started?(): void
  /** A page of the package has rendered its content. */
  rendered?(): void
  /** A sheet of such a page dims it, or no longer does. */
  dimmed?(isDimmed: boolean): void
  /** Is the native page around the frame in front? */
  isShown?(): boolean
  /** Is another page or a pop-up above that page? */
  isBelow?(): boolean
}

export interface Frame extends EmbeddedView {
  /** Has the page of the package loaded with its scripts? `undefined` while it is loading. Resets at each call. */
  hasStarted(): boolean | undefined
  /** Replaces the page without a new entry in the browser's history. */
  load(address: string): void
  /** Called when the native page around the frame or the app comes to the front or leaves it. */
  updateVisibility(isShown: boolean): void
  updateOutsideFrames(): void
  closeSheet(): void
  close(): void
}

type Page = Window & typeof globalThis

const links = new Map<HTMLIFrameElement, PageLink>()

window.linkOf = (page) => {
  for (const [element, link] of links) if (element.contentWindow === page) return link
  return undefined
}

export const isPackagePage = ({ origin, pathname }: URL | Location) =>
  origin === location.origin && pathname.startsWith(packageFolder)

/** Resolves an address, or returns `undefined` if a web view may not show it. */
export function webAddress(address: string): URL | undefined {
  const url = address ? parseUrl(address, location.href) : undefined
  return url && /^https?:$/.test(url.protocol) ? url : undefined
}

/** Browsers cache the app's own pages as long as the address contains the version of the app. */
function withVersion(url: URL): URL {
  const version = document.getElementById('settings')?.dataset.version
  if (version && isPackagePage(url) && !url.search) url.search = `v=${version}`
  return url
}

const identifier = /^[A-Za-z_$][\w$]*$/

export function openFrame(element: HTMLIFrameElement, listeners: FrameListeners): Frame {
  const storage = createMemoryStore()
  let target: URL | undefined
  let hasLeftPackage = false
  let hasStarted = false

  /**
   * Returns the page in the frame if it belongs to the package and the app has opened it. Another site can navigate its frame
   * to a page of the package, too, with a forged query.
   */
  function packagePage(): Page | undefined {
    const page = element.contentWindow as Page | null
    try {
      if (!page || !target || !isPackagePage(target)) return undefined
      // Until the first page has loaded, the frame is empty and can't contain another site.
      return page.location.href === 'about:blank' || isPackagePage(page.location) ? page : undefined
    } catch {
      return undefined // the browser blocks access to other sites
    }
  }

  /** Runs requests of the page in order, and never synchronously inside its own code. */
  function queued<Value>(action: (value: Value) => void): (value: Value) => void {
    return (value) => {
      if (packagePage()) queueMicrotask(() => action(value))
    }
  }

  const isShown = () => listeners.isShown?.() ?? true
  const isBelow = () => listeners.isBelow?.() ?? false
  const isSeen = () => isShown() && isAppShown.value
  /** Preloading pauses while a visible page waits for responses. */
  let resumePreloading = () => {}
  /** A navigation that the page requested while it was covered. */
  let navigateWhenShown: (() => void) | undefined

  /** A covered page must not navigate away the page above it, so its navigation waits until it is in front again. */
  const whenShown = <Value>(action: (value: Value) => void) =>
    queued<Value>((value) => {
      if (isShown()) action(value)
      else navigateWhenShown = () => action(value)
    })

  /** The page and the user may both go back at the same moment. That counts once. */
  const unlessLeaving =
    <Value>(action: (value: Value) => void) =>
    (value: Value) =>
      isLeaving(element) || action(value)

  function updateOutsideFrames(): void {
    if (isLeaving(element)) return
    const page = packagePage()
    if (page) toggleOutsideFrames(page.document.documentElement, isBelow())
  }

  const link: PageLink = {
    started() {
      hasStarted = true
      updateOutsideFrames()
      listeners.started?.()
      if (element.contentWindow) protectFocus(element.contentWindow)
    },
    touched: addEntryAfterTap,
    post: queued((text: string) => {
      const message = parseRecord(text)
      if (message) listeners.message(message)
    }),
    report: queued((text: string) => {
      const title = parseRecord(text)
      if (typeof title?.event === 'string') listeners.title({ ...title, event: title.event })
    }),
    open: queued((address: string) => isShown() && pages.open(address)),
    replace: queued((address: string) => {
      if (isShown()) return pages.replace(address)
      // The user may have opened the same page already.
      const isThere = pages.current() === splitAddress(address).path
      navigateWhenShown = isThere ? pages.back : () => pages.replace(address)
    }),
    switchTab: whenShown(pages.switchTab),
    back: whenShown(unlessLeaving(pages.back)),
    pressBack: queued(unlessLeaving<void>(pressBack)),
    drawn: queued<void>(() => {
      listeners.rendered?.()
      void updateTitle()
    }),
    named: queued<void>(updateTitle),
    dim: queued((isDimmed: boolean) => listeners.dimmed?.(isDimmed)),
    session: storage,
    lasting: persistentStorage,
    cookies: webCookies,
    phoneWidth: () => measures.screenWidth,
    awaits(pendingCount) {
      if (!pendingCount || !isShown()) resumePreloading()
      else if (pendingCount === 1) {
        resumePreloading()
        resumePreloading = pausePreloading()
      }
    },
    isShown,
    isSeen,
  }

  /** A covered site can't navigate: the user may be entering a withdrawal above it. */
  function onOutsideMessage({ source, origin, data }: MessageEvent): void {
    if (source !== element.contentWindow || origin === location.origin || isBelow()) return
    const message = parseRecord(JSON.stringify(data))
    if (message) listeners.outsideMessage(message, origin)
  }
  addEventListener('message', onOutsideMessage)

  /** An address that differs from the current one only in its fragment wouldn't load, so the frame is emptied first. */
  function show({ href, hash }: URL): void {
    const navigate = () => element.contentWindow?.location.replace(href)
    if (!hash) return navigate()
    element.addEventListener('load', navigate, { once: true })
    element.contentWindow?.location.replace('about:blank')
  }

  const copyFor = (page: Page, value: unknown): unknown =>
    value === undefined ? undefined : page.JSON.parse(JSON.stringify(value))

  const call: EmbeddedView['call'] = (name, ...values) => {
    const page = identifier.test(name) ? packagePage() : undefined
    if (!page) return
    try {
      const action: unknown = Reflect.get(page, name)
      if (typeof action === 'function') action(...values.map((value) => copyFor(page, value)))
    } catch (failure) {
      page.reportError(failure)
    }
  }

  return {
    showsPackage: () => packagePage() !== undefined,
    hasStarted() {
      if (packagePage()?.location.href === 'about:blank') return undefined
      const result = hasStarted
      hasStarted = false
      return result
    },
    call,
    setGlobal(name, value) {
      const page = packagePage()
      if (page) Reflect.set(page, name, copyFor(page, value))
    },
    setSession: (key, text) => void (packagePage() && storage.setItem(key, text)),
    setLocal(key, text) {
      if (packagePage()) persistentStorage.setItem(key, text)
    },
    setCookie: (name, text, days) => void (packagePage() && webCookies.set(name, text, days)),
    load(address) {
      const isFirst = !target
      navigateWhenShown = undefined
      const url = webAddress(address)
      target = url && withVersion(url)
      if (target && isPackagePage(target)) links.set(element, link)
      else links.delete(element)
      hasLeftPackage ||= target !== undefined && !isPackagePage(target)
      const next = target ?? new URL('about:blank')
      if (isFirst) element.src = next.href
      else show(next)
    },
    updateVisibility(isShownNow) {
      call('tellShown', isShownNow, isShownNow && isAppShown.value)
      if (!isShownNow) return
      navigateWhenShown?.()
      navigateWhenShown = undefined
    },
    updateOutsideFrames,
    reload: () => void (target && show(target)),
    closeSheet() {
      const page = packagePage()
      if (page) pressEscape(page.document)
    },
    close() {
      resumePreloading()
      links.delete(element)
      removeEventListener('message', onOutsideMessage)
      // Other sites leave entries in the browser's history, which back must not return to.
      if (hasLeftPackage) addHistoryEntry()
    },
  }
}

function parseRecord(text: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(text)
    return typeof value === 'object' && value && !Array.isArray(value) ? { ...value } : undefined
  } catch {
    return undefined
  }
}
