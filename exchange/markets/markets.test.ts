// @vitest-environment node
import { markets } from '@common/backend/markets'
import { expect, test } from 'vitest'
import { marketsForTests } from './testing'

const minute = 60_000

test('returns the same price everywhere, even while it is pushed', () => {
  const exchange = marketsForTests()
  const { ask, clock } = exchange
  for (let look = 0; look < 3; look++) {
    // The extra 300 ms keep the clock off whole seconds.
    clock.advance(7 * minute + 300)
    // The first look has no push. The second comes 50 seconds into a push of 90 seconds, and the
    // third 100 seconds after the start of another, when it has ended.
    if (look) exchange.markets.push('BTC/USDT', 0.8 * look, 90)
    clock.advance(look * 50_000)
    for (const market of ['spot', 'contract'] as const) {
      const [list, trades, history] =
        market === 'spot'
          ? [markets.spotMarket, markets.spotTrades, markets.spotHistory]
          : [markets.contractMarket, markets.contractTrades, markets.contractHistory]
      // Takes the pairs at places 0, 30, 60 and so on, each of which needs a whole day of candles.
      for (const thumb of ask(list).filter((_, place) => place % 30 === 0)) {
        const { symbol, usdRate } = thumb
        expect(ask(trades, { symbol, size: '1' })[0]?.price).toBe(usdRate)
        expect(exchange.markets.lastPrice(market, symbol)).toBe(usdRate)
        // One-minute candles over 24 hours, the span that the figures of the list cover too. In a
        // row, 1 is the open, 2 the high, 3 the low, 4 the close and 5 the volume.
        const from = String(clock.now() - 1_440 * minute)
        const day = ask(history, { symbol, resolution: '1', from })
        expect(day).toHaveLength(1_440)
        expect(day.at(-1)?.[4]).toBe(usdRate)
        expect([thumb.open, thumb.high, thumb.low]).toEqual([
          day[0]?.[1],
          Math.max(...day.map((row) => row[2])),
          Math.min(...day.map((row) => row[3])),
        ])
        // Volumes are sums of decimals whose rounding depends on the order of adding, so their
        // ratio is compared instead of the exact values.
        expect(thumb.volume / day.reduce((sum, row) => sum + row[5], 0)).toBeCloseTo(1, 9)
      }
    }
  }
})

test('keeps contract prices close to spot prices', () => {
  const { ask } = marketsForTests()
  const spot = new Map(ask(markets.spotMarket).map((thumb) => [thumb.symbol, thumb.usdRate]))
  for (const { symbol, usdRate, close, feePercent } of ask(markets.contractMarket)) {
    // A contract without a spot pair gets 0, which makes the ratios below infinite and fails the
    // test.
    const index = spot.get(symbol) ?? 0
    // The close of a contract is its mark price, which differs from the spot price by the funding
    // due and rounding. The last traded price on the next line may stray further.
    expect(Math.abs(close / index - 1), symbol).toBeLessThan(0.002)
    expect(Math.abs(usdRate / index - 1), symbol).toBeLessThan(0.02)
    expect(Math.abs(feePercent ?? 1), symbol).toBeLessThan(0.002)
  }
})

test('rounds prices to the decimals of their pair, from none to ten', () => {
  const { ask } = marketsForTests()
  const thumbs = ask(markets.spotMarket)
  // Rounding a price to the decimals of its pair must leave it unchanged.
  for (const { symbol, priceScale, ...thumb } of thumbs)
    for (const price of [thumb.open, thumb.high, thumb.low, thumb.close, thumb.change])
      expect(Number(price.toFixed(priceScale)), symbol).toBe(price)
  // The comparison function is needed because a plain sort treats numbers as texts and puts 10
  // before 2.
  expect([...new Set(thumbs.map(({ priceScale }) => priceScale))].sort((a, b) => a - b)).toEqual([
    0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10,
  ])
})

