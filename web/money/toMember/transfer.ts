/*
 * Takes a typed transfer from entry to request without side effects. summaryOf parses the amount
 * once, and problemWith and transferOf work on that result, so the amount checked is the amount
 * sent. transferOf checks nothing itself, so problemWith has to come first.
 */
import type { InternalTransfer } from '@common/backend/transfers'
import { formatDecimal } from '@common/numbers'
import { type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'
import type { WebTextKey } from '@common/texts/web'

export type ReceiverKind = InternalTransfer['way']

export interface TransferDraft {
  way: ReceiverKind
  /** One for each kind; only that of the chosen one is sent. */
  receivers: Readonly<Record<ReceiverKind, string>>
  areaCode: string
  amount: string
  remark: string
}

export interface Terms {
  unit: string
  /** The coin's name in requests. */
  coinName: string
  picture?: string
  /** In USDT. */
  usdtRate: DecimalValue
  balance: string
  fee: DecimalValue
  minAmount: DecimalValue
  /** 0: no limit. */
  maxAmount: DecimalValue
  sentThisMonth: DecimalValue
}

export interface Summary {
  /** As shown to the sender; empty until entered. */
  receiver: string
  amount?: Decimal
  /** After the fee. */
  received?: Decimal
  usdtValue?: Decimal
}

export function summaryOf(
  { way, receivers, areaCode, amount: typed }: TransferDraft,
  { fee, usdtRate }: Terms,
): Summary {
  const name = receivers[way]
  // Stays empty without a number, so problemWith can report a missing receiver instead of seeing a
  // bare area code.
  const receiver = way === 'phone' && name ? `+${areaCode} ${name}` : name
  const amount = parseTypedAmount(typed)
  // A typed 0 keeps its amount but gets no received or usdtValue.
  if (!amount?.greaterThan(0)) return { receiver, amount }
  const left = amount.minus(fee)
  return {
    receiver,
    amount,
    received: left.isNegative() ? left.times(0) : left,
    usdtValue: amount.times(usdtRate),
  }
}

/** The first error: a text key, and the value that follows it. */
export function problemWith(
  { receiver, amount }: Summary,
  { unit, minAmount, maxAmount, balance }: Terms,
): readonly [WebTextKey, string?] | undefined {
  if (!receiver) return ['internalTransfer.noReceiver']
  if (!amount) return ['canNotBeEmpty']
  // Comes before the test for 0, so a typed 0 is reported as too small when there is a minimum.
  if (amount.lessThan(minAmount)) return ['internalTransfer.zuishao', `${formatDecimal(minAmount)} ${unit}`]
  if (Number(maxAmount) > 0 && amount.greaterThan(maxAmount))
    return ['internalTransfer.zuiduo', `${formatDecimal(maxAmount)} ${unit}`]
  // The fee comes out of the amount, so the amount alone is compared with the balance.
  if (amount.greaterThan(balance)) return ['zhanghukeyongyue', `${formatDecimal(balance)} ${unit}`]
  return amount.greaterThan(0) ? undefined : ['canNotBeEmpty']
}

export function transferOf(
  entered: TransferDraft,
  { amount }: Summary,
  { coinName }: Terms,
): InternalTransfer {
  const { way, receivers, areaCode, remark } = entered
  const receiver = {
    phone: { areaCode, mobile: receivers.phone },
    email: { email: receivers.email },
    uid: { uid: receivers.uid },
  }
  // toFixed without digits writes 0.00000001 in full, without an exponent.
  return { way, coinName, amount: amount?.toFixed() ?? '', remark, ...receiver[way] }
}
