import type { Decimal } from 'decimal.js'
import type { Clock } from '../core/clock'
import { fiatRate } from '../markets/rates'
import { toDecimal } from '../money/amounts'
import type { Coins } from '../money/coins'

const priceDecimals = 2
/** Maximum distances from the coin's price: of fixed prices, and of floating ones. */
export const maxPriceGap = 0.2
export const maxFloatRate = 0.1

export type Prices = ReturnType<typeof createPrices>

/** Prices in the fiat currency. They fluctuate around the exchange's own rate. */
export function createPrices(clock: Pick<Clock, 'now'>, coins: Pick<Coins, 'price'>) {
  const reference = (coin: string): Decimal => {
    const minutes = clock.now() / 60_000
    const premium = 0.0035 * Math.sin(minutes / 47) + 0.0015 * Math.sin(minutes / 5.3)
    const price = (fiatRate('cny') ?? 0) * coins.price(coin) * (1 + premium)
    return toDecimal(price.toFixed(4))
  }
  return {
    reference,
    /** Based on the rounded price that the ad's form shows. */
    floating: (coin: string, rate: Decimal): Decimal =>
      reference(coin).toDecimalPlaces(priceDecimals).times(rate.plus(1)).toDecimalPlaces(priceDecimals),
  }
}
