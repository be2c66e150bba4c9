/*
 * Decides whether a record passes a member's list filter by coin, status and period.
 */
import type { TransferFilter } from '@common/backend/wallets'
import type { Call } from '../core/context'
import { isInPeriod } from '../core/isInPeriod'
import type { KnownCoin } from './coins'

/** The shell and the web app name the coin field differently. */
export function matchesFilter(
  { coinName, coinUnit, status, ...period }: Call<TransferFilter>['fields'],
  entry: { coin: KnownCoin; time: number; status: number },
): boolean {
  const coin = coinUnit ?? coinName
  // Missing fields match everything. `status` is text, so "0" is a real filter and finds entries
  // with status 0.
  return (
    (!coin || entry.coin.code === coin) &&
    (!status || String(entry.status) === status) &&
    isInPeriod(entry.time, period)
  )
}
