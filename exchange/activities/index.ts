import type { Decimal } from 'decimal.js'
import type { Frame } from '../frame/frame'
import { exact } from '../money/amounts'
import type { Coins } from '../money/coins'
import type { Coupons } from '../money/coupons'
import type { Journal } from '../money/journal'
import type { Account, Members } from '../members/register'
import { awardsArea } from './awards'
import { openBoxes } from './boxes'
import { contractTasksArea } from './contractTasks'
import { watchDeeds } from './deeds'
import type { Deed, DeedKind } from './deeds'
import { invitationsArea } from './invitations'
import { newcomersArea } from './newcomers'
import { openingArea } from './opening'
import { pastArea } from './past'
import { tradeTasksArea } from './tradeTasks'

interface Dependencies {
  ledger: Journal
  members: Members
  coins: Coins
  coupons: Coupons
}

export type Activities = ReturnType<typeof activitiesArea>

/** What members are given for what they do: for tasks, and for the friends whom they bring. */
export function activitiesArea(
  context: Frame,
  platform: Frame,
  { ledger, members, coins, coupons }: Dependencies,
) {
  const boxes = openBoxes(context.clock)
  const awards = awardsArea(context, { ledger, coupons, boxes })
  const opening = openingArea(context, boxes, awards)
  const newcomers = newcomersArea(context, members, awards)
  const contracts = contractTasksArea(context, ledger, awards)
  const invitations = invitationsArea(context, { ledger, members, coins, awards })
  const counting = [newcomers, tradeTasksArea(context, awards), contracts, invitations]
  pastArea(context, platform)

  const happened = (deed: Deed) => counting.forEach(({ count }) => count(deed))
  watchDeeds(ledger, coins, happened)

  return {
    /** A member who has left and comes back is welcome, and has had his gifts. */
    registered(account: Account): void {
      if (account.isReturning) return
      newcomers.registered(account.user.id)
      invitations.followed(account)
    },
    verified: newcomers.verified,
    nextBoxHolds: opening.nextHolds,
    openBox: opening.openOne,
    /** Counts as if a member had paid in or traded so much, in USDT. */
    pretend: (member: number, kind: DeedKind, worth: Decimal.Value) =>
      happened({ member, kind, worth: exact(worth) }),
    end: (which: 'newcomers' | 'contracts') => ({ newcomers, contracts })[which].endNow(),
  }
}
