import type { ExchangeContext, SocketPeer } from '../core/context'
import { PackedMessage } from '../core/packedMessage'
import { seedOf } from './noise'
import { negotiateHeartBeats, messageHead, parseFrame, formatFrame } from './stomp'
import type { ClientFrame } from './stomp'

export interface Topics {
  publish(topic: string, ...bodies: unknown[]): void
}

interface Subscription {
  client: Client
  topic: string
  /** The constant beginning of its messages, as JSON. */
  head: string
}
interface Client {
  peer: SocketPeer
  /** Set by CONNECT. Nothing is sent before. */
  isConnected: boolean
}
interface Topic {
  /** By the beginning of their messages. Apps use the same subscription ids, so most clients share one. */
  listeners: Map<string, Set<Client>>
  stop?: () => void
}

/** Bytes buffered for a slow client. Beyond this it skips messages. */
const maxBufferedBytes = 256 * 1024
/** Far more than one app uses. */
const maxSubscriptions = 1000
const maxNameLength = 100

/**
 * STOMP topics over SockJS, with its raw WebSocket transport only. `follow` is called for the first listener
 * of a topic; the function it returns is called after the last one has left.
 */
export function createTopics(
  context: ExchangeContext,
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
    topic.stop = follow(name)
  }

  function leave({ topic: name, head, client }: Subscription): void {
    const topic = topics.get(name)
    const clients = topic?.listeners.get(head)
    if (!topic || !clients?.delete(client) || clients.size) return
    topic.listeners.delete(head)
    if (topic.listeners.size) return
    topics.delete(name)
    topic.stop?.()
  }

  context.socket(`${address}/`, (peer, path) => {
    if (!/^\/[^/.]+\/[^/.]+\/websocket$/.test(path.slice(address.length))) return peer.close()
    const client: Client = { peer, isConnected: false }
    const subscriptions = new Map<string, Subscription>()
    const beats = [context.clock.every(25_000, () => peer.send('h'))]
    const send = (text: string) => peer.send(`a${JSON.stringify([text])}`)

    function handleFrame({ command, headers }: ClientFrame): void {
      const id = headers.get('id') ?? ''
      const existing = subscriptions.get(id)
      switch (command) {
        case 'CONNECT':
        case 'STOMP': {
          if (client.isConnected) break
          const { serverMs: ours, clientMs: theirs } = negotiateHeartBeats(headers.get('heart-beat'))
          client.isConnected = true
          send(formatFrame('CONNECTED', { version: '1.1', 'heart-beat': `${ours},${theirs}` }))
          if (ours) beats.push(context.clock.every(ours, () => send('\n')))
          break
        }
        case 'SUBSCRIBE': {
          const topic = headers.get('destination') ?? ''
          if (Math.max(topic.length, id.length) > maxNameLength) return peer.close()
          if (existing) leave(existing)
          else if (subscriptions.size >= maxSubscriptions) return peer.close()
          const subscription = { client, topic, head: escapeJson(messageHead(topic, id)) }
          subscriptions.set(id, subscription)
          listen(subscription)
          break
        }
        case 'UNSUBSCRIBE':
          subscriptions.delete(id)
          if (existing) leave(existing)
      }
      const receipt = headers.get('receipt')
      if (receipt) send(formatFrame('RECEIPT', { 'receipt-id': receipt }))
      if (command === 'DISCONNECT') peer.close()
    }

    peer.onMessage((text) => {
      const texts = parseMessage(text)
      if (!texts) {
        peer.send('c[1002,"Broken framing."]')
        return peer.close()
      }
      for (const part of texts) {
        const frame = parseFrame(part)
        if (frame) handleFrame(frame)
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
      const ends = bodies.map((body) => `${++messages}\\n\\n${escapeJson(JSON.stringify(body))}\\u0000"`)
      for (const [head, alike] of listeners) {
        let message: PackedMessage | undefined
        for (const { isConnected, peer } of alike)
          if (isConnected && peer.bufferedBytes < maxBufferedBytes)
            peer.send((message ??= new PackedMessage(`a[${ends.map((end) => `"${head}${end}`).join()}]`)))
      }
    },
  }
}

const escapeJson = (text: string) => JSON.stringify(text).slice(1, -1)

/** Clients send an array of frames or a single one. */
function parseMessage(text: string): string[] | undefined {
  try {
    const message: unknown = JSON.parse(text)
    const texts = Array.isArray(message) ? message : [message]
    return texts.every((part) => typeof part === 'string') ? texts : undefined
  } catch {
    return undefined
  }
}
