/*
 * Checks the symbol store against a fake phone, whose requests are answered by hand and whose
 * storage starts with an order of favourites. The first group covers tickers: which views a batch
 * updates, what a live ticker may change, and what remains after a failed load. The second covers
 * favourites, where the exchange's list and the order kept on the phone are separate and must
 * agree on what was really changed. The order of the answers matters in several tests, since they
 * play out requests that overlap.
 */
import type { Ticker } from '@common/records/markets'
import { beforeEach, describe, expect, test } from 'vitest'
import { computed, effect } from 'vue'
import type { TestPhone } from '@kit/testing'
import { testShell } from '../testing'
import { useI18nStore } from '../session/i18n'
import { useSymbolStore } from './symbol'

/**
 * The usdRate follows the close, so a changed price gives a consistent ticker.
 */
const thumb = (symbol: string, close = 1, more: Partial<Ticker> = {}): Ticker => ({
  symbol,
  open: 1,
  high: 1,
  low: 1,
  close,
  change: 0,
  chg: 0,
  volume: 0,
  turnover: 0,
  usdRate: close,
  baseUsdRate: 1,
  priceScale: 2,
  ...more,
})

let phone: TestPhone
// The order of spot favourites is stored as one text, joined by commas. Tests rely on ETH coming
// before BTC.
beforeEach(async () => {
  phone = testShell({ stored: { spotCustomerFav: 'ETH/USDT,BTC/USDT', contractCustomerFav: '' } })
  await useI18nStore().setLangCode('en_US')
})

