import { Decimal } from 'decimal.js'

/** What a member has of one coin, or in his contract account. */
export interface Purse {
  /** Free to use. */
  available: Decimal
  /** Held by orders and withdrawals. */
  frozen: Decimal
}

export type Ledger = ReturnType<typeof openLedger>

/** All money of all members. Whoever moves some changes a purse here, and nowhere else. */
export function openLedger() {
  const purses = new Map<string, Purse>()
  const purse = (name: string): Purse => {
    const held = purses.get(name) ?? { available: new Decimal(0), frozen: new Decimal(0) }
    purses.set(name, held)
    return held
  }
  return {
    spot: (member: number, coin: string) => purse(`${member} ${coin}`),
    /** In USDT. */
    contract: (member: number) => purse(`${member} contracts`),
  }
}
