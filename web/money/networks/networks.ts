/*
 * Tells whether a network is open for deposits or withdrawals, and finds a coin's networks through
 * its name, giving none for an unknown unit.
 */
import type { CoinNetwork, CoinsAndNetworks } from '@common/records/wallets'

export type Purpose = 'deposit' | 'withdrawal'

export const isOpen = (network: CoinNetwork, purpose: Purpose): boolean =>
  (purpose === 'deposit' ? network.isRecharge : network.isWithdraw) === 'IS_TRUE'

export function networksOf(unit: string, { coinList, coinextList }: CoinsAndNetworks): CoinNetwork[] {
  const coin = coinList.find((each) => each.unit === unit)
  return coin ? coinextList.filter(({ coinName }) => coinName === coin.name) : []
}
