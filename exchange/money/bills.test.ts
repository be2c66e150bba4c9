/*
 * Runs the bill and transfer endpoints on a test ledger and checks what a member gets back. One
 * test moves USDT between two accounts while part of it is tied up; the other books three
 * movements on two days and filters them. Requests go through `ask` or `refusal`, and the final
 * balance is read from the ledger directly.
 */
import { wallets } from '@common/backend/wallets'
import type { BillFilter } from '@common/backend/wallets'
import { toExchangeTime } from '@common/time/dates'
import { expect, test } from 'vitest'
import { moneyForTests } from './testing'
import { serveAccountTransfers } from './accountTransfers'
import { toDecimal } from './amounts'
import { serveBills } from './bills'
import { createCoinBook } from './coins'
import { contractFree, free, held, outside } from './ledgerAccounts'

const anna = 7

test("transfers only what open positions don't need", () => {
  const { context, ledger, markets, give, ask, refusal } = moneyForTests()
  serveBills(context, ledger, createCoinBook(markets))
  let needed = 0
  serveAccountTransfers(context, ledger, {
    // Reads `needed` at each call, so raising it later changes what may leave without serving the
    // endpoint again.
    spendable: (member) => ledger.balance(contractFree(member), 'USDT').minus(needed),
    onBalanceChange: () => {},
  })
  give(anna, 'USDT', 100)
  // The sides of a transfer are 0 and 1, and `1 - from` is the opposite one. Bill filters number
  // the same two accounts 1 and 2.
  const move = (from: 0 | 1, amount: string) => ({ unit: 'USDT', from: `${from}`, to: `${1 - from}`, amount })
  ask(wallets.transfer, move(0, '60.00000001'), anna)
  needed = 50
  // 60.00000001 less the needed 50 leaves 10.00000001, so the first amount is one last digit too
  // high. `1e1` would be 10 to decimal.js, but requests must use plain digits.
  for (const [amount, text] of [
    ['10.00000002', 'Your balance is too small.'],
    ['0', 'Please enter an amount above 0.'],
    ['-5', 'Please enter an amount above 0.'],
    ['1e1', 'Please enter an amount above 0.'],
  ] as const)
    expect(refusal(wallets.transfer, move(1, amount), anna)).toBe(text)
  ask(wallets.transfer, move(1, '10.00000001'), anna)
  // 100 - 60.00000001 + 10.00000001, with no rounding error.
  expect(ledger.balance(free(anna), 'USDT').toFixed()).toBe('50')

  const rows = (tradeType: string) =>
    ask(wallets.billList, { tradeType }, anna).content.map((bill) => [
      bill.secondLevelBillTypeName,
      bill.amount,
    ])
  expect(rows('1')).toEqual([
    ['Transfer in', 10.00000001],
    ['Transfer out', -60.00000001],
    ['Deposit', 100],
  ])
  expect(rows('2')).toEqual([
    ['Transfer out', -10.00000001],
    ['Transfer in', 60.00000001],
  ])
})

test('filters bills by account, coin, kind, group and day, and lists their types', () => {
  const { context, ledger, markets, clock, ask } = moneyForTests()
  serveBills(context, ledger, createCoinBook(markets))
  // Read from the test clock at each call, so it gives a later day once the clock has moved.
  const day = () => toExchangeTime(clock.now()).slice(0, 10)
  const fee = toDecimal(1)
  ledger.move(outside.chains, free(anna), 'ETH', 5, { received: { kind: 'deposit' } })
  const first = day()
  clock.advance(3 * 86_400_000)
  ledger.move(free(anna), held(anna, 1), 'ETH', 3, { paid: { kind: 'withdrawal', fee } })
  ledger.move(outside.market, free(anna), 'BTC', 2, { received: { kind: 'buy', name: 'BTC/USDT', fee } })

  const found = (filter: { [Name in keyof BillFilter]: string }) =>
    ask(wallets.billList, filter, anna).content.map(({ secondLevelBillType }) => secondLevelBillType)
  expect(found({})).toEqual([11, 8, 1])
  // Three bills at two a page leave the oldest for page 2.
  expect(found({ pageNo: '2', pageSize: '2' })).toEqual([1])
  expect(found({ coinUnit: 'ETH' })).toEqual([8, 1])
  expect(found({ firstLevelBillType: '1', coinUnit: 'ETH' })).toEqual([8, 1])
  expect(found({ secondLevelBillType: '8' })).toEqual([8])
  expect(found({ startTime: `${first} 00:00:00`, endTime: `${first} 23:59:59` })).toEqual([1])
  expect(found({ startTime: `${day()} 00:00:00`, endTime: `${day()} 23:59:59` })).toEqual([11, 8])
  expect(ask(wallets.billList, { coinUnit: 'ETH' }, anna).content[0]).toMatchObject({ amount: -3, fee: -1 })

  const types = ask(wallets.billTypes, { tradeType: '1' })
  const all = types.firstLevelBillTypeList.flatMap(({ childBillTypeList = [] }) => childBillTypeList)
  // This compares the order too, which agrees because the spot kinds follow the order of the
  // groups.
  expect(all).toEqual(types.secondLevelBillTypeList)
  expect(all.map(({ billType }) => billType)).toContain(55)
  expect(all.map(({ billType }) => billType)).not.toContain(16)
})