test.each(['BTC/USDT', 'YFI/USDT', 'ELON/USDT', 'USDC/USDT'])(
  'matches trades of %s with the best orders of the book',
  (symbol) => {
    // The exchange's functions are renamed here because the imported endpoints are also called
    // markets.
    const { ask, clock, markets: exchange } = marketsForTests()
    const book = () => ask(markets.spotPlateMini, { symbol })
    // Holds the book as it was after the previous step, which is what the next trade meets.
    let before = book()
    let traded = 0
    const stop = exchange.onTrade('spot', symbol, () => traded++)
    for (let time = 0; time < 90_000; time += 50) {
      clock.advance(50)
      // Asks for as many trades as were announced during this step, so that none from earlier
      // steps are included.
      const trades = ask(markets.spotTrades, { symbol, size: String(traded) })
      // Only steps with a single trade are compared. With several, the earlier book wouldn't show
      // what the later trades met.
      if (traded === 1) {
        const [trade] = trades
        if (!trade) throw new Error('a trade was announced that nobody made')
        // A buyer takes the best ask and a seller the best bid.
        const side = trade.direction === 'BUY' ? 'ask' : 'bid'
        const [best] = before[side].items
        expect(best?.price).toBe(trade.price)
        expect(best?.amount).toBeGreaterThanOrEqual(trade.amount)
        const left = book()[side].items.find(({ price }) => price === trade.price)
        // A trade for the whole amount may remove the price from the book, so the remainder is
        // checked only if there is one: 5 less a trade of 2 must leave 3.
        if (best && best.amount > trade.amount)
          expect(left?.amount).toBeCloseTo(best.amount - trade.amount, 4)
      }
      const { bid, ask: asks } = (before = book())
      const last = exchange.lastPrice('spot', symbol) ?? 0
      expect(bid.items[0]?.price).toBeLessThanOrEqual(last)
      expect(asks.items[0]?.price).toBeGreaterThanOrEqual(last)
      expect(bid.items[0]?.price).toBeLessThan(asks.items[0]?.price ?? 0)
      for (const [rows, direction] of [
        [bid.items, -1],
        [asks.items, 1],
      ] as const) {
        expect(rows).toHaveLength(50)
        expect(rows.every(({ amount }) => amount > 0)).toBe(true)
        // Bids must fall and asks must rise from row to row, without equal prices. For bids, 99
        // after 100 gives -1 * -1, which is above 0.
        expect(
          rows.every(({ price }, place) => !place || (price - (rows[place - 1]?.price ?? 0)) * direction > 0),
        ).toBe(true)
      }
      // Reset only after the trades were requested, since the count is the size of that request.
      traded = 0
    }
    stop()
  },
)

test('opens a coming coin on both markets, then announces the next one', () => {
  const { ask, clock } = marketsForTests({ nextOpeningDelayMs: 90_000 })
  const coming = () => {
    const { currentTime, newCoinList } = ask(markets.newCoins)
    // The list also holds coins that opened during the last day, which aren't coming any more.
    return newCoinList.filter(({ onlineTime }) => onlineTime > currentTime)
  }
  const [first, ...others] = coming()
  expect(others).toEqual([])
  const symbol = `${first?.unit}/USDT`
  const look = () => ({
    spot: ask(markets.spotMarket).find((thumb) => thumb.symbol === symbol)?.volume,
    openTime: ask(markets.contractSymbolInfo, { symbol }).openTime,
    trades: ask(markets.spotTrades, { symbol, size: '50' }).length,
    candles: ask(markets.contractHistory, { symbol, resolution: '1', from: '0' }).length,
    asks: ask(markets.spotPlateMini, { symbol }).ask.items.length,
  })
  expect(ask(markets.spotSymbolInfo, { symbol }).onlineTime).toBe(clock.now() + 90_000)
  // Before it opens, the pair can be requested on both markets but has no volume, trades, candles
  // or orders.
  expect(look()).toEqual({ spot: 0, openTime: clock.now() + 90_000, trades: 0, candles: 0, asks: 0 })
  // Kept for the end of the test, where the first candle has to open at this announced price.
  const announced = ask(markets.spotMarket).find((thumb) => thumb.symbol === symbol)?.usdRate

  // Five seconds past the opening.
  clock.advance(95_000)
  const opened = look()
  expect(opened).toMatchObject({ openTime: 0, candles: 1, asks: 50 })
  expect(opened.trades).toBeGreaterThan(7)
  expect(opened.spot).toBeGreaterThan(0)
  expect(ask(markets.spotHistory, { symbol, resolution: '1M', from: '0' })[0]?.[1]).toBe(announced)
  // Among the open coins, only this one is recent.
  expect(ask(markets.newCoins).newCoinList).toHaveLength(2)
  // A coin is announced at the moment the one before it opens, so there is one coming coin again,
  // and it is another one.
  expect(coming()).toHaveLength(1)
  expect(coming()[0]?.unit).not.toBe(first?.unit)
})

