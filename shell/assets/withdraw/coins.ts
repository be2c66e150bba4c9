import { worthOf, type Holding } from '../holdings'

/** Coins that can leave, with the smallest or the largest value first. Those that nobody prices end the list. */
export function inOrderOfWorth(holdings: readonly Holding[], isRising: boolean): Holding[] {
  const way = isRising ? 1 : -1
  return holdings
    .filter(({ wallet }) => wallet.coin.canWithdraw === 1)
    .map((holding) => ({ holding, worth: worthOf(holding.free, holding.price)?.toNumber() }))
    .sort(
      (a, b) =>
        Number(a.worth === undefined) - Number(b.worth === undefined) ||
        way * ((a.worth ?? 0) - (b.worth ?? 0)) ||
        a.holding.wallet.coin.unit.localeCompare(b.holding.wallet.coin.unit),
    )
    .map(({ holding }) => holding)
}

/** Coins are found by their code or by either of their names. */
export function found(holdings: readonly Holding[], text: string): readonly Holding[] {
  const wanted = text.toLowerCase()
  return holdings.filter(({ wallet: { coin } }) =>
    [coin.unit, coin.name, coin.nameCn ?? ''].some((name) => name.toLowerCase().includes(wanted)),
  )
}
