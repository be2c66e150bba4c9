/*
 * Keeps the faults a back end simulates, by line and by path, along with the response format and
 * whether idempotency keys are ignored. The setters replace this shared state and the back end
 * asks for it during each request, so changes need no restart. Of the queries, only `nextFault`
 * changes the state.
 */
import type { Clock } from './clock'
import { type ResponseFormat, formatResponse } from './responseFormat'

export type RequestFault =
  | { kind: 'late'; by: number }
  | { kind: 'refused'; code?: number; message?: string }
  | { kind: 'expired' }
  | { kind: 'ended' }
  /** HTTP status 500. */
  | { kind: 'broken' }
  /** Accepts the request and never responds. */
  | { kind: 'silent' }
  /** HTTP status 200 with a body that isn't JSON. */
  | { kind: 'garbled' }

export interface LineFault {
  /** In ms, for every response. */
  delay?: number
  /** Closes every connection. */
  dead?: boolean
  /** Keeps connections open without responding. */
  mute?: boolean
  /** Responds immediately with a gateway error. */
  cut?: boolean
}

interface PathFault {
  path: string
  fault: RequestFault
  remaining: number
}

export function createFaults(clock: Clock) {
  const lines = new Map<number, LineFault>()
  let paths: PathFault[] = []
  let format: ResponseFormat = {}
  let isIgnoringKeys = false
  return {
    // Replaces the line's earlier fault as a whole; nothing is merged.
    line: (number: number, trouble: LineFault) => void lines.set(number, trouble),
    path(path: string, fault: RequestFault, times = Infinity) {
      // A path has one fault at a time. The new one goes last, so an older pattern that also
      // matches still wins.
      paths = [...paths.filter((candidate) => candidate.path !== path), { path, fault, remaining: times }]
    },
    answers: (newFormat: ResponseFormat) => void (format = newFormat),
    keys: (areKnown: boolean) => void (isIgnoringKeys = !areKnown),
    clear() {
      isIgnoringKeys = false
      lines.clear()
      paths = []
      format = {}
    },

    faultOfLine: (number: number): LineFault => lines.get(number) ?? {},
    /** Counts the fault as used. */
    nextFault(path: string): RequestFault | undefined {
      const found = paths.find((candidate) =>
        candidate.path.endsWith('*') ? path.startsWith(candidate.path.slice(0, -1)) : candidate.path === path,
      )
      if (!found) return undefined
      // With `times` 2, the second use reaches 0 and removes the fault. Infinity stays Infinity.
      found.remaining -= 1
      if (found.remaining <= 0) paths = paths.filter((candidate) => candidate !== found)
      return found.fault
    },
    ignoresKeys: () => isIgnoringKeys,
    formatResponse: (path: string, answer: unknown): unknown => formatResponse(format, path, answer),
    // Waits by the given clock, so with a manual clock it ends only when that is advanced.
    wait: (milliseconds: number) =>
      milliseconds > 0
        ? new Promise<void>((resolve) => void clock.after(milliseconds, resolve))
        : Promise.resolve(),
  }
}

export type FaultStore = ReturnType<typeof createFaults>
