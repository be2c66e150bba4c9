import { Decimal } from 'decimal.js'

type Amount = number | string | undefined

/** The leverages that the slider names, for contracts up to a highest one. */
const scales = [
  { upTo: 50, marks: [1, 10, 20, 30, 40] },
  { upTo: 75, marks: [1, 15, 30, 45, 60] },
  { upTo: 100, marks: [1, 25, 50, 75] },
  { upTo: 125, marks: [1, 25, 50, 75, 100] },
]

export function marksUpTo(highest: number): number[] {
  const marks = scales.find(({ upTo }) => highest <= upTo)?.marks
  return marks ? [...marks.filter((mark) => mark < highest), highest] : []
}

/** The number in what somebody has typed: whole, of any size, since the exchange judges it. */
export const typedLeverage = (text: string): string =>
  text
    .replace(/[^\d.]/g, '')
    .replace(/\..*$/, '')
    .slice(0, 3)

/** How many contracts the balance opens: each costs its margin and the fee of its opening. */
export function mostContracts(
  balance: Amount,
  contract: { price: Amount; shareNumber: Amount; openFee: Amount; leverage: Amount },
): number {
  const leverage = new Decimal(contract.leverage || 0)
  const value = new Decimal(contract.price || 0).times(contract.shareNumber || 0)
  if (value.isZero() || !leverage.isPositive() || leverage.isZero()) return 0
  const cost = value.div(leverage).plus(value.times(contract.openFee || 0))
  return Decimal.max(0, new Decimal(balance || 0).div(cost).floor()).toNumber()
}
