/*
 * Keeps the coupons of all members in memory, lists them to their owners and lets fees be paid
 * from them. A grant stores the coupon and then tells the listeners. A payer first gets a coupon
 * from `findUsable`, which refuses unsuitable ones, and then passes it to `payWith`, which lowers
 * the remaining amount on that same object. Status is not stored but derived from the clock, the
 * remaining amount and the in-use flag whenever it is needed.
 */
import { activities } from '@common/backend/activities'
import type { Coupon as CouponRecord, CouponPurpose } from '@common/records/coupons'
import type { Decimal } from 'decimal.js'
import { day } from '../core/clock'
import type { Clock } from '../core/clock'
import { refuse } from '../core/context'
import type { ExchangeContext, Refusal } from '../core/context'
import { toCountedPage } from '../core/pages'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import { toDecimal, zero, toWireAmount } from './amounts'

/**
 * These numbers are also the keys of `couponNames` and go out as `tickerType`, so they can't be
 * renumbered on their own.
 */
export const couponFor = {
  spotFees: 1,
  spotTrading: 2,
  contractFees: 3,
  contractTrading: 4,
  trial: 5,
  bonus: 6,
} as const satisfies Record<string, CouponPurpose>

export interface Coupon {
  readonly no: string
  readonly purpose: CouponPurpose
  /** In USDT; missing when unlimited. */
  readonly amount?: Decimal
  /**
   * Stays 0 for an unlimited coupon, so it means nothing without a look at `amount`.
   */
  remaining: Decimal
  readonly from: number
  /**
   * The first moment at which the coupon no longer counts as valid.
   */
  readonly until: number
  /** Reserved by an open order or position. */
  isInUse: boolean
}

export type Coupons = ReturnType<typeof serveCoupons>

export function serveCoupons(context: ExchangeContext) {
  // By member id, with the newest coupon first.
  const owned = new Map<number, Coupon[]>()
  const listeners: ((member: number, coupon: Coupon) => void)[] = []
  const { clock } = context
  const of = (member: number) => owned.get(member) ?? []

  context.answerMember(activities.coupons, ({ fields, member, language }) => {
    const past = fields.progressFlag === '0'
    // Only '0' asks for spent and expired coupons. Any other value, or none, lists the rest,
    // including those that are in use or not valid yet.
    const shown = of(member.user.id).filter((coupon) => isPast(coupon, clock) === past)
    return toCountedPage(shown, fields, (coupon) => couponRecord(coupon, clock, language))
  })

  return {
    // The coupon number is the member's id followed by a running count of at least four digits:
    // member 7 gets 70001, then 70002. The count is the length of the member's list, so numbers
    // stay distinct for a member only while coupons are never removed from it.
    grant(member: number, purpose: CouponPurpose, days: number, amount?: Decimal.Value): Coupon {
      const coupon: Coupon = {
        no: `${member}${String(of(member).length + 1).padStart(4, '0')}`,
        purpose,
        amount: amount === undefined ? undefined : toDecimal(amount),
        remaining: toDecimal(amount ?? 0),
        from: clock.now(),
        until: clock.now() + days * day,
        isInUse: false,
      }
      // Stored before the listeners run, so that they can already find the coupon.
      owned.set(member, [coupon, ...of(member)])
      for (const listener of listeners) listener(member, coupon)
      return coupon
    },
    onGrant: (listener: (member: number, coupon: Coupon) => void) => void listeners.push(listener),
    findUsable(member: number, no: string, ...purposes: CouponPurpose[]): Coupon | Refusal {
      // Searches the member's own coupons only, so another member's number ends in the same
      // refusal as an unknown one.
      const coupon = of(member).find((candidate) => candidate.no === no)
      const fits = coupon && purposes.includes(coupon.purpose) && !coupon.isInUse
      // One refusal covers all causes: wrong purpose, in use, not started, spent or expired.
      return fits && coupon.from <= clock.now() && !isPast(coupon, clock) ? coupon : notUsable
    },
  }
}

/** All amounts are in USDT. */
export function payWith(coupon: Coupon | undefined, fee: Decimal): Decimal {
  // The result is the part of the fee that the coupon covers, so without a coupon it is zero.
  if (!coupon) return zero
  // Tests for a missing amount, not for 0: a Decimal object is truthy even when its value is 0.
  // Unlimited coupons cover the whole fee and are left unchanged.
  if (!coupon.amount) return fee
  // Taking the smaller of the two keeps the remainder from going below zero. With 4 left and a fee
  // of 6, the coupon pays 4 and is then spent.
  const paid = fee.lessThan(coupon.remaining) ? fee : coupon.remaining
  coupon.remaining = coupon.remaining.minus(paid)
  return paid
}

