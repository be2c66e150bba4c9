import { native, oneOf, optional, web } from './route'

/** 2: long and short positions of one pair at the same time. */
const positionModel = optional(oneOf(1, 2))

const orders = {
  tradeType: optional(oneOf(1, 2)),
  tab: optional(oneOf('', 'history', 'position')),
  positionModel,
}
const positions = { tab: optional(oneOf('', 'history')), positionModel }

export const trading = {
  spot: native('/pages/exchange/spotNew'),
  contract: native('/pages/exchange/contractNew'),

  /** `tradeType` 1: spot, 2: contract. */
  orders: native('/pages/exchange/entrustNew', orders),
  positions: native('/pages/exchange/position', positions),
  /** The same two for links to web pages. */
  ordersOnWeb: web('/entrust', orders),
  positionsOnWeb: web('/position', positions),
  liquidation: native('/pages/trade/break'),
}
