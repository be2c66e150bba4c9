import type { InternalTransfer } from '@common/backend/transfers'
import { formatDecimal } from '@common/numbers'
import { type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'
import type { WebTextKey } from '@common/texts/web'

/** How the receiver is identified. */
export type NamedBy = InternalTransfer['way']

export interface Entered {
  way: NamedBy
  /** One for each kind; only that of the chosen one is sent. */
  names: Readonly<Record<NamedBy, string>>
  /** The dialling code of the phone number. */
  areaCode: string
  amount: string
  remark: string
}

/** The coin, the fee and the limits of a transfer. */
export interface Terms {
  unit: string
  /** The coin's name in requests. */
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
  /** As shown to the sender; empty until entered. */
  receiver: string
  amount?: Decimal
  /** After the fee. */
  arrives?: Decimal
  worth?: Decimal
}

/** The received amount is never negative. */
export function summaryOf({ way, names, areaCode, amount: typed }: Entered, { fee, rate }: Terms): Summary {
  const name = names[way]
  const receiver = way === 'phone' && name ? `+${areaCode} ${name}` : name
  const amount = parseTypedAmount(typed)
  if (!amount?.greaterThan(0)) return { receiver, amount }
  const left = amount.minus(fee)
  return { receiver, amount, arrives: left.isNegative() ? left.times(0) : left, worth: amount.times(rate) }
}

/** The first error: a text key, and the value that follows it. */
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

export function transferOf(entered: Entered, { amount }: Summary, { coinName }: Terms): InternalTransfer {
  const { way, names, areaCode, remark } = entered
  const receiver = {
    phone: { areaCode, mobile: names.phone },
    email: { email: names.email },
    uid: { uid: names.uid },
  }
  return { way, coinName, amount: amount?.toFixed() ?? '', remark, ...receiver[way] }
}
