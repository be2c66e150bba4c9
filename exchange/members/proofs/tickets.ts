import type { Random } from '../../core/chance'
import type { Clock } from '../../core/clock'
import { randomText } from '../../core/secrets'

interface Ticket {
  purpose: string
  about: string
  until: number
}

const life = 10 * 60_000

export type Tickets = ReturnType<typeof ticketBook>

/** Texts that stand for a passed check. Each works once, for what it was given out for. */
export function ticketBook(clock: Clock, chance: Random) {
  const issued = new Map<string, Ticket>()
  const live = (text: string | undefined) => {
    const ticket = issued.get(text ?? '')
    return ticket && ticket.until > clock.now() ? ticket : undefined
  }
  return {
    issue(purpose: string, about: string): string {
      // The oldest come first.
      for (const [text, { until }] of issued) {
        if (until > clock.now()) break
        issued.delete(text)
      }
      const text = randomText(24, chance)
      issued.set(text, { purpose, about, until: clock.now() + life })
      return text
    },
    /** What a ticket is about, without using it up. */
    about(purpose: string, text: string | undefined): string | undefined {
      const ticket = live(text)
      return ticket?.purpose === purpose ? ticket.about : undefined
    },
    take(purpose: string, about: string, text: string | undefined): boolean {
      const ticket = live(text)
      if (ticket?.purpose !== purpose || ticket.about !== about) return false
      issued.delete(text ?? '')
      return true
    },
    revoke(isRevoked: (about: string) => boolean): void {
      for (const [text, { about }] of issued) if (isRevoked(about)) issued.delete(text)
    },
  }
}
