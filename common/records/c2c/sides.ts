/** What a member does in a trade with another one. */
export type TradeSide = 'buyer' | 'seller'
/** Where he stands in it: a merchant has placed the ad, a taker has answered it. */
export type TradeRole = 'taker' | 'merchant'

/**
 * On the wire a side is a number whose owner differs from answer to answer: the ad's, the taker's, the viewer's. The
 * functions in this file translate it where an answer enters; behind them a record's `side` is always the viewer's.
 */
export type Direction = 0 | 1

export const sideOf = (direction: unknown): TradeSide => (Number(direction) === 1 ? 'seller' : 'buyer')
export const directionOf = (side: TradeSide): Direction => (side === 'seller' ? 1 : 0)
/** As addresses name what he does. */
export const deedOf = (side: TradeSide) => (side === 'seller' ? 'sell' : 'buy')
export const otherSide = (side: TradeSide): TradeSide => (side === 'seller' ? 'buyer' : 'seller')

/** The taker's side, by which an order's requests and addresses are chosen. */
export const takerSideOf = ({ side, role }: { side: TradeSide; role: TradeRole }): TradeSide =>
  role === 'taker' ? side : otherSide(side)

/** Ids arrive as numbers and as texts. */
export const isSameMember = (one: number | string | undefined, other: number | string | undefined): boolean =>
  one !== undefined && one !== '' && String(one) === String(other)
