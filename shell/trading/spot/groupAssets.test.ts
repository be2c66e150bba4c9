/*
 * Checks the grouping of holdings around a pair, including a pair whose first coin has no wallet.
 */
import type { SpotWallet } from '@common/records/wallets'
import { expect, test } from 'vitest'
import { holdingsOf } from '../../assets/holdings'
import { groupAssets } from './groupAssets'

/**
 * The cast leaves out the wallet fields that these cases don't need.
 */
const wallet = (coinId: string, balance = 0, frozenBalance = 0) =>
  ({ coinId, balance, frozenBalance, coin: { unit: coinId } }) as SpotWallet
const holdings = holdingsOf([
  wallet('USDT', 5),
  wallet('BTC'),
  wallet('ETH', 0, 0.5),
  wallet('SOL'),
  wallet('XRP', 7),
])

// NEW has no wallet, so its group holds USDT alone. The other group keeps the order in which the
// wallets were given.
test.each([
  ['BTC/USDT', ['BTC', 'USDT'], ['ETH', 'XRP']],
  ['SOL/USDT', ['SOL', 'USDT'], ['ETH', 'XRP']],
  ['NEW/USDT', ['USDT'], ['ETH', 'XRP']],
])('for %s, shows %j first, then all other balances: %j', (pair, first, rest) => {
  const { pair: ofPair, others } = groupAssets(holdings, pair)
  expect([ofPair, others].map((group) => group.map(({ wallet: { coinId } }) => coinId))).toEqual([
    first,
    rest,
  ])
})
