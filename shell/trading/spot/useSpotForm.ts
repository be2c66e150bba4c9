/*
 * Holds the draft of a spot order and derives from it what the fields show. Input goes through
 * update(), which clears the amount and the percentage before it applies the new values, so the
 * two don't compete. The draft, together with the terms, last price and balances in the context,
 * produces the summary, and a field that wasn't typed into takes its text from there. Market
 * orders use a unit remembered for each side.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import type { OrderKind } from '@common/backend/contracts'
import { roundText } from '@common/numbers/digits'
import type { Side } from '@common/records/markets'
import { computed, reactive, watch } from 'vue'
import { openPopup } from '../../views/openPopup'
import { tradingPopups } from '../popups'
import { useEdits } from '../useEdits'
import { useOrderPrice } from '../useOrderPrice'
import { limitOrder, marketOrder } from '../order'
import { byQuantity, byValue, emptyDraft, type OrderDraft, type SpotUnit } from './draft'
import { type OrderContext, createSummary } from './summary'
import type { SpotAccount } from './useSpotAccount'
import type { useSpotMarket } from './useSpotMarket'

const lastUnits = { BUY: deviceStorage.buyingUnit, SELL: deviceStorage.sellingUnit }
/**
 * An unknown or missing stored unit falls back to value for buying and to quantity for selling.
 */
const storedUnit = (side: Side): SpotUnit => {
  const unit = lastUnits[side].get()
  return unit === byValue || unit === byQuantity ? unit : side === 'BUY' ? byValue : byQuantity
}

/** Live data never changes what the user has entered. */
export function useSpotForm(spot: ReturnType<typeof useSpotMarket>, account: SpotAccount) {
  const { pair, terms, prices, isCurrent } = spot
  const draft = reactive<OrderDraft>({ ...emptyDraft })
  const units = reactive({ BUY: storedUnit('BUY'), SELL: storedUnit('SELL') })

  const {
    price,
    priceListeners,
    pick,
    reset: resetPrice,
    getUserInput,
  } = useOrderPrice(spot, draft, (latest) => (draft.kind === limitOrder ? latest : undefined))
  // The price isn't among the tracked fields, so a newly suggested price doesn't count as an edit
  // and the form can still be cleared after an order.
  const trackEdits = useEdits(() => [draft.side, draft.kind, draft.amount, draft.percent])

  function update(changes: Partial<OrderDraft> = {}): void {
    Object.assign(draft, { amount: '', percent: 0 }, changes)
    // Comes after the changes are applied, because it needs the new side and kind. For market
    // orders it overrides a unit passed in the changes.
    if (draft.kind === marketOrder) draft.unit = units[draft.side]
  }
  function resetForm(): void {
    update()
    resetPrice()
  }
  // Synchronous, so an amount meant for the previous pair can't be read together with the new one.
  watch(pair, resetForm, { flush: 'sync' })
  // The amount may have been entered before the coin's decimals were known.
  watch(terms, (loadedTerms) => {
    if (loadedTerms && draft.unit === byQuantity)
      draft.amount = roundText(draft.amount, loadedTerms.coinScale)
  })

  const context = computed<OrderContext | undefined>(() => {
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
  const summary = computed(() => context.value && createSummary(draft, context.value))

  /** A field shows its own input, or the value that results from the other field. */
  const field = (unit: SpotUnit) =>
    computed({
      get() {
        // Typed text is returned as it is, so that it isn't reformatted while typing. The other
        // field shows the result: at a price of 400, a quantity of 0.5 gives a value of 200.
        if (draft.unit === unit && !draft.percent) return draft.amount
        const amount = summary.value?.[unit === byValue ? 'value' : 'quantity']
        return amount && !amount.isZero() ? amount.toString() : ''
      },
      set: (amount) => update({ amount, unit }),
    })
  const value = field(byValue)
  const quantity = field(byQuantity)
  // With limit orders the first field is the quantity even while the draft's unit is value,
  // because the value has its own field.
  const amountUnit = computed(() => (draft.kind === limitOrder ? byQuantity : draft.unit))

  return {
    draft,
    getUserInput,
    context,
    summary,
    price,
    priceListeners,
    /** The first amount field. Limit orders have another one for the value. */
    amount: computed({
      get: () => (amountUnit.value === byValue ? value : quantity).value,
      set: (amount) => update({ amount, unit: amountUnit.value }),
    }),
    amountUnit,
    value,
    percent: computed({
      get: () => draft.percent,
      set: (percent) => update({ percent, unit: byQuantity }),
    }),

    selectSide: (side: Side) => update({ side }),
    selectKind(kind: OrderKind): void {
      // Selecting the current kind again must not clear the amount.
      if (kind === draft.kind) return
      update({ kind, unit: byQuantity })
      resetPrice()
    },
    async selectUnit(): Promise<void> {
      // Kept from before the popup, because the draft's side may change while it is open.
      const { side } = draft
      const selected = await openPopup(tradingPopups.unit, {
        type: units[side],
        coin: terms.value?.coinSymbol,
        tradeType: 'spot',
        eventName: 'selectUnitSpotChange',
      })
      if (selected !== byValue && selected !== byQuantity) return
      lastUnits[side].set(selected)
      if (selected === units[side]) return
      units[side] = selected
      // The entered number would mean something else in the new unit, so it is cleared. This also
      // copies the new unit into a market draft.
      update()
    },
    pickPrice: (picked: string) => draft.kind === limitOrder && pick(picked),
    /** The returned function clears the form, unless it was edited in the meantime. */
    prepareClear() {
      // Call this before the order is confirmed or sent, since edits are counted from here.
      const isUntouched = trackEdits()
      return () => void (isUntouched() && update())
    },
  }
}

export type SpotForm = ReturnType<typeof useSpotForm>
