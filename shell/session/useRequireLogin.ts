import { routes } from '@common/routes'
import { pages, usePage } from '@kit'
import { useUserStore } from './user'

/** `requireLogin(() => star(pair))`: a guest logs in first, and the action runs when they return to the page. */
export function useRequireLogin(): (action: () => void) => void {
  const user = useUserStore()
  let pendingAction: (() => void) | undefined

  usePage().onShow(() => {
    const action = pendingAction
    pendingAction = undefined
    if (user.isLoggedIn) action?.()
  })

  return (action) => {
    if (user.isLoggedIn) return action()
    pendingAction = action
    pages.open(routes.auth.login())
  }
}
