/*
 * Logs the member out at the back end first and only then on the device, then clears the pages and
 * tells the caller. A refused logout is shown and leaves the session as it is.
 */
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { usePage } from '@kit'
import { call } from '../../requests/exchange'
import { clearPages, endSession } from '../../session/endSession'
import { useUserStore } from '../../session/user'
import { showOutcome } from '@common/async/outcome'

export function useLogOut(onLoggedOut: () => void) {
  const user = useUserStore()
  const page = usePage()
  const { busy, run } = useBusy()

  const logOut = () =>
    run(async () => {
      // `onLoggedOut` runs only after a successful logout, not when the response has already ended
      // the session.
      const response = await call(account.logout)
      // The response itself ends a session that had expired.
      if (!user.isLoggedIn) return
      if (!succeeded(response)) return void showOutcome(response)
      endSession()
      clearPages(page.path)
      onLoggedOut()
    })

  return { busy, logOut }
}
