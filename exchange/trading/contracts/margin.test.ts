import { expect, test } from 'vitest'
import { exact } from '../../money/amounts'
import { liquidationPrice } from './liquidation'
import { contractsIn, costOf, maintenanceRate, mostContracts, valueOf } from './margin'

const share = exact('0.001')

test('a balance of 10 opens 199 contracts at 500 with a leverage of 10, and no more', () => {
  const cost = (contracts: number) =>
    costOf(valueOf(contracts, 500, { share }), 10, { openFee: 0.0005 }).toNumber()
  expect([cost(1), cost(199), cost(200)]).toEqual([0.05025, 9.99975, 10.05])
})

test.each([
  [{ volume: exact(7) }, 500, 7],
  [{ amount: exact('0.0129') }, 500, 12],
  [{ turnover: exact('99.5') }, 500, 199],
  // 199 contracts are worth 99.524477 USDT: cut to the cent, or as a whole.
  [{ turnover: exact('99.52') }, 500.123, 199],
  [{ turnover: exact('99.524477') }, 500.123, 199],
  [{ turnover: exact('99.51') }, 500.123, 198],
  [{ turnover: exact('0.49') }, 500, 0],
  [{}, 500, 0],
])('%j at %d are %d contracts', (size, price, contracts) => {
  expect(contractsIn(size, price, { share })).toBe(contracts)
})

test.each([
  ['long', 3.5, '266.4923'],
  ['long', 2.5, '276.5486'],
  ['short', 3.5, '333.1344'],
])('10 contracts of 0.01 %s at 300 with a margin of %d are liquidated at %s', (side, margin, price) => {
  const position = {
    long: side === 'long',
    quantity: exact('0.1'),
    openPrice: exact(300),
    reserve: exact('0.0056'),
  }
  const danger = liquidationPrice(exact(margin), [position])
  expect(danger?.price.toFixed(4)).toBe(price)
  expect(danger?.rises).toBe(side === 'short')
  expect(liquidationPrice(exact(31), [position])?.rises).toBe(side === 'short' ? true : undefined)
})

test('larger positions get less leverage and keep more margin', () => {
  const tiers = [
    { minVolume: 0, volume: 100, maintenanceMarginRate: 0.004, maxLeverage: 125 },
    { minVolume: 100, volume: 300, maintenanceMarginRate: 0.01, maxLeverage: 50 },
  ]
  expect([125, 51, 50, 1].map((leverage) => mostContracts(tiers, leverage))).toEqual([100, 100, 300, 300])
  expect([1, 100, 101, 999].map((contracts) => maintenanceRate(tiers, contracts))).toEqual([
    0.004, 0.004, 0.01, 0.01,
  ])
})
