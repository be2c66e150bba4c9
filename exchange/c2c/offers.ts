import type { TradeSide } from '@common/records/c2c/sides'
import { exact } from '../money/amounts'
import type { AdBook } from './adBook'
import type { Character } from './cast'
import type { Payees } from './payees'
import type { Traders } from './traders'

/** How many coins a character trades for each USDT that he would trade. */
const sizes: Record<string, number> = { USDT: 1, DIVE: 7 }
export const tradedCoins = Object.keys(sizes)

/**
 * The characters open their trades: each has an ad on every side that he trades on. More ads than that are a little
 * worse each time.
 */
export function openMarket(traders: Traders, payees: Payees, ads: AdBook, onEachSide = 0): void {
  const accounts = new Map(traders.cast.map((trader) => [trader, payees.open(trader).map(({ id }) => id)]))
  for (const coin of tradedCoins)
    for (const side of ['seller', 'buyer'] as const) {
      const willing = traders.cast.filter(
        ({ character }, place) =>
          character && awayOf(character, side) && (coin === 'USDT' || place % 3 === 0),
      )
      const count = Math.max(willing.length, coin === 'USDT' ? onEachSide : 0)
      for (let place = 0; place < count; place++) {
        const owner = willing[place % willing.length]
        if (!owner?.character) continue
        const { limits, minutes, remark = '', size } = owner.character
        const more = Math.floor(place / willing.length) * (side === 'seller' ? 0.4 : -0.4)
        ads.place(owner, {
          side,
          coin,
          rate: exact((((awayOf(owner.character, side) ?? 0) + more) / 100).toFixed(4)),
          size: exact(size).times(sizes[coin] ?? 1),
          least: exact(limits[0]),
          most: exact(limits[1]),
          payees: accounts.get(owner) ?? [],
          minutes,
          remark,
        })
      }
    }
}

const awayOf = ({ sells, buys }: Character, side: TradeSide): number | undefined =>
  side === 'seller' ? sells : buys
