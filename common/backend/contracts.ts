/*
 * Describes the requests of contract trading: starting data, orders, positions, margin and
 * settings. The client lays the caller's fields over an endpoint's `defaults`, sends them, and
 * passes the payload of a success through `parse`, which checks the fields that rows can't do
 * without and normalizes their codes. `tracking` tells the outbox how to follow a change: orders
 * may be repeated, while settings such as the leverage wait for the one before. The interfaces
 * further down are the fields that callers fill in.
 */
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

/**
 * Optional for callers, since most endpoints here fill it in from `defaultModel`.
 */
interface WithPositionModel {
  positionModel?: PositionModel
}
/**
 * A caller's own `positionModel` wins over this one. One that is `undefined` is dropped by
 * `fillPath`, so 1 is sent then, too.
 */
const defaultModel = { positionModel: 1 } as const
/** 0: long, 1: short. */
export type PositionSide = 0 | 1

/**
 * Equal codes differ in meaning between endpoints. `direction: 0` opens a long in `open` but
 * closes a short in `close`, as it buys in both; `type` is the kind of order there, the side of
 * the position in `closeAll` and the sort order in `positions`.
 */
export const contracts = {
  start: form<{ symbol: Pair }, ContractStart>('/swap/trade-init', { parse: parseStart }),

  /** Code 10101: the volume exceeds the limit of the leverage. `remainVolume` contracts are still allowed. */
  open: form<OpeningOrder, { remainVolume: number } | undefined>('/swap/order/open', {
    defaults: {
      type: 1,
      entrustPrice: 0,
      direction: 0,
      orderSource: 'APP',
      ...defaultModel,
    },
    tracking: 'repeatable',
  }),
  close: form<ClosingOrder, { remainVolume: number } | undefined>('/swap/order/close', {
    defaults: {
      type: 1,
      triggerPrice: 0,
      orderSource: 'APP',
      ...defaultModel,
    },
    tracking: 'repeatable',
  }),
  closeAll: form<WithPositionModel & { type: PositionSide; contractCoinId: number; couponNo?: string }>(
    '/swap/order/close-all',
    { defaults: defaultModel, tracking: 'once' },
  ),
  cancel: form<WithPositionModel & { entrustId: number | string }>('/swap/order/cancel', {
    defaults: defaultModel,
  }),
  current: bareForm<ContractOrderFilter, Page<ContractOrder>>('/swap/order/current', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
      ...defaultModel,
    },
    parse: listsParser({ content: ['id', 'symbol'] }, withKnownUnit),
  }),
  history: bareForm<ContractOrderFilter, Page<ContractOrder>>('/swap/order/history', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
      ...defaultModel,
    },
    parse: listsParser({ content: ['id', 'symbol'] }, withKnownUnit),
  }),
  detail: bareGet<{ id: string }, ContractOrder>('/swap/order/{id}', {
    // There is no envelope around this record, so `id` and `symbol` are what tells an order from
    // another reply. The `id` of the request fills the path and isn't repeated in the query.
    parse: (payload) =>
      hasValues(payload, 'id', 'symbol') ? withKnownUnit(payload as unknown as ContractOrder) : undefined,
  }),

  positions: queryForm<PositionFilter, PositionWallet[]>('/swap/order/position-list', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
      type: 0,
      ...defaultModel,
    },
    // The arrow function is needed: `parsePositions` is a constant further down, and naming it
    // directly would throw while this object is built. When it returns nothing, `?.` passes that
    // on, so an invalid reply isn't taken for a member without positions.
    parse: (payload) => parsePositions(payload)?.map(withKnownUnit),
  }),
  positionHistory: queryForm<PositionFilter, { records: PositionHistory[]; pages: number }>(
    '/swap/order/positionHistory',
    {
      defaults: {
        pageNo: 1,
        pageSize: 20,
        type: 0,
        ...defaultModel,
      },
      parse: listsParser({ records: ['id', 'symbol'] }, withKnownUnit),
    },
  ),
  setTpSl: form<TpSlRequest>('/swap/order/position-take-profit-stop-loss', {
    defaults: {
      positionDirection: 0,
      orderSource: 'APP',
      ...defaultModel,
    },
    tracking: 'repeatable',
  }),
  /** 0: adds margin to a position, 1: removes it. */
  adjustMargin: form<
    WithPositionModel & { contractCoinId: number; direction: Side; principal: string; type: 0 | 1 }
  >('/swap/order/ajust-principal', { defaults: defaultModel, tracking: 'repeatable' }),
  previewReversal: queryForm<
    WithPositionModel & { contractCoinId: number; direction?: PositionSide },
    ReversalPreview
  >('/swap/order/backhand-view', { defaults: { direction: 0, ...defaultModel } }),
  reverse: form<WithPositionModel & { contractCoinId: number; direction?: PositionSide }>(
    '/swap/order/backhand',
    {
      defaults: {
        direction: 0,
        ...defaultModel,
      },
      tracking: 'repeatable',
    },
  ),

  setLeverage: form<WithPositionModel & { contractCoinId: number; leverage: number; direction: 1 }>(
    '/swap/order/modify-leverage',
    { defaults: defaultModel, tracking: 'lastWins' },
  ),
  /** 0: cross margin, 1: isolated margin. */
  setMarginMode: form<WithPositionModel & { contractCoinId: number; targetPattern: 0 | 1 }>(
    '/swap/order/switch-pattern',
    { tracking: 'lastWins' },
  ),
  setUnit: form<{ unitType: AmountUnit }>('/swap/preference/modify-setting', { tracking: 'lastWins' }),
}

