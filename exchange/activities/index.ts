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

interface Office {
  journal: Journal
  members: Members
  coins: Coins
  coupons: Coupons
}

export type Activities = ReturnType<typeof activitiesArea>

/** What members are given for what they do: for tasks, and for the friends whom they bring. */
export function activitiesArea(frame: Frame, platform: Frame, { journal, members, coins, coupons }: Office) {
  const boxes = openBoxes(frame.clock)
  const awards = awardsArea(frame, { journal, coupons, boxes })
  const opening = openingArea(frame, boxes, awards)
  const newcomers = newcomersArea(frame, members, awards)
  const contracts = contractTasksArea(frame, journal, awards)
  const invitations = invitationsArea(frame, { journal, members, coins, awards })
  const counting = [newcomers, tradeTasksArea(frame, awards), contracts, invitations]
  pastArea(frame, platform)

  const happened = (deed: Deed) => counting.forEach(({ count }) => count(deed))
  watchDeeds(journal, coins, happened)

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
