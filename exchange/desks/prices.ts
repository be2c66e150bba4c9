import type { TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../frame/clock'

/** A price that a member has seen holds for him so long, in ms. */
const validity = 45_000

interface Quote {
  readonly price: Decimal
  readonly until: number
}

/** The member who wants to know, of which coin, and what he would do. */
type Asked = readonly [member: number, coin: string, side: TradeSide]

export type DeskPrices = ReturnType<typeof deskPrices>

/** What one desk takes and gives for a coin, in yuan: a fraction more and less than what it costs elsewhere. */
export function deskPrices(clock: Pick<Clock, 'now'>, price: (coin: string) => Decimal, margin: number) {
  /** The newest last. */
  const quotes = new Map<string, Quote[]>()

  function now(coin: string, side: TradeSide): Decimal {
    const exact = price(coin).times(side === 'buyer' ? 1 + margin : 1 - margin)
    return exact.toDecimalPlaces(exact.lessThan(10) ? 3 : 2)
  }
  const standing = (asked: Asked) =>
    (quotes.get(asked.join(' ')) ?? []).filter(({ until }) => until >= clock.now())

  return {
    now,
    /** The price of this moment, to which the member may hold the desk. */
    quote(...asked: Asked): Decimal {
      const [, coin, side] = asked
      const price = now(coin, side)
      const others = standing(asked).filter((each) => !each.price.equals(price))
      quotes.set(asked.join(' '), [...others, { price, until: clock.now() + validity }])
      return price
    },
    /** The price that the member has seen last. */
    seen(...asked: Asked): Decimal {
      const [, coin, side] = asked
      return standing(asked).at(-1)?.price ?? now(coin, side)
    },
    /** The price at which so many coins make that sum; nothing when it doesn't hold any more. */
    behind(amount: Decimal, sum: Decimal, decimals: number, ...asked: Asked): Decimal | undefined {
      const [, coin, side] = asked
      /** The one that wasn't typed was cut to its last decimal, and never rounded up. */
      const isMeant = (each: Decimal) => {
        const tooMany = amount.times(each).minus(sum)
        return tooMany.lessThan(0.01) && tooMany.greaterThan(each.times(-(10 ** -decimals)))
      }
      return [now(coin, side), ...standing(asked).map((quote) => quote.price)].find(isMeant)
    },
  }
}
