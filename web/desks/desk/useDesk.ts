/*
 * Holds the state of a desk's form, on which the placing of orders builds. Terms are loaded and
 * refreshed regularly; coin, currency and price are derived from them, the price feeds the pair of
 * amounts, and bounds and problem follow from all of these. The flow also runs backwards once: a
 * fetch for the house desk reads the current coin and currency, so that a refresh narrows the new
 * terms to the same units. The wallet is needed for sales only and supplies the upper bound of the
 * quantity.
 */
import { partnerDesk, houseDesk } from '@common/backend/desks'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { call, memberId } from '@common/runtime/runtime'
import { isNumeric, toNumberString } from '@common/numbers'
import { useAsyncData } from '@common/async/useAsyncData'
import { availableIn } from '@common/records/wallets'
import type { TradeSide } from '@common/records/c2c/sides'
import { computed, reactive, shallowRef, watch } from 'vue'
import { useAmountPair } from '../../deals/useAmountPair'
import { useLanguage } from '../../session/useLanguage'
import type { Draft } from './saveDraft'
import { partnerConversions } from './summary'
import {
  boundsOf,
  type DeskCoin,
  type DeskCurrency,
  type DeskTerms,
  houseTerms,
  partnerTerms,
  problemWith,
} from './terms'

export type DeskKind = 'house' | 'partners'

/** Shorter than the time for which the desks guarantee a price. */
export const priceRefreshMs = 30_000

export type Desk = ReturnType<typeof useDesk>

/** A `draft` shows at once, at its own price. */
export function useDesk(kind: DeskKind, draft?: Draft) {
  const { langCode } = useLanguage()
  const load = useAsyncData(fetchTerms, memberId)
  load.keepFresh(priceRefreshMs)
  const terms = computed(() => load.data ?? draft?.terms)

  const side = shallowRef<TradeSide>(draft?.side ?? 'buyer')
  // An empty string means that nothing has been picked explicitly.
  const chosen = reactive({ coin: '', currency: '' })
  // Without an explicit choice the previous unit is kept, so a refresh that reorders the list
  // doesn't switch the form to another coin.
  const coin = computed<DeskCoin | undefined>((previous) =>
    findChosen(terms.value?.coins, chosen.coin || previous?.unit),
  )
  const currency = computed<DeskCurrency | undefined>((previous) =>
    findChosen(terms.value?.currencies, chosen.currency || previous?.unit),
  )
  const price = computed(() => coin.value?.price[side.value])

  const amountPair = useAmountPair(() => ({
    price: price.value,
    quantityDecimals: coin.value?.decimals ?? 2,
    convert: kind === 'partners' && coin.value ? partnerConversions(side.value, coin.value) : undefined,
  }))
  if (draft) amountPair[draft.typed.field].value = draft.typed.text
  // Runs only on later changes of the side, so the amount restored from a draft survives the
  // start.
  watch(side, amountPair.clear)

  // The key is undefined for buyers and while there is no coin. For sellers it is the unit, so
  // another coin means another wallet.
  const wallet = useAsyncData(
    () => call(wallets.spotWallet, { coin: coin.value?.unit }),
    () => (side.value === 'seller' && coin.value ? memberId() && coin.value.unit : undefined),
  )
  wallet.keepFresh(priceRefreshMs)
  const balance = computed(() => {
    const available = wallet.data && availableIn(wallet.data)
    return isNumeric(available) ? available : undefined
  })

  async function fetchTerms(): Promise<Envelope<DeskTerms>> {
    if (kind === 'partners')
      return withTerms(await call(partnerDesk.terms), (data) => partnerTerms(data, langCode.value))
    const response = await call(houseDesk.terms)
    // Read after the request, so a choice made in the meantime counts. It also keeps `coin` and
    // `currency`, which are declared below `load`, from being touched too early if loading starts
    // during setup.
    const { coins, currencies } = draft?.terms ?? {}
    const current = {
      coin: (coin.value ?? coins?.[0])?.unit,
      currency: (currency.value ?? currencies?.[0])?.unit,
    }
    return withTerms(response, (data) => houseTerms(data, langCode.value, current))
  }

  const bounds = computed(() => boundsOf(side.value, coin.value, currency.value, balance.value))

  return {
    load,
    terms,
    side,
    chosen,
    coin,
    currency,
    price,
    ...amountPair,
    balance,
    // Compares with undefined because a balance of 0 is a valid amount to fill in.
    fillMax(): void {
      if (balance.value !== undefined)
        amountPair.quantity.value = toNumberString(balance.value, coin.value?.decimals)
    },
    bounds,
    problem: computed(() => problemWith(amountPair.amounts.value, bounds.value)),
  }
}

/**
 * A unit that is no longer offered falls back to the first choice, and an empty list gives
 * undefined.
 */
const findChosen = <Choice extends { unit: string }>(offered: readonly Choice[] = [], unit?: string) =>
  offered.find((choice) => choice.unit === unit) ?? offered[0]

/**
 * Keeps the other fields of the response, such as its failure, and converts the data only after a
 * success.
 */
const withTerms = <Terms>(
  response: Envelope<Terms>,
  terms: (data: Terms) => DeskTerms,
): Envelope<DeskTerms> => ({
  ...response,
  data: succeeded(response) && response.data ? terms(response.data) : undefined,
})
