/*
 * Wraps the 2D context of a canvas in drawing functions that share the pixel ratio, a cache of
 * text widths and the list of labels drawn so far. A picture starts with clear, which sets the
 * ratio, the transform and the font, and forgets the old labels. Labels must be drawn before the
 * texts that should avoid them, because textIfFree compares its text with the labels recorded up
 * to then.
 */
import { textSizePx, type ChartStyles } from './styles'

interface Label {
  left: number
  right: number
  y: number
}
const labelHeight = 14
const labelGap = 6

export type Pen = ReturnType<typeof openPen>

/** Creates drawing functions that take CSS pixels and align edges with the pixels of the screen. */
export function openPen(canvas: OffscreenCanvas, { fontFamily }: ChartStyles) {
  const context = contextOf(canvas)
  let pixelRatio = 1
  let labels: Label[] = []
  // With a ratio of 2, 10.3 becomes 21 / 2 = 10.5, a whole pixel of the screen.
  const snapToPixel = (position: number) => Math.round(position * pixelRatio) / pixelRatio

  /** Measuring is slow. All digits are equally wide, so texts that differ only in digits share an entry. */
  const widths = new Map<string, number>()
  // "12.5" and "98.7" are both measured as "00.0". Entries last as long as the pen and don't
  // depend on the font, so measure only after clear has set it.
  function textWidth(text: string): number {
    const pattern = text.replace(/\d/g, '0')
    const width = widths.get(pattern) ?? context.measureText(pattern).width
    widths.set(pattern, width)
    return width
  }

  // Rounds both edges instead of the size, so that rectangles that share an edge meet without a
  // gap. The height is at least one screen pixel: 0.1 at a ratio of 2 becomes 0.5.
  function fillRect(colour: string, left: number, top: number, width: number, height: number): void {
    const [x, y] = [snapToPixel(left), snapToPixel(top)]
    context.fillStyle = colour
    context.fillRect(
      x,
      y,
      snapToPixel(left + width) - x,
      Math.max(snapToPixel(top + height) - y, 1 / pixelRatio),
    )
  }

  function text(colour: string, content: string, left: number, y: number): void {
    context.fillStyle = colour
    context.fillText(content, left, snapToPixel(y))
  }

  return {
    clear(width: number, height: number, newPixelRatio: number): void {
      const size = [Math.round(width * newPixelRatio), Math.round(height * newPixelRatio)] as const
      // Setting either dimension resets the whole context, even to the same value. So it happens
      // only on a change, and the transform and font are set afterwards.
      if (canvas.width !== size[0] || canvas.height !== size[1]) [canvas.width, canvas.height] = size
      pixelRatio = newPixelRatio
      labels = []
      context.setTransform(newPixelRatio, 0, 0, newPixelRatio, 0, 0)
      context.clearRect(0, 0, width, height)
      context.font = `${textSizePx}px ${fontFamily}`
      context.textBaseline = 'middle'
      context.miterLimit = 2
    },

    clip(left: number, top: number, right: number, bottom: number, draw: () => void): void {
      context.save()
      context.beginPath()
      context.rect(snapToPixel(left), snapToPixel(top), snapToPixel(right - left), snapToPixel(bottom - top))
      context.clip()
      draw()
      context.restore()
    },

    fillRect,

    outlineRect(colour: string, left: number, top: number, width: number, height: number): void {
      fillRect(colour, left, top, width, 1)
      fillRect(colour, left, top + height - 1, width, 1)
      fillRect(colour, left, top, 1, height)
      fillRect(colour, left + width - 1, top, 1, height)
    },

    /** NaN in `ys` is a gap. */
    line(colour: string, xs: readonly number[], ys: readonly number[]): void {
      context.strokeStyle = colour
      context.beginPath()
      let isDrawing = false
      // After a NaN the next point starts a new stretch. For 5, NaN, 7, 8 the canvas ignores the
      // lineTo with NaN, moves to 7 and draws to 8.
      for (const [index, y] of ys.entries()) {
        const x = xs[index] ?? 0
        if (isDrawing) context.lineTo(x, y)
        else context.moveTo(x, y)
        isDrawing = !Number.isNaN(y)
      }
      context.stroke()
    },

    dashedLine(colour: string, left: number, top: number, width: number, height: number): void {
      // Dashes of 3 pixels with gaps of 3 run along the longer side. The last one may reach up to
      // 2 pixels past the end.
      for (let index = 0; index < Math.max(width, height); index += 6) {
        if (width > height) fillRect(colour, left + index, top, 3, height)
        else fillRect(colour, left, top + index, width, 3)
      }
    },

    dot(colour: string, x: number, y: number, size: number): void {
      context.fillStyle = colour
      context.beginPath()
      context.arc(x, y, size, 0, 2 * Math.PI)
      context.fill()
    },

    text,

    label(background: string, content: string, left: number, y: number, margin: number): void {
      const [x, top, width] = [
        snapToPixel(left),
        snapToPixel(y - labelHeight / 2),
        textWidth(content) + 2 * margin,
      ]
      context.fillStyle = background
      context.beginPath()
      context.roundRect(x, top, width, labelHeight, 2)
      context.fill()
      text('#fff', content, left + margin, y)
      labels.push({ left, right: left + width, y })
    },

    textIfFree(colour: string, content: string, left: number, y: number): void {
      const right = left + textWidth(content)
      // Free means at least 14 pixels higher or lower, or more than 6 pixels to the side: beside a
      // label that starts at 100, a text ending at 93 is drawn and one ending at 95 is not.
      const isFree = (label: Label) =>
        Math.abs(y - label.y) >= labelHeight || right + labelGap < label.left || left > label.right + labelGap
      if (labels.every(isFree)) text(colour, content, left, y)
    },

    textWidth,
  }
}

function contextOf(canvas: OffscreenCanvas): OffscreenCanvasRenderingContext2D {
  const context = canvas.getContext('2d')
  if (!context) throw new Error('The canvas has no 2D context.')
  return context
}
