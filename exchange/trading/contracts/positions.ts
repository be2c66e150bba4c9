import type { MarginTier, Pair } from '@common/records/markets'
import type { PositionModel } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import type { ContractTerms } from '../../markets/terms'
import { zero } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import { margin } from '../../money/ledgerAccounts'
import type { MemberPurse } from '../../money/ledgerAccounts'

export interface Contract extends Omit<ContractTerms, 'feePercent' | 'openTime'> {
  /** The base coin in one contract, as a decimal. */
  share: Decimal
  tiers: readonly MarginTier[]
}

/** Both positions of a member in one contract, with their shared settings. */
export interface PositionPair {
  readonly id: number
  readonly member: number
  /** 2: funded by trial coupons, and listed separately. */
  readonly model: PositionModel
  readonly contract: Contract
  leverage: number
  /** Cross margin, shared with all other such positions. */
  isCross: boolean
  readonly long: Position
  readonly short: Position
}

/** A position is open while it has contracts. */
export interface Position {
  readonly positionPair: PositionPair
  readonly isLong: boolean
  /** Holds the margin. */
  readonly ledgerAccount: MemberPurse
  contracts: number
  /** Reserved by closing limit orders. */
  inClosingOrders: number
  /** In open orders that add to the position. */
  inOpeningOrders: number
  openPrice: Decimal
  openedAt: number
  addedAt: number
  /** The trial coupons that fund it. */
  trials: Coupon[]
}

const defaultLeverage = 10

export type PositionPairs = ReturnType<typeof openPositionPairs>

/** All positions of all members. */
export function openPositionPairs() {
  const byMember = new Map<number, PositionPair[]>()
  let count = 0

  function open(member: number, model: PositionModel, contract: Contract): PositionPair {
    const id = ++count
    const position = (isLong: boolean): Position => ({
      get positionPair() {
        return positionPair
      },
      isLong,
      ledgerAccount: margin(member, `${id} ${isLong ? 'long' : 'short'}`),
      contracts: 0,
      inClosingOrders: 0,
      inOpeningOrders: 0,
      openPrice: zero,
      openedAt: 0,
      addedAt: 0,
      trials: [],
    })
    const leverage = Math.min(defaultLeverage, contract.maxLeverage)
    const positionPair: PositionPair = {
      id,
      member,
      model,
      contract,
      leverage,
      isCross: false,
      long: position(true),
      short: position(false),
    }
    return positionPair
  }

  return {
    of(member: number, model: PositionModel, contract: Contract): PositionPair {
      const pairs = byMember.get(member) ?? []
      byMember.set(member, pairs)
      const existing = pairs.find(
        (positionPair) => positionPair.model === model && positionPair.contract.id === contract.id,
      )
      if (existing) return existing
      const positionPair = open(member, model, contract)
      pairs.push(positionPair)
      return positionPair
    },
    ofMember: (member: number): readonly PositionPair[] => byMember.get(member) ?? [],
    all: (): Iterable<readonly PositionPair[]> => byMember.values(),
  }
}

export const sides = ({ long, short }: PositionPair): Position[] => [long, short]
export const pairOf = (positionPair: PositionPair): Pair => positionPair.contract.symbol
export const closable = ({ contracts, inClosingOrders }: Position): number => contracts - inClosingOrders
