import { succeeded } from '@common/backend/endpoint'
import { closure } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { call } from '@common/runtime/runtime'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { showError } from '@common/async/outcome'
import { readCheck } from './closureCheck'

/** May the account be closed? Then it goes on, else the reasons stay on the screen. */
export function useClosureCheck() {
  const { busy, run } = useBusy()
  const reasons = shallowRef<readonly string[]>()

  const check = () =>
    run(async () => {
      const answer = await call(closure.check)
      if (!succeeded(answer)) return showError(answer)
      const { ticket, reasons: against } = readCheck(answer.data)
      // In place of this page: a member who logs in afterwards isn't led back to it.
      if (ticket) pages.replace(routes.security.closeAccountForm({ code: ticket }))
      else reasons.value = against
    })

  return { reasons, busy, check }
}
