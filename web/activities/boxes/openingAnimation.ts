/*
 * Builds the data of a Lottie animation in code: a box drops in, shakes and bursts open, and a
 * coin or a ticket rises out of it. Small helpers turn numbers into Lottie's fixed or moving
 * values, these into shapes, and shapes into filled groups and layers. `createOpeningAnimation`
 * stacks the layers and returns a fresh copy for each call. The layers keep in step through
 * `shakeFrame` and `openFrame`, which most of their keyframes are counted from.
 */
import { boxStyle } from './boxStyles'

type Point = readonly [x: number, y: number]
type Value = number | readonly number[]
type Shape = Record<string, unknown>

const frameCount = 94
const framesPerSecond = 60
/**
 * 94 frames at 60 per second take about 1567 ms.
 */
export const openingDurationMs = (frameCount / framesPerSecond) * 1000

/**
 * Lottie marks a value that stays the same with `a: 0`, and one with keyframes with `a: 1`.
 */
const constant = (value: Value) => ({ a: 0, k: value })

/** Moves from each value to the next, slowing down towards its frame. */
const keyframes = (...steps: readonly (readonly [frame: number, value: Value])[]) => ({
  a: 1,
  k: steps.map(([frame, value]) => ({
    t: frame,
    s: typeof value === 'number' ? [value] : value,
    i: { x: 0.4, y: 1 },
    o: { x: 0.2, y: 0.2 },
  })),
})

/**
 * Lottie wants channels from 0 to 1, followed by opacity: "#22b8bd" becomes about [0.13, 0.72,
 * 0.74, 1].
 */
const solidColour = (hex: string) => {
  const channel = (index: number) => Number.parseInt(hex.slice(index, index + 2), 16) / 255
  return constant([channel(1), channel(3), channel(5), 1])
}

const rectangle = ([x, y]: Point, width: number, height: number, cornerRadius = 0): Shape => ({
  ty: 'rc',
  p: constant([x, y]),
  s: constant([width, height]),
  r: constant(cornerRadius),
})
const ellipse = ([x, y]: Point, width: number, height = width): Shape => ({
  ty: 'el',
  p: constant([x, y]),
  s: constant([width, height]),
})
const polygon = (...points: readonly Point[]): Shape => {
  // Lottie expects an incoming and an outgoing tangent for each point, relative to that point.
  // Zeros make the edges straight.
  const noCurves = points.map(() => [0, 0])
  return { ty: 'sh', ks: constant({ i: noCurves, o: noCurves, v: points, c: true } as unknown as Value) }
}

/**
 * Scale and opacity are percentages, so 100 leaves a shape as it is.
 */
const defaultTransform = {
  p: constant([0, 0]),
  a: constant([0, 0]),
  s: constant([100, 100]),
  r: constant(0),
  o: constant(100),
}

/**
 * A Lottie fill colours the shapes listed before it in its group, so it has to follow them; the
 * transform closes the group.
 */
const fillShapes = (hex: string, ...shapes: readonly Shape[]): Shape => ({
  ty: 'gr',
  it: [
    ...shapes,
    { ty: 'fl', c: solidColour(hex), o: constant(100), r: 1 },
    { ty: 'tr', ...defaultTransform },
  ],
})

/**
 * `pivot` is the point that scaling and rotation leave in place, in the coordinates of the layer's
 * shapes. Without a `position` the layer rests on its pivot, which keeps the shapes where they
 * were drawn.
 */
interface Motion {
  pivot?: Point
  position?: ReturnType<typeof keyframes | typeof constant>
  scale?: ReturnType<typeof keyframes>
  rotation?: ReturnType<typeof keyframes>
  opacity?: ReturnType<typeof keyframes>
  firstFrame?: number
}

/**
 * The defaults are spread first, so that only the motions given replace them. The layer ends one
 * frame after the animation, since Lottie no longer draws a layer at its `op` frame.
 */
const createLayer = (motion: Motion, ...shapes: readonly Shape[]) => ({
  ty: 4,
  ks: {
    ...defaultTransform,
    a: constant(motion.pivot ?? [0, 0]),
    p: motion.position ?? constant(motion.pivot ?? [0, 0]),
    ...(motion.scale && { s: motion.scale }),
    ...(motion.rotation && { r: motion.rotation }),
    ...(motion.opacity && { o: motion.opacity }),
  },
  shapes,
  ip: motion.firstFrame ?? 0,
  op: frameCount + 1,
  st: 0,
})

