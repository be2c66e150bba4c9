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
import { madeByPartner } from './summary'
import {
  boundsOf,
  type DeskCoin,
  type DeskCurrency,
  type DeskTerms,
  houseTerms,
  partnerTerms,
  problemWith,
} from './terms'

/** The exchange itself, or companies that trade through it. */
export type DeskKind = 'house' | 'partners'

/** So often a desk is asked for its prices, in ms: they stand a little longer. */
export const priceLife = 30_000

export type Desk = ReturnType<typeof useDesk>

/**
 * A desk, and what a member wants to buy or sell there. Prices are renewed for as long as he looks; what he has typed
 * and chosen stays. A draft is shown at once, at its own price.
 */
export function useDesk(kind: DeskKind, draft?: Draft) {
  const { langCode } = useLanguage()
  const load = useAsyncData(askForTerms, memberId)
  load.keepFresh(priceLife)
  const terms = computed(() => load.data ?? draft?.terms)

  const side = shallowRef<TradeSide>(draft?.side ?? 'buyer')
  const chosen = reactive({ coin: '', currency: '' })
  const coin = computed<DeskCoin | undefined>((last) =>
    chosenOf(terms.value?.coins, chosen.coin || last?.unit),
  )
  const currency = computed<DeskCurrency | undefined>((last) =>
    chosenOf(terms.value?.currencies, chosen.currency || last?.unit),
  )
  const price = computed(() => coin.value?.price[side.value])

  const sums = useAmountPair(() => ({
    price: price.value,
    quantityDecimals: coin.value?.decimals ?? 2,
    made: kind === 'partners' && coin.value ? madeByPartner(side.value, coin.value) : undefined,
  }))
  if (draft) sums[draft.typed.side].value = draft.typed.text
  watch(side, sums.clear)

  const wallet = useAsyncData(
    () => call(wallets.assetsCoin, { coin: coin.value?.unit }),
    () => (side.value === 'seller' && coin.value ? memberId() && coin.value.unit : undefined),
  )
  wallet.keepFresh(priceLife)
  const balance = computed(() => {
    const free = wallet.data && availableIn(wallet.data)
    return isNumeric(free) ? free : undefined
  })

  async function askForTerms(): Promise<Envelope<DeskTerms>> {
    if (kind === 'partners')
      return read(await call(partnerDesk.terms), (given) => partnerTerms(given, langCode.value))
    const answer = await call(houseDesk.terms)
    const { coins, currencies } = draft?.terms ?? {}
    const current = {
      coin: (coin.value ?? coins?.[0])?.unit,
      currency: (currency.value ?? currencies?.[0])?.unit,
    }
    return read(answer, (given) => houseTerms(given, langCode.value, current))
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
    ...sums,
    balance,
    takeAll(): void {
      if (balance.value !== undefined)
        sums.quantity.value = toNumberString(balance.value, coin.value?.decimals)
    },
    bounds,
    problem: computed(() => problemWith(sums.deal.value, bounds.value)),
  }
}

/** What was chosen, or looked at, stays for as long as it is offered. */
const chosenOf = <Choice extends { unit: string }>(offered: readonly Choice[] = [], unit?: string) =>
  offered.find((each) => each.unit === unit) ?? offered[0]

const read = <Terms>(answer: Envelope<Terms>, terms: (given: Terms) => DeskTerms): Envelope<DeskTerms> => ({
  ...answer,
  data: succeeded(answer) && answer.data ? terms(answer.data) : undefined,
})
