import { expect, test } from 'vitest'
import { createDecimal } from '@common/numbers/decimal'
import { marginChange, partOf, shareOf } from './margin'

const position = {
  position: '10',
  openPrice: 300,
  shareNumber: 0.01,
  margin: 3,
  leverage: 20,
  maintenanceMarginRate: 0.005,
  priceScale: 2,
  price: 300,
  pl: '0',
}
const account = { balance: 12.345678, closeFee: 0.0006 }

test.each([
  ['a long gets more', 'BUY', { adds: true, amount: '0.5' }, ['12.3456', '3.5', '266.4923']],
  ['a long gives some', 'BUY', { adds: false, amount: '0.5' }, ['1.5', '2.5', '276.5486']],
  ['a short gets more', 'SELL', { adds: true, amount: '0.5' }, ['12.3456', '3.5', '333.1344']],
  ['nothing entered', 'BUY', { adds: true, amount: '.' }, ['12.3456', '3', '271.5205']],
  ['a long that can lose everything', 'BUY', { adds: true, amount: '27' }, ['12.3456', '30', undefined]],
] as const)('%s', (_, direction, entry, expected) => {
  const { most, margin, forcePrice } = marginChange(entry, { ...position, direction }, account)
  expect([most, margin, forcePrice].map((figure) => figure?.toString())).toEqual(expected)
})

test('what a position was opened with stays in it', () => {
  const { most } = marginChange(
    { adds: false, amount: '' },
    { ...position, direction: 'BUY', leverage: 10 },
    account,
  )
  expect(most.toString()).toBe('0')
})

test('a position that is losing keeps what it needs', () => {
  const losing = { ...position, direction: 'BUY', price: 286, pl: '-1.4' } as const
  const { most } = marginChange({ adds: false, amount: '' }, losing, account)
  // 3 less 1.4, less 0.56 % of 28.6. With all of that it would be liquidated.
  expect(most.toString()).toBe('1.4397')
})

test('the liquidation price of a cheap coin has as many decimals as its price', () => {
  const cheap = {
    ...position,
    direction: 'BUY',
    openPrice: 0.00001234,
    shareNumber: 1e6,
    priceScale: 9,
  } as const
  const { forcePrice } = marginChange({ adds: true, amount: '' }, { ...cheap, margin: 12 }, account)
  expect(forcePrice?.toString()).toBe('0.000011202')
})

test('the slider follows the field, and the field the slider', () => {
  const most = createDecimal('12.3456')
  expect(['6.2', '12.3456', '99', '0.', ''].map((typed) => shareOf(typed, most))).toEqual([
    50, 100, 100, 0, 0,
  ])
  expect(shareOf('5', createDecimal(0))).toBe(0)
  expect([0, 33, 100].map((share) => partOf(most, share))).toEqual(['', '4.074', '12.3456'])
})
