/*
 * Holds what the user enters for a contract order and derives the context and the summary of both
 * sides from it and from live market and account data. The entries live in one reactive draft,
 * whose price is handled by `useOrderPrice` with suggestions from a callback. Amount and
 * percentage exclude each other, because setting either goes through `update`, which clears both
 * first. While needed prices or account data are missing, context and summary are undefined.
 */
import type { OrderKind } from '@common/backend/contracts'
import { toNumberString } from '@common/numbers'
import { parseTypedAmount } from '@common/numbers/decimal'
import { requiredMultiple, unitScale } from '@common/orders/units'
import type { Pair, Side } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import { computed, reactive, type Ref, watch } from 'vue'
import type { useContractAccount } from '../../positions/useContractAccount'
import { useUserStore } from '../../session/user'
import { marketOrder, triggerOrder } from '../order'
import { emptyDraft, type OrderDraft } from './draft'
import { type OrderContext, createSummary } from './summary'
import { useEdits } from '../useEdits'
import { useOrderPrice } from '../useOrderPrice'
import type { useContractMarket } from './useContractMarket'

interface Dependencies {
  pair: Readonly<Ref<Pair>>
  contract: ReturnType<typeof useContractMarket>
  account: ReturnType<typeof useContractAccount>
  leverage: Readonly<Ref<number | undefined>>
  unit: Readonly<Ref<AmountUnit>>
  trial: { isTrial: Readonly<Ref<boolean>>; couponValue: Readonly<Ref<number | string>> }
}

