import { type Envelope, succeeded } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import { call, toast } from '@common/halves/half'
import { coinOf } from '@common/records/pairs'
import type { CoinNetwork, CoinsAndNetworks } from '@common/records/wallets'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { computed, shallowRef, watch } from 'vue'
import { dataOf } from '@common/asking/outcome'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { useLanguage } from '../../session/useLanguage'
import { isOpen, networksOf } from '../networks/networks'
import { type Coin, coinsNamed, depositable, findCoins, linesOf, most } from './coins'
import { useCoinHistory } from './useCoinHistory'

interface Offer {
  coins: readonly Coin[]
  networks: CoinsAndNetworks
}

/** First the coin, then the network on which it will come. `preselected` is the code of a coin. */
export function useCoinChooser(preselected?: string) {
  const { t } = useLanguage()
  const { history, remember, forget } = useCoinHistory()

  const offer = useFirstLoad(askForOffer)
  const coins = computed(() => offer.data?.coins ?? [])
  const popularCodes = shallowRef<readonly string[]>([])
  void askForPopular().then((codes) => (popularCodes.value = codes))

  const words = shallowRef('')
  const chosen = shallowRef('')
  const networks = computed(() => (offer.data ? networksOf(chosen.value, offer.data.networks) : []))
  const isChoosingNetwork = shallowRef(false)

  function choose(unit: string): void {
    chosen.value = unit
    isChoosingNetwork.value = networks.value.length > 0 && coinsNamed(coins.value, [unit]).length > 0
    if (!isChoosingNetwork.value) toast(t('rechargeSelectTetworkErrorTips'))
  }

  function chooseFound(unit: string): void {
    choose(unit)
    if (words.value && isChoosingNetwork.value) remember(unit)
  }

  function chooseNetwork(network: CoinNetwork): void {
    if (!isOpen(network, 'deposit')) return toast(t('suspendRecharge'))
    pages.open(ways.money.depositAddress({ coinCode: chosen.value, protocol: network.protocol }))
  }

  if (preselected) watch(coins, () => choose(preselected), { once: true })

  return {
    offer,
    words,
    lines: computed(() => linesOf(findCoins(coins.value, words.value))),
    popular: computed(() => coinsNamed(coins.value, popularCodes.value).slice(0, most)),
    searched: computed(() => coinsNamed(coins.value, history.value)),
    forget,
    chosen,
    networks,
    isChoosingNetwork,
    choose,
    chooseFound,
    chooseNetwork,
  }
}

async function askForOffer(): Promise<Envelope<Offer>> {
  const [owned, known] = await Promise.all([call(wallets.assets), call(wallets.withdrawCoinList)])
  const missing = [owned, known].find((answer) => !succeeded(answer) || !answer.data)
  if (missing) return { ...missing, data: undefined }
  const coins = depositable(owned.data ?? [])
  return { code: 0, data: { coins, networks: known.data ?? { coinList: [], coinextList: [] } } }
}

/** The exchange's own choice, else what it has listed last. */
async function askForPopular(): Promise<string[]> {
  const chosen = await dataOf(call(transfers.popularCoins))
  if (chosen) return chosen
  const latest = await dataOf(call(markets.rankList, { topType: 'NEW_COIN', pageSize: 50 }))
  return [...new Set(['USDT', 'DIVE', 'BTC', 'ETH', ...(latest ?? []).map(({ symbol }) => coinOf(symbol))])]
}
