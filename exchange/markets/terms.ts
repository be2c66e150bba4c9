import type { ContractSpecification, ContractSymbol, MarginTier, SpotSymbol } from '@common/records/markets'
import { decimal } from './decimals'
import type { Listing } from './listings'
import { fundingHours, fundingRate, isOpen, lastPrice, markPrice, turnover } from './quotes'

/** To reckon with, as this exchange does. */
export interface ContractTerms extends ContractSymbol {
  shareNumber: number
  openFee: number
  closeFee: number
  maintenanceMarginRate: number
}

/** The part of what a spot order brings that is taken as its fee. */
export const spotFeeRate = 0.001

export const spotTerms = (listing: Listing): SpotSymbol => ({
  coinSymbol: listing.coin.code,
  baseSymbol: 'USDT',
  priceScale: listing.priceScale,
  coinScale: listing.lotScale,
  baseCoinScale: Math.min(8, Math.max(2, listing.priceScale)),
  minTurnover: 5,
  maxVolume: largestOrder(listing, 0),
  onlineTime: listing.coin.opens,
  fee: spotFeeRate,
})

/** What is traded on a usual day, in USDT. */
const usualTurnover = ({ tape, lotScale, priceScale }: Listing): number =>
  decimal(tape.character.lots, lotScale) * decimal(tape.character.level, priceScale)

/** The larger a market, the higher its leverage. */
function leverages(contract: Listing): number[] {
  const worth = usualTurnover(contract)
  if (worth > 1e9) return [1, 2, 5, 10, 20, 50, 100, 125]
  if (worth > 1e8) return [1, 2, 5, 10, 20, 50, 75]
  return worth > 2e7 ? [1, 2, 5, 10, 20, 50] : [1, 2, 5, 10, 20]
}

/** Half of the margin that the highest leverage leaves. */
const maintenance = (leverage: number) => Math.round((1 / leverage / 2) * 1e4) / 1e4

/** Orders end at about so many USDT. In lots of so many decimals: 0 for whole coins. */
const largestOrder = ({ tape, priceScale }: Listing, lotScale: number, worth = 2e6) =>
  Number((worth / decimal(tape.character.level, priceScale) / decimal(1, lotScale)).toPrecision(1))

/** In contracts: what a market can bear. */
const mostContracts = (contract: Listing) =>
  largestOrder(contract, contract.lotScale, Math.min(2e6, Math.max(2e4, usualTurnover(contract) / 500)))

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
    shareNumber: decimal(1, lotScale),
    leverage: allowed.join(','),
    maxLeverage,
    minShare: 1,
    maxShare: mostContracts(contract),
    openFee: 0.0005,
    closeFee: 0.0005,
    maintenanceMarginRate: maintenance(maxLeverage),
    feePercent: fundingRate(contract, now),
    intervalHour: fundingHours,
    openTime: isOpen(contract, now) ? 0 : coin.opens,
    enable: 1,
  }
}

export function contractSpecification(contract: Listing, spot: Listing, now: number): ContractSpecification {
  const traded = turnover(contract.tape.lastDay(now), contract)
  return {
    settleCoin: 'USDT',
    symbol: contract.pair,
    shareNumber: decimal(1, contract.lotScale),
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

/** Larger positions get less leverage and need more margin. */
export function marginTiers(contract: Listing): MarginTier[] {
  const steps = leverages(contract).filter((leverage) => leverage >= 5)
  const max = mostContracts(contract)
  return steps.reverse().map((maxLeverage, tier) => ({
    minVolume: tier ? max * tier : 0,
    volume: max * (tier + 1),
    maintenanceMarginRate: maintenance(maxLeverage),
    maxLeverage,
  }))
}
