import { isNumeric } from '@common/numbers'
import { toDecimal, toDecimalOrZero, createDecimal, Decimal } from '@common/numbers/decimal'
import type { Pair, Side } from '@common/records/markets'
import {
  type AmountUnit,
  type MarginMode,
  type PositionModel,
  type PositionWallet,
  contractsUnit,
} from '@common/records/orders'
import type { DecimalValue, SwapWallet } from '@common/records/wallets'

export interface PositionEntry {
  /** Id of the exchange's record, which both sides of a contract share. */
  id: number | string
  contractCoinId: number
  symbol: Pair
  coinSymbol: string
  baseSymbol: string
  baseCoinScale: number
  priceScale: number
  /** "BUY" is a long. */
  direction: Side
  positionModel: PositionModel
  /** Paid by a trial coupon. */
  isTrail: boolean
  usdtPattern: MarginMode
  leverage: DecimalValue
  openTime: number
  openPrice: DecimalValue
  price: DecimalValue
  /** Liquidation price; 0 or less if there is none. */
  forcePrice: DecimalValue

  unitType: AmountUnit
  /** Base coin in one contract. */
  shareNumber: DecimalValue
  /** Total size in contracts, the part that can be closed, and the part held by orders. */
  position: string
  avaPosition: DecimalValue
  frozenPosition: DecimalValue
  /** Total size in the base coin, and in USDT at the open price. */
  amount: string
  amountPrice: string

  margin: DecimalValue
  /** Unrealised PnL in USDT. */
  pl: string
  /** PnL as a fraction of the margin. Undefined without margin. */
  plRatio?: string
  /** Remaining margin as a fraction of `marginBase`. */
  mRatio?: string
  /** Crossed positions share the account's margin and have none of their own. */
  marginBase?: DecimalValue
  maintenanceMarginRate: DecimalValue
  /** How soon the position is reduced by auto-deleveraging, from 0 to 5. */
  indicatorLight: number
}

export type MarginBase = 'opening' | 'current'

type Account = Pick<SwapWallet, 'crossPrincipalBalance' | 'realBalance' | 'crossProfitAndLoss'>

const readLong = (wallet: PositionWallet) => ({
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

const readShort = (
  wallet: PositionWallet,
): Omit<ReturnType<typeof readLong>, 'direction'> & { direction: Side } => ({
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
 * Converts a record of the exchange into its positions: none, one or two, the long first. A side without a size or an open
 * price is left out.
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
  const accountRatio = isCrossed && account ? marginRatioOf(account) : undefined
  return [readLong(wallet), readShort(wallet)]
    .filter(
      ({ avaPosition, frozenPosition, openPrice }) =>
        (Number(avaPosition) > 0 || Number(frozenPosition) > 0) && isNumeric(openPrice),
    )
    .map((side) => {
      const { openingMargin, freeAmount, frozenAmount, trialPosition, maintenanceMarginRate, ...rest } = side
      const isTrail = Number(trialPosition) > 0
      // The exchange leaves out the held part if there is none.
      const amount = toDecimalOrZero(freeAmount).plus(toDecimalOrZero(frozenAmount))
      const entry = {
        ...rest,
        id: wallet.id,
        contractCoinId: contractId,
        symbol: wallet.symbol,
        coinSymbol: contractCoin.coinSymbol,
        baseSymbol: contractCoin.baseSymbol,
        baseCoinScale: contractCoin.baseCoinScale,
        priceScale: contractCoin.priceScale,
        positionModel,
        isTrail,
        usdtPattern: wallet.usdtPattern,
        price: wallet.currentPrice,
        unitType: isTrail ? contractsUnit : wallet.unitType,
        shareNumber: wallet.usdtShareNumber,
        position: toDecimalOrZero(rest.avaPosition).plus(toDecimalOrZero(rest.frozenPosition)).toString(),
        amount: amount.toString(),
        amountPrice: amount.times(rest.openPrice).toString(),
        maintenanceMarginRate: maintenanceMarginRate ?? contractCoin.maintenanceMarginRate,
        ...(accountRatio
          ? { mRatio: accountRatio.value }
          : { marginBase: marginBase === 'opening' ? openingMargin : rest.margin }),
      }
      const pl = toDecimal(rest.pl)
      // Without a PnL it is calculated from the open price.
      return pl
        ? withPnl(entry, pl)
        : atMarkPrice(withPnl({ ...entry, price: rest.openPrice }, new Decimal(0)), wallet.currentPrice)
    })
}

export function atMarkPrice(entry: PositionEntry, price: DecimalValue | undefined): PositionEntry {
  if (!price || !(Number(price) > 0) || Number(price) === Number(entry.price)) return entry
  // Without a previous price the PnL can't be recalculated, and stays.
  const lastPrice = toDecimal(entry.price) ?? price
  const rise = createDecimal(price).minus(lastPrice).times(entry.amount)
  const pl = entry.direction === 'BUY' ? rise.plus(entry.pl) : createDecimal(entry.pl).minus(rise)
  return withPnl({ ...entry, price }, pl)
}

export const sideCode = ({ direction }: Pick<PositionEntry, 'direction'>) => (direction === 'BUY' ? 0 : 1)

export const newestFirst = (entries: readonly PositionEntry[]): PositionEntry[] =>
  entries.toSorted((one, other) => other.openTime - one.openTime)

function withPnl(entry: Omit<PositionEntry, 'pl'>, pl: Decimal): PositionEntry {
  const marginBase = toDecimal(entry.marginBase)
  return {
    ...entry,
    pl: pl.toString(),
    plRatio: fraction(pl, toDecimalOrZero(entry.margin)),
    mRatio: marginBase ? fraction(pl.plus(marginBase), marginBase) : entry.mRatio,
  }
}

/** Remaining share of the margin of all crossed positions. */
function marginRatioOf(account: Account): { value?: string } {
  const [principal, free, pnl] = [
    account.crossPrincipalBalance,
    account.realBalance,
    account.crossProfitAndLoss,
  ].map(toDecimal)
  if (!principal || !free || !pnl) return {}
  const margin = principal.plus(free)
  return { value: fraction(margin.plus(pnl), margin) }
}

const fraction = (part: Decimal, whole: Decimal) => (whole.isZero() ? undefined : part.div(whole).toString())
