import { redPackets } from '@common/backend/redPackets'
import { exchangeNow } from '@common/time/exchangeTime'
import { call, memberId, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { pageOf, usePages } from '@common/async/paging'
import type { PacketOpening } from '@common/records/packets'
import { computed } from 'vue'

/** A packet that the member has sent, and who has opened it so far. */
export function useSentPacket(luckyMoneyNo: string) {
  const packet = useAsyncData(() => call(redPackets.one, { luckyMoneyNo }), memberId, { mayEnd: true })
  const openings = usePages<PacketOpening>(
    async (pageNo, pageSize) => pageOf(await call(redPackets.openings, { luckyMoneyNo, pageNo, pageSize })),
    100,
  )
  usePageVisibility().onReturn(() => void packet.renew())
  return {
    packet,
    openings,
    /** There is still something in it for others. */
    canBeOpened: computed(
      () => packet.data && packet.data.remainNumber > 0 && packet.data.expireTime > exchangeNow(),
    ),
  }
}
