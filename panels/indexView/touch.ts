/** A finger that has rested so long wants to read single candles, wherever it moves then. */
const longPress = 500
/** A tap may move less than this, in pixels. */
const drag = 5

/**
 * Leaves fingers that move up or down to the page around the chart, which would otherwise take them all: nobody could
 * scroll past it.
 */
export function shareTouches(chart: HTMLElement): void {
  /** One finger, as long as it hasn't shown what it wants. */
  let undecided: { touch: Touch; since: number } | undefined

  chart.addEventListener(
    'touchstart',
    ({ touches: [touch, second], timeStamp }) => {
      undecided = touch && !second ? { touch, since: timeStamp } : undefined
    },
    { capture: true, passive: true },
  )
  addEventListener(
    'touchmove',
    ({ touches: [touch], timeStamp }) => {
      if (!undecided || !touch) return
      const across = Math.abs(touch.clientX - undecided.touch.clientX)
      const along = Math.abs(touch.clientY - undecided.touch.clientY)
      if (across + along < drag) return
      if (along > across && timeStamp - undecided.since < longPress) release(touch)
      undecided = undefined
    },
    { capture: true, passive: true },
  )
  chart.addEventListener('touchcancel', ({ changedTouches: [touch] }) => touch && release(touch))

  /** For the chart the finger goes up, and far away from it, so that it isn't a tap. */
  function release({ identifier }: Touch): void {
    const lifted = new Touch({ identifier, target: chart, clientX: -1e4, clientY: -1e4 })
    document.documentElement.dispatchEvent(new TouchEvent('touchend', { changedTouches: [lifted] }))
  }
}
