/*
 * Runs usePair and useFavourite on one page of a simulated phone, with fake timers. The setup
 * opens the page for BTC/USDT, with a ticker in the store and the first requests still unanswered.
 * The tests then decide when and in which order responses, socket messages and the trader's taps
 * arrive, and read the shared pair and star.
 */
import type { Ticker } from '@common/records/markets'
import { pages, startScreen, usePage } from '@kit'
import Screen from '@kit/screen/Screen.vue'
import type { TestPhone } from '@kit/testing'
import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { useI18nStore } from '../session/i18n'
import { useSymbolStore } from '../markets/symbol'
import { useUserStore } from '../session/user'
import { sayOf, testShell } from '../testing'
import { useFavourite } from './useFavourite'
import { usePair, type ShownPair } from './usePair'

let phone: TestPhone
let screen: VueWrapper
let pair: ShownPair
let star: ReturnType<typeof useFavourite>

beforeEach(async () => {
  vi.useFakeTimers({ now: new Date('2027-01-01T12:00:00Z') })
  phone = testShell()
  await useI18nStore().setLangCode('en_US')
  // Stored before the page opens, so that a price is there without any response.
  useSymbolStore().setSpotList([{ symbol: 'BTC/USDT', usdRate: 90_000, priceScale: 2, chg: 0 } as Ticker])

  const pairPage = defineComponent(() => {
    // Both run in a page's setup, because they register page hooks; the outer variables pass the
    // results to the tests.
    pair = usePair()
    star = useFavourite(() => pair.chosen)
    return () => []
  })
  const home = defineComponent(() => (usePage(), () => []))
  const page = (component: typeof home) => async () => ({ default: component })
  startScreen({
    pages: { '/home': page(home), '/pair': page(pairPage), '/pages/exchange/login': page(home) },
    tabs: [{ path: '/home', text: '', icon: '', selectedIcon: '' }],
  })
  screen = mount(Screen)
  pages.open('/pair?symbol=BTC-USDT&symbolType=spot')
  // Longer than the 200 ms that requests wait at most, but shorter than the 1500 ms delay of the
  // ticker lists, which are therefore not requested yet.
  await vi.advanceTimersByTimeAsync(1000)
  phone.sockets.last().open()
})
afterEach(() => {
  screen.unmount()
  vi.useRealTimers()
})

const settle = () => vi.advanceTimersByTimeAsync(300)
/**
 * Without the query, paths compare equal whatever symbol they ask for.
 */
const requestedPaths = () => phone.http.requests.map(({ url }) => url.replace(/\?.*/, ''))
const bookOf = (price: number) => ({
  bid: { items: [{ price, amount: 1 }] },
  ask: { items: [{ price: price + 1, amount: 1 }] },
})

/**
 * Has no opening time, so opensAt is 0 and the pair counts as open.
 */
const terms = { coinSymbol: 'BTC', baseSymbol: 'USDT', priceScale: 2, coinScale: 5 }

test('shows known data at once and requests the rest once', () => {
  expect(pair.ticker?.usdRate).toBe(90_000)
  // No coin-info here: it waits for the pair's terms.
  expect(requestedPaths().toSorted()).toEqual([
    '/market/exchange-plate-mini',
    '/market/latest-trade',
    '/market/symbol-info',
  ])
})

test('does not show an old price as live', async () => {
  expect(pair.isLive).toBe(true)
  // By now the stored ticker counts as old. Turning to ETH and back sets isCurrent from that age,
  // while the price itself stays visible.
  await vi.advanceTimersByTimeAsync(6000)
  pair.choose({ symbol: 'ETH/USDT', type: 'spot', priceScale: 2 })
  pair.choose({ symbol: 'BTC/USDT', type: 'spot', priceScale: 2 })
  expect([pair.ticker?.usdRate, pair.isLive]).toEqual([90_000, false])
  phone.sockets.last('market-ws').open()
  sayOf(phone, '/topic/market/thumb', { symbol: 'BTC/USDT', usdRate: 91_000 })
  await settle()
  expect([pair.ticker?.usdRate, pair.isLive]).toEqual([91_000, true])
})

test('drops late responses about the previous pair', async () => {
  phone.http.last('symbol-info').answer({ ...terms, priceScale: 1 })
  // Taken before the switch, since last() could find the requests for the next pair afterwards.
  const lateRequests = [phone.http.last('plate-mini'), phone.http.last('latest-trade')]
  await settle()
  expect(pair.priceScale).toBe(1)
  // Sent only after the terms have arrived, so it can't be collected with the other two.
  lateRequests.push(phone.http.last('coin-info'))

  pair.choose({ symbol: 'ETH/USDT', type: 'contract', priceScale: 3 })
  const [book, trades, coin] = lateRequests
  book?.answer(bookOf(90_000))
  trades?.answer([{ time: 1, price: 90_000, amount: 1, direction: 'BUY' }])
  coin?.answer({ unit: 'BTC', usdRate: 90_000 })
  sayOf(phone, '/topic/market/thumb', { symbol: 'BTC/USDT', usdRate: 90_000 })
  await settle()
  // The terms with scale 1 were cleared, so the 3 that came with the chosen pair counts.
  expect(pair).toMatchObject({ symbol: 'ETH/USDT', priceScale: 3, symbolInfo: undefined })
  expect([pair.book, pair.trades, pair.coinInfo, pair.ticker]).toEqual(Array(4).fill(undefined))

  phone.http.last('/swap/exchange-plate-mini').answer(bookOf(3000))
  await settle()
  expect(pair.book?.bids).toEqual([{ price: 3000, amount: 1 }])
})

