/*
 * Answers members' requests about trades: placing, paying, releasing, cancelling, listing and
 * checking for unfinished ones. Each handler first turns the call into a trader, and most then
 * look up a trade that this trader takes part in. The rules about statuses stay in the trade book;
 * the handlers add what depends on the member, such as verification, withdrawal locks and release
 * codes. Refusals are returned as values, so a chain of checks stops at the first one.
 */
import { cancelPurchase, trades as endpoints, tradeSteps, unfinishedTradeCodes } from '@common/backend/c2c'
import type { TemplateKind } from '@common/records/c2c/appeals'
import { directionOf, type TradeSide } from '@common/records/c2c/sides'
import { tradeStatus } from '@common/records/c2c/trades'
import { refuse, Refusal } from '../core/context'
import type { Call, ExchangeContext, Member, MemberCall } from '../core/context'
import { toCountedPage } from '../core/pages'
import { filterOwnUploads } from '../core/ownUpload'
import { inLanguage } from '../core/wording'
import { isFullyVerified } from '../members/isFullyVerified'
import { withdrawalLock } from '../members/withdrawalLock'
import type { AccountCodes } from '../members/accountCodes'
import { parseAmount } from '../money/amounts'
import type { AdBook } from './adBook'
import type { Chat } from './chat'
import type { Notices } from './notices'
import type { PaymentMethods } from './paymentMethods'
import { findSentences } from './chatWords'
import { isRunning, takerSide } from './tradeBook'
import type { Trade, TradeBook } from './tradeBook'
import { listedTrade, tradeDetails } from './tradeRecords'
import type { Trader, Traders } from './traders'
import { finishFirst, errors } from './words'

/**
 * Sending and checking must name the same purpose, so both use this constant.
 */
const purpose = 'RELEASE_COIN'

interface Dependencies {
  codes: AccountCodes
  traders: Traders
  paymentMethods: PaymentMethods
  ads: AdBook
  trades: TradeBook
  chat: Chat
  notices: Notices
}

