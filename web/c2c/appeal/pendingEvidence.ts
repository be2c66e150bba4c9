import { appeals } from '@common/backend/c2c'
import { pendingRequests } from '@common/runtime/runtime'
import { sleep } from '@common/time/delays'
import { monotonicNow } from '@common/time/monotonicNow'

const maxWaitMs = 60_000
const pollIntervalMs = 1500

/**
 * New evidence replaces all earlier evidence, so it must include what is still being sent. Resolves once that has
 * arrived, or after a timeout.
 */
export async function waitForPendingEvidence(): Promise<void> {
  const isPending = async () =>
    (await pendingRequests()).some(({ path }) => path === appeals.addEvidence.path)
  const startedAt = monotonicNow()
  while ((await isPending()) && monotonicNow() - startedAt < maxWaitMs) await sleep(pollIntervalMs)
}

/** Applies the user's changes since `before` to the current files. */
export const mergeChanges = (
  now: readonly string[],
  before: readonly string[],
  chosen: readonly string[],
): string[] => [
  ...now.filter((image) => chosen.includes(image) || !before.includes(image)),
  ...chosen.filter((image) => !now.includes(image)),
]
