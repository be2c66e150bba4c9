import type { C2c } from './c2c'
import { payTypeNames } from './c2c/words'
import type { MembersMarket } from './desks/membersMarket'
import { errors } from './desks/words'

/** The market between members as the desks see it: cheapest first, and without a choice among ads. */
export const bestOffers = ({ prices, paymentMethods, fast }: C2c): MembersMarket => ({
  price: prices.reference,
  payTypeNames,
  /** The one that he has had for longest: a card that was just added waits until the others are gone. */
  cardOf({ user }) {
    const card = paymentMethods.of(user.id).find(({ payType }) => payType === 1)
    return card && { id: card.id, number: card.number ?? '', bank: card.bank ?? '', holder: card.holder }
  },
  offers: ({ user }, request) => (request.coin === 'USDT' ? fast.prices(user.id, request.side, request) : []),
  take: ({ user }, { paymentMethod, ...request }) =>
    fast.take(user.id, request.side, { ...request, receiveId: Number(paymentMethod) }) ?? errors.noOffer,
})
