import type { ReversalPreview } from '@common/records/orders'
import type { Decimal } from 'decimal.js'
import { Refusal } from '../../frame/frame'
import { exact, onWire } from '../../money/amounts'
import { closeAll } from './closing'
import type { Floor } from './floor'
import { orNothing, valueFor, valueOf } from './margin'
import { open, roomFor } from './opening'
import type { Position } from './positions'
import { errors } from './words'

const lastPrice = ({ markets }: Floor, { holding: { contract } }: Position): Decimal =>
  exact(markets.lastPrice('contract', contract.symbol) ?? 0)

/** The contracts that so much money opens on the other side of a position, which never gets larger by it. */
function reversible(floor: Floor, position: Position, contracts: number, money: Decimal): number {
  const { contract, leverage, long, short } = position.holding
  const payable = valueFor(money, leverage, contract).div(valueOf(1, lastPrice(floor, position), contract))
  return Math.min(contracts, roomFor(position.long ? short : long), payable.floor().toNumber())
}

/** As many as there are, or as many as can be paid for with what closing them will probably give back. */
function expected(floor: Floor, position: Position): number {
  const { accounts } = floor
  const { contract, member, crossed } = position.holding
  const last = lastPrice(floor, position)
  const fee = valueOf(position.contracts, last, contract).times(contract.closeFee)
  const profit = accounts.profit(position, last)
  // What a crossed position has lost can't be spent already.
  const back = accounts
    .margin(position)
    .plus(crossed ? orNothing(profit) : profit)
    .minus(fee)
  return reversible(floor, position, position.contracts, accounts.spendable(member).plus(back))
}

export function previewReversal(floor: Floor, position: Position): ReversalPreview | Refusal {
  if (position.holding.model === 2) return errors.trialCoupon
  const { contract, leverage, crossed } = position.holding
  const volume = expected(floor, position)
  if (!position.contracts) return errors.position
  if (volume < 1) return errors.size
  return {
    direction: position.long ? 'SELL' : 'BUY',
    leverage,
    price: floor.markets.lastPrice('contract', contract.symbol) ?? 0,
    marketPrice: onWire(floor.accounts.mark(position)),
    volume,
    amount: onWire(contract.share.times(volume)),
    pattern: crossed ? 'CROSSED' : 'FIXED',
  }
}

/** Closes a position and opens as large a one on the other side. */
export function reverse(floor: Floor, position: Position): Refusal | undefined {
  const { contract, member, model } = position.holding
  // Each trial position needs a coupon of its own.
  if (model === 2) return errors.trialCoupon
  const wanted = expected(floor, position)
  if (position.contracts && wanted < 1) return errors.size
  const closed = closeAll(floor, position)
  if (closed instanceof Refusal) return closed
  // A large position doesn't find the best price for all of it, and gives back less than that.
  const volume = reversible(floor, position, wanted, floor.accounts.spendable(member))
  const opened = open(floor, {
    member,
    model,
    contract,
    long: !position.long,
    size: { volume: exact(volume) },
  })
  return opened instanceof Refusal ? opened : undefined
}
