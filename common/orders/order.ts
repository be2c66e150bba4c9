import { figure, numberFormat, readFigure, toNumberString } from '../numbers'
import type { ContractOrder, ContractOrderStatus, SpotOrder, SpotOrderStatus } from '../records/orders'
import type { Figure } from '../records/wallets'
import { say, type SharedKey } from '../texts/say'

/** An order of either market. */
export type Order = ContractOrder | SpotOrder

export const isContract = (order: Order): order is ContractOrder => 'entrustType' in order
export const idOf = (order: Order): string => String(isContract(order) ? order.id : order.orderId)
export const timeOf = (order: Order): number => (isContract(order) ? order.createTime : order.time)

/** It takes whatever price the market has, at once or after its trigger. */
export const isAtMarket = (order: Order): boolean =>
  order.type === 'MARKET_PRICE' ||
  (isContract(order) && ['LIMIT_PRICE', 'SPOT_LIMIT'].includes(order.type) && !Number(order.entrustPrice))

/** Decimals of a sum in USDT: cents count, however coarse the prices of its pair are. */
export const sumScale = (priceScale: number): number => Math.max(2, priceScale)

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

/** Amounts of cheap coins have more digits than room. */
export function shortAmount(amount: Figure, decimals: number): string {
  const digits = toNumberString(readFigure(amount) ?? 0)
  return digits.length > 13 ? numberFormat(digits, { decimals, average: true }) : figure(amount, decimals)
}

type Progress = Pick<Order, 'status'>

export const statusText = ({ status }: Progress): string => say(statuses[status] ?? 'lookedInto')

/** It still waits for the market, as a whole or with what is left of it. */
export const isOpen = ({ status }: Progress): boolean =>
  ['TRADING', 'SOME', 'ENTRUST_ING', 'PARTLY'].includes(status)

export const isFilled = ({ status }: Progress): boolean =>
  status === 'COMPLETED' || status === 'ENTRUST_SUCCESS'
