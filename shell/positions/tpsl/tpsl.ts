/*
 * Checks the take profit and stop loss typed for a position, estimates their outcome and builds
 * the request. The functions keep no state and work on the typed text together with the position.
 * An entry with both fields empty means that the order isn't wanted: it has no problem and isn't
 * sent. `tpSlRequest` does no checking itself, so entries have to pass `findTpSlProblem` first.
 */
import type { TpSlRequest } from '@common/backend/contracts'
import type { Numeric } from '@common/numbers'
import { createDecimal, type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import { unitToContracts, restoreRoundedDigits } from '@common/orders/units'
import { type AmountUnit, contractsUnit, coinUnit, usdtUnit } from '@common/records/orders'
import { closingOf, contractSizeOf, pnlAt, findSizeProblem, type SizeProblem } from '../close/closing'
import { sideCode, type PositionEntry } from '../position'

export type TpSlKind = 'takeProfit' | 'stopLoss'
export const tpSlKinds: readonly TpSlKind[] = ['takeProfit', 'stopLoss']

export interface TpSlEntry {
  price: string
  volume: string
}

/** A price is invalid if it lies on the wrong side of the open price or the mark price. */
export type TpSlProblem =
  | { field: 'price'; is: 'missing' }
  | { field: 'price'; is: 'tooLow' | 'tooHigh'; than: 'openPrice' | 'markPrice' }
  | ({ field: 'volume' } & SizeProblem)

type Position = Pick<
  PositionEntry,
  'direction' | 'openPrice' | 'price' | 'shareNumber' | 'unitType' | 'margin' | 'position'
>

export const isEmpty = ({ price, volume }: TpSlEntry): boolean => !price && !volume

/** A long gains above its open price, a short below. */
const isAboveOpenPrice = (kind: TpSlKind, { direction }: Pick<Position, 'direction'>) =>
  (kind === 'takeProfit') === (direction === 'BUY')

/**
 * The trigger has to lie beyond both prices, and the open price is tested first. For a long opened
 * at 100 with the mark at 105, a take profit of 104 fails at the mark price, 99 already at the
 * open price.
 */
function findPriceProblem(
  kind: TpSlKind,
  price: string,
  position: Position,
): Extract<TpSlProblem, { than: unknown }> | undefined {
  if (!price) return undefined
  const isAbove = isAboveOpenPrice(kind, position)
  // An equal price counts as the wrong side too.
  const isOnWrongSide = (other: Numeric) =>
    isAbove ? Number(price) <= Number(other) : Number(price) >= Number(other)
  const is = isAbove ? 'tooLow' : 'tooHigh'
  if (isOnWrongSide(position.openPrice)) return { field: 'price', is, than: 'openPrice' }
  return isOnWrongSide(position.price) ? { field: 'price', is, than: 'markPrice' } : undefined
}

export function findTpSlProblem(
  kind: TpSlKind,
  entry: TpSlEntry,
  position: Position,
): TpSlProblem | undefined {
  if (isEmpty(entry)) return undefined
  // Zero and text that isn't a number also count as missing. This has to come before the
  // comparison, where NaN would be on neither wrong side and so pass.
  if (!Number(entry.price)) return { field: 'price', is: 'missing' }
  const problem = findPriceProblem(kind, entry.price, position)
  if (problem) return problem
  // The percentage is zero because the size comes from the typed amount here.
  const size = closingOf(
    { amount: entry.volume, percent: 0 },
    { ...position, contracts: position.position },
    position.unitType,
  )
  const volumeProblem = findSizeProblem(size, position.unitType, position)
  return volumeProblem && { field: 'volume', ...volumeProblem }
}

/** Contracts closed at the trigger price, with their PnL in USDT and as a fraction of the margin. */
export function outcomeOf(
  { price, volume }: TpSlEntry,
  position: Position,
): { contracts: Decimal; pnl: Decimal; rate?: Decimal } | undefined {
  const amount = parseTypedAmount(volume)
  // There is no outcome until a price other than zero and a readable amount have been entered.
  if (!Number(price) || !amount) return undefined
  const contracts = unitToContracts(amount, position.unitType, contractSizeOf(position))
  const pnl = pnlAt(price, contracts, position)
  // Without a margin the rate is left out, as it would mean dividing by zero. A PnL of 0.5 on a
  // margin of 10 gives 0.05, a fraction and not a percentage.
  return { contracts, pnl, rate: Number(position.margin) ? pnl.div(position.margin) : undefined }
}

/**
 * The name of the field tells the unit: a stop loss of 0.02 in coins goes into `stopLossAmount`. A
 * volume must therefore be sent in the unit it was typed in.
 */
const volumeFields: Record<TpSlKind, Record<AmountUnit, keyof TpSlRequest>> = {
  takeProfit: {
    [contractsUnit]: 'takeProfitVolume',
    [coinUnit]: 'takeProfitAmount',
    [usdtUnit]: 'takeProfitTurnover',
  },
  stopLoss: {
    [contractsUnit]: 'stopLossVolume',
    [coinUnit]: 'stopLossAmount',
    [usdtUnit]: 'stopLossTurnover',
  },
}
const priceFields = { takeProfit: 'takeProfitPrice', stopLoss: 'stopLossPrice' } as const

/**
 * The typed volume may be a shortened reading of whole contracts, so it is converted to contracts
 * and its lost digits are restored. With contracts worth 2.469 USDT, 12.34 becomes 12.345, the
 * value of 5 contracts, so that none is lost.
 */
function volumeToSend(volume: string, position: Position): string {
  const { unitType } = position
  const amount = createDecimal(volume)
  const contractSize = contractSizeOf(position)
  return restoreRoundedDigits(
    amount,
    unitToContracts(amount, unitType, contractSize),
    unitType,
    contractSize,
  ).toString()
}

/** Contains only entered fields. The exchange keeps existing TP/SL orders. */
export const tpSlRequest = (entries: Record<TpSlKind, TpSlEntry>, position: PositionEntry): TpSlRequest => ({
  positionDirection: sideCode(position),
  symbol: position.symbol,
  positionModel: position.positionModel,
  ...Object.fromEntries(
    tpSlKinds
      .filter((kind) => !isEmpty(entries[kind]))
      .flatMap((kind) => [
        [priceFields[kind], entries[kind].price],
        [volumeFields[kind][position.unitType], volumeToSend(entries[kind].volume, position)],
      ]),
  ),
})
