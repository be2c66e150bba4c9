/*
 * Keeps members' contract positions in memory. A pair joins the long and the short side of one
 * contract for one member, with leverage and margin mode shared by both. Pairs are created when
 * first asked for and never removed; a side without contracts simply counts as closed. Other code
 * changes these objects in place, so everyone has to get them from the same store.
 */
import type { MarginTier, Pair } from '@common/records/markets'
import type { Decimal } from 'decimal.js'
import type { ContractTerms } from '../../markets/terms'
import { zero } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import { margin } from '../../money/ledgerAccounts'
import type { MemberAccount } from '../../money/ledgerAccounts'

export interface Contract extends Omit<ContractTerms, 'feePercent' | 'openTime'> {
  /** The base coin in one contract, as a decimal. */
  size: Decimal
  tiers: readonly MarginTier[]
}

export interface PositionPair {
  readonly id: number
  readonly member: number
  /** Funded by trial coupons, and listed separately. */
  readonly isTrial: boolean
  readonly contract: Contract
  /**
   * Applies to both sides, so a change affects the margin of the long and of the short.
   */
  leverage: number
  isCross: boolean
  readonly long: Position
  readonly short: Position
}

type PositionPairKey = Pick<PositionPair, 'member' | 'isTrial' | 'contract'>

/** A position is open while it has contracts. */
export interface Position {
  readonly positionPair: PositionPair
  readonly isLong: boolean
  readonly ledgerAccount: MemberAccount
  contracts: number
  /** Reserved by closing limit orders. */
  inClosingOrders: number
  inOpeningOrders: number
  openPrice: Decimal
  openedAt: number
  addedAt: number
  trialCoupons: Coupon[]
}

const defaultLeverage = 10

export type PositionPairs = ReturnType<typeof createPositionPairs>

export function createPositionPairs() {
  const byMember = new Map<number, PositionPair[]>()
  let count = 0

  function open({ member, isTrial, contract }: PositionPairKey): PositionPair {
    const id = ++count
    // The getter puts off reading positionPair, which isn't assigned until both sides exist. A
    // plain property would read it too early and throw.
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
      trialCoupons: [],
    })
    // A contract that allows only 5x starts at 5 and not at the default of 10.
    const leverage = Math.min(defaultLeverage, contract.maxLeverage)
    const positionPair: PositionPair = {
      id,
      member,
      isTrial,
      contract,
      leverage,
      isCross: false,
      long: position(true),
      short: position(false),
    }
    return positionPair
  }

  return {
    // Returns the same object for the same member, kind and contract id, and creates it on the
    // first call. Contracts are compared by id, so another object for the same contract finds the
    // same pair.
    of(key: PositionPairKey): PositionPair {
      const { member, isTrial, contract } = key
      const pairs = byMember.get(member) ?? []
      byMember.set(member, pairs)
      const existing = pairs.find(
        (positionPair) => positionPair.isTrial === isTrial && positionPair.contract.id === contract.id,
      )
      if (existing) return existing
      const positionPair = open(key)
      pairs.push(positionPair)
      return positionPair
    },
    // Unlike of, this creates nothing. The array is the stored one and grows when a pair is added.
    ofMember: (member: number): readonly PositionPair[] => byMember.get(member) ?? [],
    all: (): Iterable<readonly PositionPair[]> => byMember.values(),
  }
}

export const sides = ({ long, short }: PositionPair): Position[] => [long, short]
export const pairOf = (positionPair: PositionPair): Pair => positionPair.contract.symbol
/**
 * With 100 contracts and 60 of them reserved by closing orders, 40 can still be closed.
 */
export const closable = ({ contracts, inClosingOrders }: Position): number => contracts - inClosingOrders
