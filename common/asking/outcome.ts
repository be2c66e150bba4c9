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

/** After so long, in ms, something is there that was still on its way when its answer got lost. */
export const onItsWay = 1500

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
  const hasHappened = (await look()) || (await lookLater(look))
  if (hasHappened) return { code: 0 }
  return hasHappened === undefined ? { code: 500, msg: say('outcomeUnknown') } : answer
}

async function lookLater<Found>(look: () => Promise<Found>): Promise<Found> {
  await sleep(onItsWay)
  return look()
}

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
