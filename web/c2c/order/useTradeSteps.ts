import { trades, tradeSteps } from '@common/backend/c2c'
import { call } from '@common/runtime/runtime'
import { type Channel, type Codes, onlyCode, type SentChannel } from '@common/verification/channels'
import { parseSide } from '@common/records/c2c/sides'
import { isFinished, type Trade, tradeStatus, type TradeStatus } from '@common/records/c2c/trades'
import { computed, shallowRef, watch } from 'vue'
import { useOrderSteps } from '../../deals/useOrderSteps'
import { type TradeKey } from '../trade'
import type { useTrade } from './useTrade'

const channelCodes: Record<Channel, 1 | 2 | 3> = { phone: 1, google: 2, mail: 3 }

export function useTradeSteps(key: TradeKey, { load, trade, statusView }: ReturnType<typeof useTrade>) {
  const { busy, runStep } = useOrderSteps(load)
  const endpoints = tradeSteps[parseSide(key.direction)]
  const hasReached =
    (...statuses: TradeStatus[]) =>
    ({ orderStatus }: Trade) =>
      statuses.includes(orderStatus) || (isFinished(orderStatus) && 'missed')

  const { expired, cancelled } = tradeStatus
  const mayHavePaid = shallowRef(false)
  // A buyer who cancels has just confirmed that they haven't paid; only an expired order is in doubt.
  watch(statusView, (_, before) => {
    if (before?.view === 'pay' && trade.value?.orderStatus === expired) mayHavePaid.value = true
  })

  return {
    busy,
    isPaidTooLate: computed(
      () => mayHavePaid.value && [expired, cancelled].some((status) => status === trade.value?.orderStatus),
    ),
    declare(transferImage?: string) {
      mayHavePaid.value = true
      return runStep(
        endpoints.declarePaid,
        { otcOrderNo: key.orderNo, transferImages: transferImage },
        hasReached(tradeStatus.paid, tradeStatus.completed),
        'c2c.declared',
      )
    },
    release(codes: Codes) {
      const { channel, code } = onlyCode(codes)
      const verification = { verifyType: channelCodes[channel], code }
      return runStep(
        endpoints.release,
        { otcOrderNo: key.orderNo, ...verification },
        hasReached(tradeStatus.completed),
        'c2c.released',
      )
    },
    sendReleaseCode: (channel: SentChannel) =>
      call(trades.sendReleaseCode, { otcOrderNo: key.orderNo, sendType: channel === 'phone' ? 1 : 3 }),
  }
}
