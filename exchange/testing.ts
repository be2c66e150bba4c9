/*
 * Prepares exchanges for tests in two ways. One starts an exchange through startExchange and talks
 * to it over HTTP with a small signing client. The other registers the services straight on the
 * context that membersForTests provides, then gives two members what they need to trade with each
 * other. In the first, client and exchange share a clock that the test moves by hand, so signed
 * times agree with the exchange's own time.
 */
import { withQuery } from '@common/texts/addresses'
import { fillPath, form } from '@common/backend/endpoint'
import type { Endpoint } from '@common/backend/endpoint'
import type { Session } from '@common/records/member'
import { signature } from '@common/backend/signing'
import { serveActivities } from './activities'
import { serveRedPackets } from './activities/redPackets'
import { createMembersMarket } from './membersMarket'
import { serveC2c } from './c2c'
import { addPaymentMethods } from './c2c/seedHistory'
import { serveDesks } from './desks'
import { serveEarn } from './earn'
import { manualClock } from './core/clock'
import type { ManualClock } from './core/clock'
import { startExchange } from './index'
import type { ExchangeOptions } from './index'
import { practicePassword } from './members/seedMembers'
import { createPaymentCodes } from './members/paymentCodes'
import { accountCodes } from './members/accountCodes'
import { membersForTests } from './money/testing'
import { serveMessages } from './platform/messages'
import { serveContracts } from './trading/contracts'
import { serveSpot } from './trading/spot'

export interface TestResponse {
  code: number
  message: string
  data: unknown
}

/** Creates a client that signs its requests like the app. */
export function createClient(line: string, now: () => number) {
  async function ask<Fields extends object, Answer>(
    endpoint: Endpoint<Fields, Answer, boolean>,
    fields: Fields,
    session?: Session,
    key?: string,
  ): Promise<TestResponse> {
    // With a session, v is a signature over the time, the member's id and the session key; without
    // one it is just the time. It travels in the query even when the fields go into the body.
    const v = session ? signature(now(), String(session.id), session.key) : String(now())
    // What fillPath leaves in rest goes either to the query or to a form-encoded body, never to
    // both.
    const { path, rest } = fillPath(endpoint, fields)
    const written = rest as Record<string, string>
    const response = await fetch(
      line + withQuery(path, endpoint.body === 'none' ? { ...written, v } : { v }),
      {
        method: endpoint.verb,
        headers: {
          lang: 'en_US',
          ...(session && { 'x-auth-token': session.token }),
          ...(key && { 'idempotency-key': key }),
        },
        body: endpoint.body === 'none' ? undefined : new URLSearchParams(written),
      },
    )
    // The HTTP status isn't checked, so a test has to look at the code in the answer. A reply that
    // isn't JSON rejects the promise.
    return (await response.json()) as TestResponse
  }

  return {
    ask,
    logIn: async (username = 'anna@example.com') =>
      (await ask(form<{ username: string; password: string }>('/uc/login'), {
        username,
        password: practicePassword,
      }).then(({ data }) => data)) as Session,
  }
}

export async function exchangeForTests(options: ExchangeOptions = {}) {
  const clock = manualClock()
  const logLines: string[] = []
  // The options come last, so a caller's clock or log replaces the ones made here. The returned
  // clock or logLines then no longer belong to the running exchange.
  const exchange = await startExchange({ clock, log: (line) => logLines.push(line), ...options })
  const settings = exchange.settings('127.0.0.1')
  const [line = ''] = settings.lines

  return {
    exchange,
    settings,
    line,
    clock,
    ...createClient(line, clock.now),
    // Takes the last six characters of the newest matching log line, so a code must stand at its
    // very end.
    lastCode: () => logLines.findLast((entry) => entry.startsWith('code for'))?.slice(-6) ?? '',
    logLines,
  }
}

export function serveAllForTests(ownClock?: ManualClock) {
  const exchange = membersForTests(
    ({ context, ledger, markets, coupons }) => serveContracts(context, ledger, markets, coupons),
    ownClock,
  )
  const { context, ledger, markets, coupons, members, codes, money, anna, ben } = exchange
  const shared = { ledger, members, coins: money.coins, coupons }
  const allCodes = {
    account: accountCodes(context, members, { codes }),
    money: createPaymentCodes(context, members, { codes }),
  }
  serveSpot(context, ledger, markets, coupons)
  serveEarn(context, ledger, money.coins)
  const activities = serveActivities(context, context, shared)
  serveRedPackets(context, { ...shared, codes: allCodes.money })
  // Must come before the desks, whose market is built from this result.
  const c2c = serveC2c(context, context, {
    ...shared,
    codes: allCodes.account,
    mailbox: serveMessages(context),
    memberOf: () => undefined,
  })
  serveDesks(context, context, ledger, { ...shared, codes: allCodes, market: createMembersMarket(c2c) })
  for (const member of [anna, ben]) {
    // Object.assign changes the existing security record in place, so everything that holds the
    // member sees the verification.
    Object.assign(member.security, { realVerified: 1, realName: 'Anna Lin' })
    addPaymentMethods(c2c, member, `6222000${member.user.id}`)
    activities.registered(member)
  }
  return { ...exchange, activities, c2c }
}
