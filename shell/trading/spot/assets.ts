import type { Numeric } from '@common/numbers'
import { createDecimal } from '@common/numbers/decimal'
import type { Pair } from '@common/records/markets'
import type { SpotWallet } from '@common/records/wallets'

/** The coins of the pair on show, the one that is traded first, and whatever else the member owns. */
export function assetsOf(
  wallets: readonly SpotWallet[],
  pair: Pair,
): Record<'pair' | 'others', SpotWallet[]> {
  const coins = pair.split('/')
  const isOwned = ({ balance, frozenBalance }: SpotWallet) => Number(balance) > 0 || Number(frozenBalance) > 0
  return {
    pair: coins.flatMap((coin) => wallets.find(({ coinId }) => coinId === coin) ?? []),
    others: wallets.filter((wallet) => !coins.includes(wallet.coinId) && isOwned(wallet)),
  }
}

/** All of a coin, what orders hold of it, and what is free. */
export function amountsOf({ balance, balanceStr = String(balance), frozenBalance }: SpotWallet) {
  const [free, held] = [createDecimal(balanceStr), createDecimal(frozenBalance)]
  return { whole: free.plus(held), held, free }
}

/** What an amount is worth; nothing while its price or the rate isn't known. */
export const worthOf = (amount: Numeric, price: Numeric = 0, rate: Numeric = 0): string | undefined =>
  Number(price) && Number(rate) ? createDecimal(amount).times(price).times(rate).toString() : undefined
