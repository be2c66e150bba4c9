/*
 * Connects one member to the channels of order notices and hands over each message as parsed
 * notices, which may be an empty list. The shared connection code gets what it needs as functions,
 * so address, token and visibility are read when it asks for them and not just once at the start.
 */
import { noticeChannels, type ChannelFrame } from '@common/backend/c2cSocket'
import { openC2cConnection } from '@common/backend/c2cConnection'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { phone } from '@kit'
import { shallowRef } from 'vue'
import { onReconnect } from '../../realtime/connectionLoss'
import { useRootStore } from '../../session/root'
import { parseNotices, type Notice } from './notice'

export function openNoticeConnection(uid: string, onNotices: (notices: Notice[]) => void) {
  const isInForeground = shallowRef(true)
  const frame = (event: ChannelFrame['event'], channel: ChannelFrame['channel']) => ({
    event,
    channel,
    fromUid: uid,
    source: 1 as const,
  })
  const connection = openC2cConnection({
    open: (handlers) => phone.sockets.open(useRootStore().c2cSocket, handlers),
    isSeen: () => isInForeground.value,
    channels: () =>
      Object.values(noticeChannels).map((channel) => ({
        ...frame('addChannel', channel),
        token: deviceStorage.token.get(),
      })),
    onMessage: (message) => onNotices(parseNotices(message)),
  })
  // `close` runs these in order, so the listeners are gone before the connection itself closes.
  const unsubscribers = [
    phone.runtime.onBackground(() => (isInForeground.value = false)),
    phone.runtime.onForeground(() => (isInForeground.value = true)),
    onReconnect(connection.renew),
    connection.close,
  ]

  return {
    markRead({ kind, msgId, otcOrderNo }: Notice): void {
      // A chat message is marked by its own id, the other kinds by the order number.
      connection.send({
        ...frame('msgRead', noticeChannels[kind]),
        ...(kind === 'chat' ? { msgId } : { otcOrderNo }),
      })
    },
    close: () => unsubscribers.forEach((unsubscribe) => unsubscribe()),
  }
}