/**
 * The middle of the box's lower edge: the body is centred on y 222 and 92 high, so it ends at 268.
 * Squeezing around this point keeps the box on the ground.
 */
const boxBase: Point = [250, 268]
/**
 * The shaking in between uses fixed frames from 20 to 37. Keyframes must stay in ascending order,
 * so `shakeFrame` has to stay below 20 and `openFrame - 6` above 37.
 */
const [shakeFrame, openFrame] = [14, 48]

/** The box drops in, shakes, and is squeezed before it opens. */
const boxMotion = {
  pivot: boxBase,
  scale: keyframes(
    [0, [70, 60]],
    [8, [104, 106]],
    [shakeFrame, [100, 100]],
    [openFrame - 7, [100, 100]],
    [openFrame, [110, 84]],
    [openFrame + 8, [96, 107]],
    [openFrame + 18, [100, 100]],
  ),
  rotation: keyframes(
    [shakeFrame, 0],
    [20, -3],
    [26, 4],
    [32, -5],
    [37, 6],
    [openFrame - 6, -4],
    [openFrame - 2, 0],
  ),
}

/**
 * Each piece gets its path from its index alone, so the burst looks scattered but is the same each
 * time.
 */
function createConfetti(hex: string, index: number) {
  // Spreads indexes 0 to 13 over a fan from 18° to 162°. The angle is negative because y grows
  // downwards. The 13 belongs to the 14 pieces made in `createOpeningAnimation`; change both
  // together.
  const angle = -Math.PI * (0.1 + (0.8 * index) / 13)
  // Between 110 and 169, in a jumbled order: indexes 0, 1 and 2 give 110, 157 and 144.
  const radius = 110 + ((index * 47) % 60)
  // The fan is stretched sideways and flattened to suit the wide canvas. Index 0 lands at about
  // [407, 123].
  const [x, y] = [250 + Math.cos(angle) * radius * 1.5, 150 + Math.sin(angle) * radius * 0.8]
  const piece = index % 3 ? rectangle([0, 0], 8, 14, 2) : ellipse([0, 0], 10)
  // The piece flies out until frame 68, then drifts 12 % further from the middle and sinks by 64
  // until frame 94, fading over the last 16 frames.
  return createLayer(
    {
      position: keyframes(
        [openFrame + 2, [250, 170]],
        [openFrame + 20, [x, y]],
        [frameCount, [x + (x - 250) * 0.12, y + 64]],
      ),
      rotation: keyframes([openFrame, 0], [frameCount, (index % 2 ? 1 : -1) * (160 + index * 20)]),
      opacity: keyframes([openFrame + 2, 100], [frameCount - 16, 100], [frameCount, 0]),
      firstFrame: openFrame + 2,
    },
    fillShapes(hex, piece),
  )
}

/**
 * The beams are drawn around [0, 0], so the layer can grow and turn about their common centre.
 * With a radius of 112 around y 116 they just stay below the upper edge of the canvas.
 */
function createRays(hex: string) {
  const count = 12
  const beams = Array.from({ length: count }, (_, index) => {
    // `offset` is a share of the 30° between two beams. From -0.2 to 0.2 a beam is 12° wide: the
    // one with index 1 reaches from 24° to 36°.
    const pointAt = (offset: number, radius: number): Point => {
      const angle = ((index + offset) / count) * 2 * Math.PI
      return [Math.cos(angle) * radius, Math.sin(angle) * radius]
    }
    return polygon([0, 0], pointAt(-0.2, 112), pointAt(0.2, 112))
  })
  return createLayer(
    {
      position: constant([250, 116]),
      scale: keyframes([openFrame, [0, 0]], [openFrame + 22, [100, 100]]),
      rotation: keyframes([openFrame, -20], [frameCount, 12]),
      opacity: keyframes([openFrame, 0], [openFrame + 10, 34]),
      firstFrame: openFrame,
    },
    fillShapes(hex, ...beams),
  )
}

const confettiColours = ['#ff7a59', '#436bff', '#ffc93c', '#22b8bd', '#8b55e3', '#f1648c'] as const

/**
 * Ten points, 36° apart, alternate between the outer radius 19 and the inner 8.5, which gives five
 * tips. Index 0 lies at -90°, so one tip points straight up.
 */
