import { deviceStorage } from '@common/runtime/deviceStorage'
import type { OrderKind } from '@common/backend/contracts'
import { roundText } from '@common/numbers/digits'
import type { Side } from '@common/records/markets'
import { computed, reactive, watch } from 'vue'
import { openPopup } from '../../views/openPopup'
import { onMemberChange } from '../../session/onMemberChange'
import { tradingPopups } from '../popups'
import { useEdits } from '../useEdits'
import { useOrderPrice } from '../useOrderPrice'
import { byQuantity, byValue, emptyEntry, type Entry, limit, market, type SpotUnit } from './entry'
import { type OrderContext, summaryOf } from './summary'
import type { SpotAccount } from './useSpotAccount'
import type { useSpotMarket } from './useSpotMarket'

const lastUnits = { BUY: deviceStorage.buyingUnit, SELL: deviceStorage.sellingUnit }
const storedUnit = (side: Side): SpotUnit => {
  const unit = lastUnits[side].get()
  return unit === byValue || unit === byQuantity ? unit : side === 'BUY' ? byValue : byQuantity
}

/** What is entered on the tab, and what follows from it. Nothing that moves by itself changes what the member typed. */
export function useSpotForm(spot: ReturnType<typeof useSpotMarket>, account: SpotAccount) {
  const { pair, terms, prices, isCurrent } = spot
  const entry = reactive<Entry>({ ...emptyEntry })
  /** At the market each side has its own unit. */
  const units = reactive({ BUY: storedUnit('BUY'), SELL: storedUnit('SELL') })

  const { price, pick, start, wish } = useOrderPrice(spot, entry, (latest) =>
    entry.kind === limit ? latest : undefined,
  )
  const edits = useEdits(() => [entry.side, entry.kind, entry.amount, entry.percent])

  function enter(differently: Partial<Entry> = {}): void {
    Object.assign(entry, { amount: '', percent: 0 }, differently)
    if (entry.kind === market) entry.unit = units[entry.side]
  }
  function startOver(): void {
    enter()
    start()
  }
  watch(pair, startOver, { flush: 'sync' })
  onMemberChange(startOver)
  // The member may have typed before it was known how finely the coin is divided.
  watch(terms, (known) => {
    if (known && entry.unit === byQuantity) entry.amount = roundText(entry.amount, known.coinScale)
  })

  /** Nothing until the terms of the pair are known. */
  const situation = computed<OrderContext | undefined>(() => {
    if (!terms.value) return undefined
    const { baseSymbol, coinSymbol } = terms.value
    const quote = account.available(baseSymbol)
    const coin = account.available(coinSymbol)
    return {
      terms: terms.value,
      lastPrice: (isCurrent.value && prices.value?.last) || 0,
      balance: quote === undefined || coin === undefined ? undefined : { quote, coin },
    }
  })
  const summary = computed(() => situation.value && summaryOf(entry, situation.value))

  /** A field shows what was typed into it or, after the other one, what that comes to. */
  const field = (unit: SpotUnit) =>
    computed({
      get() {
        if (entry.unit === unit && !entry.percent) return entry.amount
        const amount = summary.value?.[unit === byValue ? 'value' : 'quantity']
        return amount && !amount.isZero() ? amount.toString() : ''
      },
      set: (amount) => enter({ amount, unit }),
    })
  const value = field(byValue)
  const quantity = field(byQuantity)
  const amountUnit = computed(() => (entry.kind === limit ? byQuantity : entry.unit))

  return {
    entry,
    wish,
    situation,
    summary,
    price,
    /** The field that every order has. A limit order has one for its value as well. */
    amount: computed({
      get: () => (amountUnit.value === byValue ? value : quantity).value,
      set: (amount) => enter({ amount, unit: amountUnit.value }),
    }),
    amountUnit,
    value,
    percent: computed({
      get: () => entry.percent,
      set: (percent) => enter({ percent, unit: byQuantity }),
    }),

    chooseSide: (side: Side) => enter({ side }),
    chooseKind(kind: OrderKind): void {
      if (kind === entry.kind) return
      enter({ kind, unit: byQuantity })
      start()
    },
    /** What the one field of a market order is counted in. */
    async chooseUnit(): Promise<void> {
      const { side } = entry
      const chosen = await openPopup(tradingPopups.unit, {
        type: units[side],
        coin: terms.value?.coinSymbol,
        tradeType: 'spot',
        eventName: 'selectUnitSpotChange',
      })
      if (chosen !== byValue && chosen !== byQuantity) return
      lastUnits[side].set(chosen)
      if (chosen === units[side]) return
      units[side] = chosen
      enter()
    },
    pickPrice: (picked: string) => entry.kind === limit && pick(picked),
    /**
     * Called with the order, what comes back is called after it: the next one starts with the same price, or with what
     * the member has typed meanwhile.
     */
    clearing() {
      const isUntouched = edits()
      return () => void (isUntouched() && enter())
    },
  }
}

export type SpotForm = ReturnType<typeof useSpotForm>
