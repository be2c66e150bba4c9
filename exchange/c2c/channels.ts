import { c2cSocketPath } from '@common/backend/c2cSocket'
import { hasValues, parseJson } from '@common/records/json'
import type { Frame, SocketPeer } from '../frame/frame'

/** What a client says on one of the channels. Who he is he says himself. */
export type Said = Record<'event' | 'channel' | 'fromUid', string | number> & Record<string, unknown>

/** What a client calls himself, his channels and orders. */
const names = ['channel', 'fromUid', 'toUid', 'otcOrderNo', 'msgId'] as const
const longestName = 64
/** Far more than somebody trades at once. */
const mostJoined = 200

type Hear = (said: Said, peer: SocketPeer) => void

export type Channels = ReturnType<typeof openChannels>

/** The socket of members who trade with each other: notices and chats share it, each on channels of its own. */
export function openChannels({ socket }: Pick<Frame, 'socket'>) {
  const hearers = new Map<string, Hear>()
  const leavers: ((peer: SocketPeer) => void)[] = []

  socket(c2cSocketPath, (peer) => {
    const joined = new Set<string>()
    peer.onMessage((text) => {
      const said = parseJson(text)
      if (!hasValues(said, 'event', 'channel', 'fromUid')) return peer.send('pong')
      const parts = names.map((name) => String(said[name] ?? ''))
      if (said.event === 'addChannel') joined.add(parts.slice(0, -1).join(' '))
      if (joined.size > mostJoined || parts.some((part) => part.length > longestName)) return peer.close()
      hearers.get(String(said.channel))?.(said, peer)
    })
    peer.onClose(() => leavers.forEach((leave) => leave(peer)))
  })

  return {
    hear: (channel: string, hear: Hear) => void hearers.set(channel, hear),
    onLeave: (leave: (peer: SocketPeer) => void) => void leavers.push(leave),
  }
}
