import { type Call, type Envelope, succeeded } from '@common/backend/endpoint'
import type { WebTextKey } from '@common/texts/web'
import { call } from './exchange'
import { toast } from './toast'
import { useLanguage } from './useLanguage'

/** The answer to a request. A line that fails is a refusal like any other, with words for the user. */
export const answerTo = <Data>(request: Promise<Envelope<Data>>): Promise<Envelope<Data>> =>
  request.catch(() => ({ code: 500, msg: useLanguage().t('networkError'), isLost: true }))

/** Asks the exchange for views that both halves have. */
export const ask = ((endpoint, ...fields) => answerTo(call(endpoint, ...fields) as Promise<Envelope>)) as Call

/** What the exchange gives; nothing when it refuses or can't be reached. */
export async function dataOf<Data>(request: Promise<Envelope<Data>>): Promise<Data | undefined> {
  const answer = await answerTo(request)
  return succeeded(answer) ? answer.data : undefined
}

/** Says why something was refused; `otherwise` when the exchange gives no reason. */
export const tellRefusal = ({ msg }: Envelope, otherwise: WebTextKey = 'czsb'): void =>
  toast(msg || useLanguage().t(otherwise))
