import type { SpotWallet } from '@common/records/wallets'
import { expect, test } from 'vitest'
import { amountsOf, assetsOf, worthOf } from './assets'

const wallet = (coinId: string, balance: number | string = 0, frozenBalance = 0) =>
  ({ coinId, balance, frozenBalance }) as SpotWallet
const wallets = [wallet('USDT', 5), wallet('BTC'), wallet('ETH', 0, 0.5), wallet('SOL'), wallet('XRP', 7)]

test.each([
  ['BTC/USDT', ['BTC', 'USDT'], ['ETH', 'XRP']],
  ['SOL/USDT', ['SOL', 'USDT'], ['ETH', 'XRP']],
  ['NEW/USDT', ['USDT'], ['ETH', 'XRP']],
])('beside %s stand %j, then all that is owned: %j', (pair, first, then) => {
  const { pair: ofPair, others } = assetsOf(wallets, pair)
  expect([ofPair, others].map((each) => each.map(({ coinId }) => coinId))).toEqual([first, then])
})

test('amounts are exact to the last digit, and worth nothing that nobody knows', () => {
  const { whole, free, held } = amountsOf({ ...wallet('BTC', 0.1, 0.2), balanceStr: '0.100000000000000001' })
  expect([whole, free, held].map(String)).toEqual(['0.300000000000000001', '0.100000000000000001', '0.2'])
  expect(worthOf('0.5', 60_000, 7.1)).toBe('213000')
  expect([worthOf(1, undefined, 7), worthOf(1, 5, 0)]).toEqual([undefined, undefined])
})
