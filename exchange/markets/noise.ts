/** Mixes a seed with a place into 32 well-stirred bits, so that neighbours have nothing in common. */
export function stir(seed: number, place: number): number {
  let bits = Math.imul(seed ^ Math.imul(place, 0x9e3779b1), 0x85ebca6b)
  bits = Math.imul(bits ^ (bits >>> 13), 0xc2b2ae35)
  bits = Math.imul(bits ^ (bits >>> 16), 0x27d4eb2f)
  return (bits ^ (bits >>> 15)) >>> 0
}

/** The number from 0 up to 1 that belongs to a place. It never changes, so nothing has to be remembered. */
export const noiseAt = (seed: number, place: number): number => stir(seed, place) / 2 ** 32

/** A seed for a name. */
export function seedOf(name: string, seed: number): number {
  let bits = seed
  for (let index = 0; index < name.length; index++) bits = stir(bits, name.charCodeAt(index))
  return bits
}
