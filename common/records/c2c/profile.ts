import type { Figure } from '../wallets'

/** A member as others meet him in their trades. */
export interface TraderProfile {
  nickName?: string
  /** 1: a new name is being looked at; 2: it was refused. */
  auditStatus?: number
  auditMsg?: string
  /** Has the member taken notice of the refusal? */
  read?: boolean
  transactionCount: number
  transactionRate: Figure
}
