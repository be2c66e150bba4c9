/**
 * Keeps price factors sorted by the slot from which they apply, with 1 before the first. Each
 * entry holds the product of all shifts up to its slot, so a lookup needs a single entry.
 */
interface Shift {
  from: number
  factor: number
}

/** Price shifts never affect the past. */
export class PriceShifts {
  private readonly shifts: Shift[] = []

  at(slot: number): number {
    return this.shifts.findLast(({ from }) => from <= slot)?.factor ?? 1
  }

  nextChangeAfter(slot: number): number {
    return this.shifts.find(({ from }) => from > slot)?.from ?? Infinity
  }

  add(from: number, factor: number): void {
    const before = this.at(from)
    // Later entries hold totals and need the new factor too: adding 0.8 at slot 5 to an entry of
    // 0.5 at slot 10 gives 0.8 and 0.4. An entry at the same slot is replaced, as its factor is
    // already part of the total before.
    for (const shift of this.shifts) if (shift.from > from) shift.factor *= factor
    const earlier = this.shifts.filter((shift) => shift.from < from)
    const later = this.shifts.filter((shift) => shift.from > from)
    this.shifts.splice(0, Infinity, ...earlier, { from, factor: before * factor }, ...later)
  }
}
