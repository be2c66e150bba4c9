/*
 * Keeps a socket open for the order notices of one member, subscribes to the channels whenever it
 * opens, and pings every 10 s. After a loss it opens a new one 5 s later.
 */
import { noticeChannels } from '@common/backend/c2cSocket'
import { phone, type SocketConnection } from '@kit'
import { onReturn } from '../../live/ways'
import { useRootStore } from '../../session/root'
import { readNotices, type Notice } from './notice'

const beat = 10_000
const pauseAfterLoss = 5000

/** Hears what happens in the orders of one member. It comes back after every loss, until it is closed. */
export function openNoticeLine(uid: string, hear: (notices: Notice[]) => void) {
  let connection: SocketConnection | undefined
  let comeBack: ReturnType<typeof setTimeout> | undefined

  // Without a connection, the frame is dropped and not kept for later.
  const say = (frame: object) => connection?.send(JSON.stringify(frame))
  const ask = (event: string, channel: string, more = {}) =>
    say({ event, channel, fromUid: uid, source: 1, ...more })

  // The connection is forgotten before it closes. Its `close` handler then finds that it isn't the
  // current one and plans no comeback, which would otherwise undo a wanted close.
  function drop(): void {
    clearTimeout(comeBack)
    const old = connection
    connection = undefined
    old?.close()
  }

  function open(): void {
    drop()
    const opened = phone.sockets.open(useRootStore().c2cSocket, {
      open: () => Object.values(noticeChannels).forEach((channel) => ask('addChannel', channel)),
      message: (text) => hear(readNotices(text)),
      close() {
        if (connection === opened) comeBack = setTimeout(open, pauseAfterLoss)
      },
    })
    connection = opened
  }

  open()
  const pulse = setInterval(() => say({ ping: 1 }), beat)
  // Opening anew first drops the old connection and a planned comeback, so two never run side by
  // side.
  const leave = onReturn(open)

  return {
    /** The member knows of it: nobody has to tell him again. */
    markRead({ kind, msgId, otcOrderNo }: Notice): void {
      ask('msgRead', noticeChannels[kind], kind === 'chat' ? { msgId } : { otcOrderNo })
    },
    close(): void {
      leave()
      clearInterval(pulse)
      drop()
    },
  }
}
