import type { HandClock } from '../frame/clock'
import { marketsForTests } from '../markets/testing'
import { codeBook } from '../members/proofs/codes'
import { memberRegister } from '../members/register'
import type { ContractMoney } from './accountTransfers'
import { couponsArea } from './coupons'
import { moneyArea } from './index'
import { openJournal } from './journal'
import { contractFree, free, outside } from './purses'

/** Markets, a journal and coupons on a frame without a network; the areas on top are the test's own. */
export function moneyForTests(clock?: HandClock) {
  const test = marketsForTests({}, clock)
  const ledger = openJournal(test.clock)
  return {
    ...test,
    ledger,
    coupons: couponsArea(test.context),
    give: (member: number, coin: string, amount: number) =>
      void ledger.move(outside.chains, free(member), coin, amount, { received: { kind: 'deposit' } }),
    /** What a member can spend, and what is held for him. */
    owns: (member: number, coin: string): [string, string] => [
      ledger.balance(free(member), coin).toFixed(),
      ledger.total(member, 'held', coin).toFixed(),
    ],
  }
}

type Money = ReturnType<typeof moneyForTests>

/** Nobody trades contracts. */
const noContracts = ({ ledger }: Money): ContractMoney => ({
  spendable: (member) => ledger.balance(contractFree(member), 'USDT'),
  moneyMoved: () => {},
})

/** The same with two members who have bound everything, and all ways on which their money comes and goes. */
export function membersForTests(openContracts = noContracts, ownClock?: HandClock) {
  const exchange = moneyForTests(ownClock)
  const { context, ledger, markets, clock } = exchange
  const members = memberRegister(clock, context.chance)
  const codes = codeBook(clock, context.chance, context.log)
  codes.fix(true)
  const enter = (number: string, mail: string) => {
    const account = members.add({
      phone: { areaCode: '86', number },
      mail,
      password: '',
      country: { twoCode: 'CN', areacode: '86', name: '中国' },
    })
    account.authenticator = 'PRACTICEPRACTICE'
    return account
  }
  const contracts = openContracts(exchange)
  return {
    ...exchange,
    members,
    codes,
    anna: enter('13800000001', 'anna@example.com'),
    ben: enter('13800000002', 'ben@example.com'),
    money: moneyArea(context, ledger, { members, proofs: { codes }, markets, contracts }),
  }
}

/** What every phone, address and authenticator says in these tests. */
export const rightCode = '123456'
