import { tellLate } from '@common/asking/outcome'
import { sleep } from '@common/asking/pauses'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { readReply } from '@common/backend/reply'
import type { SentOrder } from '@common/backend/sentOrders'
import { kept } from '@common/halves/kept'
import { parseJson } from '@common/records/json'
import { say } from '@common/texts/say'
import { exchangeNow } from '@common/time/exchangeTime'
import { bus, phone } from '@kit'
import { orders } from '../requests/exchange'

/** From one question to the next, in ms: as long as most exchanges need for an answer, and afterwards. */
const pause = { new: 2000, old: 10_000 }
const newFor = 120_000

/**
 * A member for whose orders nobody waits any more, since he has closed the app or had no line for long, hears all the same
 * what has become of them: as soon as that is known, and he is logged in. From then on the same thing is another order; but if
 * he is sending it again, and hasn't seen that, he sends no second one.
 */
export function followLeftOrders(): void {
  // What a guest has sent is a log-in, and he sees himself that he isn't in.
  const left = () => (kept.token.get() ? orders.left(kept.memberId.get()) : [])
  let isFollowing = false

  async function follow(): Promise<void> {
    if (isFollowing) return
    isFollowing = true
    while (left().length) {
      await Promise.all(left().map(lookFor))
      const isNew = left().some(({ at }) => exchangeNow() - at < newFor)
      await sleep(isNew ? pause.new : pause.old)
    }
    isFollowing = false
  }

  async function lookFor({ key, at }: SentOrder): Promise<void> {
    const answer = await answerTo(key, exchangeNow() - at)
    // Sent again meanwhile, it is answered where that was done; and another member may have logged in.
    if (!answer || !left().some((order) => order.key === key)) return
    if (answer.isLost) return orders.lose(key)
    if (succeeded(answer)) orders.tell(key)
    else orders.settle(key)
    tellLate(answer)
    bus.emit('money_moved')
  }

  bus.on('quon_login', follow)
  bus.on('orderLeft', follow)
  void follow()
}

/** Nothing as long as it may still come. */
async function answerTo(key: string, age: number): Promise<Envelope | undefined> {
  try {
    const answer = await phone.http.recall(kept.line.get(), key, age)
    if (!answer) return undefined
    if (!answer.status) return { code: 500, msg: say('networkError') }
    // Something in front of the exchange has spoken in its place.
    if (answer.status < 200 || answer.status > 299) return { code: 500, isLost: true }
    const reply = readReply({ path: '', bare: false }, parseJson(answer.text)) as Envelope
    return { ...reply, msg: reply.msg || reply.message }
  } catch {
    return { code: 500, isLost: true }
  }
}
