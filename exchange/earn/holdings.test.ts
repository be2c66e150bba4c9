import { earn } from '@common/backend/earn'
import { expect, test } from 'vitest'
import { day } from '../core/clock'
import { createCoinBook } from '../money/coins'
import { moneyForTests } from '../money/testing'
import { serveEarn } from './index'

const anna = 7

function earnForTests() {
  const exchange = moneyForTests()
  const { context, ledger, markets, ask, give } = exchange
  const { products } = serveEarn(context, ledger, createCoinBook(markets))
  // 5% a year on 1000 USDT is 0.1369863 USDT a day.
  for (const product of products) Object.assign(product, { apy: 0.05, gap: 0 })
  give(anna, 'USDT', 10_000)
  const product = (term: number) => {
    const found = products.find((candidate) => candidate.coin.code === 'USDT' && candidate.term === term)
    if (!found) throw new Error(`no product of ${term} days`)
    return found
  }
  return {
    ...exchange,
    product,
    subscribe: (term: number, more = {}) =>
      ask(earn.subscribe, { id: String(product(term).id), count: '1000', ...more }, anna),
    bills: () => ledger.bills(anna).map(({ kind, amount, account }) => `${account} ${kind} ${amount}`),
  }
}

test('pays the income of a flexible product every midnight until it is redeemed', () => {
  const { subscribe, ask, clock, owns, bills, product } = earnForTests()
  const { remaining } = product(0)
  const { orderNo, datePass, dateFirstReward } = subscribe(0)
  clock.advance(datePass - clock.now())
  expect(owns(anna, 'USDT')[0]).toBe('9000')
  clock.advance(dateFirstReward - clock.now())
  expect(owns(anna, 'USDT')[0]).toBe('9000.1369863')
  clock.advance(2 * day)
  expect(ask(earn.income, {}, anna)).toMatchObject({ walletTotal: 1000, incomeTotal: 0.4109589 })

  ask(earn.redeem, { orderNo }, anna)
  expect(ask(earn.holdings, { type: '1' }, anna).records[0]?.orderList[0]?.status).toBe(2)
  clock.advance(3 * day)
  expect(owns(anna, 'USDT')[0]).toBe('10000.4109589')
  expect(ask(earn.holdings, { type: '1' }, anna).records).toEqual([])
  expect(product(0).remaining.equals(remaining)).toBe(true)
  expect(bills()).toEqual([
    '1 deposit 10000',
    '1 subscribed -1000',
    '4 subscribed 1000',
    ...Array.from({ length: 3 }, () => [
      '4 income 0.1369863',
      '4 transferOut -0.1369863',
      '1 income 0.1369863',
    ]).flat(),
    '4 redeemed -1000',
    '1 redeemed 1000',
  ])
})

test.each([
  ['pays amount and income at the end of its term', {}, '10004.10958904', '10004.10958904'],
  ['continues as a flexible product when auto-subscribe is on', { isAuto: 'true' }, '9000', '9000.13754925'],
])('a fixed product %s', (_, more, balance, nextDay) => {
  const { subscribe, ask, clock, owns } = earnForTests()
  const { dateAutoSubscribe = 0 } = subscribe(30, more)
  clock.advance(dateAutoSubscribe - clock.now() - 1)
  expect(owns(anna, 'USDT')[0]).toBe('9000')
  expect(ask(earn.order, { orderId: '1' }, anna)).toMatchObject({ status: 1, incomeTotal: 3.97260273 })
  clock.advance(1)
  expect(owns(anna, 'USDT')[0]).toBe(balance)
  const flexible = ask(earn.holdings, { type: '1' }, anna).records
  expect(flexible.map(({ count }) => count)).toEqual(balance === '9000' ? [1004.10958904] : [])
  clock.advance(day)
  expect(owns(anna, 'USDT')[0]).toBe(nextDay)
})

test('returns only the amount when a fixed term is ended early', () => {
  const { subscribe, ask, refusal, clock, owns } = earnForTests()
  const { orderNo } = subscribe(30)
  clock.advance(9 * day)
  const { datePass } = ask(earn.redeem, { orderNo }, anna)
  expect(refusal(earn.redeem, { orderNo }, anna)).toMatch(/already been redeemed/)
  clock.advance(datePass - clock.now())
  expect(owns(anna, 'USDT')[0]).toBe('10000')
})
