import type { Pair } from '@common/records/markets'
import type { NoticeKind } from '@common/backend/c2cSocket'
import type { NoticeDetails } from '../c2c/notices'
import type { Clock } from './clock'

/** What goes wrong with a call. */
export type Trouble =
  | { kind: 'late'; by: number }
  | { kind: 'refused'; code?: number; message?: string }
  /** The answer of an expired session, whatever the session is. */
  | { kind: 'expired' }
  /** The answer of a session that is gone. */
  | { kind: 'ended' }
  /** HTTP status 500. */
  | { kind: 'broken' }
  /** Takes the call and never answers. */
  | { kind: 'silent' }
  /** A good status with a body that isn't JSON. */
  | { kind: 'garbled' }

export interface LineTrouble {
  /** Milliseconds by which every answer of the line is late. */
  delay?: number
  /** The line hangs up on everybody. */
  dead?: boolean
  /** The line keeps every connection and says nothing any more. */
  mute?: boolean
}

/** Everything that can go wrong, on demand. */
export interface Faults {
  /** How line 1 to 5, or the platform (0), behaves from now on; an empty record heals it. */
  line(number: number, trouble: LineTrouble): void
  /**
   * What happens to calls of a path from now on, or only to the next `times` of them. A path that ends in "*"
   * means all that begin so.
   */
  path(path: string, trouble: Trouble, times?: number): void
  /** Cuts the open web sockets of one line, or of all. */
  dropSockets(line?: number): void
  /** Ends everybody's session. */
  endSessions(state?: 'expired' | 'ended'): void
  /**
   * Takes a pair's price on both markets up or down by some percent, within so many seconds. It stays there, or returns
   * after a while.
   */
  movePrice(pair: Pair, percent: number, within?: number, returnsAfter?: number): void
  /**
   * Somebody pays a member, whom his mail address, phone or UID names. False when there is no such member, coin or
   * network.
   */
  deposit(member: string, coin: string, amount: string, network?: string): boolean
  /** Tells a member of an order with another one. False when there is no such member. */
  notice(member: string, kind: NoticeKind, details?: NoticeDetails): boolean
  /** What becomes of the next withdrawal that is asked for. */
  nextWithdrawal(outcome: 'sent' | 'rejected' | 'failed'): void
  /** What becomes of the next papers, or of the next video of a face. */
  nextReview(review: 'verified' | 'failed' | 'rejected' | 'unclear'): void
  /** Every code is "123456", and a puzzle tells where its gap is. For tests that can't read the log. */
  fixedCodes(on: boolean): void
  /** All lines and paths work again. */
  clear(): void
}

interface PathTrouble {
  path: string
  trouble: Trouble
  left: number
}

export function faultBook(clock: Clock) {
  const lines = new Map<number, LineTrouble>()
  let paths: PathTrouble[] = []
  return {
    line: (number: number, trouble: LineTrouble) => void lines.set(number, trouble),
    path(path: string, trouble: Trouble, times = Infinity) {
      paths = [...paths.filter((each) => each.path !== path), { path, trouble, left: times }]
    },
    clear() {
      lines.clear()
      paths = []
    },

    ofLine: (number: number): LineTrouble => lines.get(number) ?? {},
    /** What the next call of this path meets; asking uses it up. */
    takePath(path: string): Trouble | undefined {
      const met = paths.find((each) =>
        each.path.endsWith('*') ? path.startsWith(each.path.slice(0, -1)) : each.path === path,
      )
      if (!met) return undefined
      met.left -= 1
      if (met.left <= 0) paths = paths.filter((each) => each !== met)
      return met.trouble
    },
    wait: (milliseconds: number) =>
      milliseconds > 0
        ? new Promise<void>((resolve) => void clock.after(milliseconds, resolve))
        : Promise.resolve(),
  }
}

export type FaultBook = ReturnType<typeof faultBook>
