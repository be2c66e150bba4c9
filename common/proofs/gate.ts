import { showError } from '../asking/outcome'
import type { Envelope } from '../backend/endpoint'
import { openPage, toast } from '../halves/half'
import type { SecurityRecord } from '../records/member'
import { fill } from '../texts/fill'
import { say } from '../texts/say'
import { ways } from '../ways'
import { barrierTo, type Deed, deeds, type Need } from './permissions'

/** How a half of the app knows a member and talks to him. */
interface Guide {
  security(): Partial<SecurityRecord>
  renew(): Promise<Envelope>
  /** Where he is. If he has gone elsewhere meanwhile he is asked nothing there, and has to wish for it anew. */
  place(): unknown
  confirm(question: { text: string; confirm: string }): Promise<boolean>
  /** What he has to verify, each with a way to do it. */
  showNeeds(needs: readonly Need[], title?: string): void
}

/**
 * Lets a member through who may do something with his money. Any other hears what is missing, and gets to where he can
 * see to it. `needs` take the place of what the deed asks for by itself.
 *
 *     if (!(await may('transfer'))) return
 */
export type Gate = (deed: Deed, needs?: readonly Need[]) => Promise<boolean>

export const gateWith =
  ({ security, renew, place, confirm, showNeeds }: Guide): Gate =>
  async (deed, needs) => {
    // What stood in the way a while ago may be gone: the member has just seen to it.
    const asked = place()
    const renewed = barrierTo(deed, security(), needs) && (await renew())
    if (place() !== asked) return false
    const barrier = barrierTo(deed, security(), needs)
    if (barrier?.is === 'unknown' && renewed) showError(renewed)
    if (barrier?.is === 'locked') toast(waitText(barrier.seconds))
    if (barrier?.is === 'unproven') {
      const rule = deeds[deed]
      showNeeds(needs ?? rule.needs, 'title' in rule ? say(rule.title) : undefined)
    }
    if (barrier?.is === 'passwordless') void leadToPassword()
    return !barrier

    async function leadToPassword() {
      if (await confirm({ text: say('needSetPassword'), confirm: say('toSetting') }))
        openPage(ways.security.setPassword())
    }
  }

/** How long nothing leaves the account. */
export function waitText(seconds: number): string {
  const { hours, minutes } = waitingTime(seconds)
  if (!hours) return fill(say('withdrawMinutesAfter'), { minutes })
  if (!minutes) return fill(say('withdrawHourAfter'), { hour: hours })
  return fill(say('withdrawHourAndMinutesAfter'), { hour: hours, minutes })
}

/** Whole hours and minutes that the member still has to wait, at least one minute. */
export function waitingTime(seconds: number): { hours: number; minutes: number } {
  const minutes = Math.max(1, Math.floor(seconds / 60))
  return { hours: Math.floor(minutes / 60), minutes: minutes % 60 }
}
