/*
 * Gathers what a page needs to know about one coin: its entry and networks from the shared network
 * store, and its balance, price and dollar rate from requests of its own. The balance is requested
 * by the coin's name, so it has to wait for the network store. Price and rate load on the side and
 * don't hold up the result of the load.
 */
import { staleGuard } from '@common/async/staleGuard'
import { useAsyncData } from '@common/async/useAsyncData'
import { isBareRecord, succeeded, type Envelope } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { wallets } from '@common/backend/wallets'
import type { CoinInformation } from '@common/records/markets'
import type { DecimalValue } from '@common/records/wallets'
import { usePage } from '@kit'
import { computed, shallowRef, watch } from 'vue'
import { call } from '../../requests/exchange'
import { refreshSecurity } from '../../session/refreshMember'
import { useUserStore } from '../../session/user'
import { useNetworks } from '../networks'

export function useCoin(coinCode: string) {
  const user = useUserStore()
  const networkStore = useNetworks()

  const balance = shallowRef<DecimalValue>()
  const information = shallowRef<CoinInformation>()
  /** Price in US dollars. */
  const rate = shallowRef<DecimalValue>()
  const coin = computed(() => networkStore.coins?.find((candidate) => candidate.unit === coinCode))

  const member = () => user.quonUserInfo.id
  // Takes the previous member's balance away before the new one arrives.
  watch(member, () => (balance.value = undefined))
  const startRequest = staleGuard(member)
  async function loadCoin(): Promise<boolean | Envelope> {
    const isCurrent = startRequest()
    // An answer of another shape leaves the earlier price in place.
    void call(markets.coinInfo, { unit: coinCode }).then((response) => {
      if (isBareRecord(response)) information.value = response
    })
    void call(markets.coinRate, { coin: coinCode }).then((response) => {
      if (succeeded(response)) rate.value = response.data
    })
    const [outcome] = await Promise.all([networkStore.load(), refreshSecurity()])
    // Only the loaded list links the code to the name the balance is stored under, for example XRP
    // to Ripple.
    if (outcome !== true || !coin.value) return outcome
    const response = await call(wallets.coinBalance, { coinName: coin.value.name })
    // The member may have changed while the balance was on its way. A late answer must not
    // overwrite the balance of the next one.
    if (!isCurrent()) return false
    if (!succeeded(response)) return response
    balance.value = response.data
    return true
  }
  const load = useAsyncData(loadCoin, member)
  usePage().onShow(() => {
    // Repeats only a finished load, so that the first showing doesn't start a second one beside
    // it.
    if (load.state === 'loaded') void load.refresh()
  })

  return {
    coin,
    networks: computed(
      () => networkStore.networks?.filter(({ coinName }) => coinName === coin.value?.name) ?? [],
    ),
    balance,
    /** Price in USDT. */
    price: computed(() => information.value?.usdRate),
    picture: computed(() => information.value?.imgUrl),
    rate,
    load,
  }
}
