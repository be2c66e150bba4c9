/** From 0 to 1. */
interface Rates {
  inviteRebate: number
  invitedRebate: number
}

const round = (percent: number) => Math.round(percent * 100) / 100

/** Returns the percentages of a friend's fees that the member and the friend receive, and their sum. */
export function feeShares({ inviteRebate = 0, invitedRebate = 0 }: Partial<Rates> = {}) {
  const [invite, invited] = [round(inviteRebate * 100), round(invitedRebate * 100)]
  return { invite, invited, total: round(invite + invited) }
}
