/*
 * Keeps the state of the form that places or edits an ad, and sends it. `loadFormSetup` gathers
 * the responses that the form needs, the limits, the summary and the problem are computed from the
 * reactive `terms`, and `send` turns the terms into a request. `useSideCheck` deals with refusals,
 * both when a side is chosen and after sending. An empty `adNo` means a new ad; otherwise the
 * loaded ad fills the terms once.
 */
import { adRefusals, ads, paymentMethods } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { untilPageCloses, useBusy } from '@common/async/busy'
import { call, usePageVisibility } from '@common/runtime/runtime'
import { errorText, showError } from '@common/async/outcome'
import { useAsyncData } from '@common/async/useAsyncData'
import { type Channel, type Codes, onlyCode, type SentChannel } from '@common/verification/channels'
import { type AdBounds, type OwnAd, readOwnAd } from '@common/records/c2c/ads'
import type { PaymentMethod, PayTypeOption, PayType } from '@common/records/c2c/paymentMethods'
import { directionOf, otherSide, type TradeSide } from '@common/records/c2c/sides'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { computed, reactive, shallowRef, watch } from 'vue'
import { useLanguage } from '../../../session/useLanguage'
import { confirm, explain, explainError } from '../../../views/dialog/ask'
import { showUnknownOutcome } from '../../../views/dialog/showUnknownOutcome'
import { toRequest } from './fields'
import { newTerms, problemWith, adLimitsFor, summaryOf, termsOf, type Terms } from './terms'
import { useSuggestedLimits } from './useSuggestedLimits'

/**
 * Holds the bounds of both sides, so switching the side only selects others and needs no request
 * for them.
 */
interface FormSetup {
  bounds: Record<TradeSide, AdBounds>
  groups: PayTypeOption[]
  ad?: OwnAd
}

const refreshIntervalMs = 45_000
const sendTypes: Record<Channel, 1 | 2 | 3> = { mail: 1, phone: 2, google: 3 }

export function useAdForm(adNo: string, initialSide: TradeSide | undefined) {
  const { t } = useLanguage()
  const load = useAsyncData(() => loadFormSetup(adNo))
  load.keepFresh(refreshIntervalMs)
  usePageVisibility().onReturn(() => void load.refresh())

  const terms = reactive<Terms>({ ...newTerms, side: initialSide ?? newTerms.side })
  /** The chosen `receiveId` of each payment type. */
  const methodIds = shallowRef<Partial<Record<PayType, number>>>({})
  // Runs once, because the data is loaded again at intervals and on return to the page, and that
  // must not overwrite what the user has changed meanwhile.
  watch(
    () => load.data,
    (setup) => {
      if (!setup?.ad) return
      Object.assign(terms, termsOf(setup.ad))
      // `suggestedLimits` is declared further down. That works because this watcher isn't
      // immediate, so its callback runs after the setup.
      suggestedLimits.keepCurrent()
      const chosenMethods = (setup.ad.ctcPayTypeList ?? []).flatMap(({ receiveInfos }) => receiveInfos ?? [])
      methodIds.value = Object.fromEntries(
        chosenMethods.map(({ payType, receiveId }) => [payType, receiveId]),
      )
    },
    { once: true },
  )
  // At most one method per payment type is chosen: another one of the same type replaces it, and
  // the same one again removes it. The object is replaced as a whole, since a `shallowRef` doesn't
  // notice changes inside it.
  const toggleMethod = ({ payType, receiveId }: PaymentMethod) =>
    void (methodIds.value = {
      ...methodIds.value,
      [payType]: methodIds.value[payType] === receiveId ? undefined : receiveId,
    })
  // Looked up in the loaded groups, so an id that is no longer among them isn't sent.
  const chosenMethods = computed(() =>
    (load.data?.groups ?? [])
      .flatMap(({ receiveInfos }) => receiveInfos ?? [])
      .filter(({ payType, receiveId }) => methodIds.value[payType] === receiveId),
  )

  // The function delays reading `adLimits`, which is declared only on the next line.
  const suggestedLimits = useSuggestedLimits(terms, () => adLimits.value)
  const adLimits = computed(() => adLimitsFor(terms, load.data?.bounds[terms.side]))
  const summary = computed(() => summaryOf(terms, adLimits.value))
  const problem = computed(() => problemWith(terms, adLimits.value))

  const { check, handleRefusal } = useSideCheck(terms, !adNo)
  // An existing ad keeps its side, so only new ads are checked, at once for the first side and
  // again after each switch.
  if (!adNo)
    watch(
      () => terms.side,
      () => void check(),
      { immediate: true },
    )

  const { busy, run } = useBusy()
  const isVerifying = shallowRef(false)
  const send = (codes: Codes) =>
    run(async () => {
      const { channel, code } = onlyCode(codes)
      const verification = { sendType: sendTypes[channel], verificationCode: code }
      // The price comes from the summary, so a floating ad sends its calculated price along with
      // the rate.
      const fields = {
        ...toRequest(terms, summary.value.price, chosenMethods.value, load.data?.ad),
        ...verification,
      }
      const response = await (adNo
        ? call({ ...ads.edit, successText: t('c2c.published') }, { ...fields, advertiseNo: adNo })
        : call({ ...ads.add, successText: t('c2c.published') }, fields))
      // The ad may have been published in this case, so the response must not be treated as a
      // refusal that invites another try.
      if (response.isUnknown)
        return showUnknownOutcome(response, routes.c2c.home({ tab: 'entrust' }), t('c2c.entrust'))
      if (!succeeded(response)) {
        // The verification closes only when placing the ad was refused as such. After other errors
        // it stays open for another attempt.
        if (await handleRefusal(response)) isVerifying.value = false
        return undefined
      }
      const done = {
        type: 'entrustForm',
        orderNo: adNo,
        directionName: String(directionOf(terms.side)),
      } as const
      pages.replace(routes.c2c.done({ ...done, pageStep: '1' }))
      // Returned inside `run`, so the form stays busy while the page changes and can't be sent
      // twice.
      return untilPageCloses
    })

  return {
    load,
    terms,
    adLimits,
    summary,
    problem,
    methodIds,
    chosenMethods,
    toggleMethod,
    suggestedLimits,
    busy,
    isVerifying,
    send,
    // The numbers match `sendTypes`, where mail is 1 and phone is 2.
    sendCode: (channel: SentChannel) => call(ads.sendCode, { sendType: channel === 'phone' ? 2 : 1 }),
    explainPrice: () => explain({ text: t('c2c.priceTip') }),
  }
}

