/*
 * Drives the kit's navigation, pop-ups, tab bar and toasts through a mounted Screen and a test
 * phone, and checks mainly the order of lifecycle events. The pages in the table write their
 * moments to the shared `events` log, and `pageSetups` lets a test add behaviour to a path before
 * that page renders. `takeEvents` waits, then empties the log, so an expectation covers just what
 * has happened since the log was last emptied. The setup before each test ends with the home tab
 * shown and an empty log.
 */
import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { defineComponent, h, type Component } from 'vue'
import {
  bus,
  createPopup,
  prepareLayer,
  nextRender,
  pages,
  startScreen,
  tabBar,
  toast,
  usePage,
  usePopup,
  type PageContext,
} from '@kit'
import { usePhone } from '../phone'
import { testPhone, type TestPhone } from '../testing'
import { pressBack } from './backpress'
import Screen from './Screen.vue'

let device: TestPhone
let screen: VueWrapper
let events: string[]
/**
 * Errors that Vue catches in components, such as one thrown in a page's setup.
 */
let failures: unknown[]
/** What a page does besides recording its lifecycle, by path. */
let pageSetups: Record<string, (page: PageContext) => void>

/**
 * The body of the component runs when the page renders, so "load" in the log means a render, not a
 * fetch. A page that was fetched but closed early leaves no line.
 */
const page = (path: string) => async (): Promise<{ default: Component }> => ({
  default: defineComponent(() => {
    const context = usePage()
    const { query, onShow, onHide, onUnload, onTabTap } = context
    const record = (moment: string) => events.push(`${path} ${moment}`)
    record(`load ${JSON.stringify(query)}`)
    onShow(() => record('show'))
    onHide(() => record('hide'))
    onUnload(() => record('unload'))
    onTabTap(() => record('tap'))
    // Runs inside the component's setup, so a test can call `usePopup` or `bus.on` here as a real
    // page would.
    pageSetups[path]?.(context)
    return () => [h('h1', path), h('button', 'go on')]
  }),
})

/**
 * Built once for all tests, so the loaders keep their identity and page.ts finds a component
 * cached by an earlier test. A test that needs a real load has to pass a new loader.
 */
const table = {
  pages: Object.fromEntries(
    ['/home', '/quotes', '/guide', '/coin', '/chart', '/picker'].map((path) => [path, page(path)]),
  ),
  tabs: ['/home', '/quotes'].map((path) => ({ path, text: path, icon: '', selectedIcon: '' })),
}

/** A few turns of the event loop are enough, since the tests have no animations or real frames. */
async function settle(): Promise<void> {
  for (let turn = 0; turn < 5; turn++) await new Promise((resolve) => setTimeout(resolve))
}

async function takeEvents(): Promise<string[]> {
  // Settling comes first, so that lines from pending renders and timers still belong to this call
  // and don't leak into the next one.
  await settle()
  return events.splice(0)
}

beforeEach(async () => {
  pageSetups = {}
  failures = []
  // Frames become timers, which is why the turns in `settle` also get past waits for a paint.
  vi.stubGlobal('requestAnimationFrame', (step: () => void) => setTimeout(step))
  vi.stubGlobal('matchMedia', () => ({ matches: true })) // a user who wants no animations
  device = testPhone()
  usePhone(device)
  startScreen(table)
  // Nothing is lost here: the pages that `startScreen` loads record their first line when Screen
  // renders them.
  events = []
  // Attached to the document because detached elements can't take the focus.
  screen = mount(Screen, {
    attachTo: document.body,
    global: { config: { errorHandler: (failure) => failures.push(failure) } },
  })
  expect(await takeEvents()).toEqual(['/home load {}', '/home show'])
})

afterEach(() => {
  screen.unmount()
  vi.unstubAllGlobals()
})

test('keeps a covered page and shows it again, and unloads a closed one', async () => {
  // The second value holds an encoded and a plain equals sign: a pair is split at its first one
  // only, and nothing is decoded.
  pages.open('/coin?symbol=BTC/USDT&next=a%3Db=c')
  expect(await takeEvents()).toEqual([
    '/home hide',
    '/coin load {"symbol":"BTC/USDT","next":"a%3Db=c"}',
    '/coin show',
  ])
  pages.open('/chart')
  expect(await takeEvents()).toEqual(['/coin hide', '/chart load {}', '/chart show'])
  // Home, coin and chart: covered pages stay in the document.
  expect(screen.findAll('.kit-page')).toHaveLength(3)

  pages.back()
  expect(await takeEvents()).toEqual(['/chart unload', '/coin show'])
  // A count above the number of open pages closes those there are and stops at the tab.
  pages.back(5)
  expect(await takeEvents()).toEqual(['/coin unload', '/home show'])
  pages.back()
  expect(await takeEvents()).toEqual([])
  expect(pages.current()).toBe('/home')
})

