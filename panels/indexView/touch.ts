import type { Chart } from 'klinecharts'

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

/** A chart that was thrown has come to rest when nothing moves for so long. */
const rest = 200

/** Tells whether the chart is being moved: by a finger, until that is lifted, or still by the push that it got. */
export function watchMoves(drawing: Chart, chart: HTMLElement): () => boolean {
  let isTouched = false
  let isDragged = false
  let lastMove = -rest
  const count = ({ touches }: TouchEvent) => {
    isTouched = touches.length > 0
    isDragged &&= isTouched
  }
  for (const change of ['touchstart', 'touchend', 'touchcancel'] as const)
    chart.addEventListener(change, count, { capture: true, passive: true })
  drawing.subscribeAction('onScroll', () => {
    isDragged = isTouched
    lastMove = performance.now()
  })
  return () => isDragged || performance.now() - lastMove < rest
}
