import type { Protection } from '@common/backend/contracts'
import type { Numeric } from '@common/numbers'
import { createDecimal, type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import { unitToContracts, restoreRoundedDigits, type ContractSize } from '@common/orders/units'
import type { AmountUnit } from '@common/records/orders'
import { closingOf, pnlAt, sizeProblem, type SizeProblem } from '../close/closing'
import type { PositionEntry } from '../position'

export type TpSlKind = 'takeProfit' | 'stopLoss'
export const tpSlKinds: readonly TpSlKind[] = ['takeProfit', 'stopLoss']

/** At which mark price a part of the position closes by itself, as it stands in the fields. */
export interface TargetEntry {
  price: string
  volume: string
}

/** What is wrong with a target. A price lies on the wrong side of the price of opening, or of the mark price. */
export type TargetProblem =
  | { field: 'price'; is: 'missing' }
  | { field: 'price'; is: 'tooLow' | 'tooHigh'; than: 'openPrice' | 'markPrice' }
  | ({ field: 'volume' } & SizeProblem)

type Position = Pick<
  PositionEntry,
  'direction' | 'openPrice' | 'price' | 'shareNumber' | 'unitType' | 'margin' | 'position'
>

export const isEmpty = ({ price, volume }: TargetEntry): boolean => !price && !volume

/** A long gains above the price it was opened at, a short below. */
const liesAbove = (target: TpSlKind, { direction }: Pick<Position, 'direction'>) =>
  (target === 'takeProfit') === (direction === 'BUY')

function priceProblem(
  target: TpSlKind,
  price: string,
  position: Position,
): Extract<TargetProblem, { than: unknown }> | undefined {
  if (!price) return undefined
  const isAbove = liesAbove(target, position)
  const isWrong = (other: Numeric) =>
    isAbove ? Number(price) <= Number(other) : Number(price) >= Number(other)
  const is = isAbove ? 'tooLow' : 'tooHigh'
  if (isWrong(position.openPrice)) return { field: 'price', is, than: 'openPrice' }
  return isWrong(position.price) ? { field: 'price', is, than: 'markPrice' } : undefined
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
  const wrong = sizeProblem(size, position.unitType, position)
  return wrong && { field: 'volume', ...wrong }
}

const shareOf = ({ shareNumber, openPrice }: Pick<Position, 'shareNumber' | 'openPrice'>): ContractSize => ({
  shareNumber,
  price: createDecimal(openPrice),
})

/** What is closed at the target, and what that brings: in USDT and as a fraction of the margin. */
export function outcomeOf(
  { price, volume }: TargetEntry,
  position: Position,
): { contracts: Decimal; result: Decimal; rate?: Decimal } | undefined {
  const amount = parseTypedAmount(volume)
  if (!Number(price) || !amount) return undefined
  const contracts = unitToContracts(amount, position.unitType, shareOf(position))
  const result = pnlAt(price, contracts, position)
  return { contracts, result, rate: Number(position.margin) ? result.div(position.margin) : undefined }
}

const volumeNames: Record<TpSlKind, Record<AmountUnit, keyof Protection>> = {
  takeProfit: { 1: 'takeProfitVolume', 2: 'takeProfitAmount', 3: 'takeProfitTurnover' },
  stopLoss: { 1: 'stopLossVolume', 2: 'stopLossAmount', 3: 'stopLossTurnover' },
}
const priceNames = { takeProfit: 'takeProfitPrice', stopLoss: 'stopLossPrice' } as const

function sentVolume(volume: string, position: Position): string {
  const { unitType } = position
  const amount = createDecimal(volume)
  const share = shareOf(position)
  return restoreRoundedDigits(amount, unitToContracts(amount, unitType, share), unitType, share).toString()
}

/** Only what was entered is sent: targets that the position has already stay as they are. */
export const tpSlRequest = (entries: Record<TpSlKind, TargetEntry>, position: PositionEntry): Protection => ({
  positionDirection: position.direction === 'BUY' ? 0 : 1,
  symbol: position.symbol,
  positionModel: position.positionModel,
  ...Object.fromEntries(
    tpSlKinds
      .filter((target) => !isEmpty(entries[target]))
      .flatMap((target) => [
        [priceNames[target], entries[target].price],
        [volumeNames[target][position.unitType], sentVolume(entries[target].volume, position)],
      ]),
  ),
})
