import { type Envelope, succeeded } from '../backend/endpoint'
import type { OutboxEntry, OutboxOptions } from '../backend/outbox'
import { toast } from '../runtime/runtime'
import { interpolate } from '../texts/interpolate'
import { translate, type SharedKey } from '../texts/translate'
import { formatTime } from '../time/dates'

/** What the exchange gives; nothing when it refuses or can't be reached. */
export async function dataOf<Data>(request: Promise<Envelope<Data>>): Promise<Data | undefined> {
  const answer = await request
  return succeeded(answer) ? answer.data : undefined
}

/** For what has to be read before anything else can go on. */
export async function retryOnce<Data>(request: () => Promise<Envelope<Data>>): Promise<Envelope<Data>> {
  const answer = await request()
  return answer.isLost ? request() : answer
}

/** Shows how a change has gone, and tells whether it has gone well. A screen may have words of its own for a success. */
export function showOutcome(answer: Envelope, success = answer.msg): boolean {
  if (!answer.isSilent) toast(succeeded(answer) ? success : answer.msg || translate('czsb'))
  return succeeded(answer)
}

/** Why something has failed. Only what got no response is due to the connection; `otherwise`: the exchange gives no reason. */
export function errorText(answer: Envelope, otherwise: SharedKey = 'czsb'): string {
  if (answer.isLost && !answer.isUnknown) return translate('networkError')
  return (!succeeded(answer) && answer.msg) || translate(otherwise)
}

export const showError = (answer: Envelope, otherwise?: SharedKey): void =>
  answer.isSilent ? undefined : toast(errorText(answer, otherwise))

/** The same for what `useAsyncData` hasn't got, and something is needed of it now. */
export const showLoadError = ({ reason }: { reason: string }): void =>
  toast(reason || translate('networkError'))

/** A form shows first what it has done. */
const duplicateNoticeDelayMs = 2500

export const outboxNotices: OutboxOptions['notify'] = {
  slow: () => toast(translate('stillLooking')),
  duplicate: () => void setTimeout(() => toast(translate('happenedOnce')), duplicateNoticeDelayMs),
  late(answer, successText = translate('doneAfterAll')) {
    if (succeeded(answer)) toast(successText)
    else if (answer.isUnknown) toast(answer.msg)
    else toast(interpolate(translate('refusedAfterAll'), { reason: answer.msg || translate('czsb') }))
  },
}

/** The question before something is sent again whose outcome the user has read elsewhere. */
export const repeatQuestion = ({ at, isLost }: OutboxEntry) => ({
  text: interpolate(translate(isLost ? 'sentUnknown' : 'sentBefore'), { time: formatTime(at, 'hh:mm') }),
  confirm: translate('sendAgain'),
})

/** Has something got where a step leads? Not yet, or `missed`: it has ended elsewhere. */
export type CheckResult = boolean | 'missed'

/** What the thing itself says about a step that has got no answer yet. */
export const answerFromCheck = (reached: CheckResult): Envelope<never> =>
  reached === 'missed' ? { code: 500, msg: translate('stepTooLate') } : { code: 0 }
