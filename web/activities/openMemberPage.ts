import { memberId } from '@common/runtime/runtime'
import { routes } from '@common/routes'
import { pages } from '@kit/page'

/** Opens a page that shows what a member has; a guest gets to the log-in. */
export const openForMember = (address: string): void =>
  pages.open(memberId() === undefined ? routes.auth.login() : address)
