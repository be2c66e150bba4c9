import type { PayType } from '@common/records/c2c/payees'
import type { TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../frame/clock'
import type { Refusal } from '../frame/frame'
import { noiseAt } from '../markets/noise'
import { nothing } from '../money/amounts'
import type { Journal } from '../money/journal'
import { free, held, outside } from '../money/purses'
import type { Purse } from '../money/purses'
import { currency } from './payees'
import type { Payee, Payees } from './payees'
import type { Prices } from './prices'
import type { Trader } from './traders'
import { errors } from './words'

/** What a member says when he places an ad. */
export interface AdTerms {
  /** What the member does himself: he buys or he sells. */
  readonly side: TradeSide
  readonly coin: string
  /** Either he says what a coin costs, or how far he stays from its price. */
  readonly price?: Decimal
  readonly rate?: Decimal
  /** In coins. */
  readonly size: Decimal
  /** Of one order, in the currency. */
  readonly least: Decimal
  readonly most: Decimal
  readonly payees: readonly number[]
  readonly minutes: number
  readonly remark: string
  readonly days?: number
  readonly trades?: number
}

export interface Ad {
  readonly id: number
  readonly no: string
  readonly owner: Trader
  readonly createdAt: number
  terms: AdTerms
  isOnline: boolean
  isTrading: boolean
  /** Coins: what is still on offer, what running orders hold, what has changed hands, and for how much. */
  left: Decimal
  tied: Decimal
  traded: Decimal
  turnover: Decimal
}

/** Forms ask for the price every 45 seconds. */
const quoteLife = 60_000

export type AdBook = ReturnType<typeof openAdBook>

interface Dependencies {
  clock: Clock
  ledger: Journal
  payees: Pick<Payees, 'byId'>
  prices: Prices
}

/** All ads. The coins that a member sells lie aside for as long as his ad is on the market. */
export function openAdBook({ clock, ledger, payees, prices }: Dependencies) {
  const book = new Map<string, Ad>()
  const listeners: ((ad: Ad) => void)[] = []
  /** By ad and reader: the price that he was told last. */
  const quotes = new Map<string, { price: Decimal; terms: AdTerms; until: number }>()
  let count = 0

  /** Where the coins of an ad that sells come from, and go back to when an order on it fails. */
  const purseOf = ({ owner, no: number }: Ad): Purse =>
    owner.character ? outside.market : held(owner.id, `ad ${number}`)

  /** Lays the coins aside, or gives them back. */
  function setOnline(ad: Ad, isOnline: boolean): Refusal | undefined {
    const { owner, terms, left } = ad
    if (terms.side === 'seller' && !owner.character) {
      const [from, to] = isOnline ? [free(owner.id), purseOf(ad)] : [purseOf(ad), free(owner.id)]
      const refusal = ledger.move(from, to, terms.coin, left)
      if (refusal) return refusal
    }
    ad.isOnline = isOnline
    ad.isTrading = isOnline
    if (isOnline) listeners.forEach((hear) => hear(ad))
    return undefined
  }

  function place(owner: Trader, terms: AdTerms): Ad | Refusal {
    count += 1
    const ad: Ad = {
      id: count,
      no: `A${String(clock.now()).slice(0, 10)}${String(count).padStart(4, '0')}`,
      owner,
      createdAt: clock.now(),
      terms,
      isOnline: false,
      isTrading: false,
      left: terms.size,
      tied: nothing,
      traded: nothing,
      turnover: nothing,
    }
    const refusal = setOnline(ad, true)
    if (refusal) return refusal
    book.set(ad.no, ad)
    return ad
  }

  /** Strangers trade with the characters, too: what they have left comes and goes. */
  function leftOf({ id, owner, terms, left, tied }: Ad): Decimal {
    if (!owner.character) return left
    const taken = noiseAt(id, Math.floor(clock.now() / 180_000 + id / 7)) * 0.6
    const rest = terms.size
      .times(1 - taken)
      .minus(tied)
      .toDecimalPlaces(2)
    return rest.isNegative() ? nothing : rest
  }
  const priceOf = ({ terms: { coin, price, rate } }: Ad): Decimal =>
    price ?? prices.floating(coin, rate ?? nothing)

  const payeesOf = ({ terms }: Ad): Payee[] => terms.payees.flatMap((id) => payees.byId(id) ?? [])

  return {
    currency,
    all: (): Ad[] => [...book.values()],
    onOnline: (hear: (ad: Ad) => void) => void listeners.push(hear),
    find: (number = ''): Ad | undefined => book.get(number),
    /** Can it be taken? An owner who can't release his coins now sells none. */
    isOpen: ({ isOnline, isTrading, terms, owner }: Ad): boolean =>
      isOnline && isTrading && !(terms.side === 'seller' && owner.isLocked),
    place,
    purseOf,
    leftOf,
    priceOf,
    payeesOf,
    payTypesOf: (ad: Ad): PayType[] => payeesOf(ad).map(({ payType }) => payType),
    /** The terms that a taker has seen hold for his order for a while. */
    quote(ad: Ad, reader: Trader): void {
      quotes.set(`${ad.no} ${reader.id}`, {
        price: priceOf(ad),
        terms: ad.terms,
        until: clock.now() + quoteLife,
      })
    },
    /** Other terms hold for everybody from then on: a taker who has only seen the old ones has to look again. */
    priceFor(ad: Ad, reader: Trader): Decimal | Refusal {
      const quote = quotes.get(`${ad.no} ${reader.id}`)
      if (quote && quote.terms !== ad.terms) return errors.otherTerms
      return quote && quote.until > clock.now() ? quote.price : priceOf(ad)
    },
    /** The most that one order may cost now. */
    mostOf(ad: Ad): Decimal {
      const rest = leftOf(ad).times(priceOf(ad)).toDecimalPlaces(0)
      return rest.lessThan(ad.terms.most) ? rest : ad.terms.most
    },

    toggle(ad: Ad): Refusal | undefined {
      if (ad.isOnline && !ad.tied.isZero()) return errors.running
      if (!ad.isOnline && !payeesOf(ad).length) return errors.unknownAccount
      return setOnline(ad, !ad.isOnline)
    },
    edit(ad: Ad, terms: AdTerms): Refusal | undefined {
      if (ad.isOnline) return errors.offlineFirst
      // Once placed, it stays an ad of that side and coin.
      const { terms: old, left } = ad
      ad.terms = { ...terms, side: old.side, coin: old.coin }
      ad.left = terms.size
      const refusal = setOnline(ad, true)
      if (refusal) Object.assign(ad, { terms: old, left })
      return refusal
    },
    remove(ad: Ad): Refusal | undefined {
      if (ad.isOnline) return errors.offlineFirst
      book.delete(ad.no)
      return undefined
    },

    /** An order takes coins off the offer, and either gives them back or trades them. */
    tie(ad: Ad, amount: Decimal): void {
      ad.tied = ad.tied.plus(amount)
      ad.left = ad.left.minus(amount)
    },
    giveBack(ad: Ad, amount: Decimal): void {
      ad.tied = ad.tied.minus(amount)
      ad.left = ad.left.plus(amount)
    },
    settle(ad: Ad, amount: Decimal, sum: Decimal): void {
      ad.tied = ad.tied.minus(amount)
      ad.traded = ad.traded.plus(amount)
      ad.turnover = ad.turnover.plus(sum)
      // Characters fill up what they have sold or bought.
      if (ad.owner.character) ad.left = ad.left.plus(amount)
    },
  }
}
