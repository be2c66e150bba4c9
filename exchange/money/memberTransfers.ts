/*
 * Lets a member send coins to another member, found by phone, mail or uid. Both the check and the
 * actual transfer run the same parsing, which yields either a complete transfer or the first
 * refusal; creating one then also needs the codes sent for this purpose. The ledger carries the
 * money and is also the memory for the monthly total: what a member has sent is summed from the
 * bills that earlier transfers wrote. Limits and fees are set in USDT and converted at the coin's
 * current price.
 */
import { transfers } from '@common/backend/transfers'
import type { InternalTransfer } from '@common/backend/transfers'
import type { Decimal } from 'decimal.js'
import { monthOf } from '../core/clock'
import { refuse, Refusal } from '../core/context'
import type { Call, ExchangeContext, Member } from '../core/context'
import type { PaymentCodes } from '../members/paymentCodes'
import { withdrawalLock } from '../members/withdrawalLock'
import { maskMail, maskPhone } from '../members/register'
import type { Account, Members } from '../members/register'
import { words as marketWords } from '../markets/words'
import { parseAmount, toDecimal, toWireAmount } from './amounts'
import { withCoin } from './coins'
import type { Coins, KnownCoin } from './coins'
import { balanceTooSmall } from './journal'
import type { Ledger } from './journal'
import { free, held, house } from './ledgerAccounts'
import { notAnAmount } from './words'

/**
 * Sending and checking codes must use the same purpose, or a code that was sent would not be
 * found.
 */
const purpose = 'TRANSFER'
const freeMonthlyUsdt = 20_000
const transferFeeUsdt = 1
const minUsdt = 1

/**
 * Longer notes are cut to this length without a refusal.
 */
const maxNoteLength = 50

const unknownReceiver = refuse({
  en: 'There is no member with these details.',
  zh_CN: '未找到该用户',
  zh_TW: '未找到該用戶',
  jp: '該当する会員が見つかりません。',
  kor: '해당 회원을 찾을 수 없습니다.',
  vn: 'Không tìm thấy thành viên này.',
})
const toSelf = refuse({
  en: 'You cannot send coins to yourself.',
  zh_CN: '不能向自己转账',
  zh_TW: '不能向自己轉帳',
  jp: '自分自身には送金できません。',
  kor: '본인에게는 보낼 수 없습니다.',
  vn: 'Bạn không thể gửi cho chính mình.',
})
const tooSmall = (amount: string) =>
  refuse({
    en: `Please send at least ${amount}.`,
    zh_CN: `单笔最少 ${amount}`,
    zh_TW: `單筆最少 ${amount}`,
    jp: `最小${amount}から送金できます。`,
    kor: `최소 ${amount}부터 보낼 수 있습니다.`,
    vn: `Vui lòng gửi ít nhất ${amount}.`,
  })

interface Transfer {
  readonly coin: KnownCoin
  readonly to: Account
  /**
   * What leaves the sender. The fee is part of it, so the receiver gets `amount` minus `fee`.
   */
  readonly amount: Decimal
  readonly fee: Decimal
  readonly note?: string
}

interface Dependencies {
  coins: Coins
  members: Members
  codes: PaymentCodes
}

