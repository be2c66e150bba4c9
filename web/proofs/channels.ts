import type { AccountKind } from '../fields/account/account'

/** Where a code comes from: an authenticator, or a message to the number or address that is bound to the account. */
export type Channel = 'google' | AccountKind

export type Codes = Partial<Record<Channel, string>>

/** Where the link under a code leads: to the first of the other channels that would do. */
export const otherChannel = (offered: readonly Channel[], current: Channel): Channel | undefined =>
  offered.find((channel) => channel !== current)
