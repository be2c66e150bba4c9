/*
 * Builds exchanges for tests in two layers. The first has markets, a ledger and coupons, with
 * helpers to give coins and read balances; the second adds a member register, codes, two ready
 * members and the money services on top. All parts of one exchange share a clock, so a test moves
 * time for everything at once.
 */
import type { ManualClock } from '../core/clock'
import { marketsForTests } from '../markets/testing'
import { createCodes } from '../members/verification/codes'
import { createMemberRegister } from '../members/register'
import type { ContractBalances } from './accountTransfers'
import { serveCoupons } from './coupons'
import { serveMoney } from './index'
import { createLedger } from './journal'
import { contractFree, free, outside } from './ledgerAccounts'

export function moneyForTests(clock?: ManualClock) {
  const test = marketsForTests({}, clock)
  const ledger = createLedger(test.clock)
  return {
    ...test,
    ledger,
    coupons: serveCoupons(test.context),
    // Books a real deposit, so it appears in the member's bills and the sums over all purses stay
    // zero. A refusal by the ledger would go unnoticed here.
    give: (member: number, coin: string, amount: number) =>
      void ledger.move(outside.chains, free(member), coin, amount, { received: { kind: 'deposit' } }),
    // The second figure adds up all held purses of the coin, whichever order or withdrawal they
    // belong to.
    owns: (member: number, coin: string): [available: string, held: string] => [
      ledger.balance(free(member), coin).toFixed(),
      ledger.total(member, 'held', coin).toFixed(),
    ],
  }
}

type Money = ReturnType<typeof moneyForTests>

/**
 * Stands in for contract trading: just the free USDT of the contract account counts, and listeners
 * are never called.
 */
const noContracts = ({ ledger }: Money): ContractBalances => ({
  spendable: (member) => ledger.balance(contractFree(member), 'USDT'),
  onBalanceChange: () => {},
})

export function membersForTests(openContracts = noContracts, ownClock?: ManualClock) {
  const exchange = moneyForTests(ownClock)
  const { context, ledger, markets, clock } = exchange
  const members = createMemberRegister(clock, context.random)
  const codes = createCodes(clock, context.random, context.log)
  // Makes the codes predictable, so that tests can use `rightCode`.
  codes.fix(true)
  const enter = (number: string, mail: string) => {
    const account = members.add({
      phone: { areaCode: '86', number },
      mail,
      password: '',
      country: { twoCode: 'CN', areacode: '86', name: '中国' },
    })
    // Gives both members an authenticator, as many tests confirm with `googleCode`.
    account.authenticator = 'PRACTICEPRACTICE'
    return account
  }
  // Has to come before `serveMoney`, which needs the contract balances.
  const contracts = openContracts(exchange)
  return {
    ...exchange,
    members,
    codes,
    anna: enter('13800000001', 'anna@example.com'),
    ben: enter('13800000002', 'ben@example.com'),
    money: serveMoney(context, ledger, { members, proofs: { codes }, markets, contracts }),
  }
}

/** Accepted for every phone, address and authenticator in tests. */
export const rightCode = '123456'