test('sorts each ranking by its own measure', () => {
  const { ask, refusal } = marketsForTests()
  const rank = (topType: string) => ask(markets.rankList, { topType, pageNo: '1', pageSize: '20' })
  // Equal neighbours are allowed, and the first figure has nothing to be compared with.
  const falling = (figures: number[]) =>
    figures.every((figure, place) => !place || figure <= (figures[place - 1] ?? 0))
  expect(falling(rank('UP').map(({ chg }) => chg))).toBe(true)
  // The largest loss comes first, so the changes rise and their negatives fall.
  expect(falling(rank('LOW').map(({ chg }) => -chg))).toBe(true)
  expect(falling(rank('VOLUME').map(({ sort }) => sort))).toBe(true)
  expect(rank('MARKET_VALUE')[0]).toMatchObject({ symbol: 'BTC', logoUrl: 'http://store/coins/BTC.svg' })
  expect(rank('NEW_COIN')[0]?.sort).toBe(ask(markets.newCoins).newCoinList[0]?.onlineTime)
  expect(rank('HOT')).toHaveLength(20)
  // Every plain object inherits a property of this name, so a lookup that included inherited ones
  // would accept it as a ranking.
  expect(refusal(markets.rankList, { topType: 'constructor' })).toBeDefined()
})

test('stores favourites by member and market', () => {
  const { ask, refusal } = marketsForTests()
  const symbol = 'BTC/USDT'
  ask(markets.addSpotFavourite, { symbol }, 1)
  ask(markets.addSpotFavourite, { symbol: 'ETH/USDT' }, 1)
  // Adding a pair again must neither duplicate it nor change its place.
  ask(markets.addSpotFavourite, { symbol }, 1)
  expect(ask(markets.spotFavourites, {}, 1)).toEqual([{ symbol }, { symbol: 'ETH/USDT' }])
  expect(ask(markets.contractFavourites, {}, 1)).toEqual([])
  expect(ask(markets.spotFavourites, {}, 2)).toEqual([])
  ask(markets.removeSpotFavourite, { symbol }, 1)
  expect(ask(markets.spotFavourites, {}, 1)).toEqual([{ symbol: 'ETH/USDT' }])
  // This coin has a spot pair but no contract.
  expect(refusal(markets.addContractFavourite, { symbol: 'USDC/USDT' }, 1)).toBe(
    'This pair is not traded here',
  )
})

test('creates the requested number of pairs', () => {
  const { ask } = marketsForTests({ pairs: 1_500 })
  // Two thirds of the pairs are spot pairs, so 1,500 make 1,000 coins and 500 contracts. Six
  // unannounced coins on two markets account for the 12 that are missing.
  const pairs = [...ask(markets.spotMarket), ...ask(markets.contractMarket)]
  // Coming coins that aren't announced yet are missing.
  expect(pairs).toHaveLength(1_500 - 12)
  expect(pairs.every(({ usdRate, volume }) => usdRate > 0 && volume >= 0)).toBe(true)
})

test('moves a pushed price permanently on both markets', () => {
  // Both exchanges have to start alike, so that the push is the only difference between them.
  const pushed = marketsForTests()
  const calm = marketsForTests()
  pushed.markets.push('BTC/USDT', 0.9, 10)
  // The times add up: the first look is two seconds after the end of the push, the second three
  // days later.
  for (const time of [12_000, 3 * 86_400_000]) {
    for (const { clock } of [pushed, calm]) clock.advance(time)
    for (const market of ['spot', 'contract'] as const)
      expect(
        (pushed.markets.lastPrice(market, 'BTC/USDT') ?? 0) /
          (calm.markets.lastPrice(market, 'BTC/USDT') ?? 1),
      ).toBeCloseTo(0.9, 3)
    // Other coins must stay exactly equal, not just close.
    expect(pushed.markets.lastPrice('spot', 'ETH/USDT')).toBe(calm.markets.lastPrice('spot', 'ETH/USDT'))
  }
})