/** A coupon in use expires only after its release. */
const isPast = (coupon: Coupon, clock: Clock) =>
  !coupon.isInUse && (isSpent(coupon) || coupon.until <= clock.now())
/**
 * Unlimited coupons start with a remainder of 0, so without the check of `amount` they would count
 * as spent from the beginning.
 */
const isSpent = ({ amount, remaining }: Coupon) => amount !== undefined && remaining.isZero()

const notUsable = refuse({
  en: 'This coupon can no longer be used.',
  zh_CN: '该卡券已无法使用',
  zh_TW: '該優惠券已無法使用',
  jp: 'このクーポンは利用できません。',
  kor: '사용할 수 없는 쿠폰입니다.',
  vn: 'Không thể dùng phiếu ưu đãi này nữa.',
})

function couponRecord(coupon: Coupon, clock: Clock, language: string): CouponRecord {
  const { no, purpose, amount, remaining, from, until, isInUse } = coupon
  // The order decides: a coupon that is both spent and past its end is shown as used up (2), not
  // expired (3). One that is in use stays valid (1) even when its end has passed or nothing
  // remains.
  const status = from > clock.now() ? 0 : !isPast(coupon, clock) ? 1 : isSpent(coupon) ? 2 : 3
  return {
    couponNo: no,
    couponName: inLanguage(couponNames[purpose], language),
    couponAmount: toWireAmount(amount ?? zero),
    remainCouponAmount: toWireAmount(remaining),
    coinUnit: 'USDT',
    tickerType: purpose,
    quotaType: amount ? 1 : 2,
    quotaTypeName: inLanguage(amount ? limited : unlimited, language),
    couponStatus: status,
    couponStatusName: inLanguage(statusNames[status] ?? '', language),
    useFlag: isInUse ? 1 : 0,
    validityStartTime: from,
    validityEndTime: until,
  }
}

/**
 * Keyed by the numbers in `couponFor`; the type demands a name for every purpose.
 */
export const couponNames: Record<CouponPurpose, Translated> = {
  1: {
    en: 'Spot fee coupon',
    zh_CN: '现货手续费抵扣券',
    zh_TW: '現貨手續費抵扣券',
    jp: '現物手数料クーポン',
    kor: '현물 수수료 쿠폰',
    vn: 'Phiếu phí giao ngay',
  },
  2: {
    en: 'Spot trading coupon',
    zh_CN: '现货交易券',
    zh_TW: '現貨交易券',
    jp: '現物取引クーポン',
    kor: '현물 거래 쿠폰',
    vn: 'Phiếu giao dịch giao ngay',
  },
  3: {
    en: 'Futures fee coupon',
    zh_CN: '合约手续费抵扣券',
    zh_TW: '合約手續費抵扣券',
    jp: '先物手数料クーポン',
    kor: '선물 수수료 쿠폰',
    vn: 'Phiếu phí hợp đồng',
  },
  4: {
    en: 'Futures trading coupon',
    zh_CN: '合约交易券',
    zh_TW: '合約交易券',
    jp: '先物取引クーポン',
    kor: '선물 거래 쿠폰',
    vn: 'Phiếu giao dịch hợp đồng',
  },
  5: {
    en: 'Futures trial funds',
    zh_CN: '合约体验金',
    zh_TW: '合約體驗金',
    jp: '先物体験資金',
    kor: '선물 체험금',
    vn: 'Vốn trải nghiệm hợp đồng',
  },
  6: {
    en: 'Futures bonus',
    zh_CN: '合约赠金',
    zh_TW: '合約贈金',
    jp: '先物ボーナス',
    kor: '선물 보너스',
    vn: 'Tiền thưởng hợp đồng',
  },
}
const limited: Translated = {
  en: 'Limited',
  zh_CN: '限额',
  zh_TW: '限額',
  jp: '上限あり',
  kor: '한도 있음',
  vn: 'Có hạn mức',
}
const unlimited: Translated = {
  en: 'Unlimited',
  zh_CN: '无限额',
  zh_TW: '無限額',
  jp: '上限なし',
  kor: '한도 없음',
  vn: 'Không giới hạn',
}
/** By status code. */
const statusNames: readonly Translated[] = [
  {
    en: 'Not valid yet',
    zh_CN: '未生效',
    zh_TW: '未生效',
    jp: '開始前',
    kor: '사용 전',
    vn: 'Chưa hiệu lực',
  },
  { en: 'Valid', zh_CN: '可使用', zh_TW: '可使用', jp: '利用可能', kor: '사용 가능', vn: 'Dùng được' },
  { en: 'Used up', zh_CN: '已用完', zh_TW: '已用完', jp: '使用済み', kor: '사용 완료', vn: 'Đã dùng hết' },
  { en: 'Expired', zh_CN: '已过期', zh_TW: '已過期', jp: '期限切れ', kor: '만료됨', vn: 'Hết hạn' },
]
