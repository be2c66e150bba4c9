import { showError } from '../async/outcome'
import type { Envelope } from '../backend/endpoint'
import { openPage, toast } from '../runtime/runtime'
import type { SecurityRecord } from '../records/member'
import { interpolate } from '../texts/interpolate'
import { translate } from '../texts/translate'
import { routes } from '../routes'
import { missingRequirement, type ProtectedAction, protectedActions, type Requirement } from './permissions'

interface Dependencies {
  security(): Partial<SecurityRecord>
  refresh(): Promise<Envelope>
  /** Identifies the current page. If the user leaves it during the check, nothing is shown. */
  place(): unknown
  confirm(question: { text: string; confirm: string }): Promise<boolean>
  showRequirements(requirements: readonly Requirement[], title?: string): void
}

/**
 * Returns whether the member may do something with their money. If not, it shows why and what to do about it.
 * `requirements` replace the usual ones.
 */
export type CheckPermission = (
  action: ProtectedAction,
  requirements?: readonly Requirement[],
) => Promise<boolean>

export const createPermissionCheck =
  ({ security, refresh, place, confirm, showRequirements }: Dependencies): CheckPermission =>
  async (action, requirements) => {
    const page = place()
    // The member may have met the requirement in the meantime.
    const refreshed = missingRequirement(action, security(), requirements) && (await refresh())
    if (place() !== page) return false
    const missing = missingRequirement(action, security(), requirements)
    if (missing?.is === 'unknown' && refreshed) showError(refreshed)
    if (missing?.is === 'locked') toast(formatLockNotice(missing.seconds))
    if (missing?.is === 'unverified') {
      const rule = protectedActions[action]
      showRequirements(requirements ?? rule.requirements, 'title' in rule ? translate(rule.title) : undefined)
    }
    if (missing?.is === 'passwordless') void offerSetPassword()
    return !missing

    async function offerSetPassword() {
      if (await confirm({ text: translate('needSetPassword'), confirm: translate('toSetting') }))
        openPage(routes.security.setPassword())
    }
  }

export function formatLockNotice(seconds: number): string {
  const { hours, minutes } = waitingTime(seconds)
  if (!hours) return interpolate(translate('withdrawMinutesAfter'), { minutes })
  if (!minutes) return interpolate(translate('withdrawHourAfter'), { hour: hours })
  return interpolate(translate('withdrawHourAndMinutesAfter'), { hour: hours, minutes })
}

export function waitingTime(seconds: number): { hours: number; minutes: number } {
  const minutes = Math.max(1, Math.floor(seconds / 60))
  return { hours: Math.floor(minutes / 60), minutes: minutes % 60 }
}
