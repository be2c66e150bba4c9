/*
 * Fills the market with the bots' ads, for each coin and each side. Every bot first gets its
 * payment methods, which all its ads then share.
 */
import type { TradeSide } from '@common/records/c2c/sides'
import { toDecimal } from '../money/amounts'
import type { AdBook } from './adBook'
import type { Bot } from './bots'
import type { PaymentMethods } from './paymentMethods'
import type { Traders } from './traders'

/**
 * Bots state their size in USDT: a size of 100 becomes 700 DIVE.
 */
const coinsPerUsdt: Record<string, number> = { USDT: 1, DIVE: 7 }
export const tradedCoins = Object.keys(coinsPerUsdt)

/** Additional ads have slightly worse prices. */
export function placeBotAds(
  traders: Traders,
  paymentMethods: PaymentMethods,
  ads: AdBook,
  onEachSide = 0,
): void {
  const accounts = new Map(
    traders.bots.map((trader) => [trader, paymentMethods.addForBot(trader).map(({ id }) => id)]),
  )
  for (const coin of tradedCoins)
    for (const side of ['seller', 'buyer'] as const) {
      // In coins other than USDT only every third bot takes part, counted over all bots: places 0,
      // 3, 6 and so on.
      const owners = traders.bots.filter(
        ({ bot }, place) => bot && markupOf(bot, side) && (coin === 'USDT' || place % 3 === 0),
      )
      const count = Math.max(owners.length, coin === 'USDT' ? onEachSide : 0)
      for (let place = 0; place < count; place++) {
        const owner = owners[place % owners.length]
        if (!owner?.bot) continue
        const { limits, minutes, remark = '', size } = owner.bot
        // With 3 owners and 5 ads wanted, places 3 and 4 go round to the first two owners again. A
        // seller's markup of 0.5 percent then becomes 0.9, a rate of 0.0090; a buyer's goes down
        // instead.
        const more = Math.floor(place / owners.length) * (side === 'seller' ? 0.4 : -0.4)
        ads.place(owner, {
          side,
          coin,
          rate: toDecimal((((markupOf(owner.bot, side) ?? 0) + more) / 100).toFixed(4)),
          size: toDecimal(size).times(coinsPerUsdt[coin] ?? 1),
          minOrder: toDecimal(limits[0]),
          maxOrder: toDecimal(limits[1]),
          paymentMethods: accounts.get(owner) ?? [],
          minutes,
          remark,
        })
      }
    }
}

const markupOf = ({ sellMarkup, buyMarkup }: Bot, side: TradeSide): number | undefined =>
  side === 'seller' ? sellMarkup : buyMarkup
