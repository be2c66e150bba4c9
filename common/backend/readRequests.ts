import { monotonicNow } from '../time/monotonicNow'

/** How a caller learns of another way to the back end. */
interface Ways {
  address(): string
  /** Calls when another way leads there. */
  onReconnect?(listener: () => void): () => void
  /** Looks for another way, until it is clear whether there is one. */
  findOtherLine?(): Promise<unknown>
}

// In ms.
/** A line that was left may still take so long for its answer, and longer if it has answered others meanwhile. */
const oldLineGraceMs = { silent: 200, alive: 3000 }
/** After so much silence the app looks whether the line is dead. */
const silenceLimitMs = 3000
/** An answer that is awaited for longer doesn't serve callers who ask the same now. */
const sharedReadMs = 2000
/** A caller who has waited for so long is told that there is no answer. */
const readTimeoutMs = 30_000

let changes = 0

/** Something has changed at the back end: what was asked for before says nothing about it. */
export const invalidateReads = (): void => void changes++

/**
 * What is on its way to one back end. A question travels once for all who ask it at the same time, and again over a new
 * line when the last one leaves it open: what waits for a silent line keeps others from being asked at all.
 */
export function createReadRequests({
  address,
  onReconnect = () => () => {},
  findOtherLine = async () => {},
}: Ways) {
  const open = new Map<string, { answer: Promise<unknown>; since: number; changes: number }>()

  /** When each line has last given an answer. */
  const heard = new Map<string, number>()

  async function doubting<Answer>(asked: Promise<Answer>): Promise<Answer> {
    const timer = setTimeout(() => void findOtherLine(), silenceLimitMs)
    return asked.finally(() => clearTimeout(timer))
  }

  async function follow<Answer>(ask: (left: AbortSignal) => Promise<Answer>): Promise<Answer> {
    const start = monotonicNow()
    for (;;) {
      const since = monotonicNow()
      const from = address()
      const left = new AbortController()
      let isLeft = false
      const stop = onReconnect(() => {
        isLeft = true
        const isAlive = (heard.get(from) ?? 0) > since
        const until = since + oldLineGraceMs[isAlive ? 'alive' : 'silent']
        setTimeout(() => left.abort(), Math.max(0, until - monotonicNow()))
      })
      try {
        const answer = await doubting(ask(left.signal))
        heard.set(from, monotonicNow())
        return answer
      } catch (failure) {
        if (!isLeft) await findOtherLine()
        const isMoved = isLeft || address() !== from
        if (!isMoved || monotonicNow() - start > readTimeoutMs) throw failure
      } finally {
        stop()
      }
    }
  }

  return {
    ask<Answer>(question: unknown, ask: (left: AbortSignal) => Promise<Answer>): Promise<Answer> {
      const name = JSON.stringify(question)
      const same = open.get(name)
      if (same?.changes === changes && monotonicNow() - same.since < sharedReadMs)
        return same.answer as Promise<Answer>
      const answer = follow(ask)
      open.set(name, { answer, since: monotonicNow(), changes })
      const forget = () => void (open.get(name)?.answer === answer && open.delete(name))
      answer.then(forget, forget)
      return answer
    },

    /** What was asked for before a change, or during it, says nothing about what holds now. */
    async change<Answer>(made: Promise<Answer>): Promise<Answer> {
      invalidateReads()
      return doubting(made).finally(invalidateReads)
    },
  }
}
