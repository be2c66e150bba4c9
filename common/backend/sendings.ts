import { earn } from './earn'
import { merchants } from './payments'
import { redPackets } from './redPackets'
import { transfers } from './transfers'

/** How money leaves an account on a page of the web half. The app sends it for the page, which may be left meanwhile. */
export const sendings = {
  transfer: transfers.create,
  remittance: merchants.pay,
  subscription: earn.subscribe,
  redemption: earn.redeem,
  redPacket: redPackets.create,
}

export type Sending = keyof typeof sendings
