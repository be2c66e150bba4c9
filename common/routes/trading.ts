import { native, oneOf, optional, web } from './way'

/** 2: those who hold longs and shorts of one pair side by side. */
const positionModel = optional(oneOf(1, 2))

const orders = {
  tradeType: optional(oneOf(1, 2)),
  tab: optional(oneOf('', 'history', 'position')),
  positionModel,
}
const positions = { tab: optional(oneOf('', 'history')), positionModel }

/** The tabs of both markets, and a member's orders and positions. */
export const trading = {
  spot: native('/pages/exchange/spotNew'),
  contract: native('/pages/exchange/contractNew'),

  /** `tradeType` 1: spot, 2: contract. */
  orders: native('/pages/exchange/entrustNew', orders),
  positions: native('/pages/exchange/position', positions),
  /** The same two for links that name them as screens of the web half. */
  ordersOnWeb: web('/entrust', orders),
  positionsOnWeb: web('/position', positions),
  liquidation: native('/pages/trade/break'),
}
