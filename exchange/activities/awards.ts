/*
 * Hands prizes to members and answers the app's list of awards. Giving a prize passes it to the
 * boxes, the coupons or the ledger and then adds an entry to the member's list; the request
 * handler only reads that list. Both share one map in memory, keyed by member id, which starts
 * empty with each call of serveAwards.
 */
import { awards } from '@common/backend/rewards'
import type { Award as AwardRecord } from '@common/records/rewards'
import type { ExchangeContext } from '../core/context'
import { toCountedPage } from '../core/pages'
import { inLanguage } from '../core/wording'
import type { Wording } from '../core/wording'
import type { Coupons } from '../money/coupons'
import type { BillKind } from '../money/billKinds'
import type { Ledger } from '../money/journal'
import { free, house } from '../money/ledgerAccounts'
import { boxNames } from './boxes'
import type { Boxes } from './boxes'
import { contentRecord } from './prizes'
import type { Prize } from './prizes'

interface Award {
  readonly name: Wording
  readonly isForFriends: boolean
  readonly prize: Prize
  readonly time: number
}

export interface AwardReason {
  readonly name: Wording
  readonly bill: Extract<BillKind, 'taskReward' | 'inviteReward' | 'mysteryBox'>
}

export type Awards = ReturnType<typeof serveAwards>

interface Dependencies {
  ledger: Ledger
  coupons: Coupons
  boxes: Boxes
}

export function serveAwards(context: ExchangeContext, { ledger, coupons, boxes }: Dependencies) {
  const given = new Map<number, Award[]>()

  context.answerMember(awards, ({ fields, member: { user }, language }) => {
    const wanted = (given.get(user.id) ?? []).filter(
      ({ isForFriends }) => isForFriends === (fields.awardType === '2'),
    )
    return toCountedPage(wanted, fields, (award) => record(award, language))
  })

  return {
    give(member: number, { name, bill }: AwardReason, prize: Prize): void {
      // The key that a prize has decides its way. Only a coin prize is paid by the ledger here,
      // out of the marketing account.
      if ('box' in prize) boxes.add(member, prize.box, prize.from)
      else if ('coupon' in prize) coupons.grant(member, prize.coupon, prize.days, prize.amount)
      else
        ledger.move(house.marketing, free(member), prize.coin, prize.amount, {
          received: { kind: bill, name },
        })
      // Recorded after the prize was handed over, so a call that throws leaves no entry.
      const award = { name, isForFriends: bill === 'inviteReward', prize, time: context.clock.now() }
      // The newest award goes in front, which is the order the app gets.
      given.set(member, [award, ...(given.get(member) ?? [])])
    },
  }
}

function record({ name, prize, time }: Award, language: string): AwardRecord {
  const shared = { taskTypeName: inLanguage(name, language), createTime: time }
  // A box counts as one piece and shows its colour's name instead of a coin.
  if ('box' in prize)
    return {
      ...shared,
      relationType: 3,
      amount: 1,
      blindBoxTypeName: inLanguage(boxNames[prize.box], language),
    }
  const { relationType, awardAmount, coinUnit, tickerTypeName } = contentRecord(prize, language)
  return { ...shared, relationType, amount: awardAmount, coinUnit, tickerTypeName }
}
