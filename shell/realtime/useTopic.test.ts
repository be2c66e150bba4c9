/*
 * Tests topic subscriptions from the page down to the socket, on a simulated phone with simulated
 * time. The first group mounts real pages and checks that `useTopic` follows visibility and
 * changing arguments. The others call `subscribeTopic` directly, to check how listeners share a
 * topic and how a market's socket opens, closes and recovers. Most tests compare `topicsOf` the
 * latest socket with the topics that should be subscribed at that moment.
 */
import type { Market } from '@common/records/markets'
import { pages, startScreen, usePage } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import type { TestPhone } from '@kit/testing'
import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { defineComponent, ref, shallowRef, type Ref } from 'vue'
import '../requests/lines' // comes late in the app, but not in a test
import { useRootStore } from '../session/root'
import { sayOf, testSettings, testShell, topicsOf } from '../testing'
import { subscribeTopic, useTopic } from './useTopic'

const thumbs = '/topic/market/thumb'
const tradesOf = (pair: string) => `/topic/market/trade/${pair}`

let phone: TestPhone
beforeEach(() => {
  vi.useFakeTimers()
  phone = testShell()
})
afterEach(() => void vi.useRealTimers())

/**
 * Looks up the latest spot socket on each call, so after a reconnect it gives the new one. A test
 * that needs the old one has to keep it.
 */
const spot = () => phone.sockets.last('market-ws')
/**
 * The async variant also lets promises and Vue's watchers run, so `after(0)` is enough to see the
 * effect of a changed ref.
 */
const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

describe('a page', () => {
  let screen: VueWrapper
  afterEach(() => screen.unmount())

  async function open(component: () => void) {
    // Builds a page loader: the component runs `setup` when created and renders nothing.
    const of = (setup: () => void) => async () => ({ default: defineComponent(() => (setup(), () => [])) })
    const other = of(() => void usePage())
    void startScreen({
      pages: { '/home': other, '/pair': of(component), '/chart': other },
      tabs: [{ path: '/home', text: '', icon: '', selectedIcon: '' }],
    })
    screen = mount(Screen)
    pages.open('/pair')
    // Pages load asynchronously, so the subscriptions exist only after a short wait.
    await after(50)
  }

  test('receives the topics it shows while it is visible', async () => {
    const pair = ref<string>()
    const market = ref<Market>('spot')
    const received: unknown[] = []
    await open(() => {
      useTopic(
        market,
        () => pair.value && tradesOf(pair.value),
        (body) => received.push(body),
      )
      useTopic('spot', thumbs, () => {})
    })
    // The pair is still missing here, so only the second `useTopic` has subscribed.
    spot().open()
    expect(topicsOf(spot())).toEqual([thumbs])

    pair.value = 'BTC/USDT'
    await after(0)
    pair.value = 'ETH/USDT'
    await after(0)
    expect(topicsOf(spot())).toEqual([thumbs, tradesOf('ETH/USDT')])
    // BTC/USDT was left when the pair changed, so its message must not arrive; only the 2 does.
    sayOf(phone, tradesOf('BTC/USDT'), [1])
    sayOf(phone, tradesOf('ETH/USDT'), [2])
    expect(received).toEqual([[2]])

    pages.open('/chart')
    await after(50)
    expect(topicsOf(spot())).toEqual([])
    pages.back()
    await after(50)
    expect(topicsOf(spot())).toHaveLength(2)

    // Only the first `useTopic` follows this ref. The tickers are fixed to spot and stay on the
    // old socket.
    market.value = 'contract'
    await after(0)
    phone.sockets.last('swap-ws').open()
    expect(topicsOf(phone.sockets.last('swap-ws'))).toEqual([tradesOf('ETH/USDT')])
    expect(topicsOf(spot())).toEqual([thumbs])

    pages.back()
    await after(0)
    expect(topicsOf(spot())).toEqual([])
  })

  test('keeps receiving a `whileHidden` topic under another page', async () => {
    // The counterpart of the test above, where the covered page lost its topics.
    await open(() => useTopic('spot', thumbs, () => {}, { whileHidden: true }))
    spot().open()
    pages.open('/chart')
    await after(50)
    expect(topicsOf(spot())).toEqual([thumbs])
  })

  test('reports stale prices, and counts them as live when shown again', async () => {
    let isLive: Readonly<Ref<boolean>> = shallowRef(false)
    await open(() => ({ isLive } = useTopic('spot', thumbs, () => {})))
    spot().open()
    sayOf(phone, thumbs, {})
    // Prices turn stale after 10 s without a message: 9 s are still live, 11 s are not.
    await after(9000)
    expect(isLive.value).toBe(true)
    await after(2000)
    expect(isLive.value).toBe(false)
    // The silence may have replaced the socket, so the latest one is opened before it speaks.
    spot().open()
    sayOf(phone, thumbs, {})
    expect(isLive.value).toBe(true)

    pages.open('/chart')
    // A minute without a listener must not count as silence. Counting starts again on return, and
    // 5 s are below the limit.
    await after(60_000)
    pages.back()
    await after(5000)
    expect(isLive.value).toBe(true)
  })
})