export function serveMemberTransfers(
  context: ExchangeContext,
  ledger: Ledger,
  { coins, members, codes }: Dependencies,
) {
  // Numbers the transit purses. A transfer that the ledger refuses uses up its number too.
  let sent = 0
  // Rounds to one significant digit to get a plain limit: 1 USDT at a price of 2,500 is 0.0004, at
  // a price of 3 it is 0.3.
  const inCoin = (usdt: number, { code }: KnownCoin) => toDecimal((usdt / coins.price(code)).toPrecision(1))

  // Bills of sent coins have negative amounts, so subtracting them adds up what was sent. Older
  // transfers are valued at today's price, so the total can shift without a new transfer.
  function sentThisMonthUsdt(member: number): number {
    const begun = monthOf(context.clock.now())
    return ledger
      .bills(member)
      .filter(({ kind, time }) => kind === 'sentToMember' && time >= begun)
      .reduce((sum, { amount, coin }) => sum - amount.toNumber() * coins.price(coin), 0)
  }
  // Looks at earlier transfers, not at the one being made: after 19,999 USDT, a transfer of 10,000
  // is still free as a whole, and the next one costs the fee.
  const feeOf = (member: number, coin: KnownCoin) =>
    sentThisMonthUsdt(member) < freeMonthlyUsdt ? toDecimal(0) : inCoin(transferFeeUsdt, coin)

  context.answerMember(transfers.fee, ({ fields, member: { user } }) => {
    const coin = coins.byName(fields.coinName)
    if (!coin) return refuse(marketWords.unknownCoin)
    // The month's total goes back from USDT to the asked coin: 20,000 USDT sent in whatever coins
    // shows as 8 for a coin priced 2,500.
    return {
      fee: toWireAmount(feeOf(user.id, coin)),
      minAmount: toWireAmount(inCoin(minUsdt, coin)),
      maxAmount: 0,
      monthAmount: Number((sentThisMonthUsdt(user.id) / coins.price(coin.code)).toFixed(8)),
    }
  })

  // Any `way` other than phone and email is looked up as a uid.
  function findReceiver(fields: Call<InternalTransfer>['fields']): Account | undefined {
    const { way, areaCode = '', mobile = '', email, uid } = fields
    if (way === 'phone') return members.byPhone({ areaCode, number: mobile })
    return way === 'email' ? members.byMail(email ?? '') : members.byUid(uid ?? '')
  }

  // Returns the first refusal in this order: lock, coin, receiver, amount, balance. It changes
  // nothing, so it can run for a mere check and again for the transfer itself.
  function parseTransfer(fields: Call<InternalTransfer>['fields'], member: Member): Transfer | Refusal {
    const { user } = member
    const lock = withdrawalLock(member)
    if (lock) return lock
    const coin = coins.byName(fields.coinName)
    if (!coin) return refuse(marketWords.unknownCoin)
    const to = findReceiver(fields)
    if (!to) return unknownReceiver
    if (to.user.id === user.id) return toSelf
    const amount = parseAmount(fields.amount)
    if (!amount || amount.decimalPlaces() > 8) return notAnAmount
    const min = inCoin(minUsdt, coin)
    const fee = feeOf(user.id, coin)
    // The amount must be more than the fee, not equal to it, or nothing would be left for the
    // receiver.
    if (amount.lessThan(min) || !amount.greaterThan(fee)) return tooSmall(withCoin(min, coin))
    // Compares the amount alone, since the fee is taken out of it and not added.
    if (amount.greaterThan(ledger.balance(free(user.id), coin.code))) return balanceTooSmall
    return { coin, to, amount, fee, note: fields.remark?.slice(0, maxNoteLength) }
  }

  context.answerMember(transfers.check, ({ fields, member }) => {
    const transfer = parseTransfer(fields, member)
    return transfer instanceof Refusal ? transfer : undefined
  })
  context.answerMember(transfers.sendCode, ({ fields, member }) => codes.send(purpose, member, fields.type))

  // Parses again, since balance, price and monthly total may have changed after the check. The
  // codes come last, so a transfer that is refused for its amount or receiver doesn't touch them.
  context.answerMember(transfers.create, ({ fields, member }) => {
    const transfer = parseTransfer(fields, member)
    if (transfer instanceof Refusal) return transfer
    const refusal = codes.check(purpose, member, fields)
    if (refusal) return refusal
    return send(members.of(member), transfer)
  })

  // Leads the money through a purse of its own, which ends empty: with 100 and a fee of 1, 100
  // goes in, then 99 goes to the receiver and 1 to the house. The sender's bill thus shows the
  // full amount with its fee, the receiver's bill the net amount with the note.
  function send(from: Account, { coin, to, amount, fee, note }: Transfer): Refusal | undefined {
    const transit = held(from.user.id, `transfer ${++sent}`)
    const paid = { kind: 'sentToMember', fee, partner: maskName(to) } as const
    const received = { kind: 'receivedFromMember', partner: maskName(from), note } as const
    return ledger.moveAll(
      [free(from.user.id), transit, coin.code, amount, { paid }],
      [transit, free(to.user.id), coin.code, amount.minus(fee), { received }],
      [transit, house.fees, coin.code, fee],
    )
  }
  // Callers of this function skip the lock, the minimum, the fee calculation and the codes, and
  // have to settle these themselves.
  return send
}

/**
 * Prefers the phone, then the mail address. A uid is shown unmasked.
 */
export const maskName = ({ phone, mail, user }: Account) =>
  phone ? maskPhone(phone) : mail ? maskMail(mail) : user.uid
