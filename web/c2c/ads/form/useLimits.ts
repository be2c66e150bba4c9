import { fittingLimits, type Room, type Terms } from './terms'

type Limit = 'least' | 'most'

/** What one order of an ad may cost. That follows its price and its amount, but only when they change. */
export function useLimits(terms: Terms, room: () => Room) {
  const basis = () => [terms.pricing, terms.price, terms.rate, terms.isBelow, terms.amount].join()
  let followed = basis()
  const filled: Partial<Record<Limit, string>> = {}

  return {
    /** The limits belong to these terms already. */
    settle: () => void (followed = basis()),
    /** All but the one that the member is typing. */
    fit(typing?: Limit): void {
      const fitting = basis() === followed ? undefined : fittingLimits(terms, room())
      if (!fitting) return
      followed = basis()
      for (const limit of ['least', 'most'] as const)
        if (limit !== typing) terms[limit] = filled[limit] = fitting[limit]
    },
    /** The member hasn't typed what stands there. */
    isFilled: (limit: Limit): boolean => terms[limit] !== '' && terms[limit] === filled[limit],
  }
}
