import { fastTrade } from '@common/backend/fastTrade'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { call, memberId } from '@common/runtime/runtime'
import { isNumeric, toNumberString } from '@common/numbers'
import { useAsyncData } from '@common/async/useAsyncData'
import type { TradeSide } from '@common/records/c2c/sides'
import { availableIn } from '@common/records/wallets'
import { computed, shallowReactive, shallowRef } from 'vue'
import { quantityFor, sumFor } from '../../deals/sums'
import type { Side } from '../../deals/useAmountPair'
import { priceLife } from '../desk/useDesk'
import { amountIn, type Key, press } from './keypad'
import { coin, fastLimits, fastProblem, type FastTerms } from './terms'

export type FastForm = ReturnType<typeof useFastForm>

/** An amount that a buyer or seller types, and what it makes at today's price. */
export function useFastForm(side: TradeSide) {
  const load = useAsyncData(() => askForTerms(side), memberId)
  load.keepFresh(priceLife)
  const wallet = useAsyncData(
    () => call(wallets.assetsCoin, { coin }),
    () => (side === 'seller' ? memberId() : undefined),
  )
  wallet.keepFresh(priceLife)
  const balance = computed(() => {
    const free = wallet.data && availableIn(wallet.data)
    return isNumeric(free) ? toNumberString(free, 2) : undefined
  })

  /** Buyers say what they spend or what they get; each keeps its own amount. */
  const unit = shallowRef<Side>(side === 'buyer' ? 'sum' : 'quantity')
  const typed = shallowReactive<Record<Side, string>>({ sum: '0', quantity: '0' })
  const text = computed(() => typed[unit.value])
  const price = computed(() => load.data?.price)
  const worth = computed(() =>
    unit.value === 'sum'
      ? quantityFor(amountIn(text.value), price.value, 2)
      : sumFor(amountIn(text.value), price.value, 2),
  )

  const limits = computed(() => load.data && fastLimits(side, unit.value, load.data, balance.value))
  const problem = computed(() => limits.value && fastProblem(text.value, limits.value))

  return {
    side,
    load,
    price,
    balance,
    unit,
    text,
    worth,
    limits,
    problem,
    isReady: computed(
      () => limits.value !== undefined && !problem.value && (side === 'buyer' || balance.value !== undefined),
    ),
    press: (key: Key) => void (typed[unit.value] = press(text.value, key)),
    turn: () => void (unit.value = unit.value === 'sum' ? 'quantity' : 'sum'),
    takeAll: () => void (balance.value && (typed.quantity = balance.value)),
  }
}

async function askForTerms(side: TradeSide): Promise<Envelope<FastTerms>> {
  const [rates, limits, currencies] = await Promise.all([
    call(fastTrade.rates),
    call(fastTrade.limits, { coinUnit: coin }),
    call(fastTrade.currencies),
  ])
  for (const answer of [rates, limits, currencies])
    if (!succeeded(answer)) return { ...answer, data: undefined }
  const price = rates.data?.[side === 'buyer' ? 'usdt-buy-rate' : 'usdt-sell-rate']
  const least = limits.data?.[side === 'buyer' ? 'buy-min-limit' : 'sell-min-limit']
  const most = currencies.data?.[0]?.maxOrderFrenchCurrencyAmount
  const isKnown = isNumeric(price) && isNumeric(least) && isNumeric(most)
  return { code: 0, data: isKnown ? { price, least, most } : undefined }
}
