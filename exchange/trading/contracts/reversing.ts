import type { ReversalPreview } from '@common/records/orders'
import { Refusal } from '../../frame/frame'
import { exact, onWire } from '../../money/amounts'
import { closeAll } from './closing'
import type { Floor } from './floor'
import { valueFor, valueOf } from './margin'
import { open, roomFor } from './opening'
import type { Position } from './positions'
import { no } from './wordings'

/**
 * How many contracts the other side gets: as many as there are, or as many as can be paid for with what closing them
 * gives back.
 */
function reversible(floor: Floor, position: Position): number {
  const { accounts, markets } = floor
  const { contract, leverage, member } = position.holding
  const last = exact(markets.lastPrice('contract', contract.symbol) ?? 0)
  const fee = valueOf(position.contracts, last, contract).times(contract.closeFee)
  const back = accounts.margin(position).plus(accounts.profit(position, last)).minus(fee)
  const value = valueFor(accounts.spendable(member).plus(back), leverage, contract)
  const room = roomFor(position.long ? position.holding.short : position.holding.long)
  return Math.min(
    position.contracts,
    room,
    value
      .div(valueOf(1, last, contract))
      .floor()
      .toNumber(),
  )
}

export function previewReversal(floor: Floor, position: Position): ReversalPreview | Refusal {
  const { contract, leverage, crossed } = position.holding
  const volume = reversible(floor, position)
  if (!position.contracts) return no.position
  if (volume < 1) return no.size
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
  const volume = reversible(floor, position)
  if (position.contracts && volume < 1) return no.size
  const closed = closeAll(floor, position)
  if (closed instanceof Refusal) return closed
  const opened = open(floor, {
    member,
    model,
    contract,
    long: !position.long,
    size: { volume: exact(volume) },
  })
  return opened instanceof Refusal ? opened : undefined
}
