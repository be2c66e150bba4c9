/*
 * Pays coins in through the money service and watches, on a manual clock, how deposits gain
 * confirmations, get credited or are turned down. The address tests check that a member's address
 * stays the same, differs between members and networks, and matches the pattern of its chain.
 */
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { expect, test } from 'vitest'
import { chainOf, chains, createAddress } from './chains'
import type { Protocol } from './chains'
import { membersForTests } from './testing'

test('credits a deposit with its last confirmation', () => {
  const { anna, ask, clock, money, owns } = membersForTests()
  expect(ask(wallets.rechargeRecord, {}, anna)).toBeUndefined()
  expect(money.payIn(anna.user.id, 'USDT', '100.5', 'TRC20')).toBe(true)
  const seen = []
  // Each step of 6 seconds adds 4 confirmations, so the 20th is reached by second 30, in the sixth
  // sample. The last sample shows that the credit isn't repeated.
  for (let second = 0; second < 40; second += 6) {
    const { status, confirms, nconfirms, money: amount } = ask(wallets.rechargeRecord, {}, anna)
    seen.push(`${amount} ${status} ${confirms}/${nconfirms} ${owns(anna.user.id, 'USDT')[0]}`)
    clock.advance(6_000)
  }
  expect(seen).toEqual([
    '100.5 0 0/20 0',
    '100.5 0 4/20 0',
    '100.5 0 8/20 0',
    '100.5 0 12/20 0',
    '100.5 0 16/20 0',
    '100.5 1 20/20 100.5',
    '100.5 1 20/20 100.5',
  ])
  // The latest deposit is reported for less than two days after it was first seen; older ones stay
  // out of this answer.
  clock.advance(2 * 86_400_000)
  expect(ask(wallets.rechargeRecord, {}, anna)).toBeUndefined()
})

test('lists a deposit below the minimum with the reason, and never credits it', () => {
  const { anna, ask, clock, money, owns } = membersForTests()
  money.payIn(anna.user.id, 'USDT', '0.5')
  // An hour is far more than the confirmations take, so a balance of 0 can't be due to waiting.
  clock.advance(3_600_000)
  expect(ask(wallets.rechargeList, { status: '-1', coinName: 'USDT' }, anna)).toMatchObject({
    totalElements: 1,
    content: [{ status: -1, reason: 'Below the smallest deposit of 1 USDT' }],
  })
  expect(owns(anna.user.id, 'USDT')).toEqual(['0', '0'])
})

test('gives each member a permanent address or memo on each network', () => {
  const { anna, ben, ask } = membersForTests()
  const create = (protocol: string, member = anna) =>
    ask(transfers.createAddress, { protocol }, member).address
  // Reading doesn't create an address; the member has to ask for one first.
  expect(ask(transfers.readAddress, { protocol: 'TRC20' }, anna)).toBeUndefined()
  const address = create('TRC20')
  expect(ask(transfers.readAddress, { protocol: 'TRC20' }, anna)).toEqual({ address })
  expect(create('TRC20')).toBe(address)
  // Another member and other networks each lead to a different address, hence four distinct
  // values.
  expect(new Set([address, create('TRC20', ben), create('ERC20'), create('BEP20')]).size).toBe(4)
  // Members share one address on this network, so what they get is a memo of nine digits.
  expect(create('XRP')).toMatch(/^\d{9}$/)

  const { coinextList } = ask(wallets.withdrawCoinList)
  const shared = coinextList.find(({ protocol }) => protocol === 'XRP')?.memoAddress ?? ''
  expect(shared).toMatch(chainOf('XRP').pattern)
})

test('creates valid addresses on all chains', () => {
  // Uses real randomness, so each run tries different addresses.
  for (const protocol of Object.keys(chains) as Protocol[])
    expect(createAddress(chainOf(protocol), Math.random)).toMatch(chainOf(protocol).pattern)
})
