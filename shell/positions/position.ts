import { toDecimal, toDecimalOrZero, createDecimal, Decimal } from '@common/numbers/decimal'
import type { Pair, Side } from '@common/records/markets'
import type { AmountUnit, MarginMode, PositionModel, PositionWallet } from '@common/records/orders'
import type { DecimalValue, SwapWallet } from '@common/records/wallets'

/** One side of a contract that a member holds: a long or a short. */
export interface PositionEntry {
  /** Of the record; both sides of a contract share it. */
  id: number | string
  contractCoinId: number
  symbol: Pair
  coinSymbol: string
  baseSymbol: string
  coinScale: number
  baseCoinScale: number
  priceScale: number
  /** "BUY" is a long. */
  direction: Side
  positionModel: PositionModel
  /** Does a trial coupon pay for it? */
  isTrail: boolean
  usdtPattern: MarginMode
  leverage: DecimalValue
  openTime: number
  openPrice: DecimalValue
  /** The mark price. */
  price: DecimalValue
  /** Liquidation price; 0 or less: none. */
  forcePrice: DecimalValue

  /** The unit in which the member counts it. */
  unitType: AmountUnit
  /** Base coin in one contract. */
  shareNumber: DecimalValue
  /** All of it, in contracts; then what can be closed, and what orders hold. */
  position: string
  avaPosition: DecimalValue
  frozenPosition: DecimalValue
  /** All of it in the base coin, and in USDT at the price of opening. */
  amount: string
  amountPrice: string

  margin: DecimalValue
  /** Gained or lost so far, in USDT. */
  pl: string
  /** The same as a fraction of the margin. Nothing when there is no margin. */
  plRatio?: string
  /** What is left of the margin, as a fraction. */
  mRatio?: string
  /** The margin that `mRatio` is a fraction of; all crossed positions share the account's. */
  marginBase?: DecimalValue
  cmRatio: DecimalValue
  maintenanceMarginRate: DecimalValue
  /** How soon the position is reduced when the insurance can't pay for others, from 0 to 5. */
  indicatorLight: number
}

/** What the margin ratio of a position with a margin of its own is measured against. */
export type MarginBase = 'opening' | 'current'

type Account = Pick<SwapWallet, 'crossPrincipalBalance' | 'realBalance' | 'crossProfitAndLoss'>

const long = (wallet: PositionWallet) => ({
  direction: 'BUY' as const,
  openPrice: wallet.usdtBuyPrice,
  pl: wallet.usdtBuyProfitAndLoss,
  avaPosition: wallet.usdtBuyPosition,
  frozenPosition: wallet.usdtFrozenBuyPosition,
  freeAmount: wallet.usdtBuyAmount,
  frozenAmount: wallet.usdtFrozenBuyAmount,
  margin: wallet.usdtBuyPrincipalAmount,
  openingMargin: wallet.initUsdtBuyPrincipalAmount,
  leverage: wallet.usdtBuyLeverage,
  trialPosition: wallet.usdtBuyTrialPosition,
  forcePrice: wallet.buyForcePrice,
  openTime: wallet.lastOpenBuyTime,
  maintenanceMarginRate: wallet.contractCoin?.buyMaintenanceMarginRate,
  indicatorLight: wallet.buyIndicatorLight,
})

const short = (wallet: PositionWallet): Omit<ReturnType<typeof long>, 'direction'> & { direction: Side } => ({
  direction: 'SELL',
  openPrice: wallet.usdtSellPrice,
  pl: wallet.usdtSellProfitAndLoss,
  avaPosition: wallet.usdtSellPosition,
  frozenPosition: wallet.usdtFrozenSellPosition,
  freeAmount: wallet.usdtSellAmount,
  frozenAmount: wallet.usdtFrozenSellAmount,
  margin: wallet.usdtSellPrincipalAmount,
  openingMargin: wallet.initUsdtSellPrincipalAmount,
  leverage: wallet.usdtSellLeverage,
  trialPosition: wallet.usdtSellTrialPosition,
  forcePrice: wallet.sellForcePrice,
  openTime: wallet.lastOpenSellTime,
  maintenanceMarginRate: wallet.contractCoin?.sellMaintenanceMarginRate,
  indicatorLight: wallet.sellIndicatorLight,
})

