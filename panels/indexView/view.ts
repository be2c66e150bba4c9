/** How much of a series is on show. Places and distances are in pixels, counted from the left. */
export interface View {
  /** From one candle to the next. */
  step: number
  /** So far the newest candle has left at the right edge; below zero there is room behind it. */
  past: number
}

export interface Room {
  width: number
  /** Of candles. */
  count: number
}

/** Behind the newest candle. */
const air = 24
export const firstView: View = { step: 7, past: -air }

const narrowest = 1
const widest = 50
/** So many candles never leave, at either end. */
const kept = 2

/** The candles follow a finger. */
export const moved = ({ step, past }: View, by: number, room: Room): View =>
  within({ step, past: past + by }, room)

/** Candles get wider or narrower around a place that doesn't move. */
export function zoomed({ step, past }: View, factor: number, at: number, room: Room): View {
  const next = Math.min(Math.max(step * factor, narrowest), widest)
  const distance = room.width + past - at
  return within({ step: next, past: past + distance * (next / step - 1) }, room)
}

function within({ step, past }: View, { width, count }: Room): View {
  const oldest = Math.max(count - kept, 0) * step
  const newest = Math.min(kept, count) * step - width
  return { step, past: Math.max(Math.min(past, oldest), newest) }
}

/** A user who looks at the past isn't pushed on by new candles. */
export const grown = ({ step, past }: View, by: number): View => ({
  step,
  past: past > 0 ? past + by * step : past,
})

/** The middle of a candle. */
export const placeOf = (candle: number, { step, past }: View, { width, count }: Room): number =>
  width + past - (count - candle - 0.5) * step

/** The candle at a place, or the one nearest to it. */
export function candleAt(x: number, { step, past }: View, { width, count }: Room): number {
  const candle = count - Math.ceil((width + past - x) / step)
  return Math.max(Math.min(candle, count - 1), 0)
}

/** The first candle on show, and the one behind the last. */
export const shownCandles = (view: View, room: Room): [first: number, end: number] => [
  candleAt(0, view, room),
  Math.min(room.count - Math.floor(view.past / view.step), room.count),
]
