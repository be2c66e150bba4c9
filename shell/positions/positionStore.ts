/*
 * Keeps the raw position records of the current user for each position model, the swap account
 * beside them and a mark price per pair, and formats entries anew on each read. `load` fills all
 * three from two parallel requests. Afterwards `useMarkPrices` writes ticker prices into the same
 * price refs, and `useLivePosition` combines an entry with the price of its pair. Records and
 * account belong to one user id and are dropped when it changes, whereas mark prices stay.
 */
import { contracts } from '@common/backend/contracts'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { topics } from '@common/backend/markets'
import { wallets } from '@common/backend/wallets'
import { staleGuard } from '@common/async/staleGuard'
import type { Pair, Ticker } from '@common/records/markets'
import type { PositionModel, PositionWallet } from '@common/records/orders'
import type { DecimalValue, SwapWallet } from '@common/records/wallets'
import { defineStore } from 'pinia'
import { computed, markRaw, shallowReactive, shallowRef, watch, type ComputedRef, type ShallowRef } from 'vue'
import { useTopic } from '../realtime/useTopic'
import { latestTickers } from '../markets/latestTickers'
import { call } from '../requests/exchange'
import { useUserStore } from '../session/user'
import { atMarkPrice, formatPosition, newestFirst, type MarginBase, type PositionEntry } from './position'

const maxPositions = 200

export const usePositionStore = defineStore('positions', () => {
  const user = useUserStore()
  const member = () => user.quonUserInfo.id
  const account = shallowRef<SwapWallet>()
  // Shallow, so readers are notified when the array of a model is replaced, not when a record
  // inside it is changed.
  const records = shallowReactive(new Map<PositionModel, readonly PositionWallet[]>())
  const markPrices = new Map<Pair, ShallowRef<DecimalValue>>()
  // Each model has its own guard, so loads of different models don't share one.
  const startRequest = { 1: staleGuard(member), 2: staleGuard(member) }

  // Synchronous, so the old user's data is gone before the code that changed the id goes on.
  watch(
    member,
    () => {
      account.value = undefined
      records.clear()
    },
    { flush: 'sync' },
  )

  // An existing ref is written to, not replaced, because computed values that have read it depend
  // on that very ref.
  function setMarkPrice(pair: Pair, price: DecimalValue): void {
    const existing = markPrices.get(pair)
    if (existing) existing.value = price
    else markPrices.set(pair, shallowRef(price))
  }

  const entries = (model: PositionModel, base?: MarginBase): PositionEntry[] | undefined =>
    records.has(model)
      ? newestFirst(
          (records.get(model) ?? []).flatMap((record) => formatPosition(record, account.value, model, base)),
        )
      : undefined

  return markRaw({
    /** In USDT; `undefined` until loaded. */
    account: (): SwapWallet | undefined => account.value,

    /** Newest first; `undefined` until loaded. */
    entries,

    // Size, price and open time aren't compared, so an older entry still finds its current
    // version.
    find: ({ contractCoinId, direction, positionModel }: PositionEntry): PositionEntry | undefined =>
      entries(positionModel)?.find(
        (entry) => entry.contractCoinId === contractCoinId && entry.direction === direction,
      ),

    async load(model: PositionModel): Promise<boolean | Envelope> {
      if (!member()) return false
      const isCurrent = startRequest[model]()
      const [balances, positions] = await Promise.all([
        call(wallets.swapWallet),
        call(contracts.positions, { pageSize: maxPositions, positionModel: model }),
      ])
      // Comes before every write, so an outdated answer changes nothing.
      if (!isCurrent()) return false
      if (!succeeded(balances) || !balances.data) return balances
      // The account is stored even if the positions turn out to have failed; without balances,
      // nothing is stored.
      account.value = balances.data
      if (!succeeded(positions)) return positions
      // Prices go in before the records, so new entries already have a mark price to read.
      for (const { symbol, currentPrice } of positions.data ?? []) setMarkPrice(symbol, currentPrice)
      records.set(model, positions.data ?? [])
      return true
    },

    markPrice: (pair: Pair): DecimalValue | undefined => markPrices.get(pair)?.value,
    hasMarkPrice: (pair: Pair) => markPrices.has(pair),
    setMarkPrice,
  })
})

export function useMarkPrices() {
  const positionStore = usePositionStore()
  const updateMarkPrices = latestTickers((tickers) => {
    // A close of zero is skipped and the last price stays.
    for (const { symbol, close } of tickers) if (close > 0) positionStore.setMarkPrice(symbol, close)
  })
  return useTopic<Ticker>('contract', topics.thumb('swap'), (ticker) => {
    if (positionStore.hasMarkPrice(ticker.symbol)) updateMarkPrices(ticker)
  })
}

export function useLivePosition(entry: () => PositionEntry): ComputedRef<PositionEntry> {
  const positionStore = usePositionStore()
  return computed(() => atMarkPrice(entry(), positionStore.markPrice(entry().symbol)))
}

export function useStoredPosition(entry: PositionEntry) {
  const positionStore = usePositionStore()
  /** Keeps the unit in which the user has started to type. */
  const stored = computed(() => {
    const latest = positionStore.find(entry)
    return latest && { ...latest, unitType: entry.unitType }
  })
  // Tells a position that has gone from one that isn't loaded yet. In both cases `position` falls
  // back to the entry that was passed in.
  const isLoaded = computed(() => positionStore.entries(entry.positionModel) !== undefined)
  return {
    position: useLivePosition(() => stored.value ?? entry),
    isGone: computed(() => isLoaded.value && !stored.value),
  }
}
