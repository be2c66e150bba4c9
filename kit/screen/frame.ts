import { pausePreloading } from '../preloading'
import type { EmbeddedView, TitleEvent, WebMessage } from '../pages'
import { packageFolder, textStore, type PageLink } from '../page/link'
import { persistentStorage } from '../page/storage'
import { holdFirstStep, holdStep, pressBack, pressEscape } from './backpress'
import { webCookies } from './cookies'
import { isAppShown } from './foreground'
import { keepFocusIn, markBelow } from './guests'
import { urlOf } from '../url'
import { measures } from './measures'
import { nameScreen } from './name'
import { splitAddress } from './page'
import { isLeaving, pages } from './stack'

interface FrameListeners {
  /** From a page of the package. */
  message(message: WebMessage): void
  /** From any other page, which may claim whatever it likes. */
  outsideMessage(message: WebMessage, origin: string): void
  title(event: TitleEvent): void
  /** The scripts of a page of the package run. */
  started?(): void
  /** A page of the package shows something. */
  drawn?(): void
  /** A panel of such a page dims it, or no longer does. */
  dimmed?(isDimmed: boolean): void
  /** Asked by the page: is the native page around it in front? */
  isShown?(): boolean
  /** Is another page above that one, or a pop-up? */
  isBelow?(): boolean
}

export interface Frame extends EmbeddedView {
  /**
   * Asked when something has been loaded: did a page of the package come with the scripts that make it one? No answer: it
   * is still on its way.
   */
  hasStarted(): boolean | undefined
  /** Shows an address in place of the page, without a step in the browser's history. */
  load(address: string): void
  /** The native page around it has come to the front, or has left it; or the app has. */
  tellShown(isShown: boolean): void
  /** Call it when the answer of `isBelow` changes. */
  followBelow(): void
  /** Has the page close the panel that it shows. */
  closePanel(): void
  close(): void
}

type Page = Window & typeof globalThis

const links = new Map<HTMLIFrameElement, PageLink>()

window.linkOf = (page) => {
  for (const [element, link] of links) if (element.contentWindow === page) return link
  return undefined
}

export const isPackaged = ({ origin, pathname }: URL | Location) =>
  origin === location.origin && pathname.startsWith(packageFolder)

/** The address as the app would load it, if a web view may show it at all. */
export function webAddress(address: string): URL | undefined {
  const url = address ? urlOf(address, location.href) : undefined
  return url && /^https?:$/.test(url.protocol) ? url : undefined
}

/** The app's own pages are kept by the browser as long as their address names the version that the app runs with. */
function keepable(url: URL): URL {
  const version = document.getElementById('settings')?.dataset.version
  if (version && isPackaged(url) && !url.search) url.search = `v=${version}`
  return url
}

const plainName = /^[A-Za-z_$][\w$]*$/

