import type { CoinNetwork } from '@common/records/wallets'

/** Where to send a deposit. On a shared address, the exchange can't assign a deposit without its memo. */
export interface Payment {
  network: CoinNetwork
  address: string
  memo: string
}

/** Identifies the member on a network: an own address, or a memo for a shared one. */
export interface DepositIdentifier {
  protocol: string
  value: string
}

/** Undefined until the member's identifier on exactly this network is loaded. */
export function paymentOn(network?: CoinNetwork, identifier?: DepositIdentifier): Payment | undefined {
  if (!network || !identifier?.value || identifier.protocol !== network.protocol) return undefined
  const { memoAddress } = network
  return memoAddress
    ? { network, address: memoAddress, memo: identifier.value }
    : { network, address: identifier.value, memo: '' }
}
