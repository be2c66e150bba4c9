import { orderBlocked, type Taking, trades, tradesOf } from '@common/backend/c2c'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/busy'
import { exchangeNow } from '@common/exchangeTime'
import { usePage } from '@common/half'
import type { Ad } from '@common/records/c2c/ads'
import type { PayeeAccount } from '@common/records/c2c/payees'
import { directionOf } from '@common/records/c2c/sides'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { toast } from '../../../page/toast'
import { call } from '../../../requests/exchange'
import { useLanguage } from '../../../session/useLanguage'
import { confirm, explain } from '../../../views/dialog/ask'

/** An order that was placed is at most so much older than the tap, in ms: clocks differ a little. */
const tolerance = 5000

/** Places an order on an ad and goes on to it. One at a time, and after a success none until the member comes back here. */
export function usePlacing() {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  let comeBack = () => {}
  usePage().onReturn(() => comeBack())

  /** The exchange has said nothing: has it taken the order all the same? */
  async function find(ad: Ad, since: number): Promise<Envelope<{ orderNo: string }>> {
    const answer = await call(trades.taken, { isFinish: 0, pageSize: 5 })
    const placed = answer.data?.records?.find(
      ({ createTime, merchantName, direction }) =>
        createTime > since - tolerance &&
        merchantName === ad.merchantName &&
        direction === directionOf(ad.side),
    )
    if (placed) return { code: 0, data: { orderNo: placed.otcOrderNo } }
    return { code: 500, msg: t(succeeded(answer) ? 'networkError' : 'outcomeUnknown') }
  }

  const place = (ad: Ad, wish: Pick<Taking, 'amount' | 'amountType' | 'payType'>, payee?: PayeeAccount) =>
    run(async () => {
      const since = exchangeNow()
      const taking = { ...wish, advertiseNo: ad.advertiseNo, memberId: ad.memberId }
      const account = {
        // Accounts without a number are named by their kind.
        payAccountNo: (payee?.payType === 1 && payee.payAccountNo) || payee?.payTypeName || '',
        receiveId: payee?.receiveId ?? '',
      }
      const given =
        ad.side === 'buyer'
          ? await call(tradesOf.buyer.place, taking)
          : await call(tradesOf.seller.place, { ...taking, ...account })
      const answer = given.isLost ? await find(ad, since) : given
      if (succeeded(answer) && answer.data) {
        toast(t('c2c.orderSuccess'))
        pages.open(ways.c2c.order({ orderNo: answer.data.orderNo, direction: directionOf(ad.side) }))
        await new Promise<void>((resolve) => (comeBack = resolve))
        return true
      }
      const text = answer.msg || t('czsb')
      if (answer.code !== orderBlocked) await explain({ text })
      else if (await confirm({ text, confirm: t('c2c.toUnbind'), cancel: t('okay') }))
        pages.open(ways.help.ticketForm({ type: '9' }))
      return false
    })

  return { busy, place }
}
