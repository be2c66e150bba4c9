/*
 * Keeps the ads between members, the coins held for them and the prices that readers were quoted.
 * Going online moves the coins of a member's sell ad from the free account to one held for that
 * ad; going offline moves the remaining ones back. An order's coins pass through `reserve` and
 * then through either `giveBack` or `settle` with the same amount. Those three change only the
 * ad's counters, not the ledger.
 */
import type { PayType } from '@common/records/c2c/paymentMethods'
import type { TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../core/clock'
import type { Refusal } from '../core/context'
import { noiseAt } from '../markets/noise'
import { zero } from '../money/amounts'
import type { Ledger } from '../money/journal'
import { free, held, outside } from '../money/ledgerAccounts'
import type { LedgerAccount } from '../money/ledgerAccounts'
import { currency } from './paymentMethods'
import type { SavedPaymentMethod, PaymentMethods } from './paymentMethods'
import type { Prices } from './prices'
import type { Trader } from './traders'
import { errors } from './words'

/**
 * Never changed in place: `edit` puts a new object on the ad, and `priceFor` recognises other
 * terms by that.
 */
export interface AdTerms {
  /** The owner's side. */
  readonly side: TradeSide
  readonly coin: string
  /** Either a fixed price, or the distance from the coin's price. */
  readonly price?: Decimal
  readonly rate?: Decimal
  /** In coins. */
  readonly size: Decimal
  /** Limits of one order, in the currency. */
  readonly minOrder: Decimal
  readonly maxOrder: Decimal
  readonly paymentMethods: readonly number[]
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
  /**
   * May be off while the ad is online: the ad is then closed to takers, but its coins stay held.
   */
  isTrading: boolean
  /** In coins: still on offer, held by running orders, traded; and the turnover in the currency. */
  remaining: Decimal
  reserved: Decimal
  traded: Decimal
  turnover: Decimal
}

/** Forms refresh the price every 45 seconds. */
const quoteLifetimeMs = 60_000

export type AdBook = ReturnType<typeof createAdBook>

interface Dependencies {
  clock: Clock
  ledger: Ledger
  paymentMethods: Pick<PaymentMethods, 'byId'>
  prices: Prices
}

/** The coins of a member's sell ad are held while it is online. */
export function createAdBook({ clock, ledger, paymentMethods, prices }: Dependencies) {
  const book = new Map<string, Ad>()
  const listeners: ((ad: Ad) => void)[] = []
  // Keyed by ad and reader, so a new quote for the same pair replaces the old one.
  const quotes = new Map<string, { price: Decimal; terms: AdTerms; until: number }>()
  let adCount = 0

  // Each member's ad has a held account of its own, so two ads of one owner can't use each other's
  // coins.
  const accountOf = ({ owner, no: number }: Ad): LedgerAccount =>
    owner.bot ? outside.market : held(owner.id, `ad ${number}`)

  // The ledger moves first and the flags follow, so a refusal leaves the ad as it was. Buy ads and
  // bots' ads move nothing here. Listeners hear of an ad each time it goes online, also after an
  // edit.
  function setOnline(ad: Ad, isOnline: boolean): Refusal | undefined {
    const { owner, terms, remaining } = ad
    if (terms.side === 'seller' && !owner.bot) {
      const [from, to] = isOnline ? [free(owner.id), accountOf(ad)] : [accountOf(ad), free(owner.id)]
      const refusal = ledger.move(from, to, terms.coin, remaining)
      if (refusal) return refusal
    }
    ad.isOnline = isOnline
    ad.isTrading = isOnline
    if (isOnline) listeners.forEach((listener) => listener(ad))
    return undefined
  }

  function place(owner: Trader, terms: AdTerms): Ad | Refusal {
    adCount += 1
    // The number joins the seconds of the clock and the count: the first ad at 1,700,000,000,000
    // ms gets A1700000000 followed by 0001.
    const ad: Ad = {
      id: adCount,
      no: `A${String(clock.now()).slice(0, 10)}${String(adCount).padStart(4, '0')}`,
      owner,
      createdAt: clock.now(),
      terms,
      isOnline: false,
      isTrading: false,
      remaining: terms.size,
      reserved: zero,
      traded: zero,
      turnover: zero,
    }
    // A refused ad doesn't enter the book, though its count is used up. Listeners run before the
    // ad can be found there.
    const refusal = setOnline(ad, true)
    if (refusal) return refusal
    book.set(ad.no, ad)
    return ad
  }

  /** Other traders use up a part of each bot's ad over time. */
  function remainingOf({ id, owner, terms, remaining, reserved }: Ad): Decimal {
    if (!owner.bot) return remaining
    // The share changes every three minutes; `id / 7` shifts that moment from ad to ad.
    const taken = noiseAt(id, Math.floor(clock.now() / 180_000 + id / 7)) * 0.6
    // Starts from the full size, not from `remaining`. With a size of 1,000, noise of 0.5 and 200
    // reserved, 1,000 × 0.7 − 200 leaves 500. Reservations can exceed what the noise leaves, hence
    // the zero below.
    const rest = terms.size
      .times(1 - taken)
      .minus(reserved)
      .toDecimalPlaces(2)
    return rest.isNegative() ? zero : rest
  }
  const priceOf = ({ terms: { coin, price, rate } }: Ad): Decimal =>
    price ?? prices.floating(coin, rate ?? zero)

  // Ids that `byId` doesn't find drop out, so the list can be empty although the terms name some.
  const paymentMethodsOf = ({ terms }: Ad): SavedPaymentMethod[] =>
    terms.paymentMethods.flatMap((id) => paymentMethods.byId(id) ?? [])

  return {
    currency,
    all: (): Ad[] => [...book.values()],
    onOnline: (listener: (ad: Ad) => void) => void listeners.push(listener),
    find: (number = ''): Ad | undefined => book.get(number),
    // A locked owner closes his sell ads only; his purchases stay open.
    isOpen: ({ isOnline, isTrading, terms, owner }: Ad): boolean =>
      isOnline && isTrading && !(terms.side === 'seller' && owner.isLocked),
    place,
    accountOf,
    remainingOf,
    priceOf,
    paymentMethodsOf,
    payTypesOf: (ad: Ad): PayType[] => paymentMethodsOf(ad).map(({ payType }) => payType),
    /** Guarantees the terms that the taker has seen for a while. */
    quote(ad: Ad, reader: Trader): void {
      quotes.set(`${ad.no} ${reader.id}`, {
        price: priceOf(ad),
        terms: ad.terms,
        until: clock.now() + quoteLifetimeMs,
      })
    },
    // Other terms are refused even after the quote has run out, since that check comes first.
    // Without a quote, or with an old one, the current price counts.
    priceFor(ad: Ad, reader: Trader): Decimal | Refusal {
      const quote = quotes.get(`${ad.no} ${reader.id}`)
      if (quote && quote.terms !== ad.terms) return errors.otherTerms
      return quote && quote.until > clock.now() ? quote.price : priceOf(ad)
    },
    // In whole units of the currency: 12.5 coins at 7.21 are 90.125, so 90, unless the owner's
    // limit is lower.
    maxOrderOf(ad: Ad): Decimal {
      const rest = remainingOf(ad).times(priceOf(ad)).toDecimalPlaces(0)
      return rest.lessThan(ad.terms.maxOrder) ? rest : ad.terms.maxOrder
    },

    // Going offline has to wait until no coins are reserved, and going online needs at least one
    // payment method that still exists.
    toggle(ad: Ad): Refusal | undefined {
      if (ad.isOnline && !ad.reserved.isZero()) return errors.running
      if (!ad.isOnline && !paymentMethodsOf(ad).length) return errors.unknownAccount
      return setOnline(ad, !ad.isOnline)
    },
    // Works on an offline ad and puts it online again at once. Side and coin stay as they were,
    // whatever the new terms say.
    edit(ad: Ad, terms: AdTerms): Refusal | undefined {
      if (ad.isOnline) return errors.offlineFirst
      const { terms: old, remaining } = ad
      ad.terms = { ...terms, side: old.side, coin: old.coin }
      // Can be replaced outright, because `toggle` lets an ad go offline only with nothing
      // reserved.
      ad.remaining = terms.size
      const refusal = setOnline(ad, true)
      if (refusal) {
        // `setOnline` reads both from the ad, so they had to be set before the attempt. Restoring
        // the same terms object also keeps earlier quotes valid.
        ad.terms = old
        ad.remaining = remaining
      }
      return refusal
    },
    remove(ad: Ad): Refusal | undefined {
      if (ad.isOnline) return errors.offlineFirst
      book.delete(ad.no)
      return undefined
    },

    // Doesn't check that the amount fits; the caller has to know.
    reserve(ad: Ad, amount: Decimal): void {
      ad.reserved = ad.reserved.plus(amount)
      ad.remaining = ad.remaining.minus(amount)
    },
    giveBack(ad: Ad, amount: Decimal): void {
      ad.reserved = ad.reserved.minus(amount)
      ad.remaining = ad.remaining.plus(amount)
    },
    settle(ad: Ad, amount: Decimal, sum: Decimal): void {
      ad.reserved = ad.reserved.minus(amount)
      ad.traded = ad.traded.plus(amount)
      ad.turnover = ad.turnover.plus(sum)
      // Bots restock what they have traded.
      if (ad.owner.bot) ad.remaining = ad.remaining.plus(amount)
    },
  }
}
