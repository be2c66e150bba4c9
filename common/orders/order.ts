/*
 * Answers questions about an order of either kind, contract or spot, and turns its status and
 * amounts into display text. One property tells the kinds apart, and the id, the time and the
 * market check depend on it. Status texts and checks need no such distinction, because they work
 * on the values of both kinds together.
 */
import { formatDecimal, numberFormat, parseDecimal, toNumberString } from '../numbers'
import type { ContractOrder, ContractOrderStatus, SpotOrder, SpotOrderStatus } from '../records/orders'
import type { DecimalValue } from '../records/wallets'
import { translate, type SharedKey } from '../texts/translate'

export type Order = ContractOrder | SpotOrder

/**
 * `in` tests for presence, not value: a spot order with an undefined `entrustType` would count as
 * a contract order.
 */
export const isContract = (order: Order): order is ContractOrder => 'entrustType' in order
export const orderIdOf = (order: Order): string => String(isContract(order) ? order.id : order.orderId)
export const orderTimeOf = (order: Order): number => (isContract(order) ? order.createTime : order.time)

/** Includes triggered orders that execute at the market price. */
export const isMarketOrder = (order: Order): boolean =>
  order.type === 'MARKET_PRICE' ||
  (isContract(order) && ['LIMIT_PRICE', 'SPOT_LIMIT'].includes(order.type) && !Number(order.entrustPrice))

/**
 * Never below 2: a price scale of 0 gives 2, while 4 stays 4.
 */
export const totalScale = (priceScale: number): number => Math.max(2, priceScale)

/**
 * A status that is added to either union needs an entry here, or the code no longer compiles.
 */
const statuses = {
  TRADING: 'weichengj',
  SOME: 'bufchengj',
  COMPLETED: 'compcleted',
  CANCELED: 'rescinded',
  OVERTIMED: 'chaoshiquxiaodindan',
  ENTRUST_ING: 'weichengj',
  PARTLY: 'bufchengj',
  ENTRUST_SUCCESS: 'compcleted',
  ENTRUST_FAILURE: 'fail',
  ENTRUST_CANCEL: 'rescinded',
  ENTRUST_MANUAL_CANCEL: 'manualCancel',
  ENTRUST_AUTO_CANCEL: 'autoCancel',
} as const satisfies Record<SpotOrderStatus | ContractOrderStatus, SharedKey>

/** Shortens long amounts, which cheap coins have. */
export function formatShortAmount(amount: DecimalValue, decimals: number): string {
  // The point counts too: 12345678.12345 has 14 characters and becomes 12.34567812M with 8
  // decimals.
  const digits = toNumberString(parseDecimal(amount) ?? 0)
  return digits.length > 13
    ? numberFormat(digits, { decimals, average: true })
    : formatDecimal(amount, decimals)
}

type Progress = Pick<Order, 'status'>

/**
 * The fallback is for values outside the declared types, which can still arrive at run time.
 */
export const formatOrderStatus = ({ status }: Progress): string => translate(statuses[status] ?? 'lookedInto')

/**
 * A partly filled order still counts as open.
 */
export const isOpen = ({ status }: Progress): boolean =>
  ['TRADING', 'SOME', 'ENTRUST_ING', 'PARTLY'].includes(status)

export const isFilled = ({ status }: Progress): boolean =>
  status === 'COMPLETED' || status === 'ENTRUST_SUCCESS'
