import type { OrderKind } from '@common/backend/contracts'
import { toNumberString } from '@common/numbers'
import { createDecimal } from '@common/numbers/decimal'
import { inUnit, scaleOf } from '@common/orders/units'
import type { Pair, Side } from '@common/records/markets'
import type { AmountUnit } from '@common/records/orders'
import { computed, reactive, type Ref, shallowRef, watch } from 'vue'
import type { useContractAccount } from '../../positions/useContractAccount'
import { useUserStore } from '../../session/user'
import { emptyEntry, type Entry, market, trigger } from './entry'
import { type Situation, summaryOf } from './summary'
import { onOtherMember } from '../../session/onOtherMember'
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

/** What is entered on the tab, and what follows from it. Nothing that moves by itself changes what somebody typed. */
export function useContractForm({ pair, contract, account, leverage, unit, trial }: Surroundings) {
  const { terms, prices, book, priceScale } = contract
  const user = useUserStore()
  const entry = reactive<Entry>({ ...emptyEntry })

  const { price, pick, start } = useOrderPrice(
    contract,
    entry,
    () => entry.kind !== market && !entry.takesBest,
  )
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
  onOtherMember(startOver)
  // The number that was typed means something else now.
  watch(unit, () => (entry.amount = ''))
  watch(trial.isTrial, (isTrial) => isTrial && enter({ closes: false }))

  // What follows

  const held = (side: Side): Situation['held'][Side] => {
    const position = account.positions.value.find(
      ({ symbol, direction }) => symbol === pair.value && direction === side,
    )
    return { contracts: position?.avaPosition ?? 0, openPrice: position?.openPrice ?? 0 }
  }

  /** Nothing until the terms of the contract and the leverage in it are known. */
  const situation = computed<Situation | undefined>(() => {
    if (!terms.value || !prices.value || !leverage.value) return undefined
    const isTrial = trial.isTrial.value
    const balance = (user.isLoggedIn && account.figures.value?.balance) || 0
    return {
      contract: terms.value,
      lastPrice: prices.value.last,
      bestPrice: { BUY: book.value?.asks[0]?.price, SELL: book.value?.bids[0]?.price },
      leverage: leverage.value,
      unit: unit.value,
      funds: isTrial ? trial.worth.value : balance,
      isTrial,
      held: { BUY: held('SELL'), SELL: held('BUY') },
    }
  })
  const summary = computed(() => situation.value && summaryOf(entry, situation.value))

  /** Amounts in the coin stand for whole contracts: they are cut to those once somebody has typed them. */
  const isCut = shallowRef(false)
  function cutToContracts(): void {
    const shareNumber = terms.value?.shareNumber
    if (!shareNumber || unit.value !== 2 || !Number(entry.amount)) return
    const typed = createDecimal(entry.amount)
    const contracts = typed.div(shareNumber)
    isCut.value = !contracts.isInteger()
    if (!isCut.value) return
    const whole = contracts.lessThan(1) ? createDecimal(1) : contracts.floor()
    entry.amount = inUnit(whole, 2, { shareNumber, price: typed }).toString()
  }

  return {
    entry,
    situation,
    summary,
    /** The smallest amount, as far as there is anything to order or to close. */
    least: computed(() =>
      [summary.value?.BUY, summary.value?.SELL].map((of) => of?.least).find((least) => least?.greaterThan(0)),
    ),
    amountScale: computed(() => scaleOf(unit.value, terms.value?.shareNumber ?? 1)),
    isCut,
    cutToContracts,

    /** What stands in the amount field; a share of what is possible follows that. */
    amount: computed({
      get: () => {
        if (!entry.percent && !trial.isTrial.value) return entry.amount
        return entry.closes ? `${entry.percent}%` : (summary.value?.BUY.amount?.toString() ?? '')
      },
      set: (amount) => {
        isCut.value = false
        enter({ amount })
      },
    }),
    percent: computed({
      get: () => (trial.isTrial.value ? 100 : entry.percent),
      set: (percent) => {
        isCut.value = false
        enter({ percent })
      },
    }),
    price,

    chooseMode: (closes: boolean) => enter({ closes }),
    chooseKind(kind: OrderKind): void {
      if (kind === entry.kind) return
      enter({ kind, triggerPrice: '', takesBest: false })
      start()
    },
    toggleBest(): void {
      entry.takesBest = !entry.takesBest
      start()
    },
    toggleTargets(): void {
      Object.assign(entry, { hasTargets: !entry.hasTargets, takeProfit: '', stopLoss: '' })
    },
    /** Whoever goes into the price field means a price of his own. */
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
    /** After an order: the next one starts with the same price. */
    clear: () => enter({ triggerPrice: '', takeProfit: '', stopLoss: '' }),
  }
}

export type ContractForm = ReturnType<typeof useContractForm>
