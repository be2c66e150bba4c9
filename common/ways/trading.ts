import { native, oneOf, optional } from './way'

/** 2: those who hold longs and shorts of one pair side by side. */
const positionModel = optional(oneOf(1, 2))

/** The tabs of both markets, and a member's orders and positions. */
export const trading = {
  spot: native('/pages/exchange/spotNew'),
  contract: native('/pages/exchange/contractNew'),

  /** `tradeType` 1: spot, 2: contract. */
  orders: native('/pages/exchange/entrustNew', {
    tradeType: optional(oneOf(1, 2)),
    tab: optional(oneOf('', 'history', 'position')),
    positionModel,
  }),
  positions: native('/pages/exchange/position', { tab: optional(oneOf('', 'history')), positionModel }),
  liquidation: native('/pages/trade/break'),
}
