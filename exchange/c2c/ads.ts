/*
 * Answers the endpoints for ads: the public offers, a member's own ads, and the forms that add,
 * edit, pause or remove them. Ads keep their owner's side while readers of offers send their own,
 * so the public list flips it. The ads live in the `AdBook`, and opening a single one also records
 * a quote there. New terms pass the parser and then the code check before the book is changed.
 */
import { adRefusals, ads as endpoints, type NewAd } from '@common/backend/c2c'
import type { AdBounds, AdResponse, OwnAdResponse } from '@common/records/c2c/ads'
import { directionOf, otherSide, parseSide, type TradeSide } from '@common/records/c2c/sides'
import { Refusal } from '../core/context'
import type { Call, ExchangeContext, Member } from '../core/context'
import { toCountedPage } from '../core/pages'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import { parseAmount, toDecimal, toWireAmount } from '../money/amounts'
import type { Ledger } from '../money/journal'
import { free } from '../money/ledgerAccounts'
import { isFullyVerified } from '../members/isFullyVerified'
import type { AccountCodes } from '../members/accountCodes'
import type { Ad, AdBook } from './adBook'
import { orderLimits, minAdSize, createTermsParser } from './adTerms'
import { remarks } from './bots'
import { tradedCoins } from './offers'
import type { PaymentMethods } from './paymentMethods'
import { maxFloatRate } from './prices'
import type { Prices } from './prices'
import { isOnline, rateOf } from './traders'
import type { Trader, Traders } from './traders'
import { errors } from './words'

/**
 * Links the codes that are sent to those that are checked, so both calls have to pass the same
 * value.
 */
const purpose = 'AD'

/**
 * The keys are the values of `priceType` in the records, and '1' also marks a fixed price in the
 * form.
 */
const priceTypes: Record<1 | 2, Translated> = {
  1: { en: 'Fixed', zh_CN: '固定', zh_TW: '固定', jp: '固定', kor: '고정', vn: 'Cố định' },
  2: { en: 'Floating', zh_CN: '浮动', zh_TW: '浮動', jp: '変動', kor: '변동', vn: 'Thả nổi' },
}

interface Dependencies {
  ledger: Ledger
  codes: AccountCodes
  traders: Traders
  paymentMethods: PaymentMethods
  ads: AdBook
  prices: Prices
}

