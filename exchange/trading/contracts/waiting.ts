/** A price that something waits for: it has to rise to it, or to fall. */
export interface Level {
  rises: boolean
  price: number
}

/** Whatever has to happen once a price has come to a level. */
interface Entry<Thing> {
  level: number
  thing: Thing
}

/**
 * Everything that waits for one price, the next to be reached at the end of its list: however many there are, a new
 * price is compared with two of them.
 */
export class Waiting<Thing> {
  /** Waiting for a fall, the lowest level first; waiting for a rise, the highest first. */
  private readonly lists = { falls: [] as Entry<Thing>[], rises: [] as Entry<Thing>[] }
  private readonly places = new Map<Thing, { level: number; way: 'falls' | 'rises' }>()

  /** The next price that something waits for, below and above. */
  get below(): number | undefined {
    return this.lists.falls.at(-1)?.level
  }
  get above(): number | undefined {
    return this.lists.rises.at(-1)?.level
  }

  /** Things at one level come in the order in which they were added. */
  add(thing: Thing, { rises, price: level }: Level): void {
    this.remove(thing)
    const way = rises ? 'rises' : 'falls'
    this.places.set(thing, { level, way })
    const list = this.lists[way]
    list.splice(this.firstAt(way, level), 0, { level, thing })
  }

  remove(thing: Thing): void {
    const place = this.places.get(thing)
    if (!place) return
    this.places.delete(thing)
    const list = this.lists[place.way]
    let at = this.firstAt(place.way, place.level)
    while (at < list.length && list[at]?.thing !== thing) at++
    list.splice(at, 1)
  }

  /** What waits for this price or has been passed by it, in its turn. All of it goes on waiting. */
  reached(price: number): Thing[] {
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

  /** Whatever waits for a rise, or for a fall, the next to be reached first. */
  *inTurn(rises: boolean): Generator<Thing> {
    const list = this.lists[rises ? 'rises' : 'falls']
    for (let at = list.length - 1; at >= 0; at--) yield (list[at] as Entry<Thing>).thing
  }

  /** The first place whose level is at least as near as this one. */
  private firstAt(way: 'falls' | 'rises', level: number): number {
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
