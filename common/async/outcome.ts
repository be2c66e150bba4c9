import { type Envelope, succeeded } from '../backend/endpoint'
import type { OutboxEntry, OutboxOptions } from '../backend/outbox'
import { toast } from '../runtime/runtime'
import { interpolate } from '../texts/interpolate'
import { translate, type SharedKey } from '../texts/translate'
import { formatTime } from '../time/dates'

/** Resolves with the payload of a success, else with nothing. */
export async function dataOf<Data>(request: Promise<Envelope<Data>>): Promise<Data | undefined> {
  const answer = await request
  return succeeded(answer) ? answer.data : undefined
}

/** For a read that everything else waits for. */
export async function retryOnce<Data>(request: () => Promise<Envelope<Data>>): Promise<Envelope<Data>> {
  const answer = await request()
  return answer.isLost ? request() : answer
}

/** Shows a toast for the outcome of a change, and returns whether it has succeeded. */
export function showOutcome(answer: Envelope, success = answer.msg): boolean {
  if (!answer.isSilent) toast(succeeded(answer) ? success : answer.msg || translate('czsb'))
  return succeeded(answer)
}

/** Returns the message for a failure; `fallback` if the exchange gives no reason. */
export function errorText(answer: Envelope, fallback: SharedKey = 'czsb'): string {
  if (answer.isLost && !answer.isUnknown) return translate('networkError')
  return (!succeeded(answer) && answer.msg) || translate(fallback)
}

export const showError = (answer: Envelope, fallback?: SharedKey): void =>
  answer.isSilent ? undefined : toast(errorText(answer, fallback))

/** For an action that needs what `useAsyncData` hasn't loaded yet. */
export const showLoadError = ({ reason }: { reason: string }): void =>
  toast(reason || translate('networkError'))

/** Leaves time for the toast of the form. */
const duplicateNoticeDelayMs = 2500

export const outboxNotices: OutboxOptions['notify'] = {
  slow: () => toast(translate('stillLooking')),
  duplicate: () => void setTimeout(() => toast(translate('happenedOnce')), duplicateNoticeDelayMs),
  late(answer, successText = translate('doneAfterAll')) {
    if (succeeded(answer)) toast(successText)
    else if (answer.isUnknown) toast(answer.msg)
    else if (answer.isLost) toast(translate('neverArrived'))
    else toast(interpolate(translate('refusedAfterAll'), { reason: answer.msg || translate('czsb') }))
  },
}

/** Asks whether to send again what has gone through, or may have. */
export const repeatQuestion = ({ at, isLost }: OutboxEntry) => ({
  text: interpolate(translate(isLost ? 'sentUnknown' : 'sentBefore'), { time: formatTime(at, 'hh:mm') }),
  confirm: translate('sendAgain'),
})

/** Whether an order has reached the state that a step leads to. `missed`: it has ended in another one. */
export type CheckResult = boolean | 'missed'

/** Stands in for the missing response to a step. */
export const answerFromCheck = (result: CheckResult): Envelope<never> =>
  result === 'missed' ? { code: 500, msg: translate('stepTooLate') } : { code: 0 }
