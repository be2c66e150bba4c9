import { trades, tradeSteps } from '@common/backend/c2c'
import { call } from '@common/runtime/runtime'
import { type Channel, type Codes, onlyCode, type SentChannel } from '@common/verification/channels'
import { parseSide } from '@common/records/c2c/sides'
import { isFinished, type Trade, tradeStatus, type TradeStatus } from '@common/records/c2c/trades'
import { useOrderSteps } from '../../deals/useOrderSteps'
import { type TradeKey } from '../trade'
import type { useTrade } from './useTrade'

/** How the exchange counts the ways on which a code comes. */
const ways: Record<Channel, 1 | 2 | 3> = { phone: 1, google: 2, mail: 3 }

/** What moves money: the buyer says that he has paid, the seller lets the coins go. One at a time, each until the order shows it. */
export function useSteps(key: TradeKey, { known }: ReturnType<typeof useTrade>) {
  const { busy, take } = useOrderSteps(known)
  const calls = tradeSteps[parseSide(key.direction)]
  const gotTo =
    (...places: TradeStatus[]) =>
    ({ orderStatus }: Trade) =>
      places.includes(orderStatus) || (isFinished(orderStatus) && 'missed')

  return {
    busy,
    declare: (proof?: string) =>
      take(
        calls.declarePaid,
        { otcOrderNo: key.orderNo, transferImages: proof },
        gotTo(tradeStatus.paid, tradeStatus.completed),
        'c2c.declared',
      ),
    release(codes: Codes) {
      const { channel, code } = onlyCode(codes)
      const proof = { verifyType: ways[channel], code }
      return take(
        calls.release,
        { otcOrderNo: key.orderNo, ...proof },
        gotTo(tradeStatus.completed),
        'c2c.released',
      )
    },
    sendReleaseCode: (channel: SentChannel) =>
      call(trades.sendReleaseCode, { otcOrderNo: key.orderNo, sendType: channel === 'phone' ? 1 : 3 }),
  }
}
