import type { ContractSpecification, ContractSymbol, MarginTier, SpotSymbol } from '@common/records/markets'
import { toDecimalNumber } from './decimals'
import type { Listing } from './listings'
import { fundingHours, fundingRate, isOpen, lastPrice, markPrice, turnover } from './quotes'

export interface ContractTerms extends ContractSymbol {
  shareNumber: number
  openFee: number
  closeFee: number
  maintenanceMarginRate: number
}

/** A share of the received coins. */
export const spotFeeRate = 0.001

export const spotTerms = (listing: Listing): SpotSymbol => ({
  coinSymbol: listing.coin.code,
  baseSymbol: 'USDT',
  priceScale: listing.priceScale,
  coinScale: listing.lotScale,
  baseCoinScale: Math.min(8, Math.max(2, listing.priceScale)),
  minTurnover: 5,
  maxVolume: maxOrderSize(listing, 0),
  onlineTime: listing.coin.opensAt,
  fee: spotFeeRate,
})

const dailyTurnover = ({ tape, lotScale, priceScale }: Listing): number =>
  toDecimalNumber(tape.profile.lots, lotScale) * toDecimalNumber(tape.profile.level, priceScale)

function leverages(contract: Listing): number[] {
  const worth = dailyTurnover(contract)
  if (worth > 1e9) return [1, 2, 5, 10, 20, 50, 100, 125]
  if (worth > 1e8) return [1, 2, 5, 10, 20, 50, 75]
  return worth > 2e7 ? [1, 2, 5, 10, 20, 50] : [1, 2, 5, 10, 20]
}

/** Half of the initial margin at this leverage. */
const maintenanceRate = (leverage: number) => Math.round((1 / leverage / 2) * 1e4) / 1e4

/** The maximum size of an order worth `worth` USDT, in lots with `lotScale` decimals. */
const maxOrderSize = ({ tape, priceScale }: Listing, lotScale: number, worth = 2e6) =>
  Number(
    (worth / toDecimalNumber(tape.profile.level, priceScale) / toDecimalNumber(1, lotScale)).toPrecision(1),
  )

const maxContracts = (contract: Listing) =>
  maxOrderSize(contract, contract.lotScale, Math.min(2e6, Math.max(2e4, dailyTurnover(contract) / 500)))

export function contractTerms(contract: Listing, now: number): ContractTerms {
  const { pair, coin, priceScale, lotScale, id } = contract
  const allowed = leverages(contract)
  const maxLeverage = Math.max(...allowed)
  return {
    id,
    symbol: pair,
    coinSymbol: coin.code,
    baseSymbol: 'USDT',
    priceScale,
    coinScale: Math.max(0, lotScale),
    baseCoinScale: 4,
    shareNumber: toDecimalNumber(1, lotScale),
    leverage: allowed.join(','),
    maxLeverage,
    minShare: 1,
    maxShare: maxContracts(contract),
    openFee: 0.0005,
    closeFee: 0.0005,
    maintenanceMarginRate: maintenanceRate(maxLeverage),
    feePercent: fundingRate(contract, now),
    intervalHour: fundingHours,
    openTime: isOpen(contract, now) ? 0 : coin.opensAt,
    enable: 1,
  }
}

export function contractSpecification(contract: Listing, spot: Listing, now: number): ContractSpecification {
  const traded = turnover(contract.tape.lastDay(now), contract)
  return {
    settleCoin: 'USDT',
    symbol: contract.pair,
    shareNumber: toDecimalNumber(1, contract.lotScale),
    multiplier: 1,
    leverage: leverages(contract).join(','),
    fundingRateSettleTime: '00:00|08:00|16:00',
    lastPrice: lastPrice(spot, now),
    markPrice: markPrice(contract, spot, now),
    positionVolume: Math.round(traded * 0.35),
    tradeVolume: traded,
    riskReserve: Math.round(traded * 0.004),
    leverageMarginConfig: marginTiers(contract),
  }
}

export function marginTiers(contract: Listing): MarginTier[] {
  const steps = leverages(contract).filter((leverage) => leverage >= 5)
  const max = maxContracts(contract)
  return steps.reverse().map((maxLeverage, tier) => ({
    minVolume: tier ? max * tier : 0,
    volume: max * (tier + 1),
    maintenanceMarginRate: maintenanceRate(maxLeverage),
    maxLeverage,
  }))
}
