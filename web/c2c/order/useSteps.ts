import { trades, tradesOf } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/asking/busy'
import { call, toast } from '@common/halves/half'
import { outcomeOfStep, tellRefusal, toldBy } from '@common/asking/outcome'
import { type Channel, type Codes, onlyCode, type SentChannel } from '@common/proofs/channels'
import { sideOf } from '@common/records/c2c/sides'
import { isOver, tradeStatus, type TradeStatus } from '@common/records/c2c/trades'
import type { WebTextKey } from '@common/texts/web'
import { watch } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { askForTrade, type TradeKey } from '../trade'
import type { useTrade } from './useTrade'

/** How the exchange counts the ways on which a code comes. */
const ways: Record<Channel, 1 | 2 | 3> = { phone: 1, google: 2, mail: 3 }

/** What moves money: the buyer says that he has paid, the seller lets the coins go. One at a time, each until the order shows it. */
export function useSteps(key: TradeKey, { trade, known }: ReturnType<typeof useTrade>) {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  const calls = tradesOf[sideOf(key.direction)]

  /**
   * Answers whether the order has got to one of these places. A lost answer is looked up; one that is only late is overtaken
   * by the order itself, which is asked for meanwhile.
   */
  const settle = (step: () => Promise<Envelope>, places: readonly TradeStatus[], said: WebTextKey) =>
    run(async () => {
      const reached = (status: TradeStatus) => places.includes(status) || (isOver(status) && 'missed')
      let stop = () => {}
      const shown = new Promise<Envelope>((resolve) => {
        const look = () => trade.value && reached(trade.value.orderStatus)
        stop = watch(look, (found) => found && resolve(toldBy(found)))
      })
      const looked = async () => {
        const now = (await askForTrade(key)).data
        return now && reached(now.orderStatus)
      }
      const answer = await Promise.race([outcomeOfStep(step(), looked), shown])
      void known.renew()
      if (succeeded(answer)) {
        toast(t(said))
        await shown
      } else tellRefusal(answer)
      stop()
      return succeeded(answer)
    })

  return {
    busy,
    declare: (proof?: string) =>
      settle(
        () => call(calls.declarePaid, { otcOrderNo: key.orderNo, transferImages: proof }),
        [tradeStatus.paid, tradeStatus.completed],
        'c2c.declared',
      ),
    release(codes: Codes) {
      const { channel, code } = onlyCode(codes)
      const proof = { verifyType: ways[channel], code }
      return settle(
        () => call(calls.release, { otcOrderNo: key.orderNo, ...proof }),
        [tradeStatus.completed],
        'c2c.released',
      )
    },
    sendReleaseCode: (channel: SentChannel) =>
      call(trades.sendReleaseCode, { otcOrderNo: key.orderNo, sendType: channel === 'phone' ? 1 : 3 }),
  }
}
