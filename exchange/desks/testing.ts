/*
 * Builds desks on top of the test exchange, with a market whose prices and offers are fixed, so
 * that tests can work out amounts by hand. The exchange's own parts are returned beside the desks,
 * which lets a test look at the same ledger and members that the desks use.
 */
import { accountCodes } from '../members/accountCodes'
import { createPaymentCodes } from '../members/paymentCodes'
import { toDecimal } from '../money/amounts'
import { membersForTests } from '../money/testing'
import { serveDesks } from './index'
import type { MembersMarket } from './membersMarket'

/**
 * Payment type 2 has the better price for neither side by accident: a buyer pays 7 with both
 * types, while a seller gets 7.1 with type 2 and 7 with type 1.
 */
const usualOffers: MembersMarket['offers'] = (_, { side }) => [
  { payType: 2, price: toDecimal(side === 'buyer' ? 7 : 7.1) },
  { payType: 1, price: toDecimal(7) },
]

/** The coin price is fixed at 7 yuan. */
export function desksForTests(offers: MembersMarket['offers'] = usualOffers) {
  const exchange = membersForTests()
  const { context, ledger, members, codes, money, anna, ben } = exchange
  // Both members pass the phone and identity tests from the start. A test of those refusals has to
  // reset the fields.
  for (const { security } of [anna, ben])
    Object.assign(security, { phoneVerified: 1, realVerified: 1, realName: 'Anna Lin' })
  const market: MembersMarket = {
    // Seven yuan for each unit of the coin's own price, so a coin priced at 2 costs 14.
    price: (coin) => toDecimal(7).times(money.coins.price(coin)),
    payTypeNames: { 1: 'Bank card', 2: 'WeChat', 3: 'Alipay' },
    cardOf: ({ user }) => ({
      id: user.id,
      number: '6217003100045529',
      bank: 'River Bank',
      holder: 'Anna Lin',
    }),
    offers,
    // Never refuses. The order number shows what was asked for: USDT with payment type 2 gives
    // "USDT 2".
    take: (_, { payType, coin }) => ({ orderNo: `${coin} ${payType}` }),
  }
  // Both kinds of codes are built on the exchange's own `codes`.
  const both = {
    account: accountCodes(context, members, { codes }),
    money: createPaymentCodes(context, members, { codes }),
  }
  return {
    ...exchange,
    desks: serveDesks(context, context, ledger, { members, coins: money.coins, codes: both, market }),
  }
}