describe('a topic', () => {
  test('is subscribed and parsed once for all listeners', () => {
    const received: unknown[] = []
    const stop = [
      subscribeTopic('spot', thumbs, (body) => received.push(body)),
      subscribeTopic('spot', thumbs, (body) => received.push(body)),
    ]
    spot().open()
    expect(topicsOf(spot())).toEqual([thumbs])
    sayOf(phone, thumbs, { close: 1 })
    expect(received).toEqual([{ close: 1 }, { close: 1 }])
    // Both listeners get the very same object, so a change made by one would be seen by the other.
    expect(received[0]).toBe(received[1])

    stop[0]?.()
    // A second call of the same stop function must not affect the other listener, which receives
    // the third message.
    stop[0]?.()
    sayOf(phone, thumbs, { close: 2 })
    expect(received).toHaveLength(3)
    stop[1]?.()
    expect(topicsOf(spot())).toEqual([])
  })

  test('delivers only objects and lists', () => {
    const received = vi.fn()
    subscribeTopic('spot', thumbs, received)
    spot().open()
    // These are valid JSON values but neither objects nor lists, so listeners needn't check for
    // them.
    for (const junk of [null, 7, 'x']) sayOf(phone, thumbs, junk)
    expect(received).not.toHaveBeenCalled()
  })

  test('reaches the other listeners when one fails', () => {
    const report = vi.fn()
    // The error of the first listener must end up in the global `reportError`, not stop the
    // delivery to the second.
    vi.stubGlobal('reportError', report)
    const received = vi.fn()
    subscribeTopic('spot', thumbs, () => {
      throw new Error('of a screen')
    })
    subscribeTopic('spot', thumbs, received)
    spot().open()
    sayOf(phone, thumbs, {})
    expect([received.mock.calls.length, report.mock.calls.length]).toEqual([1, 1])
    vi.unstubAllGlobals()
  })
})

