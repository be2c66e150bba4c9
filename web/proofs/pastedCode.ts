import type { PageFunctions } from '@common/bridge'
import { onBeforeUnmount } from 'vue'
import { expose, post } from '../lib/bridge'
import { sixDigits } from './cells'

type Answer = Extract<keyof PageFunctions, `paster${string}`>

/** Brings the code that the member has copied in his authenticator app. The answer asks the phone for it. */
export function usePastedCode(answer: Answer, take: (code: string) => void): () => void {
  const stop = expose(answer, (text: string) => take(sixDigits(text)))
  onBeforeUnmount(stop)
  return () => post({ action: 'getClipboard', methodName: answer })
}
