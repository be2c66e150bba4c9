/*
 * Keeps a STOMP client over SockJS alive and passes the messages of the current topic to its
 * listener. The listener outlives each socket: it is stored first and subscribed whenever a
 * connection exists, now or later.
 */
import { Client, type StompSubscription } from '@stomp/stompjs'
import { openSockJs } from '../socket/sockjs'

export interface TopicListener {
  topic: string
  onMessage(body: string): void
  /** The connection is back after a loss. */
  onGap(): void
}

export type Connection = ReturnType<typeof openConnection>

/** One connection to a market socket, with one topic at a time. A lost one is opened again. */
export function openConnection(endpoint: string) {
  let listener: TopicListener | undefined
  let subscription: StompSubscription | undefined
  // Set by a lost socket or a pause, and cleared on the next connection, so the very first one
  // reports no gap.
  let hasGap = false

  const client = new Client({
    webSocketFactory: () => openSockJs(endpoint),
    connectionTimeout: 10_000,
    reconnectDelay: 5000,
    onConnect() {
      // A new connection knows no earlier subscriptions. Subscribing before onGap means that
      // messages arriving while the listener catches up aren't missed.
      subscribe()
      if (hasGap) listener?.onGap()
      hasGap = false
    },
    onWebSocketClose: () => (hasGap = true),
  })
  client.activate()

  function subscribe(): void {
    if (client.connected && listener)
      subscription = client.subscribe(listener.topic, ({ body }) => listener?.onMessage(body))
  }

  return {
    follow(next: TopicListener): void {
      // After a loss, the old subscription is gone with its socket and needs no unsubscribe.
      if (client.connected) subscription?.unsubscribe()
      listener = next
      subscribe()
    },
    reconnect(): void {
      // With force, the client drops the socket without waiting for an orderly close, which could
      // take long on a dead network.
      void client.deactivate({ force: true })
      client.activate()
    },
    pause(): void {
      hasGap = true
      void client.deactivate({ force: true })
    },
    close(): void {
      listener = undefined
      void client.deactivate({ force: true })
    },
  }
}
