import type { DataLoader, KLineData } from 'klinecharts'
import type { Series } from './candles'

export interface CandleSource {
  /** The candles that begin within a stretch of time, the oldest first; nothing when nobody could be asked. */
  history(series: Series, from: number, to: number): Promise<KLineData[] | undefined>
  /** Hands over live candles until the answer is called. `missed`: the line was down, some have passed unheard. */
  live(series: Series, hear: (candle: KLineData) => void, missed: () => void): () => void
}

export interface FeedListener {
  /** While somebody moves the chart live candles wait: they would push it, and hold it up with their studies. */
  isMoving(): boolean
  /** The candles are there, and live ones follow. */
  subscribed(): void
  /** The first candles couldn't be had. They are asked for again and again. */
  failed(): void
  /** So much was missed that the chart had better start afresh. */
  outdated(): void
}

export interface Datafeed extends DataLoader {
  /** Has older candles at hand before the chart asks for them. */
  fetchOlder(): void
  /** Asks at once for what is missing: the first candles, or those since the last one. */
  refresh(): void
}

/** So many are asked for at once. */
const batch = 300
/** A chart takes so many one by one, and stays where the finger holds it. */
const mostOneByOne = 100
const longestPause = 5000

/** Stands between the back end and a chart, which shows one series at a time. */
export function createDatafeed(source: CandleSource, series: () => Series, listener: FeedListener): Datafeed {
  let shown: ReturnType<typeof follow> | undefined
  return {
    getBars({ type, callback }) {
      if (type !== 'init') return void shown?.loadOlder(callback)
      shown?.end()
      shown = follow(series(), source, listener)
      void shown.load(callback)
    },
    subscribeBar: ({ callback }) => shown?.show(callback),
    unsubscribeBar: () => shown?.end(),
    fetchOlder: () => shown?.prepareOlder(),
    refresh: () => shown?.refresh(),
  }
}

type Take = Parameters<DataLoader['getBars']>[0]['callback']

/** The candles of one series, from the first request until the chart turns to another. */
function follow(series: Series, source: CandleSource, listener: FeedListener) {
  const { length } = series.interval
  let hasEnded = false
  let oldest = Date.now()
  let newest = 0
  let older: Promise<KLineData[] | undefined> | undefined
  /** Live candles that the chart doesn't have yet. */
  let waiting: KLineData[] = []
  let draw: ((candle: KLineData) => void) | undefined
  let frame = 0
  let isCatchingUp = false
  let hurry = () => {}
  const stop = source.live(series, hear, () => void catchUp())

  /** Doesn't give up. Nothing: the chart shows something else by now. */
  async function ask(from: number, to: number, tell?: () => void): Promise<KLineData[] | undefined> {
    for (let pause = 1000; !hasEnded; pause = Math.min(2 * pause, longestPause)) {
      const candles = await source.history(series, from, to)
      if (hasEnded) break
      if (candles) return candles
      tell?.()
      await new Promise<void>((resolve) => {
        hurry = resolve
        setTimeout(resolve, pause)
      })
    }
    return undefined
  }

  async function load(take: Take): Promise<void> {
    // The clocks of phones and exchanges differ: whatever has begun is wanted.
    const candles = await ask(oldest - batch * length, oldest + length, listener.failed)
    if (!candles) return
    oldest = candles[0]?.timestamp ?? oldest
    newest = candles.at(-1)?.timestamp ?? 0
    take(candles, { forward: candles.length > 0 })
  }

  function fetchOlder() {
    return (older ??= ask(oldest - batch * length, oldest - 1))
  }

  async function loadOlder(take: Take): Promise<void> {
    const answer = await fetchOlder()
    if (!answer) return
    // Not every back end takes a range as exactly as it is meant.
    const candles = answer.filter(({ timestamp }) => timestamp < oldest)
    if (candles[0]) {
      oldest = candles[0].timestamp
      older = undefined
    }
    take(candles, { forward: candles.length > 0 })
  }

  function hear(candle: KLineData): void {
    if (waiting.at(-1)?.timestamp === candle.timestamp) waiting.pop()
    waiting.push(candle)
    if (draw && !isCatchingUp) frame ||= requestAnimationFrame(showWaiting)
  }

  function showWaiting(): void {
    frame = listener.isMoving() ? requestAnimationFrame(showWaiting) : 0
    if (frame) return
    const [next] = waiting
    if (newest && next && next.timestamp > newest + length) void catchUp()
    else add(waiting.splice(0))
  }

  function add(candles: KLineData[]): void {
    if (candles.length > mostOneByOne) return listener.outdated()
    for (const candle of candles) {
      if (candle.timestamp < newest) continue
      newest = candle.timestamp
      draw?.(candle)
    }
  }

  /** The last candle on show may have ended while nobody listened, so it is asked for as well. */
  async function catchUp(): Promise<void> {
    if (!draw || isCatchingUp) return
    isCatchingUp = true
    const candles = await ask(newest, Date.now() + length)
    isCatchingUp = false
    if (!candles) return
    add([...candles, ...waiting.splice(0)])
    listener.subscribed()
  }

  return {
    load,
    loadOlder,
    prepareOlder: () => void (draw && fetchOlder()),
    show(drawCandle: (candle: KLineData) => void) {
      draw = drawCandle
      listener.subscribed()
      showWaiting()
    },
    refresh() {
      hurry()
      void catchUp()
    },
    end() {
      hasEnded = true
      stop()
      cancelAnimationFrame(frame)
      hurry()
    },
  }
}
