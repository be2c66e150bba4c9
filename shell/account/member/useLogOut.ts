import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { call } from '../../requests/exchange'
import { endSession } from '../../session/endSession'
import { useUserStore } from '../../session/user'
import { showOutcome } from '@common/async/outcome'

/** The member's own way out of his account. `left` is called once he is out. */
export function useLogOut(left: () => void) {
  const user = useUserStore()
  const { busy, run } = useBusy()

  const logOut = () =>
    run(async () => {
      const answer = await call(account.logout)
      // A session that the exchange had ended before has ended here as well by now.
      if (!user.isLoggedIn) return
      if (!succeeded(answer)) return void showOutcome(answer)
      endSession()
      left()
    })

  return { busy, logOut }
}
