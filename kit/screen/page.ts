import { effectScope, shallowRef, watch, type Component, type InjectionKey, type ShallowRef } from 'vue'
import { pausePreloading } from '../preloading'
import type { PageContext } from '../pages'
import type { Motion } from './motion'
import { isAppShown } from './foreground'
import { retryDelayMs } from './retryDelay'

export type PageLoader = () => Promise<{ default: Component }>

type Listener = () => void

export const pageKey: InjectionKey<LivePage> = Symbol('page')

/** An open page: `context` is for the page itself, the rest for the screen. */
export interface LivePage {
  readonly id: string
  readonly address: string
  readonly isTab: boolean
  readonly openAnimation: Motion
  readonly context: PageContext
  /** Empty until the page's code has loaded. */
  readonly component: ShallowRef<Component | undefined>
  readonly hasFailed: ShallowRef<boolean>
  readonly isClosed: boolean
  /** Resolves once the page has rendered for the first time. */
  readonly rendered: Promise<void>
  element?: HTMLElement
  /** Had the focus when another page came to the front. */
  focus?: Element
  /** Joins a load that is already running. */
  load(): Promise<void>
  /** Shows an error in place of a page that failed before it was rendered, so that the user can go back. */
  showFailure(): void
  mounted(): void
  show(): void
  hide(): void
  tapTab(): void
  /** Returns whether the page has handled the press. */
  pressBack(): boolean
  unload(): void
}

/** The browsers' messages for code that couldn't be loaded. All other errors are bugs of the app. */
const networkErrors = /dynamically imported module|importing a module script|preload css/i

/** Cached because `import()` returns loaded code, too, only after the next frame. */
const loadedComponents = new WeakMap<PageLoader, Component>()

export async function fetchPage(load: PageLoader): Promise<Component> {
  const { default: component } = await load()
  loadedComponents.set(load, component)
  return component
}

let lastId = 0

export function createId(): string {
  lastId = Math.max(Date.now(), lastId + 1)
  return `page${lastId}`
}

export function splitAddress(address: string): { path: string; queryText: string } {
  const at = address.indexOf('?')
  return at < 0
    ? { path: address, queryText: '' }
    : { path: address.slice(0, at), queryText: address.slice(at + 1) }
}

/** Values aren't decoded: only the author of the address knows whether they are encoded. */
function splitQuery(queryText: string): Record<string, string> {
  const pairs = queryText.split('&').filter(Boolean)
  return Object.fromEntries(
    pairs.map((pair) => {
      const at = pair.indexOf('=')
      return at < 0 ? [pair, ''] : [pair.slice(0, at), pair.slice(at + 1)]
    }),
  )
}

export function createPage(
  address: string,
  load: PageLoader,
  { isTab = false, openAnimation = 'none' as Motion, id = createId() } = {},
): LivePage {
  const { path, queryText } = splitAddress(address)
  const component = shallowRef<Component>()
  const hasFailed = shallowRef(false)
  // Watchers and bus listeners that a page creates in its lifecycle listeners end with the page.
  const scope = effectScope(true)
  const listeners = {
    show: [] as Listener[],
    return: [] as Listener[],
    hide: [] as Listener[],
    unload: [] as Listener[],
    tabTap: [] as Listener[],
  }
  const backPress: (() => boolean | void)[] = []
  let isMounted = false
  const isInFront = shallowRef(false)
  const hasEnded = shallowRef(false)
  let wasShown = false
  let failures = 0
  let nextAttempt: ReturnType<typeof setTimeout> | undefined
  let currentLoad: Promise<void> | undefined
  let resolveRendered = () => {}
  const rendered = new Promise<void>((resolve) => (resolveRendered = resolve))

  function run(listeners: Listener[]): void {
    for (const listener of listeners.slice()) runSafely(() => scope.run(listener))
  }

  function onAppear(): void {
    run(listeners.show)
    if (wasShown) run(listeners.return)
    wasShown = true
  }

  const isShown = () => isInFront.value && !hasEnded.value
  const onAppVisibility = (isAppShownNow: boolean) =>
    isAppShownNow && wasShown && isShown() && run(listeners.return)
  scope.run(() => watch(isAppShown, onAppVisibility, { flush: 'sync' }))

  async function loadComponent(): Promise<void> {
    clearTimeout(nextAttempt)
    if (hasEnded.value) return
    hasFailed.value = false
    const cached = loadedComponents.get(load)
    if (cached) return void (component.value = cached)
    const resumePreloading = pausePreloading()
    try {
      const loaded = await fetchPage(load)
      if (!hasEnded.value) component.value = loaded
    } catch (failure) {
      hasFailed.value = true
      if (!networkErrors.test(String(failure))) return reportError(failure)
      // The user can retry earlier.
      if (!hasEnded.value) nextAttempt = setTimeout(page.load, retryDelayMs(++failures, 2000))
    } finally {
      resumePreloading()
    }
  }

  const page: LivePage = {
    id,
    address,
    isTab,
    openAnimation,
    component,
    hasFailed,
    rendered,
    context: {
      path,
      query: splitQuery(queryText),
      queryText,
      onShow: (listener) => void listeners.show.push(listener),
      onReturn: (listener) => void listeners.return.push(listener),
      onHide: (listener) => void listeners.hide.push(listener),
      onUnload: (listener) => void listeners.unload.push(listener),
      onTabTap: (listener) => void listeners.tabTap.push(listener),
      onBackPress: (listener) => void backPress.push(listener),
      isShown,
      isSeen: () => isShown() && isAppShown.value,
    },
    get isClosed() {
      return hasEnded.value
    },
    load: () => (currentLoad ??= loadComponent().finally(() => (currentLoad = undefined))),
    showFailure() {
      if (isMounted) return
      component.value = undefined
      hasFailed.value = true
    },
    mounted() {
      if (hasFailed.value) return
      isMounted = true
      resolveRendered()
      if (isShown()) onAppear()
    },
    show() {
      if (isInFront.value) return
      isInFront.value = true
      if (isMounted) onAppear()
    },
    hide() {
      if (!isInFront.value) return
      isInFront.value = false
      if (isMounted) run(listeners.hide)
    },
    tapTab: () => run(listeners.tabTap),
    pressBack: () => backPress.some((listener) => runSafely(() => scope.run(listener)) === true),
    unload() {
      if (hasEnded.value) return
      hasEnded.value = true
      clearTimeout(nextAttempt)
      // A page that hasn't been rendered yet would still start, and never be unloaded.
      if (!isMounted) component.value = undefined
      run(listeners.unload)
      scope.stop()
    },
  }
  return page
}

function runSafely<Value>(run: () => Value): Value | undefined {
  try {
    return run()
  } catch (failure) {
    reportError(failure)
    return undefined
  }
}
