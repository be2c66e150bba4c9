import type { Component } from 'vue'

/**
 * Pages, tabs and pop-up windows as the app sees them. The app names screens by their path; `kit/screen` draws
 * them. All of it is callable from anywhere, once `startScreen` has been given the table of pages.
 */
export interface PageTable {
  /** Loads the component of each page, by path. */
  pages: Record<string, () => Promise<{ default: Component }>>
  tabs: TabItem[]
  /** The page shown first; without one, the first tab. */
  start?: string
  /** What the screen itself says, read whenever it is drawn, so it may follow the language. */
  words?: () => ScreenWords
}

export interface ScreenWords {
  /** A page couldn't be had. */
  failed: string
  /** Loads a page again that couldn't be had. */
  again: string
  back: string
  /** The button of an alert that brings none of its own. */
  close: string
  /** Shows an outside address in the system's browser. */
  openOutside: string
}

export interface TabItem {
  path: string
  text: string
  /** The app's own markup, 24 pixels square. */
  icon: string
  selectedIcon: string
}

export interface Navigator {
  /** Puts a page on top. The path of a tab switches to it; an unknown path does nothing. */
  open(path: string): void
  /** Closes the top page and puts another in its place. */
  replace(path: string): void
  /** Closes all pages above the tabs and shows one of them. */
  switchTab(path: string): void
  /** Closes pages, at most down to the tab. */
  back(pages?: number): void
  /** The path of the page in front, without its query. */
  current(): string
  /** Fetches the code of a page that will probably be opened soon. */
  prepare(path: string): void
}

export interface TabBar {
  setText(index: number, text: string): void
  show(): void
  /** Until it is shown again, or another tab comes to the front. */
  hide(): void
}

/** The one waiting indicator of the app. The first caller that closes it closes it for all. */
export interface Waiting {
  show(text?: string): void
  close(): void
}

export type ShowAnimation = 'fade-in' | 'slide-in-bottom' | 'slide-in-top' | 'none'
export type CloseAnimation = 'fade-out' | 'slide-out-bottom' | 'slide-out-top' | 'none'

/** A transparent full-screen window above all pages, with one page in it. It answers by an event on the bus. */
export interface PopupWindow {
  readonly id: string
  readonly extras: Record<string, unknown>
  show(animation?: ShowAnimation, duration?: number): void
  hide(animation?: CloseAnimation): void
  /** Starts the closing animation; what the page still has running ends by itself. */
  close(animation?: CloseAnimation, duration?: number): void
  /** Settles as soon as it closes, whoever has closed it. */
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
 * A web view inside a native page. What is called or written counts only while the view shows a page of the app's
 * own package: another site never receives anything.
 */
export interface EmbeddedView {
  showsPackage(): boolean
  /** Calls a function that the page has put on its window, with copies of the values. No answer comes back. */
  call(name: string, ...values: unknown[]): void
  setGlobal(name: string, value: unknown): void
  /** The store of this view alone, which survives its reloads. */
  setSession(key: string, text: string): void
  /** The store that all web views share. */
  setLocal(key: string, text: string): void
  setCookie(name: string, text: string, days?: number): void
  reload(): void
}

/** What a page in a web view has posted. Its fields are as unchecked as any outside input. */
export type WebMessage = Record<string, unknown>

/** A local page that floats over the app and speaks by changing its title. */
export interface FloatingView {
  readonly id: string
  show(animation?: ShowAnimation, duration?: number): void
  close(animation?: CloseAnimation, duration?: number): void
  /** Calls a function that the page has put on its window. */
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
  duration?: number
}

export interface AlertOptions {
  title?: string
  text: string
  button?: string
}

/** What a page learns about itself. A page's listeners end with it. */
export interface PageContext {
  readonly path: string
  /** Values as they stand in the path, never decoded. */
  readonly query: Readonly<Record<string, string>>
  /** All after the first "?". */
  readonly queryText: string
  /** Every appearance, the first one included, after the page is mounted; not after a pop-up closes. */
  onShow(listener: () => void): void
  onHide(listener: () => void): void
  onUnload(listener: () => void): void
  /** A tap on the page's own tab item, also when it is selected already. */
  onTabTap(listener: () => void): void
  /** `true` keeps the page or pop-up open. */
  onBackPress(listener: () => boolean | void): void
  /** The user sees the page again: it has been covered, or the app was in the background. */
  onReturn(listener: () => void): void
  /** Is the page in front? A pop-up above it doesn't count. Can be watched. */
  isShown(): boolean
  /** Is it in front, and the app as well, so that the user can see it? Can be watched. */
  isSeen(): boolean
}

export interface PopupContext extends PageContext {
  readonly window: PopupWindow
  /** An input of the pop-up as its caller gave it; 0 and "0" count as given. */
  extra<Value>(name: string, otherwise: Value): Value
}
