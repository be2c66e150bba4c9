import { computed, type ComputedRef, shallowRef } from 'vue'
import { usePolling } from '../async/usePolling'
import type { Endpoint } from '../backend/endpoint'
import { pendingRequests } from '../runtime/runtime'
import { interpolate } from '../texts/interpolate'
import { translate } from '../texts/translate'
import { formatTime } from '../time/dates'
import { exchangeNow } from '../time/exchangeTime'
import { useInView } from './inView'

const pollIntervalMs = 4000
/** Most requests have an outcome before this time, and need no notice. */
const noticeDelayMs = 3000

/** The calls whose results appear in a list: `[tickets.add]`. */
export type PendingKinds = readonly Pick<Endpoint, 'path'>[]

/**
 * Returns a notice while the outcome of a change that belongs into the list is unknown, else an empty text. Calls `refresh`
 * until the outcome is known.
 */
export function usePendingNotice(kinds: () => PendingKinds, refresh: () => unknown): ComputedRef<string> {
  const isInView = useInView()
  const sentAt = shallowRef<number>()
  usePolling(
    async () => {
      const pending = (await pendingRequests()).filter((request) =>
        kinds().some(({ path }) => path === request.path),
      )
      // Refreshes once more after the last outcome.
      if (pending.length || sentAt.value) void refresh()
      sentAt.value = pending.findLast(({ at }) => exchangeNow() - at > noticeDelayMs)?.at
    },
    () => (kinds().length && isInView.value ? pollIntervalMs : undefined),
  )
  return computed(() =>
    sentAt.value ? interpolate(translate('lookingFor'), { time: formatTime(sentAt.value, 'hh:mm') }) : '',
  )
}
