import type { Member } from '../core/frame'

/** A member who trades coins for money with others has bound a phone and shown his papers. */
export const isKnown = ({ security }: Member): boolean =>
  Boolean(security.phoneVerified && security.realVerified)
