import { type Envelope, succeeded } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { call } from '@common/half'
import { type Page, usePages } from '@common/paging'
import type { PacketOpening, ReceivedShare, RedPacket } from '@common/records/packets'

function pageOf<Row>(answer: Envelope<{ records: Row[]; total: number }>): Page<Row> | Envelope {
  return succeeded(answer) ? { rows: answer.data?.records ?? [], total: answer.data?.total ?? 0 } : answer
}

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

/** Who has opened a packet. */
export const useOpenings = (luckyMoneyNo: string) =>
  usePages<PacketOpening>(
    async (pageNo, pageSize) => pageOf(await call(redPackets.openings, { luckyMoneyNo, pageNo, pageSize })),
    100,
  )
