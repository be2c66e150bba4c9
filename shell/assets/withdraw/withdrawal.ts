/*
 * Works out the fee and net amount of a withdrawal, the first rule it breaks, and the most that
 * can be entered. createSummary() turns the typed text into decimals, and findProblem() judges the
 * result by the network's limits, the balance and the member's identity.
 */
import { isNumeric } from '@common/numbers'
import { toDecimalOrZero, Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { CoinNetwork } from '@common/records/wallets'
import type { DecimalValue } from '@common/records/wallets'

type Limits = Pick<CoinNetwork, 'withdrawFee' | 'minWithdrawFee' | 'minWithdraw' | 'maxWithdraw'>

export type Problem =
  | { is: 'belowFee' }
  | { is: 'large'; limit: string }
  | { is: 'small'; limit: string }
  | { is: 'unaffordable'; limit: string }
  | { is: 'unidentified'; limit: string }

export interface Terms {
  network: Limits
  balance: DecimalValue
  /** Price of the coin in USDT. */
  price?: number
  isIdentified: boolean
}

export interface Summary {
  amount?: Decimal
  fee: Decimal
  /** Negative if the fee is higher than the amount. */
  netAmount: Decimal
}

/**
 * A maximum that isn't a number means no limit. Taken as zero, it would refuse every amount.
 */
const maxOf = ({ maxWithdraw }: Limits) => (isNumeric(maxWithdraw) ? maxWithdraw : Infinity)

/**
 * withdrawFee is a share of the amount, minWithdrawFee an amount of the coin, and the larger one
 * counts. Without a typed amount the fee is the minimum and the net amount zero.
 */
export function createSummary(typedAmount: string, network: Limits | undefined): Summary {
  const amount = parseTypedAmount(typedAmount)
  const share = amount ? amount.times(toDecimalOrZero(network?.withdrawFee)) : new Decimal(0)
  const fee = Decimal.max(share, toDecimalOrZero(network?.minWithdrawFee))
  return { amount, fee, netAmount: amount ? amount.minus(fee) : new Decimal(0) }
}

const maxUsdtWithoutIdentity = 50_000

/**
 * The order decides which problem is named: 30000.01 with a balance of 29000.5 is both too large
 * and unaffordable, and is reported as large. An amount equal to a limit passes.
 */
export function findProblem({ amount, netAmount }: Summary, terms: Terms): Problem | undefined {
  if (!amount || !netAmount.greaterThan(0)) return { is: 'belowFee' }
  const { network, balance, price, isIdentified } = terms
  const at = (limit: DecimalValue) => ({ limit: toDecimalOrZero(limit).toFixed() })
  if (amount.greaterThan(maxOf(network))) return { is: 'large', ...at(network.maxWithdraw) }
  if (amount.lessThan(toDecimalOrZero(network.minWithdraw)))
    return { is: 'small', ...at(network.minWithdraw) }
  if (amount.greaterThan(toDecimalOrZero(balance))) return { is: 'unaffordable', ...at(balance) }
  // Without a price the exchange decides.
  if (!isIdentified && price && amount.times(price).greaterThan(maxUsdtWithoutIdentity))
    return { is: 'unidentified', ...at(maxUsdtWithoutIdentity) }
  return undefined
}

/**
 * The fee isn't subtracted, because it is taken out of the amount. The result can still be below
 * the network's minimum, which findProblem() reports.
 */
export const maxAmount = (balance: DecimalValue, network: Limits | undefined, decimals: number): string =>
  Decimal.min(toDecimalOrZero(balance), network ? maxOf(network) : Infinity)
    .toDecimalPlaces(decimals)
    .toFixed()
