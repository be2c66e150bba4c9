import { lookOf } from './boxStyles'

/**
 * How a mystery box opens, drawn here in the format of the animation player: shapes with colours, and where they are at
 * which frame. The picture is 500 by 300 points large.
 */

type Point = readonly [x: number, y: number]
type Value = number | readonly number[]
type Shape = Record<string, unknown>

export const film = { width: 500, height: 300, frames: 94, rate: 60 }

const still = (value: Value) => ({ a: 0, k: value })

/** Gets from each value to the next by its frame, fast at first. */
const moving = (...steps: readonly (readonly [frame: number, value: Value])[]) => ({
  a: 1,
  k: steps.map(([frame, value]) => ({
    t: frame,
    s: typeof value === 'number' ? [value] : value,
    i: { x: 0.4, y: 1 },
    o: { x: 0.2, y: 0.2 },
  })),
})

const colour = (hex: string) => {
  const part = (place: number) => Number.parseInt(hex.slice(place, place + 2), 16) / 255
  return still([part(1), part(3), part(5), 1])
}

const rectangle = ([x, y]: Point, width: number, height: number, round = 0): Shape => ({
  ty: 'rc',
  p: still([x, y]),
  s: still([width, height]),
  r: still(round),
})
const oval = ([x, y]: Point, width: number, height = width): Shape => ({
  ty: 'el',
  p: still([x, y]),
  s: still([width, height]),
})
const outline = (...points: readonly Point[]): Shape => {
  const straight = points.map(() => [0, 0])
  return { ty: 'sh', ks: still({ i: straight, o: straight, v: points, c: true } as unknown as Value) }
}

const place = { p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) }

/** Shapes of one colour. */
const filled = (hex: string, ...shapes: readonly Shape[]): Shape => ({
  ty: 'gr',
  it: [...shapes, { ty: 'fl', c: colour(hex), o: still(100), r: 1 }, { ty: 'tr', ...place }],
})

interface Motion {
  /** The point around which it turns and grows, and where that lies in the picture. */
  pivot?: Point
  position?: ReturnType<typeof moving | typeof still>
  scale?: ReturnType<typeof moving>
  turn?: ReturnType<typeof moving>
  opacity?: ReturnType<typeof moving>
  /** It isn't there before. */
  from?: number
}

const layer = (motion: Motion, ...shapes: readonly Shape[]) => ({
  ty: 4,
  ks: {
    ...place,
    a: still(motion.pivot ?? [0, 0]),
    p: motion.position ?? still(motion.pivot ?? [0, 0]),
    ...(motion.scale && { s: motion.scale }),
    ...(motion.turn && { r: motion.turn }),
    ...(motion.opacity && { o: motion.opacity }),
  },
  shapes,
  ip: motion.from ?? 0,
  op: film.frames + 1,
  st: 0,
})

const foot: Point = [250, 268]
const [shaken, burst] = [14, 48]

/** The box drops in, trembles ever more, and ducks before it opens. */
const body = {
  pivot: foot,
  scale: moving(
    [0, [70, 60]],
    [8, [104, 106]],
    [shaken, [100, 100]],
    [burst - 7, [100, 100]],
    [burst, [110, 84]],
    [burst + 8, [96, 107]],
    [burst + 18, [100, 100]],
  ),
  turn: moving([shaken, 0], [20, -3], [26, 4], [32, -5], [37, 6], [burst - 6, -4], [burst - 2, 0]),
}

/** Pieces of paper fly up and sink. */
function confetti(hex: string, index: number) {
  const angle = -Math.PI * (0.1 + (0.8 * index) / 13)
  const reach = 110 + ((index * 47) % 60)
  const [x, y] = [250 + Math.cos(angle) * reach * 1.5, 150 + Math.sin(angle) * reach * 0.8]
  const piece = index % 3 ? rectangle([0, 0], 8, 14, 2) : oval([0, 0], 10)
  return layer(
    {
      position: moving(
        [burst + 2, [250, 170]],
        [burst + 20, [x, y]],
        [film.frames, [x + (x - 250) * 0.12, y + 64]],
      ),
      turn: moving([burst, 0], [film.frames, (index % 2 ? 1 : -1) * (160 + index * 20)]),
      opacity: moving([burst + 2, 100], [film.frames - 16, 100], [film.frames, 0]),
      from: burst + 2,
    },
    filled(hex, piece),
  )
}

