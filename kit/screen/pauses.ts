const longestPause = 30_000

/** How long to wait, in ms, before something is asked for again that a bad line has lost so many times in a row. */
export const pauseAfter = (failures: number, first = 1000): number =>
  Math.min(first * 2 ** (failures - 1), longestPause)
