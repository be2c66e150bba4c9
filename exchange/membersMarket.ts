/*
 * Adapts the members' market to the interface that the desks use, passing on ids instead of whole
 * members.
 */
import type { C2c } from './c2c'
import { payTypeNames } from './c2c/words'
import type { MembersMarket } from './desks/membersMarket'
import { errors } from './desks/words'

export const createMembersMarket = ({ prices, paymentMethods, fast }: C2c): MembersMarket => ({
  price: prices.reference,
  payTypeNames,
  /** The member's oldest card, so that one added by an attacker isn't used. */
  cardOf({ user }) {
    // `find` takes the first match, so this relies on `of` listing the oldest first. Without a
    // card the result is undefined.
    const card = paymentMethods.of(user.id).find(({ payType }) => payType === 1)
    return card && { id: card.id, number: card.number ?? '', bank: card.bank ?? '', holder: card.holder }
  },
  // Coins other than USDT get an empty list, not a refusal.
  offers: ({ user }, request) => (request.coin === 'USDT' ? fast.prices(user.id, request.side, request) : []),
  take: ({ user }, { paymentMethod, ...request }) =>
    fast.take(user.id, request.side, { ...request, receiveId: Number(paymentMethod) }) ?? errors.noOffer,
})
