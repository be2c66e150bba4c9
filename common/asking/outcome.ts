import { type Envelope, succeeded } from '../backend/endpoint'
import { memberId, settle, toast } from '../halves/half'
import { sleep, within } from './pauses'
import { fill } from '../texts/fill'
import { say, type SharedKey } from '../texts/say'
import { steadyNow } from '../time/steadyNow'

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

/** Has something got where a change leads? Not yet, or `missed`: it has ended elsewhere. Nothing when nobody can tell now. */
export type Reached = boolean | 'missed'
type Look = () => Promise<Reached | undefined>

// In ms.
/** Something that takes longer than this is told to take its time. */
const calm = 6000
const pause = 1500
/** So long the exchange may need for something that it has got, counted from the moment from which it answers again. */
const mayStillCome = 20_000
/** So long the user waits in front of a form whose outcome isn't known. It is looked for all the same. */
const patience = 30_000
const longest = 5 * 60_000

/**
 * How a change has gone. One whose answer got lost may have happened all the same, and is never sent again by itself: its
 * answer may come late, and `look` asks the exchange what holds now. What isn't there yet may still come. A user who
 * was told that the outcome isn't known hears it later, wherever he is by then.
 */
export async function outcomeOf<Data>(change: Promise<Envelope<Data>>, look?: Look): Promise<Envelope<Data>> {
  const asker = memberId()
  const known = change.then((answer) => (answer.isLost ? foundOut(answer, asker, look) : answer))
  const outcome = await calmly(change.then(() => within(patience, known)))
  if (outcome) return outcome
  void known.then(tellLate)
  return { code: 500, msg: say('outcomeUnknown'), isUnknown: true }
}

/** Whoever waits for long is told that the exchange takes its time. */
export function calmly<Answer>(change: Promise<Answer>): Promise<Answer> {
  const reassure = setTimeout(() => toast(say('stillLooking')), calm)
  return change.finally(() => clearTimeout(reassure))
}

/** The same for a step with which another phone may have come first: what it leads to is there, so it is done. */
export async function outcomeOfStep(step: Promise<Envelope>, look: Look): Promise<Envelope> {
  const answer = await outcomeOf(step, look)
  const isRefused = !succeeded(answer) && !answer.isUnknown
  return isRefused && (await look()) === true ? { code: 0 } : answer
}

/** What comes first: the late answer, or what a look has found. Nothing when nobody can find it out. */
async function foundOut<Data>(
  { late = Promise.resolve(undefined), order }: Envelope<Data>,
  asker?: string,
  look?: Look,
): Promise<Envelope<Data> | undefined> {
  if (!look) return late as Promise<Envelope<Data> | undefined>
  const start = steadyNow()
  /** What another member has, who has logged in since, says nothing about it. */
  const isHis = () => !asker || [asker, undefined].includes(memberId())
  let answer: Envelope | undefined
  let mayAnswer = true
  void late.then((its) => {
    answer = its
    mayAnswer = false
  })
  for (let aliveSince = Infinity; steadyNow() - start < longest; await sleep(pause)) {
    const reached = await Promise.race([look(), late.then((its) => (its ? true : never))])
    if (answer) return answer as Envelope<Data>
    if (!isHis()) break
    if (reached && order) settle(order)
    if (reached) return toldBy(reached)
    aliveSince = reached === undefined ? Infinity : Math.min(aliveSince, steadyNow())
    if (!mayAnswer && steadyNow() - aliveSince >= mayStillCome) break
  }
  return undefined
}

const never = new Promise<never>(() => {})

/** What the thing itself says about a change that got no answer. */
export const toldBy = (reached: Reached): Envelope<never> =>
  reached === 'missed' ? { code: 500, msg: say('stepTooLate') } : { code: 0 }

/** The member hears of an answer that comes after all, wherever he is by then. */
export const tellLater = (lost: Envelope): void => void lost.late?.then(tellLate)

export function tellLate(answer?: Envelope): void {
  if (!answer || answer.isTold) return
  const reason = answer.msg || say('czsb')
  toast(succeeded(answer) ? say('doneAfterAll') : fill(say('refusedAfterAll'), { reason }))
}

/** A form says what it has done, and then this one is said as well, after so many ms. */
const afterwards = 2500

/**
 * A member has sent an order again whose outcome wasn't known. Did he see the first one arrive, and wants a second? He
 * hears that there is one.
 */
export const tellOnce = (): void => void setTimeout(() => toast(say('happenedOnce')), afterwards)

/**
 * Says how an order or another change has gone, and whether it has gone well. What got no answer may have happened all
 * the same: its screen shows at once what is there now, and the member hears of the answer should it still come. A
 * screen may have words of its own for a success.
 */
export function tellOutcome(answer: Envelope, success = answer.msg): boolean {
  const words = succeeded(answer) ? success : answer.msg
  if (answer.isTold) return succeeded(answer)
  if (answer.isLost) {
    toast(say('outcomeUnknown'))
    tellLater(answer)
  } else if (words) toast(words)
  else if (!succeeded(answer)) toast(say('czsb'))
  return succeeded(answer)
}

/** Says why something was refused; `otherwise` when the exchange gives no reason. */
export const tellRefusal = ({ isLost, msg }: Envelope, otherwise: SharedKey = 'czsb'): void =>
  toast(isLost ? say('networkError') : msg || say(otherwise))