export function openFrame(element: HTMLIFrameElement, listeners: FrameListeners): Frame {
  const session = textStore()
  let target: URL | undefined
  let hasLeftPackage = false
  let hasStarted = false

  /**
   * The page in the frame, if it is one of ours at this moment and the app has opened it. Another site can lead its
   * view to our pages too, at an address of its own making.
   */
  function ownPage(): Page | undefined {
    const page = element.contentWindow as Page | null
    try {
      if (!page || !target || !isPackaged(target)) return undefined
      // Until the first page arrives the frame is empty, and no other site can have got into it.
      return page.location.href === 'about:blank' || isPackaged(page.location) ? page : undefined
    } catch {
      return undefined // the browser keeps other sites to themselves
    }
  }

  /** What a page asks for happens in order, and never in the middle of its own work. */
  function inTurn<Value>(step: (value: Value) => void): (value: Value) => void {
    return (value) => {
      if (ownPage()) queueMicrotask(() => step(value))
    }
  }

  const isShown = () => listeners.isShown?.() ?? true
  const isBelow = () => listeners.isBelow?.() ?? false
  const isSeen = () => isShown() && isAppShown.value
  /** Nobody waits for what comes to a page that isn't seen. */
  let letGo = () => {}
  /** What the page wants to leave for as soon as the user sees it again. */
  let leave: (() => void) | undefined

  /**
   * A page that has taken its time may be covered by another by now, and that one stays where it is: the page behind it
   * opens nothing any more, and leaves once it is in front again.
   */
  const whenShown = <Value>(step: (value: Value) => void) =>
    inTurn<Value>((value) => {
      if (isShown()) step(value)
      else leave = () => step(value)
    })

  /** The page and its user may both want to go back, one right after the other. They mean one step. */
  const unlessLeaving =
    <Value>(step: (value: Value) => void) =>
    (value: Value) =>
      isLeaving(element) || step(value)

  function followBelow(): void {
    if (isLeaving(element)) return
    const page = ownPage()
    if (page) markBelow(page.document.documentElement, isBelow())
  }

  const link: PageLink = {
    started() {
      hasStarted = true
      followBelow()
      listeners.started?.()
      if (element.contentWindow) keepFocusIn(element.contentWindow)
    },
    touched: holdFirstStep,
    post: inTurn((text: string) => {
      const message = parseRecord(text)
      if (message) listeners.message(message)
    }),
    report: inTurn((text: string) => {
      const title = parseRecord(text)
      if (typeof title?.event === 'string') listeners.title({ ...title, event: title.event })
    }),
    open: inTurn((address: string) => isShown() && pages.open(address)),
    replace: inTurn((address: string) => {
      if (isShown()) return pages.replace(address)
      // A user who is there already isn't led there again.
      const isThere = pages.current() === splitAddress(address).path
      leave = isThere ? pages.back : () => pages.replace(address)
    }),
    switchTab: whenShown(pages.switchTab),
    back: whenShown(unlessLeaving(pages.back)),
    pressBack: inTurn(unlessLeaving<void>(pressBack)),
    drawn: inTurn<void>(() => {
      listeners.drawn?.()
      void nameScreen()
    }),
    named: inTurn<void>(nameScreen),
    dim: inTurn((isDimmed: boolean) => listeners.dimmed?.(isDimmed)),
    session,
    lasting: persistentStorage,
    cookies: webCookies,
    phoneWidth: () => measures.screenWidth,
    awaits(answers) {
      if (!answers || !isShown()) letGo()
      else if (answers === 1) {
        letGo()
        letGo = pausePreloading()
      }
    },
    isShown,
    isSeen,
  }

  /** What is below others steers nothing: the user may be typing a withdrawal there. */
  function hearOutside({ source, origin, data }: MessageEvent): void {
    if (source !== element.contentWindow || origin === location.origin || isBelow()) return
    const message = parseRecord(JSON.stringify(data))
    if (message) listeners.outsideMessage(message, origin)
  }
  addEventListener('message', hearOutside)

  /** An address with a fragment may differ from the one on show by that alone, and then nothing would load. */
  function go({ href, hash }: URL): void {
    const goOn = () => element.contentWindow?.location.replace(href)
    if (!hash) return goOn()
    element.addEventListener('load', goOn, { once: true })
    element.contentWindow?.location.replace('about:blank')
  }

  const copyFor = (page: Page, value: unknown): unknown =>
    value === undefined ? undefined : page.JSON.parse(JSON.stringify(value))

  const call: EmbeddedView['call'] = (name, ...values) => {
    const page = plainName.test(name) ? ownPage() : undefined
    if (!page) return
    try {
      const step: unknown = Reflect.get(page, name)
      if (typeof step === 'function') step(...values.map((value) => copyFor(page, value)))
    } catch (failure) {
      page.reportError(failure)
    }
  }

  return {
    showsPackage: () => ownPage() !== undefined,
    hasStarted() {
      if (ownPage()?.location.href === 'about:blank') return undefined
      const answer = hasStarted
      hasStarted = false
      return answer
    },
    call,
    setGlobal(name, value) {
      const page = ownPage()
      if (page) Reflect.set(page, name, copyFor(page, value))
    },
    setSession: (key, text) => void (ownPage() && session.setItem(key, text)),
    setLocal(key, text) {
      if (ownPage()) persistentStorage.setItem(key, text)
    },
    setCookie: (name, text, days) => void (ownPage() && webCookies.set(name, text, days)),
    load(address) {
      const isFirst = !target
      leave = undefined
      const url = webAddress(address)
      target = url && keepable(url)
      if (target && isPackaged(target)) links.set(element, link)
      else links.delete(element)
      hasLeftPackage ||= target !== undefined && !isPackaged(target)
      const next = target ?? new URL('about:blank')
      if (isFirst) element.src = next.href
      else go(next)
    },
    tellShown(isShownNow) {
      call('tellShown', isShownNow, isShownNow && isAppShown.value)
      if (!isShownNow) return
      leave?.()
      leave = undefined
    },
    followBelow,
    reload: () => void (target && go(target)),
    closePanel() {
      const page = ownPage()
      if (page) pressEscape(page.document)
    },
    close() {
      letGo()
      links.delete(element)
      removeEventListener('message', hearOutside)
      // Other sites leave their own steps in the browser's history. Nobody is to walk back through them.
      if (hasLeftPackage) holdStep()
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
