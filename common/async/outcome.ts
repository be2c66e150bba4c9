/*
 * Turns responses into data, words or toasts, and supplies what the outbox says and asks about
 * changes that are slow, late or repeated. Responses marked `isSilent` produce no toast in
 * `showOutcome` and `showError`. The question before a repeat goes through a replaceable dialog
 * that this module holds.
 */
import { type Envelope, succeeded } from '../backend/endpoint'
import type { OutboxOptions } from '../backend/outbox'
import type { OutboxEntry } from '../backend/outboxEntries'
import { toast } from '../runtime/runtime'
import { interpolate } from '../texts/interpolate'
import { translate, type SharedKey } from '../texts/translate'
import { formatTime } from '../time/dates'

export async function dataOf<Data>(request: Promise<Envelope<Data>>): Promise<Data | undefined> {
  const response = await request
  return succeeded(response) ? response.data : undefined
}

/** For a read that everything else waits for. */
export async function retryOnce<Data>(request: () => Promise<Envelope<Data>>): Promise<Envelope<Data>> {
  const response = await request()
  // Only a lost answer is asked for again, not a refusal. The second answer counts, even if it is
  // lost too.
  return response.isLost ? request() : response
}

/**
 * The result tells whether it went well, also when a silent response shows nothing.
 */
export function showOutcome(response: Envelope, success = response.msg): boolean {
  if (!response.isSilent) toast(succeeded(response) ? success : response.msg || translate('czsb'))
  return succeeded(response)
}

export function errorText(response: Envelope, fallback: SharedKey = 'czsb'): string {
  // An unknown outcome may be marked as lost as well; it is left out here so that its own message
  // is shown instead of the network error.
  if (response.isLost && !response.isUnknown) return translate('networkError')
  return (!succeeded(response) && response.msg) || translate(fallback)
}

export const showError = (response: Envelope, fallback?: SharedKey): void =>
  response.isSilent ? undefined : toast(errorText(response, fallback))

export const showLoadError = ({ reason }: { reason: string }): void =>
  toast(reason || translate('networkError'))

/** Leaves time for the toast of the form. */
const duplicateNoticeDelayMs = 2500

/**
 * `late` checks `isUnknown` before `isLost`, because a response can carry both, and "never
 * arrived" would be wrong for a change that may have happened.
 */
export const outboxNotices: OutboxOptions['notify'] = {
  slow: () => toast(translate('stillLooking')),
  duplicate: () => void setTimeout(() => toast(translate('happenedOnce')), duplicateNoticeDelayMs),
  late(response, successText = translate('doneAfterAll')) {
    if (succeeded(response)) toast(successText)
    else if (response.isUnknown) toast(response.msg)
    else if (response.isLost) toast(translate('neverArrived'))
    else toast(interpolate(translate('refusedAfterAll'), { reason: response.msg || translate('czsb') }))
  },
}

/**
 * Until a dialog is set, every repeat is confirmed without a question.
 */
let confirm = async (_question: { text: string; confirm: string }): Promise<boolean> => true

/** Sets the dialog that asks before a change is sent again. Injected, so that requests don't load any views. */
export const setRepeatDialog = (dialog: typeof confirm): void => void (confirm = dialog)

export const confirmRepeat = ({ at, isLost }: OutboxEntry): Promise<boolean> =>
  confirm({
    text: interpolate(translate(isLost ? 'sentUnknown' : 'sentBefore'), { time: formatTime(at, 'hh:mm') }),
    confirm: translate('sendAgain'),
  })

/** Whether an order has reached the state that a step leads to. `missed`: it has ended in another one. */
export type CheckResult = boolean | 'missed'

/**
 * A missed step is a refusal without `isLost`, so `errorText` gives its message and not the
 * network error.
 */
export const answerFromCheck = (result: CheckResult): Envelope<never> =>
  result === 'missed' ? { code: 500, msg: translate('stepTooLate') } : { code: 0 }
