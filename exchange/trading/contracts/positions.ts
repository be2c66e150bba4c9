import type { MarginTier, Pair } from '@common/records/markets'
import type { PositionModel } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import type { ContractTerms } from '../../markets/terms'
import { nothing } from '../../money/amounts'
import type { Coupon } from '../../money/coupons'
import { margin } from '../../money/purses'
import type { MemberPurse } from '../../money/purses'

export interface Contract extends Omit<ContractTerms, 'feePercent' | 'openTime'> {
  /** Base coin in one contract, to reckon with. */
  share: Decimal
  tiers: readonly MarginTier[]
}

/** What a member has of one contract: both sides share its settings. */
export interface Holding {
  readonly id: number
  readonly member: number
  /** 2: paid for by trial coupons, in books of its own. */
  readonly model: PositionModel
  readonly contract: Contract
  leverage: number
  /** Shares the margin of the account with all others that do. */
  crossed: boolean
  readonly long: Position
  readonly short: Position
}

/** One side of a holding. It is there while it has contracts. */
export interface Position {
  readonly holding: Holding
  readonly long: boolean
  /** Where its margin lies. */
  readonly purse: MemberPurse
  contracts: number
  /** Those of them that waiting orders are going to close. */
  frozen: number
  /** Those that open orders are going to add. */
  ordered: number
  openPrice: Decimal
  openedAt: number
  addedAt: number
  /** Trial coupons that have paid for it. */
  trials: Coupon[]
}

const usualLeverage = 10

export type Holdings = ReturnType<typeof openHoldings>

/** All positions of all members. */
export function openHoldings() {
  const byMember = new Map<number, Holding[]>()
  let count = 0

  function open(member: number, model: PositionModel, contract: Contract): Holding {
    const id = ++count
    const position = (long: boolean): Position => ({
      get holding() {
        return holding
      },
      long,
      purse: margin(member, `${id} ${long ? 'long' : 'short'}`),
      contracts: 0,
      frozen: 0,
      ordered: 0,
      openPrice: nothing,
      openedAt: 0,
      addedAt: 0,
      trials: [],
    })
    const leverage = Math.min(usualLeverage, contract.maxLeverage)
    const holding: Holding = {
      id,
      member,
      model,
      contract,
      leverage,
      crossed: false,
      long: position(true),
      short: position(false),
    }
    return holding
  }

  return {
    of(member: number, model: PositionModel, contract: Contract): Holding {
      const its = byMember.get(member) ?? []
      byMember.set(member, its)
      const known = its.find((holding) => holding.model === model && holding.contract.id === contract.id)
      if (known) return known
      const holding = open(member, model, contract)
      its.push(holding)
      return holding
    },
    ofMember: (member: number): readonly Holding[] => byMember.get(member) ?? [],
    all: (): Iterable<readonly Holding[]> => byMember.values(),
  }
}

export const sides = ({ long, short }: Holding): Position[] => [long, short]
export const pairOf = (holding: Holding): Pair => holding.contract.symbol
export const closable = ({ contracts, frozen }: Position): number => contracts - frozen
