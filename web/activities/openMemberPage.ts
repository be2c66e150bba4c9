/*
 * Opens the address for a member, and the login page for a guest.
 */
import { memberId } from '@common/runtime/runtime'
import { routes } from '@common/routes'
import { pages } from '@kit/page'

export const openMemberPage = (address: string): void =>
  pages.open(memberId() === undefined ? routes.auth.login() : address)
