import { within } from '@common/asking/pauses'
import { tradesOf } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { sumText } from '@common/numbers/fiatAmounts'
import { tradeStatus } from '@common/records/c2c/trades'
import { call } from '../../requests/exchange'
import type { Notice } from './notice'

/** So long, in ms, a notice waits to be checked. */
const patience = 2000

/** What an order waits for while its notice is true. */
const awaited = { release: tradeStatus.paid, transfer: tradeStatus.unpaid }

/** Does a notice still hold, and how much is its order about? An order that can't be had now keeps no notice back. */
export async function orderNow({ kind, otcOrderNo, buyFlag }: Notice) {
  const { trade } = tradesOf[buyFlag ? 'buyer' : 'seller']
  const answer = await within(patience, call(trade, { orderNo: String(otcOrderNo) }))
  const order = answer && succeeded(answer) ? answer.data : undefined
  return {
    holds: !order || kind === 'chat' || order.orderStatus === awaited[kind],
    sum: order ? sumText(order.convertAmount, order.frenchCurrency, '') : '',
  }
}
