import { noticeChannels, type ChannelFrame } from '@common/backend/c2cSocket'
import { openC2cConnection } from '@common/backend/c2cLine'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { phone } from '@kit'
import { shallowRef } from 'vue'
import { onReconnect } from '../../realtime/connectionLoss'
import { useRootStore } from '../../session/root'
import { readNotices, type Notice } from './notice'

/** Hears what happens in the orders of one member, until it is closed. */
export function openNoticeConnection(uid: string, hear: (notices: Notice[]) => void) {
  const isSeen = shallowRef(true)
  const frame = (event: ChannelFrame['event'], channel: ChannelFrame['channel']) => ({
    event,
    channel,
    fromUid: uid,
    source: 1 as const,
  })
  const line = openC2cConnection({
    open: (handlers) => phone.sockets.open(useRootStore().c2cSocket, handlers),
    isSeen: () => isSeen.value,
    channels: () =>
      Object.values(noticeChannels).map((channel) => ({
        ...frame('addChannel', channel),
        token: deviceStorage.token.get(),
      })),
    hear: (message) => hear(readNotices(message)),
  })
  const stop = [
    phone.runtime.onBackground(() => (isSeen.value = false)),
    phone.runtime.onForeground(() => (isSeen.value = true)),
    onReconnect(line.renew),
    line.close,
  ]

  return {
    /** The member knows of it: nobody has to tell him again. */
    markRead({ kind, msgId, otcOrderNo }: Notice): void {
      line.say({
        ...frame('msgRead', noticeChannels[kind]),
        ...(kind === 'chat' ? { msgId } : { otcOrderNo }),
      })
    },
    close: () => stop.forEach((each) => each()),
  }
}