test('does not start a page or pop-up that is closed before it has rendered', async () => {
  // With the code cached, `open` sets the component at once, so closing has to take it back before
  // Vue renders it. Without this step the page would merely be closed during its load.
  for (const path of ['/coin', '/picker']) pages.prepare(path)
  await settle()
  pages.open('/coin')
  pages.back()
  expect(await takeEvents()).toEqual(['/home hide', '/home show'])
  const popup = createPopup('/picker')
  popup.show()
  popup.close()
  await settle()
  expect(await takeEvents()).toEqual([])
})

test('reports a page as not seen while it is covered or the app is in the background, and calls onReturn after it', async () => {
  let coin: PageContext | undefined
  pageSetups['/coin'] = (page) => {
    coin = page
    page.onReturn(() => events.push('/coin returns'))
  }
  const seen = () => [coin?.isShown(), coin?.isSeen()]
  pages.open('/coin')
  await takeEvents()
  expect(seen()).toEqual([true, true])
  // The background changes only `isSeen`. The page stays in front, so neither hide nor, later,
  // show is logged.
  device.runtime.toBackground()
  expect(seen()).toEqual([true, false])
  expect(await takeEvents()).toEqual([])
  device.runtime.toForeground()
  expect(await takeEvents()).toEqual(['/coin returns'])

  const field = screen.element.ownerDocument.createElement('input')
  screen.findAll('.kit-page').at(-1)?.element.append(field)
  field.focus()
  pages.open('/chart')
  await settle()
  expect(seen()).toEqual([false, false])
  expect(document.activeElement).not.toBe(field)
  // Drops the lines about covering the coin page and loading the chart.
  events = []
  pages.back()
  // The closing page unloads before the front changes, and a page that was shown before gets its
  // show listeners ahead of its return listeners.
  expect(await takeEvents()).toEqual(['/chart unload', '/coin show', '/coin returns'])
  expect(seen()).toEqual([true, true])
})

test('keeps all tab pages, and closes the pages above them when switching', async () => {
  pages.open('/coin')
  pages.open('/chart')
  await takeEvents()
  // Tabs are matched by path alone and created without the query, hence the empty object below.
  // Home logs nothing, since it was already hidden when the coin page opened.
  pages.open('/quotes?tab=2')
  expect(await takeEvents()).toEqual(['/chart unload', '/coin unload', '/quotes load {}', '/quotes show'])
  pages.switchTab('/home')
  expect(await takeEvents()).toEqual(['/quotes hide', '/home show'])
  // Home is selected already, so this is a tap on the current tab and not a switch.
  await screen.findAll('.kit-tab-item')[0]?.trigger('click')
  expect(await takeEvents()).toEqual(['/home tap'])
})

test('unloads a replaced page, and skips it when going back', async () => {
  pages.open('/coin')
  pages.replace('/chart')
  await takeEvents()
  // Home and chart: the replaced page leaves the document once its successor has settled.
  expect(screen.findAll('.kit-page')).toHaveLength(2)
  pages.back()
  expect(await takeEvents()).toEqual(['/chart unload', '/home show'])
})

test('restarts all pages but one, and hidden tabs when they are shown again', async () => {
  pages.switchTab('/quotes')
  pages.open('/coin?symbol=BTC/USDT')
  pages.open('/chart')
  await takeEvents()
  // The layers are home, quotes, coin and chart, so the fourth is the one to be spared.
  const [, , , chart] = screen.findAll('.kit-page').map(({ element }) => element)
  pages.restart('/chart')
  // Home is unloaded but not loaded again, being a hidden tab. Nothing is shown, because the chart
  // stays in front throughout.
  expect(await takeEvents()).toEqual([
    '/home unload',
    '/quotes unload',
    '/coin unload',
    '/quotes load {}',
    '/coin load {"symbol":"BTC/USDT"}',
  ])
  expect(screen.findAll('.kit-page').at(-1)?.element).toBe(chart)
  pages.back()
  expect(await takeEvents()).toEqual(['/chart unload', '/coin show'])
  pages.switchTab('/home')
  expect(await takeEvents()).toEqual(['/coin unload', '/home load {}', '/home show'])
})

