import type { PageFunctions } from '@common/bridge'
import { onBeforeUnmount } from 'vue'
import { expose, post } from '../page/bridge'

type Answer = Extract<keyof PageFunctions, `paster${string}`>

/** Asks the phone for the code that the member has copied in his authenticator app. The app answers by a page function. */
export function usePastedCode(answer: Answer = 'pasterGoogleCode'): () => Promise<string> {
  let take = (_copied: string) => {}
  const stop = expose(answer, (copied: string) => take(copied))
  onBeforeUnmount(stop)
  return () =>
    new Promise((resolve) => {
      take = resolve
      post({ action: 'getClipboard', methodName: answer })
    })
}
