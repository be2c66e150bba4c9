/** From a slot on all prices are so many times what they would have been. */
interface Shift {
  from: number
  factor: number
}

/** What somebody has done to the prices of a pair. Its past stays as it was. */
export class Shifts {
  private readonly shifts: Shift[] = []

  /** By how much the price of a slot is higher or lower. */
  at(slot: number): number {
    return this.shifts.findLast(({ from }) => from <= slot)?.factor ?? 1
  }

  /** The next slot from which on that is different. */
  after(slot: number): number {
    return this.shifts.find(({ from }) => from > slot)?.from ?? Infinity
  }

  /** Multiplies all prices from a slot on. */
  add(from: number, factor: number): void {
    const before = this.at(from)
    for (const shift of this.shifts) if (shift.from > from) shift.factor *= factor
    const earlier = this.shifts.filter((shift) => shift.from < from)
    const later = this.shifts.filter((shift) => shift.from > from)
    this.shifts.splice(0, Infinity, ...earlier, { from, factor: before * factor }, ...later)
  }
}
