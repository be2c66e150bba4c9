/*
 * Loads the offers for one order, keeps one of them selected and quotes the order at its price.
 * Each load combines partner terms, the user's payment methods and the exchange's offers; the
 * selected offer, the payment method, the quote and the final choice are computed from that and
 * from what the user picks. Before ordering, confirmPrice must return true: it reloads unless a
 * partner's guarantee still holds, and stops if anything in the quote has moved.
 */
import { paymentMethods } from '@common/backend/c2c'
import { partnerDesk } from '@common/backend/desks'
import { succeeded } from '@common/backend/endpoint'
import { fastTrade } from '@common/backend/fastTrade'
import { call, memberId, openPage, toast, usePageVisibility } from '@common/runtime/runtime'
import { showLoadError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { formatDecimal } from '@common/numbers'
import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import type { PayType } from '@common/records/c2c/paymentMethods'
import { type Direction, parseSide } from '@common/records/c2c/sides'
import { routes } from '@common/routes'
import { computed, shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { useRecentChange } from '../../deals/useRecentChange'
import { priceRefreshMs } from '../desk/useDesk'
import { partnerTerms } from '../desk/terms'
import { methodFields, findBestOffer, quoteFor, type Offer, prepareOffers, type OrderAmount } from './offer'
import { currency } from './terms'

export interface FastOrder extends OrderAmount {
  direction: Direction
  coinUnit: string
  currentRate: string
}

export type Offers = ReturnType<typeof useOffers>

export interface Choice {
  payType: PayType
  payTypeName: string
  payAccountNo: string
  receiveId: string | number
  /** A partner company instead of another user. */
  isPartner: boolean
}

/**
 * A selection made in advance. Its payment type counts as the user's own choice, so a better offer
 * doesn't replace it.
 */
interface InitialChoice {
  payType: PayType
  isPartner: boolean
  cardNumber: string
}

export function useOffers(order: FastOrder, initial?: InitialChoice) {
  const { t } = useLanguage()
  const { direction, coinUnit, amountType, amount, currentRate } = order
  const side = parseSide(direction)
  /** Until then partners guarantee the displayed prices. */
  let priceValidUntil = 0
  const load = useAsyncData(async () => {
    // Measured before the requests, so a slow connection shortens the guarantee instead of
    // stretching it past the time that the partner grants.
    const validUntil = performance.now() + priceRefreshMs
    // No guarantee holds during a reload or after a failed one; it is set again only once
    // everything has arrived.
    priceValidUntil = 0
    const [partners, groups] = await Promise.all([call(partnerDesk.terms), call(paymentMethods.groups)])
    if (!succeeded(groups)) return { ...groups, data: undefined }
    // Partners that can't be reached now may still have offers.
    if (partners.isLost) return { ...partners, data: undefined }
    // Only after the partners' terms: partners guarantee their latest price.
    const offers = await call(fastTrade.offers, {
      advertiseDirection: direction,
      amountType,
      amount,
      coinUnit,
    })
    if (!succeeded(offers)) return { ...offers, data: undefined }
    // A refusal by the partners isn't an error for the page: without terms, prepareOffers leaves
    // out their offers and the members' offers remain.
    const terms = succeeded(partners) && partners.data ? partnerTerms(partners.data) : undefined
    const own = { side, groups: groups.data ?? [], card: terms?.card }
    // Undefined if the partners don't trade this coin, which removes their offers too.
    const rates = terms?.coins.find(({ unit }) => unit === coinUnit)
    priceValidUntil = validUntil
    return { code: 0, data: prepareOffers(offers.data ?? [], own, rates) }
  }, memberId)
  load.keepFresh(priceRefreshMs)
  // Refreshing must finish first, as chosen then shows whether the selected offer has a payment
  // method by now. Clearing the user's pick lets the automatic selection find an offer that is
  // usable.
  usePageVisibility().onReturn(async () => {
    await load.refresh()
    // The user may have added a payment method of another payment type.
    if (!initial && !chosen.value?.methods.length) chosenPayType.value = undefined
  })

  const chosenPayType = shallowRef(initial?.payType)
  const offerOf = (type?: PayType) => load.data?.find(({ payType }) => payType === type)
  // Until the user chooses: the best offer that they have a payment method for. It stays chosen when prices change, so
  // the selection doesn't jump before a tap.
  const chosen = computed<Offer | undefined>((last) => {
    // An explicit choice is never swapped: if its offer disappears, nothing is selected.
    if (chosenPayType.value) return offerOf(chosenPayType.value)
    // Looked up again by payment type, because each load creates new objects and the old one holds
    // an old price.
    const previous = offerOf(last?.payType)
    if (previous?.methods.length) return previous
    const offers = load.data ?? []
    const usable = offers.filter(({ methods }) => methods.length)
    // Any usable offer beats an earlier selection without a payment method. If none is usable, the
    // earlier one stays, and only then does the best of all offers count.
    return findBestOffer(side, usable) ?? previous ?? findBestOffer(side, offers)
  })
  // Until an offer is selected, the order's own rate is used.
  const price = computed(() => chosen.value?.bestPrice ?? currentRate)

  const cardNumber = shallowRef(initial?.cardNumber ?? '')
  const method = computed(() => {
    const methods = chosen.value?.methods ?? []
    // A card number that doesn't belong to the selected offer falls back to its first method, for
    // example after switching to another payment type.
    return methods.find(({ payAccountNo }) => payAccountNo === cardNumber.value) ?? methods[0]
  })

  // Undefined while the offer or the payment method is missing; showMissingChoice then tells the
  // user which.
  const choice = computed<Choice | undefined>(
    () =>
      chosen.value &&
      method.value && {
        payType: chosen.value.payType,
        payTypeName: chosen.value.payTypeName,
        isPartner: chosen.value.isChipPay,
        ...methodFields(chosen.value.payType, method.value),
      },
  )
  // Goes from the most basic obstacle to the last: not logged in, nothing loaded, then no payment
  // method for the selected offer or no offer selected at all.
  function showMissingChoice(): void {
    if (load.needsLogin) return openPage(routes.auth.login())
    if (!load.data) return showLoadError(load)
    toast(t(chosen.value ? 'fast-coin-buying.unBindPayment' : 'fast-coin-buying.choose-payment'))
  }

  const quote = computed(() => {
    const offer = chosen.value
    if (offer || !initial?.isPartner) return quoteFor(side, order, price.value, offer?.partner)
    // Partners accept whole amounts; the quantity is unknown until their fee has loaded.
    const { sum } = quoteFor(side, order, price.value, { fee: { buyer: 0, seller: 0 }, decimals: 2 })
    return { sum }
  })
  // Shows what an offer would give for this order, selected or not: coins if the user typed money,
  // money if they typed coins.
  function formatConverted({ bestPrice, partner }: Offer): string {
    const { sum, quantity } = quoteFor(side, order, bestPrice ?? currentRate, partner)
    return amountType === 2
      ? `${formatDecimal(quantity)} ${coinUnit}`
      : formatFiatAmount(sum?.toFixed(), currency)
  }

  // Joined into text, so that new Decimal objects with equal values count as unchanged. The
  // payment method is included because a partner's card can change while the price stays the same.
  const quoteKey = () => {
    const { sum, quantity, fee } = quote.value
    return [price.value, sum, quantity, fee, method.value?.receiveId, method.value?.payAccountNo].join()
  }
  // Watches nothing until data has loaded, so the quote at the order's own rate isn't tracked as
  // one that the user has read.
  const hasJustChanged = useRecentChange(() => load.data && quoteKey())
  async function confirmPrice(): Promise<boolean> {
    if (hasJustChanged()) return false
    // Reloading would bring a new price for the user to read first.
    if (side === 'buyer' && chosen.value?.partner && performance.now() < priceValidUntil) return true
    // Must be read before the refresh, which replaces the quote. If the price goes from 7.1 to
    // 7.30, the keys differ, the user gets a message, and a later call has to confirm the new
    // price.
    const keyBefore = quoteKey()
    await load.refresh()
    const hasMoved = quoteKey() !== keyBefore
    if (hasMoved) toast(t('confirmChangeRate'))
    return !hasMoved
  }

  return {
    load,
    confirmPrice,
    chosen,
    choose: (payType: PayType) => void (chosenPayType.value = payType),
    price,
    quote,
    formatConverted,
    method,
    chooseCard: (number = '') => void (cardNumber.value = number),
    choice,
    showMissingChoice,
  }
}
