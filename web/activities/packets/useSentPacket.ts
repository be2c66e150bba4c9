import { redPackets } from '@common/backend/redPackets'
import { exchangeNow } from '@common/time/exchangeTime'
import { call, memberId, usePage } from '@common/halves/half'
import { useAsyncData } from '@common/asking/useFirstLoad'
import { pageOf, usePages } from '@common/asking/paging'
import type { PacketOpening } from '@common/records/packets'
import { computed } from 'vue'

/** A packet that the member has sent, and who has opened it so far. */
export function useSentPacket(luckyMoneyNo: string) {
  const packet = useAsyncData(() => call(redPackets.one, { luckyMoneyNo }), memberId, { mayEnd: true })
  const openings = usePages<PacketOpening>(
    async (pageNo, pageSize) => pageOf(await call(redPackets.openings, { luckyMoneyNo, pageNo, pageSize })),
    100,
  )
  usePage().onReturn(() => void packet.renew())
  return {
    packet,
    openings,
    /** There is still something in it for others. */
    canBeOpened: computed(
      () => packet.data && packet.data.remainNumber > 0 && packet.data.expireTime > exchangeNow(),
    ),
  }
}
