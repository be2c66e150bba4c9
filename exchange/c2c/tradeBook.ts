import { otherSide, type TradeSide } from '@common/records/c2c/sides'
import { isOver, type TradeStatus, tradeStatus } from '@common/records/c2c/trades'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../frame/clock'
import { Refusal } from '../frame/frame'
import type { Wording } from '../frame/wording'
import { nothing } from '../money/amounts'
import { withCoin } from '../money/coins'
import type { Journal } from '../money/journal'
import { free, held, outside } from '../money/purses'
import type { Purse } from '../money/purses'
import type { Ad, AdBook } from './adBook'
import type { Payee } from './payees'
import type { Trader } from './traders'
import { expired, errors, onlyLeft, outsideLimits } from './words'

const { unpaid, paid, appealed, cancelled, completed } = tradeStatus

/** An order: a taker has accepted the ad of another member. */
export interface Trade {
  readonly id: number
  readonly no: string
  readonly ad: Ad
  readonly merchant: Trader
  readonly taker: Trader
  readonly buyer: Trader
  readonly seller: Trader
  /** The account that the seller is paid to, as it was when the order came. */
  readonly payee: Payee
  readonly price: Decimal
  /** In coins, and in the currency. */
  readonly amount: Decimal
  readonly sum: Decimal
  readonly createdAt: number
  /** The exchange has chosen the ad. */
  readonly isFast: boolean
  status: TradeStatus
  payBy: number
  releaseBy?: number
  paidAt?: number
  endedAt?: number
  /** A picture of the payment. */
  proof?: string
  reason?: Wording
  appeal?: Appeal
}

export interface Evidence {
  images: string
  video: string
  at?: number
}

export interface Appeal {
  /** The side that has filed it. */
  readonly by: Trader
  readonly reason: Wording
  readonly text: string
  readonly contact: { type: 1 | 2 | 3; address: string }
  readonly evidence: Map<Trader, Evidence>
  /** Where the order goes on when it is withdrawn. */
  readonly before: TradeStatus
  withdrawnAt?: number
  verdict?: Verdict
}

export interface Verdict {
  atFault: TradeSide | 'nobody'
  /** The side that gets the coins. */
  coinsTo: TradeSide
  reason: Wording
}

export interface Wish {
  ad: Ad
  taker: Trader
  /** Either of them; the price gives the other one. */
  amount?: Decimal
  sum?: Decimal
  payee: Payee
  price: Decimal
  isFast?: boolean
}

/** What has just happened in an order. */
export type Step =
  'placed' | 'paid' | 'released' | 'cancelled' | 'expired' | 'appealed' | 'withdrawn' | 'decided'

/** So long a seller is expected to take, in ms. */
const releaseTime = 15 * 60_000
/** A member who takes an appeal back can't file another one for so long, in ms. */
const appealPause = 5 * 60_000
/** What a page may exceed a limit by: it rounds limits of quantities to so many coins. */
const slack = 0.01

export type TradeBook = ReturnType<typeof openTradeBook>

/**
 * Orders between two traders, from the first to the last step. The seller's coins lie aside until they are released,
 * and go back where they came from when the order fails.
 */
