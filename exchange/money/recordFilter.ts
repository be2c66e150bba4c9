import type { TransferFilter } from '@common/backend/wallets'
import { parseTime } from '@common/time/dates'
import type { Call } from '../core/context'
import type { KnownCoin } from './coins'

/**
 * Returns the filter of deposit and withdrawal lists. The shell and the web app name the coin field
 * differently.
 */
export function matchesFilter(
  { coinName, coinUnit, status, startTime, endTime }: Call<TransferFilter>['fields'],
  entry: { coin: KnownCoin; time: number; status: number },
): boolean {
  const coin = coinUnit ?? coinName
  return (
    (!coin || entry.coin.code === coin) &&
    (!status || String(entry.status) === status) &&
    entry.time >= (parseTime(startTime)?.getTime() ?? 0) &&
    entry.time < (parseTime(endTime)?.getTime() ?? Infinity) + 1_000
  )
}
