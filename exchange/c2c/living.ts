import { tradeStatus } from '@common/records/c2c/trades'
import type { Frame } from '../frame/frame'
import { inLanguage } from '../frame/wording'
import { exact } from '../money/amounts'
import type { Ad, AdBook } from './adBook'
import type { Temper } from './cast'
import type { Chat } from './chat'
import type { Payees } from './payees'
import { receiptPicture } from './pictures'
import type { Prices } from './prices'
import { phrases, reasons, replies, verdicts } from './chatWords'
import { isRunning, partnerOf, sideIn } from './tradeBook'
import type { Trade, TradeBook, Verdict } from './tradeBook'
import type { Trader, Traders } from './traders'

/** What the other side of the members' orders does next: what it has to, nothing, or it appeals. */
export const moves = ['acts', 'waits', 'appeals'] as const
export type Move = (typeof moves)[number]
/** The side that is at fault. */
export const faulty = ['buyer', 'seller', 'nobody'] as const
export type AtFault = (typeof faulty)[number]

const second = 1000
/** How long each of them takes for a step and for an answer, at least and at most. The absent one never comes. */
const pace: Record<Temper, { step: [number, number]; answer: [number, number] } | undefined> = {
  quick: { step: [8, 24], answer: [2, 5] },
  slow: { step: [150, 260], answer: [40, 90] },
  quarrelsome: { step: [10, 20], answer: [3, 8] },
  absent: undefined,
}
/** When the support decides over an appeal. */
const hearing = 120 * second
/** When a character looks at a member's new ad, and how often after that. */
const firstVisit = [15, 40] as const
const nextVisit = [90, 240] as const
/** No character takes an ad whose price is so much worse than that of the coin. */
const worstPrice = 0.03

interface Dependencies {
  traders: Traders
  payees: Payees
  ads: AdBook
  trades: TradeBook
  prices: Prices
  chat: Chat
}

