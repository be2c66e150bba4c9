import { routes } from '@common/routes'
import { pages, usePage } from '@kit'
import { useUserStore } from './user'

/**
 * For what only members can do on a page: `forMembers(() => star(pair))`. A guest is asked to log in first, and it follows
 * as soon as he is back.
 */
export function useRequireLogin(): (step: () => void) => void {
  const user = useUserStore()
  let wanted: (() => void) | undefined

  usePage().onShow(() => {
    const step = wanted
    wanted = undefined
    if (user.isLoggedIn) step?.()
  })

  return (step) => {
    if (user.isLoggedIn) return step()
    wanted = step
    pages.open(routes.auth.login())
  }
}
