/*
 * Prepares the coins of the withdrawal list: one function filters and sorts them by worth, the
 * other searches their names.
 */
import { worthOf, type Holding } from '../holdings'

/**
 * Coins of unknown worth come last in both directions, because that comparison ignores `sign`.
 * Equal worths are ordered by unit, also regardless of direction.
 */
export function sortWithdrawable(holdings: readonly Holding[], isRising: boolean): Holding[] {
  const sign = isRising ? 1 : -1
  return holdings
    .filter(({ wallet }) => wallet.coin.canWithdraw === 1)
    .map((holding) => ({ holding, worth: worthOf(holding.available, holding.price)?.toNumber() }))
    .sort(
      (a, b) =>
        Number(a.worth === undefined) - Number(b.worth === undefined) ||
        sign * ((a.worth ?? 0) - (b.worth ?? 0)) ||
        a.holding.wallet.coin.unit.localeCompare(b.holding.wallet.coin.unit),
    )
    .map(({ holding }) => holding)
}

export function searchCoins(holdings: readonly Holding[], text: string): readonly Holding[] {
  const searched = text.toLowerCase()
  return holdings.filter(({ wallet: { coin } }) =>
    [coin.unit, coin.name, coin.nameCn ?? ''].some((name) => name.toLowerCase().includes(searched)),
  )
}
