/*
 * Loads a coin's networks and the member's address on the chosen one. Whenever the networks change
 * or another is chosen, load clears the old identifier, outdates running requests and reads anew;
 * a read without an address goes on to create one. The identifier carries its protocol, and
 * paymentOn yields a payment only if that matches the shown network.
 */
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { call, memberId, onReconnect, toast } from '@common/runtime/runtime'
import { viewStorage } from '@common/runtime/viewStorage'
import type { CoinNetwork } from '@common/records/wallets'
import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { useLanguage } from '../../session/useLanguage'
import { isOpen, networksOf } from '../networks/networks'
import { type DepositIdentifier, paymentOn } from './payment'

/** The address always belongs to the shown network: coins sent to an address of another network are lost. */
export function useDepositAddress(unit: string, firstProtocol: string) {
  const { t } = useLanguage()
  const passedCoin = viewStorage.depositCoin.take()
  const networks = useAsyncData(fetchNetworks, memberId)
  const protocol = shallowRef(firstProtocol)
  const network = computed(() => networks.data?.find((each) => each.protocol === protocol.value))
  const isClosed = computed(() => network.value !== undefined && !isOpen(network.value, 'deposit'))

  const identifier = shallowRef<DepositIdentifier>()
  const isLoading = shallowRef(false)
  let requestCount = 0

  /** The previous page passes the networks, since the list of all coins is long. */
  async function fetchNetworks(): Promise<Envelope<CoinNetwork[]>> {
    // Used only for the same coin, as another one's networks may have been passed.
    if (passedCoin?.unit === unit) return { code: 0, data: passedCoin.networks }
    const response = await call(wallets.withdrawCoinList)
    return { ...response, data: response.data && networksOf(unit, response.data) }
  }

  async function loadAddress(endpoint: typeof transfers.readAddress): Promise<void> {
    const requestedProtocol = network.value?.protocol
    if (!requestedProtocol) return toast(t('selectNetwork'))
    const requestNumber = ++requestCount
    isLoading.value = true
    const response = await call(endpoint, { protocol: requestedProtocol })
    // A newer request or load has taken over, so this answer changes nothing, isLoading included.
    if (requestNumber !== requestCount) return
    const value = succeeded(response) ? response.data?.address : undefined
    // Must follow the check above, or an outdated read would start a create for the network chosen
    // since.
    if (!value && endpoint === transfers.readAddress) return loadAddress(transfers.createAddress)
    isLoading.value = false
    if (value) identifier.value = { protocol: requestedProtocol, value: String(value) }
    else toast(t('getRechargeAddressFailed'))
  }

  function load(): void {
    // Outdates running requests even when no new one follows, as after a logout or on a closed
    // network.
    requestCount++
    identifier.value = undefined
    // An outdated request returns before it resets this.
    isLoading.value = false
    if (networks.data && !isClosed.value) void loadAddress(transfers.readAddress)
  }

  function choose(chosen: CoinNetwork): void {
    protocol.value = chosen.protocol
    load()
  }

  watch(() => networks.data, load)
  // Reconnecting loads again only if there is neither an address nor a running request.
  const loadMissing = () => void (identifier.value || isLoading.value || load())
  onScopeDispose(onReconnect(loadMissing))

  return {
    networks,
    network,
    isClosed,
    payment: computed(() => paymentOn(network.value, identifier.value)),
    isLoading,
    create: () => loadAddress(transfers.createAddress),
    choose,
  }
}