export interface ContractStart extends ContractSymbol {
  /** The last price. */
  price: number
  /** The mark price. */
  close: number
  /** Best price first. */
  orderBook: { bid: BookRow[]; ask: BookRow[] }
}

/**
 * A row without `id` or `symbol` doesn't count as a position.
 */
const parsePositions = listParser<PositionWallet>('id', 'symbol')

/**
 * Checks both sides of the book. `parseStart` reads this constant only when a reply arrives, so it
 * may stand below `contracts`.
 */
const parseOrderBook = listsParser<ContractStart['orderBook']>({
  bid: ['price', 'amount'],
  ask: ['price', 'amount'],
})

/** Rejects a pair without its contract size, price scale or fee: orders would be calculated wrongly. */
function parseStart(payload: unknown): ContractStart | undefined {
  // `parseStart` is a function declaration and therefore usable in `contracts` above, before this
  // point is reached.
  if (!hasValues(payload, 'id', 'symbol', 'shareNumber', 'priceScale', 'openFee')) return undefined
  const orderBook = parseOrderBook(payload.orderBook)
  // Without a usable order book the whole reply is invalid. The checked book comes last, so that
  // it replaces the raw one of the payload.
  return orderBook && { ...(payload as unknown as ContractStart), orderBook }
}

/** 0: market, 1: limit, 2: trigger order. */
export type OrderKind = 0 | 1 | 2

/**
 * Fields with a default are optional. An order without `type`, `entrustPrice` and `direction` goes
 * out as a limit order (1) at price 0 that opens a long (0), so a market order has to say `type:
 * 0` and a limit order needs its price.
 */
export interface OpeningOrder extends WithPositionModel {
  type?: OrderKind
  contractCoinId: number
  /** 0 for a market order. */
  entrustPrice?: string | number
  triggerPrice?: string | number
  leverage: number | string
  /** 0 opens a long, 1 a short. */
  direction?: 0 | 1
  // Exactly one of these: contracts, base coin or USDT.
  volume?: string | number
  /**
   * The compiler accepts several of the three or none, so the caller has to see to it that just
   * one is filled.
   */
  amount?: string | number
  turnover?: string | number
  takeProfitPrice?: string | number
  stopLossPrice?: string | number
  couponNo?: string
  orderSource?: 'APP'
}

/**
 * `direction` has no default here, so the compiler demands it. `entrustPrice` has none either and
 * is left out of the request when it isn't given, while a missing `triggerPrice` is sent as 0.
 */
export interface ClosingOrder extends WithPositionModel {
  type?: OrderKind
  contractCoinId: number
  entrustPrice?: string | number
  triggerPrice?: string | number
  /** 0 buys and closes a short, 1 sells and closes a long. */
  direction: 0 | 1
  /** In contracts. */
  volume: string | number
  couponNo?: string
  orderSource?: 'APP'
}

export interface ContractOrderFilter
  extends WithPositionModel, Omit<OrderFilter, 'direction' | 'symbol' | 'type'> {
  /** Missing for all contracts. */
  contractCoinId?: number
}

/**
 * Without paging fields a request asks for the first 20 rows only.
 */
export interface PositionFilter extends WithPositionModel {
  pageNo?: number
  pageSize?: number
  /** The sort order. */
  type?: number
  symbol?: Pair
}

/** Each is given in one unit: contracts, coin or USDT. */
export interface TpSlRequest extends WithPositionModel {
  /**
   * Sent as 0, a long, when it is missing, so a request for a short has to set 1.
   */
  positionDirection?: PositionSide
  symbol: Pair
  takeProfitPrice?: string
  /**
   * As in an opening order, the volume is in contracts, the amount in coins and the turnover in
   * USDT.
   */
  takeProfitVolume?: string
  takeProfitAmount?: string
  takeProfitTurnover?: string
  stopLossPrice?: string
  stopLossVolume?: string
  stopLossAmount?: string
  stopLossTurnover?: string
  orderSource?: 'APP'
}
