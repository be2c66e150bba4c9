/*
 * Builds the activity services of an exchange and links them to its ledger. The box store and the
 * awards service come first, because the services after them pay out through these. Actions found
 * in the ledger and simulated ones run through the same function, which hands them to the four
 * counting services in turn. The returned object lets other code report registrations and
 * verifications, and steer boxes, simulated actions and the end of an activity.
 */
import type { Decimal } from 'decimal.js'
import type { ExchangeContext } from '../core/context'
import { toDecimal } from '../money/amounts'
import type { Coins } from '../money/coins'
import type { Coupons } from '../money/coupons'
import type { Ledger } from '../money/journal'
import type { Account, Members } from '../members/register'
import { serveAwards } from './awards'
import { createBoxes } from './boxes'
import { serveContractTasks } from './contractTasks'
import { watchActions } from './actions'
import type { Action, ActionKind } from './actions'
import { serveInvitations } from './invitations'
import { serveNewcomers } from './newcomers'
import { serveBoxOpening } from './opening'
import { servePastActivities } from './pastActivities'
import { serveTradeTasks } from './tradeTasks'

interface Dependencies {
  ledger: Ledger
  members: Members
  coins: Coins
  coupons: Coupons
}

export type Activities = ReturnType<typeof serveActivities>

export function serveActivities(
  context: ExchangeContext,
  platform: ExchangeContext,
  { ledger, members, coins, coupons }: Dependencies,
) {
  const boxes = createBoxes(context.clock)
  const awards = serveAwards(context, { ledger, coupons, boxes })
  const opening = serveBoxOpening(context, boxes, awards)
  const newcomers = serveNewcomers(context, members, awards)
  const contracts = serveContractTasks(context, ledger, awards)
  const invitations = serveInvitations(context, { ledger, members, coins, awards })
  const counters = [newcomers, serveTradeTasks(context, awards), contracts, invitations]
  servePastActivities(context, platform)

  // Takes count off its object before calling it, so a counter must not rely on this.
  const countAction = (action: Action) => counters.forEach(({ count }) => count(action))
  watchActions(ledger, coins, countAction)

  return {
    registered(account: Account): void {
      // A returning member gets no welcome gift, and whoever invited him gets no reward.
      if (account.isReturning) return
      newcomers.registered(account.user.id)
      invitations.rewardInvitation(account)
    },
    verified: newcomers.verified,
    nextBoxHolds: opening.setNextContent,
    openBox: opening.openOne,
    // Books no trade or deposit in the ledger and carries no fee, so tasks advance but invitations
    // pay nothing.
    simulate: (member: number, kind: ActionKind, worth: Decimal.Value) =>
      countAction({ member, kind, worth: toDecimal(worth) }),
    end: (which: 'newcomers' | 'contracts') => ({ newcomers, contracts })[which].endNow(),
  }
}
