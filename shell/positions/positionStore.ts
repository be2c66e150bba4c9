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

const everyPosition = 200

/**
 * What the member holds in contracts, as the exchange has last told it, and the newest mark prices of that. Every screen
 * and every pop-up reads it here, so a position has the same figures everywhere, and is gone everywhere at once.
 */
export const usePositionStore = defineStore('holdings', () => {
  const user = useUserStore()
  const member = () => user.quonUserInfo.id
  const account = shallowRef<SwapWallet>()
  const records = shallowReactive(new Map<PositionModel, readonly PositionWallet[]>())
  const marks = new Map<Pair, ShallowRef<DecimalValue>>()
  const next = { 1: staleGuard(member), 2: staleGuard(member) }

  watch(
    member,
    () => {
      account.value = undefined
      records.clear()
    },
    { flush: 'sync' },
  )

  function mark(pair: Pair, price: DecimalValue): void {
    const known = marks.get(pair)
    if (known) known.value = price
    else marks.set(pair, shallowRef(price))
  }

  const entries = (model: PositionModel, base?: MarginBase): PositionEntry[] | undefined =>
    records.has(model)
      ? newestFirst(
          (records.get(model) ?? []).flatMap((record) => formatPosition(record, account.value, model, base)),
        )
      : undefined

  return markRaw({
    /** Balances of the contract account, in USDT. Nothing until they are known. */
    account: (): SwapWallet | undefined => account.value,

    /** All positions of one model, newest first. Nothing until they are known. */
    entries,

    /** A position as it was told last; nothing once it is closed, or its member gone. */
    find: ({ contractCoinId, direction, positionModel }: PositionEntry): PositionEntry | undefined =>
      entries(positionModel)?.find(
        (entry) => entry.contractCoinId === contractCoinId && entry.direction === direction,
      ),

    /** Asks anew, and tells whether everything has come, or why not. */
    async load(model: PositionModel): Promise<boolean | Envelope> {
      if (!member()) return false
      const isWanted = next[model]()
      const [figures, held] = await Promise.all([
        call(wallets.swapWallet),
        call(contracts.positions, { pageSize: everyPosition, positionModel: model }),
      ])
      if (!isWanted()) return false
      if (!succeeded(figures) || !figures.data) return figures
      account.value = figures.data
      if (!succeeded(held)) return held
      for (const { symbol, currentPrice } of held.data ?? []) mark(symbol, currentPrice)
      records.set(model, held.data ?? [])
      return true
    },

    markPrice: (pair: Pair): DecimalValue | undefined => marks.get(pair)?.value,
    isHeld: (pair: Pair) => marks.has(pair),
    mark,
  })
})

/** Lets positions gain and lose with the market for as long as their page is shown. */
export function useMarkPrices() {
  const holdings = usePositionStore()
  const take = latestTickers((tickers) => {
    for (const { symbol, close } of tickers) if (close > 0) holdings.mark(symbol, close)
  })
  return useTopic<Ticker>('contract', topics.thumb('swap'), (ticker) => {
    if (holdings.isHeld(ticker.symbol)) take(ticker)
  })
}

/** The position as it stands with the latest mark price. */
export function useLivePosition(entry: () => PositionEntry): ComputedRef<PositionEntry> {
  const holdings = usePositionStore()
  return computed(() => atMarkPrice(entry(), holdings.markPrice(entry().symbol)))
}

/** A position that a pop-up was opened for. It may be closed or liquidated while the pop-up is open. */
export function useStoredPosition(entry: PositionEntry) {
  const holdings = usePositionStore()
  /** What was typed goes on being counted in the unit that it was typed in. */
  const held = computed(() => {
    const now = holdings.find(entry)
    return now && { ...now, unitType: entry.unitType }
  })
  const isKnown = computed(() => holdings.entries(entry.positionModel) !== undefined)
  return {
    /** As it stands now, or as it last stood. */
    position: useLivePosition(() => held.value ?? entry),
    isGone: computed(() => isKnown.value && !held.value),
  }
}