describe('the socket of a market', () => {
  test('opens for the first listener and closes a while after the last', async () => {
    expect(phone.sockets.opened).toHaveLength(0)
    const stop = subscribeTopic('spot', thumbs, () => {})
    spot().open()
    stop()
    await after(5000)
    // A subscription that ends at once starts the wait of 10 s again. The socket is therefore
    // still open 14 s after the first stop, and closes 10 s after the second. A single socket
    // served both topics.
    subscribeTopic('spot', tradesOf('BTC/USDT'), () => {})()
    await after(9000)
    expect(spot().isOpen).toBe(true)
    await after(1000)
    expect(phone.sockets.opened.map(({ isOpen }) => isOpen)).toEqual([false])
  })

  test('closes while the app is in the background and reopens with it', async () => {
    subscribeTopic('spot', thumbs, () => {})
    spot().open()
    phone.runtime.toBackground()
    // A short stay in the background doesn't close the socket. The ten seconds that follow show
    // that no close is still pending.
    await after(5000)
    phone.runtime.toForeground()
    for (let second = 0; second < 10; second++) {
      // A ticker message every second keeps the silence check from replacing the socket meanwhile.
      sayOf(phone, thumbs, {})
      await after(1000)
    }
    expect(spot().isOpen).toBe(true)

    phone.runtime.toBackground()
    await after(20_000)
    expect(spot().isOpen).toBe(false)
    phone.runtime.toForeground()
    spot().open()
    expect(phone.sockets.opened).toHaveLength(2)
    expect(topicsOf(spot())).toEqual([thumbs])
  })

  test.each([
    ['a connection loss', 'e.lines', () => spot().drop()],
    ['a switch to another line', 'b.lines', () => useRootStore().setExchangeUrl(testSettings.lines[1] ?? '')],
    ['a network outage', 'e.lines', () => phone.network.change('wifi')],
    [
      'a sleep during which timers stood still',
      'e.lines',
      () => {
        phone.runtime.toBackground()
        // Moves the clock by a minute without running any timer, as when the phone sleeps.
        vi.setSystemTime(Date.now() + 60_000)
        phone.runtime.toForeground()
      },
    ],
  ])('subscribes to all topics again after %s', async (_, line, interrupt) => {
    subscribeTopic('spot', thumbs, () => {})
    // Kept because `spot()` gives the replacement later on.
    const before = spot()
    before.open()
    interrupt()
    // Subscribed during the interruption, this topic has to reach the new socket together with the
    // old one.
    const stop = subscribeTopic('spot', tradesOf('BTC/USDT'), () => {})
    await after(5000)
    spot().open()
    expect(before.isOpen).toBe(false)
    // One replacement is enough: recovery must not open several sockets.
    expect(phone.sockets.opened).toHaveLength(2)
    expect(spot().address).toContain(line)
    expect(topicsOf(spot())).toEqual([thumbs, tradesOf('BTC/USDT')])
    stop()
  })

  test.each([
    ['hangs up', 1000, () => spot().drop()],
    ['falls silent', 9000, () => {}],
  ])('switches to a working line when the current one %s', async (_, maxDelayMs, breakLine) => {
    // The tests start on the last line of the list.
    const [inUse = ''] = testSettings.lines.slice(-1)
    subscribeTopic('spot', thumbs, () => {})
    spot().open()
    sayOf(phone, thumbs, {})
    phone.http.onRequest = (request) => {
      // The other lines answer. The one in use leaves a request hanging while its socket is open
      // and fails it once the socket is closed.
      if (!request.url.startsWith(inUse)) request.answer({ code: 4000 })
      else if (!spot().isOpen) request.fail()
    }
    breakLine()
    // A hang-up is noticed at once, so 1 s is enough. Silence is noticed only after about 6 s,
    // which leaves some 3 s of the 9 for the switch.
    await after(maxDelayMs)
    expect(spot().address).toContain('a.lines')
  })

  test('reconnects when only the connection falls silent and the line works', async () => {
    // Every line answers here, the one in use too, so there is no reason to leave it.
    phone.http.onRequest = (request) => request.answer({ code: 4000 })
    subscribeTopic('spot', thumbs, () => {})
    spot().open()
    await after(8000)
    // The first socket was closed for its silence. The second is waiting for the test to open it,
    // so neither is open.
    expect(phone.sockets.opened.map(({ isOpen }) => isOpen)).toEqual([false, false])
    expect(spot().address).toContain('e.lines')
  })

  test('may be silent without a ticker subscription', async () => {
    phone.http.onRequest = (request) => request.answer({ code: 4000 })
    subscribeTopic('spot', '/topic/market/order-trade/member/7', () => {})
    spot().open()
    // Far beyond the 6 s after which silent tickers cause a reconnect, but below the 30 s at which
    // the socket itself reports a loss.
    await after(25_000)
    expect(phone.sockets.opened).toHaveLength(1)
  })
})
