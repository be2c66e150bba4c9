/*
 * Keeps peer-to-peer trades in memory and moves each one from order to payment, release, appeal or
 * return, with the seller's coins held in the ledger meanwhile. Placing a trade checks the ad and
 * its limits, moves the coins into escrow, reserves the amount on the ad and starts the payment
 * timer. The later methods check who is calling and the current status before they change
 * anything, then tell the listeners which step was taken. Endings run through two shared paths:
 * one pays the buyer, the other returns the coins to where they came from.
 */
import { otherSide, type TradeSide } from '@common/records/c2c/sides'
import { isFinished, type TradeStatus, tradeStatus } from '@common/records/c2c/trades'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../core/clock'
import { Refusal } from '../core/context'
import type { Wording } from '../core/wording'
import { zero } from '../money/amounts'
import { withCoin } from '../money/coins'
import type { Ledger } from '../money/journal'
import { free, held, outside } from '../money/ledgerAccounts'
import type { LedgerAccount } from '../money/ledgerAccounts'
import type { Ad, AdBook } from './adBook'
import type { SavedPaymentMethod } from './paymentMethods'
import type { Trader } from './traders'
import { expired, errors, onlyLeft, outsideLimits } from './words'

const { unpaid, paid, appealed, cancelled, completed } = tradeStatus

export interface Trade {
  readonly id: number
  readonly no: string
  readonly ad: Ad
  readonly merchant: Trader
  readonly taker: Trader
  readonly buyer: Trader
  readonly seller: Trader
  /** The seller's payment method at the time of the order. */
  readonly paymentMethod: SavedPaymentMethod
  readonly price: Decimal
  /** In coins, and in the currency. */
  readonly amount: Decimal
  readonly sum: Decimal
  readonly createdAt: number
  /** The exchange has chosen the ad. */
  readonly isFast: boolean
  status: TradeStatus
  /**
   * Zero only while the trade is being built; waitForPayment sets the real deadline before
   * listeners hear of the trade.
   */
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
  addedAt?: number
}

export interface Appeal {
  readonly by: Trader
  readonly reason: Wording
  readonly text: string
  readonly contact: { type: 1 | 2 | 3; address: string }
  readonly evidence: Map<Trader, Evidence>
  /**
   * withdraw puts the trade back into this status, so it has to be read before the status becomes
   * appealed.
   */
  readonly statusBefore: TradeStatus
  withdrawnAt?: number
  verdict?: Verdict
}

/**
 * The two sides are separate decisions: coinsTo directs the escrow, while atFault goes into the
 * records and, if it is nobody, spares the buyer an ended order when the coins go back.
 */
export interface Verdict {
  atFault: TradeSide | 'nobody'
  coinsTo: TradeSide
  reason: Wording
}

export interface TradeRequest {
  ad: Ad
  taker: Trader
  /** One of them; the price gives the other. */
  amount?: Decimal
  sum?: Decimal
  paymentMethod: SavedPaymentMethod
  price: Decimal
  isFast?: boolean
}

export type Step =
  'placed' | 'paid' | 'released' | 'cancelled' | 'expired' | 'appealed' | 'withdrawn' | 'decided'

const releaseTimeMs = 15 * 60_000
/** How long a member who has withdrawn an appeal can't file another. */
const appealCooldownMs = 5 * 60_000
/** In coins: pages round limits of quantities by up to this much. */
const limitTolerance = 0.01

export type TradeBook = ReturnType<typeof createTradeBook>

