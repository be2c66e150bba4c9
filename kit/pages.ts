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
}

export interface TabItem {
  path: string
  text: string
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
}

export interface TabBar {
  setText(index: number, text: string): void
  show(): void
  hide(): void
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
}

/** Place of a pop-up window that doesn't fill the screen, in pixels. */
export interface PopupPlace {
  top?: number
  left?: number
  width?: number
  height?: number
}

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
  /** Is the page in front right now? */
  isShown(): boolean
}

export interface PopupContext extends PageContext {
  readonly window: PopupWindow
  /** An input of the pop-up as its caller gave it; 0 and "0" count as given. */
  extra<Value>(name: string, otherwise: Value): Value
}
