import { shallowReactive, shallowRef } from 'vue'
import type { Navigator, PageTable } from '../pages'
import { preload } from '../chunks'
import { removeItem } from './removeItem'
import { focusLayer, releaseFocus } from './focus'
import { idleTime, animate, nextPaint, networkIdle, type Motion } from './motion'
import { createPage, fetchPage, createId, splitAddress, type LivePage, type PageLoader } from './page'

const table = shallowRef<PageTable>({ pages: {}, tabs: [] })

/** Tab pages in the order in which they were first shown. They are never closed. */
const tabPages = shallowReactive<LivePage[]>([])
/** Pages above the tabs from bottom to top, including those with a running closing animation. */
const upperPages = shallowReactive<LivePage[]>([])
/** Pages that have fully moved in and hide all below them. */
const settledPages = shallowReactive(new Set<LivePage>())
const selectedTab = shallowRef(0)

/** An invisible layer above all pages, for the next page at one of its paths. */
interface PreparedLayer {
  /** Becomes the page's id. */
  readonly id: string
  readonly paths: readonly string[]
  readonly element: Promise<Element>
  setElement(element: Element): void
}

const preparedLayer = shallowRef<PreparedLayer>()

let front: LivePage | undefined
/** The page in front, once it has rendered. */
const renderedFront = shallowRef<LivePage>()

export const stack = {
  table,
  tabPages,
  upperPages,
  preparedLayer,
  selectedTab,
  renderedFront,
  covers: (page: LivePage) => settledPages.has(page),
}

export const loaderOf = (path: string): PageLoader | undefined => table.value.pages[path]

export function frontPage(): LivePage | undefined {
  return upperPages.findLast((page) => !page.isClosed) ?? tabPage(selectedTab.value)
}

function tabPage(index: number): LivePage | undefined {
  const path = table.value.tabs[index]?.path
  return tabPages.find((page) => page.context.path === path)
}

/** Runs the show and hide listeners and moves the focus when another page is in front. */
function updateFront(): void {
  const page = frontPage()
  if (page === front) return
  if (front) {
    if (!front.isClosed) front.hide()
    front.focus = releaseFocus(front.element)
  }
  front = page
  page?.show()
  // Focusing earlier would delay the first paint.
  void page?.rendered.then(nextPaint).then(() => page === front && onFrontRendered(page))
}

/** Focuses the page, unless something on or above it already has the focus. */
function onFrontRendered(page: LivePage): void {
  renderedFront.value = page
  // A pop-up that opened this page has returned the focus to the page below.
  for (const other of [...tabPages, ...upperPages])
    if (other !== page) other.focus = releaseFocus(other.element) ?? other.focus
  if (document.activeElement === document.body) focusLayer(page.element, page.focus)
}

export function startPages(pageTable: PageTable): Promise<void> {
  for (const page of [...upperPages.splice(0), ...tabPages.splice(0)]) page.unload()
  settledPages.clear()
  preparedLayer.value = undefined
  table.value = pageTable
  const first = pageTable.tabs.findIndex(({ path }) => path === pageTable.start)
  const home = createTab(0)
  const loads: (Promise<void> | undefined)[] = []
  selectedTab.value = Math.max(first, 0)
  if (pageTable.start && first < 0) {
    const page = push(pageTable.start, 'none')
    if (page) settledPages.add(page)
    loads.push(page?.load())
    // The tab below isn't visible yet, so it loads when idle.
    void page?.rendered.then(() => idleTime(500)).then(() => loadOnce(home))
  } else loads.push(home?.load())
  if (first > 0) loads.push(createTab(first)?.load())
  updateFront()
  void tabPages[0]?.rendered.then(preloadTabs)
  return Promise.all(loads).then(() => {})
}

async function preloadTabs(): Promise<void> {
  for (const { path } of table.value.tabs) {
    await networkIdle()
    await preloadPage(path)
  }
}

/** Ignores errors: the page is loaded again, and reports them, when it is opened. */
async function preloadPage(path: string): Promise<void> {
  const loader = loaderOf(path)
  if (loader) await preload(() => fetchPage(loader)).catch(() => {})
}

function createTab(index: number): LivePage | undefined {
  const path = table.value.tabs[index]?.path
  const loader = path && loaderOf(path)
  if (!loader || tabPage(index)) return undefined
  const page = createPage(path, loader, { isTab: true })
  tabPages.push(page)
  return page
}