const star = Array.from({ length: 10 }, (_, index): Point => {
  const [angle, radius] = [(index / 5 - 0.5) * Math.PI, index % 2 ? 8.5 : 19]
  return [Math.cos(angle) * radius, Math.sin(angle) * radius]
})
/**
 * Lottie draws the first group on top: the star, then the face, then the larger disc, of which a
 * rim 5 wide remains visible.
 */
const coin = [
  fillShapes('#fff6dc', polygon(...star)),
  fillShapes('#ffc93c', ellipse([0, 0], 54)),
  fillShapes('#e59f12', ellipse([0, 0], 64)),
]
/**
 * Front to back, like the coin. The star shares its group with the five marks of the tear line
 * because they have the same fill.
 */
const ticket = [
  fillShapes('#fff6dc', polygon(...star), ...[-16, -8, 0, 8, 16].map((y) => rectangle([-33, y], 3, 4, 1))),
  fillShapes('#ff7a59', rectangle([0, 0], 104, 50, 7)),
  fillShapes('#dd5635', rectangle([0, 0], 110, 56, 9)),
]

/**
 * A colour without a style of its own still works, since `boxStyle` falls back to a neutral one.
 */
export function createOpeningAnimation(boxColour: number, isCoupon: boolean) {
  const { body, shade, lid, ribbon } = boxStyle(boxColour)

  // The order is the stacking, front first: confetti, lid, box, prize, rays. The prize has to
  // follow the box, so that it rises from behind it instead of covering it.
  const layers = [
    ...Array.from({ length: 14 }, (_, index) =>
      createConfetti(confettiColours[index % confettiColours.length] ?? body, index),
    ),
    // The lid
    createLayer(
      {
        pivot: [250, 164],
        position: keyframes(
          [0, [250, 200]],
          [8, [250, 158]],
          [shakeFrame, [250, 164]],
          [openFrame - 7, [250, 164]],
          [openFrame, [250, 181]],
          [openFrame + 14, [338, 58]],
          [openFrame + 34, [404, 120]],
        ),
        scale: keyframes([0, [70, 60]], [8, [104, 106]], [shakeFrame, [100, 100]]),
        rotation: keyframes(
          [shakeFrame, 0],
          [20, -4],
          [26, 5],
          [32, -7],
          [37, 8],
          [openFrame - 6, -5],
          [openFrame - 2, 0],
          [openFrame + 34, 132],
        ),
        opacity: keyframes([openFrame + 18, 100], [openFrame + 34, 0]),
      },
      fillShapes(shade, ellipse([250, 143], 14)),
      fillShapes(
        ribbon,
        ellipse([235, 141], 30, 20),
        ellipse([265, 141], 30, 20),
        rectangle([250, 164], 22, 30, 2),
      ),
      fillShapes(lid, rectangle([250, 164], 156, 30, 7)),
    ),
    createLayer(
      boxMotion,
      fillShapes(ribbon, rectangle([250, 222], 22, 92)),
      fillShapes(shade, rectangle([250, 184], 136, 10)),
      fillShapes(body, rectangle([250, 222], 136, 92, 8)),
    ),
    // The prize
    createLayer(
      {
        position: keyframes(
          [openFrame + 2, [250, 196]],
          [openFrame + 18, [250, 104]],
          [openFrame + 28, [250, 116]],
        ),
        scale: keyframes(
          [openFrame + 2, [20, 20]],
          [openFrame + 18, [116, 116]],
          [openFrame + 28, [100, 100]],
        ),
        rotation: keyframes([openFrame + 2, -40], [openFrame + 24, 0]),
        firstFrame: openFrame + 2,
      },
      ...(isCoupon ? ticket : coin),
    ),
    createRays('#ffd065'),
  ]
  // The positions above are absolute within these 500 × 300 units, x 250 being the middle; another
  // size would need new coordinates. Layers are numbered from 1 in stacking order.
  const animation = {
    v: '5.7.0',
    fr: framesPerSecond,
    ip: 0,
    op: frameCount,
    w: 500,
    h: 300,
    nm: 'box',
    ddd: 0,
    assets: [],
    layers: layers.map((layer, index) => ({
      ...layer,
      ind: index + 1,
      nm: `${index + 1}`,
      sr: 1,
      ddd: 0,
      bm: 0,
    })),
  }
  // The player modifies its data, so objects must not be shared.
  return JSON.parse(JSON.stringify(animation)) as object
}
