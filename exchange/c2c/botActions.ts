/*
 * Makes the bots take part in trades, chat and members' ads, with random delays on the exchange's
 * clock. Whenever a trade moves, `planNextStep` drops the old plan and schedules at most one new
 * move under the trade's number. Visits to members' ads use the same plans under the ad's number,
 * while chat replies have timers of their own. The returned methods skip the waiting, or leave a
 * wish in `nextMove` or `nextVerdict` for the next case.
 */
import { tradeStatus } from '@common/records/c2c/trades'
import type { ExchangeContext } from '../core/context'
import { inLanguage } from '../core/wording'
import { toDecimal } from '../money/amounts'
import type { Ad, AdBook } from './adBook'
import type { Temper } from './bots'
import type { Chat } from './chat'
import type { PaymentMethods } from './paymentMethods'
import { receiptPicture } from './pictures'
import type { Prices } from './prices'
import { phrases, reasons, replies, verdicts } from './chatWords'
import { isRunning, partnerOf, sideIn } from './tradeBook'
import type { Trade, TradeBook, Verdict } from './tradeBook'
import type { Trader, Traders } from './traders'

export const botMoves = ['acts', 'waits', 'appeals'] as const
export type BotMove = (typeof botMoves)[number]
export const atFaultSides = ['buyer', 'seller', 'nobody'] as const
export type AtFault = (typeof atFaultSides)[number]

const secondMs = 1000
/**
 * Shortest and longest wait: `step` before a move in a trade, `answer` before a chat reply. An
 * absent bot has neither, so it doesn't chat.
 */
const delaysInSeconds: Record<Temper, { step: [number, number]; answer: [number, number] } | undefined> = {
  quick: { step: [8, 24], answer: [2, 5] },
  slow: { step: [150, 260], answer: [40, 90] },
  quarrelsome: { step: [10, 20], answer: [3, 8] },
  absent: undefined,
}
const appealDecisionMs = 120 * secondMs
const firstVisitSeconds = [15, 40] as const
const nextVisitSeconds = [90, 240] as const
const maxPriceGap = 0.03

interface Dependencies {
  traders: Traders
  paymentMethods: PaymentMethods
  ads: AdBook
  trades: TradeBook
  prices: Prices
  chat: Chat
}

