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
  const startedAt = monotonicNow()
  while ((await isPending()) && monotonicNow() - startedAt < maxWaitMs) await sleep(pollIntervalMs)
}

/** What holds now, with what the user has changed since they saw `before`. */
export const mergeChanges = (
  now: readonly string[],
  before: readonly string[],
  chosen: readonly string[],
): string[] => [
  ...now.filter((image) => chosen.includes(image) || !before.includes(image)),
  ...chosen.filter((image) => !now.includes(image)),
]