test('fills a refused book with live orders', async () => {
  sayOf(phone, '/topic/market/trade-plate/BTC/USDT', { direction: 'BUY', items: [{ price: 1, amount: 1 }] })
  await settle()
  expect(pair.book).toBeUndefined()
  phone.http.last('plate-mini').answer({ code: 500, msg: 'busy' })
  await settle()
  // A refusal passes undefined to setBook, and the bid that came in earlier becomes the whole
  // book.
  expect(pair.book).toEqual({ bids: [{ price: 1, amount: 1 }], asks: [] })
})

test("repeats the request for a pair's terms, then loads its coin", async () => {
  phone.http.last('symbol-info').answer({ code: 500, msg: 'busy' })
  await settle()
  expect(requestedPaths()).not.toContain('/market/coin-info')
  // Time for the automatic repeat, so that last() finds the second request.
  await vi.advanceTimersByTimeAsync(2000)
  phone.http.last('symbol-info').answer({ ...terms, priceScale: 1 })
  await settle()
  expect(pair.priceScale).toBe(1)
  phone.http.last('coin-info').answer({ unit: 'BTC', usdRate: 90_000 })
  await settle()
  expect(pair.coinInfo).toMatchObject({ unit: 'BTC' })
})

// The opening time may be a number or a string, and both must give the same countdown.
test.each([Number, String])(
  'counts down to the start of trading and then loads the pair',
  async (convert) => {
    // 3,723,000 ms are 3,600,000 + 120,000 + 3,000: the 1 hour, 2 minutes and 3 seconds expected
    // below.
    const info = { ...terms, onlineTime: convert(Date.now() + 3_723_000) }
    phone.http.last('symbol-info').answer(info)
    await vi.advanceTimersByTimeAsync(0)
    expect(pair.isOpen).toBe(false)
    expect(pair.left).toEqual({ days: 0, hours: 1, minutes: 2, seconds: 3 })

    // Leaves out the requests sent when the page opened, which would satisfy the check without a
    // new load.
    const sentCount = requestedPaths().length
    await vi.advanceTimersByTimeAsync(3_723_000)
    expect(pair.isOpen).toBe(true)
    expect(requestedPaths().slice(sentCount)).toContain('/market/exchange-plate-mini')
    // The repeated terms carry the same opening time, now past, and must not close the pair again.
    phone.http.last('symbol-info').answer(info)
    await settle()
    expect(pair.isOpen).toBe(true)
  },
)

test('adds the favourite after a guest has logged in', async () => {
  const goBack = () => {
    pages.back()
    return vi.advanceTimersByTimeAsync(1000)
  }
  star.toggle()
  expect(pages.current()).toBe('/pages/exchange/login')
  // Back without a login: the tap must be forgotten.
  await goBack()
  expect(star.isFavourite.value).toBe(false)

  star.toggle()
  await vi.advanceTimersByTimeAsync(1000)
  // The login happens while its page is open, so that going back carries out the waiting tap.
  useUserStore().setQuonUserInfo({ id: 1 })
  await goBack()
  expect(star.isFavourite.value).toBe(true)
  expect(phone.http.last('favor/add').body).toMatchObject({ symbol: 'BTC/USDT' })
})

test('changes the star at once and back after a refusal', async () => {
  useUserStore().setQuonUserInfo({ id: 1 })
  star.toggle()
  expect(star.isFavourite.value).toBe(true)
  phone.http.last('favor/add').answer({ code: 500, msg: 'full' })
  await settle()
  expect(star.isFavourite.value).toBe(false)

  star.toggle()
  useSymbolStore().setSpotFavList([]) // a response to a request from before the tap
  // The request is still running, so the empty list doesn't end the override.
  expect(star.isFavourite.value).toBe(true)
  phone.http.last('favor/add').answer({ code: 0 })
  await settle()
  phone.http.last('favor/find').answer([{ symbol: 'BTC/USDT' }])
  await settle()
  // With the pair on the list, the star no longer depends on the override.
  expect(star.isFavourite.value).toBe(true)
  expect(phone.storage.get('spotCustomerFav')).toBe('BTC/USDT')
})
