import { redPackets } from '@common/backend/redPackets'
import { call } from '@common/runtime/runtime'
import { pageOf, usePages } from '@common/async/paging'
import type { ReceivedShare, RedPacket } from '@common/records/packets'

/** What the member has got, and what he has sent out. */
export const useRecords = () => ({
  receive: usePages<ReceivedShare>(
    async (pageNo, pageSize) => pageOf(await call(redPackets.received, { pageNo, pageSize })),
    30,
  ),
  send: usePages<RedPacket>(
    async (pageNo, pageSize) => pageOf(await call(redPackets.sent, { pageNo, pageSize })),
    30,
  ),
})
