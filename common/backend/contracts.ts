import { hasValues } from '../records/json'
import type { BookRow, ContractSymbol, Pair, Side } from '../records/markets'
import {
  type AmountUnit,
  type ContractOrder,
  inKnownUnit,
  type PositionHistory,
  type PositionModel,
  type PositionWallet,
  type ReversalPreview,
} from '../records/orders'
import type { Page } from '../records/wallets'
import { readList, readLists } from '../records/lists'
import { ask, bareForm, bareGet, form, ordering, reading, replacing, single } from './endpoint'
import type { OrderFilter } from './orders'

interface OfModel {
  positionModel?: PositionModel
}
const normal = { positionModel: 1 } as const
/** Side of a position that is held. */
export type HeldSide = 0 | 1

/** Orders, positions and settings of perpetual contracts. */
export const contracts = {
  /** All that the tab needs of a pair to begin with. */
  start: reading(form<{ symbol: Pair }, ContractStart>('/swap/trade-init'), readStart),

  /** Code 10101: more than the leverage allows; `remainVolume` contracts would pass. */
  open: ordering(
    form<OpeningOrder, { remainVolume: number } | undefined>('/swap/order/open', {
      type: 1,
      entrustPrice: 0,
      direction: 0,
      orderSource: 'APP',
      ...normal,
    }),
  ),
  close: ordering(
    form<ClosingOrder, { remainVolume: number } | undefined>('/swap/order/close', {
      type: 1,
      triggerPrice: 0,
      orderSource: 'APP',
      ...normal,
    }),
  ),
  closeAll: single(
    form<OfModel & { type: HeldSide; contractCoinId: number; couponNo?: string }>(
      '/swap/order/close-all',
      normal,
    ),
  ),
  cancel: form<OfModel & { entrustId: number | string }>('/swap/order/cancel', normal),
  current: reading(
    bareForm<ContractOrderFilter, Page<ContractOrder>>('/swap/order/current', {
      pageNo: 1,
      pageSize: 20,
      ...normal,
    }),
    readLists({ content: ['id', 'symbol'] }, inKnownUnit),
  ),
  history: reading(
    bareForm<ContractOrderFilter, Page<ContractOrder>>('/swap/order/history', {
      pageNo: 1,
      pageSize: 20,
      ...normal,
    }),
    readLists({ content: ['id', 'symbol'] }, inKnownUnit),
  ),
  detail: reading(bareGet<{ id: string }, ContractOrder>('/swap/order/{id}'), (given) =>
    hasValues(given, 'id', 'symbol') ? inKnownUnit(given as unknown as ContractOrder) : undefined,
  ),

  positions: reading(
    ask<PositionFilter, PositionWallet[]>('/swap/order/position-list', {
      pageNo: 1,
      pageSize: 20,
      type: 0,
      ...normal,
    }),
    (given) => readHeld(given)?.map(inKnownUnit),
  ),
  positionHistory: reading(
    ask<PositionFilter, { records: PositionHistory[]; pages: number }>('/swap/order/positionHistory', {
      pageNo: 1,
      pageSize: 20,
      type: 0,
      ...normal,
    }),
    readLists({ records: ['id', 'symbol'] }, inKnownUnit),
  ),
  protect: ordering(
    form<Protection>('/swap/order/position-take-profit-stop-loss', {
      positionDirection: 0,
      orderSource: 'APP',
      ...normal,
    }),
  ),
  /** Adds to the margin of a position (0), or takes from it (1). */
  adjustMargin: ordering(
    form<OfModel & { contractCoinId: number; direction: Side; principal: string; type: 0 | 1 }>(
      '/swap/order/ajust-principal',
      normal,
    ),
  ),
  previewReversal: ask<OfModel & { contractCoinId: number; direction?: HeldSide }, ReversalPreview>(
    '/swap/order/backhand-view',
    { direction: 0, ...normal },
  ),
  reverse: ordering(
    form<OfModel & { contractCoinId: number; direction?: HeldSide }>('/swap/order/backhand', {
      direction: 0,
      ...normal,
    }),
  ),

  setLeverage: replacing(
    form<OfModel & { contractCoinId: number; leverage: number; direction: 1 }>(
      '/swap/order/modify-leverage',
      normal,
    ),
  ),
  /** 0: all positions share their margin, 1: each has its own. */
  setMarginMode: replacing(
    form<OfModel & { contractCoinId: number; targetPattern: 0 | 1 }>('/swap/order/switch-pattern'),
  ),
  setUnit: replacing(form<{ unitType: AmountUnit }>('/swap/preference/modify-setting')),
}

export interface ContractStart extends ContractSymbol {
  /** The latest price, and the mark price. */
  price: number
  close: number
  /** Best price first. */
  orderBook: { bid: BookRow[]; ask: BookRow[] }
}

const readHeld = readList<PositionWallet>('id', 'symbol')

const readBook = readLists<ContractStart['orderBook']>({ bid: ['price', 'amount'], ask: ['price', 'amount'] })

/** Nobody trades by terms that don't say what one contract is, or how finely it is priced. */
function readStart(given: unknown): ContractStart | undefined {
  if (!hasValues(given, 'id', 'symbol', 'shareNumber', 'priceScale', 'openFee')) return undefined
  const orderBook = readBook(given.orderBook)
  return orderBook && { ...(given as unknown as ContractStart), orderBook }
}

/** At the market, at a limit, once a trigger price is reached. */
export type OrderKind = 0 | 1 | 2

export interface OpeningOrder extends OfModel {
  type?: OrderKind
  contractCoinId: number
  /** 0 at the market. */
  entrustPrice?: string | number
  triggerPrice?: string | number
  leverage: number | string
  /** 0 opens a long, 1 a short. */
  direction?: 0 | 1
  /** Exactly one of them: contracts, base coin, USDT. */
  volume?: string | number
  amount?: string | number
  turnover?: string | number
  takeProfitPrice?: string | number
  stopLossPrice?: string | number
  couponNo?: string
  orderSource?: 'APP'
}

export interface ClosingOrder extends OfModel {
  type?: OrderKind
  contractCoinId: number
  entrustPrice?: string | number
  triggerPrice?: string | number
  /** 0 buys and closes a short, 1 sells and closes a long. */
  direction: 0 | 1
  /** Contracts. */
  volume: string | number
  couponNo?: string
  orderSource?: 'APP'
}

export interface ContractOrderFilter extends OfModel, Omit<OrderFilter, 'direction' | 'symbol' | 'type'> {
  /** Missing: of all contracts. */
  contractCoinId?: number
}

export interface PositionFilter extends OfModel {
  pageNo?: number
  pageSize?: number
  /** How they are sorted. */
  type?: number
  symbol?: Pair
}

/** Closes a position by itself at a profit or a loss. Each amount is in one of the three units. */
export interface Protection extends OfModel {
  positionDirection?: HeldSide
  symbol: Pair
  takeProfitPrice?: string
  takeProfitVolume?: string
  takeProfitAmount?: string
  takeProfitTurnover?: string
  stopLossPrice?: string
  stopLossVolume?: string
  stopLossAmount?: string
  stopLossTurnover?: string
  orderSource?: 'APP'
}
