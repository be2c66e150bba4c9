/*
 * Sends an order on an ad and sees it through to its page or to an explanation. The wish, the ad's
 * ids and, for a sale, the payee's account become the fields of one request, and `useOrdering`
 * also gets the newest trades with a rule for recognising this order among them. A success opens
 * the order and yields true once the member is back; every other end yields false.
 */
import { orderBlocked, type Taking, trades } from '@common/backend/c2c'
import { useBusy } from '@common/asking/busy'
import { call, toast, usePage } from '@common/halves/half'
import type { Ad } from '@common/records/c2c/ads'
import type { PayeeAccount } from '@common/records/c2c/payees'
import { directionOf } from '@common/records/c2c/sides'
import type { AnsweredListedTrade } from '@common/records/c2c/trades'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { useOrdering } from '../../../deals/useOrdering'
import { useLanguage } from '../../../session/useLanguage'
import { confirm, explain } from '../../../views/dialog/ask'

/** Places an order on an ad and goes on to it. One at a time, and after a success none until the member comes back here. */
export function usePlacing() {
  const { t } = useLanguage()
  const { busy, run } = useBusy()
  // A no-op until a success puts its resolver here, so coming back without a placed order changes
  // nothing. The listener reads the variable on each return and therefore sees the replacement.
  let comeBack = () => {}
  usePage().onReturn(() => comeBack())
  const order = useOrdering({
    newest: () => call(trades.taken, { pageSize: 5 }),
    keyOf: ({ otcOrderNo }: AnsweredListedTrade) => otcOrderNo,
  })

  const place = (ad: Ad, wish: Pick<Taking, 'amount' | 'amountType' | 'payType'>, payee?: PayeeAccount) =>
    run(async () => {
      const taking = { ...wish, advertiseNo: ad.advertiseNo, memberId: ad.memberId }
      // Only a sale sends this. Without a payee both fields are empty strings.
      const account = {
        // Accounts without a number are named by their kind.
        payAccountNo: (payee?.payType === 1 && payee.payAccountNo) || payee?.payTypeName || '',
        receiveId: payee?.receiveId ?? '',
      }
      const direction = directionOf(ad.side)
      const found = {
        keyIn: ({ orderNo }: { orderNo: string }) => orderNo,
        isMeant: (row: AnsweredListedTrade) =>
          row.merchantName === ad.merchantName && row.direction === direction,
      }
      const placed = await (ad.side === 'buyer'
        ? order({ kind: 'purchaseOnAd', fields: taking, ...found })
        : order({ kind: 'saleOnAd', fields: { ...taking, ...account }, ...found }))
      if ('key' in placed) {
        toast(t('c2c.orderSuccess'))
        pages.open(ways.c2c.order({ orderNo: placed.key, direction }))
        // `place` resolves only on the return, so the form isn't free for another order while the
        // new one is in front.
        await new Promise<void>((resolve) => (comeBack = resolve))
        return true
      }
      const { reason: text, code, isUnknown } = placed
      if (code === orderBlocked) {
        if (await confirm({ text, confirm: t('c2c.toUnbind'), cancel: t('okay') }))
          pages.open(ways.help.ticketForm({ type: '9' }))
      } else {
        await explain({ text })
        // Nobody knows yet whether this order exists, so the member is taken to the list where it
        // would appear.
        if (isUnknown) pages.open(ways.c2c.home({ tab: 'order' }))
      }
      return false
    })

  return { busy, place }
}
