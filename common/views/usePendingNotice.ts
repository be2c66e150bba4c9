import { computed, type ComputedRef, shallowRef } from 'vue'
import { usePolling } from '../async/usePolling'
import type { Endpoint } from '../backend/endpoint'
import { pendingRequests } from '../runtime/runtime'
import { interpolate } from '../texts/interpolate'
import { translate } from '../texts/translate'
import { formatTime } from '../time/dates'
import { exchangeNow } from '../time/exchangeTime'
import { useInView } from './inView'

/** From one look to the next, in ms. */
const pause = 4000
/** Most answers come within so many ms, and nobody has to hear that they are awaited. */
const usualWait = 3000

/** What people may look for in a list: `[tickets.add]`. */
export type PendingKinds = readonly Pick<Endpoint, 'path'>[]

/**
 * Whoever has got no answer is sent to a list, to see there what has become of it. As long as nobody knows, `look` renews the
 * list, and the answer says what is looked for; it is empty otherwise. A form may stand above its list, so something may be
 * sent at any time: only the phone is asked whether it has been.
 */
export function usePendingNotice(sought: () => PendingKinds, look: () => unknown): ComputedRef<string> {
  const isInView = useInView()
  const sentAt = shallowRef<number>()
  usePolling(
    async () => {
      const open = (await pendingRequests()).filter((order) =>
        sought().some(({ path }) => path === order.path),
      )
      // Once more when its outcome is known.
      if (open.length || sentAt.value) void look()
      sentAt.value = open.findLast(({ at }) => exchangeNow() - at > usualWait)?.at
    },
    () => (sought().length && isInView.value ? pause : undefined),
  )
  return computed(() =>
    sentAt.value ? interpolate(translate('lookingFor'), { time: formatTime(sentAt.value, 'hh:mm') }) : '',
  )
}