export function serveAds(
  context: ExchangeContext,
  { ledger, codes, traders, paymentMethods, ads, prices }: Dependencies,
): void {
  const { clock } = context
  // Takes the side of the ads' owners, not of the reader.
  const offeredOn = (side: TradeSide, coin: string) =>
    ads
      .all()
      .filter(
        (ad) => ads.isOpen(ad) && ad.terms.side === side && ad.terms.coin === coin && isWorthShowing(ad),
      )
  // False once too little is left for the smallest order: 12 coins at 7 make 84, below a minimum
  // of 100.
  const isWorthShowing = (ad: Ad) => !ads.maxOrderOf(ad).lessThan(ad.terms.minOrder)
  // Sellers are sorted from the lowest price, buyers from the highest: the sign turns 7.1 and 7.2
  // into −7.1 and −7.2, so 7.2 leads. At equal prices the owner with more completed trades comes
  // first.
  function bestFirst(found: readonly Ad[], side: TradeSide): Ad[] {
    const sign = side === 'seller' ? 1 : -1
    return found
      .map((ad) => ({ ad, price: ads.priceOf(ad).toNumber() * sign }))
      .sort((a, b) => a.price - b.price || b.ad.owner.completed - a.ad.owner.completed)
      .map(({ ad }) => ad)
  }

  // Shared by the public view and the owner's. `tradeAmount` is the part that running orders hold,
  // not what has been traded.
  const sharedFields = (ad: Ad) => ({
    advertiseNo: ad.no,
    advertiseDirection: directionOf(ad.terms.side),
    coinUnit: ad.terms.coin,
    frenchCurrency: ads.currency,
    priceType: ad.terms.price ? (1 as const) : (2 as const),
    coinPrice: toWireAmount(ads.priceOf(ad)),
    floatRate: toWireAmount(ad.terms.rate ?? toDecimal(0)),
    orderAmount: toWireAmount(ad.terms.size),
    remainAmount: toWireAmount(ads.remainingOf(ad)),
    tradeAmount: toWireAmount(ad.reserved),
    minLimit: toWireAmount(ad.terms.minOrder),
    receiveIds: ad.terms.paymentMethods.join(),
  })

  function offeredAd(ad: Ad, viewer: Trader): AdResponse {
    const { owner, terms } = ad
    // A remark that is a key of `remarks` gives way to its translations; other text is shown as
    // written. Going through the entries avoids matches with inherited names such as
    // 'constructor'.
    const remark = Object.entries(remarks).find(([name]) => name === terms.remark)?.[1] ?? terms.remark
    // `maxLimit` shrinks with what is left, while `ownAdRecord` shows the limit that the owner
    // set. Own ads are recognised by comparing trader objects, so `traders` has to return the same
    // object for a member each time.
    return {
      ...sharedFields(ad),
      id: ad.id,
      maxLimit: toWireAmount(ads.maxOrderOf(ad)),
      payTypes: ads.payTypesOf(ad).join(),
      payInfos: ads.payTypesOf(ad).map((payType) => ({ payType })),
      memberId: owner.id,
      merchantName: owner.name,
      merchantType: owner.isVerified ? 1 : 0,
      merchantLoginFlag: isOnline(owner, clock.now()),
      transactionCount: owner.completed,
      transactionRate: rateOf(owner),
      tradeEnable: owner !== viewer,
      disableReason: owner === viewer ? inLanguage(errors.ownAd.message, viewer.language) : '',
      orderPayTime: terms.minutes * 60_000,
      remark: inLanguage(remark, viewer.language),
    }
  }

  context.answerMember(endpoints.offered, (call) => {
    const { coinUnit = '', amount, payTypes, merchantType } = call.fields
    const viewer = traders.caller(call)
    const side = otherSide(parseSide(call.fields.advertiseDirection))
    const sum = parseAmount(amount)
    const wanted = payTypes?.split(',')
    // A missing filter lets ads through: without a sum the limits don't matter. Of several pay
    // types, one match is enough.
    const found = offeredOn(side, coinUnit).filter(
      (ad) =>
        (!sum || (!sum.lessThan(ad.terms.minOrder) && !sum.greaterThan(ads.maxOrderOf(ad)))) &&
        (!wanted || ads.payTypesOf(ad).some((payType) => wanted.includes(String(payType)))) &&
        (merchantType !== '1' || ad.owner.isVerified),
    )
    return toCountedPage(bestFirst(found, side), call.fields, (ad) => offeredAd(ad, viewer))
  })
  context.answerMember(endpoints.ad, (call) => {
    const ad = ads.find(call.fields.advertiseNo)
    if (!ad || !ads.isOpen(ad)) return errors.unknownAd
    const viewer = traders.caller(call)
    // Fixes the price for this reader for a minute, so that an order soon after the answer can get
    // what was shown.
    ads.quote(ad, viewer)
    // Adds the taker's side next to the owner's, which `advertiseDirection` holds.
    return { ...offeredAd(ad, viewer), appAdvertiseDirection: directionOf(otherSide(ad.terms.side)) }
  })

  function ownAdRecord(ad: Ad, language: string, objectStore: string): OwnAdResponse {
    const { terms, traded, turnover } = ad
    // Groups without `receiveInfos`, in which the ad has no account, are left out of the answer
    // below.
    const groups = paymentMethods.groups(ads.paymentMethodsOf(ad), language, objectStore)
    return {
      ...sharedFields(ad),
      maxLimit: toWireAmount(terms.maxOrder),
      ctcPayTypeList: groups.filter(({ receiveInfos }) => receiveInfos),
      advertiseStatus: ad.isOnline,
      advertiseTradeStatus: ad.isTrading,
      handicapFlag: true,
      payTimeOutTime: terms.minutes,
      registerDayLimit: terms.days,
      tradeCountLimit: terms.trades,
      remark: terms.remark,
      createTime: ad.createdAt,
      transactionAmount: toWireAmount(traded),
      orderConvertAmount: toWireAmount(terms.size.times(ads.priceOf(ad)).toDecimalPlaces(2)),
      useConvertAmount: toWireAmount(turnover),
    }
  }
  // Newest first, since the book keeps the order in which ads were placed.
  const ownAds = (caller: Trader) =>
    ads
      .all()
      .filter(({ owner }) => owner === caller)
      .reverse()
  // Searches only the caller's ads, so the number of someone else's ad gets the same answer as one
  // that doesn't exist.
  const ownAd = (call: Pick<Call<{ advertiseNo: string }>, 'fields' | 'language'> & { member: Member }) => {
    const caller = traders.caller(call)
    return ownAds(caller).find(({ no: number }) => number === call.fields.advertiseNo)
  }

  context.answerMember(endpoints.own, (call) => {
    const { advertiseStatus, advertiseDirection } = call.fields
    // The flag is compared as text, 'true' or 'false'; an empty filter matches both.
    const chosen = ownAds(traders.caller(call)).filter(
      ({ isOnline: online, terms }) =>
        (!advertiseStatus || String(online) === advertiseStatus) &&
        (!advertiseDirection || parseSide(advertiseDirection) === terms.side),
    )
    return toCountedPage(chosen, call.fields, (ad) => ownAdRecord(ad, call.language, call.objectStore))
  })
  context.answerMember(endpoints.ownAd, (call) => {
    const ad = ownAd(call)
    return ad ? ownAdRecord(ad, call.language, call.objectStore) : errors.unknownAd
  })
  context.answerMember(endpoints.toggle, (call) => {
    const ad = ownAd(call)
    return ad ? ads.toggle(ad) : errors.unknownAd
  })
  context.answerMember(endpoints.pause, (call) => {
    const ad = ownAd(call)
    if (!ad?.isOnline) return errors.unknownAd
    // The coins stay held during a pause. Taking the ad offline and online again also ends it,
    // because `setOnline` sets both flags.
    ad.isTrading = !ad.isTrading
    return undefined
  })
  context.answerMember(endpoints.remove, (call) => {
    const ad = ownAd(call)
    return ad ? ads.remove(ad) : errors.unknownAd
  })

  context.answerMember(endpoints.bounds, ({ fields, member: { user }, language }): AdBounds => {
    // Not flipped here: the form wants the ads that the new one will compete with, which are on
    // the owner's own side.
    const side = parseSide(fields.advertiseDirection)
    return {
      coinSelectVOS: tradedCoins.map((unit) => {
        // For purchases this is the highest price, although it goes out as `lowestAdvertisePrice`.
        // Without any ad the reference price takes its place.
        const [best] = bestFirst(offeredOn(side, unit), side)
        const reference = prices.reference(unit).toDecimalPlaces(2)
        return {
          unit,
          cnyRate: toWireAmount(reference),
          minAdvertiseAmount: minAdSize,
          exchangeBalance: toWireAmount(ledger.balance(free(user.id), unit)),
          lowestAdvertisePrice: toWireAmount(best ? ads.priceOf(best) : reference),
        }
      }),
      frenchCurrencyVOS: [
        {
          name: ads.currency,
          minOrderFrenchCurrencyAmount: orderLimits.min,
          maxOrderFrenchCurrencyAmount: orderLimits.max,
        },
      ],
      priceTypeSelectVOS: ([1, 2] as const).map((type) => ({
        type,
        typeName: inLanguage(priceTypes[type], language),
        minFloatRate: -maxFloatRate,
        maxFloatRate,
      })),
    }
  })
  // Returns the refusal instead of a boolean, so `check` can answer with it and `add` can chain it
  // with `??`.
  const checkIdentity = (member: Member): Refusal | undefined =>
    isFullyVerified(member) ? undefined : new Refusal(errors.verifyFirst.message, adRefusals.none)
  context.answerMember(endpoints.check, ({ member }) => checkIdentity(member))
  context.answerMember(endpoints.sendCode, ({ fields, member }) =>
    codes.send(purpose, member, fields.sendType === '2' ? 'phone' : 'mail'),
  )

  const parseTerms = createTermsParser({ ledger, paymentMethods, prices })
  // '2' stands for the phone and '3' for the authenticator, whose codes aren't sent from here;
  // anything else means mail. `sendCode` maps '2' the same way, and the two have to agree.
  function checkCode(member: Member, { sendType, verificationCode }: Call<NewAd>['fields']) {
    if (sendType === '3') return codes.checkAuthenticator(member, verificationCode)
    return codes.check(purpose, member, sendType === '2' ? 'phone' : 'mail', verificationCode)
  }

  context.answerMember(endpoints.add, (call) => {
    // Identity comes before the form, and the form before the code, so a code is only looked at
    // when the rest would pass.
    const terms = checkIdentity(call.member) ?? parseTerms(call.fields, call.member)
    const refusal = terms instanceof Refusal ? terms : checkCode(call.member, call.fields)
    // The type of `refusal` alone doesn't prove that the terms are valid; repeating the test
    // narrows `terms` for `place`.
    if (terms instanceof Refusal || refusal) return refusal
    // The ledger has the last word on the coins, so placing can still be refused. Success answers
    // without the ad.
    const ad = ads.place(traders.caller(call), terms)
    return ad instanceof Refusal ? ad : undefined
  })
  context.answerMember(endpoints.edit, (call) => {
    const ad = ownAd(call)
    if (!ad) return errors.unknownAd
    const terms = parseTerms(call.fields, call.member)
    const refusal = terms instanceof Refusal ? terms : checkCode(call.member, call.fields)
    if (terms instanceof Refusal || refusal) return refusal
    // The book refuses an ad that is still online, which the member learns only after form and
    // code have passed.
    return ads.edit(ad, terms)
  })
}
