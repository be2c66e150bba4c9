import { type Envelope, succeeded } from '../backend/endpoint'
import { toast } from '../halves/half'
import { sleep } from './pauses'
import { say, type SharedKey } from '../texts/say'

/** What the exchange gives; nothing when it refuses or can't be reached. */
export async function dataOf<Data>(request: Promise<Envelope<Data>>): Promise<Data | undefined> {
  const answer = await request
  return succeeded(answer) ? answer.data : undefined
}

/** Asks once more when the answer is lost: only for what does nothing twice. */
export async function insist<Data>(ask: () => Promise<Envelope<Data>>): Promise<Envelope<Data>> {
  const answer = await ask()
  return answer.isLost ? ask() : answer
}

/** After so long, in ms, most things are there that were still on their way when their answer got lost. */
const onItsWay = 1500
/** So long, in ms, the exchange may need for an order that it has got. */
const mayStillCome = 20_000

/**
 * Looks for something whose answer got lost, for `time` ms: what isn't there yet may still come. Without a line nobody
 * waits so long, and nothing is found out.
 */
export async function lookFor<Found>(look: () => Promise<Found>, time = mayStillCome): Promise<Found> {
  const end = Date.now() + time
  let blind = 0
  for (let pause = onItsWay; ; pause = 2 * onItsWay) {
    const found = await look()
    blind = found === undefined ? blind + 1 : 0
    if (found || blind > 2 || Date.now() >= end) return found
    await sleep(pause)
  }
}

/**
 * How a change has gone. One whose answer is lost may have happened all the same: `look` asks the exchange what holds now,
 * and finds nothing out while there is no line. What isn't there yet is looked for once more.
 */
export async function outcomeOf<Data>(
  change: Promise<Envelope<Data>>,
  look: () => Promise<boolean | undefined>,
): Promise<Envelope<Data>> {
  const answer = await change
  if (!answer.isLost) return answer
  const hasHappened = await lookFor(look, onItsWay)
  if (hasHappened) return { code: 0 }
  return hasHappened === undefined ? unknown() : answer
}

/** Has an order got where a step leads? `missed`: it has ended elsewhere. */
export type Reached = boolean | 'missed'

/**
 * The same for a step of an order, which nobody may be asked to take twice: as long as the exchange may still act, it is
 * looked for, and then nobody knows.
 */
export async function outcomeOfStep(
  step: Promise<Envelope>,
  look: () => Promise<Reached | undefined>,
): Promise<Envelope> {
  const answer = await step
  return answer.isLost ? toldBy(await lookFor(look)) : answer
}

/** What the order itself says about a step that got no answer. */
export function toldBy(reached: Reached | undefined): Envelope {
  if (reached === 'missed') return { code: 500, msg: say('stepTooLate') }
  return reached ? { code: 0 } : unknown()
}

const unknown = (): Envelope<never> => ({ code: 500, msg: say('outcomeUnknown') })

/**
 * Says how an order or another change has gone, and whether it has gone well. What got no answer may have happened all
 * the same: it is never sent again by itself, and whoever sent it shows at once what is there now.
 */
export function tellOutcome(answer: Envelope): boolean {
  if (answer.isLost) toast(say('outcomeUnknown'))
  else if (answer.msg) toast(answer.msg)
  else if (!succeeded(answer)) toast(say('czsb'))
  return succeeded(answer)
}

/** Says why something was refused; `otherwise` when the exchange gives no reason. */
export const tellRefusal = ({ isLost, msg }: Envelope, otherwise: SharedKey = 'czsb'): void =>
  toast(isLost ? say('networkError') : msg || say(otherwise))
