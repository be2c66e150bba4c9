/*
 * Runs the form for taking an ad: it ties sum and quantity to the ad's price, names the first
 * obstacle and sends the order. A buyer's submit sends as soon as the price check passes. A
 * seller's submit only opens a confirmation, and confirmSale reads the order and checks the price
 * again before it sends. The price check passes if the price is at most 10 seconds old or if a
 * refresh leaves it unchanged.
 */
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
import { useRecentChange } from '../../../deals/useRecentChange'
import { isKnownPayType, payTypeLabel } from '../../../deals/payee'
import { maxWithin } from '../../../deals/amounts'
import { useAmountPair } from '../../../deals/useAmountPair'
import { useLanguage } from '../../../session/useLanguage'
import { confirm } from '../../../views/dialog/ask'
import { readTappedAd } from '../tappedAd'
import { payTypesOf } from '../payTypesOf'
import { useAd } from './useAd'
import { usePlaceOrder } from './usePlaceOrder'
import { limitsOf, problemWith, quantityDecimals } from './draft'

const priceMaxAgeMs = 10_000

export function useTakeAd(advertiseNo: string) {
  const { t } = useLanguage()
  const { load, refusal, fetchedAt, balance, methods, sellerLoad } = useAd(advertiseNo)
  const { busy, placeOrder } = usePlaceOrder()
  const tappedAd = readTappedAd(advertiseNo)
  const ad = computed(() => load.data ?? tappedAd)
  const isOwn = computed(() => isSameMember(ad.value?.memberId, memberId()))

  const { sum, quantity, amounts, lastTyped, clear } = useAmountPair(() => ({
    price: ad.value?.coinPrice,
    quantityDecimals,
  }))
  const problem = computed(
    () =>
      ad.value && problemWith(ad.value, { ...amounts.value, typed: lastTyped.value, balance: balance.value }),
  )
  function fillMax(): void {
    if (!ad.value) return
    // A buyer's maximum is filled in as a sum, because the ad states its limit as one and no
    // rounding comes between.
    if (ad.value.side === 'buyer') sum.value = toPlainDecimal(ad.value.maxLimit)
    else {
      // A seller is bound by his balance as well as by the ad; if maxWithin finds no value, the
      // field is emptied.
      const { max } = limitsOf(ad.value).quantity
      quantity.value = maxWithin({ balance: balance.value, max }, quantityDecimals)?.toFixed() ?? ''
    }
  }
  /** Sellers enter a quantity first. */
  const startWithCoins = ({ side }: Ad) =>
    void (side === 'seller' && !amounts.value.text && (quantity.value = ''))
  // Also runs after each refresh of the ad, where text that was already entered keeps the field
  // from being touched.
  watch(ad, (now) => now && startWithCoins(now), { immediate: true })

  const chosenPayType = shallowRef<PayType>()
  const payTypes = computed(() => (ad.value ? payTypesOf(ad.value) : []))
  // A choice already made survives a refresh of the ad; only an unset one takes the first type,
  // and an empty list leaves it unset.
  watch(payTypes, ([first]) => (chosenPayType.value ??= first), { immediate: true })

  const method = shallowRef<PaymentMethod>()
  // A refresh brings new objects, so the former choice is found again by its receiveId. Failing
  // that, at(0) takes a single method, while at(Infinity) gives undefined for none or several.
  watch(methods, (available = []) => {
    // The only payment method is chosen automatically.
    method.value =
      available.find(({ receiveId }) => receiveId === method.value?.receiveId) ??
      available.at(available.length === 1 ? 0 : Infinity)
  })
  // Reached when none of the seller's methods fits the ad. Types unknown to this app can't be
  // offered in the form, so if there are no others, a toast takes its place; otherwise the first
  // known type is passed to the form.
  async function suggestPaymentMethod(): Promise<void> {
    const knownTypes = payTypes.value.filter(isKnownPayType)
    if (!knownTypes.length) return toast(t('c2c.newWayOnly'))
    const pay = knownTypes.map((payType) => payTypeLabel(payType, t)).join(', ')
    const options = { text: interpolate(t('c2c.payTip'), { pay }), confirm: t('c2c.toAdd') }
    if (await confirm(options)) pages.open(routes.c2c.accountForm({ payType: String(knownTypes[0]) }))
  }

  /** The price before the first change, once an amount has been typed. */
  const formerPrice = shallowRef<number | string>()
  watch(
    () => ad.value?.coinPrice,
    (_, previousPrice) => {
      // The first price to arrive has no predecessor and is no change. If 7 becomes 7.1 and then
      // 7.2, this stays 7 until submit resets it.
      if (previousPrice !== undefined && (amounts.value.sum || amounts.value.quantity))
        formerPrice.value ??= previousPrice
    },
  )

  const hasPriceJustChanged = useRecentChange(() => ad.value?.coinPrice)
  const isConfirming = shallowRef(false)

  // While this is set, confirmPrice reports a refusal itself, and the watcher below keeps quiet so
  // that the error isn't shown twice. The watcher has to be synchronous to see the flag before it
  // is reset.
  const isChecking = shallowRef(false)
  /** Shows at once that the ad is gone, while the user is still typing. */
  watch(
    () => Boolean(load.data && refusal.value && !refusal.value.isLost),
    (isGone) => isGone && !isChecking.value && refusal.value && showError(refusal.value),
    { flush: 'sync' },
  )
  async function confirmPrice(): Promise<boolean> {
    if (monotonicNow() - fetchedAt.value <= priceMaxAgeMs) return true
    // Taken before the refresh, which replaces the price in ad.
    const priceBefore = ad.value?.coinPrice
    isChecking.value = true
    await load.refresh()
    isChecking.value = false
    // Has to come before the comparison: a refused refresh leaves the older ad in place, so its
    // price would look unchanged.
    if (refusal.value) showError(refusal.value)
    else if (!isSameAmount(ad.value?.coinPrice, priceBefore)) toast(t('c2c.priceMoved'))
    else return true
    return false
  }

  /** Reads the order at the tap, as the user may keep typing while the price is checked. */
  function readOrder() {
    // A buyer picks one of the ad's payment types; a seller's type follows from the method he is
    // to be paid by.
    const payType = ad.value?.side === 'buyer' ? chosenPayType.value : method.value?.payType
    const amount = amounts.value[lastTyped.value]
    // Tells which field the amount is: a sum of 700 goes out with 2, a quantity of 100 with 1.
    const amountType = lastTyped.value === 'sum' ? 2 : 1
    if (!payType || !amount) return undefined
    return { draft: { amount: amount.toFixed(), amountType, payType } as const, method: method.value }
  }

  async function submit(): Promise<void> {
    // Drops a second tap silently while the first one is still checking the price or placing the
    // order.
    if (!ad.value || isChecking.value || busy.value) return
    if (isOwn.value) return toast(t('c2c.orderBySelf'))
    if (problem.value)
      return toast(interpolate(t(problem.value.text), { amount: problem.value.amount ?? '' }))
    if (hasPriceJustChanged()) return toast(t('c2c.priceMoved'))
    // A tap that gets this far accepts the price on screen. If the check below finds another one,
    // the watcher sets this again.
    formerPrice.value = undefined
    const order = readOrder()
    if (!(await confirmPrice())) return
    if (ad.value.side === 'buyer') return send(order)
    // Missing methods mean that the seller's data hasn't loaded, which is worth another try; an
    // empty list means that no method fits.
    if (!methods.value) await sellerLoad.again()
    if (!methods.value) showLoadError(sellerLoad)
    else if (methods.value.length) isConfirming.value = true
    else await suggestPaymentMethod()
  }

  /** The price may have changed while the seller chose a payment method. */
  async function confirmSale(): Promise<void> {
    if (isChecking.value || hasPriceJustChanged()) return
    // Read anew, because the seller may have chosen the method only after submit.
    const order = readOrder()
    if (await confirmPrice()) await send(order)
  }

  async function send(order: ReturnType<typeof readOrder>): Promise<void> {
    if (!ad.value || !order) return
    const isPlaced = await placeOrder(ad.value, order.draft, order.method)
    // Closes after a failure as well, so the seller starts again from submit and all its checks.
    isConfirming.value = false
    // Prevents placing the same order again.
    if (isPlaced) clear()
    else void load.refresh()
  }

  return {
    load,
    ad,
    fetchedAt,
    balance,
    methods,
    sum,
    quantity,
    amounts,
    fillMax,
    problem,
    chosenPayType,
    payTypes,
    method,
    formerPrice,
    isOwn,
    isConfirming,
    isBusy: computed(() => busy.value || isChecking.value),
    submit,
    confirmSale,
  }
}
