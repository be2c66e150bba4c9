/*
 * Reads the member's red packets: the shares received, the packets sent, and one sent packet with
 * those who opened it. The lists load page by page, with 30 entries a page, or 100 for the
 * openings.
 */
import { pageOf, usePages } from '@common/async/paging'
import { useAsyncData } from '@common/async/useAsyncData'
import { redPackets } from '@common/backend/redPackets'
import type { PacketOpening, ReceivedShare, RedPacket } from '@common/records/packets'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { exchangeNow } from '@common/time/exchangeTime'
import { computed } from 'vue'

export const useReceivedShares = () =>
  usePages<ReceivedShare>(
    async (pageNo, pageSize) => pageOf(await call(redPackets.received, { pageNo, pageSize })),
    30,
  )

export const useSentPackets = () =>
  usePages<RedPacket>(
    async (pageNo, pageSize) => pageOf(await call(redPackets.sent, { pageNo, pageSize })),
    30,
  )

export function useSentPacket(luckyMoneyNo: string) {
  const packet = useAsyncData(() => call(redPackets.one, { luckyMoneyNo }), memberId, { mayEnd: true })
  const openings = usePages<PacketOpening>(
    async (pageNo, pageSize) => pageOf(await call(redPackets.openings, { luckyMoneyNo, pageNo, pageSize })),
    100,
  )
  // Others may have opened shares while the page was hidden, which changes `remainNumber` and with
  // it `canBeOpened`.
  usePageVisibility().onReturn(() => void packet.refresh())
  // Stays falsy until the packet has loaded; a packet that expires at this very moment no longer
  // counts.
  const canBeOpened = computed(
    () => packet.data && packet.data.remainNumber > 0 && packet.data.expireTime > exchangeNow(),
  )

  return { packet, openings, canBeOpened }
}