/** Live data never changes what the user has entered. */
export function useContractForm({ pair, contract, account, leverage, unit, trial }: Dependencies) {
  const { terms, prices, isCurrent, book, priceScale } = contract
  const user = useUserStore()
  const draft = reactive<OrderDraft>({ ...emptyDraft })

  const {
    price,
    priceListeners,
    isEntered,
    pick,
    reset: resetPrice,
    suggest,
    getUserInput,
  } = useOrderPrice(contract, draft, (latest) => {
    // Neither of these orders uses the price field, so nothing is suggested for it.
    if (draft.kind === marketOrder || draft.hasBestPrice) return undefined
    // A trigger order at the latest price would stay open once its trigger is reached.
    return draft.kind === triggerOrder ? draft.triggerPrice : latest
  })
  // Synchronous, so that a trigger order isn't read with the price of its previous trigger.
  watch(() => draft.triggerPrice, suggest, { flush: 'sync' })
  const trackEdits = useEdits(() => [
    draft.isClosing,
    draft.kind,
    draft.amount,
    draft.percent,
    draft.triggerPrice,
    draft.takeProfit,
    draft.stopLoss,
  ])
  /** Receives prices selected in the order book. */
  let lastFocusedField: 'price' | undefined

  // Clears the amount and the percentage unless `changes` brings one, so a new mode or kind drops
  // both. `changes` must stay last, or its own amount would be erased.
  function update(changes: Partial<OrderDraft>): void {
    Object.assign(draft, { amount: '', percent: 0 }, changes)
  }

  // Keeps the mode, the kind and the TP/SL switch. The price is reset last, as its suggestion
  // depends on the other fields of the draft.
  function resetForm(): void {
    update({ triggerPrice: '', hasBestPrice: false, takeProfit: '', stopLoss: '' })
    resetPrice()
  }
  watch(() => pair.value, resetForm, { flush: 'sync' })
  // The same number means another amount in another unit.
  watch(unit, () => (draft.amount = ''))
  // Starting a trial switches to opening and drops the amount. Ending it changes nothing here.
  watch(trial.isTrial, (isTrial) => isTrial && update({ isClosing: false }))

  const heldPosition = (side: Side): OrderContext['positions'][Side] => {
    const position = account.positions.value.find(
      ({ symbol, direction }) => symbol === pair.value && direction === side,
    )
    return { contracts: position?.avaPosition ?? 0, openPrice: position?.openPrice ?? 0 }
  }

  // Closing depends on the positions alone, opening on funds and leverage. Without a login, funds
  // and positions count as known and the balance is 0.
  function isAccountKnown(): boolean {
    if (draft.isClosing) return !user.isLoggedIn || account.arePositionsLoaded.value
    const hasFunds = !user.isLoggedIn || trial.isTrial.value || account.balances.value !== undefined
    return hasFunds && leverage.value !== undefined
  }
  // `isCurrent` keeps out prices of an earlier visit. The leverage falls back to 1 for closing,
  // which doesn't wait for it.
  const context = computed<OrderContext | undefined>(() => {
    if (!terms.value || !prices.value || !isCurrent.value || !isAccountKnown()) return undefined
    const isTrial = trial.isTrial.value
    const balance = (user.isLoggedIn && account.balances.value?.balance) || 0
    return {
      contract: terms.value,
      // A new contract has no trades yet.
      lastPrice: prices.value.last || 0,
      bestPrice: { BUY: book.value?.asks[0]?.price, SELL: book.value?.bids[0]?.price },
      leverage: leverage.value || 1,
      unit: unit.value,
      funds: isTrial ? trial.couponValue.value : balance,
      isTrial,
      positions: { BUY: heldPosition('SELL'), SELL: heldPosition('BUY') },
    }
  })
  const summary = computed(() => context.value && createSummary(draft, context.value))

  /** The step of the amount in the selected unit, if the entered amount isn't a multiple of it. */
  const step = computed(() => {
    const enteredAmount = draft.percent ? undefined : parseTypedAmount(draft.amount)
    return enteredAmount && terms.value
      ? requiredMultiple(enteredAmount, unit.value, terms.value.shareNumber)
      : undefined
  })

  return {
    draft,
    getUserInput,
    context,
    summary,
    minAmount: computed(() =>
      [summary.value?.BUY, summary.value?.SELL]
        .map((side) => side?.minAmount)
        .find((minAmount) => minAmount?.greaterThan(0)),
    ),
    amountScale: computed(() => unitScale(unit.value, terms.value?.shareNumber ?? 1)),
    step,

    amount: computed({
      // With a percentage or a trial, the text is computed. When opening, it is the BUY amount,
      // which can differ from that of SELL: at a limit of 250 and a latest price of 500, 10 USDT
      // at 10x make 398 contracts for buying and 199 for selling.
      get: () => {
        if (!draft.percent && !trial.isTrial.value) return draft.amount
        return draft.isClosing ? `${draft.percent}%` : (summary.value?.BUY.amount?.toString() ?? '')
      },
      set: (amount) => update({ amount }),
    }),
    percent: computed({
      // A trial coupon is spent in full, whatever percentage the draft holds.
      get: () => (trial.isTrial.value ? 100 : draft.percent),
      set: (percent) => update({ percent }),
    }),
    price,
    priceListeners,
    /** Whether to close near the trigger price, because the user has entered no exact price. */
    hasSlippage: computed(() => draft.isClosing && draft.kind === triggerOrder && !isEntered.value),

    selectMode: (isClosing: boolean) => update({ isClosing }),
    selectKind(kind: OrderKind): void {
      // Selecting the same kind again must not erase what was entered.
      if (kind === draft.kind) return
      update({ kind, triggerPrice: '', hasBestPrice: false })
      resetPrice()
    },
    /** The best price at the time of the trigger is unknown. */
    canUseBestPrice: computed(() => draft.kind !== triggerOrder),
    toggleBestPrice(): void {
      draft.hasBestPrice = !draft.hasBestPrice
      resetPrice()
    },
    toggleTpSl(): void {
      Object.assign(draft, { hasTpSl: !draft.hasTpSl, takeProfit: '', stopLoss: '' })
    },
    // Calling it without a field lets picked prices go to the trigger field again.
    handleFocus(field?: 'price'): void {
      lastFocusedField = field
      if (field) draft.hasBestPrice = false
    },
    // For a trigger order the price field gets the picked price only if it was focused last.
    // Market orders ignore it.
    pickPrice(picked: string): void {
      if (draft.kind === triggerOrder && lastFocusedField !== 'price')
        draft.triggerPrice = toNumberString(picked, priceScale.value)
      else if (draft.kind !== marketOrder) {
        draft.hasBestPrice = false
        pick(picked)
      }
    },
    /** The returned function clears the form, unless it was edited in the meantime. */
    prepareClear() {
      // Must run when the clearing is prepared, so that edits made before the returned function is
      // called are noticed. The price is neither tracked nor cleared.
      const isUntouched = trackEdits()
      return () => void (isUntouched() && update({ triggerPrice: '', takeProfit: '', stopLoss: '' }))
    },
  }
}

export type ContractForm = ReturnType<typeof useContractForm>
