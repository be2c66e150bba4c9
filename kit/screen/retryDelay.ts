const maxDelayMs = 30_000

/** Returns the delay before the next attempt after this many failures in a row. */
export const retryDelayMs = (failures: number, firstDelayMs = 1000): number =>
  Math.min(firstDelayMs * 2 ** (failures - 1), maxDelayMs)
