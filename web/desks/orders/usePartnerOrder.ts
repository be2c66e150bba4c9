import { partnerDesk } from '@common/backend/desks'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { call, memberId, toast, usePage } from '@common/halves/half'
import { dataOf, outcomeOfStep, tellRefusal } from '@common/asking/outcome'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import type { TradeSide } from '@common/records/c2c/sides'
import { partnerStatus, type PartnerStatus } from '@common/records/desks'
import { computed } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { payPartner } from '../payPartner'
import { isRunning, partnerStanding } from './standing'

/** How often an order is asked for until it is over, in ms. */
const pause = 5000

const isOver = (status: PartnerStatus) =>
  ([partnerStatus.failed, partnerStatus.done, partnerStatus.returned] as PartnerStatus[]).includes(status)

/** An order with one of the partners, as it is now, and what its member can do with it. */
export function usePartnerOrder(side: TradeSide, otcOrderNo: string) {
  const { t } = useLanguage()
  const ask = () => call(side === 'seller' ? partnerDesk.sale : partnerDesk.purchase, { otcOrderNo })
  const load = useFirstLoad(ask, () => (otcOrderNo ? memberId() : undefined))
  const order = computed(() => load.data)
  const standing = computed(() => order.value && partnerStanding(side, order.value))

  load.keepFresh(() => (isRunning(standing.value) ? pause : undefined))
  usePage().onReturn(() => void load.renew())

  const { busy, run } = useBusy()
  const step = (change: () => Promise<Envelope>, hasHappened: (status: PartnerStatus) => boolean) =>
    run(async () => {
      const answer = await outcomeOfStep(change(), async () => {
        const now = await dataOf(ask())
        return now && (hasHappened(now.tradeStatus) || (isOver(now.tradeStatus) && 'missed'))
      })
      await load.renew()
      if (succeeded(answer)) return true
      tellRefusal(answer)
      return false
    })

  return {
    load,
    order,
    standing,
    busy,
    pay: () => payPartner(order.value?.payLink, t),
    confirmReceipt: () =>
      step(
        () => call(partnerDesk.confirmReceipt, { otcOrderNo }),
        (status) => status === partnerStatus.done,
      ),
    async endAppeal() {
      const { endSaleAppeal, endPurchaseAppeal } = partnerDesk
      const hasEnded = await step(
        () => call(side === 'seller' ? endSaleAppeal : endPurchaseAppeal, { otcOrderNo }),
        (status) => status !== partnerStatus.appealed,
      )
      if (hasEnded) toast(t('appealCancelSuccess'))
    },
  }
}
