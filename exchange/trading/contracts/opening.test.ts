/*
 * Opens the largest affordable order on the listed contracts that are open, and expects it to be
 * accepted in full. Each round derives the maximum from the balance, sends it in one of three
 * units, checks the outcome, then closes or cancels so that the next round has its money back.
 */
import { contracts } from '@common/backend/contracts'
import { markets as market } from '@common/backend/markets'
import { wallets } from '@common/backend/wallets'
import { Decimal } from 'decimal.js'
import { expect, test } from 'vitest'
import { contractsForTests } from './testing'

/**
 * One contract costs its margin plus the opening fee. With a balance of 10,000, a value of 100,
 * leverage 10 and a fee of 0.0005, that is 10.05 each, so 995 fit.
 */
function maxContracts(
  balance: Decimal.Value,
  price: number,
  leverage: number,
  share: number,
  openFee: number,
) {
  const value = new Decimal(price).times(share)
  return new Decimal(balance)
    .div(value.div(leverage).plus(value.times(openFee)))
    .floor()
    .toNumber()
}

test('accepts the maximum that the form offers, on every contract', () => {
  const { ask, markets } = contractsForTests(317.123456789)
  const units = ['volume', 'amount', 'turnover'] as const
  let turn = 0
  for (const { symbol, usdRate } of ask(market.contractMarket)) {
    const terms = markets.contractTerms(symbol)
    if (!terms || !markets.isOpen('contract', symbol)) continue
    const { id, shareNumber, openFee, maxLeverage } = terms
    for (const type of ['0', '1']) {
      const leverage = [1, 3, 20, maxLeverage][turn % 4] ?? 1
      const direction = turn % 2 ? '1' : '0'
      // `turn` advances only after leverage and direction have used it, so the three vary together
      // and repeat every 12 turns.
      const unit = units[turn++ % 3] ?? 'volume'
      const balance = ask(wallets.swapWallet).balance
      // A limit order that waits, slightly beyond the market price.
      const price =
        type === '0'
          ? usdRate
          : Number((usdRate * (direction === '0' ? 0.99 : 1.01)).toFixed(terms.priceScale))
      const max = maxContracts(balance, price, leverage, shareNumber, openFee)
      if (!max) continue
      const coins = new Decimal(max).times(shareNumber)
      const size = { volume: String(max), amount: coins.toFixed(), turnover: coins.times(price).toFixed() }[
        unit
      ]
      const order = { type, contractCoinId: String(id), leverage: String(leverage), direction, [unit]: size }
      ask(contracts.open, { ...order, entrustPrice: type === '0' ? '0' : String(price) })
      // A waiting order is among the current ones and a finished one in the history. Nothing stays
      // open between rounds, so the first entry is the new order.
      const [taken] = [...ask(contracts.current).content, ...ask(contracts.history).content]
      expect([symbol, taken?.volume, taken?.status]).toEqual([
        symbol,
        max,
        type === '0' ? 'ENTRUST_SUCCESS' : 'ENTRUST_ING',
      ])
      if (type === '0') {
        expect(taken?.tradedVolume).toBe(max)
        ask(contracts.closeAll, { contractCoinId: String(id), type: direction })
      } else ask(contracts.cancel, { entrustId: String(taken?.id) })
    }
  }
  // Guards against a loop that skips nearly everything and still passes.
  expect(turn).toBeGreaterThan(250)
})
