import { isNumeric } from '@common/numbers'
import { toDecimalOrZero, Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { CoinNetwork } from '@common/records/wallets'
import type { DecimalValue } from '@common/records/wallets'

type Limits = Pick<CoinNetwork, 'withdrawFee' | 'minWithdrawFee' | 'minWithdraw' | 'maxWithdraw'>

/** What stands in the way of a withdrawal, with the amount that it is about. */
export type Problem =
  /** The fee takes all of it. */
  | { is: 'eaten' }
  | { is: 'large'; limit: string }
  | { is: 'small'; limit: string }
  | { is: 'unaffordable'; limit: string }
  /** Too much for a member whom the exchange doesn't know by his papers. */
  | { is: 'unidentified'; limit: string }

export interface Terms {
  network: Limits
  balance: DecimalValue
  /** Of the coin, in USDT. */
  price?: number
  isIdentified: boolean
}

export interface Summary {
  /** Nothing while none is entered. */
  amount?: Decimal
  fee: Decimal
  /** What reaches the address; less than nothing when the fee is larger. */
  arrives: Decimal
}

/** Some networks have no limit. */
const mostOf = ({ maxWithdraw }: Limits) => (isNumeric(maxWithdraw) ? maxWithdraw : Infinity)

export function summaryOf(typed: string, network: Limits | undefined): Summary {
  const amount = parseTypedAmount(typed)
  const share = amount ? amount.times(toDecimalOrZero(network?.withdrawFee)) : new Decimal(0)
  const fee = Decimal.max(share, toDecimalOrZero(network?.minWithdrawFee))
  return { amount, fee, arrives: amount ? amount.minus(fee) : new Decimal(0) }
}

/** In USDT, for one withdrawal. */
const mostWithoutPapers = 50_000

/** The first thing that is wrong with an amount. */
export function problemWith({ amount, arrives }: Summary, terms: Terms): Problem | undefined {
  if (!amount || !arrives.greaterThan(0)) return { is: 'eaten' }
  const { network, balance, price, isIdentified } = terms
  const at = (limit: DecimalValue) => ({ limit: toDecimalOrZero(limit).toFixed() })
  if (amount.greaterThan(mostOf(network))) return { is: 'large', ...at(network.maxWithdraw) }
  if (amount.lessThan(toDecimalOrZero(network.minWithdraw)))
    return { is: 'small', ...at(network.minWithdraw) }
  if (amount.greaterThan(toDecimalOrZero(balance))) return { is: 'unaffordable', ...at(balance) }
  // Without a price the exchange decides.
  if (!isIdentified && price && amount.times(price).greaterThan(mostWithoutPapers))
    return { is: 'unidentified', ...at(mostWithoutPapers) }
  return undefined
}

/** All that can leave at once, as the field takes it. */
export const wholeAmount = (balance: DecimalValue, network: Limits | undefined, decimals: number): string =>
  Decimal.min(toDecimalOrZero(balance), network ? mostOf(network) : Infinity)
    .toDecimalPlaces(decimals)
    .toFixed()
