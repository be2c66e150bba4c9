import { type Envelope, succeeded } from '@common/backend/endpoint'
import { say } from '@common/texts/say'
import { toast } from '@kit'

/**
 * Says how an order or another change has gone, and whether it has gone well. What got no answer may have happened all
 * the same: it is never sent again by itself, and whoever sent it shows at once what is there now.
 */
export function tellOutcome(answer: Envelope): boolean {
  if (answer.isLost) toast(say('outcomeUnknown'), { duration: 5000 })
  else if (answer.msg) toast(answer.msg)
  else if (!succeeded(answer)) toast(say('czsb'))
  return succeeded(answer)
}

/** Says why a question has no answer. It changes nothing, so whoever wants to know simply asks again. */
export const tellRefusal = ({ isLost, msg }: Envelope): void =>
  toast(isLost ? say('networkError') : msg || say('czsb'))
