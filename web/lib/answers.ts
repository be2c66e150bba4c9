import type { Envelope } from '@common/backend/endpoint'
import type { WebTextKey } from '@common/texts/web'
import { toast } from './toast'
import { useLanguage } from './useLanguage'

/** The answer to a request. A line that fails is a refusal like any other, with words for the user. */
export const answerTo = <Data>(request: Promise<Envelope<Data>>): Promise<Envelope<Data>> =>
  request.catch(() => ({ code: 500, msg: useLanguage().t('networkError') }))

/** Says why something was refused; `otherwise` when the exchange gives no reason. */
export const tellRefusal = ({ msg }: Envelope, otherwise: WebTextKey = 'czsb'): void =>
  toast(msg || useLanguage().t(otherwise))
