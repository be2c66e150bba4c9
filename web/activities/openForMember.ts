import { memberId } from '@common/halves/half'
import { routes } from '@common/ways'
import { pages } from '@kit/page'

/** Opens a page that shows what a member has; a guest gets to the log-in. */
export const openForMember = (address: string): void =>
  pages.open(memberId() === undefined ? routes.entrance.login() : address)
