/** A price to wait for, from below or from above. */
export interface PriceLevel {
  isRise: boolean
  price: number
}

interface Entry<Thing> {
  level: number
  thing: Thing
}

/**
 * Items waiting for a price, sorted by level, so that a new price is compared with the two next levels only.
 */
export class PriceQueue<Thing> {
  /** The next level to be reached is last. */
  private readonly lists = { falls: [] as Entry<Thing>[], rises: [] as Entry<Thing>[] }
  private readonly places = new Map<Thing, { level: number; way: 'falls' | 'rises' }>()

  /** The next levels below and above the price. */
  get below(): number | undefined {
    return this.lists.falls.at(-1)?.level
  }
  get above(): number | undefined {
    return this.lists.rises.at(-1)?.level
  }

  /** Items at one level keep the order in which they were added. */
  add(thing: Thing, { isRise, price: level }: PriceLevel): void {
    this.remove(thing)
    const way = isRise ? 'rises' : 'falls'
    this.places.set(thing, { level, way })
    const list = this.lists[way]
    list.splice(this.insertionPoint(way, level), 0, { level, thing })
  }

  remove(thing: Thing): void {
    const place = this.places.get(thing)
    if (!place) return
    this.places.delete(thing)
    const list = this.lists[place.way]
    let at = this.insertionPoint(place.way, place.level)
    while (at < list.length && list[at]?.thing !== thing) at++
    list.splice(at, 1)
  }

  /** All items whose level has been reached. They keep waiting. */
  itemsReachedBy(price: number): Thing[] {
    const things: Thing[] = []
    for (const way of ['falls', 'rises'] as const) {
      const list = this.lists[way]
      for (let at = list.length - 1; at >= 0; at--) {
        const { level, thing } = list[at] as Entry<Thing>
        if (way === 'falls' ? price > level : price < level) break
        things.push(thing)
      }
    }
    return things
  }

  /** All items of one direction, the next to be reached first. */
  *byDistance(rises: boolean): Generator<Thing> {
    const list = this.lists[rises ? 'rises' : 'falls']
    for (let at = list.length - 1; at >= 0; at--) yield (list[at] as Entry<Thing>).thing
  }

  /** Finds the insertion point of a level by binary search. */
  private insertionPoint(way: 'falls' | 'rises', level: number): number {
    const list = this.lists[way]
    const near = way === 'falls' ? 1 : -1
    let from = 0
    let until = list.length
    while (from < until) {
      const middle = (from + until) >> 1
      if (((list[middle]?.level ?? 0) - level) * near < 0) from = middle + 1
      else until = middle
    }
    return from
  }
}
