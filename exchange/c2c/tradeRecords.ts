import { directionOf } from '@common/records/c2c/sides'
import { type AnsweredListedTrade, type AnsweredTrade, tradeStatus } from '@common/records/c2c/trades'
import type { Call } from '../frame/frame'
import { inLanguage } from '../frame/wording'
import { onWire } from '../money/amounts'
import { wholeAddress } from './pictures'
import { takerSide } from './tradeBook'
import type { Trade } from './tradeBook'

const faults = { buyer: 1, seller: 2, nobody: 3 } as const

const deal = (trade: Trade) => ({
  otcOrderNo: trade.no,
  orderStatus: trade.status,
  direction: directionOf(takerSide(trade)),
  coinUnit: trade.ad.terms.coin,
  frenchCurrency: trade.payee.currency,
  tradePrice: onWire(trade.price),
  tradeAmount: onWire(trade.amount),
  convertAmount: onWire(trade.sum),
  createTime: trade.createdAt,
  timeOutTime: trade.payBy,
  appealResult: trade.appeal?.verdict ? faults[trade.appeal.verdict.atFault] : (0 as const),
  merchantName: trade.merchant.name,
  tradeRealName: trade.taker.realName,
})

/** An order in a list. */
export const listRecord = (trade: Trade): AnsweredListedTrade => ({ id: trade.id, ...deal(trade) })

/** An order on its own page. */
export function tradeRecord(
  trade: Trade,
  { language, objectStore }: Pick<Call<object>, 'language' | 'objectStore'>,
) {
  const { merchant, taker, seller, payee, appeal, status } = trade
  const picture = wholeAddress(payee.picture, objectStore)
  const isOpen = status === tradeStatus.completed || status <= tradeStatus.appealed
  const record: AnsweredTrade = {
    ...deal(trade),
    advertiseNo: trade.ad.no,
    advertiseId: trade.ad.id,
    merchantMemberId: merchant.id,
    tradeMemberId: taker.id,
    merchantUId: merchant.uid,
    tradeUId: taker.uid,
    merchantRealName: merchant.realName,
    tradeKycName: taker.realName,
    // Only the seller's account has a place in an order.
    ...(seller === merchant
      ? {
          merchantPayType: payee.payType,
          merchantPayAccountNo: payee.number,
          merchantPayBankName: payee.bank,
          merchantQrCodeUrl: picture,
        }
      : {
          tradePayType: payee.payType,
          tradePayAccountNo: payee.number,
          tradePayBankName: payee.bank,
          tradeQrCodeUrl: picture,
        }),
    qrCodeRealName: picture && payee.holder,
    releaseTimeOutTime: trade.releaseBy,
    confirmPayTime: trade.paidAt,
    releaseTime: status === tradeStatus.completed ? trade.endedAt : undefined,
    cancelTime: isOpen ? undefined : trade.endedAt,
    transferImages: wholeAddress(trade.proof, objectStore),
    cancelReason: !isOpen && trade.reason ? inLanguage(trade.reason, language) : '',
    appealFlag: appeal ? 1 : 0,
    assetResult: appeal?.verdict ? (appeal.verdict.coinsTo === 'buyer' ? 1 : 2) : 0,
    arbitrationResultDesc: appeal?.verdict ? inLanguage(appeal.verdict.reason, language) : '',
  }
  return record
}
