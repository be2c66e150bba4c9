export function hash(seed: number, place: number): number {
  let bits = Math.imul(seed ^ Math.imul(place, 0x9e3779b1), 0x85ebca6b)
  bits = Math.imul(bits ^ (bits >>> 13), 0xc2b2ae35)
  bits = Math.imul(bits ^ (bits >>> 16), 0x27d4eb2f)
  return (bits ^ (bits >>> 15)) >>> 0
}

/** A pseudorandom number from 0 up to 1, always the same for the same seed and index. */
export const noiseAt = (seed: number, place: number): number => hash(seed, place) / 2 ** 32

export function seedOf(name: string, seed: number): number {
  let bits = seed
  for (let index = 0; index < name.length; index++) bits = hash(bits, name.charCodeAt(index))
  return bits
}