test('opens the next page in its prepared layer without moving what is in there', async () => {
  const layer = await prepareLayer(['/chart'])
  // Plays a web view that was started in advance.
  const started = layer.appendChild(document.createElement('iframe'))
  const moved = vi.fn()
  // Moving a node counts as a removal and an insertion, so a move of the layer would show up among
  // the removed nodes.
  const observer = new MutationObserver((changes) =>
    changes.forEach(({ removedNodes }) => [...removedNodes].includes(layer) && moved()),
  )
  observer.observe(screen.element, { childList: true })
  // Not among the prepared paths, so this page gets a layer of its own.
  pages.open('/coin')
  await settle()
  expect(layer.textContent).toBe('')
  pages.open('/chart')
  await settle()
  expect(layer.textContent).toContain('/chart')
  expect(screen.findAll('.kit-page').at(-1)?.element).toBe(layer)
  // Opening the chart used up the prepared layer, so the next request creates another.
  expect(await prepareLayer(['/chart'])).not.toBe(layer)
  pages.open('/picker')
  await settle()
  expect([started.parentElement, moved.mock.calls]).toEqual([layer, []])
  pages.back(2)
  await settle()
  expect(layer.isConnected).toBe(false)
  expect(pages.current()).toBe('/coin')
})

test('ignores a second tap while the page is opening, and an unknown path', async () => {
  pages.open('/coin?id=1')
  // Ignored because the same address is in front and hasn't settled yet.
  pages.open('/coin?id=1')
  pages.open('/nowhere')
  expect((await takeEvents()).filter((line) => line.includes('load'))).toEqual(['/coin load {"id":"1"}'])
})

test('loads the first tab below the start page, and shows it when switching there', async () => {
  // Switches during the setup, so the start page is closed before its first show.
  pageSetups['/guide'] = () => pages.switchTab('/home')
  startScreen({ ...table, start: '/guide' })
  // Starting again also unloads the earlier home page, so the checks look for single lines instead
  // of the whole log.
  const latestEvents = await takeEvents()
  expect(latestEvents).toContain('/home load {}')
  expect(latestEvents.at(-1)).toBe('/home show')
  expect(latestEvents).not.toContain('/guide show')
  expect(screen.text()).not.toContain('/guide')
})

test.each([
  ['at a tap', () => screen.get('.loading-again').trigger('click')],
  ['when the network is back', () => dispatchEvent(new Event('online'))],
])('loads a page that has failed to load again %s', async (_, trigger) => {
  vi.stubGlobal('reportError', () => {})
  // This message isn't one of the network errors, so no retry is scheduled and only the trigger
  // can cause the second load. The new mock also misses the component cache.
  const load = vi.fn(page('/coin')).mockRejectedValueOnce(new Error('bad line'))
  startScreen({ ...table, pages: { ...table.pages, '/coin': load } })
  pages.open('/coin')
  await settle()
  expect(events).not.toContain('/coin show')
  await trigger()
  expect(await takeEvents()).toContain('/coin show')
})

test('loads the start page once, and once more after a network error', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const load = vi.fn(page('/guide'))
  for (let count = 0; count < 4; count++)
    load.mockRejectedValueOnce(new Error('error loading dynamically imported module'))
  void startScreen({ ...table, pages: { ...table.pages, '/guide': load }, start: '/guide' })
  // The first retry is due after 2000 ms: one call at 1900, two at 2100. The single call also
  // shows that the two requests for the start page's load share one run.
  await vi.advanceTimersByTimeAsync(1900)
  expect(load).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(200)
  expect(load).toHaveBeenCalledTimes(2)
})

test('offers a way back from a page that fails in its setup', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {}) // Vue's own warnings
  pageSetups['/coin'] = () => {
    throw new Error('broken page')
  }
  pages.open('/coin')
  await settle()
  await screen.get('.loading-back').trigger('click')
  expect(pages.current()).toBe('/home')
  expect(failures).toContainEqual(new Error('broken page'))
  vi.restoreAllMocks()
})

