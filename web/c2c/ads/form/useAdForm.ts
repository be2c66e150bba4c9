import { adRefusals, ads, paymentMethods } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { call, usePageVisibility } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { type Channel, type Codes, onlyCode, type SentChannel } from '@common/verification/channels'
import { type AdBounds, type OwnAd, readOwnAd } from '@common/records/c2c/ads'
import type { PaymentMethod, PayTypeOption, PayType } from '@common/records/c2c/paymentMethods'
import { directionOf, otherSide, type TradeSide } from '@common/records/c2c/sides'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { computed, reactive, shallowRef, watch } from 'vue'
import { useLanguage } from '../../../session/useLanguage'
import { confirm, explain } from '../../../views/dialog/ask'
import { showUnknownOutcome } from '../../../views/dialog/showUnknownOutcome'
import { fieldsOf } from './fields'
import { newTerms, problemWith, roomFor, summaryOf, termsOf, type Terms } from './terms'
import { useLimits } from './useLimits'

interface Start {
  bounds: Record<TradeSide, AdBounds>
  groups: PayTypeOption[]
  ad?: OwnAd
}

/** How often the coin's price and the member's balance are asked for, in ms. */
const freshness = 45_000
const sendTypes: Record<Channel, 1 | 2 | 3> = { mail: 1, phone: 2, google: 3 }

/** A new ad, or with a number the change of one: its terms, the accounts that are paid to, and a last look. */
export function useAdForm(adNo: string, wanted: TradeSide | undefined) {
  const { t } = useLanguage()
  const start = useAsyncData(() => loadStart(adNo))
  start.keepFresh(freshness)
  usePageVisibility().onReturn(() => void start.renew())

  const terms = reactive<Terms>({ ...newTerms, side: wanted ?? newTerms.side })
  /** By way of paying: one account of each at most. */
  const accounts = shallowRef<Partial<Record<PayType, number>>>({})
  watch(
    () => start.data,
    (known) => {
      if (!known?.ad) return
      Object.assign(terms, termsOf(known.ad))
      limits.settle()
      const chosen = (known.ad.ctcPayTypeList ?? []).flatMap(({ receiveInfos }) => receiveInfos ?? [])
      accounts.value = Object.fromEntries(chosen.map(({ payType, receiveId }) => [payType, receiveId]))
    },
    { once: true },
  )
  const toggle = ({ payType, receiveId }: PaymentMethod) =>
    void (accounts.value = {
      ...accounts.value,
      [payType]: accounts.value[payType] === receiveId ? undefined : receiveId,
    })
  const chosen = computed(() =>
    (start.data?.groups ?? [])
      .flatMap(({ receiveInfos }) => receiveInfos ?? [])
      .filter(({ payType, receiveId }) => accounts.value[payType] === receiveId),
  )

  const limits = useLimits(terms, () => room.value)
  const room = computed(() => roomFor(terms, start.data?.bounds[terms.side]))
  const summary = computed(() => summaryOf(terms, room.value))
  const problem = computed(() => problemWith(terms, room.value))

  const { check, refused } = useSideCheck(terms, !adNo)
  if (!adNo)
    watch(
      () => terms.side,
      () => void check(),
      { immediate: true },
    )

  const { busy, run } = useBusy()
  const isProving = shallowRef(false)
  const send = (codes: Codes) =>
    run(async () => {
      const { channel, code } = onlyCode(codes)
      const proof = { sendType: sendTypes[channel], verificationCode: code }
      const fields = { ...fieldsOf(terms, summary.value.price, chosen.value, start.data?.ad), ...proof }
      const answer = await (adNo
        ? call({ ...ads.edit, successText: t('c2c.published') }, { ...fields, advertiseNo: adNo })
        : call({ ...ads.add, successText: t('c2c.published') }, fields))
      if (answer.isUnknown)
        return showUnknownOutcome(answer, routes.c2c.home({ tab: 'entrust' }), t('c2c.entrust'))
      if (!succeeded(answer)) {
        // A slip with the code costs no new start.
        if (await refused(answer)) isProving.value = false
        return undefined
      }
      const done = {
        type: 'entrustForm',
        orderNo: adNo,
        directionName: String(directionOf(terms.side)),
      } as const
      pages.replace(routes.c2c.done({ ...done, pageStep: '1' }))
      return untilPageCloses
    })

  return {
    start,
    terms,
    room,
    summary,
    problem,
    accounts,
    chosen,
    toggle,
    limits,
    busy,
    isProving,
    send,
    sendCode: (channel: SentChannel) => call(ads.sendCode, { sendType: channel === 'phone' ? 2 : 1 }),
    explainPrice: () => explain({ text: t('c2c.priceTip') }),
  }
}

async function loadStart(adNo: string): Promise<Envelope<Start>> {
  const [buyer, seller, groups, own] = await Promise.all([
    call(ads.bounds, { advertiseDirection: 0 }),
    call(ads.bounds, { advertiseDirection: 1 }),
    call(paymentMethods.groups, { frenchCurrency: newTerms.currency }),
    adNo ? call(ads.ownAd, { advertiseNo: adNo }) : undefined,
  ])
  const refusal = [buyer, seller, groups, own].find((answer) => answer && !succeeded(answer))
  if (refusal || !buyer.data || !seller.data) return { ...(refusal ?? buyer), data: undefined }
  return {
    code: 0,
    data: {
      bounds: { buyer: buyer.data, seller: seller.data },
      groups: groups.data ?? [],
      ad: own?.data && readOwnAd(own.data),
    },
  }
}

/** Some members may place ads on one side only, or none at all. An ad that is there never changes its side. */
function useSideCheck(terms: Terms, isNew: boolean) {
  const { t } = useLanguage()
  const asked = new Set<TradeSide>()

  /** Says why; a member who may place ads on the other side only is offered to change over. */
  async function refused(answer: Envelope): Promise<boolean> {
    const { code, msg: text = t('czsb') } = answer
    const isHalf = code === adRefusals.onlySelling || code === adRefusals.onlyBuying
    if (code === adRefusals.none || (isHalf && !isNew)) await explain({ text })
    else if (!isHalf) showError(answer)
    else {
      const side = code === adRefusals.onlySelling ? 'seller' : 'buyer'
      const words = t(side === 'seller' ? 'c2c.publishSellOrder' : 'c2c.publishBuyOrder')
      if (await confirm({ text, confirm: words, cancel: t('okay') })) terms.side = side
    }
    return isHalf || code === adRefusals.none
  }

  async function check(): Promise<void> {
    const { side } = terms
    if (asked.has(side)) return
    asked.add(side)
    const answer = await call(ads.check, { advertiseDirection: directionOf(side) })
    if (succeeded(answer) || answer.isLost) return
    // A member who may place none needn't be told twice.
    if (answer.code === adRefusals.none) asked.add(otherSide(side))
    await refused(answer)
  }

  return { check, refused }
}