/**
 * Waits for one timer, by which time the promise callbacks of an answer have run and the next
 * request has been sent.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve))

describe('tickers', () => {
  test('a batch updates only the views of its pairs', () => {
    const symbols = useSymbolStore()
    symbols.setSpotList([thumb('BTC/USDT'), thumb('ETH/USDT'), thumb('XRP/USDT')])
    // An effect runs once when it is created, so 1 means that the batch did not touch it.
    const renders = { btc: 0, eth: 0, pairs: 0, list: 0 }
    effect(() => void (symbols.spot.ticker('BTC/USDT'), renders.btc++))
    effect(() => void (symbols.spot.ticker('ETH/USDT'), renders.eth++))
    effect(() => void (symbols.spot.pairs, renders.pairs++))
    effect(() => void (symbols.spotList, renders.list++))

    symbols.updateAllThumb({ list: [thumb('BTC/USDT', 2), thumb('XRP/USDT', 3), thumb('NEW/USDT', 4)] })
    // BTC changed and ETH did not. The pairs stay the same because NEW is not listed and its
    // ticker is ignored. The list runs once more, not twice, although two of its tickers changed.
    expect(renders).toEqual({ btc: 2, eth: 1, pairs: 1, list: 2 })
    expect(symbols.spotList.map(({ close }) => close)).toEqual([2, 1, 3])
  })

  test("a live ticker updates prices but keeps the list's label and scale", () => {
    const symbols = useSymbolStore()
    symbols.setContractList([thumb('BTC/USDT', 1, { label: 'Layer1', priceScale: 1 })])
    // The label and scale differ from the list's on purpose, and the second ticker has another
    // price to show which of the two wins.
    const list = [thumb('BTC/USDT', 2, { label: 'x', priceScale: 9, feePercent: 0.01 }), thumb('BTC/USDT', 3)]
    symbols.updateAllThumb({ list, type: 'contract' })
    expect(symbols.contract.ticker('BTC/USDT')).toMatchObject({
      close: 2, // the first ticker of a batch counts
      feePercent: 0.01,
      label: 'Layer1',
      priceScale: 1,
    })
  })

  test('a pair is still followed after it was removed and listed again', () => {
    const symbols = useSymbolStore()
    // Created before the pair exists, so it has to notice the first listing as well as the removal
    // and the return.
    const price = computed(() => symbols.spot.ticker('BTC/USDT')?.close)
    expect(price.value).toBeUndefined()
    symbols.setSpotList([thumb('BTC/USDT', 1)])
    expect(price.value).toBe(1)
    symbols.setSpotList([thumb('ETH/USDT', 5)])
    expect(price.value).toBeUndefined()
    symbols.setSpotList([thumb('BTC/USDT', 2)])
    expect(price.value).toBe(2)
  })

  test('a failed or empty list keeps the last tickers and settles every request', async () => {
    const symbols = useSymbolStore()
    symbols.setSpotList([thumb('BTC/USDT')])
    symbols.setContractList([thumb('BTC/USDT')])
    // The second call comes while the first is still open, and both must settle.
    const requests = [symbols.getAllSymbolData(), symbols.getAllSymbolData()]
    for (const request of phone.http.requests) {
      if (request.url.includes('/swap/')) request.fail()
      else request.answer([])
    }
    // The spot answer is empty and the contract request fails. Both calls report the loss, and the
    // lists keep their one ticker each.
    expect(await Promise.all(requests)).toMatchObject([{ isLost: true }, { isLost: true }])
    expect([symbols.spotList.length, symbols.contractList.length]).toEqual([1, 1])
  })

  test("a refused list returns the exchange's message", async () => {
    const loaded = useSymbolStore().getSpot()
    // The exchange refuses with a code inside an answer that did arrive, so the result carries its
    // message.
    phone.http.last('/market/symbol-thumb-trend').answer({ code: 500, message: 'Back at noon' })
    expect(await loaded).toMatchObject({ msg: 'Back at noon' })
  })
})

describe('favourites', () => {
  test('adds a favourite at the end of the order and confirms it', async () => {
    const symbols = useSymbolStore()
    const done = symbols.setFav({ symbol: 'XRP/USDT' })
    expect(phone.http.last('/exchange/favor/add').body).toMatchObject({ symbol: 'XRP/USDT' })
    phone.http.last().answer({ code: 0 })
    // The store asks for the list only after the addition has been confirmed, so that request does
    // not exist before this.
    await settle()
    phone.http.last('/exchange/favor/find').answer([{ symbol: 'XRP/USDT' }, { symbol: 'BTC/USDT' }])
    expect(await done).toBe(true)
    // The list follows the exchange's order, while the order on the phone gets the new pair at its
    // end and keeps ETH, which the exchange did not return.
    expect(symbols.spotFavList).toEqual(['XRP/USDT', 'BTC/USDT'])
    expect(phone.storage.get('spotCustomerFav')).toBe('ETH/USDT,BTC/USDT,XRP/USDT')
  })

  test('changes nothing when the exchange refuses', async () => {
    const symbols = useSymbolStore()
    // The three ways to change a favourite have to treat a refusal alike: the result is false, and
    // the order on the phone stays.
    const results = [
      symbols.addFav({ symbol: 'XRP/USDT' }),
      symbols.removeFav({ symbol: 'BTC/USDT' }),
      symbols.setFav({ symbol: 'ETH/USDT', type: 'remove' }),
    ]
    for (const request of phone.http.requests) request.answer({ code: 1, message: 'too many' })
    expect(await Promise.all(results)).toEqual([false, false, false])
    expect(symbols.favSpotLocal).toEqual(['ETH/USDT', 'BTC/USDT'])
  })

  test('reloads the favourites when the outcome is unknown', async () => {
    const symbols = useSymbolStore()
    const done = symbols.setFav({ symbol: 'XRP/USDT' })
    // Set before the failure, so the reload that follows it is answered at once.
    phone.http.onRequest = ({ answer }) => answer([{ symbol: 'XRP/USDT' }])
    phone.http.last('/exchange/favor/add').fail()
    // The result is false, as the change was not confirmed, yet the reloaded list shows that the
    // pair was added.
    expect([await done, symbols.spotFavList]).toEqual([false, ['XRP/USDT']])
  })

  test('ignores a list requested before a change', async () => {
    const symbols = useSymbolStore()
    void symbols.getFavList()
    // This request is held open until the newer list has arrived.
    const earlyRequest = phone.http.last('/exchange/favor/find')
    const done = symbols.setFav({ symbol: 'XRP/USDT' })
    phone.http.last('/exchange/favor/add').answer({ code: 0 })
    await settle()
    phone.http.last('/exchange/favor/find').answer([{ symbol: 'XRP/USDT' }])
    await done
    // The late answer is from before the addition. Applied now, it would remove XRP again.
    earlyRequest.answer([])
    await settle()
    expect(symbols.spotFavList).toEqual(['XRP/USDT'])
  })

  test('updates the order only for successful changes', async () => {
    const symbols = useSymbolStore()
    const results = ['ETH/USDT', 'BTC/USDT'].map((symbol) => symbols.removeFav({ symbol }))
    // Both removals are under way together, and each must change the order by its own outcome: ETH
    // goes, and BTC stays after its refusal.
    const [first, second] = phone.http.requests
    first?.answer({ code: 0 })
    second?.answer({ code: 1, message: 'too many' })
    expect(await Promise.all(results)).toEqual([true, false])
    expect(symbols.favSpotLocal).toEqual(['BTC/USDT'])
  })

  test('keeps a separate order for contracts, which may become empty', () => {
    const symbols = useSymbolStore()
    expect(symbols.favContractLocal).toEqual([])
    symbols.setFavLocalList({ list: ['BTC/USDT'], type: 'contract' })
    expect(phone.storage.get('contractCustomerFav')).toBe('BTC/USDT')
    symbols.setFavLocalList({ list: [], type: 'contract' })
    // Reads the stored orders again. The emptied contract order must not come back or take over
    // the one for spot.
    symbols.initFavLocal()
    expect([symbols.favContractLocal, symbols.favSpotLocal]).toEqual([[], ['ETH/USDT', 'BTC/USDT']])
  })
})
