/*
 * Keeps random tokens in memory for ten minutes, each tied to a purpose and to what it is about.
 * One check issues a token, and a later step consumes it with the same two values.
 */
import type { Random } from '../../core/random'
import type { Clock } from '../../core/clock'
import { randomText } from '../../core/secrets'

interface Ticket {
  purpose: string
  about: string
  until: number
}

/**
 * The same for all tickets, so the order of issue is also the order of expiry. `issue` relies on
 * this when it stops at the first valid one.
 */
const lifetimeMs = 10 * 60_000

export type Tickets = ReturnType<typeof createTickets>

/** Single-use tokens that prove a passed check for one purpose. */
export function createTickets(clock: Clock, random: Random) {
  const issued = new Map<string, Ticket>()
  const findValid = (text: string | undefined) => {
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
      const text = randomText(24, random)
      issued.set(text, { purpose, about, until: clock.now() + lifetimeMs })
      return text
    },
    /** Doesn't consume the ticket. */
    about(purpose: string, text: string | undefined): string | undefined {
      const ticket = findValid(text)
      return ticket?.purpose === purpose ? ticket.about : undefined
    },
    consume(purpose: string, about: string, text: string | undefined): boolean {
      const ticket = findValid(text)
      // A token presented for the wrong purpose or subject is refused but stays valid for the
      // right one.
      if (ticket?.purpose !== purpose || ticket.about !== about) return false
      issued.delete(text ?? '')
      return true
    },
    // Looks at tickets of every purpose.
    revoke(isRevoked: (about: string) => boolean): void {
      for (const [text, { about }] of issued) if (isRevoked(about)) issued.delete(text)
    },
  }
}
