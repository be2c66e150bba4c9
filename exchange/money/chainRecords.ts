import type { TransferFilter } from '@common/backend/wallets'
import { readTime } from '@common/time/dates'
import type { Call } from '../frame/frame'
import type { KnownCoin } from './coins'

/** Does the filter of a list let a deposit or a withdrawal through? The halves of the app name the coin differently. */
export function passes(
  { coinName, coinUnit, status, startTime, endTime }: Call<TransferFilter>['fields'],
  its: { coin: KnownCoin; time: number; status: number },
): boolean {
  const coin = coinUnit ?? coinName
  return (
    (!coin || its.coin.code === coin) &&
    (!status || String(its.status) === status) &&
    its.time >= (readTime(startTime)?.getTime() ?? 0) &&
    its.time < (readTime(endTime)?.getTime() ?? Infinity) + 1_000
  )
}