/** Light that turns slowly behind what comes out of the box. */
function rays(hex: string) {
  const count = 12
  const beams = Array.from({ length: count }, (_, index) => {
    const at = (turn: number, reach: number): Point => {
      const angle = ((index + turn) / count) * 2 * Math.PI
      return [Math.cos(angle) * reach, Math.sin(angle) * reach]
    }
    return outline([0, 0], at(-0.2, 112), at(0.2, 112))
  })
  return layer(
    {
      position: still([250, 116]),
      scale: moving([burst, [0, 0]], [burst + 22, [100, 100]]),
      turn: moving([burst, -20], [film.frames, 12]),
      opacity: moving([burst, 0], [burst + 10, 34]),
      from: burst,
    },
    filled(hex, ...beams),
  )
}

const paper = ['#ff7a59', '#436bff', '#ffc93c', '#22b8bd', '#8b55e3', '#f1648c'] as const

const star = Array.from({ length: 10 }, (_, index): Point => {
  const [angle, reach] = [(index / 5 - 0.5) * Math.PI, index % 2 ? 8.5 : 19]
  return [Math.cos(angle) * reach, Math.sin(angle) * reach]
})
const coin = [
  filled('#fff6dc', outline(...star)),
  filled('#ffc93c', oval([0, 0], 54)),
  filled('#e59f12', oval([0, 0], 64)),
]
const ticket = [
  filled('#fff6dc', outline(...star), ...[-16, -8, 0, 8, 16].map((y) => rectangle([-33, y], 3, 4, 1))),
  filled('#ff7a59', rectangle([0, 0], 104, 50, 7)),
  filled('#dd5635', rectangle([0, 0], 110, 56, 9)),
]

export function filmOf(boxColour: number, isCoupon: boolean) {
  const { body: side, shade, lid, ribbon } = lookOf(boxColour)

  const layers = [
    ...Array.from({ length: 14 }, (_, index) => confetti(paper[index % paper.length] ?? side, index)),
    // The lid sits on the box until it flies off.
    layer(
      {
        pivot: [250, 164],
        position: moving(
          [0, [250, 200]],
          [8, [250, 158]],
          [shaken, [250, 164]],
          [burst - 7, [250, 164]],
          [burst, [250, 181]],
          [burst + 14, [338, 58]],
          [burst + 34, [404, 120]],
        ),
        scale: moving([0, [70, 60]], [8, [104, 106]], [shaken, [100, 100]]),
        turn: moving(
          [shaken, 0],
          [20, -4],
          [26, 5],
          [32, -7],
          [37, 8],
          [burst - 6, -5],
          [burst - 2, 0],
          [burst + 34, 132],
        ),
        opacity: moving([burst + 18, 100], [burst + 34, 0]),
      },
      filled(shade, oval([250, 143], 14)),
      filled(ribbon, oval([235, 141], 30, 20), oval([265, 141], 30, 20), rectangle([250, 164], 22, 30, 2)),
      filled(lid, rectangle([250, 164], 156, 30, 7)),
    ),
    layer(
      body,
      filled(ribbon, rectangle([250, 222], 22, 92)),
      filled(shade, rectangle([250, 184], 136, 10)),
      filled(side, rectangle([250, 222], 136, 92, 8)),
    ),
    // What was in it.
    layer(
      {
        position: moving([burst + 2, [250, 196]], [burst + 18, [250, 104]], [burst + 28, [250, 116]]),
        scale: moving([burst + 2, [20, 20]], [burst + 18, [116, 116]], [burst + 28, [100, 100]]),
        turn: moving([burst + 2, -40], [burst + 24, 0]),
        from: burst + 2,
      },
      ...(isCoupon ? ticket : coin),
    ),
    rays('#ffd065'),
  ]
  const drawn = {
    v: '5.7.0',
    fr: film.rate,
    ip: 0,
    op: film.frames,
    w: film.width,
    h: film.height,
    nm: 'box',
    ddd: 0,
    assets: [],
    layers: layers.map((each, index) => ({
      ...each,
      ind: index + 1,
      nm: `${index + 1}`,
      sr: 1,
      ddd: 0,
      bm: 0,
    })),
  }
  // The player changes what it plays, and every part for itself.
  return JSON.parse(JSON.stringify(drawn)) as object
}
