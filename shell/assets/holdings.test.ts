/*
 * Checks how spot holdings are valued, sorted, filtered and written, with one set of prices for
 * BTC, DOGE and USDT. `wallet` and `ticker` fill in what a test doesn't care about, and `names`
 * joins the coins in their order, so that a wrong order fails as well as a wrong choice.
 */
import type { Ticker } from '@common/records/markets'
import type { SpotWallet } from '@common/records/wallets'
import { expect, test } from 'vitest'
import { coinText, holdingsOf, sortByWorth, filterHoldings, pricesFrom, totalWorth } from './holdings'

const wallet = (unit: string, balance: number | string, fields: Partial<SpotWallet> = {}): SpotWallet => ({
  id: 1,
  coinId: unit,
  balance,
  frozenBalance: 0,
  coin: { unit, name: unit, quantityScale: 8, usdRate: 0, canRecharge: 1, canWithdraw: 1 },
  ...fields,
})
const ticker = (symbol: string, usdRate: number) => ({ symbol, usdRate }) as Ticker
/**
 * BTC comes twice: the first rate, 50,000, must hold against the later 1.
 */
const prices = pricesFrom([ticker('BTC/USDT', 50_000), ticker('BTC/USDC', 1), ticker('DOGE/USDT', 0.1)])
const names = (holdings: { wallet: SpotWallet }[]) =>
  holdings.map(({ wallet: { coinId } }) => coinId).join(' ')

// USDT has 0.1 + 0.2 frozen + 1 to be released = 1.3, and 0.01 BTC is worth 500. ODD has no price
// and adds nothing, however much there is.
test('totals available and frozen amounts, and ignores coins without a price', () => {
  const wallets = [
    wallet('USDT', '0.1', { frozenBalance: '0.2', releaseBalance: 1 }),
    wallet('BTC', 0.01),
    wallet('ODD', 1000),
  ]
  expect(totalWorth(holdingsOf(wallets, prices)).toString()).toBe('501.3')
  expect(totalWorth(holdingsOf([wallet('BTC', '')], prices)).toString()).toBe('0')
})

// BTC2 and USDT are worth 60,000 and 3 and come first. DOGE, at 0.1 × 0.1, is not above the limit
// and joins the rest, which go by total amount: 900, 7, 5 (all of it frozen) and 0.1.
test('sorts coins by their available worth, then worthless ones by amount', () => {
  const frozen = { frozenBalance: 5 }
  const wallets = [
    wallet('DUST', 7),
    wallet('DOGE', 0.1), // exactly a hundredth
    wallet('USDT', 3),
    wallet('ODD', 900),
    wallet('BTC', 0, frozen),
    wallet('BTC2', 1),
  ]
  const allPrices = new Map([...prices, ['BTC2', 60_000]])
  expect(names(sortByWorth(holdingsOf(wallets, allPrices)))).toBe('BTC2 USDT ODD DUST BTC DOGE')
})

// With small amounts hidden, DOGE falls just short at 9.9 × 0.1 = 0.99, and ODD goes because it
// has no price.
test.each([
  ['btc', false, 'BTC'],
  ['BTC-', false, 'BTC'],
  ['', true, 'BTC USDT'],
  ['s', true, 'USDT'],
  ['', false, 'BTC USDT DOGE ODD'],
])('filters by "%s", with small amounts hidden: %s', (text, hidesSmall, found) => {
  const wallets = [wallet('BTC', 1), wallet('USDT', 1), wallet('DOGE', 9.9), wallet('ODD', 100)]
  expect(names([...filterHoldings(holdingsOf(wallets, prices), { text, hidesSmall })])).toBe(found)
})

// A price for USDT alone counts as missing prices, because `pricesFrom` sets that one even without
// tickers.
test('hides no small amounts while prices are missing', () => {
  const wallets = [wallet('BTC', 1), wallet('USDT', 0.5)]
  for (const incomplete of [undefined, new Map([['USDT', 1]])])
    expect(filterHoldings(holdingsOf(wallets, incomplete), { text: '', hidesSmall: true })).toHaveLength(2)
})

// Further digits are cut off, not rounded: 1.23456789 gives 1.2345. A scale of 0 is taken as four
// decimals.
test.each([
  [2500.5, 8, '2,500.5'],
  ['1.23456789', 4, '1.2345'],
  ['1.23456789', 0, '1.2345'],
])('formats %s with %i decimals as %s', (balance, quantityScale, text) => {
  const coin = { ...wallet('X', 0).coin, quantityScale }
  const [holding] = holdingsOf([wallet('X', balance, { coin })])
  expect(holding && coinText(holding.total, holding.wallet)).toBe(text)
})
