import type { Frame, SocketPeer } from '../frame/frame'
import { Packed } from '../frame/packed'
import { seedOf } from './noise'
import { heartBeats, messageHead, readFrame, writeFrame } from './stomp'
import type { ClientFrame } from './stomp'

export interface Topics {
  /** Sends records to everybody who listens to the topic: one after the other, in one message. */
  publish(topic: string, ...bodies: unknown[]): void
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
}
interface Topic {
  /** By the heads of their messages. Apps name what they follow alike, so that most get the very same. */
  listeners: Map<string, Set<Client>>
  leave?: () => void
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
  context: Frame,
  address: string,
  follow: (topic: string) => (() => void) | undefined,
): Topics {
  const topics = new Map<string, Topic>()
  let messages = 0

  context.plain(`${address}/info`, () => ({
    type: 'application/json;charset=UTF-8',
    body: JSON.stringify({
      websocket: true,
      origins: ['*:*'],
      cookie_needed: false,
      entropy: seedOf(address, context.clock.now()),
    }),
  }))

  function listen({ topic: name, head, client }: Subscription): void {
    const topic: Topic = topics.get(name) ?? { listeners: new Map() }
    topic.listeners.set(head, (topic.listeners.get(head) ?? new Set()).add(client))
    if (topics.has(name)) return
    topics.set(name, topic)
    topic.leave = follow(name)
  }

  function leave({ topic: name, head, client }: Subscription): void {
    const topic = topics.get(name)
    const alike = topic?.listeners.get(head)
    if (!topic || !alike?.delete(client) || alike.size) return
    topic.listeners.delete(head)
    if (topic.listeners.size) return
    topics.delete(name)
    topic.leave?.()
  }

  context.socket(`${address}/`, (peer, path) => {
    if (!/^\/[^/.]+\/[^/.]+\/websocket$/.test(path.slice(address.length))) return peer.close()
    const client: Client = { peer, connected: false }
    const subscriptions = new Map<string, Subscription>()
    const beats = [context.clock.every(25_000, () => peer.send('h'))]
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
          if (ours) beats.push(context.clock.every(ours, () => send('\n')))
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
    publish(topic, ...bodies) {
      const listeners = topics.get(topic)?.listeners
      if (!listeners || !bodies.length) return
      const ends = bodies.map((body) => `${++messages}\\n\\n${asJson(JSON.stringify(body))}\\u0000"`)
      for (const [head, alike] of listeners) {
        let message: Packed | undefined
        for (const { connected, peer } of alike)
          if (connected && peer.waiting < mostWaiting)
            peer.send((message ??= new Packed(`a[${ends.map((end) => `"${head}${end}`).join()}]`)))
      }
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
