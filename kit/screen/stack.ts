import { shallowReactive, shallowRef } from 'vue'
import type { Navigator, PageTable } from '../pages'
import { preload } from '../parts'
import { drop } from './drop'
import { giveFocus, takeFocus } from './focus'
import { idleTime, move, nextPaint, networkIdle, type Motion } from './motion'
import { createPage, fetchPage, newId, splitAddress, type LivePage, type PageLoader } from './page'

const table = shallowRef<PageTable>({ pages: {}, tabs: [] })

/** Tab pages in the order in which they were first shown. They live as long as the app. */
const tabPages = shallowReactive<LivePage[]>([])
/** Pages above the tabs from bottom to top, with those that are still on their way out. */
const upperPages = shallowReactive<LivePage[]>([])
/** Pages that have fully moved in, and so hide all that lies below them. */
const settled = shallowReactive(new Set<LivePage>())
const selectedTab = shallowRef(0)

/** A layer above all pages, unseen until the next page at one of its paths is drawn in it. */
interface LayerAhead {
  /** The page will have it, too. */
  readonly id: string
  readonly paths: readonly string[]
  readonly element: Promise<Element>
  laid(element: Element): void
}

const layerAhead = shallowRef<LayerAhead>()

let front: LivePage | undefined
/** The page in front, once it has been drawn. */
const arrived = shallowRef<LivePage>()

export const stack = {
  table,
  tabPages,
  upperPages,
  layerAhead,
  selectedTab,
  arrived,
  covers: (page: LivePage) => settled.has(page),
}

export const loaderOf = (path: string): PageLoader | undefined => table.value.pages[path]

export function frontPage(): LivePage | undefined {
  return upperPages.findLast((page) => !page.isClosed) ?? tabPage(selectedTab.value)
}

function tabPage(index: number): LivePage | undefined {
  const path = table.value.tabs[index]?.path
  return tabPages.find((page) => page.context.path === path)
}

/** Tells the pages which of them is in front now. */
function changeFront(): void {
  const page = frontPage()
  if (page === front) return
  if (front) {
    if (!front.isClosed) front.hide()
    front.focus = takeFocus(front.element)
  }
  front = page
  page?.show()
  // Once it has been drawn: to give it the focus earlier would hold up its first picture.
  void page?.drawn.then(nextPaint).then(() => page === front && arrive(page))
}

/** Takes the focus, unless something on the page, or above it, has done so already. */
function arrive(page: LivePage): void {
  arrived.value = page
  // A pop-up that has led here gives the focus back to where it was opened.
  for (const other of [...tabPages, ...upperPages])
    if (other !== page) other.focus = takeFocus(other.element) ?? other.focus
  if (document.activeElement === document.body) giveFocus(page.element, page.focus)
}

export function startPages(pageTable: PageTable): Promise<void> {
  for (const page of [...upperPages.splice(0), ...tabPages.splice(0)]) page.unload()
  settled.clear()
  layerAhead.value = undefined
  table.value = pageTable
  const first = pageTable.tabs.findIndex(({ path }) => path === pageTable.start)
  const home = createTab(0)
  const loads: (Promise<void> | undefined)[] = []
  selectedTab.value = Math.max(first, 0)
  if (pageTable.start && first < 0) {
    const page = push(pageTable.start, 'none')
    if (page) settled.add(page)
    loads.push(page?.load())
    // The tab below isn't to be seen yet, and waits until the phone has nothing better to do.
    void page?.drawn.then(() => idleTime(500)).then(() => loadOnce(home))
  } else loads.push(home?.load())
  if (first > 0) loads.push(createTab(first)?.load())
  changeFront()
  void tabPages[0]?.drawn.then(fetchTabs)
  return Promise.all(loads).then(() => {})
}

/** Has the code of every tab at hand before it is tapped, without being in the way of the first picture. */
async function fetchTabs(): Promise<void> {
  for (const { path } of table.value.tabs) {
    await networkIdle()
    await prepare(path)
  }
}

/** What fails here is asked for again, and told, when the page is opened. */
async function prepare(path: string): Promise<void> {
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

function push(address: string, entrance: Motion): LivePage | undefined {
  const { path } = splitAddress(address)
  const loader = loaderOf(path)
  if (!loader) return undefined
  const ahead = layerAhead.value?.paths.includes(path) ? layerAhead.value : undefined
  if (ahead) layerAhead.value = undefined
  const page = createPage(address, loader, { entrance, id: ahead?.id })
  upperPages.push(page)
  void page.load()
  return page
}

/**
 * The layer that the next page at one of these paths will be drawn in. What is put into it runs on there, also in
 * browsers that start a web view anew when it is moved in the document.
 */
export function layAhead(paths: readonly string[]): Promise<Element> {
  if (!layerAhead.value) {
    let laid: LayerAhead['laid'] = () => {}
    const element = new Promise<Element>((resolve) => (laid = resolve))
    layerAhead.value = { id: newId(), paths, element, laid }
  }
  return layerAhead.value.element
}

/** Called by the page's layer once it covers the screen. */
export function settlePage(page: LivePage): void {
  if (page.isClosed) return
  settled.add(page)
  // Whatever this page has replaced has waited below it until now.
  for (const below of upperPages.slice(0, upperPages.indexOf(page))) if (below.isClosed) remove(below)
}

/** Is the element on a page that is closed already, and only seen on its way out? */
export const isLeaving = (element: Element): boolean =>
  upperPages.some((page) => page.isClosed && page.element?.contains(element))

function remove(page: LivePage): void {
  settled.delete(page)
  drop(upperPages, page)
}

/** Ends the top pages. Only the first of them is seen leaving. */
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
  settled.delete(top)
  void move(top.element, 'slide-out-right').then(() => remove(top))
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
    // A second tap on the same row, while the page that it opens is still on its way.
    if (top && top.address === address && !top.isTab && !settled.has(top)) return
    if (push(address, 'slide-in-right')) changeFront()
  },
  replace(address) {
    if (tabIndexOf(address) >= 0) return pages.switchTab(address)
    const top = upperPages.findLast((page) => !page.isClosed)
    if (!loaderOf(splitAddress(address).path)) return
    top?.unload()
    push(address, 'fade-in')
    changeFront()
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
    // The tap is answered first: pages that go and come have work of their own, and a new one takes longest.
    void nextPaint().then(() => {
      changeFront()
      loadOnce(tabPage(index))
    })
  },
  back(count = 1) {
    if (!(count >= 1)) return
    close(count)
    changeFront()
  },
  current: () => frontPage()?.context.path ?? '',
  prepare: (path) => void prepare(path),
}
