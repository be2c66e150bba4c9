import type { ChartMoves } from './fingers'
import { trendOf, type Looks } from './looks'
import { openPen } from './pen'
import { drawPicture } from './picture'
import type { Subject } from './sheet'
import { clockOf } from './times'
import { firstView, grown, moved, shownCandles, zoomed } from './view'

export interface Size {
  width: number
  height: number
  /** Dots of the screen in a pixel. */
  ratio: number
}

/** What is drawn, but for where one looks. */
export type Scene = Omit<Subject, 'view' | 'point' | 'looks'>

export interface Drawing extends ChartMoves {
  /** Something in the scene is another now. */
  show(change: Partial<Scene>): void
  /** Turns to the newest candles. */
  restart(): void
  /** There are so many more candles. */
  grow(by: number): void
  resize(size: Size): void
  isMoving(): boolean
}

/** A chart that was thrown goes on for about so many ms. */
const glide = 325
/** So slow, in pixels a millisecond, it has come to rest. */
const rest = 0.02

/** Draws whenever something has changed, once a frame. `reached` hears of the first candle on show. */
export function openDrawing(
  canvas: OffscreenCanvas,
  looks: Looks,
  reached: (candle: number) => void,
): Drawing {
  const pen = openPen(canvas, looks)
  const scene: Scene = {
    candles: [],
    length: 0,
    decimals: 2,
    studies: [],
    clock: clockOf(''),
    language: '',
    trend: trendOf(1),
  }
  let size: Size = { width: 0, height: 0, ratio: 1 }
  /** Of the figures beside the candles. It only grows, so that nothing moves. */
  let margin = 0
  let view = firstView
  let point: Subject['point']
  let isDragged = false
  let speed = 0
  let lastFrame = 0
  let frame = 0

  const room = () => ({ width: size.width - margin, count: scene.candles.length })
  const redraw = () => void (frame ||= requestAnimationFrame(draw))

  function draw(now: number): void {
    frame = 0
    if (speed) follow(now)
    if (!size.width || !size.height) return
    pen.clear(size.width, size.height, size.ratio)
    const needed = drawPicture(pen, { ...scene, view, point, looks }, room().width, size.height)
    if (needed > margin) {
      margin = needed
      return draw(now)
    }
    reached(shownCandles(view, room())[0])
  }

  /** The chart goes on by itself, slower and slower. */
  function follow(now: number): void {
    const time = Math.min(now - lastFrame, 50)
    lastFrame = now
    const next = moved(view, speed * time, room())
    const isAtTheEnd = time > 0 && next.past === view.past
    view = next
    speed = isAtTheEnd ? 0 : speed * Math.exp(-time / glide)
    if (Math.abs(speed) < rest) speed = 0
    else redraw()
  }

  return {
    show(change) {
      Object.assign(scene, change)
      redraw()
    },
    restart() {
      margin = 0
      view = { ...firstView, step: view.step }
      point = undefined
      speed = 0
      redraw()
    },
    grow(by) {
      view = grown(view, by)
      redraw()
    },
    resize(next) {
      size = next
      redraw()
    },
    isMoving: () => isDragged || speed !== 0,

    hold: () => void (speed = 0),
    move(by) {
      isDragged = true
      view = moved(view, by, room())
      redraw()
    },
    release(push) {
      isDragged = false
      speed = Math.abs(push) < 0.1 ? 0 : push
      lastFrame = performance.now()
      redraw()
    },
    zoom(factor, at) {
      view = zoomed(view, factor, at, room())
      redraw()
    },
    point(x, y) {
      point = { x, y }
      redraw()
    },
    leave() {
      point = undefined
      redraw()
    },
  }
}
