import { allOf, type Envelope, isRecord, succeeded } from '@common/backend/endpoint'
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

const pause = 5000
const everyOrder = 1000
/** The list of all coins is long. In ms. */
const pauseForAll = 60_000

/**
 * What the member owns in the spot account and what he has ordered, asked for every five seconds while the page is
 * shown, and at once when the exchange tells of a change. In between only the coins of the pair are asked for.
 */
export function useSpotAccount(pair: () => Pair) {
  const user = useUserStore()
  const member = computed(() => user.quonUserInfo.id)
  const orders = shallowRef<readonly SpotOrder[]>()
  const wallets = shallowRef<readonly SpotWallet[]>()
  const failures = useFailures()
  const next = staleGuard(() => member.value)

  /** When all coins have come, unless something may have changed in any of them since they were asked for. */
  let knownAt = -Infinity
  let asking: object | undefined
  function doubt(): void {
    knownAt = -Infinity
    asking = undefined
  }

  /** Orders and wallets don't wait for each other. */
  async function ask(): Promise<void> {
    const isWanted = next()
    const askOrders = async () => {
      const answer = await call(endpoints.current, { pageSize: everyOrder })
      if (isRecord(answer) && isWanted()) orders.value = answer.content
      return isRecord(answer) || answer
    }
    const askWallets = async () => {
      if (wallets.value && monotonicNow() - knownAt < pauseForAll) return askForPair(isWanted)
      const asked = (asking = {})
      const answer = await call(walletEndpoints.assets)
      if (!succeeded(answer) || !isWanted()) return answer
      wallets.value = answer.data
      if (asked === asking) knownAt = monotonicNow()
      return answer
    }
    const outcome = allOf(await Promise.all([askOrders(), member.value !== undefined && askWallets()]))
    if (isWanted() && outcome !== true) failures.add(outcome)
  }
  const { askNow, askAfresh } = usePolling(ask, pause)

  watch(usePage().isSeen, doubt, { flush: 'sync' })
  function refresh(): Promise<void> {
    doubt()
    return askNow()
  }

  async function askForPair(isWanted: () => boolean): Promise<boolean | Envelope> {
    const answers = await Promise.all(
      splitPair(pair()).map((coin) => call(walletEndpoints.assetsCoin, { coin })),
    )
    const known = new Map(wallets.value?.map((wallet) => [wallet.coinId, wallet]))
    for (const answer of answers)
      if (succeeded(answer) && answer.data) known.set(answer.data.coinId, answer.data)
    if (isWanted()) wallets.value = [...known.values()]
    return allOf(answers)
  }

  watch(
    member,
    () => {
      orders.value = wallets.value = undefined
      failures.clear()
    },
    { flush: 'sync' },
  )
  watch(member, askAfresh)
  useOrderUpdates('spot', () => void refresh())

  const loadOf = (list: Readonly<Ref<unknown>>) =>
    failures.asLoad(() => list.value !== undefined || !member.value, refresh)

  return {
    /** Of all pairs, newest first. */
    orders: computed(() => orders.value ?? []),
    /** Of all coins. Nothing until they are known. */
    wallets,
    /** What can be spent or sold of a coin. Nothing until it is known. */
    available(coin: string): DecimalValue | undefined {
      const wallet = wallets.value?.find(({ coinId }) => coinId === coin)
      return wallets.value && (wallet ? availableIn(wallet) : 0)
    },
    load: { orders: loadOf(orders), wallets: loadOf(wallets) },
    /** Settles once everything is as the exchange has it now: right after an order, with that order. */
    refresh,
  }
}

export type SpotAccount = ReturnType<typeof useSpotAccount>
