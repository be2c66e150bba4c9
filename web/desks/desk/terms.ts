/*
 * Turns the settings of two kinds of desk, the exchange's own and its partners', into one
 * `DeskTerms`, so that the form can treat them alike. `houseTerms` and `partnerTerms` share
 * `coinOf` for coins and `validCard` for the card, and differ in how they fill currencies, limits
 * and openness. From the result, `boundsOf` picks what applies to the current side, coin and
 * currency, and `problemWith` compares the typed amounts with that. Nothing here holds state, so
 * terms can be rebuilt at each refresh.
 */
import type { Decimal } from '@common/numbers/decimal'
import type { TradeSide } from '@common/records/c2c/sides'
import type { DeskCard, HouseTerms, PartnerTerms } from '@common/records/desks'
import type { DecimalValue } from '@common/records/wallets'
import { findBrokenLimit, type Limits } from '../../deals/amounts'
import type { AmountField } from '../../deals/useAmountPair'

export interface DeskTerms {
  coins: readonly DeskCoin[]
  currencies: readonly DeskCurrency[]
  card?: DeskCard
  isOpen: Readonly<Record<TradeSide, boolean>>
}

export interface DeskCoin {
  unit: string
  name?: string
  picture?: string
  price: Readonly<Record<TradeSide, DecimalValue>>
  /** As fractions of the coins. */
  fee: Readonly<Record<TradeSide, DecimalValue>>
  decimals: number
  /** Of one sale, in coins. */
  saleLimits?: Limits
}

export interface DeskCurrency {
  unit: string
  name?: string
  picture?: string
  decimals: number
  /**
   * A side without an entry has no limits on its sum, as for sellers at a partner's desk.
   */
  limits: Readonly<Partial<Record<TradeSide, Limits>>>
}

/** The exchange returns an empty card number if there is no card. */
export const validCard = (card?: DeskCard): DeskCard | undefined => (card?.bankCardNo ? card : undefined)

type CoinRecord = HouseTerms['coinList'][number] | PartnerTerms['coinList'][number]

/**
 * Units become upper case here, so later lookups can compare them exactly. A missing fee rate
 * counts as 0, and sale limits exist only for records that have a `minCoinAmount` field.
 */
const coinOf = (coin: CoinRecord, language: string): DeskCoin => ({
  unit: coin.unit.toUpperCase(),
  name: localizedName(language, coin),
  picture: coin.imgUrl,
  price: { buyer: coin.buyPrice, seller: coin.sellPrice },
  fee: { buyer: coin.buyFeeRate ?? 0, seller: coin.sellFeeRate ?? 0 },
  decimals: coin.quantityScale,
  saleLimits: 'minCoinAmount' in coin ? { min: coin.minCoinAmount, max: coin.maxCoinAmount } : undefined,
})

/**
 * `current` has to be in upper case, because only the record's unit is converted. Without it the
 * first entry is kept; a unit that isn't in the list gives an empty result, not the first entry.
 */
const pickUnit = <Unit extends { unit: string }>(
  units: readonly Unit[],
  current?: string,
): readonly Unit[] =>
  current ? units.filter(({ unit }) => unit.toUpperCase() === current) : units.slice(0, 1)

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

/** Partners accept whole amounts of money, and limit sales by their coins. */
export const partnerTerms = (terms: PartnerTerms, language = ''): DeskTerms => ({
  coins: terms.coinList.map((coin) => coinOf(coin, language)),
  currencies: terms.legalList.map((currency) => ({
    unit: currency.legalUnit.toUpperCase(),
    name: localizedName(language, currency) || currency.legalName,
    picture: currency.imgUrl,
    decimals: 0,
    limits: { buyer: { min: currency.payMinCny, max: currency.payMaxCny } },
  })),
  card: validCard(terms.bankInfo),
  isOpen: { buyer: true, seller: true },
})

/**
 * There is no fallback between the two names: `zh_CN` without a `nameCn` gives undefined, for
 * which `partnerTerms` substitutes `legalName`.
 */
const localizedName = (language: string, { name, nameCn }: { name?: string; nameCn?: string }) =>
  language === 'zh_CN' ? nameCn : name

export type Bounds = Readonly<Partial<Record<AmountField, Limits>>>

/** `balance`: of a seller; while unknown it doesn't limit the order. */
export const boundsOf = (
  side: TradeSide,
  coin: DeskCoin | undefined,
  currency: DeskCurrency | undefined,
  balance?: DecimalValue,
): Bounds => ({
  sum: currency?.limits[side],
  quantity: side === 'seller' ? { ...coin?.saleLimits, balance } : undefined,
})

export function problemWith(
  amounts: Readonly<Partial<Record<AmountField, Decimal>>>,
  bounds: Bounds,
): { field: AmountField; limit: keyof Limits } | undefined {
  // The quantity goes first, so an order that breaks limits of both fields is reported for its
  // quantity.
  for (const field of ['quantity', 'sum'] as const) {
    const limit = findBrokenLimit(amounts[field], bounds[field] ?? {})
    if (limit) return { field, limit }
  }
  return undefined
}
