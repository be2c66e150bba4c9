const minMs = 2000
const msPerLetter = 50

const msPerCjkCharacter = 120

/** Returns how long to show a text that disappears by itself, in ms. */
export function readingTimeMs(text: string): number {
  const cjkCount = text.match(/[\u2E80-\uFFEF]/g)?.length ?? 0
  return Math.max(minMs, (text.length - cjkCount) * msPerLetter + cjkCount * msPerCjkCharacter)
}
