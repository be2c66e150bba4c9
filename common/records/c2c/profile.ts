import type { Figure } from '../wallets'

/** The public profile of a member. */
export interface TraderProfile {
  nickName?: string
  /** Of a new nickname. 1: in review, 2: rejected. */
  auditStatus?: number
  auditMsg?: string
  /** Whether the user has seen the rejection. */
  read?: boolean
  transactionCount: number
  transactionRate: Figure
}