/** The seller's coins are held in escrow until release, and returned if the trade fails. */
export function createTradeBook(clock: Clock, ledger: Ledger, ads: AdBook) {
  const book = new Map<string, Trade>()
  const listeners = new Set<(trade: Trade, step: Step) => void>()
  // Listeners run synchronously after the trade has its new status, so they can read the result of
  // the step from the trade itself.
  const notify = (trade: Trade, step: Step) => listeners.forEach((listener) => listener(trade, step))

  // The trade number is part of the account, so two running trades of one seller don't share a
  // hold.
  const escrowOf = ({ seller, no: number }: Trade) => held(seller.id, `trade ${number}`)
  // A merchant who sells pays from the ad's account, a taker who sells from their own. The answer
  // depends on readonly fields, so a return reaches the account that the coins left.
  const sourceOf = ({ ad, seller, merchant }: Trade): LedgerAccount =>
    seller === merchant ? ads.accountOf(ad) : accountOf(seller)

  function place({
    ad,
    taker,
    paymentMethod,
    price,
    isFast = false,
    ...request
  }: TradeRequest): Trade | Refusal {
    const { owner, terms } = ad
    if (!ads.isOpen(ad)) return errors.unknownAd
    if (owner === taker) return errors.ownAd
    // The missing figure is derived: a sum of 100 at a price of 8 gives 12.5 coins. With neither
    // given both become zero, which the check for a zero sum refuses.
    const amount = (request.amount ?? request.sum?.div(price) ?? zero).toDecimalPlaces(8)
    const sum = (request.sum ?? amount.times(price)).toDecimalPlaces(2)
    // The tolerance is a hundredth of a coin in currency. At a price of 7.2 it is 0.072, so a
    // minimum of 100 lets 99.93 pass but not 99.92.
    const [left, tolerance] = [ads.remainingOf(ad), price.times(limitTolerance)]
    if (
      sum.lessThan(terms.minOrder.minus(tolerance)) ||
      sum.greaterThan(terms.maxOrder.plus(tolerance)) ||
      sum.isZero()
    )
      return outsideLimits(
        withCoin(terms.minOrder, { code: ads.currency }),
        withCoin(terms.maxOrder, { code: ads.currency }),
      )
    if (amount.greaterThan(left)) return onlyLeft(withCoin(left, { code: terms.coin }))

    // The side in the terms is the owner's, so the taker gets the other one.
    const [buyer, seller] = terms.side === 'seller' ? [taker, owner] : [owner, taker]
    // Trades are not removed from the book, so its size gives a fresh id. The id also ends the
    // number, which keeps two orders of the same second apart: second 1700000000 and id 30001 give
    // 170000000030001.
    const id = 30_001 + book.size
    const trade: Trade = {
      id,
      no: `${Math.floor(clock.now() / 1000)}${id}`,
      ad,
      merchant: owner,
      taker,
      buyer,
      seller,
      paymentMethod,
      price,
      amount,
      sum,
      createdAt: clock.now(),
      isFast,
      status: unpaid,
      payBy: 0,
    }
    // The ledger may refuse, so this comes before the reservation and the entry in the book; a
    // refusal leaves nothing to undo there.
    const refusal = ledger.move(sourceOf(trade), escrowOf(trade), terms.coin, amount)
    if (refusal) return refusal
    ads.reserve(ad, amount)
    book.set(trade.no, trade)
    waitForPayment(trade)
    notify(trade, 'placed')
    return trade
  }

  function waitForPayment(trade: Trade): void {
    const time = trade.ad.terms.minutes * 60_000
    trade.payBy = clock.now() + time
    clock.after(time, () => expire(trade))
  }
  // Timers are not cancelled, so each one checks again when it fires. With 15 minutes to pay, an
  // appeal at minute 10 withdrawn at minute 12 moves the deadline to 27; the first timer fires at
  // 15, finds a later deadline and does nothing.
  function expire(trade: Trade): void {
    if (trade.status === unpaid && trade.payBy <= clock.now())
      giveBack(trade, tradeStatus.expired, expired, 'expired')
  }

  // Serves expiry, cancellation and verdicts for the seller. The caller passes the final status,
  // because a verdict ends the trade as completed while the others have statuses of their own.
  function giveBack(trade: Trade, status: TradeStatus, reason: Wording, step: Step): void {
    ledger.move(escrowOf(trade), sourceOf(trade), trade.ad.terms.coin, trade.amount)
    ads.giveBack(trade.ad, trade.amount)
    end(trade, status)
    // The buyer is responsible, unless neither side is at fault.
    if (trade.appeal?.verdict?.atFault !== 'nobody') trade.buyer.ended += 1
    trade.reason = reason
    notify(trade, step)
  }
  // Does not notify: release and decide both end here, and each announces its own step.
  function complete(trade: Trade): void {
    const { buyer, seller, ad, amount, sum } = trade
    ledger.move(escrowOf(trade), accountOf(buyer), ad.terms.coin, amount, {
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

  // A trader who is no party to the trade gets the same undefined as for an unknown number.
  // Without a trader the check is skipped.
  function find(number = '', trader?: Trader): Trade | undefined {
    const trade = book.get(number)
    return trade && (!trader || trader === trade.taker || trader === trade.merchant) ? trade : undefined
  }

  return {
    place,
    find,
    // The map keeps insertion order, so this lists the newest first; the spread makes a copy, and
    // reversing it leaves the book as it is.
    all: (): Trade[] => [...book.values()].reverse(),
    onStep: (listener: (trade: Trade, step: Step) => void) => void listeners.add(listener),

    declarePaid(trade: Trade, by: Trader, proof?: string): Refusal | undefined {
      if (by !== trade.buyer || trade.status !== unpaid) return errors.movedOn
      trade.status = paid
      trade.proof = proof
      trade.paidAt = clock.now()
      trade.releaseBy = clock.now() + releaseTimeMs
      notify(trade, 'paid')
      return undefined
    },
    canRelease: (trade: Trade, by: Trader): boolean => by === trade.seller && trade.status === paid,
    release(trade: Trade, by: Trader): Refusal | undefined {
      if (by !== trade.seller || trade.status !== paid) return errors.movedOn
      complete(trade)
      notify(trade, 'released')
      return undefined
    },
    cancel(trade: Trade, by: Trader, reason: string): Refusal | undefined {
      // The buyer must also be the taker: a merchant who buys through their own ad can't cancel an
      // order placed on it.
      if (by !== trade.buyer || by !== trade.taker || trade.status !== unpaid) return errors.movedOn
      giveBack(trade, cancelled, reason, 'cancelled')
      return undefined
    },

    appeal(trade: Trade, appeal: Omit<Appeal, 'statusBefore'>): Refusal | undefined {
      // Before payment only the buyer can appeal; once the trade is paid, either side can.
      const isEarly = trade.status === unpaid && appeal.by === trade.seller
      if (isEarly || (trade.status !== unpaid && trade.status !== paid)) return errors.movedOn
      // Without an earlier withdrawal the default makes the elapsed time infinite, so the cooldown
      // doesn't apply.
      const { by, withdrawnAt = -Infinity } = trade.appeal ?? {}
      if (by === appeal.by && clock.now() - withdrawnAt < appealCooldownMs) return errors.appealedLately
      trade.appeal = { ...appeal, statusBefore: trade.status }
      trade.status = appealed
      notify(trade, 'appealed')
      return undefined
    },
    /** The earlier step gets its full time again. */
    withdraw(trade: Trade, by: Trader): Refusal | undefined {
      const { appeal } = trade
      if (trade.status !== appealed || appeal?.by !== by) return errors.movedOn
      appeal.withdrawnAt = clock.now()
      trade.status = appeal.statusBefore
      if (trade.status === unpaid) waitForPayment(trade)
      else trade.releaseBy = clock.now() + releaseTimeMs
      notify(trade, 'withdrawn')
      return undefined
    },
    decide(trade: Trade, verdict: Verdict): void {
      if (trade.status !== appealed || !trade.appeal) return
      // Set first, because giveBack reads the verdict to decide whether the order counts against
      // the buyer.
      trade.appeal.verdict = verdict
      if (verdict.coinsTo === 'buyer') {
        complete(trade)
        notify(trade, 'decided')
      } else giveBack(trade, completed, verdict.reason, 'decided')
    },

    // For an unpaid trade the deadline must move to now first, or expire would ignore the call. A
    // paid trade only gets an earlier releaseBy and keeps its status.
    passDeadline(trade: Trade): void {
      if (trade.status === unpaid) {
        trade.payBy = clock.now()
        expire(trade)
      } else if (trade.status === paid) trade.releaseBy = clock.now()
    },
  }
}

/** Bots aren't members; their money is outside the exchange. */
const accountOf = ({ id, bot }: Trader): LedgerAccount => (bot ? outside.market : free(id))

/**
 * Anyone who isn't the buyer counts as the seller, so pass a party to the trade; partnerOf relies
 * on the same.
 */
export const sideIn = (trade: Trade, trader: Trader): TradeSide =>
  trader === trade.buyer ? 'buyer' : 'seller'
export const takerSide = ({ ad }: Trade): TradeSide => otherSide(ad.terms.side)
export const isRunning = ({ status }: Trade): boolean => !isFinished(status)
/**
 * The merchant appears under the public name, the taker under the real one.
 */
export const nameIn = ({ merchant }: Trade, trader: Trader): string =>
  trader === merchant ? trader.name : trader.realName
export const partnerOf = ({ buyer, seller }: Trade, trader: Trader): Trader =>
  trader === buyer ? seller : buyer
