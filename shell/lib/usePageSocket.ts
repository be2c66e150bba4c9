import { usePage } from '@kit'
import { shallowRef, watchEffect } from 'vue'
import { useRootStore } from '../store/root'
import { parseJson } from './json'
import { socket } from './socket'

export interface PageSocket {
  /** Hands over what each message of the topic holds. */
  subscribe<Body>(topic: string, listener: (body: Body) => void): void
}

const endpoints = { market: '/market/market-ws', swap: '/swap/swap-ws' }

/**
 * A market socket for as long as the page lives, called in the page's setup. Each time the page is shown it starts
 * afresh on the line in use; a lost connection comes back by itself.
 *
 * `subscribe` says which topics the page wants. It runs again when something reactive that it has read changes, so
 * a topic may hold the pair that is shown; topics that it no longer names are given up.
 */
export function usePageSocket(
  endpoint: keyof typeof endpoints,
  subscribe: (socket: PageSocket) => void,
): void {
  const page = usePage()
  const live = shallowRef<socket>()
  let subscribed = new Set<string>()

  page.onShow(() => {
    live.value?.close()
    const next = new socket(useRootStore().exchangeUrl + endpoints[endpoint])
    next.on('error', () => next.reconnection())
    next.reconnection()
    live.value = next
    subscribed = new Set()
  })
  page.onUnload(() => live.value?.close())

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
