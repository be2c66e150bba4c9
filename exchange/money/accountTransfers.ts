/*
 * Moves USDT between a member's spot and futures accounts. The endpoint checks the coin, direction
 * and amount of a request and passes them to `move`, which books the transfer in the ledger.
 * `move` is also returned, so that other code can transfer without a request.
 */
import { wallets } from '@common/backend/wallets'
import type { Decimal } from 'decimal.js'
import { refuse } from '../core/context'
import type { ExchangeContext, Refusal } from '../core/context'
import { parseAmount } from './amounts'
import { balanceTooSmall } from './journal'
import type { Ledger } from './journal'
import { contractFree, free } from './ledgerAccounts'

export interface ContractBalances {
  /** What a member can transfer out without endangering open positions. */
  spendable(member: number): Decimal
  onBalanceChange(member: number): void
}

const notPossible = refuse({
  en: 'Only USDT can be moved between the spot and the futures account.',
  zh_CN: '仅支持 USDT 在现货与合约账户间划转',
  zh_TW: '僅支援 USDT 在現貨與合約帳戶間劃轉',
  jp: '現物口座と先物口座の間で振替できるのはUSDTのみです。',
  kor: '현물 계정과 선물 계정 간에는 USDT만 이체할 수 있습니다.',
  vn: 'Chỉ có thể chuyển USDT giữa ví giao ngay và hợp đồng.',
})
const notPositive = refuse({
  en: 'Please enter an amount above 0.',
  zh_CN: '请输入大于 0 的数量',
  zh_TW: '請輸入大於 0 的數量',
  jp: '0より大きい数量を入力してください。',
  kor: '0보다 큰 수량을 입력해 주세요.',
  vn: 'Vui lòng nhập số lượng lớn hơn 0.',
})

export function serveAccountTransfers(context: ExchangeContext, ledger: Ledger, contracts: ContractBalances) {
  function move(member: number, toContracts: boolean, amount: Decimal): Refusal | undefined {
    // Needed only on the way out of the futures account, where open positions may need part of the
    // balance.
    if (!toContracts && amount.greaterThan(contracts.spendable(member))) return balanceTooSmall
    const [from, to] = toContracts ? [free, contractFree] : [contractFree, free]
    const bills = { paid: { kind: 'transferOut' }, received: { kind: 'transferIn' } } as const
    const refusal = ledger.move(from(member), to(member), 'USDT', amount, bills)
    // Comes after the booking, so that the futures side sees the new balance, and is left out if
    // nothing was moved.
    if (!refusal) contracts.onBalanceChange(member)
    return refusal
  }

  context.answerMember(
    wallets.transfer,
    ({ fields: { unit, from, to, amount: requested }, member: { user } }) => {
      // '0' is the spot account and '1' the futures account. Other pairs, such as '0' to '0', are
      // refused below.
      const toContracts = from === '0' && to === '1'
      if (unit !== 'USDT' || (!toContracts && !(from === '1' && to === '0'))) return notPossible
      const amount = parseAmount(requested)
      return amount ? move(user.id, toContracts, amount) : notPositive
    },
  )

  // Callers must check the amount themselves: `move` doesn't test that it is above 0.
  return move
}
