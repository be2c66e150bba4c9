/*
 * Holds the state of choosing a coin and then a network for a deposit. The coins load first and
 * the networks after them, so a choice made while the networks load waits and is repeated once
 * their state changes. Choosing a network hands the coin and its networks to the address page
 * through view storage and opens that page.
 */
import { markets } from '@common/backend/markets'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { call, toast } from '@common/runtime/runtime'
import { baseCoinOf } from '@common/records/pairs'
import { viewStorage } from '@common/runtime/viewStorage'
import type { CoinNetwork } from '@common/records/wallets'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { computed, shallowRef, watch } from 'vue'
import { dataOf, showLoadError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { useLanguage } from '../../session/useLanguage'
import { isOpen, networksOf } from '../networks/networks'
import { coinsWithCodes, depositableCoins, findCoins, groupByLetter, maxSuggestions } from './coins'
import { useCoinHistory } from './useCoinHistory'

export function useCoinChooser(preselected?: string) {
  const { t } = useLanguage()
  const history = useCoinHistory()

  const walletList = useAsyncData(() => call(wallets.assets))
  const coins = computed(() => depositableCoins(walletList.data ?? []))
  /** The long list of networks loads after the coins. */
  const allNetworks = useAsyncData(
    () => call(wallets.withdrawCoinList),
    () => walletList.state === 'loaded' || undefined,
  )
  const popularCodes = shallowRef<readonly string[]>([])
  void fetchPopularCoins().then((codes) => (popularCodes.value = codes))

  const query = shallowRef('')
  const chosen = shallowRef('')
  const networks = computed(() => (allNetworks.data ? networksOf(chosen.value, allNetworks.data) : []))
  const isChoosingNetwork = shallowRef(false)
  const isWaiting = shallowRef(false)

  /** `isFound`: chosen from search results. */
  function choose(unit: string, isFound = false): void {
    // Set before anything else, since networks is computed from it and is read below.
    chosen.value = unit
    isWaiting.value = allNetworks.state === 'loading'
    // A later choice replaces the waiting one, so only the last coin chosen is retried.
    if (isWaiting.value) return void (retryChoice = () => choose(unit, isFound))
    // Needs a network as well as a depositable coin, which matters for a preselected code that may
    // not be in the list.
    isChoosingNetwork.value = networks.value.length > 0 && coinsWithCodes(coins.value, [unit]).length > 0
    // A found coin enters the history only when its choice succeeds.
    if (isChoosingNetwork.value && isFound) history.add(unit)
    else if (allNetworks.state === 'failed') showLoadError(allNetworks)
    else if (!isChoosingNetwork.value) toast(t('rechargeSelectTetworkErrorTips'))
  }
  let retryChoice = () => {}
  watch(
    () => allNetworks.state,
    () => isWaiting.value && retryChoice(),
  )

  function chooseNetwork(network: CoinNetwork): void {
    if (!isOpen(network, 'deposit')) return toast(t('suspendRecharge'))
    // Stored before the page opens, because useDepositAddress takes it during its setup.
    viewStorage.depositCoin.set({ unit: chosen.value, networks: networks.value })
    pages.open(routes.money.depositAddress({ coinCode: chosen.value, protocol: network.protocol }))
  }

  // Waits for the first coins, since choose would refuse any code while the list is empty.
  if (preselected) watch(coins, () => choose(preselected), { once: true })

  return {
    walletList,
    query,
    rows: computed(() => groupByLetter(findCoins(coins.value, query.value))),
    popular: computed(() => coinsWithCodes(coins.value, popularCodes.value).slice(0, maxSuggestions)),
    searched: computed(() => coinsWithCodes(coins.value, history.coins.value)),
    clearHistory: history.clear,
    highlighted: computed(() => (isWaiting.value || isChoosingNetwork.value ? chosen.value : '')),
    chosen,
    networks,
    isChoosingNetwork,
    choose: (unit: string) => choose(unit),
    // With an empty query the full list is shown, so a choice there isn't a search result.
    chooseFound: (unit: string) => choose(unit, query.value !== ''),
    chooseNetwork,
  }
}

async function fetchPopularCoins(): Promise<string[]> {
  const chosen = await dataOf(call(transfers.popularCoins))
  if (chosen) return chosen
  const latest = await dataOf(call(markets.rankList, { topType: 'NEW_COIN', pageSize: 50 }))
  // The set keeps the first of equal codes: a BTC among the new coins leaves BTC in third place.
  return [
    ...new Set(['USDT', 'DIVE', 'BTC', 'ETH', ...(latest ?? []).map(({ symbol }) => baseCoinOf(symbol))]),
  ]
}
