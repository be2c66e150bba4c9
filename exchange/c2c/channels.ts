/*
 * Connects the clients' sockets to the parts of the exchange that serve a channel. Each incoming
 * message is parsed, measured against the limits and tied to a member's session before the
 * channel's one listener sees it. Listeners answer through a small sender object that stands for
 * the connection and checks the session again on each send.
 */
import { c2cSocketPath } from '@common/backend/c2cSocket'
import { hasValues, parseJson } from '@common/records/json'
import type { ExchangeContext, Member, SocketPeer } from '../core/context'

/** `fromUid` is the client's own. */
export type ChannelMessage = Record<'event' | 'channel' | 'fromUid', string | number> &
  Record<string, unknown>

/**
 * The last name must stay last: the key of a join is made of all the others.
 */
const nameFields = ['channel', 'fromUid', 'toUid', 'otcOrderNo', 'msgId'] as const
const maxNameLength = 64
/** Far more than a member trades at once. */
const maxJoined = 200

/** Sends only while the member's session lasts. */
export type Listener = Pick<SocketPeer, 'send'>
type MessageListener = (history: ChannelMessage, member: Listener) => void

export type Channels = ReturnType<typeof createChannels>

export type MemberOf = (token: string | undefined) => Member | undefined

/** Uids can be guessed, so nothing is sent or accepted without a live session. */
export function createChannels({ socket }: Pick<ExchangeContext, 'socket'>, memberOf: MemberOf) {
  // One listener for each channel name; registering a second one replaces the first.
  const listeners = new Map<string, MessageListener>()
  const leaveListeners: ((member: Listener) => void)[] = []

  socket(c2cSocketPath, (peer) => {
    const joined = new Set<string>()
    /** Set by the first channel that is joined with a valid session. */
    let owner: { uid: string; token: string } | undefined
    // Asked anew each time, so a session that ends silences a connection that stays open.
    const isIn = () => owner !== undefined && memberOf(owner.token)?.user.uid === owner.uid
    const member: Listener = { send: (text) => void (isIn() && peer.send(text)) }
    peer.onMessage((text) => {
      const message = parseJson(text)
      // Anything that is not JSON with these three fields is answered as a ping.
      if (!hasValues(message, 'event', 'channel', 'fromUid')) return peer.send('pong')
      const parts = nameFields.map((name) => String(message[name] ?? ''))
      // Counted before the session is checked, so joins without a token use up the limit too.
      // Repeating a join adds nothing, and leaving a channel does not lower the count.
      if (message.event === 'addChannel') joined.add(parts.slice(0, -1).join(' '))
      if (joined.size > maxJoined || parts.some((part) => part.length > maxNameLength)) return peer.close()
      const [uid, token] = [String(message.fromUid), String(message.token ?? '')]
      if (message.event === 'addChannel' && memberOf(token)?.user.uid === uid) {
        // A connection belongs to one member for good. The same member may join again with a newer
        // token, which then replaces the old one.
        if (owner && owner.uid !== uid) return peer.close()
        owner = { uid, token }
      }
      if (owner?.uid === uid && isIn()) listeners.get(String(message.channel))?.(message, member)
    })
    // Passes the same object that the listeners were given, so they can find it in their sets by
    // identity.
    peer.onClose(() => leaveListeners.forEach((leave) => leave(member)))
  })

  return {
    onMessage: (channel: string, listener: MessageListener) => void listeners.set(channel, listener),
    onLeave: (leave: (member: Listener) => void) => void leaveListeners.push(leave),
  }
}
