/*
 * Asks the exchange whether the account may be closed. A ticket leads straight on to the form,
 * which gets it through the route; otherwise the reasons are kept for the screen.
 */
import { succeeded } from '@common/backend/endpoint'
import { closure } from '@common/backend/security'
import { useBusy } from '@common/async/busy'
import { call } from '@common/runtime/runtime'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { showError } from '@common/async/outcome'
import { parseClosureCheck } from './closureCheck'

export function useClosureCheck() {
  const { busy, run } = useBusy()
  // Undefined until a check has ended without a ticket; an empty list means that no reasons were
  // given.
  const reasons = shallowRef<readonly string[]>()

  const check = () =>
    run(async () => {
      const response = await call(closure.check)
      if (!succeeded(response)) return showError(response)
      const { ticket, reasons: foundReasons } = parseClosureCheck(response.data)
      // Replaces this page, so that a later login doesn't return to it.
      if (ticket) pages.replace(routes.security.closeAccountForm({ code: ticket }))
      else reasons.value = foundReasons
    })

  return { reasons, busy, check }
}
