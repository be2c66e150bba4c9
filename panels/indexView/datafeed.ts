import { sleep } from '@common/time/pauses'
import type { Candle, Series } from './candles'

export interface CandleSource {
  /** What time it is there, as far as its answers have told. Phones may believe whatever they like. */
  now(): number
  /** The candles that begin within a stretch of time, the oldest first; nothing when the exchange couldn't be asked. */
  history(series: Series, from: number, to: number): Promise<Candle[] | undefined>
  /** Hands over live candles until the answer is called. `missed`: the line was down, some have passed unheard. */
  live(series: Series, hear: (candle: Candle) => void, missed: () => void): () => void
}

/** The chart that shows the candles. */
interface FeedListener {
  /** The first ones. */
  begin(candles: Candle[]): void
  /** Some that stand before those on show. */
  prepend(candles: Candle[]): void
  /** Some that are on show as they are now, or newer ones. */
  update(candles: Candle[]): void
  /** While the user moves the chart live candles wait: they would push it, and hold it up with their studies. */
  isMoving(): boolean
  /** The candles are there, and live ones follow. */
  subscribed(): void
  /** The first candles couldn't be had. They are asked for again and again. */
  failed(): void
  /** So much was missed that the chart had better start afresh. */
  outdated(): void
}

export interface Feed {
  /** Asks for older candles, unless they are on their way already, or there are none. */
  fetchOlder(): void
  /** Asks at once for what is missing: the first candles, or those since the last one. */
  refresh(): void
  end(): void
}

/** So many are asked for at once. */
const batch = 300
/** A chart takes so many new ones, and stays where the finger holds it. */
const mostAtOnce = 100
const longestPause = 5000
/** All phones that show a pair see its candles end at the same moment. So many ms later each of them has asked. */
const shortestWait = 1000
const longestWait = 4000

/** The candles of one series, from the first request until the chart turns to another. */
export function openFeed(series: Series, source: CandleSource, listener: FeedListener): Feed {
  const { length } = series.interval
  let hasBegun = false
  let hasEnded = false
  let oldest = Infinity
  let newest = 0
  let canAskOlder = true
  /** Live candles that the chart doesn't have yet. */
  let waiting: Candle[] = []
  let frame = 0
  let isCatchingUp = false
  let isCompleting = false
  let hurry = () => {}
  const stop = source.live(series, hear, () => void catchUp())
  void begin()

  /** Doesn't give up. Nothing: the chart shows something else by now. */
  async function ask(from: number, to: number, tell?: () => void): Promise<Candle[] | undefined> {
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

  async function begin(): Promise<void> {
    const askNow = (now: number) => ask(now - batch * length, now + length, listener.failed)
    const now = source.now()
    let candles = await askNow(now)
    // The first answer has told what time it is.
    if (candles && Math.abs(source.now() - now) > length) candles = await askNow(source.now())
    if (!candles) return
    oldest = candles[0]?.timestamp ?? Infinity
    newest = candles.at(-1)?.timestamp ?? 0
    canAskOlder = candles.length > 0
    hasBegun = true
    listener.begin(candles)
    listener.subscribed()
    showWaiting()
  }

  async function fetchOlder(): Promise<void> {
    if (!hasBegun || !canAskOlder) return
    canAskOlder = false
    const answer = await ask(oldest - batch * length, oldest - 1)
    // Not every back end takes a range as exactly as it is meant.
    const candles = answer?.filter(({ timestamp }) => timestamp < oldest)
    if (!candles?.[0]) return
    oldest = candles[0].timestamp
    canAskOlder = true
    listener.prepend(candles)
  }

  function hear(candle: Candle): void {
    if (waiting.at(-1)?.timestamp === candle.timestamp) waiting.pop()
    waiting.push(candle)
    if (hasBegun && !isCatchingUp) frame ||= requestAnimationFrame(showWaiting)
  }

  function showWaiting(): void {
    frame = listener.isMoving() ? requestAnimationFrame(showWaiting) : 0
    if (frame) return
    const [next] = waiting
    if (newest && next && next.timestamp > newest + length) void catchUp()
    else add(waiting.splice(0))
  }

  function add(candles: Candle[]): void {
    if (candles.length > mostAtOnce) return listener.outdated()
    // Of a candle that comes more than once the last is how it stands.
    const last = new Map(candles.map((candle) => [candle.timestamp, candle]))
    const news = [...last.values()].filter(({ timestamp }) => timestamp >= newest)
    const before = newest
    newest = news.at(-1)?.timestamp ?? newest
    if (news.length) listener.update(news)
    if (before && newest > before) void complete(before)
  }

  /**
   * Live candles are told now and then, so one that has ended may lack its last trades. It is asked for once more: all
   * studies count with it from now on.
   */
  async function complete(from: number): Promise<void> {
    if (isCompleting) return
    isCompleting = true
    const wait = shortestWait + Math.random() * (longestWait - shortestWait)
    await sleep(wait)
    const running = newest
    const candles = await ask(from, running - 1)
    isCompleting = false
    if (candles?.length) listener.update(candles)
    if (newest > running) void complete(running)
  }

  /** The last candle on show may have ended while the chart didn't listen, so it is asked for as well. */
  async function catchUp(): Promise<void> {
    if (!hasBegun || isCatchingUp) return
    isCatchingUp = true
    const candles = await ask(newest, source.now() + length)
    isCatchingUp = false
    if (!candles) return
    add([...candles, ...waiting.splice(0)])
    if (!hasEnded) listener.subscribed()
  }

  return {
    fetchOlder: () => void fetchOlder(),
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
