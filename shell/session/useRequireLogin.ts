import { routes } from '@common/routes'
import { pages, usePage } from '@kit'
import { useUserStore } from './user'

/**
 * Returns a function that runs an action for members only: `requireLogin(() => star(pair))`. A guest logs in first; the
 * action runs when they return to the page.
 */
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
