import type { Decimal } from 'decimal.js'
import type { Clock } from '../frame/clock'
import { fiatRate } from '../markets/rates'
import { exact } from '../money/amounts'
import type { Coins } from '../money/coins'

/** Prices between people have so many decimals. */
const priceScale = 2
/** How far a fixed price may be from that of the coin, and a floating one in either direction. */
export const widestPrice = 0.2
export const widestRate = 0.1

export type Prices = ReturnType<typeof tradePrices>

/** What coins cost in the currency that people pay each other in. It wanders around the exchange's own rate. */
export function tradePrices(clock: Pick<Clock, 'now'>, coins: Pick<Coins, 'price'>) {
  const reference = (coin: string): Decimal => {
    const minutes = clock.now() / 60_000
    const premium = 0.0035 * Math.sin(minutes / 47) + 0.0015 * Math.sin(minutes / 5.3)
    const price = (fiatRate('cny') ?? 0) * coins.price(coin) * (1 + premium)
    return exact(price.toFixed(4))
  }
  return {
    reference,
    /** From the price that the form of an ad shows, which has no more decimals. */
    floating: (coin: string, rate: Decimal): Decimal =>
      reference(coin).toDecimalPlaces(priceScale).times(rate.plus(1)).toDecimalPlaces(priceScale),
  }
}
