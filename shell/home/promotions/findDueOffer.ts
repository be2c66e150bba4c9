import { deviceStorage } from '@common/runtime/deviceStorage'
import { succeeded } from '@common/backend/endpoint'
import { invitations } from '@common/backend/invitations'
import { exchangeNow } from '@common/time/exchangeTime'
import { call } from '../../requests/exchange'
import { refreshSecurity } from '../../session/refreshMember'
import { useUserStore } from '../../session/user'
import { isCampaignRunning } from '../../webapp/register/rewards'

export type Offer = 'invite' | 'register' | 'welcome'

/** Midnight of the day on which an offer was last shown. */
const lastShownOn = { invite: deviceStorage.inviteOfferShownOn, register: deviceStorage.registerOfferShownOn }

const midnightOf = (time: number | Date) => new Date(time).setHours(0, 0, 0, 0)
const isPastDay = (time: number | Date) => midnightOf(time) < midnightOf(exchangeNow())

/** Returns the offer to show now: at most one a day, and none on the day of registration. */
export async function findDueOffer(): Promise<Offer | undefined> {
  if (deviceStorage.isWelcomeDue.get()) return 'welcome'
  const offer = useUserStore().isLoggedIn ? 'invite' : 'register'
  const lastShown = (each: keyof typeof lastShownOn) => lastShownOn[each].get()
  if (!isPastDay(Math.max(lastShown('invite'), lastShown('register')))) return undefined

  const response = await call(invitations.campaigns)
  if (!succeeded(response) || !response.data) return undefined
  if (offer === 'register') return isCampaignRunning(response.data) ? offer : undefined
  const isInvitationDue =
    response.data.activityInviteEnable && (lastShown('invite') > 0 || (await isRegisteredBeforeToday()))
  return isInvitationDue && !(await isExempt()) ? offer : undefined
}

/** The home tab has usually loaded the registration time already. */
async function isRegisteredBeforeToday(): Promise<boolean> {
  const { createTime = (await refreshSecurity()).data?.createTime } = useUserStore().userSetting
  return createTime !== undefined && isPastDay(createTime)
}

/** The exchange exempts some members from invitations. */
async function isExempt(): Promise<boolean> {
  const response = await call(invitations.advert)
  return succeeded(response) && Boolean(response.data) && !response.data?.isAdv
}

export function markOfferShown(offer: Offer): void {
  if (offer === 'welcome') deviceStorage.isWelcomeDue.remove()
  else lastShownOn[offer].set(midnightOf(exchangeNow()))
}
