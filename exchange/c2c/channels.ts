import { c2cSocketPath } from '@common/backend/c2cSocket'
import { hasValues, parseJson } from '@common/records/json'
import type { Frame, Member, SocketPeer } from '../frame/frame'

/** What a client says on one of the channels. `fromUid` is himself. */
export type Said = Record<'event' | 'channel' | 'fromUid', string | number> & Record<string, unknown>

/** What a client calls himself, his channels and orders. */
const names = ['channel', 'fromUid', 'toUid', 'otcOrderNo', 'msgId'] as const
const longestName = 64
/** Far more than a member trades at once. */
const mostJoined = 200

/** A member at the other end, for as long as his session lasts. */
export type Listener = Pick<SocketPeer, 'send'>
type Hear = (said: Said, member: Listener) => void

export type Channels = ReturnType<typeof openChannels>

/** Whose live session a token stands for. */
export type MemberOf = (token: string | undefined) => Member | undefined

/**
 * The socket of members who trade with each other: notices and chats share it, each on channels of its own. Uids can be
 * counted, so it hears and tells a member only while it knows his session.
 */
export function openChannels({ socket }: Pick<Frame, 'socket'>, memberOf: MemberOf) {
  const hearers = new Map<string, Hear>()
  const leavers: ((member: Listener) => void)[] = []

  socket(c2cSocketPath, (peer) => {
    const joined = new Set<string>()
    /** Whose connection it is, from his first channel on. */
    let owner: { uid: string; token: string } | undefined
    const isIn = () => owner !== undefined && memberOf(owner.token)?.user.uid === owner.uid
    const member: Listener = { send: (text) => void (isIn() && peer.send(text)) }
    peer.onMessage((text) => {
      const said = parseJson(text)
      if (!hasValues(said, 'event', 'channel', 'fromUid')) return peer.send('pong')
      const parts = names.map((name) => String(said[name] ?? ''))
      if (said.event === 'addChannel') joined.add(parts.slice(0, -1).join(' '))
      if (joined.size > mostJoined || parts.some((part) => part.length > longestName)) return peer.close()
      const [uid, token] = [String(said.fromUid), String(said.token ?? '')]
      if (said.event === 'addChannel' && memberOf(token)?.user.uid === uid) {
        if (owner && owner.uid !== uid) return peer.close()
        owner = { uid, token }
      }
      if (owner?.uid === uid && isIn()) hearers.get(String(said.channel))?.(said, member)
    })
    peer.onClose(() => leavers.forEach((leave) => leave(member)))
  })

  return {
    hear: (channel: string, hear: Hear) => void hearers.set(channel, hear),
    onLeave: (leave: (member: Listener) => void) => void leavers.push(leave),
  }
}
