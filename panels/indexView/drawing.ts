/*
 * Keeps the chart's state between frames and paints it. The returned methods change variables of
 * the closure and, where something must be painted, ask for a frame; draw then reads them, lets a
 * thrown chart glide on, and reports the first visible candle. Nothing is painted until resize has
 * given a size.
 */
import type { ChartGestures } from './gestures'
import { trendColours, type ChartStyles } from './styles'
import { openPen } from './pen'
import { drawChart } from './drawChart'
import type { ChartState } from './drawContext'
import { createClock } from './times'
import { initialView, addCandles, moveView, visibleCandles, zoomView } from './view'

export interface Size {
  width: number
  height: number
  ratio: number
}

export type Scene = Omit<ChartState, 'view' | 'crosshair' | 'styles'>

export interface Drawing extends ChartGestures {
  update(change: Partial<Scene>): void
  showNewest(): void
  addCandles(by: number): void
  resize(size: Size): void
  isMoving(): boolean
}

/** The chart slows down by the factor e in this time after a swipe. */
const glideMs = 325
/**
 * The decay never reaches 0 by itself, so below this the glide ends: from a speed of 1 after about
 * 1.3 seconds.
 */
const minSpeedPxPerMs = 0.02

/** Draws the chart after each change, at most once a frame. `onFirstVisible` gets the first candle on screen. */
export function openDrawing(
  canvas: OffscreenCanvas,
  styles: ChartStyles,
  onFirstVisible: (candle: number) => void,
): Drawing {
  const pen = openPen(canvas, styles)
  const scene: Scene = {
    candles: [],
    candleMs: 0,
    decimals: 2,
    studies: [],
    clock: createClock(''),
    language: '',
    trendColours: trendColours(1),
  }
  let size: Size = { width: 0, height: 0, ratio: 1 }
  /** For the prices beside the candles. It only grows, so that the candles don't jump. */
  let priceWidth = 0
  let view = initialView
  let crosshair: ChartState['crosshair']
  let isDragged = false
  let speed = 0
  let lastFrame = 0
  let frame = 0

  const plotArea = () => ({ width: size.width - priceWidth, candleCount: scene.candles.length })
  const redraw = () => void (frame ||= requestAnimationFrame(draw))

  function draw(now: number): void {
    // Cleared first, or the redraw that glide asks for would find a frame pending and request
    // none.
    frame = 0
    if (speed) glide(now)
    if (!size.width || !size.height) return
    pen.clear(size.width, size.height, size.ratio)
    const neededWidth = drawChart(pen, { ...scene, view, crosshair, styles }, plotArea().width, size.height)
    // A wider price column narrows the plot, so the frame is painted again at once. It repeats
    // only if a still larger width is needed.
    if (neededWidth > priceWidth) {
      priceWidth = neededWidth
      return draw(now)
    }
    onFirstVisible(visibleCandles(view, plotArea())[0])
  }

  function glide(now: number): void {
    // Capped, so that a late frame doesn't make the candles leap: at a speed of 1, a gap of 300 ms
    // moves them 50 pixels.
    const elapsedMs = Math.min(now - lastFrame, 50)
    lastFrame = now
    const newView = moveView(view, speed * elapsedMs, plotArea())
    // An unchanged offset means the end only if time has passed: when draw repeats itself within
    // one frame, elapsedMs is 0.
    const isAtTheEnd = elapsedMs > 0 && newView.offset === view.offset
    view = newView
    speed = isAtTheEnd ? 0 : speed * Math.exp(-elapsedMs / glideMs)
    if (Math.abs(speed) < minSpeedPxPerMs) speed = 0
    else redraw()
  }

  return {
    update(change) {
      Object.assign(scene, change)
      redraw()
    },
    showNewest() {
      // Lets the price column shrink again, while the zoom stays.
      priceWidth = 0
      view = { ...initialView, step: view.step }
      crosshair = undefined
      speed = 0
      redraw()
    },
    addCandles(by) {
      view = addCandles(view, by)
      redraw()
    },
    resize(newView) {
      size = newView
      redraw()
    },
    isMoving: () => isDragged || speed !== 0,

    hold: () => void (speed = 0),
    move(by) {
      isDragged = true
      view = moveView(view, by, plotArea())
      redraw()
    },
    release(releaseSpeed) {
      isDragged = false
      speed = Math.abs(releaseSpeed) < 0.1 ? 0 : releaseSpeed
      // Otherwise the first step of this glide would count from the last frame of an earlier one.
      lastFrame = performance.now()
      redraw()
    },
    zoom(factor, at) {
      view = zoomView(view, factor, at, plotArea())
      redraw()
    },
    showCrosshair(x, y) {
      crosshair = { x, y }
      redraw()
    },
    hideCrosshair() {
      crosshair = undefined
      redraw()
    },
  }
}
