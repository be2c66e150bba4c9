import type { Pair } from '@common/records/markets'
import type { Markets, PriceWatch } from '../../markets'

/** The maximum distance of the mark price from the spot price. */
const maxMarkGap = 0.0012

/** Like `markets.watch`, for the mark price: reports one price, then pauses until called again. */
export function watchMark(
  markets: Pick<Markets, 'watch' | 'markPrice'>,
  pair: Pair,
  reached: (price: number) => void,
): PriceWatch {
  let levels: [low: number, high: number] = [-Infinity, Infinity]
  const coin = markets.watch('spot', pair, () => {
    const price = markets.markPrice(pair) ?? 0
    if (price <= levels[0] || price >= levels[1]) reached(price)
    else watchSpot()
  })
  const watchSpot = () => coin(levels[0] * (1 + maxMarkGap), levels[1] * (1 - maxMarkGap))
  return (low = -Infinity, high = Infinity) => {
    levels = [low, high]
    watchSpot()
  }
}
