/*
 * Sets up a complete market for tests, with two verified members who each have two payment
 * accounts and 10,000 USDT more to trade with.
 */
import { c2cSocketPath } from '@common/backend/c2cSocket'
import { accountCodes } from '../members/accountCodes'
import { membersForTests } from '../money/testing'
import { serveMessages } from '../platform/messages'
import { serveC2c } from './index'
import { addPaymentMethods } from './seedHistory'

export function c2cForTests() {
  const test = membersForTests()
  const { context, ledger, members, codes, money, anna, ben, give } = test
  // Comes before the payment accounts, which copy the real name as their holder.
  for (const [account, name] of [
    [anna, 'Anna Lin'],
    [ben, 'Ben Zhou'],
  ] as const)
    Object.assign(account.security, { realVerified: 1, realName: name })
  const own = accountCodes(context, members, { codes })
  const mailbox = serveMessages(context)
  const c2c = serveC2c(context, context, {
    ledger,
    members,
    codes: own,
    coins: money.coins,
    mailbox,
    // In tests a member's uid serves as the socket's token.
    memberOf: (token) => members.byUid(token ?? ''),
  })
  addPaymentMethods(c2c, anna, '62220001')
  addPaymentMethods(c2c, ben, '62220002')
  give(anna.user.id, 'USDT', 10_000)
  give(ben.user.id, 'USDT', 10_000)
  return { ...test, c2c, mailbox, join: () => test.connect(c2cSocketPath) }
}
