import { bus } from '@kit'

declare module '@kit/bus' {
  interface BusEvents {
    /** From now on another line leads to the exchange. */
    lineMoved: void
  }
}

/** So long, in ms, a line that the app has left may still take for its answer. */
const patience = 200

/**
 * Puts a question to the line that the app is on. Should the app move on before it is answered, the next line is asked:
 * the last one may be late or silent, and what waits for it keeps others from being asked at all.
 */
export async function repeated<Answer>(ask: (signal: AbortSignal) => Promise<Answer>): Promise<Answer> {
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
  return repeated(ask)
}
