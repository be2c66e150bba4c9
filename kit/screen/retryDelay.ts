/**
 * Doubles the wait with each failure in a row, up to a ceiling.
 */
const maxDelayMs = 30_000

/**
 * From 2000, failures 1 to 5 give 2000, 4000, 8000, 16000, 30000.
 */
export const retryDelayMs = (failures: number, firstDelayMs = 1000): number =>
  Math.min(firstDelayMs * 2 ** (failures - 1), maxDelayMs)
