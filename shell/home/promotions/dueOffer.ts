import { deviceStorage } from '@common/runtime/deviceStorage'
import { succeeded } from '@common/backend/endpoint'
import { invitations } from '@common/backend/invitations'
import { exchangeNow } from '@common/time/exchangeTime'
import { call } from '../../requests/exchange'
import { refreshSecurity } from '../../session/refreshMember'
import { useUserStore } from '../../session/user'
import { rewardsNewcomers } from '../../webapp/register/rewards'

/** A member is asked to bring friends, a guest to register, and a newcomer who has just done so is congratulated. */
export type Offer = 'invite' | 'register' | 'welcome'

/** Where the day lies on which an offer was shown last, as its midnight. */
const shownOn = { invite: deviceStorage.invitedOn, register: deviceStorage.askedToRegisterOn }

const midnightOf = (time: number | Date) => new Date(time).setHours(0, 0, 0, 0)
const isPastDay = (time: number | Date) => midnightOf(time) < midnightOf(exchangeNow())

/** What is to be offered now: one thing a day, and nothing on a new member's first one. */
export async function dueOffer(): Promise<Offer | undefined> {
  if (deviceStorage.isWelcome.get()) return 'welcome'
  const offer = useUserStore().isLoggedIn ? 'invite' : 'register'
  const lastOf = (each: keyof typeof shownOn) => shownOn[each].get()
  if (!isPastDay(Math.max(lastOf('invite'), lastOf('register')))) return undefined

  const answer = await call(invitations.campaigns)
  if (!succeeded(answer) || !answer.data) return undefined
  if (offer === 'register') return rewardsNewcomers(answer.data) ? offer : undefined
  const isWanted =
    answer.data.activityInviteEnable && (lastOf('invite') > 0 || (await isMemberSinceYesterday()))
  return isWanted && !(await isLeftAlone()) ? offer : undefined
}

/** The home tab has usually asked for it by then. */
async function isMemberSinceYesterday(): Promise<boolean> {
  const { createTime = (await refreshSecurity()).data?.createTime } = useUserStore().userSetting
  return createTime !== undefined && isPastDay(createTime)
}

/** The exchange may spare a member the invitation. */
async function isLeftAlone(): Promise<boolean> {
  const answer = await call(invitations.advert)
  return succeeded(answer) && Boolean(answer.data) && !answer.data?.isAdv
}

export function markShown(offer: Offer): void {
  if (offer === 'welcome') deviceStorage.isWelcome.forget()
  else shownOn[offer].set(midnightOf(exchangeNow()))
}
