/*
 * Checks how the holdings are split for a pair: its own coins in the order of the pair, then the
 * others that are owned.
 */
import type { SpotWallet } from '@common/records/wallets'
import { expect, test } from 'vitest'
import { holdingsOf } from '../../assets/holdings'
import { assetsOf } from './assets'

const wallet = (coinId: string, balance = 0, frozenBalance = 0) =>
  ({ coinId, balance, frozenBalance, coin: { unit: coinId } }) as SpotWallet
/**
 * ETH has nothing but a frozen amount and still counts as owned. BTC and SOL are empty, so they
 * appear just when the pair names them.
 */
const holdings = holdingsOf([
  wallet('USDT', 5),
  wallet('BTC'),
  wallet('ETH', 0, 0.5),
  wallet('SOL'),
  wallet('XRP', 7),
])

test.each([
  ['BTC/USDT', ['BTC', 'USDT'], ['ETH', 'XRP']],
  ['SOL/USDT', ['SOL', 'USDT'], ['ETH', 'XRP']],
  ['NEW/USDT', ['USDT'], ['ETH', 'XRP']],
])('beside %s stand %j, then all that is owned: %j', (pair, first, then) => {
  const { pair: ofPair, others } = assetsOf(holdings, pair)
  expect([ofPair, others].map((each) => each.map(({ wallet: { coinId } }) => coinId))).toEqual([first, then])
})
