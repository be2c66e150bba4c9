import { textSize, type Looks } from './looks'

interface Label {
  left: number
  right: number
  y: number
}
const labelHeight = 14
/** Between a label and the next text. */
const air = 6

export type Pen = ReturnType<typeof openPen>

/** Draws on a canvas in pixels of the page, with edges on the dots of the screen. */
export function openPen(canvas: OffscreenCanvas, { faces }: Looks) {
  const paper = paperOf(canvas)
  let ratio = 1
  let labels: Label[] = []
  const onDot = (place: number) => Math.round(place * ratio) / ratio

  /** All digits are equally wide, so in the frames of a moving chart there is hardly ever anything to measure. */
  const widths = new Map<string, number>()
  function widthOf(text: string): number {
    const shape = text.replace(/\d/g, '0')
    const width = widths.get(shape) ?? paper.measureText(shape).width
    widths.set(shape, width)
    return width
  }

  function box(colour: string, left: number, top: number, width: number, height: number): void {
    const [x, y] = [onDot(left), onDot(top)]
    paper.fillStyle = colour
    paper.fillRect(x, y, onDot(left + width) - x, Math.max(onDot(top + height) - y, 1 / ratio))
  }

  function text(colour: string, words: string, left: number, y: number): void {
    paper.fillStyle = colour
    paper.fillText(words, left, onDot(y))
  }

  return {
    /** Begins a new drawing. */
    clear(width: number, height: number, dots: number): void {
      const size = [Math.round(width * dots), Math.round(height * dots)] as const
      if (canvas.width !== size[0] || canvas.height !== size[1]) [canvas.width, canvas.height] = size
      ratio = dots
      labels = []
      paper.setTransform(dots, 0, 0, dots, 0, 0)
      paper.clearRect(0, 0, width, height)
      paper.font = `${textSize}px ${faces}`
      paper.textBaseline = 'middle'
      paper.miterLimit = 2
    },

    /** What is drawn in the meantime stays between these edges. */
    within(left: number, top: number, right: number, bottom: number, draw: () => void): void {
      paper.save()
      paper.beginPath()
      paper.rect(onDot(left), onDot(top), onDot(right - left), onDot(bottom - top))
      paper.clip()
      draw()
      paper.restore()
    },

    box,

    /** Only the edge of a box. */
    frame(colour: string, left: number, top: number, width: number, height: number): void {
      box(colour, left, top, width, 1)
      box(colour, left, top + height - 1, width, 1)
      box(colour, left, top, 1, height)
      box(colour, left + width - 1, top, 1, height)
    },

    /** Through these places; one without a height is a gap. */
    line(colour: string, xs: readonly number[], ys: readonly number[]): void {
      paper.strokeStyle = colour
      paper.beginPath()
      let isDown = false
      for (const [at, y] of ys.entries()) {
        const x = xs[at] ?? 0
        if (isDown) paper.lineTo(x, y)
        else paper.moveTo(x, y)
        isDown = !Number.isNaN(y)
      }
      paper.stroke()
    },

    /** A dashed line, across or down. */
    dashes(colour: string, left: number, top: number, width: number, height: number): void {
      for (let at = 0; at < Math.max(width, height); at += 6) {
        if (width > height) box(colour, left + at, top, 3, height)
        else box(colour, left, top + at, width, 3)
      }
    },

    dot(colour: string, x: number, y: number, size: number): void {
      paper.fillStyle = colour
      paper.beginPath()
      paper.arc(x, y, size, 0, 2 * Math.PI)
      paper.fill()
    },

    text,

    /** A text on a ground of its own, which hides what lies below it. */
    label(ground: string, words: string, left: number, y: number, margin: number): void {
      const [x, top, width] = [onDot(left), onDot(y - labelHeight / 2), widthOf(words) + 2 * margin]
      paper.fillStyle = ground
      paper.beginPath()
      paper.roundRect(x, top, width, labelHeight, 2)
      paper.fill()
      text('#fff', words, left + margin, y)
      labels.push({ left, right: left + width, y })
    },

    /** A text that gives way to labels. */
    note(colour: string, words: string, left: number, y: number): void {
      const right = left + widthOf(words)
      const isFree = (label: Label) =>
        Math.abs(y - label.y) >= labelHeight || right + air < label.left || left > label.right + air
      if (labels.every(isFree)) text(colour, words, left, y)
    },

    widthOf,
  }
}

function paperOf(canvas: OffscreenCanvas): OffscreenCanvasRenderingContext2D {
  const paper = canvas.getContext('2d')
  if (!paper) throw new Error('there is nothing to draw on')
  return paper
}
