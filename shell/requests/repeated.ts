import { bus } from '@kit'

declare module '@kit/bus' {
  interface BusEvents {
    /** From now on another line leads to the exchange. */
    lineMoved: void
  }
}

/** So long, in ms, a line that the app has left may still take for its answer. */
const patience = 200

/** By question, what has become of it when it was asked last: kept for as long as an earlier asker may want to know. */
const latest = new Map<string, Promise<unknown>>()

/**
 * Puts a question to the line that the app is on. Should the app move on before it is answered, the next line is asked:
 * the last one may be late or silent, and what waits for it keeps others from being asked at all. Where a screen has
 * asked the same once more by then, that answer serves both: nothing is fetched twice over the new line.
 */
export function repeated<Answer>(
  question: string,
  ask: (signal: AbortSignal) => Promise<Answer>,
): Promise<Answer> {
  async function follow(): Promise<Answer> {
    const over = new AbortController()
    const since = Date.now()
    let stop = () => {}
    const isLeft = new Promise<undefined>((resolve) => {
      stop = bus.once('lineMoved', () =>
        setTimeout(() => resolve(undefined), Math.max(0, since + patience - Date.now())),
      )
    })
    const answered = ask(over.signal).then((answer) => ({ answer }))
    const first = await Promise.race([answered, isLeft]).finally(stop)
    if (first) return first.answer
    answered.catch(() => {}) // nobody waits for it any more
    over.abort()
    const newer = latest.get(question)
    return newer && newer !== answer ? (newer as Promise<Answer>) : follow()
  }

  const answer = follow()
  latest.set(question, answer)
  const forget = () => latest.get(question) === answer && latest.delete(question)
  const isOver = () => void setTimeout(forget, patience)
  answer.then(isOver, isOver)
  return answer
}
