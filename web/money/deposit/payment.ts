import type { CoinNetwork } from '@common/records/wallets'

/** Where to send a deposit. On a shared address, the exchange can't assign a deposit without its memo. */
export interface Payment {
  network: CoinNetwork
  address: string
  memo: string
}

/** Identifies the member on a network: an own address, or a memo for a shared one. */
export interface MemberName {
  protocol: string
  value: string
}

/** Undefined until the member's identifier on exactly this network is loaded. */
export function paymentOn(network?: CoinNetwork, name?: MemberName): Payment | undefined {
  if (!network || !name?.value || name.protocol !== network.protocol) return undefined
  const { memoAddress } = network
  return memoAddress
    ? { network, address: memoAddress, memo: name.value }
    : { network, address: name.value, memo: '' }
}
