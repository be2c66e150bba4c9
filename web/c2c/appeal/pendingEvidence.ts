import { appeals } from '@common/backend/c2c'
import { pendingRequests } from '@common/runtime/runtime'
import { sleep } from '@common/time/pauses'
import { monotonicNow } from '@common/time/monotonicNow'

const maxWaitMs = 60_000
const pollIntervalMs = 1500

/**
 * Evidence replaces all that was shown before, so the next has to contain the last. Settles once that has arrived, or when it
 * takes too long.
 */
export async function waitForPendingEvidence(): Promise<void> {
  const isPending = async () =>
    (await pendingRequests()).some(({ path }) => path === appeals.addEvidence.path)
  const start = monotonicNow()
  while ((await isPending()) && monotonicNow() - start < maxWaitMs) await sleep(pollIntervalMs)
}

/** What holds now, with what the user has changed since they saw `before`. */
export const withChanges = (
  now: readonly string[],
  before: readonly string[],
  chosen: readonly string[],
): string[] => [
  ...now.filter((each) => chosen.includes(each) || !before.includes(each)),
  ...chosen.filter((each) => !now.includes(each)),
]
