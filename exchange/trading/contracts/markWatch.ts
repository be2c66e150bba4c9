import type { Pair } from '@common/records/markets'
import type { Markets, PriceWatch } from '../../markets'

/** The funding that is still to be paid never takes a mark price further from its coin's own price. */
const farthest = 0.0012

/** Waits for a mark price as `markets.watch` does for a trade: it tells of one, and rests until it is asked again. */
export function watchMark(
  markets: Pick<Markets, 'watch' | 'markPrice'>,
  pair: Pair,
  reached: (price: number) => void,
): PriceWatch {
  let borders: [low: number, high: number] = [-Infinity, Infinity]
  const coin = markets.watch('spot', pair, () => {
    const price = markets.markPrice(pair) ?? 0
    if (price <= borders[0] || price >= borders[1]) reached(price)
    else look()
  })
  const look = () => coin(borders[0] * (1 + farthest), borders[1] * (1 - farthest))
  return (low = -Infinity, high = Infinity) => {
    borders = [low, high]
    look()
  }
}
