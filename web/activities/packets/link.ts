import { withQuery } from '@common/texts/addresses'
import type { RedPacket } from '@common/records/packets'
import { readSettings } from '@common/runtime/settings'

/** A finder who follows it, or scans it with the app, gets to the packet; its code goes along. */
export const linkTo = ({ luckyMoneyNo: id, password = '' }: RedPacket): string =>
  withQuery(`${readSettings().shareSite}/activity`, { id, password })
