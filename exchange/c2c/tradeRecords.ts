/*
 * Turns a trade into the records that clients receive: a short one for lists and a detailed one
 * for a single order. Both start from the same shared fields, so a list and its details agree on
 * status, amounts and deadlines. The detailed record adds identities, the seller's payment method,
 * times and the outcome of an appeal, with texts in the language of the call.
 */
import { directionOf } from '@common/records/c2c/sides'
import { type ListedTradeResponse, type TradeResponse, tradeStatus } from '@common/records/c2c/trades'
import type { Call } from '../core/context'
import { inLanguage } from '../core/wording'
import { toWireAmount } from '../money/amounts'
import { absoluteUrl } from './pictures'
import { takerSide } from './tradeBook'
import type { Trade } from './tradeBook'

/**
 * Zero is left for trades without a verdict, so none of these codes may become 0.
 */
const resultCodes = { buyer: 1, seller: 2, nobody: 3 } as const

/**
 * The direction is the taker's, also when the merchant is reading the record.
 */
const sharedFields = (trade: Trade) => ({
  otcOrderNo: trade.no,
  orderStatus: trade.status,
  direction: directionOf(takerSide(trade)),
  coinUnit: trade.ad.terms.coin,
  frenchCurrency: trade.paymentMethod.currency,
  tradePrice: toWireAmount(trade.price),
  tradeAmount: toWireAmount(trade.amount),
  convertAmount: toWireAmount(trade.sum),
  createTime: trade.createdAt,
  timeOutTime: trade.payBy,
  appealResult: trade.appeal?.verdict ? resultCodes[trade.appeal.verdict.atFault] : (0 as const),
  merchantName: trade.merchant.name,
  tradeRealName: trade.taker.realName,
})

export const listedTrade = (trade: Trade): ListedTradeResponse => ({ id: trade.id, ...sharedFields(trade) })

export function tradeDetails(
  trade: Trade,
  { language, objectStore }: Pick<Call<object>, 'language' | 'objectStore'>,
) {
  const { merchant, taker, seller, paymentMethod, appeal, status } = trade
  const picture = absoluteUrl(paymentMethod.picture, objectStore)
  // Compares statuses by number, so renumbering them changes which trades show a cancellation.
  // Completed is named separately: a trade decided for the seller also ends in it, and its reason
  // then appears in arbitrationResultDesc instead of cancelReason.
  const isOpen = status === tradeStatus.completed || status <= tradeStatus.appealed
  // The holder's name is filled in only along with a picture. For assetResult, 1 means the coins
  // went to the buyer, 2 to the seller, and 0 that there is no verdict.
  const record: TradeResponse = {
    ...sharedFields(trade),
    advertiseNo: trade.ad.no,
    advertiseId: trade.ad.id,
    merchantMemberId: merchant.id,
    tradeMemberId: taker.id,
    merchantUId: merchant.uid,
    tradeUId: taker.uid,
    merchantRealName: merchant.realName,
    tradeKycName: taker.realName,
    // The record has fields for the seller's payment method only.
    ...(seller === merchant
      ? {
          merchantPayType: paymentMethod.payType,
          merchantPayAccountNo: paymentMethod.number,
          merchantPayBankName: paymentMethod.bank,
          merchantQrCodeUrl: picture,
        }
      : {
          tradePayType: paymentMethod.payType,
          tradePayAccountNo: paymentMethod.number,
          tradePayBankName: paymentMethod.bank,
          tradeQrCodeUrl: picture,
        }),
    qrCodeRealName: picture && paymentMethod.holder,
    releaseTimeOutTime: trade.releaseBy,
    confirmPayTime: trade.paidAt,
    releaseTime: status === tradeStatus.completed ? trade.endedAt : undefined,
    cancelTime: isOpen ? undefined : trade.endedAt,
    transferImages: absoluteUrl(trade.proof, objectStore),
    cancelReason: !isOpen && trade.reason ? inLanguage(trade.reason, language) : '',
    appealFlag: appeal ? 1 : 0,
    assetResult: appeal?.verdict ? (appeal.verdict.coinsTo === 'buyer' ? 1 : 2) : 0,
    arbitrationResultDesc: appeal?.verdict ? inLanguage(appeal.verdict.reason, language) : '',
  }
  return record
}
