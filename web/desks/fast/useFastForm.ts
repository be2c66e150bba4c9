/*
 * Holds the state of the quick-trade form: prices and limits, the seller's balance, the typed text
 * and whatever follows from them. Terms and balance are loaded separately and kept fresh, while
 * key presses change only the text of the active field. The converted amount, the limits and the
 * problem are computed from these, so they follow a new price without another key press.
 */
import { fastTrade } from '@common/backend/fastTrade'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { call, memberId } from '@common/runtime/runtime'
import { isNumeric, toNumberString } from '@common/numbers'
import { useAsyncData } from '@common/async/useAsyncData'
import type { TradeSide } from '@common/records/c2c/sides'
import { availableIn } from '@common/records/wallets'
import { computed, shallowReactive, shallowRef } from 'vue'
import { quantityFor, sumFor } from '../../deals/amounts'
import type { AmountField } from '../../deals/useAmountPair'
import { priceRefreshMs } from '../desk/useDesk'
import { cleanAmount, type Key, press } from './keypad'
import { coin, fastLimits, fastProblem, type FastTerms } from './terms'

export type FastForm = ReturnType<typeof useFastForm>

export function useFastForm(side: TradeSide) {
  const load = useAsyncData(() => fetchTerms(side), memberId)
  load.keepFresh(priceRefreshMs)
  // Only sellers need their balance, so buyers give no member to load it for.
  const wallet = useAsyncData(
    () => call(wallets.spotWallet, { coin }),
    () => (side === 'seller' ? memberId() : undefined),
  )
  wallet.keepFresh(priceRefreshMs)
  // Undefined until the wallet has loaded, or if it has no numeric amount for the coin; a seller
  // can't continue in either case.
  const balance = computed(() => {
    const available = wallet.data && availableIn(wallet.data)
    return isNumeric(available) ? toNumberString(available, 2) : undefined
  })

  /** Buyers can enter money or coins; each keeps its own amount. */
  const typedField = shallowRef<AmountField>(side === 'buyer' ? 'sum' : 'quantity')
  const typed = shallowReactive<Record<AmountField, string>>({ sum: '0', quantity: '0' })
  const text = computed(() => typed[typedField.value])
  const price = computed(() => load.data?.price)
  // The amount for the field that isn't active. It is never written to that field, so switching
  // shows what was typed there before.
  const converted = computed(() =>
    typedField.value === 'sum'
      ? quantityFor(cleanAmount(text.value), price.value, 2)
      : sumFor(cleanAmount(text.value), price.value, 2),
  )

  const limits = computed(() => load.data && fastLimits(side, typedField.value, load.data, balance.value))
  // Undefined both when the amount fits and while the limits are unknown, which is why isReady
  // also checks the limits.
  const problem = computed(() => limits.value && fastProblem(text.value, limits.value))

  return {
    side,
    load,
    price,
    balance,
    typedField,
    text,
    converted,
    limits,
    problem,
    isReady: computed(
      () => limits.value !== undefined && !problem.value && (side === 'buyer' || balance.value !== undefined),
    ),
    press: (key: Key) => void (typed[typedField.value] = press(text.value, key)),
    switchField: () => void (typedField.value = typedField.value === 'sum' ? 'quantity' : 'sum'),
    // Fills in coins whichever field is active, and does nothing while the balance is unknown.
    fillMax: () => void (balance.value && (typed.quantity = balance.value)),
  }
}

/**
 * Collects the terms from three requests sent together. The first failed response is passed on as
 * the result, without its data, so the form can show that error.
 */
async function fetchTerms(side: TradeSide): Promise<Envelope<FastTerms>> {
  const [rates, limits, currencies] = await Promise.all([
    call(fastTrade.rates),
    call(fastTrade.limits, { coinUnit: coin }),
    call(fastTrade.currencies),
  ])
  for (const response of [rates, limits, currencies])
    if (!succeeded(response)) return { ...response, data: undefined }
  // Price and minimum depend on the side; the maximum is read from the first currency for both.
  const price = rates.data?.[side === 'buyer' ? 'usdt-buy-rate' : 'usdt-sell-rate']
  const min = limits.data?.[side === 'buyer' ? 'buy-min-limit' : 'sell-min-limit']
  const max = currencies.data?.[0]?.maxOrderFrenchCurrencyAmount
  // One missing or unreadable number makes all terms unknown. The load still counts as successful,
  // but without data there are no limits and the form never becomes ready.
  const isKnown = isNumeric(price) && isNumeric(min) && isNumeric(max)
  return { code: 0, data: isKnown ? { price, min, max } : undefined }
}
