import type { OrderKind } from '@common/backend/contracts'
import { toNumberString } from '@common/numbers'
import { parseTypedAmount } from '@common/numbers/decimal'
import { requiredMultiple, unitScale } from '@common/orders/units'
import type { Pair, Side } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import { computed, reactive, type Ref, watch } from 'vue'
import type { useContractAccount } from '../../positions/useContractAccount'
import { useUserStore } from '../../session/user'
import { emptyEntry, type Entry, market, trigger } from './entry'
import { type OrderContext, summaryOf } from './summary'
import { onMemberChange } from '../../session/onMemberChange'
import { useEdits } from '../useEdits'
import { useOrderPrice } from '../useOrderPrice'
import type { useContractMarket } from './useContractMarket'

interface Surroundings {
  pair: Readonly<Ref<Pair>>
  contract: ReturnType<typeof useContractMarket>
  account: ReturnType<typeof useContractAccount>
  leverage: Readonly<Ref<number | undefined>>
  unit: Readonly<Ref<AmountUnit>>
  trial: { isTrial: Readonly<Ref<boolean>>; worth: Readonly<Ref<number | string>> }
}

/** What is entered on the tab, and what follows from it. Nothing that moves by itself changes what the member typed. */
export function useContractForm({ pair, contract, account, leverage, unit, trial }: Surroundings) {
  const { terms, prices, isCurrent, book, priceScale } = contract
  const user = useUserStore()
  const entry = reactive<Entry>({ ...emptyEntry })

  const { price, isOwn, pick, start, suggest, wish } = useOrderPrice(contract, entry, (latest) => {
    if (entry.kind === market || entry.takesBest) return undefined
    // Once a stop is reached, the price of today would leave it waiting for good.
    return entry.kind === trigger ? entry.triggerPrice : latest
  })
  watch(() => entry.triggerPrice, suggest, { flush: 'sync' })
  const edits = useEdits(() => [
    entry.closes,
    entry.kind,
    entry.amount,
    entry.percent,
    entry.triggerPrice,
    entry.takeProfit,
    entry.stopLoss,
  ])
  /** A tap in the book fills this field. */
  let touched: 'price' | undefined

  function enter(differently: Partial<Entry>): void {
    Object.assign(entry, { amount: '', percent: 0 }, differently)
  }

  function startOver(): void {
    enter({ triggerPrice: '', takesBest: false, takeProfit: '', stopLoss: '' })
    start()
  }
  watch(() => pair.value, startOver, { flush: 'sync' })
  onMemberChange(startOver)
  // The number that was typed means something else now.
  watch(unit, () => (entry.amount = ''))
  watch(trial.isTrial, (isTrial) => isTrial && enter({ closes: false }))

  // What follows

  const held = (side: Side): OrderContext['held'][Side] => {
    const position = account.positions.value.find(
      ({ symbol, direction }) => symbol === pair.value && direction === side,
    )
    return { contracts: position?.avaPosition ?? 0, openPrice: position?.openPrice ?? 0 }
  }

  /** A balance that couldn't be asked for isn't empty, and leverage matters only to what is opened. */
  function isAccountKnown(): boolean {
    if (entry.closes) return !user.isLoggedIn || account.arePositionsKnown.value
    const hasFunds = !user.isLoggedIn || trial.isTrial.value || account.figures.value !== undefined
    return hasFunds && leverage.value !== undefined
  }
  /** Nothing until the terms of the contract, its price, and all that the order takes of the account are known. */
  const situation = computed<OrderContext | undefined>(() => {
    if (!terms.value || !prices.value || !isCurrent.value || !isAccountKnown()) return undefined
    const isTrial = trial.isTrial.value
    const balance = (user.isLoggedIn && account.figures.value?.balance) || 0
    return {
      contract: terms.value,
      // Nobody may have traded it yet.
      lastPrice: prices.value.last || 0,
      bestPrice: { BUY: book.value?.asks[0]?.price, SELL: book.value?.bids[0]?.price },
      leverage: leverage.value || 1,
      unit: unit.value,
      funds: isTrial ? trial.worth.value : balance,
      isTrial,
      held: { BUY: held('SELL'), SELL: held('BUY') },
    }
  })
  const summary = computed(() => situation.value && summaryOf(entry, situation.value))

  /** Coins come in whole contracts. What the typed amount would have to be a multiple of, if it isn't one. */
  const step = computed(() => {
    const typed = entry.percent ? undefined : parseTypedAmount(entry.amount)
    return typed && terms.value ? requiredMultiple(typed, unit.value, terms.value.shareNumber) : undefined
  })

  return {
    entry,
    wish,
    situation,
    summary,
    /** The smallest amount, as far as there is anything to order or to close. */
    least: computed(() =>
      [summary.value?.BUY, summary.value?.SELL].map((of) => of?.least).find((least) => least?.greaterThan(0)),
    ),
    amountScale: computed(() => unitScale(unit.value, terms.value?.shareNumber ?? 1)),
    step,

    /** What stands in the amount field; a share of what is possible follows that. */
    amount: computed({
      get: () => {
        if (!entry.percent && !trial.isTrial.value) return entry.amount
        return entry.closes ? `${entry.percent}%` : (summary.value?.BUY.amount?.toString() ?? '')
      },
      set: (amount) => enter({ amount }),
    }),
    percent: computed({
      get: () => (trial.isTrial.value ? 100 : entry.percent),
      set: (percent) => enter({ percent }),
    }),
    price,
    /** A position is to be closed at its trigger price, or about that: the member has typed no exact one. */
    closesAbout: computed(() => entry.closes && entry.kind === trigger && !isOwn.value),

    chooseMode: (closes: boolean) => enter({ closes }),
    chooseKind(kind: OrderKind): void {
      if (kind === entry.kind) return
      enter({ kind, triggerPrice: '', takesBest: false })
      start()
    },
    /** There is no telling what the best price will be when a trigger is reached. */
    canTakeBest: computed(() => entry.kind !== trigger),
    toggleBest(): void {
      entry.takesBest = !entry.takesBest
      start()
    },
    toggleTargets(): void {
      Object.assign(entry, { hasTargets: !entry.hasTargets, takeProfit: '', stopLoss: '' })
    },
    /** A member who goes into the price field means a price of his own. */
    touch(field?: 'price'): void {
      touched = field
      if (field) entry.takesBest = false
    },
    /** Takes a price from the order book. */
    pickPrice(picked: string): void {
      if (entry.kind === trigger && touched !== 'price')
        entry.triggerPrice = toNumberString(picked, priceScale.value)
      else if (entry.kind !== market) {
        entry.takesBest = false
        pick(picked)
      }
    },
    /**
     * Called with the order, what comes back is called after it: the next one starts with the same price, or with what
     * the member has typed meanwhile.
     */
    clearing() {
      const isUntouched = edits()
      return () => void (isUntouched() && enter({ triggerPrice: '', takeProfit: '', stopLoss: '' }))
    },
  }
}

export type ContractForm = ReturnType<typeof useContractForm>
