import type { TradeSide } from '@common/records/c2c/sides'
import type { Decimal } from 'decimal.js'
import type { Clock } from '../core/clock'

const quoteLifetimeMs = 45_000

interface Quote {
  readonly price: Decimal
  readonly until: number
}

type QuoteKey = readonly [member: number, coin: string, side: TradeSide]

export type DeskPrices = ReturnType<typeof createDeskPrices>

/** In yuan, with a margin on the market price. */
export function createDeskPrices(
  clock: Pick<Clock, 'now'>,
  price: (coin: string) => Decimal,
  margin: number,
) {
  const quotes = new Map<string, Quote[]>()

  function currentPrice(coin: string, side: TradeSide): Decimal {
    const exact = price(coin).times(side === 'buyer' ? 1 + margin : 1 - margin)
    return exact.toDecimalPlaces(exact.lessThan(10) ? 3 : 2)
  }
  const validQuotes = (key: QuoteKey) =>
    (quotes.get(key.join(' ')) ?? []).filter(({ until }) => until >= clock.now())

  return {
    currentPrice,
    /** Guarantees the price to the member for a while. */
    quote(...key: QuoteKey): Decimal {
      const [, coin, side] = key
      const price = currentPrice(coin, side)
      const others = validQuotes(key).filter((candidate) => !candidate.price.equals(price))
      quotes.set(key.join(' '), [...others, { price, until: clock.now() + quoteLifetimeMs }])
      return price
    },
    lastQuoted(...key: QuoteKey): Decimal {
      const [, coin, side] = key
      return validQuotes(key).at(-1)?.price ?? currentPrice(coin, side)
    },
    /** Finds the quoted price at which the amount costs this sum, or nothing if it no longer holds. */
    findQuoted(amount: Decimal, sum: Decimal, decimals: number, ...key: QuoteKey): Decimal | undefined {
      const [, coin, side] = key
      /** The form rounds down whichever of the two wasn't typed. */
      const isMatch = (candidate: Decimal) => {
        const difference = amount.times(candidate).minus(sum)
        return difference.lessThan(0.01) && difference.greaterThan(candidate.times(-(10 ** -decimals)))
      }
      return [currentPrice(coin, side), ...validQuotes(key).map((quote) => quote.price)].find(isMatch)
    },
  }
}
