/*
 * Draws the two pictures of a slider puzzle: a random landscape with a darkened hole, and the
 * piece that fits it. `landscape` makes its random choices once and returns a function that gives
 * the colour of a pixel. `drawPuzzle` uses this colour for both pictures, so the piece matches its
 * surroundings when it is moved right by `gap` pixels. Shapes are described by distances to their
 * outline, which also give smooth edges.
 */
import type { Random } from '../../core/random'
import type { Picture } from './png'

export const background = { width: 310, height: 180 }
/** As tall as the background, so that it only moves sideways. */
export const strip = { width: 50, height: 180 }

type Colour = [red: number, green: number, blue: number]

type Palette = [far: Colour, middle: Colour, near: Colour]

const defaultPalette: Palette = [
  [250, 214, 176],
  [226, 140, 128],
  [84, 70, 118],
]
const palettes: Palette[] = [
  defaultPalette,
  [
    [196, 226, 240],
    [112, 168, 204],
    [40, 84, 130],
  ],
  [
    [226, 238, 204],
    [138, 186, 142],
    [40, 98, 92],
  ],
  [
    [240, 218, 236],
    [176, 150, 208],
    [74, 66, 136],
  ],
]

export function drawPuzzle(gap: number, random: Random): { scene: Picture; piece: Picture } {
  const { width, height } = background
  const colourAt = landscape(random)
  // From 28 to 119. The shape reaches from 7.5 rows above `top` to 38 below it, so it stays within
  // the picture.
  const top = 28 + Math.floor(random() * (height - 28 - 60))
  const scene = canvas(width, height)
  const piece = canvas(strip.width, strip.height)
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const colour = colourAt(x, y)
      const distance = pieceEdge(x - gap, y - top)
      // 1 inside, 0 outside and 0.5 on the outline itself, which smooths the edge.
      const inside = clamp(0.5 - distance)
      // The hole is darkest at its outline, with 0.64, and lightens to 0.42 six pixels further in,
      // like an inner shadow.
      const shade = inside * (0.42 + 0.22 * clamp(1 + distance / 6))
      paint(scene, x, y, mix(colour, [18, 22, 36], shade), 1)
      if (x >= gap && x < gap + strip.width) {
        // A light line, strongest one pixel inside the outline and gone at distances 0 and -2.
        const rim = clamp(1 - Math.abs(distance + 1)) * 0.9
        paint(piece, x - gap, y, mix(colour, [255, 255, 255], rim), inside)
      }
    }
  return { scene, piece }
}

const clamp = (value: number) => Math.min(1, Math.max(0, value))
const mix = (from: Colour, to: Colour, part: number): Colour => [
  from[0] + (to[0] - from[0]) * part,
  from[1] + (to[1] - from[1]) * part,
  from[2] + (to[2] - from[2]) * part,
]

const canvas = (width: number, height: number): Picture => ({
  width,
  height,
  pixels: new Uint8Array(width * height * 4),
})

function paint({ width, pixels }: Picture, x: number, y: number, colour: Colour, opacity: number): void {
  const at = (y * width + x) * 4
  pixels[at] = Math.round(colour[0])
  pixels[at + 1] = Math.round(colour[1])
  pixels[at + 2] = Math.round(colour[2])
  pixels[at + 3] = Math.round(opacity * 255)
}

/** Distance to the piece's outline, negative inside. */
function pieceEdge(x: number, y: number): number {
  // A rounded square from 3 to 39 across and 2 to 38 down: 13 pixels plus a radius of 5 around its
  // centre.
  const box = Math.hypot(Math.max(Math.abs(x - 21) - 13, 0), Math.max(Math.abs(y - 20) - 13, 0)) - 5
  // Two circles, at the right and the top. The minimum of distances joins shapes; the maximum with
  // a negated one cuts the dent out.
  const knob = Math.min(Math.hypot(x - 42, y - 20) - 6.5, Math.hypot(x - 21, y + 1) - 6.5)
  const dent = Math.hypot(x - 21, y - 36) - 6.5
  return Math.max(Math.min(box, knob), -dent)
}

function landscape(random: Random): (x: number, y: number) => Colour {
  const [far, middle, near] = palettes[Math.floor(random() * palettes.length)] ?? defaultPalette
  const sun = { x: 40 + random() * 230, y: 24 + random() * 30 }
  const hills = Array.from({ length: 5 }, (_, index) => {
    const swing = 9 + random() * 8
    const length = 46 + random() * 50
    const shift = random() * 100
    // Calculated once per column, so that each pixel needs just a lookup.
    const edge = Array.from({ length: background.width }, (_, x) => {
      const angle = (x + shift) / length
      // Later hills start 25 rows lower and are drawn over earlier ones. The waves reach at most
      // 26.35 rows up or down.
      return 62 + index * 25 + swing * (Math.sin(angle * 3.1) + 0.55 * Math.sin(angle * 7.3 + shift))
    })
    return {
      edge,
      colour: index < 2 ? mix(far, middle, 0.45 + index * 0.45) : mix(middle, near, (index - 1) / 3),
    }
  })
  return (x, y) => {
    const below = hills.map(({ edge }) => y - (edge[x] ?? 0))
    // Skips hidden hills.
    const first = below.findLastIndex((depth) => depth >= 0.5)
    let colour = far
    if (first < 0) {
      // The sky ends above row 89, where the first hill is opaque even at its lowest, so the share
      // stays below 1.
      colour = mix(mix(far, [255, 255, 255], 0.35), far, y / 90)
      colour = mix(colour, [255, 252, 238], 0.85 * clamp(15 - Math.hypot(x - sun.x, y - sun.y)))
    }
    for (let index = Math.max(first, 0); index < hills.length; index++) {
      const depth = below[index] ?? 0
      if (depth > -0.5)
        colour = mix(
          colour,
          mix(hills[index]?.colour ?? far, far, 0.35 * clamp(depth / 60)),
          clamp(depth + 0.5),
        )
    }
    return colour
  }
}
