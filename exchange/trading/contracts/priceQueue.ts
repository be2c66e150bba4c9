/** A price to wait for, from below or from above. */
export interface PriceLevel {
  isRise: boolean
  price: number
}

interface Entry<Item> {
  level: number
  item: Item
}

/** Sorted by level, so that a new price is compared with the two next levels only. */
export class PriceQueue<Item> {
  /** The next level to be reached is last. */
  private readonly lists = { falls: [] as Entry<Item>[], rises: [] as Entry<Item>[] }
  private readonly levels = new Map<Item, { level: number; direction: 'falls' | 'rises' }>()

  get below(): number | undefined {
    return this.lists.falls.at(-1)?.level
  }
  get above(): number | undefined {
    return this.lists.rises.at(-1)?.level
  }

  /** Items at one level keep the order in which they were added. */
  add(item: Item, { isRise, price: level }: PriceLevel): void {
    this.remove(item)
    const direction = isRise ? 'rises' : 'falls'
    this.levels.set(item, { level, direction })
    const list = this.lists[direction]
    list.splice(this.insertionIndex(direction, level), 0, { level, item })
  }

  remove(item: Item): void {
    const entry = this.levels.get(item)
    if (!entry) return
    this.levels.delete(item)
    const list = this.lists[entry.direction]
    let index = this.insertionIndex(entry.direction, entry.level)
    while (index < list.length && list[index]?.item !== item) index++
    list.splice(index, 1)
  }

  /** The items keep waiting. */
  itemsReachedBy(price: number): Item[] {
    const items: Item[] = []
    for (const direction of ['falls', 'rises'] as const) {
      const list = this.lists[direction]
      for (let index = list.length - 1; index >= 0; index--) {
        const { level, item } = list[index] as Entry<Item>
        if (direction === 'falls' ? price > level : price < level) break
        items.push(item)
      }
    }
    return items
  }

  *byDistance(isRise: boolean): Generator<Item> {
    const list = this.lists[isRise ? 'rises' : 'falls']
    for (let index = list.length - 1; index >= 0; index--) yield (list[index] as Entry<Item>).item
  }

  private insertionIndex(direction: 'falls' | 'rises', level: number): number {
    const list = this.lists[direction]
    const sign = direction === 'falls' ? 1 : -1
    let from = 0
    let until = list.length
    while (from < until) {
      const middle = (from + until) >> 1
      if (((list[middle]?.level ?? 0) - level) * sign < 0) from = middle + 1
      else until = middle
    }
    return from
  }
}
