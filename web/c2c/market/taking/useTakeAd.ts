import { memberId, toast } from '@common/runtime/runtime'
import { showError, showLoadError } from '@common/async/outcome'
import { toPlainDecimal } from '@common/numbers'
import { isSameAmount } from '@common/numbers/decimal'
import { interpolate } from '@common/texts/interpolate'
import { isSameMember } from '@common/records/c2c/sides'
import type { Ad } from '@common/records/c2c/ads'
import type { PaymentMethod, PayType } from '@common/records/c2c/paymentMethods'
import { routes } from '@common/routes'
import { monotonicNow } from '@common/time/monotonicNow'
import { pages } from '@kit/page'
import { computed, shallowRef, watch } from 'vue'
import { hasJustChanged } from '../../../deals/recentChange'
import { isKnownWay, payTypeLabel } from '../../../deals/payee'
import { mostWithin } from '../../../deals/sums'
import { useAmountPair } from '../../../deals/useAmountPair'
import { useLanguage } from '../../../session/useLanguage'
import { confirm } from '../../../views/dialog/ask'
import { handedOver } from '../knownAd'
import { payTypesOf } from '../payTypesOf'
import { useOffer } from './useOffer'
import { usePlacing } from './usePlacing'
import { limitsOf, problemWith, quantityDecimals } from './draft'

/** A price that is older than this, in ms, is asked for again before an order goes out at it. */
const fresh = 10_000

/** An order on another member's ad, from the first digit to the order itself. */
export function useTakeAd(advertiseNo: string) {
  const { t } = useLanguage()
  const { offer, refusal, askedAt, balance, accounts, own } = useOffer(advertiseNo)
  const { busy, place } = usePlacing()
  const known = handedOver(advertiseNo)
  const ad = computed(() => offer.data ?? known)
  const isOwn = computed(() => isSameMember(ad.value?.memberId, memberId()))

  const { sum, quantity, deal, typedLast, clear } = useAmountPair(() => ({
    price: ad.value?.coinPrice,
    quantityDecimals,
  }))
  const problem = computed(
    () =>
      ad.value && problemWith(ad.value, { ...deal.value, typed: typedLast.value, balance: balance.value }),
  )
  /** As much as the ad takes, and a seller has. */
  function takeAll(): void {
    if (!ad.value) return
    if (ad.value.side === 'buyer') sum.value = toPlainDecimal(ad.value.maxLimit)
    else {
      const { most } = limitsOf(ad.value).quantity
      quantity.value = mostWithin({ balance: balance.value, most }, quantityDecimals)?.toFixed() ?? ''
    }
  }
  /** A seller begins with his coins. */
  const begin = ({ side }: Ad) => void (side === 'seller' && !deal.value.text && (quantity.value = ''))
  watch(ad, (now) => now && begin(now), { immediate: true })

  const way = shallowRef<PayType>()
  const offered = computed(() => (ad.value ? payTypesOf(ad.value) : []))
  watch(offered, ([first]) => (way.value ??= first), { immediate: true })

  const account = shallowRef<PaymentMethod>()
  watch(accounts, (own = []) => {
    // A seller who has only one account needn't choose. A new one is there to be used.
    account.value =
      own.find(({ receiveId }) => receiveId === account.value?.receiveId) ??
      own.at(own.length === 1 ? 0 : Infinity)
  })
  /** Nobody can pay a seller who has no account that the ad's owner pays to. */
  async function offerAccount(): Promise<void> {
    const known = offered.value.filter(isKnownWay)
    if (!known.length) return toast(t('c2c.newWayOnly'))
    const pay = known.map((each) => payTypeLabel(each, t)).join(', ')
    const words = { text: interpolate(t('c2c.payTip'), { pay }), confirm: t('c2c.toAdd') }
    if (await confirm(words)) pages.open(routes.c2c.accountForm({ payType: String(known[0]) }))
  }

  /** What the price was when the member last saw it standing still. */
  const formerPrice = shallowRef<number | string>()
  watch(
    () => ad.value?.coinPrice,
    (_, last) => {
      if (last !== undefined && (deal.value.sum || deal.value.quantity)) formerPrice.value ??= last
    },
  )

  const isUnread = hasJustChanged(() => ad.value?.coinPrice)
  const isConfirming = shallowRef(false)

  const isChecking = shallowRef(false)
  /** A member who is still typing hears at once that the ad has gone. */
  watch(
    () => Boolean(offer.data && refusal.value && !refusal.value.isLost),
    (isGone) => isGone && !isChecking.value && refusal.value && showError(refusal.value),
    { flush: 'sync' },
  )
  /** The member orders at no price that he hasn't seen: when it has moved he decides anew. */
  async function holds(): Promise<boolean> {
    if (monotonicNow() - askedAt.value <= fresh) return true
    const seen = ad.value?.coinPrice
    isChecking.value = true
    await offer.renew()
    isChecking.value = false
    if (refusal.value) showError(refusal.value)
    else if (!isSameAmount(ad.value?.coinPrice, seen)) toast(t('c2c.priceMoved'))
    else return true
    return false
  }

  /** What the user agrees to with a tap. The price may take a while to be checked, and they may type on meanwhile. */
  function orderInForm() {
    const payType = ad.value?.side === 'buyer' ? way.value : account.value?.payType
    const amount = deal.value[typedLast.value]
    const amountType = typedLast.value === 'sum' ? 2 : 1
    if (!payType || !amount) return undefined
    return { wish: { amount: amount.toFixed(), amountType, payType } as const, payee: account.value }
  }

  async function submit(): Promise<void> {
    if (!ad.value || isChecking.value || busy.value) return
    if (isOwn.value) return toast(t('c2c.orderBySelf'))
    if (problem.value)
      return toast(interpolate(t(problem.value.text), { amount: problem.value.amount ?? '' }))
    if (isUnread()) return toast(t('c2c.priceMoved'))
    formerPrice.value = undefined
    const order = orderInForm()
    if (!(await holds())) return
    if (ad.value.side === 'buyer') return send(order)
    if (!accounts.value) await own.again()
    if (!accounts.value) showLoadError(own)
    else if (accounts.value.length) isConfirming.value = true
    else await offerAccount()
  }

  /** A seller may have looked for his account for a while. */
  async function confirmSale(): Promise<void> {
    if (isChecking.value || isUnread()) return
    const order = orderInForm()
    if (await holds()) await send(order)
  }

  async function send(order: ReturnType<typeof orderInForm>): Promise<void> {
    if (!ad.value || !order) return
    const isPlaced = await place(ad.value, order.wish, order.payee)
    isConfirming.value = false
    // Nothing here invites to place it again.
    if (isPlaced) clear()
    // The ad may say something else by now.
    else void offer.renew()
  }

  return {
    offer,
    ad,
    askedAt,
    balance,
    accounts,
    sum,
    quantity,
    deal,
    takeAll,
    problem,
    way,
    offered,
    account,
    formerPrice,
    isOwn,
    isConfirming,
    isBusy: computed(() => busy.value || isChecking.value),
    submit,
    confirmSale,
  }
}
