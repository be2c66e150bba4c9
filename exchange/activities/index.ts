import type { Decimal } from 'decimal.js'
import type { ExchangeContext } from '../core/context'
import { toDecimal } from '../money/amounts'
import type { Coins } from '../money/coins'
import type { Coupons } from '../money/coupons'
import type { Ledger } from '../money/journal'
import type { Account, Members } from '../members/register'
import { awardsArea } from './awards'
import { openBoxes } from './boxes'
import { contractTasksArea } from './contractTasks'
import { watchActions } from './actions'
import type { Action, ActionKind } from './actions'
import { invitationsArea } from './invitations'
import { newcomersArea } from './newcomers'
import { openingArea } from './opening'
import { pastArea } from './pastActivities'
import { tradeTasksArea } from './tradeTasks'

interface Dependencies {
  ledger: Ledger
  members: Members
  coins: Coins
  coupons: Coupons
}

export type Activities = ReturnType<typeof activitiesArea>

export function activitiesArea(
  context: ExchangeContext,
  platform: ExchangeContext,
  { ledger, members, coins, coupons }: Dependencies,
) {
  const boxes = openBoxes(context.clock)
  const awards = awardsArea(context, { ledger, coupons, boxes })
  const opening = openingArea(context, boxes, awards)
  const newcomers = newcomersArea(context, members, awards)
  const contracts = contractTasksArea(context, ledger, awards)
  const invitations = invitationsArea(context, { ledger, members, coins, awards })
  const counters = [newcomers, tradeTasksArea(context, awards), contracts, invitations]
  pastArea(context, platform)

  const countAction = (action: Action) => counters.forEach(({ count }) => count(action))
  watchActions(ledger, coins, countAction)

  return {
    registered(account: Account): void {
      if (account.isReturning) return
      newcomers.registered(account.user.id)
      invitations.rewardInvitation(account)
    },
    verified: newcomers.verified,
    nextBoxHolds: opening.setNextContent,
    openBox: opening.openOne,
    simulate: (member: number, kind: ActionKind, worth: Decimal.Value) =>
      countAction({ member, kind, worth: toDecimal(worth) }),
    end: (which: 'newcomers' | 'contracts') => ({ newcomers, contracts })[which].endNow(),
  }
}