/** Runs the bots: they pay, release, appeal, chat, and accept members' ads. */
export function runBots(
  context: ExchangeContext,
  { traders, paymentMethods, ads, trades, prices, chat }: Dependencies,
) {
  const { clock, random } = context
  const randomDelay = ([min, max]: readonly [number, number]) =>
    Math.round((min + random() * (max - min)) * secondMs)
  // Undefined for an empty list.
  const pickOne = <Choice>(choices: readonly Choice[]): Choice | undefined =>
    choices[Math.floor(random() * choices.length)]

  // Holds the function that cancels each pending timer. Trades and ads share this map, so their
  // numbers must not coincide.
  const planned = new Map<string, () => void>()
  function cancel(number: string): void {
    planned.get(number)?.()
    planned.delete(number)
  }
  function schedule(number: string, delayMs: number, act: () => void): void {
    cancel(number)
    planned.set(
      number,
      clock.after(delayMs, () => {
        // Has to come before `act`, which may plan the next step under the same number; deleting
        // afterwards would lose that plan.
        planned.delete(number)
        act()
      }),
    )
  }

  // Set by `move` when no bot had anything to do, and used up by the next bot that has to act.
  let nextMove: BotMove | undefined
  let nextVerdict: AtFault | undefined

  // An unpaid trade waits for the buyer, a paid one for the seller, and any other for nobody.
  const nextTrader = ({ status, buyer, seller }: Trade): Trader | undefined =>
    status === tradeStatus.unpaid ? buyer : status === tradeStatus.paid ? seller : undefined

  function step(trade: Trade, trader: Trader): void {
    if (trade.status === tradeStatus.unpaid) trades.declarePaid(trade, trader, receiptOf(trade))
    else trades.release(trade, trader)
  }
  // Uses the first reason for the bot's side and a receipt picture as evidence, whether it buys or
  // sells.
  function appeal(trade: Trade, by: Trader): void {
    const side = sideIn(trade, by)
    const [reason = ''] = reasons[side]
    const evidence = new Map([[by, { images: receiptOf(trade), video: '', addedAt: clock.now() }]])
    const contact = { type: 1 as const, address: by.uid }
    trades.appeal(trade, { by, reason, text: inLanguage(reason, languageIn(trade)), contact, evidence })
  }
  const receiptOf = ({ sum }: Trade) => receiptPicture(sum.toFixed(2))
  // Bots write in the other side's language: the merchant's if the taker is a bot, otherwise the
  // taker's.
  const languageIn = ({ taker, merchant }: Trade) => (taker.bot ? merchant : taker).language

  function planNextStep(trade: Trade): void {
    // Comes before every return, so a plan made for the former status can't fire after the trade
    // has moved on.
    cancel(trade.no)
    const { status, buyer, releaseBy = 0 } = trade
    if (status === tradeStatus.appealed) return schedule(trade.no, appealDecisionMs, () => decide(trade))
    const trader = nextTrader(trade)
    // A member who was paid by a bot has until `releaseBy`; then the bot appeals.
    if (trader === trade.seller && !trader.bot && buyer.bot)
      return schedule(trade.no, releaseBy - clock.now(), () => appeal(trade, buyer))
    if (!trader?.bot) return
    const { temper } = trader.bot
    const move = nextMove ?? (temper === 'absent' ? 'waits' : 'acts')
    // A quarrelsome bot appeals by itself, but a move that was asked for overrides its temper.
    const isQuarrel = move === 'appeals' || (temper === 'quarrelsome' && !nextMove)
    nextMove = undefined
    if (move === 'waits') return
    // An absent bot gets this far only when a move was asked for, and then takes the pace of a
    // quick one.
    const wait = randomDelay((delaysInSeconds[temper] ?? delaysInSeconds.quick)?.step ?? [0, 0])
    // Only a seller can deny a payment. A buyer just pays.
    const act = isQuarrel && trade.status === tradeStatus.paid ? appeal : step
    schedule(trade.no, wait, () => act(trade, trader))
  }

  trades.onStep((trade, what) => {
    planNextStep(trade)
    if (what === 'placed') greet(trade)
  })

  function decide(trade: Trade, atFault = nextVerdict): void {
    const { appeal: filed, status } = trade
    // Checked again, because the appeal may have been withdrawn or decided since the timer was
    // set.
    if (status !== tradeStatus.appealed || !filed) return
    nextVerdict = undefined
    // By default the buyer's receipt decides.
    const { images, video } = filed.evidence.get(trade.buyer) ?? {}
    // Any proof of payment from the buyer puts the seller at fault; without any, the buyer is.
    const byReceipt = trade.proof || images || video ? 'seller' : 'buyer'
    // A given verdict comes first. If the payment wasn't declared before the appeal, nobody is at
    // fault.
    const guilty = atFault ?? (filed.statusBefore === tradeStatus.paid ? byReceipt : 'nobody')
    // The buyer gets the coins only if the seller is at fault; with 'nobody' they go back to the
    // seller.
    const verdict: Verdict = {
      atFault: guilty,
      coinsTo: guilty === 'seller' ? 'buyer' : 'seller',
      reason: verdicts[guilty],
    }
    trades.decide(trade, verdict)
  }

  function greet(trade: Trade): void {
    const { merchant } = trade
    if (merchant.bot) replyLater(trade, merchant, 0)
  }
  function replyLater(trade: Trade, from: Trader, place: number): void {
    const speed = from.bot && delaysInSeconds[from.bot.temper]
    // No phrase at this place means no reply, as does a sender without a speed.
    const phrase = phrases[sideIn(trade, from)][place]
    if (speed && phrase)
      clock.after(randomDelay(speed.answer), () => {
        const language = languageIn(trade)
        chat.send(trade, from, language ? inLanguage(phrase, language) : phrase)
      })
  }
  chat.onSent((trade, from, text) => {
    const other = partnerOf(trade, from)
    // Bots answer members only, so two bots can't keep a conversation going.
    if (from.bot || !other.bot) return
    const side = sideIn(trade, from)
    // The text is compared with all translations, so the language doesn't matter. Free text gives
    // −1, which has no entry in `replies`, and gets phrase 1.
    const place = phrases[side].findIndex((phrase) => Object.values(phrase).includes(text))
    replyLater(trade, other, replies[side][place] ?? 1)
  })

  /** Every few minutes a bot considers the ad, and accepts a part of it if the price is fair. */
  function scheduleVisit(ad: Ad, when: readonly [number, number]): void {
    schedule(ad.no, randomDelay(when), () => {
      // Ends the chain of visits; `onOnline` starts a new one when the ad returns.
      if (!ad.isOnline) return
      const { owner, terms } = ad
      const own = trades.all().filter(({ merchant }) => merchant === owner)
      // One running order from a bot per ad is enough.
      const isBusy = own.some((trade) => trade.ad === ad && trade.taker.bot && isRunning(trade))
      // Orders that an absent owner can't pay would only ruin their completion rate.
      const isAway = own.some(({ endedAt = 0 }) => endedAt > owner.seenAt)
      // The distance from the reference as a share: 7.14 against 7.00 is 0.02, fair for a sell ad.
      // For a buy ad the sign turns, so paying above the reference is welcome and paying over 3%
      // below it isn't.
      const worse = ads.priceOf(ad).div(prices.reference(terms.coin)).minus(1).toNumber()
      const isFair = (terms.side === 'seller' ? worse : -worse) <= maxPriceGap
      if (!isBusy && !isAway && isFair) visit(ad)
      // Also after a visit that was skipped or failed, so the ad gets another chance.
      scheduleVisit(ad, nextVisitSeconds)
    })
  }
  function visit(ad: Ad): boolean {
    const payTypes = ads.payTypesOf(ad)
    const [min, max] = [ad.terms.minOrder, ads.maxOrderOf(ad)]
    // Only quick bots that share a pay type with the ad come into question.
    const visitor = pickOne(
      traders.bots.filter(
        ({ bot }) => bot?.temper === 'quick' && bot.payTypes.some((pay) => payTypes.includes(pay)),
      ),
    )
    // The money goes to the seller, so the account is the owner's for a sell ad and the visitor's
    // for a buy ad.
    const accounts =
      ad.terms.side === 'seller' ? ads.paymentMethodsOf(ad) : visitor ? paymentMethods.of(visitor.id) : []
    const paymentMethod = pickOne(
      accounts.filter(
        ({ payType }) => payTypes.includes(payType) && visitor?.bot?.payTypes.includes(payType),
      ),
    )
    if (!visitor || !paymentMethod || max.lessThan(min)) return false
    // Squaring favours small orders: between 100 and 1,000, a random 0.6 gives 100 + 900 × 0.36 =
    // 424, rounded to 420.
    const wanted = toDecimal(min.plus(max.minus(min).times(random() ** 2)).toSignificantDigits(2))
    // Rounding can leave the limits, as when 104 becomes 100 under a minimum of 104.
    const sum = wanted.lessThan(min) ? min : wanted.greaterThan(max) ? max : wanted
    // Tells a trade, which has a number, from a refusal.
    return 'no' in trades.place({ ad, taker: visitor, paymentMethod, sum, price: ads.priceOf(ad) })
  }
  ads.onOnline((ad) => {
    if (!ad.owner.bot) scheduleVisit(ad, firstVisitSeconds)
  })

  return {
    move(next: BotMove): void {
      // Collected before anything moves, since each step changes the status that the filter reads.
      const waiting = trades.all().filter((trade) => isRunning(trade) && nextTrader(trade)?.bot)
      nextMove = waiting.length ? undefined : next
      for (const trade of waiting) {
        const trader = nextTrader(trade)
        // Needed for 'waits' above all: without its plan, the bot does nothing more at this step.
        cancel(trade.no)
        if (trader && next === 'acts') step(trade, trader)
        if (trader && next === 'appeals') appeal(trade, trader)
      }
    },
    judge(atFault: AtFault): void {
      const open = trades.all().filter(({ status }) => status === tradeStatus.appealed)
      // Open appeals are judged at once; without any, the verdict is kept for the next one.
      nextVerdict = open.length ? undefined : atFault
      for (const trade of open) decide(trade, atFault)
    },
    // Tries the owner's open ads until one gets an order, without the checks for price, absence
    // and running orders that scheduled visits make.
    visit: (owner: Trader): boolean =>
      ads.all().some((ad) => ad.owner === owner && ads.isOpen(ad) && visit(ad)),
  }
}
