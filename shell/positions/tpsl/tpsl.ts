import type { TpSlRequest } from '@common/backend/contracts'
import type { Numeric } from '@common/numbers'
import { createDecimal, type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import { unitToContracts, restoreRoundedDigits, type ContractSize } from '@common/orders/units'
import type { AmountUnit } from '@common/records/orders'
import { closingOf, pnlAt, sizeProblem, type SizeProblem } from '../close/closing'
import type { PositionEntry } from '../position'

export type TpSlKind = 'takeProfit' | 'stopLoss'
export const tpSlKinds: readonly TpSlKind[] = ['takeProfit', 'stopLoss']

export interface TargetEntry {
  price: string
  volume: string
}

/** A price is invalid if it lies on the wrong side of the open price or the mark price. */
export type TargetProblem =
  | { field: 'price'; is: 'missing' }
  | { field: 'price'; is: 'tooLow' | 'tooHigh'; than: 'openPrice' | 'markPrice' }
  | ({ field: 'volume' } & SizeProblem)

type Position = Pick<
  PositionEntry,
  'direction' | 'openPrice' | 'price' | 'shareNumber' | 'unitType' | 'margin' | 'position'
>

export const isEmpty = ({ price, volume }: TargetEntry): boolean => !price && !volume

/** A long gains above its open price, a short below. */
const isAboveOpenPrice = (target: TpSlKind, { direction }: Pick<Position, 'direction'>) =>
  (target === 'takeProfit') === (direction === 'BUY')

function priceProblem(
  target: TpSlKind,
  price: string,
  position: Position,
): Extract<TargetProblem, { than: unknown }> | undefined {
  if (!price) return undefined
  const isAbove = isAboveOpenPrice(target, position)
  const isOnWrongSide = (other: Numeric) =>
    isAbove ? Number(price) <= Number(other) : Number(price) >= Number(other)
  const is = isAbove ? 'tooLow' : 'tooHigh'
  if (isOnWrongSide(position.openPrice)) return { field: 'price', is, than: 'openPrice' }
  return isOnWrongSide(position.price) ? { field: 'price', is, than: 'markPrice' } : undefined
}

export function targetProblem(
  target: TpSlKind,
  entry: TargetEntry,
  position: Position,
): TargetProblem | undefined {
  if (isEmpty(entry)) return undefined
  if (!Number(entry.price)) return { field: 'price', is: 'missing' }
  const problem = priceProblem(target, entry.price, position)
  if (problem) return problem
  const size = closingOf(
    { amount: entry.volume, percent: 0 },
    { ...position, contracts: position.position },
    position.unitType,
  )
  const volumeProblem = sizeProblem(size, position.unitType, position)
  return volumeProblem && { field: 'volume', ...volumeProblem }
}

const contractSizeOf = ({
  shareNumber,
  openPrice,
}: Pick<Position, 'shareNumber' | 'openPrice'>): ContractSize => ({
  shareNumber,
  price: createDecimal(openPrice),
})

/** Contracts closed at the trigger price, with their PnL in USDT and as a fraction of the margin. */
export function outcomeOf(
  { price, volume }: TargetEntry,
  position: Position,
): { contracts: Decimal; pnl: Decimal; rate?: Decimal } | undefined {
  const amount = parseTypedAmount(volume)
  if (!Number(price) || !amount) return undefined
  const contracts = unitToContracts(amount, position.unitType, contractSizeOf(position))
  const pnl = pnlAt(price, contracts, position)
  return { contracts, pnl, rate: Number(position.margin) ? pnl.div(position.margin) : undefined }
}

const volumeNames: Record<TpSlKind, Record<AmountUnit, keyof TpSlRequest>> = {
  takeProfit: { 1: 'takeProfitVolume', 2: 'takeProfitAmount', 3: 'takeProfitTurnover' },
  stopLoss: { 1: 'stopLossVolume', 2: 'stopLossAmount', 3: 'stopLossTurnover' },
}
const priceNames = { takeProfit: 'takeProfitPrice', stopLoss: 'stopLossPrice' } as const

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
export const tpSlRequest = (
  entries: Record<TpSlKind, TargetEntry>,
  position: PositionEntry,
): TpSlRequest => ({
  positionDirection: position.direction === 'BUY' ? 0 : 1,
  symbol: position.symbol,
  positionModel: position.positionModel,
  ...Object.fromEntries(
    tpSlKinds
      .filter((target) => !isEmpty(entries[target]))
      .flatMap((target) => [
        [priceNames[target], entries[target].price],
        [volumeNames[target][position.unitType], volumeToSend(entries[target].volume, position)],
      ]),
  ),
})
