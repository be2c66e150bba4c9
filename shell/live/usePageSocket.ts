import { usePage } from '@kit'
import { shallowRef, toValue, watch, watchEffect, type MaybeRefOrGetter } from 'vue'
import { parseJson } from '../../common/json'
import { onReturn, openMarketSocket, type MarketLine } from './marketSocket'
import type { socket } from './socket'

export interface PageSocket {
  /** Hands over what each message of the topic holds. */
  subscribe<Body>(topic: string, listener: (body: Body) => void): void
}

/**
 * A market socket for as long as the page lives, called in the page's setup. Each time the page is shown it starts
 * afresh on the line in use; a lost connection comes back by itself.
 *
 * `subscribe` says which topics the page wants. It runs again when something reactive that it has read changes, so
 * a topic may hold the pair that is shown; topics that it no longer names are given up. The market may change too.
 */
export function usePageSocket(
  market: MaybeRefOrGetter<MarketLine>,
  subscribe: (socket: PageSocket) => void,
): void {
  const page = usePage()
  const live = shallowRef<socket>()
  let subscribed = new Set<string>()

  function open() {
    live.value?.close()
    live.value = openMarketSocket(toValue(market))
    subscribed = new Set()
  }

  page.onShow(open)
  page.onUnload(onReturn(() => page.isShown() && open()))
  page.onUnload(() => live.value?.close())
  watch(
    () => toValue(market),
    () => live.value && open(),
  )

  watchEffect(() => {
    const current = live.value
    if (!current) return
    const wanted = new Set<string>()
    subscribe({
      subscribe: <Body>(topic: string, listener: (body: Body) => void) =>
        void wanted.add(
          current.subscribe(topic, (text) => {
            const body = parseJson(text)
            if (body !== undefined) listener(body as Body)
          }),
        ),
    })
    for (const id of subscribed) if (!wanted.has(id)) current.unsubscribe(id)
    subscribed = wanted
  })
}
