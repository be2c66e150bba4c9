import { withQuery } from '@common/texts/addresses'
import { fillPath, form } from '@common/backend/endpoint'
import type { Endpoint } from '@common/backend/endpoint'
import type { Session } from '@common/records/member'
import { signature } from '@common/backend/signing'
import { activitiesArea } from './activities'
import { redPacketsArea } from './activities/redPackets'
import { bestOffers } from './bestOffers'
import { c2cArea } from './c2c'
import { openAccounts } from './c2c/lately'
import { desksArea } from './desks'
import { earnArea } from './earn'
import { handClock } from './frame/clock'
import type { HandClock } from './frame/clock'
import { startExchange } from './index'
import type { ExchangeOptions } from './index'
import { practicePassword } from './members/cast'
import { moneyCodes } from './members/moneyCodes'
import { ownCodes } from './members/ownCodes'
import { membersForTests } from './money/testing'
import { messagesArea } from './platform/messages'
import { contractsArea } from './trading/contracts'
import { spotArea } from './trading/spot'

export interface Reply {
  code: number
  message: string
  data: unknown
}

/** Asks one line of an exchange, and signs as the app does. */
export function callerOf(line: string, now: () => number) {
  async function ask<Fields extends object, Answer>(
    endpoint: Endpoint<Fields, Answer, boolean>,
    fields: Fields,
    session?: Session,
    key?: string,
  ): Promise<Reply> {
    const v = session ? signature(now(), String(session.id), session.key) : String(now())
    const { path, rest } = fillPath(endpoint, fields)
    const written = rest as Record<string, string>
    const answer = await fetch(line + withQuery(path, endpoint.body === 'none' ? { ...written, v } : { v }), {
      method: endpoint.verb,
      headers: {
        lang: 'en_US',
        ...(session && { 'x-auth-token': session.token }),
        ...(key && { 'idempotency-key': key }),
      },
      body: endpoint.body === 'none' ? undefined : new URLSearchParams(written),
    })
    return (await answer.json()) as Reply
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

/** A started exchange with a clock in the test's hand, and a caller. */
export async function exchangeForTests(options: ExchangeOptions = {}) {
  const clock = handClock()
  const said: string[] = []
  const exchange = await startExchange({ clock, log: (line) => said.push(line), ...options })
  const settings = exchange.settings('127.0.0.1')
  const [line = ''] = settings.lines

  return {
    exchange,
    settings,
    line,
    clock,
    ...callerOf(line, clock.now),
    /** The last code that the exchange sent. */
    lastCode: () => said.findLast((each) => each.startsWith('code for'))?.slice(-6) ?? '',
    said,
  }
}

/** Everything that moves money, over one journal, and two members who may do all of it. */
export function wholeExchange(ownClock?: HandClock) {
  const exchange = membersForTests(
    ({ context, ledger, markets, coupons }) => contractsArea(context, ledger, markets, coupons),
    ownClock,
  )
  const { context, ledger, markets, coupons, members, codes, money, anna, ben } = exchange
  const known = { ledger, members, coins: money.coins, coupons }
  const both = {
    own: ownCodes(context, members, { codes }),
    money: moneyCodes(context, members, { codes }),
  }
  spotArea(context, ledger, markets, coupons)
  earnArea(context, ledger, money.coins)
  const activities = activitiesArea(context, context, known)
  redPacketsArea(context, { ...known, codes: both.money })
  const c2c = c2cArea(context, context, {
    ...known,
    codes: both.own,
    mailbox: messagesArea(context),
    memberOf: () => undefined,
  })
  desksArea(context, context, ledger, { ...known, codes: both, market: bestOffers(c2c) })
  for (const member of [anna, ben]) {
    Object.assign(member.security, { realVerified: 1, realName: 'Anna Lin' })
    openAccounts(c2c, member, `6222000${member.user.id}`)
    activities.registered(member)
  }
  return { ...exchange, activities, c2c }
}
