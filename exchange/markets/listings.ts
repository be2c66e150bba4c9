import type { Market, Pair, OrderBook } from '@common/records/markets'
import { day } from '../core/clock'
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
  opensAt: number
  announcedAt: number
}

export interface Listing {
  market: Market
  pair: Pair
  id: number
  coin: Coin
  priceScale: number
  /** One lot is 10 to the power of minus this, in the base coin. One contract is one lot. */
  lotScale: number
  tape: Tape
  membersOrders?: () => OrderBook
}

/** Three years of candles for all but the newest coins. */
const historyDays = 1_096
/** Days from the start until each of the coming coins opens, so that one is always due. */
const openingDays = [1 / 72, 1, 3, 10, 30, 100, 365]

export interface ListingOptions {
  seed: number
  now: number
  /** The total number of pairs on both markets. Coins are invented if necessary. */
  pairs?: number
  nextOpeningDelayMs?: number
}

export function createListings(options: ListingOptions): Record<Market, Listing[]> {
  const pairs = options.pairs ?? 0
  const rows = extendTable(Math.round((pairs * 2) / 3))
  const coins = rows.map((row, place) => createCoin(row, place - rows.length, options))
  const spot = coins.map((coin, place) =>
    createListing('spot', coin, place, rows[place]?.[2] ?? 1, options.seed),
  )

  const contracts = Math.max(150, pairs - rows.length)
  const opened = spot.filter(({ coin }) => !coin.zones.includes('Stable'))
  const coming = opened.slice(-comingCoins)
  const contract = [...opened.slice(0, contracts - coming.length), ...coming].map(({ coin, id }) =>
    createListing('contract', coin, id - 1, rows[id - 1]?.[2] ?? 1, options.seed),
  )
  return { spot, contract }
}

/** `fromEnd` is the row's position from the end of the table: -1 is the last one. */
function createCoin(row: CoinRow, fromEnd: number, { now, nextOpeningDelayMs }: ListingOptions): Coin {
  const [code, name, , supply, ...zones] = row
  const today = timeOfSlot(slotAt(now) - (slotAt(now) % slots.day))
  const opening = (place: number) =>
    place === 0 && nextOpeningDelayMs !== undefined
      ? now + nextOpeningDelayMs
      : Math.ceil((now + (openingDays[place] ?? 0) * day) / 60_000) * 60_000
  const coin = { code, name, supply: supply * 1e6, zones }

  const coming = fromEnd + comingCoins
  if (coming >= 0) return { ...coin, opensAt: opening(coming), announcedAt: coming ? opening(coming - 1) : 0 }
  const recent = fromEnd + comingCoins + recentCoins
  const age = recent >= 0 ? 2 + (recentCoins - 1 - recent) * 6 : historyDays
  return { ...coin, opensAt: today - age * day, announcedAt: 0 }
}

function createListing(market: Market, coin: Coin, place: number, price: number, seed: number): Listing {
  const coinSeed = seedOf(coin.code, seed)
  const digits = Math.floor(Math.log10(price))
  const priceScale = fixedPriceScales[coin.code] ?? Math.min(10, Math.max(0, 4 - digits))

  const worth = price * coin.supply
  const turnover = 15 * worth ** 0.65 * (0.6 + noiseAt(coinSeed, 1)) * (market === 'contract' ? 4 : 1)
  // Small enough for every trade of a quiet market. A contract is worth up to 100 USDT.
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
      opensAt: coin.opensAt,
    }),
  }
}

/** Exceptions from the decimals that follow from the price. */
const fixedPriceScales: Partial<Record<string, number>> = { BTC: 2, ETH: 2, TAO: 1, YFI: 0 }

function extendTable(count: number): readonly CoinRow[] {
  const tableEnd = coinTable.length - recentCoins - comingCoins
  const codes = new Set(coinTable.map(([code]) => code))
  const invented: CoinRow[] = []
  for (let number = 0; invented.length + coinTable.length < count; number++) {
    const code = [676, 26, 1].map((weight) => letters[Math.floor(number / weight) % 26]).join('')
    if (codes.has(code)) continue
    const price = Number((10 ** (4 * noiseAt(number, 1) - 3)).toPrecision(4))
    invented.push([code, `${code} Network`, price, Math.ceil((20 + 200 * noiseAt(number, 2)) / price)])
  }
  return [...coinTable.slice(0, tableEnd), ...invented, ...coinTable.slice(tableEnd)]
}

const letters = 'QWERTYUIOPASDFGHJKLZXCVBNM'
