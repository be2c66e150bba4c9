import { effectScope, shallowRef, watch, type Component, type InjectionKey, type ShallowRef } from 'vue'
import { pausePreloading } from '../preloading'
import type { PageContext } from '../pages'
import type { Motion } from './motion'
import { isAppShown } from './foreground'
import { pauseAfter } from './pauses'

export type PageLoader = () => Promise<{ default: Component }>

type Listener = () => void

export const livePage: InjectionKey<LivePage> = Symbol('page')

/** A page while it lives: `context` is what it sees of itself, the rest are the levers of the screen. */
export interface LivePage {
  readonly id: string
  readonly address: string
  readonly isTab: boolean
  /** How it comes onto the screen. */
  readonly entrance: Motion
  readonly context: PageContext
  /** Empty until the page's code is there. */
  readonly component: ShallowRef<Component | undefined>
  readonly hasFailed: ShallowRef<boolean>
  readonly isClosed: boolean
  /** Settles once the page has been drawn for the first time. */
  readonly drawn: Promise<void>
  /** The layer that it is drawn in. */
  element?: HTMLElement
  /** What had the focus when another page came in front. */
  focus?: Element
  load(): Promise<void>
  /** Takes a page that broke before it was drawn off the screen, where the user would be stuck in it. */
  giveUp(): void
  mounted(): void
  show(): void
  hide(): void
  tapTab(): void
  /** Did the page take the press? */
  pressBack(): boolean
  unload(): void
}

/** How browsers say that code couldn't be fetched. Everything else is a fault of ours. */
const lineFailures = /dynamically imported module|importing a module script|preload css/i

/** Code that was fetched once. Even then `import()` would hand it over only after the next frame. */
const fetched = new WeakMap<PageLoader, Component>()

/** Fetches the code of a page, so that it is there at once when it is opened. */
export async function fetchPage(load: PageLoader): Promise<Component> {
  const { default: component } = await load()
  fetched.set(load, component)
  return component
}

let lastId = 0

/** "page" and the time, never the same twice. */
export function newId(): string {
  lastId = Math.max(Date.now(), lastId + 1)
  return `page${lastId}`
}

export function splitAddress(address: string): { path: string; queryText: string } {
  const at = address.indexOf('?')
  return at < 0
    ? { path: address, queryText: '' }
    : { path: address.slice(0, at), queryText: address.slice(at + 1) }
}

/** Values as they stand: whoever wrote them knows whether they are encoded. */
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
  { isTab = false, entrance = 'none' as Motion, id = newId() } = {},
): LivePage {
  const { path, queryText } = splitAddress(address)
  const component = shallowRef<Component>()
  const hasFailed = shallowRef(false)
  // What a page starts in its moments (a watcher, a listener on the bus) ends with the page.
  const scope = effectScope(true)
  const moments = {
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
  let tellDrawn = () => {}
  const drawn = new Promise<void>((resolve) => (tellDrawn = resolve))

  function run(listeners: Listener[]): void {
    for (const listener of listeners.slice()) attempt(() => scope.run(listener))
  }

  function appear(): void {
    run(moments.show)
    if (wasShown) run(moments.return)
    wasShown = true
  }

  const isShown = () => isInFront.value && !hasEnded.value
  const comeBack = (isAppShownNow: boolean) => isAppShownNow && wasShown && isShown() && run(moments.return)
  scope.run(() => watch(isAppShown, comeBack, { flush: 'sync' }))

  const page: LivePage = {
    id,
    address,
    isTab,
    entrance,
    component,
    hasFailed,
    drawn,
    context: {
      path,
      query: splitQuery(queryText),
      queryText,
      onShow: (listener) => void moments.show.push(listener),
      onReturn: (listener) => void moments.return.push(listener),
      onHide: (listener) => void moments.hide.push(listener),
      onUnload: (listener) => void moments.unload.push(listener),
      onTabTap: (listener) => void moments.tabTap.push(listener),
      onBackPress: (listener) => void backPress.push(listener),
      isShown,
      isSeen: () => isShown() && isAppShown.value,
    },
    get isClosed() {
      return hasEnded.value
    },
    async load() {
      clearTimeout(nextAttempt)
      if (hasEnded.value) return
      hasFailed.value = false
      const known = fetched.get(load)
      if (known) return void (component.value = known)
      const letGo = pausePreloading()
      try {
        const loaded = await fetchPage(load)
        if (!hasEnded.value) component.value = loaded
      } catch (failure) {
        hasFailed.value = true
        if (!lineFailures.test(String(failure))) return reportError(failure)
        // A user who doesn't want to wait can ask for it himself.
        if (!hasEnded.value) nextAttempt = setTimeout(page.load, pauseAfter(++failures, 2000))
      } finally {
        letGo()
      }
    },
    giveUp() {
      if (isMounted) return
      component.value = undefined
      hasFailed.value = true
    },
    mounted() {
      if (hasFailed.value) return
      isMounted = true
      tellDrawn()
      if (isShown()) appear()
    },
    show() {
      if (isInFront.value) return
      isInFront.value = true
      if (isMounted) appear()
    },
    hide() {
      if (!isInFront.value) return
      isInFront.value = false
      if (isMounted) run(moments.hide)
    },
    tapTab: () => run(moments.tabTap),
    pressBack: () => backPress.some((listener) => attempt(() => scope.run(listener)) === true),
    unload() {
      if (hasEnded.value) return
      hasEnded.value = true
      clearTimeout(nextAttempt)
      // One that hasn't been drawn yet would begin now, and nobody would ever tell it to end.
      if (!isMounted) component.value = undefined
      run(moments.unload)
      scope.stop()
    },
  }
  return page
}

function attempt<Value>(step: () => Value): Value | undefined {
  try {
    return step()
  } catch (failure) {
    reportError(failure)
    return undefined
  }
}
