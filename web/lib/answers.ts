import { type Envelope, succeeded } from '@common/backend/endpoint'
import type { WebTextKey } from '@common/texts/web'
import { toast } from './toast'
import { useLanguage } from './useLanguage'

/**
 * How a change has gone. One whose answer is lost may have happened all the same: `look` asks the exchange what holds now,
 * and finds nothing out while there is no line.
 */
export async function outcomeOf<Data>(
  change: Promise<Envelope<Data>>,
  look: () => Promise<boolean | undefined>,
): Promise<Envelope<Data>> {
  const answer = await change
  if (!answer.isLost) return answer
  const hasHappened = await look()
  if (hasHappened) return { code: 0 }
  return hasHappened === undefined ? { ...answer, msg: useLanguage().t('outcomeUnknown') } : answer
}

/** What the exchange gives; nothing when it refuses or can't be reached. */
export async function dataOf<Data>(request: Promise<Envelope<Data>>): Promise<Data | undefined> {
  const answer = await request
  return succeeded(answer) ? answer.data : undefined
}

/** Says why something was refused; `otherwise` when the exchange gives no reason. */
export const tellRefusal = ({ msg }: Envelope, otherwise: WebTextKey = 'czsb'): void =>
  toast(msg || useLanguage().t(otherwise))
