import type { Decimal } from '@common/numbers/decimal'
import type { TradeSide } from '@common/records/c2c/sides'
import type { DeskCard, HouseTerms, PartnerTerms } from '@common/records/desks'
import type { DecimalValue } from '@common/records/wallets'
import { findBrokenLimit, type Limits } from '../../deals/amounts'
import type { AmountField } from '../../deals/useAmountPair'

/** What a desk buys and sells. Each of the two says it in its own way. */
export interface DeskTerms {
  coins: readonly DeskCoin[]
  currencies: readonly DeskCurrency[]
  /** Where the money of a sale goes, once the member has said so. */
  card?: DeskCard
  /** Does it take purchases, and sales? */
  isOpen: Readonly<Record<TradeSide, boolean>>
}

export interface DeskCoin {
  unit: string
  name?: string
  picture?: string
  /** Of one coin, for its buyer and for its seller. */
  price: Readonly<Record<TradeSide, DecimalValue>>
  /** As fractions of the coins. */
  fee: Readonly<Record<TradeSide, DecimalValue>>
  decimals: number
  /** Of one sale, in the coin. */
  saleLimits?: Limits
}

export interface DeskCurrency {
  unit: string
  name?: string
  picture?: string
  /** As many as a member can type. */
  decimals: number
  /** Of one order. */
  limits: Readonly<Partial<Record<TradeSide, Limits>>>
}

/** A card without a number is none. */
export const validCard = (card?: DeskCard): DeskCard | undefined => (card?.bankCardNo ? card : undefined)

type CoinRecord = HouseTerms['coinList'][number] | PartnerTerms['coinList'][number]

const coinOf = (coin: CoinRecord, language: string): DeskCoin => ({
  unit: coin.unit.toUpperCase(),
  name: nameIn(language, coin),
  picture: coin.imgUrl,
  price: { buyer: coin.buyPrice, seller: coin.sellPrice },
  fee: { buyer: coin.buyFeeRate ?? 0, seller: coin.sellFeeRate ?? 0 },
  decimals: coin.quantityScale,
  saleLimits: 'minCoinAmount' in coin ? { min: coin.minCoinAmount, max: coin.maxCoinAmount } : undefined,
})

/** The one that the member looks at already, else the first. */
const pickUnit = <Unit extends { unit: string }>(
  units: readonly Unit[],
  current?: string,
): readonly Unit[] =>
  current ? units.filter(({ unit }) => unit.toUpperCase() === current) : units.slice(0, 1)

/** The exchange's own desk trades one coin for one currency, in whichever order it names them. */
export const houseTerms = (
  terms: HouseTerms,
  language = '',
  current: { coin?: string; currency?: string } = {},
): DeskTerms => ({
  coins: pickUnit(terms.coinList, current.coin).map((coin) => coinOf(coin, language)),
  currencies: pickUnit(terms.legalList, current.currency).map((currency) => ({
    unit: currency.unit.toUpperCase(),
    picture: currency.imgUrl,
    decimals: currency.quantityScale,
    limits: {
      buyer: { min: currency.minBuy, max: currency.maxBuy },
      seller: { min: currency.minSell, max: currency.maxSell },
    },
  })),
  card: validCard(terms.bankInfo),
  isOpen: { buyer: terms.ctcBuyEnable, seller: terms.ctcSellEnable },
})

/** Its partners take whole amounts of money, and bound a sale by its coins. */
export const partnerTerms = (terms: PartnerTerms, language = ''): DeskTerms => ({
  coins: terms.coinList.map((coin) => coinOf(coin, language)),
  currencies: terms.legalList.map((currency) => ({
    unit: currency.legalUnit.toUpperCase(),
    name: nameIn(language, currency) || currency.legalName,
    picture: currency.imgUrl,
    decimals: 0,
    limits: { buyer: { min: currency.payMinCny, max: currency.payMaxCny } },
  })),
  card: validCard(terms.bankInfo),
  isOpen: { buyer: true, seller: true },
})

const nameIn = (language: string, { name, nameCn }: { name?: string; nameCn?: string }) =>
  language === 'zh_CN' ? nameCn : name

/** What bounds an order, on both of its sides. */
export type Bounds = Readonly<Partial<Record<AmountField, Limits>>>

/** `balance` is what the member could sell; while it isn't known it bounds nothing. */
export const boundsOf = (
  side: TradeSide,
  coin: DeskCoin | undefined,
  currency: DeskCurrency | undefined,
  balance?: DecimalValue,
): Bounds => ({
  sum: currency?.limits[side],
  quantity: side === 'seller' ? { ...coin?.saleLimits, balance } : undefined,
})

/** The first bound that a deal breaks; what the member owns comes before all others. */
export function problemWith(
  deal: Readonly<Partial<Record<AmountField, Decimal>>>,
  bounds: Bounds,
): { side: AmountField; limit: keyof Limits } | undefined {
  for (const side of ['quantity', 'sum'] as const) {
    const limit = findBrokenLimit(deal[side], bounds[side] ?? {})
    if (limit) return { side, limit }
  }
  return undefined
}
