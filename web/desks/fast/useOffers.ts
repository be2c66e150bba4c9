import { payees } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { fastTrade } from '@common/backend/fastTrade'
import { call, memberId, toast, usePage } from '@common/halves/half'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import type { PayType } from '@common/records/c2c/payees'
import type { Direction } from '@common/records/c2c/sides'
import { computed, shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { priceLife } from '../desk/useDesk'
import { dealAt, type Offer, offersWith, type Wish } from './offer'

export interface Order extends Wish {
  direction: Direction
  coinUnit: string
  /** At which it was typed. */
  currentRate: string
}

export type Offers = ReturnType<typeof useOffers>

/** Who takes the other side of an order, at today's prices. The chosen one stays chosen for as long as he is there. */
export function useOffers(order: Order, first?: PayType) {
  const { t } = useLanguage()
  const { direction, coinUnit, amountType, amount, currentRate } = order
  const load = useFirstLoad(async () => {
    const [offers, groups] = await Promise.all([
      call(fastTrade.offers, { advertiseDirection: direction, amountType, amount, coinUnit }),
      call(payees.groups),
    ])
    if (!succeeded(offers)) return { ...offers, data: undefined }
    if (!succeeded(groups)) return { ...groups, data: undefined }
    return { code: 0, data: offersWith(offers.data ?? [], groups.data ?? []) }
  }, memberId)
  load.keepFresh(priceLife)
  usePage().onReturn(() => void load.renew())

  const chosenType = shallowRef(first)
  const offerOf = (type?: PayType) => load.data?.find(({ payType }) => payType === type)
  // The recommended one stays, too: the tick doesn't leave while somebody is about to go on with it.
  const chosen = computed<Offer | undefined>((last) =>
    chosenType.value
      ? offerOf(chosenType.value)
      : (offerOf(last?.payType) ?? load.data?.find(({ isOptimal }) => isOptimal)),
  )
  const price = computed(() => chosen.value?.bestPrice ?? currentRate)

  /** Of several cards the member chooses one; the first counts until he has. */
  const cardNumber = shallowRef('')
  const account = computed(() => {
    const accounts = chosen.value?.accounts ?? []
    return accounts.find(({ payAccountNo }) => payAccountNo === cardNumber.value) ?? accounts[0]
  })

  /** Nobody orders from a member at a price that he hasn't seen: when it has moved he decides anew. */
  async function holds(): Promise<boolean> {
    const seen = price.value
    await load.renew()
    const hasMoved = Number(price.value) !== Number(seen)
    if (hasMoved) toast(t('c2c.priceMoved'))
    return !hasMoved
  }

  return {
    load,
    holds,
    chosen,
    choose: (payType: PayType) => void (chosenType.value = payType),
    price,
    deal: computed(() => dealAt(order, price.value)),
    account,
    chooseCard: (number = '') => void (cardNumber.value = number),
  }
}
