/*
 * Loads one partner order, polls it while its status is running, and offers paying, confirming the
 * receipt and ending an appeal. The given side selects the endpoints and the wording of the
 * status. Two of the actions go through `runStep` with a test from `hasReached`; `pay` just hands
 * over the link of the loaded order.
 */
import { partnerDesk } from '@common/backend/desks'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import type { TradeSide } from '@common/records/c2c/sides'
import { type PartnerOrder, partnerStatus, type PartnerStatus } from '@common/records/desks'
import { computed } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { useOrderSteps } from '../../deals/useOrderSteps'
import { payPartner } from '../payPartner'
import { isRunning, partnerStatusView } from './status'

const pollIntervalMs = 5000

/**
 * An appealed order is not over, since ending the appeal moves it on. The cast lets `includes`
 * accept every status.
 */
const isOver = (status: PartnerStatus) =>
  ([partnerStatus.failed, partnerStatus.done, partnerStatus.returned] as PartnerStatus[]).includes(status)

export function usePartnerOrder(side: TradeSide, otcOrderNo: string) {
  const { t } = useLanguage()
  const load = useAsyncData(
    () => call(side === 'seller' ? partnerDesk.sale : partnerDesk.purchase, { otcOrderNo }),
    () => (otcOrderNo ? memberId() : undefined),
    { mayEnd: true },
  )
  const order = computed(() => load.data)
  const status = computed(() => order.value && partnerStatusView(side, order.value))

  // Before the first load there is no status, and so no polling interval.
  load.keepFresh(() => (isRunning(status.value) ? pollIntervalMs : undefined))
  usePageVisibility().onReturn(() => void load.refresh())

  const { busy, runStep } = useOrderSteps(load)
  // When a receipt is confirmed, `done` gives true, `failed` and `returned` give `missed`, and the
  // others give false.
  const hasReached = (isReached: (status: PartnerStatus) => boolean) => (now: PartnerOrder) =>
    isReached(now.tradeStatus) || (isOver(now.tradeStatus) && 'missed')

  return {
    load,
    order,
    status,
    busy,
    pay: () => payPartner(order.value?.payLink, t),
    confirmReceipt: () =>
      runStep(
        partnerDesk.confirmReceipt,
        { otcOrderNo },
        hasReached((status) => status === partnerStatus.done),
      ),
    // Whatever status follows the appeal counts as success, so `missed` cannot occur here.
    endAppeal() {
      const { endSaleAppeal, endPurchaseAppeal } = partnerDesk
      return runStep(
        side === 'seller' ? endSaleAppeal : endPurchaseAppeal,
        { otcOrderNo },
        hasReached((status) => status !== partnerStatus.appealed),
        'appealCancelSuccess',
      )
    },
  }
}