function push(address: string, openAnimation: Motion): LivePage | undefined {
  const { path } = splitAddress(address)
  const loader = loaderOf(path)
  if (!loader) return undefined
  const prepared = preparedLayer.value?.paths.includes(path) ? preparedLayer.value : undefined
  if (prepared) preparedLayer.value = undefined
  const page = createPage(address, loader, { openAnimation, id: prepared?.id })
  upperPages.push(page)
  void page.load()
  return page
}

/**
 * Resolves with the layer of the next page at one of these paths. A web view can be started there in advance: moving it in the
 * document later would reload it in some browsers.
 */
export function prepareLayer(paths: readonly string[]): Promise<Element> {
  if (!preparedLayer.value) {
    let setElement: PreparedLayer['setElement'] = () => {}
    const element = new Promise<Element>((resolve) => (setElement = resolve))
    preparedLayer.value = { id: createId(), paths, element, setElement }
  }
  return preparedLayer.value.element
}

/** Called once the page's layer covers the screen. */
export function settlePage(page: LivePage): void {
  if (page.isClosed) return
  settledPages.add(page)
  // A page that this one has replaced stays visible below it until now.
  for (const below of upperPages.slice(0, upperPages.indexOf(page))) if (below.isClosed) remove(below)
}

/** Is the element on a closed page whose animation is still running? */
export const isLeaving = (element: Element): boolean =>
  upperPages.some((page) => page.isClosed && page.element?.contains(element))

function remove(page: LivePage): void {
  settledPages.delete(page)
  removeItem(upperPages, page)
}

/** Only the topmost page is animated. */
function close(count: number): void {
  for (const page of upperPages.filter(({ isClosed }) => isClosed)) remove(page)
  const leaving = upperPages.slice(-count)
  const top = leaving.pop()
  top?.unload()
  for (const page of leaving.reverse()) {
    page.unload()
    remove(page)
  }
  if (!top) return
  settledPages.delete(top)
  void animate(top.element, 'slide-out-right').then(() => remove(top))
}

function loadOnce(page: LivePage | undefined): void {
  if (page && !page.component.value) void page.load()
}

const tabIndexOf = (address: string) => {
  const { path } = splitAddress(address)
  return table.value.tabs.findIndex((tab) => tab.path === path)
}

export const pages: Navigator = {
  open(address) {
    if (tabIndexOf(address) >= 0) return pages.switchTab(address)
    const top = frontPage()
    // A second tap on the same row, while its page is still opening.
    if (top && top.address === address && !top.isTab && !settledPages.has(top)) return
    if (push(address, 'slide-in-right')) updateFront()
  },
  replace(address) {
    if (tabIndexOf(address) >= 0) return pages.switchTab(address)
    const top = upperPages.findLast((page) => !page.isClosed)
    if (!loaderOf(splitAddress(address).path)) return
    top?.unload()
    push(address, 'fade-in')
    updateFront()
  },
  switchTab(address) {
    const index = tabIndexOf(address)
    if (index < 0) return
    for (const page of upperPages.toReversed()) {
      page.unload()
      remove(page)
    }
    createTab(index)
    selectedTab.value = index
    // After the next paint, so that the tab bar responds before the pages do their work.
    void nextPaint().then(() => {
      updateFront()
      loadOnce(tabPage(index))
    })
  },
  back(count = 1) {
    if (!(count >= 1)) return
    close(count)
    updateFront()
  },
  current: () => frontPage()?.context.path ?? '',
  prepare: (path) => void preloadPage(path),
  restart(exceptPath) {
    const hiddenTabs = tabPages.filter((page) => page !== tabPage(selectedTab.value))
    for (const list of [tabPages, upperPages])
      for (const [index, page] of list.entries()) {
        const loader = loaderOf(page.context.path)
        if (!loader || page.isClosed || page.context.path === exceptPath) continue
        page.unload()
        const successor = createPage(page.address, loader, { isTab: page.isTab })
        list[index] = successor
        if (settledPages.delete(page)) settledPages.add(successor)
        // Tabs load when the user switches to them.
        if (!hiddenTabs.includes(page)) void successor.load()
      }
    updateFront()
  },
}
