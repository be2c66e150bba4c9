import { Client, type StompSubscription } from '@stomp/stompjs'
import { openSockJs } from '../socket/sockjs'

export interface TopicListener {
  topic: string
  hear(body: string): void
  /** The line is back after a loss. */
  missed(): void
}

export type Line = ReturnType<typeof openLine>

/** One connection to a market socket, with one topic at a time. A lost one is opened again after five seconds. */
export function openLine(endpoint: string) {
  let listener: TopicListener | undefined
  let subscription: StompSubscription | undefined
  let wasLost = false

  const client = new Client({
    webSocketFactory: () => openSockJs(endpoint),
    connectionTimeout: 10_000,
    reconnectDelay: 5000,
    onConnect() {
      subscribe()
      if (wasLost) listener?.missed()
      wasLost = false
    },
    onWebSocketClose: () => (wasLost = true),
  })
  client.activate()

  function subscribe(): void {
    if (client.connected && listener)
      subscription = client.subscribe(listener.topic, ({ body }) => listener?.hear(body))
  }

  return {
    /** Takes the place of the listener before. */
    follow(next: TopicListener): void {
      if (client.connected) subscription?.unsubscribe()
      listener = next
      subscribe()
    },
    reconnect(): void {
      void client.deactivate({ force: true })
      client.activate()
    },
    /** Hears nothing until it is connected again. */
    rest(): void {
      wasLost = true
      void client.deactivate({ force: true })
    },
    close(): void {
      listener = undefined
      void client.deactivate({ force: true })
    },
  }
}
