/*
 * Checks the arithmetic of margins and liquidation prices with small numbers that can be followed
 * by hand.
 */
import { expect, test } from 'vitest'
import { toDecimal } from '../../money/amounts'
import { liquidationPrice } from './liquidation'
import { toContracts, costOf, maintenanceRate, maxContracts, valueOf } from './margin'

const contractSize = toDecimal('0.001')

test('calculates the cost of contracts including the fee', () => {
  // 200 contracts are worth 200 × 0.001 × 500 = 100 USDT. At leverage 10 that takes a margin of 10
  // and a fee of 0.05. So 199 is the most that 10 USDT can buy.
  const cost = (contracts: number) =>
    costOf(valueOf(contracts, 500, { size: contractSize }), 10, { openFee: 0.0005 }).toNumber()
  expect([cost(1), cost(199), cost(200)]).toEqual([0.05025, 9.99975, 10.05])
})

test.each([
  [{ volume: toDecimal(7) }, 500, 7],
  [{ amount: toDecimal('0.0129') }, 500, 12],
  [{ turnover: toDecimal('99.5') }, 500, 199],
  // 199 contracts are worth 99.524477 USDT. Both the exact and the rounded amount buy them.
  [{ turnover: toDecimal('99.52') }, 500.123, 199],
  [{ turnover: toDecimal('99.524477') }, 500.123, 199],
  [{ turnover: toDecimal('99.51') }, 500.123, 198],
  [{ turnover: toDecimal('0.49') }, 500, 0],
  [{}, 500, 0],
])('converts %j at %d to %d contracts', (size, price, contracts) => {
  expect(toContracts(size, price, { size: contractSize })).toBe(contracts)
})

test.each([
  ['long', 3.5, '266.4923'],
  ['long', 2.5, '276.5486'],
  ['short', 3.5, '333.1344'],
])('liquidates 10 contracts %s at 300 with a margin of %d at %s', (side, margin, price) => {
  const position = {
    isLong: side === 'long',
    quantity: toDecimal('0.1'),
    openPrice: toDecimal(300),
    reserve: toDecimal('0.0056'),
  }
  // For the long with a margin of 3.5, the spare margin at price 0 is 3.5 - 30 = -26.5 and grows
  // by 0.1 × (1 - 0.0056) = 0.09944 per USDT, reaching zero near 266.49.
  const danger = liquidationPrice(toDecimal(margin), [position])
  expect(danger?.price.toFixed(4)).toBe(price)
  expect(danger?.isRise).toBe(side === 'short')
  // A margin of 31 exceeds the 30 a long can lose, so it has no liquidation price. A short can
  // lose without bound and keeps one.
  expect(liquidationPrice(toDecimal(31), [position])?.isRise).toBe(side === 'short' ? true : undefined)
})

test('limits leverage and raises maintenance margin for larger positions', () => {
  const tiers = [
    { minVolume: 0, volume: 100, maintenanceMarginRate: 0.004, maxLeverage: 125 },
    { minVolume: 100, volume: 300, maintenanceMarginRate: 0.01, maxLeverage: 50 },
  ]
  // Leverage 51 is above the second tier's 50, so only the first tier's 100 contracts remain.
  expect([125, 51, 50, 1].map((leverage) => maxContracts(tiers, leverage))).toEqual([100, 100, 300, 300])
  // A tier includes its upper bound, and 999 contracts, beyond the last tier, still get the last
  // rate.
  expect([1, 100, 101, 999].map((contracts) => maintenanceRate(tiers, contracts))).toEqual([
    0.004, 0.004, 0.01, 0.01,
  ])
})
