import type { Market, Pair, TradePlate } from '@common/records/markets'
import { day } from '../frame/clock'
import { coinTable, comingCoins, recentCoins } from './coinTable'
import type { CoinRow } from './coinTable'
import { noiseAt, seedOf } from './noise'
import { slotAt, slots, Tape, timeOfSlot } from './tape'

export interface Coin {
  code: string
  name: string
  /** In circulation. */
  supply: number
  zones: readonly string[]
  /** Start of trading on both markets, in ms. */
  opens: number
  /** From when on the coin stands in the lists. */
  announced: number
}

/** One pair of one market. */
export interface Listing {
  market: Market
  pair: Pair
  /** Contracts go by it in every order. */
  id: number
  coin: Coin
  /** Decimals of its prices. */
  priceScale: number
  /** A lot is 10 to the power of minus this, in the base coin; a contract is one lot. */
  lotScale: number
  tape: Tape
  /** What members have ordered and not got yet. */
  membersOrders?: () => TradePlate
}

/** Three years of candles for all but the newest coins. */
const oldestTrade = 1_096
/** How long after the start each of the coming coins opens: one is always still to come. */
const openings = [1 / 72, 1, 3, 10, 30, 100, 365]

export interface ListingOptions {
  seed: number
  now: number
  /** For more pairs than there are coins: both markets together, two of three on the spot market. */
  pairs?: number
  /** Until the first of the coming coins opens, in ms. */
  nextOpening?: number
}

export function makeListings(options: ListingOptions): Record<Market, Listing[]> {
  const pairs = options.pairs ?? 0
  const rows = enoughCoins(Math.round((pairs * 2) / 3))
  const coins = rows.map((row, place) => makeCoin(row, place - rows.length, options))
  const spot = coins.map((coin, place) => listing('spot', coin, place, rows[place]?.[2] ?? 1, options.seed))

  const contracts = Math.max(150, pairs - rows.length)
  const opened = spot.filter(({ coin }) => !coin.zones.includes('Stable'))
  const coming = opened.slice(-comingCoins)
  const contract = [...opened.slice(0, contracts - coming.length), ...coming].map(({ coin, id }) =>
    listing('contract', coin, id - 1, rows[id - 1]?.[2] ?? 1, options.seed),
  )
  return { spot, contract }
}

/** `fromEnd` counts the table's places from its end: -1 is the last one. */
function makeCoin(row: CoinRow, fromEnd: number, { now, nextOpening }: ListingOptions): Coin {
  const [code, name, , supply, ...zones] = row
  const today = timeOfSlot(slotAt(now) - (slotAt(now) % slots.day))
  const opening = (place: number) =>
    place === 0 && nextOpening !== undefined
      ? now + nextOpening
      : Math.ceil((now + (openings[place] ?? 0) * day) / 60_000) * 60_000
  const coin = { code, name, supply: supply * 1e6, zones }

  const coming = fromEnd + comingCoins
  if (coming >= 0) return { ...coin, opens: opening(coming), announced: coming ? opening(coming - 1) : 0 }
  const recent = fromEnd + comingCoins + recentCoins
  const age = recent >= 0 ? 2 + (recentCoins - 1 - recent) * 6 : oldestTrade
  return { ...coin, opens: today - age * day, announced: 0 }
}

function listing(market: Market, coin: Coin, place: number, price: number, seed: number): Listing {
  const coinSeed = seedOf(coin.code, seed)
  const digits = Math.floor(Math.log10(price))
  const priceScale = ownPriceScales[coin.code] ?? Math.min(10, Math.max(0, 4 - digits))

  const worth = price * coin.supply
  const turnover = 15 * worth ** 0.65 * (0.6 + noiseAt(coinSeed, 1)) * (market === 'contract' ? 4 : 1)
  // Small enough that even a quiet market deals some in every trade. A contract is worth up to 100 USDT.
  const lotWorth = Math.min(market === 'contract' ? 100 : 1, turnover / (8 * slots.day))
  const smallest = -Math.floor(Math.log10(lotWorth / price))
  const lotScale = market === 'contract' ? smallest : Math.max(0, smallest)

  const level = price * 10 ** priceScale
  return {
    market,
    pair: `${coin.code}/USDT`,
    id: place + 1,
    coin,
    priceScale,
    lotScale,
    tape: new Tape({
      seed: coinSeed,
      ownSeed: seedOf(market, coinSeed),
      level,
      premium: market === 'contract' ? Math.round(level * 0.0004 * (noiseAt(coinSeed, 2) - 0.4)) : 0,
      volatility: coin.zones.includes('Stable') ? 0.0003 : 0.065 - 0.0085 * (Math.log10(worth) - 7.3),
      lots: (turnover / price) * 10 ** lotScale,
      opens: coin.opens,
    }),
  }
}

/** Decimals that don't follow from the price: everybody quotes the first two with cents. */
const ownPriceScales: Partial<Record<string, number>> = { BTC: 2, ETH: 2, TAO: 1, YFI: 0 }

/** The table, stretched with made-up coins when a larger exchange is wanted. */
function enoughCoins(count: number): readonly CoinRow[] {
  const known = coinTable.length - recentCoins - comingCoins
  const codes = new Set(coinTable.map(([code]) => code))
  const made: CoinRow[] = []
  for (let number = 0; made.length + coinTable.length < count; number++) {
    const code = [676, 26, 1].map((weight) => letters[Math.floor(number / weight) % 26]).join('')
    if (codes.has(code)) continue
    const price = Number((10 ** (4 * noiseAt(number, 1) - 3)).toPrecision(4))
    made.push([code, `${code} Network`, price, Math.ceil((20 + 200 * noiseAt(number, 2)) / price)])
  }
  return [...coinTable.slice(0, known), ...made, ...coinTable.slice(known)]
}

const letters = 'QWERTYUIOPASDFGHJKLZXCVBNM'
