import type { CoinNetwork } from '@common/records/wallets'

/** All that a deposit needs: without the memo, where there is one, the exchange doesn't know whose it is. */
export interface Payment {
  network: CoinNetwork
  address: string
  memo: string
}

/** What names the member on a network: an address of his own or, where all members share one, a memo. */
export interface MemberName {
  protocol: string
  value: string
}

/** Where to pay on the network that is chosen. Nothing until the member's name on that very network is known. */
export function paymentOn(network?: CoinNetwork, name?: MemberName): Payment | undefined {
  if (!network || !name?.value || name.protocol !== network.protocol) return undefined
  const { memoAddress } = network
  return memoAddress
    ? { network, address: memoAddress, memo: name.value }
    : { network, address: name.value, memo: '' }
}
