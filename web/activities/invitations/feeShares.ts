/** Parts of 1. */
interface Rates {
  inviteRebate: number
  invitedRebate: number
}

const round = (percent: number) => Math.round(percent * 100) / 100

/** Of a friend's fees, in percent: what goes to the member, what to the friend himself, and both together. */
export function feeShares({ inviteRebate = 0, invitedRebate = 0 }: Partial<Rates> = {}) {
  const [invite, invited] = [round(inviteRebate * 100), round(invitedRebate * 100)]
  return { invite, invited, total: round(invite + invited) }
}
