export type TradeSide = 'buyer' | 'seller'
/** The merchant has placed the ad, the taker has accepted it. */
export type TradeRole = 'taker' | 'merchant'

/**
 * The side in responses. Depending on the response it is that of the merchant, the taker or the user. The functions of this
 * folder convert it, so that the `side` of a record is always the user's.
 */
export type Direction = 0 | 1

export const parseSide = (direction: unknown): TradeSide => (Number(direction) === 1 ? 'seller' : 'buyer')
export const directionOf = (side: TradeSide): Direction => (side === 'seller' ? 1 : 0)
/** Returns the value for addresses of screens. */
export const sideParam = (side: TradeSide) => (side === 'seller' ? 'sell' : 'buy')
export const otherSide = (side: TradeSide): TradeSide => (side === 'seller' ? 'buyer' : 'seller')

/** Returns the taker's side, which determines the requests and screens of an order. */
export const findTakerSide = ({ side, role }: { side: TradeSide; role: TradeRole }): TradeSide =>
  role === 'taker' ? side : otherSide(side)

/** Ids are numbers in some responses and texts in others. */
export const isSameMember = (a: number | string | undefined, b: number | string | undefined): boolean =>
  a !== undefined && a !== '' && String(a) === String(b)
