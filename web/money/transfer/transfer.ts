import type { InternalTransfer } from '@common/backend/transfers'
import { formatDecimal } from '@common/numbers'
import { type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'
import type { WebTextKey } from '@common/texts/web'

/** What names a member. */
export type NamedBy = InternalTransfer['way']

export interface Entered {
  way: NamedBy
  /** One for each way; only that of the chosen one counts. */
  names: Readonly<Record<NamedBy, string>>
  /** Dialling code of the phone number. */
  areaCode: string
  amount: string
  remark: string
}

/** What is known of the coin, and what a transfer of it costs. */
export interface Terms {
  unit: string
  /** By which the exchange wants it called. */
  coinName: string
  picture?: string
  /** In USDT. */
  rate: DecimalValue
  balance: string
  fee: DecimalValue
  least: DecimalValue
  /** 0: no limit. */
  most: DecimalValue
  /** Sent this month. */
  sent: DecimalValue
}

export interface Summary {
  /** As the sender recognises him; empty while nobody is named. */
  receiver: string
  amount?: Decimal
  /** What the receiver gets, and what the amount is worth in USDT. */
  arrives?: Decimal
  worth?: Decimal
}

/** In the coin. No receiver gets less than nothing. */
export function summaryOf({ way, names, areaCode, amount: typed }: Entered, { fee, rate }: Terms): Summary {
  const name = names[way]
  const receiver = way === 'phone' && name ? `+${areaCode} ${name}` : name
  const amount = parseTypedAmount(typed)
  if (!amount?.greaterThan(0)) return { receiver, amount }
  const left = amount.minus(fee)
  return { receiver, amount, arrives: left.isNegative() ? left.times(0) : left, worth: amount.times(rate) }
}

/** The first thing that is in the way: a text, and what follows it. */
export function problemWith(
  { receiver, amount }: Summary,
  { unit, least, most, balance }: Terms,
): readonly [WebTextKey, string?] | undefined {
  if (!receiver) return ['internalTransfer.noReceiver']
  if (!amount) return ['canNotBeEmpty']
  if (amount.lessThan(least)) return ['internalTransfer.zuishao', `${formatDecimal(least)} ${unit}`]
  if (Number(most) > 0 && amount.greaterThan(most))
    return ['internalTransfer.zuiduo', `${formatDecimal(most)} ${unit}`]
  if (amount.greaterThan(balance)) return ['zhanghukeyongyue', `${formatDecimal(balance)} ${unit}`]
  return amount.greaterThan(0) ? undefined : ['canNotBeEmpty']
}

/** Only the name of the chosen way travels. */
export function transferOf(entered: Entered, { amount }: Summary, { coinName }: Terms): InternalTransfer {
  const { way, names, areaCode, remark } = entered
  const receiver = {
    phone: { areaCode, mobile: names.phone },
    email: { email: names.email },
    uid: { uid: names.uid },
  }
  return { way, coinName, amount: amount?.toFixed() ?? '', remark, ...receiver[way] }
}
