import type { Frame, SocketPeer } from '../frame/frame'
import { seedOf } from './noise'
import { heartBeats, messageHead, readFrame, writeFrame } from './stomp'
import type { ClientFrame } from './stomp'

export interface Topics {
  /** Sends one record to everybody who listens to the topic. */
  publish(topic: string, body: unknown): void
}

interface Subscription {
  client: Client
  topic: string
  /** All that its messages have in common, written as JSON. */
  head: string
}
interface Client {
  peer: SocketPeer
  /** Nothing goes out before the client has introduced itself. */
  connected: boolean
  messages: number
}

/** So many bytes may wait for a slow reader. What he misses then is soon out of date anyway. */
const mostWaiting = 256 * 1024
/** Far more than all screens of an app follow at once. */
const mostSubscriptions = 1000
/** No topic has a longer name, and no client a longer one for what it follows. */
const longestName = 100

/**
 * STOMP topics behind a SockJS address, on its raw web-socket transport. `follow` hears of a topic with its first
 * listener, and its answer is called when the last one has gone: nobody works for a topic without listeners.
 */
export function openTopics(
  frame: Frame,
  address: string,
  follow: (topic: string) => (() => void) | undefined,
): Topics {
  const topics = new Map<string, { listeners: Set<Subscription>; leave?: () => void }>()

  frame.plain(`${address}/info`, () => ({
    type: 'application/json;charset=UTF-8',
    body: JSON.stringify({
      websocket: true,
      origins: ['*:*'],
      cookie_needed: false,
      entropy: seedOf(address, frame.clock.now()),
    }),
  }))

  function listen(subscription: Subscription): void {
    const topic = topics.get(subscription.topic)
    if (topic) return void topic.listeners.add(subscription)
    const opened = { listeners: new Set([subscription]), leave: undefined as (() => void) | undefined }
    topics.set(subscription.topic, opened)
    opened.leave = follow(subscription.topic)
  }

  function leave(subscription: Subscription): void {
    const topic = topics.get(subscription.topic)
    if (!topic?.listeners.delete(subscription) || topic.listeners.size) return
    topics.delete(subscription.topic)
    topic.leave?.()
  }

  frame.socket(`${address}/`, (peer, path) => {
    if (!/^\/[^/.]+\/[^/.]+\/websocket$/.test(path.slice(address.length))) return peer.close()
    const client: Client = { peer, connected: false, messages: 0 }
    const subscriptions = new Map<string, Subscription>()
    const beats = [frame.clock.every(25_000, () => peer.send('h'))]
    const send = (text: string) => peer.send(`a${JSON.stringify([text])}`)

    function take({ command, headers }: ClientFrame): void {
      const id = headers.get('id') ?? ''
      const held = subscriptions.get(id)
      switch (command) {
        case 'CONNECT':
        case 'STOMP': {
          if (client.connected) break
          const { ours, theirs } = heartBeats(headers.get('heart-beat'))
          client.connected = true
          send(writeFrame('CONNECTED', { version: '1.1', 'heart-beat': `${ours},${theirs}` }))
          if (ours) beats.push(frame.clock.every(ours, () => send('\n')))
          break
        }
        case 'SUBSCRIBE': {
          const topic = headers.get('destination') ?? ''
          if (Math.max(topic.length, id.length) > longestName) return peer.close()
          if (held) leave(held)
          else if (subscriptions.size >= mostSubscriptions) return peer.close()
          const subscription = { client, topic, head: asJson(messageHead(topic, id)) }
          subscriptions.set(id, subscription)
          listen(subscription)
          break
        }
        case 'UNSUBSCRIBE':
          subscriptions.delete(id)
          if (held) leave(held)
      }
      const receipt = headers.get('receipt')
      if (receipt) send(writeFrame('RECEIPT', { 'receipt-id': receipt }))
      if (command === 'DISCONNECT') peer.close()
    }

    peer.onMessage((text) => {
      const texts = readMessage(text)
      if (!texts) {
        peer.send('c[1002,"Broken framing."]')
        return peer.close()
      }
      for (const each of texts) {
        const read = readFrame(each)
        if (read) take(read)
      }
    })
    peer.onClose(() => {
      for (const stop of beats) stop()
      for (const subscription of subscriptions.values()) leave(subscription)
    })
    peer.send('o')
  })

  return {
    publish(topic, body) {
      const listeners = topics.get(topic)?.listeners
      if (!listeners) return
      const text = asJson(JSON.stringify(body))
      for (const { client, head } of listeners)
        if (client.connected && client.peer.waiting < mostWaiting)
          client.peer.send(`a["${head}${++client.messages}\\n\\n${text}\\u0000"]`)
    },
  }
}

/** A text as it stands between the quotes of a JSON text. */
const asJson = (text: string) => JSON.stringify(text).slice(1, -1)

/** Clients send a list of frames, or a single one. */
function readMessage(text: string): string[] | undefined {
  try {
    const message: unknown = JSON.parse(text)
    const texts = Array.isArray(message) ? message : [message]
    return texts.every((each) => typeof each === 'string') ? texts : undefined
  } catch {
    return undefined
  }
}
