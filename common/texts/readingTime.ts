const shortest = 2000
const perLetter = 50
/** Chinese, Japanese and Korean say in one what others say in a few letters. */
const perSign = 120

/** How long, in ms, a text has to stand that goes by itself. */
export function readingTime(text: string): number {
  const signs = text.match(/[\u2E80-\uFFEF]/g)?.length ?? 0
  return Math.max(shortest, (text.length - signs) * perLetter + signs * perSign)
}
