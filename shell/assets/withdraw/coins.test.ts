/*
 * Checks the order and the search of the coins in the withdrawal list, with small wallets whose
 * worth is easy to follow.
 */
import type { SpotWallet } from '@common/records/wallets'
import { expect, test } from 'vitest'
import { holdingsOf } from '../holdings'
import { searchCoins, sortWithdrawable } from './coins'

const wallet = (unit: string, balance: number, coin: Partial<SpotWallet['coin']> = {}) =>
  ({
    coinId: unit,
    balance,
    frozenBalance: 900,
    coin: { unit, name: `${unit} coin`, canWithdraw: 1, ...coin },
  }) as SpotWallet
/**
 * ODD has no price, so its worth is unknown.
 */
const prices = new Map([
  ['A', 1],
  ['B', 2],
  ['C', 1],
])
/**
 * A and C are worth 4 each, B is worth 2. SHUT can't be withdrawn and drops out. A stays before C
 * in both directions, and ODD stays last.
 */
const holdings = holdingsOf(
  [wallet('C', 4), wallet('ODD', 9), wallet('B', 1), wallet('A', 4), wallet('SHUT', 9, { canWithdraw: 0 })],
  prices,
)
const names = (list: readonly { wallet: SpotWallet }[]) => list.map(({ wallet }) => wallet.coinId).join(' ')

test('sorts withdrawable coins by the worth of their available amount', () => {
  expect(names(sortWithdrawable(holdings, false))).toBe('A C B ODD')
  expect(names(sortWithdrawable(holdings, true))).toBe('B A C ODD')
})

// The search ignores case, covers the Chinese name and keeps the order of the list.
test.each([
  ['od', 'ODD'],
  ['b COIN', 'B'],
  ['泰达', 'USDT'],
  ['', 'ODD B USDT'],
])('"%s" finds %s', (text, expected) => {
  const list = holdingsOf([wallet('ODD', 1), wallet('B', 1), wallet('USDT', 1, { nameCn: '泰达币' })])
  expect(names(searchCoins(list, text))).toBe(expected)
})
