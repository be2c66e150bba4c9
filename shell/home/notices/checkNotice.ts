/*
 * Compares a notice with the present state of its order and gathers what the banner adds to it:
 * the sum and, for a release, the remaining time of a lock. Both requests run side by side, so a
 * slow line costs 2 s, not 4.
 */
import { withTimeout } from '@common/time/delays'
import { account } from '@common/backend/account'
import { tradeSteps } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import { missingRequirement } from '@common/verification/permissions'
import { tradeStatus } from '@common/records/c2c/trades'
import { call } from '../../requests/exchange'
import type { Notice, OrderFacts } from './notice'

const timeoutMs = 2000

/**
 * The status in which a step is still to be done. A chat has no entry, as its notice is valid
 * whatever the status.
 */
const expectedStatus = { release: tradeStatus.paid, transfer: tradeStatus.unpaid }

/** Notices of orders that can't be loaded in time count as valid. */
export async function checkNotice({
  kind,
  otcOrderNo,
  buyFlag,
}: Notice): Promise<OrderFacts & { isValid: boolean }> {
  const { trade } = tradeSteps[buyFlag ? 'buyer' : 'seller']
  const [response, security] = await Promise.all([
    withTimeout(timeoutMs, call(trade, { orderNo: String(otcOrderNo) })),
    kind === 'release' ? withTimeout(timeoutMs, call(account.userSetting)) : undefined,
  ])
  // Other kinds don't ask for the security settings, so they have no locked time.
  const requirement = security?.data && missingRequirement('release', security.data)
  const order = response && succeeded(response) ? response.data : undefined
  return {
    isValid: !order || kind === 'chat' || order.orderStatus === expectedStatus[kind],
    sum: order ? formatFiatAmount(order.convertAmount, order.frenchCurrency, '') : '',
    lockedSeconds: requirement?.is === 'locked' ? requirement.seconds : undefined,
  }
}
