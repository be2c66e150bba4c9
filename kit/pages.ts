import type { Component } from 'vue'

/**
 * Pages, tabs and pop-ups, named by their path and rendered by `kit/screen`. All of this can be called from anywhere after
 * `startScreen`.
 */
export interface PageTable {
  /** Loads the component of each page, by path. */
  pages: Record<string, () => Promise<{ default: Component }>>
  tabs: TabItem[]
  /** The page shown first; without one, the first tab. */
  start?: string
  /** The screen's own texts, read at each render so that they follow the language. */
  words?: () => ScreenWords
}

export interface ScreenWords {
  /** A page couldn't be loaded. */
  failed: string
  /** Button that loads a failed page again. */
  again: string
  back: string
  /** The button of an alert without one of its own. */
  close: string
  /** Button that opens an outside address in the system's browser. */
  openOutside: string
}

export interface TabItem {
  path: string
  text: string
  /** Trusted markup, 24 pixels square. */
  icon: string
  selectedIcon: string
}

export interface Navigator {
  /** Opens a page on top. The path of a tab switches to it; an unknown path does nothing. */
  open(path: string): void
  replace(path: string): void
  /** Closes all pages above the tabs and shows one of them. */
  switchTab(path: string): void
  /** Closes pages, at most down to the tab. */
  back(pages?: number): void
  /** The path of the page in front, without its query. */
  current(): string
  /** Preloads the code of a page that will probably be opened soon. */
  prepare(path: string): void
  /** Starts all open pages anew, without what the user has entered in them. The one at `exceptPath` stays. */
  restart(exceptPath: string): void
}

export interface TabBar {
  setText(index: number, text: string): void
  show(): void
  /** Hides the bar until `show` or a switch to another tab. */
  hide(): void
}

/** The one loading indicator of the app. The first `close` closes it for all callers. */
export interface Waiting {
  show(text?: string): void
  close(): void
}

export type ShowAnimation = 'fade-in' | 'slide-in-bottom' | 'slide-in-top' | 'none'
export type CloseAnimation = 'fade-out' | 'slide-out-bottom' | 'slide-out-top' | 'none'

/** A transparent full-screen window above all pages, with one page in it. Its result is an event on the bus. */
export interface PopupWindow {
  readonly id: string
  readonly extras: Record<string, unknown>
  show(animation?: ShowAnimation, durationMs?: number): void
  hide(animation?: CloseAnimation): void
  /** Unloads the page and starts the closing animation. */
  close(animation?: CloseAnimation, durationMs?: number): void
  /** Resolves as soon as it closes, by whatever cause. */
  readonly closed: Promise<void>
}

/** Place of a pop-up window that doesn't fill the screen, in pixels. */
export interface PopupPlace {
  top?: number
  left?: number
  width?: number
  height?: number
}

/**
 * A web view inside a native page. Calls and values reach only pages of the app's own package, never another site.
 */
export interface EmbeddedView {
  showsPackage(): boolean
  /** Calls a function on the page's window with copies of the values. Returns no result. */
  call(name: string, ...values: unknown[]): void
  setGlobal(name: string, value: unknown): void
  /** Writes to the storage of this view alone, which survives its reloads. */
  setSession(key: string, text: string): void
  /** Writes to the storage that all web views share. */
  setLocal(key: string, text: string): void
  setCookie(name: string, text: string, days?: number): void
  reload(): void
}

/** A message posted by a page in a web view. Its fields are unchecked outside input. */
export type WebMessage = Record<string, unknown>

/** A local page that floats over the app and sends events through its title. */
export interface FloatingView {
  readonly id: string
  show(animation?: ShowAnimation, durationMs?: number): void
  close(animation?: CloseAnimation, durationMs?: number): void
  call(name: string, ...values: unknown[]): void
  onTitle(listener: (event: TitleEvent) => void): void
}

export interface TitleEvent {
  event: string
  timestamp?: number
  data?: unknown
}

export interface ToastOptions {
  place?: 'top' | 'middle' | 'bottom'
  durationMs?: number
}

export interface AlertOptions {
  title?: string
  text: string
  button?: string
}

/** A page's own path and lifecycle. Its listeners end with the page. */
export interface PageContext {
  readonly path: string
  /** Values as written in the path, not decoded. */
  readonly query: Readonly<Record<string, string>>
  /** Everything after the first "?". */
  readonly queryText: string
  /** Called whenever the page comes to the front, the first time included; not when a pop-up above it closes. */
  onShow(listener: () => void): void
  onHide(listener: () => void): void
  onUnload(listener: () => void): void
  /** A tap on the page's own tab item, also when it is selected already. */
  onTabTap(listener: () => void): void
  /** `true` keeps the page or pop-up open. */
  onBackPress(listener: () => boolean | void): void
  /** Called when the user sees the page again after another page covered it or the app was in the background. */
  onReturn(listener: () => void): void
  /** Is the page in front? Pop-ups above it don't count. Reactive. */
  isShown(): boolean
  /** Is the page in front and the app in the foreground? Reactive. */
  isSeen(): boolean
}

export interface PopupContext extends PageContext {
  readonly window: PopupWindow
  /** Returns an input that the caller passed, or the fallback; 0 and "0" count as passed. */
  extra<Value>(name: string, fallback: Value): Value
}
