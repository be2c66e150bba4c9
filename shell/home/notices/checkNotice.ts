import { within } from '@common/time/pauses'
import { account } from '@common/backend/account'
import { tradeSteps } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import { missingRequirement } from '@common/verification/permissions'
import { tradeStatus } from '@common/records/c2c/trades'
import { call } from '../../requests/exchange'
import type { Notice, OrderFacts } from './notice'

/** So long, in ms, a notice waits to be checked. */
const patience = 2000

/** What an order waits for while its notice is true. */
const awaited = { release: tradeStatus.paid, transfer: tradeStatus.unpaid }

/**
 * Does a notice still hold, how much is its order about, and can the member do what it asks for? An order that can't be had
 * now keeps no notice back.
 */
export async function checkNotice({
  kind,
  otcOrderNo,
  buyFlag,
}: Notice): Promise<OrderFacts & { holds: boolean }> {
  const { trade } = tradeSteps[buyFlag ? 'buyer' : 'seller']
  const [answer, security] = await Promise.all([
    within(patience, call(trade, { orderNo: String(otcOrderNo) })),
    kind === 'release' ? within(patience, call(account.userSetting)) : undefined,
  ])
  const barrier = security?.data && missingRequirement('release', security.data)
  const order = answer && succeeded(answer) ? answer.data : undefined
  return {
    holds: !order || kind === 'chat' || order.orderStatus === awaited[kind],
    sum: order ? formatFiatAmount(order.convertAmount, order.frenchCurrency, '') : '',
    lockedFor: barrier?.is === 'locked' ? barrier.seconds : undefined,
  }
}
