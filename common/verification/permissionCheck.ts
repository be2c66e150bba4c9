import { showError } from '../async/outcome'
import type { Envelope } from '../backend/endpoint'
import { openPage, toast } from '../runtime/runtime'
import type { SecurityRecord } from '../records/member'
import { interpolate } from '../texts/interpolate'
import { translate } from '../texts/translate'
import { routes } from '../routes'
import { missingRequirement, type ProtectedAction, protectedActions, type Requirement } from './permissions'

/** How a half of the app knows a member and talks to him. */
interface Guide {
  security(): Partial<SecurityRecord>
  renew(): Promise<Envelope>
  /** Where he is. If he has gone elsewhere meanwhile he is asked nothing there, and has to wish for it anew. */
  place(): unknown
  confirm(question: { text: string; confirm: string }): Promise<boolean>
  /** What he has to verify, each with a way to do it. */
  showNeeds(needs: readonly Requirement[], title?: string): void
}

/**
 * Lets a member through who may do something with his money. Any other hears what is missing, and gets to where he can
 * see to it. `needs` take the place of what the deed asks for by itself.
 *
 *     if (!(await may('transfer'))) return
 */
export type Gate = (deed: ProtectedAction, needs?: readonly Requirement[]) => Promise<boolean>

export const createPermissionCheck =
  ({ security, renew, place, confirm, showNeeds }: Guide): Gate =>
  async (deed, needs) => {
    // What stood in the way a while ago may be gone: the member has just seen to it.
    const asked = place()
    const renewed = missingRequirement(deed, security(), needs) && (await renew())
    if (place() !== asked) return false
    const barrier = missingRequirement(deed, security(), needs)
    if (barrier?.is === 'unknown' && renewed) showError(renewed)
    if (barrier?.is === 'locked') toast(waitText(barrier.seconds))
    if (barrier?.is === 'unproven') {
      const rule = protectedActions[deed]
      showNeeds(needs ?? rule.needs, 'title' in rule ? translate(rule.title) : undefined)
    }
    if (barrier?.is === 'passwordless') void leadToPassword()
    return !barrier

    async function leadToPassword() {
      if (await confirm({ text: translate('needSetPassword'), confirm: translate('toSetting') }))
        openPage(routes.security.setPassword())
    }
  }

/** How long nothing leaves the account. */
export function waitText(seconds: number): string {
  const { hours, minutes } = waitingTime(seconds)
  if (!hours) return interpolate(translate('withdrawMinutesAfter'), { minutes })
  if (!minutes) return interpolate(translate('withdrawHourAfter'), { hour: hours })
  return interpolate(translate('withdrawHourAndMinutesAfter'), { hour: hours, minutes })
}

/** Whole hours and minutes that the member still has to wait, at least one minute. */
export function waitingTime(seconds: number): { hours: number; minutes: number } {
  const minutes = Math.max(1, Math.floor(seconds / 60))
  return { hours: Math.floor(minutes / 60), minutes: minutes % 60 }
}
