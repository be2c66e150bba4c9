/*
 * Lists the merchants, sends payment codes and takes payments in two calls: a check beforehand and
 * the payment itself. Both calls put the request through the same parser, which gives either a
 * refusal or the merchant, coin and amount. Paying parses everything again instead of relying on
 * an earlier check, since the balance or a withdrawal lock may have changed in between. It then
 * tests the code and moves the coins in the ledger from the member's free account to the outside
 * market.
 */
import { merchants, type MerchantPayment } from '@common/backend/payments'
import { Refusal } from '../core/context'
import type { Call, ExchangeContext, Member } from '../core/context'
import type { PaymentCodes } from '../members/paymentCodes'
import { withdrawalLock } from '../members/withdrawalLock'
import type { Members } from '../members/register'
import { parseAmount } from '../money/amounts'
import type { Coins } from '../money/coins'
import { balanceTooSmall } from '../money/journal'
import type { Ledger } from '../money/journal'
import { free, outside } from '../money/ledgerAccounts'
import { errors } from './words'

/**
 * Codes are sent and checked under this one purpose, so both calls have to name the same one.
 */
const purpose = 'MERCHANT'
/**
 * Ids follow the place in the list, from 1 to 3. A name inserted in the middle would shift the ids
 * after it.
 */
const merchantList = ['Harbour Exchange', 'Willow Money', 'Corner Café'].map((merchantName, place) => ({
  id: place + 1,
  merchantName,
}))

interface Dependencies {
  coins: Coins
  members: Members
  codes: PaymentCodes
}

/** Merchants accept coins and pay their value to a receiver, named by phone number. */
export function serveMerchants(
  context: ExchangeContext,
  ledger: Ledger,
  { coins, members, codes }: Dependencies,
): void {
  context.answerMember(merchants.all, () => merchantList)
  context.answerMember(merchants.sendCode, ({ fields, member }) => codes.send(purpose, member, fields.type))

  // Returns the first refusal that applies, so the order of the tests decides which message a
  // member with several mistakes sees.
  function parsePayment(fields: Call<MerchantPayment>['fields'], member: Member) {
    const { areaCode, mobile = '', merchantId, coinSign } = fields
    const lock = withdrawalLock(member)
    if (lock) return lock
    const merchant = merchantList.find(({ id }) => String(id) === merchantId)
    if (!merchant) return errors.unknownMerchant
    const { phone } = members.of(member)
    // Number and area code must both match: the same number under another area code is somebody
    // else's phone.
    const isOwnPhone = phone?.number === mobile && phone.areaCode === areaCode
    if (!/^\d{5,12}$/.test(mobile) || !/^\d{1,4}$/.test(areaCode ?? '') || isOwnPhone)
      return errors.unknownReceiver
    const coin = coins.byCode(coinSign)
    const amount = parseAmount(fields.amount)
    // An amount of 1.25 passes and 1.255 is refused, whatever decimals the coin itself has.
    if (!coin || !amount || amount.decimalPlaces() > 2) return errors.badAmount
    if (amount.greaterThan(ledger.balance(free(member.user.id), coin.code))) return balanceTooSmall
    return { merchant, coin, amount }
  }

  context.answerMember(merchants.check, ({ fields, member }) => {
    const payment = parsePayment(fields, member)
    return payment instanceof Refusal ? payment : undefined
  })
  context.answerMember(merchants.pay, ({ fields, member }) => {
    const payment = parsePayment(fields, member)
    if (payment instanceof Refusal) return payment
    const { merchant, coin, amount } = payment
    // A refusal of the code ends the expression here, so no coins move without a valid code.
    return (
      codes.check(purpose, member, fields) ??
      ledger.move(free(member.user.id), outside.market, coin.code, amount, {
        paid: { kind: 'payment', name: merchant.merchantName },
      })
    )
  })
}
