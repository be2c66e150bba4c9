import type { ContractOrder, ContractOrderStatus, SpotOrder, SpotOrderStatus } from '../records/orders'
import { say, type SharedKey } from '../texts/say'

/** An order of either market. */
export type Order = ContractOrder | SpotOrder

export const isContract = (order: Order): order is ContractOrder => 'entrustType' in order
export const idOf = (order: Order): string => String(isContract(order) ? order.id : order.orderId)
export const timeOf = (order: Order): number => (isContract(order) ? order.createTime : order.time)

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

type Progress = Pick<Order, 'status'>

/** A state that the app doesn't know has no name. */
export function statusText({ status }: Progress): string {
  const key: SharedKey | undefined = statuses[status]
  return key ? say(key) : ''
}

/** It still waits for the market, as a whole or with what is left of it. */
export const isOpen = ({ status }: Progress): boolean =>
  ['TRADING', 'SOME', 'ENTRUST_ING', 'PARTLY'].includes(status)

export const isFilled = ({ status }: Progress): boolean =>
  status === 'COMPLETED' || status === 'ENTRUST_SUCCESS'
