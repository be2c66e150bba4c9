import { memberId } from '@common/runtime/runtime'
import { routes } from '@common/routes'
import { pages } from '@kit/page'

/** Opens the page for a member, and the login for a guest. */
export const openMemberPage = (address: string): void =>
  pages.open(memberId() === undefined ? routes.auth.login() : address)