/** The characters of the market keep their side of an order, or don't; they answer, and take members' ads. */
export function living(context: Frame, { traders, payees, ads, trades, prices, chat }: Dependencies) {
  const { clock, chance } = context
  const between = ([least, most]: readonly [number, number]) =>
    Math.round((least + chance() * (most - least)) * second)
  const any = <Choice>(choices: readonly Choice[]): Choice | undefined =>
    choices[Math.floor(chance() * choices.length)]

  /** By the number of an order or an ad: what happens there next, unless something else does before. */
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
        planned.delete(number)
        act()
      }),
    )
  }

  let nextMove: Move | undefined
  let nextVerdict: AtFault | undefined

  /** Whose step is next. */
  const mover = ({ status, buyer, seller }: Trade): Trader | undefined =>
    status === tradeStatus.unpaid ? buyer : status === tradeStatus.paid ? seller : undefined

  function step(trade: Trade, trader: Trader): void {
    if (trade.status === tradeStatus.unpaid) trades.declarePaid(trade, trader, receiptOf(trade))
    else trades.release(trade, trader)
  }
  function appeal(trade: Trade, by: Trader): void {
    const side = sideIn(trade, by)
    const [reason = ''] = reasons[side]
    const evidence = new Map([[by, { images: receiptOf(trade), video: '', at: clock.now() }]])
    const contact = { type: 1 as const, address: by.uid }
    trades.appeal(trade, { by, reason, text: inLanguage(reason, languageIn(trade)), contact, evidence })
  }
  const receiptOf = ({ sum }: Trade) => receiptPicture(sum.toFixed(2))
  /** The characters speak the language of the member that they trade with. */
  const languageIn = ({ taker, merchant }: Trade) => (taker.character ? merchant : taker).language

  function plan(trade: Trade): void {
    cancel(trade.no)
    const { status, buyer, releaseBy = 0 } = trade
    if (status === tradeStatus.appealed) return schedule(trade.no, hearing, () => decide(trade))
    const trader = mover(trade)
    if (trader === trade.seller && !trader.character && buyer.character)
      return schedule(trade.no, releaseBy - clock.now(), () => appeal(trade, buyer))
    if (!trader?.character) return
    const { temper } = trader.character
    const move = nextMove ?? (temper === 'absent' ? 'waits' : 'acts')
    const isQuarrel = move === 'appeals' || (temper === 'quarrelsome' && !nextMove)
    nextMove = undefined
    if (move === 'waits') return
    const wait = between((pace[temper] ?? pace.quick)?.step ?? [0, 0])
    // A seller who has been paid can say that he hasn't. A buyer only pays.
    const act = isQuarrel && trade.status === tradeStatus.paid ? appeal : step
    schedule(trade.no, wait, () => act(trade, trader))
  }

  trades.onStep((trade, what) => {
    plan(trade)
    if (what === 'placed') greet(trade)
  })

  function decide(trade: Trade, atFault = nextVerdict): void {
    const { appeal: filed, status } = trade
    if (status !== tradeStatus.appealed || !filed) return
    nextVerdict = undefined
    // Unless told otherwise it goes by the receipt that the buyer has shown, if he has.
    const { images, video } = filed.evidence.get(trade.buyer) ?? {}
    const byReceipt = trade.proof || images || video ? 'seller' : 'buyer'
    const guilty = atFault ?? (filed.before === tradeStatus.paid ? byReceipt : 'nobody')
    const verdict: Verdict = {
      atFault: guilty,
      coinsTo: guilty === 'seller' ? 'buyer' : 'seller',
      reason: verdicts[guilty],
    }
    trades.decide(trade, verdict)
  }

  function greet(trade: Trade): void {
    const { merchant } = trade
    if (merchant.character) sayLater(trade, merchant, 0)
  }
  function sayLater(trade: Trade, from: Trader, place: number): void {
    const speed = from.character && pace[from.character.temper]
    const phrase = phrases[sideIn(trade, from)][place]
    if (speed && phrase)
      clock.after(between(speed.answer), () => {
        const language = languageIn(trade)
        chat.say(trade, from, language ? inLanguage(phrase, language) : phrase)
      })
  }
  chat.onSaid((trade, from, text) => {
    const other = partnerOf(trade, from)
    if (from.character || !other.character) return
    const side = sideIn(trade, from)
    const place = phrases[side].findIndex((phrase) => Object.values(phrase).includes(text))
    sayLater(trade, other, replies[side][place] ?? 1)
  })

  /** Characters look at a member's ad every few minutes, and take a part of it if the price is fair. */
  function expectVisitor(ad: Ad, when: readonly [number, number]): void {
    schedule(ad.no, between(when), () => {
      if (!ad.isOnline) return
      const { owner, terms } = ad
      const its = trades.all().filter(({ merchant }) => merchant === owner)
      const isBusy = its.some((trade) => trade.ad === ad && trade.taker.character && isRunning(trade))
      // Orders that an absent owner can't pay would only ruin their completion rate.
      const isAway = its.some(({ endedAt = 0 }) => endedAt > owner.seenAt)
      const worse = ads.priceOf(ad).div(prices.reference(terms.coin)).minus(1).toNumber()
      const isFair = (terms.side === 'seller' ? worse : -worse) <= worstPrice
      if (!isBusy && !isAway && isFair) visit(ad)
      expectVisitor(ad, nextVisit)
    })
  }
  function visit(ad: Ad): boolean {
    const payTypes = ads.payTypesOf(ad)
    const [least, most] = [ad.terms.least, ads.mostOf(ad)]
    const visitor = any(
      traders.cast.filter(
        ({ character }) =>
          character?.temper === 'quick' && character.pays.some((pay) => payTypes.includes(pay)),
      ),
    )
    const accounts = ad.terms.side === 'seller' ? ads.payeesOf(ad) : visitor ? payees.of(visitor.id) : []
    const payee = any(
      accounts.filter(
        ({ payType }) => payTypes.includes(payType) && visitor?.character?.pays.includes(payType),
      ),
    )
    if (!visitor || !payee || most.lessThan(least)) return false
    const wanted = exact(least.plus(most.minus(least).times(chance() ** 2)).toSignificantDigits(2))
    const sum = wanted.lessThan(least) ? least : wanted.greaterThan(most) ? most : wanted
    return 'no' in trades.place({ ad, taker: visitor, payee, sum, price: ads.priceOf(ad) })
  }
  ads.onOnline((ad) => {
    if (!ad.owner.character) expectVisitor(ad, firstVisit)
  })

  return {
    /** In the orders that wait for a character now, or else in the next one. */
    move(next: Move): void {
      const waiting = trades.all().filter((trade) => isRunning(trade) && mover(trade)?.character)
      nextMove = waiting.length ? undefined : next
      for (const trade of waiting) {
        const trader = mover(trade)
        cancel(trade.no)
        if (trader && next === 'acts') step(trade, trader)
        if (trader && next === 'appeals') appeal(trade, trader)
      }
    },
    /** Over the appeals that are open now, or else over the next one. */
    judge(atFault: AtFault): void {
      const open = trades.all().filter(({ status }) => status === tradeStatus.appealed)
      nextVerdict = open.length ? undefined : atFault
      for (const trade of open) decide(trade, atFault)
    },
    /** A character takes one of the member's ads at once. */
    visit: (owner: Trader): boolean =>
      ads.all().some((ad) => ad.owner === owner && ads.isOpen(ad) && visit(ad)),
  }
}
