import type { Clock } from './clock'
import { type Writing, writtenAs } from './writing'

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
  /** What stands in front of the line answers quickly that nothing is behind it. */
  cut?: boolean
}

interface PathTrouble {
  path: string
  trouble: Trouble
  left: number
}

export function faultBook(clock: Clock) {
  const lines = new Map<number, LineTrouble>()
  let paths: PathTrouble[] = []
  let writing: Writing = {}
  let ignoresKeys = false
  return {
    line: (number: number, trouble: LineTrouble) => void lines.set(number, trouble),
    path(path: string, trouble: Trouble, times = Infinity) {
      paths = [...paths.filter((each) => each.path !== path), { path, trouble, left: times }]
    },
    answers: (how: Writing) => void (writing = how),
    keys: (areKnown: boolean) => void (ignoresKeys = !areKnown),
    clear() {
      ignoresKeys = false
      lines.clear()
      paths = []
      writing = {}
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
    ignoresKeys: () => ignoresKeys,
    written: (path: string, answer: unknown): unknown => writtenAs(writing, path, answer),
    wait: (milliseconds: number) =>
      milliseconds > 0
        ? new Promise<void>((resolve) => void clock.after(milliseconds, resolve))
        : Promise.resolve(),
  }
}

export type FaultBook = ReturnType<typeof faultBook>
