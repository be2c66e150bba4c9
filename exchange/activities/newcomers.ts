import { activities } from '@common/backend/activities'
import { format } from '@common/dates'
import type { Frame, Member } from '../frame/frame'
import type { Journal } from '../money/journal'
import { free, house } from '../money/purses'

const bonuses = { registerBonus: 10, kycBonus: 20, rechargeBonus: 30, spotTradeBonus: 20, swapTradeBonus: 20 }
const total = Object.values(bonuses).reduce((sum, bonus) => sum + bonus, 0)

/** What is promised to people who haven't registered yet. */
export function newcomersArea(frame: Frame) {
  const since = format(new Date(frame.clock.now() - 86_400_000), 'yyyy-MM-dd hh:mm:ss')
  frame.answer(activities.newMemberBenefits, () => ({
    ...bonuses,
    maxTotalBonus: `${total} USDT`,
    coinUnit: 'USDT',
  }))
  frame.answer(activities.invitations, () => ({
    activityInviteEnable: true,
    activityRegisterEnable: true,
    activityStartTime: since,
  }))
}

/** What the app congratulates its new members on. */
export function giveWelcome(journal: Journal, { user }: Member): void {
  journal.move(house.marketing, free(user.id), 'DOGE', 30, { received: { kind: 'packetReceived' } })
}