test('removes the bus listeners of a page when it closes', async () => {
  const received: string[] = []
  pageSetups['/coin'] = ({ onShow }) => {
    bus.on('price', () => received.push('setup'))
    // Registered outside the setup, where no component is active, so it ends with the page only
    // because page.ts runs listeners in the page's own scope.
    onShow(() => void bus.on('price', () => received.push('show')))
  }
  pages.open('/coin')
  await settle()
  bus.emit('price')
  expect(received).toEqual(['setup', 'show'])
  pages.back()
  await settle()
  bus.emit('price')
  expect(received).toHaveLength(2)
})

test('shows a hidden tab bar again on another tab', async () => {
  const isHidden = async () => {
    await nextRender()
    return screen.get('.kit-tab-bar').classes('hidden')
  }
  tabBar.hide()
  expect(await isHidden()).toBe(true)
  pages.switchTab('/quotes')
  expect(await isHidden()).toBe(false)
})

test('passes inputs to a pop-up, and its result to the caller while it closes', async () => {
  const inputs: unknown[] = []
  let answer = () => {}
  pageSetups['/picker'] = () => {
    const { extra: input, window } = usePopup()
    // A passed 0 must win over the default 5, a missing title falls back, and the caller's `from`
    // replaces the id of the page in front.
    inputs.push(input('selected', 5), input('title', 'none'), input('from', ''), input('id', ''))
    // Answers after closing, so the pop-up's inputs must still be readable then.
    answer = () => {
      window.close()
      bus.emit(input('eventName', ''), 'BTC')
    }
  }
  const received = vi.fn()
  bus.once('picked', received)
  const popup = createPopup('/picker', { eventName: 'picked', selected: 0, from: 'mark' })
  expect(await takeEvents()).toEqual(['/picker load {}'])
  expect(inputs).toEqual([0, 'none', 'mark', popup.id])

  popup.show('fade-in', 100)
  expect(await takeEvents()).toEqual(['/picker show'])
  answer()
  expect(received).toHaveBeenCalledWith('BTC')
  expect(await takeEvents()).toEqual(['/picker unload']) // the page below has never been hidden
  // The closed layer goes on catching taps for 450 ms, longer than `settle` waits.
  await vi.waitFor(() => expect(screen.find('.kit-popup').exists()).toBe(false))
})

test('closes the top pop-up on a back press, unless its page handles the press', async () => {
  let isTaken = true
  // Reads the variable at each press, so the test can change the answer later.
  pageSetups['/picker'] = ({ onBackPress }) => onBackPress(() => isTaken)
  pages.open('/coin')
  createPopup('/picker').show()
  createPopup('/picker') // never shown, so it is ignored
  await takeEvents()
  pressBack()
  expect(await takeEvents()).toEqual([])
  isTaken = false
  pressBack()
  expect(await takeEvents()).toEqual(['/picker unload'])
  pressBack()
  expect(await takeEvents()).toEqual(['/coin unload', '/home show'])
  pressBack()
  expect(await takeEvents()).toEqual([])
})

test('keeps a toast while the app is in the background', async () => {
  const isToastShown = () => screen.find('.kit-toast').exists()
  device.runtime.toBackground()
  // So short that it would be gone after settling if its time ran in the background.
  toast('Sent', { durationMs: 1 })
  await settle()
  expect(isToastShown()).toBe(true)
  device.runtime.toForeground()
  await vi.waitFor(() => expect(isToastShown()).toBe(false))
})

test('focuses a page that opens, restores the focus when it closes, and sets the document title', async () => {
  const topLayer = () => screen.findAll('.kit-page').at(-1)
  const focusState = async () => {
    await settle()
    const { activeElement } = document
    // SECTION is the page's layer itself, which `contains` counts as inside.
    return [activeElement?.tagName, topLayer()?.element.contains(activeElement), document.title]
  }
  pages.open('/coin')
  expect(await focusState()).toEqual(['SECTION', true, '/coin'])
  topLayer()?.find('button').element.focus()
  pages.open('/chart')
  expect(await focusState()).toEqual(['SECTION', true, '/chart'])
  pages.back()
  expect(await focusState()).toEqual(['BUTTON', true, '/coin'])

  const opener = topLayer()?.find('button').element
  // The coin page is thus covered without a focus to remember. The button's late focus has to be
  // taken away once the chart has rendered, and stored for the way back.
  opener?.blur()
  pages.open('/chart')
  opener?.focus() // as a pop-up does when it closes after opening the next page
  expect(await focusState()).toEqual(['SECTION', true, '/chart'])
  pages.back()
  expect(await focusState()).toEqual(['BUTTON', true, '/coin'])
})