export function openTradeBook(clock: Clock, ledger: Journal, ads: AdBook) {
  const book = new Map<string, Trade>()
  const listeners = new Set<(trade: Trade, step: Step) => void>()
  const tell = (trade: Trade, step: Step) => listeners.forEach((hear) => hear(trade, step))

  const purseOf = ({ seller, no: number }: Trade) => held(seller.id, `trade ${number}`)
  const sourceOf = ({ ad, seller, merchant }: Trade): Purse =>
    seller === merchant ? ads.purseOf(ad) : homeOf(seller)

  function place({ ad, taker, payee, price, isFast = false, ...wish }: Wish): Trade | Refusal {
    const { owner, terms } = ad
    if (!ads.isOpen(ad)) return errors.unknownAd
    if (owner === taker) return errors.ownAd
    const amount = (wish.amount ?? wish.sum?.div(price) ?? nothing).toDecimalPlaces(8)
    const sum = (wish.sum ?? amount.times(price)).toDecimalPlaces(2)
    const [left, room] = [ads.leftOf(ad), price.times(slack)]
    if (sum.lessThan(terms.least.minus(room)) || sum.greaterThan(terms.most.plus(room)) || sum.isZero())
      return outsideLimits(
        `${terms.least.toFixed()} ${ads.currency}`,
        `${terms.most.toFixed()} ${ads.currency}`,
      )
    if (amount.greaterThan(left)) return onlyLeft(withCoin(left, { code: terms.coin, name: '' }))

    const [buyer, seller] = terms.side === 'seller' ? [taker, owner] : [owner, taker]
    const id = 30_001 + book.size
    const trade: Trade = {
      id,
      no: `${Math.floor(clock.now() / 1000)}${id}`,
      ad,
      merchant: owner,
      taker,
      buyer,
      seller,
      payee,
      price,
      amount,
      sum,
      createdAt: clock.now(),
      isFast,
      status: unpaid,
      payBy: 0,
    }
    const refusal = ledger.move(sourceOf(trade), purseOf(trade), terms.coin, amount)
    if (refusal) return refusal
    ads.tie(ad, amount)
    book.set(trade.no, trade)
    waitForPayment(trade)
    tell(trade, 'placed')
    return trade
  }

  function waitForPayment(trade: Trade): void {
    const time = trade.ad.terms.minutes * 60_000
    trade.payBy = clock.now() + time
    clock.after(time, () => expire(trade))
  }
  function expire(trade: Trade): void {
    if (trade.status === unpaid && trade.payBy <= clock.now())
      giveBack(trade, tradeStatus.expired, expired, 'expired')
  }

  function giveBack(trade: Trade, status: TradeStatus, reason: Wording, step: Step): void {
    ledger.move(purseOf(trade), sourceOf(trade), trade.ad.terms.coin, trade.amount)
    ads.giveBack(trade.ad, trade.amount)
    end(trade, status)
    // The coins stay where they were because the buyer didn't pay.
    if (trade.appeal?.verdict?.atFault !== 'nobody') trade.buyer.ended += 1
    trade.reason = reason
    tell(trade, step)
  }
  function handOver(trade: Trade): void {
    const { buyer, seller, ad, amount, sum } = trade
    ledger.move(purseOf(trade), homeOf(buyer), ad.terms.coin, amount, {
      paid: { kind: 'soldToMember', partner: nameIn(trade, buyer) },
      received: { kind: 'boughtFromMember', partner: nameIn(trade, seller) },
    })
    ads.settle(ad, amount, sum)
    end(trade, completed)
    for (const trader of [buyer, seller]) {
      trader.completed += 1
      trader.ended += 1
    }
  }
  function end(trade: Trade, status: TradeStatus): void {
    trade.status = status
    trade.endedAt = clock.now()
  }

  /** An order, for its buyer and its seller alone. */
  function find(number = '', trader?: Trader): Trade | undefined {
    const trade = book.get(number)
    return trade && (!trader || trader === trade.taker || trader === trade.merchant) ? trade : undefined
  }

  return {
    place,
    find,
    /** The newest first. */
    all: (): Trade[] => [...book.values()].reverse(),
    onStep: (hear: (trade: Trade, step: Step) => void) => void listeners.add(hear),

    declarePaid(trade: Trade, by: Trader, proof?: string): Refusal | undefined {
      if (by !== trade.buyer || trade.status !== unpaid) return errors.movedOn
      trade.status = paid
      trade.proof = proof
      trade.paidAt = clock.now()
      trade.releaseBy = clock.now() + releaseTime
      tell(trade, 'paid')
      return undefined
    },
    /** May this trader release the coins now? */
    mayRelease: (trade: Trade, by: Trader): boolean => by === trade.seller && trade.status === paid,
    release(trade: Trade, by: Trader): Refusal | undefined {
      if (by !== trade.seller || trade.status !== paid) return errors.movedOn
      handOver(trade)
      tell(trade, 'released')
      return undefined
    },
    /** A taker who buys may change his mind until he has paid. */
    cancel(trade: Trade, by: Trader, reason: string): Refusal | undefined {
      if (by !== trade.buyer || by !== trade.taker || trade.status !== unpaid) return errors.movedOn
      giveBack(trade, cancelled, reason, 'cancelled')
      return undefined
    },

    appeal(trade: Trade, appeal: Omit<Appeal, 'before'>): Refusal | undefined {
      const isEarly = trade.status === unpaid && appeal.by === trade.seller
      if (isEarly || (trade.status !== unpaid && trade.status !== paid)) return errors.movedOn
      const { by, withdrawnAt = -Infinity } = trade.appeal ?? {}
      if (by === appeal.by && clock.now() - withdrawnAt < appealPause) return errors.appealedLately
      trade.appeal = { ...appeal, before: trade.status }
      trade.status = appealed
      tell(trade, 'appealed')
      return undefined
    },
    /** The order goes on where it was, with all the time that this step has. */
    withdraw(trade: Trade, by: Trader): Refusal | undefined {
      const { appeal } = trade
      if (trade.status !== appealed || appeal?.by !== by) return errors.movedOn
      appeal.withdrawnAt = clock.now()
      trade.status = appeal.before
      if (trade.status === unpaid) waitForPayment(trade)
      else trade.releaseBy = clock.now() + releaseTime
      tell(trade, 'withdrawn')
      return undefined
    },
    decide(trade: Trade, verdict: Verdict): void {
      if (trade.status !== appealed || !trade.appeal) return
      trade.appeal.verdict = verdict
      if (verdict.coinsTo === 'buyer') {
        handOver(trade)
        tell(trade, 'decided')
      } else giveBack(trade, completed, verdict.reason, 'decided')
    },

    /** The deadline of an order that runs passes at this moment. */
    passDeadline(trade: Trade): void {
      if (trade.status === unpaid) {
        trade.payBy = clock.now()
        expire(trade)
      } else if (trade.status === paid) trade.releaseBy = clock.now()
    },
  }
}

/** The characters of the practice exchange, who are no members, have their money outside. */
const homeOf = ({ id, character }: Trader): Purse => (character ? outside.market : free(id))

export const sideIn = (trade: Trade, trader: Trader): TradeSide =>
  trader === trade.buyer ? 'buyer' : 'seller'
export const takerSide = ({ ad }: Trade): TradeSide => otherSide(ad.terms.side)
export const isRunning = ({ status }: Trade): boolean => !isOver(status)
/** Under which name the other one knows him everywhere: merchants by that of their ads, takers by their verified one. */
export const nameIn = ({ merchant }: Trade, trader: Trader): string =>
  trader === merchant ? trader.name : trader.realName
export const partnerOf = ({ buyer, seller }: Trade, trader: Trader): Trader =>
  trader === buyer ? seller : buyer
