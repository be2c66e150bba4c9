import { hasValues } from '../records/json'
import type { BookRow, ContractSymbol, Pair, Side } from '../records/markets'
import {
  type AmountUnit,
  type ContractOrder,
  withKnownUnit,
  type PositionHistory,
  type PositionModel,
  type PositionWallet,
  type ReversalPreview,
} from '../records/orders'
import type { Page } from '../records/wallets'
import { listParser, listsParser } from '../records/lists'
import { queryForm, bareForm, bareGet, form } from './endpoint'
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
  start: form<{ symbol: Pair }, ContractStart>('/swap/trade-init', { parse: readStart }),

  /** Code 10101: more than the leverage allows; `remainVolume` contracts would pass. */
  open: form<OpeningOrder, { remainVolume: number } | undefined>('/swap/order/open', {
    defaults: {
      type: 1,
      entrustPrice: 0,
      direction: 0,
      orderSource: 'APP',
      ...normal,
    },
    tracking: 'repeatable',
  }),
  close: form<ClosingOrder, { remainVolume: number } | undefined>('/swap/order/close', {
    defaults: {
      type: 1,
      triggerPrice: 0,
      orderSource: 'APP',
      ...normal,
    },
    tracking: 'repeatable',
  }),
  closeAll: form<OfModel & { type: HeldSide; contractCoinId: number; couponNo?: string }>(
    '/swap/order/close-all',
    { defaults: normal, tracking: 'once' },
  ),
  cancel: form<OfModel & { entrustId: number | string }>('/swap/order/cancel', { defaults: normal }),
  current: bareForm<ContractOrderFilter, Page<ContractOrder>>('/swap/order/current', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
      ...normal,
    },
    parse: listsParser({ content: ['id', 'symbol'] }, withKnownUnit),
  }),
  history: bareForm<ContractOrderFilter, Page<ContractOrder>>('/swap/order/history', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
      ...normal,
    },
    parse: listsParser({ content: ['id', 'symbol'] }, withKnownUnit),
  }),
  detail: bareGet<{ id: string }, ContractOrder>('/swap/order/{id}', {
    parse: (given) =>
      hasValues(given, 'id', 'symbol') ? withKnownUnit(given as unknown as ContractOrder) : undefined,
  }),

  positions: queryForm<PositionFilter, PositionWallet[]>('/swap/order/position-list', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
      type: 0,
      ...normal,
    },
    parse: (given) => readHeld(given)?.map(withKnownUnit),
  }),
  positionHistory: queryForm<PositionFilter, { records: PositionHistory[]; pages: number }>(
    '/swap/order/positionHistory',
    {
      defaults: {
        pageNo: 1,
        pageSize: 20,
        type: 0,
        ...normal,
      },
      parse: listsParser({ records: ['id', 'symbol'] }, withKnownUnit),
    },
  ),
  protect: form<Protection>('/swap/order/position-take-profit-stop-loss', {
    defaults: {
      positionDirection: 0,
      orderSource: 'APP',
      ...normal,
    },
    tracking: 'repeatable',
  }),
  /** Adds to the margin of a position (0), or takes from it (1). */
  adjustMargin: form<OfModel & { contractCoinId: number; direction: Side; principal: string; type: 0 | 1 }>(
    '/swap/order/ajust-principal',
    { defaults: normal, tracking: 'repeatable' },
  ),
  previewReversal: queryForm<OfModel & { contractCoinId: number; direction?: HeldSide }, ReversalPreview>(
    '/swap/order/backhand-view',
    { defaults: { direction: 0, ...normal } },
  ),
  reverse: form<OfModel & { contractCoinId: number; direction?: HeldSide }>('/swap/order/backhand', {
    defaults: {
      direction: 0,
      ...normal,
    },
    tracking: 'repeatable',
  }),

  setLeverage: form<OfModel & { contractCoinId: number; leverage: number; direction: 1 }>(
    '/swap/order/modify-leverage',
    { defaults: normal, tracking: 'lastWins' },
  ),
  /** 0: all positions share their margin, 1: each has its own. */
  setMarginMode: form<OfModel & { contractCoinId: number; targetPattern: 0 | 1 }>(
    '/swap/order/switch-pattern',
    { tracking: 'lastWins' },
  ),
  setUnit: form<{ unitType: AmountUnit }>('/swap/preference/modify-setting', { tracking: 'lastWins' }),
}

export interface ContractStart extends ContractSymbol {
  /** The latest price, and the mark price. */
  price: number
  close: number
  /** Best price first. */
  orderBook: { bid: BookRow[]; ask: BookRow[] }
}

const readHeld = listParser<PositionWallet>('id', 'symbol')

const readBook = listsParser<ContractStart['orderBook']>({
  bid: ['price', 'amount'],
  ask: ['price', 'amount'],
})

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
