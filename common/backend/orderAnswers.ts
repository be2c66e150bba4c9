import { say } from '../texts/say'

/** The request has got lost before anybody could act on it. */
export class Unsent extends Error {}

/**
 * An order that is sent again is still one order, and has one outcome: the first answer that comes. All who have sent it hear
 * that one at the same moment. There is none once all of its requests have failed.
 */
export function orderAnswers<Answer>() {
  const open = new Map<string, ReturnType<typeof begin>>()

  function begin(wasLost: boolean) {
    let hear: (answer: Answer) => void = () => {}
    let fail: (failure: Error) => void = () => {}
    const answer = new Promise<Answer>((resolve, reject) => void ([hear, fail] = [resolve, reject]))
    const failures: Error[] = wasLost ? [new Error(say('networkError'))] : []
    return { answer, hear, fail, failures, requests: failures.length }
  }

  /** `wasLost`: it was sent before, and nobody knows what has become of that. */
  return (key: string, own: Promise<Answer>, wasLost: boolean) => {
    const order = open.get(key) ?? begin(wasLost)
    open.set(key, order)
    const request = ++order.requests
    own.then(
      (answer) => {
        open.delete(key)
        order.hear(answer)
      },
      (failure: Error) => {
        if (order.failures.push(failure) < order.requests) return
        open.delete(key)
        order.fail(order.failures.find((each) => !(each instanceof Unsent)) ?? failure)
      },
    )
    return {
      answer: order.answer,
      /** Hasn't it been sent again since? */
      isLatest: () => order.requests === request,
    }
  }
}
