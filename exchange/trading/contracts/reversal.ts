/*
 * Closes a position and opens up to as many contracts on the opposite side, without a price limit.
 * The size is worked out twice: `expectedSize` estimates it before anything is traded, and
 * `maxReversible` works it out again from the money really there after closing. The preview shows
 * the same estimate without trading.
 */
import type { ReversalPreview } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import { Refusal } from '../../core/context'
import { toDecimal, toWireAmount } from '../../money/amounts'
import { closeAll } from './closing'
import type { ContractMarket } from './contractMarket'
import { atLeastZero, valueFor, valueOf } from './margin'
import { openPosition, maxFurtherContracts } from './opening'
import type { Position } from './positions'
import { errors } from './words'

const lastPrice = ({ markets }: ContractMarket, { positionPair: { contract } }: Position): Decimal =>
  toDecimal(markets.lastPrice('contract', contract.symbol) ?? 0)

/** A reversal never enlarges a position. */
function maxReversible(
  contractMarket: ContractMarket,
  position: Position,
  contracts: number,
  money: Decimal,
): number {
  // The smallest of three limits applies: the given contracts, the room left on the opposite side,
  // and what the money pays for at the last price with the pair's leverage. Parts of a contract
  // are dropped, so 33.3 payable contracts count as 33.
  const { contract, leverage, long, short } = position.positionPair
  const payable = valueFor(money, leverage, contract).div(
    valueOf(1, lastPrice(contractMarket, position), contract),
  )
  return Math.min(contracts, maxFurtherContracts(position.isLong ? short : long), payable.floor().toNumber())
}

/** Limited by what closing will probably return. */
function expectedSize(contractMarket: ContractMarket, position: Position): number {
  const { accounts } = contractMarket
  const { contract, member, isCross } = position.positionPair
  const last = lastPrice(contractMarket, position)
  // With a margin of 100, a loss of 20 and a fee of 1, a fixed position is expected to return 79,
  // a cross one 99.
  const fee = valueOf(position.contracts, last, contract).times(contract.closeFee)
  const profit = accounts.profit(position, last)
  // A cross-margin loss is already deducted from the spendable money.
  const returned = accounts
    .margin(position)
    .plus(isCross ? atLeastZero(profit) : profit)
    .minus(fee)
  return maxReversible(
    contractMarket,
    position,
    position.contracts,
    accounts.spendable(member).plus(returned),
  )
}

export function previewReversal(
  contractMarket: ContractMarket,
  position: Position,
): ReversalPreview | Refusal {
  if (position.positionPair.isTrial) return errors.trialCoupon
  const { contract, leverage, isCross } = position.positionPair
  const volume = expectedSize(contractMarket, position)
  if (!position.contracts) return errors.position
  if (volume < 1) return errors.size
  return {
    direction: position.isLong ? 'SELL' : 'BUY',
    leverage,
    price: contractMarket.markets.lastPrice('contract', contract.symbol) ?? 0,
    marketPrice: toWireAmount(contractMarket.accounts.mark(position)),
    volume,
    amount: toWireAmount(contract.size.times(volume)),
    pattern: isCross ? 'CROSSED' : 'FIXED',
  }
}

export function reversePosition(contractMarket: ContractMarket, position: Position): Refusal | undefined {
  const { contract, member, isTrial } = position.positionPair
  // Each trial position needs its own coupon.
  if (isTrial) return errors.trialCoupon
  const expected = expectedSize(contractMarket, position)
  // Refuses before closing, while the position is still untouched. An empty position goes on to
  // `closeAll`.
  if (position.contracts && expected < 1) return errors.size
  const closed = closeAll(contractMarket, position)
  if (closed instanceof Refusal) return closed
  // A large order gets worse prices, so closing may return less than expected.
  const volume = maxReversible(contractMarket, position, expected, contractMarket.accounts.spendable(member))
  const opened = openPosition(contractMarket, {
    member,
    isTrial,
    contract,
    isLong: !position.isLong,
    size: { volume: toDecimal(volume) },
  })
  // By now the old position has been closed, and a refusal to open the new one doesn't bring it
  // back.
  return opened instanceof Refusal ? opened : undefined
}
