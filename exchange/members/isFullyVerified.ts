import type { Member } from '../core/context'

/** C2C trading and the desks require a verified phone and identity. */
export const isFullyVerified = ({ security }: Member): boolean =>
  Boolean(security.phoneVerified && security.realVerified)
