import { outcomeOfStep, type Reached } from '@common/asking/outcome'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { uuid } from '@common/records/ids'

/**
 * Names what is ordered, so that it happens once: as long as nobody knows what has become of an order, the same wish has the
 * same name, however often it is sent.
 */
export function orderKeys() {
  let open: { wish: string; key: string } | undefined

  function keyFor(wish: unknown): { key: string; isAgain: boolean } {
    const text = JSON.stringify(wish)
    const isAgain = open?.wish === text
    open = { wish: text, key: (isAgain && open?.key) || uuid() }
    return { key: open.key, isAgain }
  }
  /** Now somebody knows. */
  const settle = () => void (open = undefined)

  return {
    keyFor,
    settle,
    /** Sends a wish that isn't an order, and looks for it where its answer is lost. */
    async once(
      wish: unknown,
      send: (key: string) => Promise<Envelope>,
      look: () => Promise<Reached | undefined>,
    ): Promise<Envelope> {
      const sent = send(keyFor(wish).key)
      const answer = await outcomeOfStep(sent, look)
      if (succeeded(answer) || !(await sent).isLost) settle()
      return answer
    },
  }
}