/**
 * The positions that a record of holdings stands for: none, one or two, the long before the short. Every screen gets
 * its figures here. A record without a size or a price of opening shows nothing, rather than something wrong.
 */
export function formatPosition(
  wallet: PositionWallet,
  account: Account | undefined,
  positionModel: PositionModel,
  marginBase: MarginBase = 'opening',
): PositionEntry[] {
  const { contractCoin, contractId } = wallet
  const isCrossed = wallet.usdtPattern === 'CROSSED'
  if (!contractCoin || !contractId || (isCrossed && !account)) return []
  try {
    const accountRatio = isCrossed && account ? marginRatioOf(account) : undefined
    return [long(wallet), short(wallet)]
      .filter(({ avaPosition, frozenPosition }) => Number(avaPosition) > 0 || Number(frozenPosition) > 0)
      .map((side) => {
        const { openingMargin, freeAmount, frozenAmount, trialPosition, maintenanceMarginRate, ...own } = side
        const isTrail = Number(trialPosition) > 0
        // No order may hold any of it, and then nobody may say how much.
        const amount = toDecimalOrZero(freeAmount).plus(toDecimalOrZero(frozenAmount))
        const entry = {
          ...own,
          id: wallet.id,
          contractCoinId: contractId,
          symbol: wallet.symbol,
          coinSymbol: contractCoin.coinSymbol,
          baseSymbol: contractCoin.baseSymbol,
          coinScale: contractCoin.coinScale,
          baseCoinScale: contractCoin.baseCoinScale,
          priceScale: contractCoin.priceScale,
          positionModel,
          isTrail,
          usdtPattern: wallet.usdtPattern,
          price: wallet.currentPrice,
          unitType: isTrail ? (1 as const) : wallet.unitType,
          shareNumber: wallet.usdtShareNumber,
          position: toDecimalOrZero(own.avaPosition).plus(toDecimalOrZero(own.frozenPosition)).toString(),
          amount: amount.toString(),
          amountPrice: amount.times(own.openPrice).toString(),
          cmRatio: contractCoin.maintenanceMarginRate,
          maintenanceMarginRate: maintenanceMarginRate ?? contractCoin.maintenanceMarginRate,
          ...(accountRatio
            ? { mRatio: accountRatio.value }
            : { marginBase: marginBase === 'opening' ? openingMargin : own.margin }),
        }
        const pl = toDecimal(own.pl)
        // A result that isn't told is what the price has made of it since the opening.
        return pl
          ? withResult(entry, pl)
          : atMarkPrice(withResult({ ...entry, price: own.openPrice }, new Decimal(0)), wallet.currentPrice)
      })
  } catch {
    return []
  }
}

/** The position as it stands at another mark price. */
export function atMarkPrice(entry: PositionEntry, price: DecimalValue | undefined): PositionEntry {
  if (!price || !(Number(price) > 0) || Number(price) === Number(entry.price)) return entry
  // Without the price that it was counted at, its result stays as it was told.
  const before = toDecimal(entry.price) ?? price
  const rise = createDecimal(price).minus(before).times(entry.amount)
  const pl = entry.direction === 'BUY' ? rise.plus(entry.pl) : createDecimal(entry.pl).minus(rise)
  return withResult({ ...entry, price }, pl)
}

export const newestFirst = (entries: readonly PositionEntry[]): PositionEntry[] =>
  entries.toSorted((one, other) => other.openTime - one.openTime)

function withResult(entry: Omit<PositionEntry, 'pl'>, pl: Decimal): PositionEntry {
  const { marginBase } = entry
  return {
    ...entry,
    pl: pl.toString(),
    plRatio: fraction(pl, toDecimalOrZero(entry.margin)),
    mRatio:
      marginBase === undefined ? entry.mRatio : fraction(pl.plus(marginBase), createDecimal(marginBase)),
  }
}

/** What crossed positions have left of the margin that they share. Nothing while a part of it isn't known. */
function marginRatioOf(account: Account): { value?: string } {
  const [own, free, result] = [
    account.crossPrincipalBalance,
    account.realBalance,
    account.crossProfitAndLoss,
  ].map(toDecimal)
  if (!own || !free || !result) return {}
  const margin = own.plus(free)
  return { value: fraction(margin.plus(result), margin) }
}

const fraction = (part: Decimal, whole: Decimal) => (whole.isZero() ? undefined : part.div(whole).toString())
