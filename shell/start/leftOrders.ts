import { tellLate } from '@common/asking/outcome'
import { sleep } from '@common/asking/pauses'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { readReply } from '@common/backend/reply'
import { kept } from '@common/halves/kept'
import { parseJson } from '@common/records/json'
import { say } from '@common/texts/say'
import { bus, phone } from '@kit'
import { orders } from '../requests/exchange'

/** From one question to the next, in ms. */
const pause = 2000

/**
 * A member who closed the app before there was an answer hears at its next start what has become of his orders. From
 * then on the same thing is another order; but if he is sending it again, and hasn't seen that, he sends no second one.
 */
export async function followLeftOrders(): Promise<void> {
  /** Nobody will ever know. */
  const lost = new Set<string>()
  // What a guest has sent is a log-in, and he sees himself that he isn't in.
  const member = () => kept.memberId.get()
  const left = () => (member() ? orders.left(member()).filter(({ key }) => !lost.has(key)) : [])
  for (; left().length; await sleep(pause))
    await Promise.all(
      left().map(async ({ key, at }) => {
        const answer = await answerTo(key, Date.now() - at)
        if (answer?.isLost) lost.add(key)
        // Sent again meanwhile, it is answered where that was done.
        else if (answer && left().some((order) => order.key === key)) {
          if (succeeded(answer)) orders.tell(key)
          else orders.settle(key)
          tellLate(answer)
          bus.emit('money_moved')
        }
      }),
    )
}

/** Nothing as long as it may still come. */
async function answerTo(key: string, age: number): Promise<Envelope | undefined> {
  try {
    const answer = await phone.http.recall(kept.line.get(), key, age)
    if (!answer) return undefined
    if (!answer.status) return { code: 500, msg: say('networkError') }
    const reply = readReply({ path: '', bare: false }, parseJson(answer.text)) as Envelope
    return { ...reply, msg: reply.msg || reply.message }
  } catch {
    return { code: 500, isLost: true }
  }
}