async function loadFormSetup(adNo: string): Promise<Envelope<FormSetup>> {
  const [buyer, seller, groups, ad] = await Promise.all([
    call(ads.bounds, { advertiseDirection: 0 }),
    call(ads.bounds, { advertiseDirection: 1 }),
    call(paymentMethods.groups, { frenchCurrency: newTerms.currency }),
    adNo ? call(ads.ownAd, { advertiseNo: adNo }) : undefined,
  ])
  // For a new ad the last entry is undefined, which must not count as a refusal.
  const refusal = [buyer, seller, groups, ad].find((response) => response && !succeeded(response))
  // One refusal fails the whole setup. Its `data` is removed, as it wouldn't have the shape of a
  // `FormSetup`.
  if (refusal || !buyer.data || !seller.data) return { ...(refusal ?? buyer), data: undefined }
  return {
    code: 0,
    data: {
      bounds: { buyer: buyer.data, seller: seller.data },
      groups: groups.data ?? [],
      ad: ad?.data && readOwnAd(ad.data),
    },
  }
}

/** Some users may place ads on one side only, or none at all. */
function useSideCheck(terms: Terms, isNew: boolean) {
  const { t } = useLanguage()
  const checkedSides = new Set<TradeSide>()

  /** Resolves with whether placing ads was refused. */
  async function handleRefusal(response: Envelope): Promise<boolean> {
    const { code } = response
    const isOneSided = code === adRefusals.onlySelling || code === adRefusals.onlyBuying
    // The side of an existing ad can't change, so there a refusal for one side is only explained.
    // A new ad gets the offer to switch instead.
    if (code === adRefusals.none || (isOneSided && !isNew)) await explainError(response)
    else if (!isOneSided) showError(response)
    else {
      const side = code === adRefusals.onlySelling ? 'seller' : 'buyer'
      const confirmText = t(side === 'seller' ? 'c2c.publishSellOrder' : 'c2c.publishBuyOrder')
      // Changing the side also triggers the watcher in `useAdForm`, which then checks the new
      // side.
      if (await confirm({ text: errorText(response), confirm: confirmText, cancel: t('okay') }))
        terms.side = side
    }
    return isOneSided || code === adRefusals.none
  }

  async function check(): Promise<void> {
    const { side } = terms
    if (checkedSides.has(side)) return
    // Noted before the request, so switching back and forth while it runs doesn't send it again.
    checkedSides.add(side)
    const response = await call(ads.check, { advertiseDirection: directionOf(side) })
    // A lost check says nothing about the side, so the user can go on. `send` passes its refusals
    // to `handleRefusal` too.
    if (succeeded(response) || response.isLost) return
    // Avoids a second refusal when the user switches sides.
    if (response.code === adRefusals.none) checkedSides.add(otherSide(side))
    await handleRefusal(response)
  }

  return { check, handleRefusal }
}