export function serveTrades(context: ExchangeContext, dependencies: Dependencies): void {
  const { codes, traders, paymentMethods, ads, trades, chat, notices } = dependencies

  // Holds the checks that buying and selling share and returns either a refusal or the start of a
  // trade request. The payment method is left to the handlers, since each side picks it from a
  // different place.
  function parseRequest(
    { fields, member }: MemberCall<{ advertiseNo: string; amount: string; amountType: number }>,
    taker: Trader,
  ) {
    if (!isFullyVerified(member)) return errors.verifyFirst
    const ad = ads.find(fields.advertiseNo)
    if (!ad) return errors.unknownAd
    const amount = parseAmount(fields.amount)
    if (!amount) return errors.badAmount
    const price = ads.priceFor(ad, taker)
    if (price instanceof Refusal) return price
    // The amount is in coins for type 1 and in the currency otherwise. Only one of the two is
    // passed on, and the trade book works out the other.
    return { ad, taker, price, ...(fields.amountType === '1' ? { amount } : { sum: amount }) }
  }
  const toOrderNo = (trade: Trade | Refusal) => (trade instanceof Refusal ? trade : { orderNo: trade.no })

  context.answerMember(tradeSteps.buyer.place, (call) => {
    const request = parseRequest(call, traders.caller(call))
    if (request instanceof Refusal) return request
    // A buyer needs an ad whose owner sells. An ad for the other side is treated like one that
    // doesn't exist.
    if (request.ad.terms.side !== 'seller') return errors.unknownAd
    // The buyer pays the merchant, so the method comes from the ad and is picked by its type.
    const paymentMethod = ads
      .paymentMethodsOf(request.ad)
      .find(({ payType }) => String(payType) === call.fields.payType)
    return paymentMethod ? toOrderNo(trades.place({ ...request, paymentMethod })) : errors.otherPayment
  })
  context.answerMember(tradeSteps.seller.place, (call) => {
    // Selling takes coins out of the member's account, so a withdrawal lock stops it before the
    // request is even read; buying has no such check.
    const request = withdrawalLock(call.member) ?? parseRequest(call, traders.caller(call))
    if (request instanceof Refusal) return request
    if (request.ad.terms.side !== 'buyer') return errors.unknownAd
    // Here the taker receives the money, so the method is one of their own saved accounts, picked
    // by id. The ad must still accept its type.
    const paymentMethod = paymentMethods
      .of(request.taker.id)
      .find(({ id }) => String(id) === call.fields.receiveId)
    if (!paymentMethod) return errors.unknownAccount
    if (!ads.payTypesOf(request.ad).includes(paymentMethod.payType)) return errors.otherPayment
    return toOrderNo(trades.place({ ...request, paymentMethod }))
  })

  // Finds a trade for the caller, who must be its taker or merchant. The optional side is the
  // taker's, not the caller's, so a merchant reaches a trade through the endpoints of the taker's
  // side. The lookup also updates when the caller was last seen, even if no trade is found.
  const findTrade = <Fields>(
    call: MemberCall<Fields>,
    number: string | undefined,
    side?: TradeSide,
  ): [Trade, Trader] | undefined => {
    const caller = traders.caller(call)
    const trade = trades.find(number, caller)
    return trade && (!side || takerSide(trade) === side) ? [trade, caller] : undefined
  }

  // Both sides need the full set: in a purchase the taker declares the payment and the merchant
  // releases, while in a sale it is the other way round.
  for (const side of ['buyer', 'seller'] as const) {
    context.answerMember(tradeSteps[side].trade, (call) => {
      const [trade] = findTrade(call, call.fields.orderNo, side) ?? []
      return trade ? tradeDetails(trade, call) : errors.unknownTrade
    })
    context.answerMember(tradeSteps[side].declarePaid, (call) => {
      const [trade, caller] = findTrade(call, call.fields.otcOrderNo, side) ?? []
      // Leaves the accepted uploads as one string separated by commas; with none it is empty.
      const proof = filterOwnUploads(call.fields.transferImages, call).join()
      return trade && caller ? trades.declarePaid(trade, caller, proof) : errors.unknownTrade
    })
    context.answerMember(tradeSteps[side].release, (call) => {
      const [trade, caller] = findTrade(call, call.fields.otcOrderNo, side) ?? []
      if (!trade || !caller) return errors.unknownTrade
      // Comes before the code is checked, so a call that can't release anything doesn't reach that
      // check. The trade book tests the same condition again on release.
      if (!trades.canRelease(trade, caller)) return errors.movedOn
      return (
        withdrawalLock(call.member) ?? checkCode(call.member, call.fields) ?? trades.release(trade, caller)
      )
    })
  }
  context.answerMember(cancelPurchase, (call) => {
    const [trade, caller] = findTrade(call, call.fields.orderNo) ?? []
    // A missing reason becomes an empty one, and a long one is cut to 100 characters.
    return trade && caller
      ? trades.cancel(trade, caller, (call.fields.cancelReason ?? '').slice(0, 100))
      : errors.unknownTrade
  })

  context.answerMember(endpoints.sendReleaseCode, (call) => {
    const [trade, caller] = findTrade(call, call.fields.otcOrderNo) ?? []
    if (!trade || !caller) return errors.unknownTrade
    // No code goes out unless the caller could release this trade right now.
    if (!trades.canRelease(trade, caller)) return errors.movedOn
    return (
      withdrawalLock(call.member) ??
      codes.send(purpose, call.member, call.fields.sendType === '3' ? 'mail' : 'phone')
    )
  })
  function checkCode(
    member: Member,
    { code, verifyType }: Call<{ code: string; verifyType: number }>['fields'],
  ) {
    // An authenticator code isn't one that was sent, so it is checked without the purpose.
    if (verifyType === '2') return codes.checkAuthenticator(member, code)
    return codes.check(purpose, member, verifyType === '3' ? 'mail' : 'phone', code)
  }

  context.answerMember(endpoints.taken, (call) => {
    const caller = traders.caller(call)
    // Filtering comes before paging, so pages are cut from the matching trades only. The order,
    // newest first, is that of the trade book.
    const own = trades.all().filter(({ taker }) => taker === caller)
    return toCountedPage(own.filter(createTradeFilter(call.fields)), call.fields, listedTrade)
  })
  context.answerMember(endpoints.onOwnAds, (call) => {
    const caller = traders.caller(call)
    const own = trades.all().filter(({ merchant }) => merchant === caller)
    return toCountedPage(own.filter(createTradeFilter(call.fields)), call.fields, listedTrade)
  })

  // Looks for a sale the caller placed that is now paid and waiting for release, and otherwise
  // asks the notices for an unread one. Sales through the caller's own ads don't count in the
  // first search.
  context.answerMember(endpoints.paidSale, (call) => {
    const caller = traders.caller(call)
    const waiting = trades
      .all()
      .find(
        ({ taker, seller, status }) => taker === caller && seller === caller && status === tradeStatus.paid,
      )
    const orderNo = waiting?.no ?? notices.unreadSale(caller.uid)
    return orderNo ? { orderNo } : undefined
  })
  context.answerMember(endpoints.check, (call) => {
    const caller = traders.caller(call)
    const running = trades.all().filter((trade) => trade.taker === caller && isRunning(trade))
    // The order decides, because one trade can pass several tests: a fast purchase under appeal is
    // reported as an appeal, and without the appeal as fast. The last two catch what remains,
    // since the taker is either buyer or seller.
    const tests: [keyof typeof unfinishedTradeCodes, (trade: Trade) => boolean][] = [
      ['appeal', ({ status }) => status === tradeStatus.appealed],
      ['fast', ({ isFast }) => isFast],
      ['purchase', ({ buyer }) => buyer === caller],
      ['sale', ({ seller }) => seller === caller],
    ]
    for (const [kind, test] of tests) {
      const found = running.find(test)
      const data = found && { orderNo: found.no, direction: directionOf(takerSide(found)) }
      if (found) return refuse(finishFirst[kind], unfinishedTradeCodes[kind], data)
    }
    return undefined
  })
  context.answerMember(endpoints.unreadMessages, (call) => {
    const [trade, caller] = findTrade(call, call.fields.otcOrderNo) ?? []
    return trade && caller ? { noReadMsgNum: chat.unread(trade, caller) } : errors.unknownTrade
  })
  context.answerMember(endpoints.templates, ({ fields, language }) => {
    const templateType = Number(fields.templateType) as TemplateKind
    // Positions are counted from 1, so the first sentence has selectType 1.
    return findSentences(templateType).map((sentence, place) => ({
      content: inLanguage(sentence, language),
      selectType: place + 1,
      templateType,
    }))
  })
}

/** Filters running trades into in progress and under appeal, others into completed and cancelled. */
const createTradeFilter =
  ({ isFinish, status }: Call<{ isFinish: number; status: number }>['fields']) =>
  (trade: Trade): boolean => {
    const { unpaid, paid, appealed, completed } = tradeStatus
    // A value of 0 keeps running trades and another non-empty value keeps ended ones; without a
    // value both pass. The status below then narrows the result, so a contradicting pair matches
    // nothing.
    if (isFinish && (isFinish === '0') !== isRunning(trade)) return false
    switch (status) {
      case '1':
        return trade.status === unpaid || trade.status === paid
      case '2':
        return trade.status === appealed
      case '3':
        return trade.status === completed
      case '4':
        // Takes in expired trades as well as cancelled ones.
        return !isRunning(trade) && trade.status !== completed
      default:
        return true
    }
  }
