/*
 * Keeps a member's spot orders and wallets in two shallow refs and reloads both in parallel on a
 * poll. Wallets arrive either as the full list or just as the coins of the pair, which are then
 * merged into the list already held. A change of member empties both refs at once and restarts the
 * poll. An order update, or the page being shown or hidden, makes the next load fetch the full
 * list again.
 */
import { allOf, type Envelope, isBareRecord, succeeded } from '@common/backend/endpoint'
import { orders as endpoints } from '@common/backend/orders'
import { wallets as walletEndpoints } from '@common/backend/wallets'
import { staleGuard } from '@common/async/staleGuard'
import type { SpotOrder } from '@common/records/orders'
import type { Pair } from '@common/records/markets'
import { splitPair } from '@common/records/pairs'
import { type DecimalValue, availableIn, type SpotWallet } from '@common/records/wallets'
import { usePage } from '@kit'
import { computed, type Ref, shallowRef, watch } from 'vue'
import { useFailures } from '@common/async/useFailures'
import { usePolling } from '@common/async/usePolling'
import { monotonicNow } from '@common/time/monotonicNow'
import { useOrderUpdates } from '../../positions/useOrderUpdates'
import { call } from '../../requests/exchange'
import { useUserStore } from '../../session/user'

const pollIntervalMs = 5000
/**
 * A single page is requested, so this also caps how many orders are held.
 */
const maxOrders = 1000
/** The list of all coins is long. */
const allWalletsIntervalMs = 60_000

/**
 * Polled while the page is shown, and refreshed when the exchange reports a change. Between full refreshes, only the
 * coins of the pair are loaded.
 */
export function useSpotAccount(pair: () => Pair) {
  const user = useUserStore()
  const member = computed(() => user.quonUserInfo.id)
  const orders = shallowRef<readonly SpotOrder[]>()
  const wallets = shallowRef<readonly SpotWallet[]>()
  const failures = useFailures()
  const guard = staleGuard(() => member.value)

  /** Reset when any wallet may have changed. */
  let walletsLoadedAt = -Infinity
  let latestRequest: object | undefined
  function invalidate(): void {
    walletsLoadedAt = -Infinity
    latestRequest = undefined
  }

  async function loadAll(): Promise<void> {
    // Taken before the requests go out, so that answers arriving after a change of member are not
    // written into the new member's lists.
    const isLatest = guard()
    const loadOrders = async () => {
      const response = await call(endpoints.current, { pageSize: maxOrders })
      if (isBareRecord(response) && isLatest()) orders.value = response.content
      return isBareRecord(response) || response
    }
    const loadWallets = async () => {
      // A missing list, as after a change of member, leads to the full load. So does invalidate(),
      // because the age is then Infinity.
      if (wallets.value && monotonicNow() - walletsLoadedAt < allWalletsIntervalMs)
        return loadPairWallets(isLatest)
      const thisRequest = (latestRequest = {})
      const response = await call(walletEndpoints.assets)
      if (!succeeded(response) || !isLatest()) return response
      wallets.value = response.data
      // If invalidate() ran during the request, the answer may predate the change. It is still
      // shown, but stays unstamped, so the next load fetches the full list again.
      if (thisRequest === latestRequest) walletsLoadedAt = monotonicNow()
      return response
    }
    const result = allOf(await Promise.all([loadOrders(), member.value !== undefined && loadWallets()]))
    if (isLatest() && result !== true) failures.add(result)
  }
  const { pollNow, restartPolling } = usePolling(loadAll, pollIntervalMs)

  watch(usePage().isSeen, invalidate, { flush: 'sync' })
  function refresh(): Promise<void> {
    invalidate()
    return pollNow()
  }

  async function loadPairWallets(isLatest: () => boolean): Promise<boolean | Envelope> {
    const responses = await Promise.all(
      splitPair(pair()).map((coin) => call(walletEndpoints.spotWallet, { coin })),
    )
    // Built from the list as it is after the responses, keyed by coin. A coin whose request failed
    // keeps its earlier wallet, and a coin new to the list is appended.
    const walletsByCoin = new Map(wallets.value?.map((wallet) => [wallet.coinId, wallet]))
    for (const response of responses)
      if (succeeded(response) && response.data) walletsByCoin.set(response.data.coinId, response.data)
    if (isLatest()) wallets.value = [...walletsByCoin.values()]
    return allOf(responses)
  }

  watch(
    member,
    () => {
      // Runs synchronously, so nothing can read the previous member's lists between the change and
      // the restart of the poll.
      orders.value = wallets.value = undefined
      failures.clear()
    },
    { flush: 'sync' },
  )
  watch(member, restartPolling)
  useOrderUpdates('spot', () => void refresh())

  const loadOf = (list: Readonly<Ref<unknown>>) =>
    failures.toLoadState(() => list.value !== undefined || !member.value, refresh)

  return {
    /** All pairs, newest first. */
    orders: computed(() => orders.value ?? []),
    wallets,
    // Undefined means that the wallets aren't loaded yet. A loaded list without the coin gives 0,
    // so a member holding just USDT has 0 BTC.
    available(coin: string): DecimalValue | undefined {
      const wallet = wallets.value?.find(({ coinId }) => coinId === coin)
      return wallets.value && (wallet ? availableIn(wallet) : 0)
    },
    load: { orders: loadOf(orders), wallets: loadOf(wallets) },
    /** Resolves with current data. After an order, that includes the order. */
    refresh,
  }
}

export type SpotAccount = ReturnType<typeof useSpotAccount>
